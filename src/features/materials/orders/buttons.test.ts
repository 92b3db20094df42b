/*
 * Pins down which buttons an order of materials shows, and in which order, on its card and in its
 * detail, and when cancelling it means a refund. Each case starts from the same order and changes
 * a few fields.
 */
import { expect, test } from 'vitest'
import type { AnyOrder } from '@/features/orders/records'
import { cardButtons, detailButtons, goesBackByItself } from './buttons'

/**
 * One status fills both name fields, because the card reads `orderStatusName` and the detail
 * mostly `orderVirtualStatus`. By default the order is the salesman's own, unpaid and payable
 * online.
 */
const order = (status: string, more: Partial<AnyOrder> = {}) => ({
  orderStatusName: status, orderVirtualStatus: status, orderStatus: 2, orderType: 1, buyerType: 2, createBy: 'me', onlineIsBack: true,
  orderPayTypeName: '微信', payMethodName: '微信', ...more,
}) as AnyOrder
const paid = { completedAmount: 5, totalAmountPaid: 5 }
const byTransfer = { orderPayTypeName: '银行转账', payMethodName: '银行转账' }

// An order created by 'another' can still be paid from the card, which doesn't look at `createBy`,
// but not from the detail.
test.each<[status: string, more: Partial<AnyOrder>, card: string, detail: string]>([
  ['待付款', {}, '立即支付', '取消订单 立即支付'],
  ['待付款', paid, '', '取消订单 立即支付'],
  ['待付款', byTransfer, '', '取消订单'],
  ['待付款', { ...paid, isRefunding: true }, '', '退款中'],
  ['待付款', { createBy: 'another' }, '立即支付', ''],
  ['待付款', { orderType: 4, ...byTransfer }, '', '取消报单'],
  ['待发货', paid, '再次购买', '申请退款 再次购买'],
  ['待发货', { ...paid, isRefunding: true }, '再次购买', '退款中 再次购买'],
  ['待发货', { ...paid, isIntercept: true }, '再次购买', '再次购买'],
  ['待发货', { ...paid, ...byTransfer }, '再次购买', '再次购买'],
  ['待收货', paid, '再次购买 查看物流', '查看物流 确认收货 再次购买'],
  ['待收货', { orderType: 4 }, '再次购买 查看物流', '查看物流 再次购买'],
  ['已完成', paid, '再次购买 查看物流', '查看物流 再次购买'],
  ['已关闭', { buyerType: 1 }, '', '再次购买'],
])('%s with %j: "%s" on the card, "%s" in the detail', (status, more, card, detail) => {
  const bars = [cardButtons(order(status, more)), detailButtons(order(status, more), 'me')]
  expect(bars.map(bar => bar.map(({ label }) => label).join(' '))).toEqual([card, detail])
})

// A bank transfer doesn't go back by itself, even with 5 paid.
test.each([[{}, false], [paid, true], [{ ...paid, ...byTransfer }, false]])('cancelling with %j asks for a refund: %s', (more, refunds) => {
  expect(goesBackByItself(order('待付款', more))).toBe(refunds)
})
