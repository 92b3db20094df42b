/*
 * Checks the texts around an order's detail: its head, its numbers and payments, its invoice and
 * delivery rows, and the note on a group discount's coupon. Each case starts from one complete
 * order and changes only the fields that matter. Rows are compared as one string, so their order
 * and their absence are tested as well as their values.
 */
import { expect, it } from 'vitest'
import type { Fact } from '../blocks/facts'
import type { OrderDetailRecord, PaymentRecord } from '../records'
import { groupDiscountCoupon, invoiceShipping, orderNumbers, paymentHistory, topStatus } from './sections'

/**
 * The defaults describe a fully paid order with all its names filled in. `more` is spread last and
 * overrides any of them, so a row missing from a result was left out by choice and not for want of
 * data.
 */
const at = (orderVirtualStatus: string, more: Partial<OrderDetailRecord> = {}) =>
  ({
    orderVirtualStatus, orderNo: 'DD1', orderType: 1, buyerType: 2, createTime: '周一', payTime: '周二', payEndTime: '周三', payMethodName: '微信',
    paySalesmanName: '李', orderPayStatus: 3, customerName: '康宁', invoiceTypeName: '普通发票', expressCompanyName: '快递', givesCouponList: [], ...more,
  }) as OrderDetailRecord

/**
 * Gives "label[tag]:value", with nothing after the colon when the value is missing; a row without
 * a value can thus be told from no row.
 */
const read = (rows: Fact[]) => rows.map(({ label, tag, value }) => `${label}${tag ? `[${tag}]` : ''}:${value ?? ''}`).join(' ')
/**
 * The amount is negative on purpose: the list of payments must show it as ￥5.5.
 */
const payment: PaymentRecord = { payMethodName: '微信', amount: -5.5, createTime: '周二', salesManName: '王', serialNumber: 'S1' }

// The expected three are status, guidance and note. A refund under way silences the request to
// pay, except in an intention order (`orderType` 4), which also reads 待认款 in place of 待付款. The
// note is there while the group discount has ended but is not calculated, and goes once it is.
it.each<[OrderDetailRecord, (string | undefined)[]]>([
  [at('待付款'), ['待付款', '请在周三前完成支付', undefined]],
  [at('待付款', { isRefunding: true }), ['待付款', undefined, undefined]],
  [at('待付款', { isRefunding: true, orderType: 4 }), ['待认款', '请在周三前完成线下转款', undefined]],
  [at('已完成', { isJuhuasuan: true, isJuhuasuanFinish: true }), ['已完成', '您的订单已完成～', '聚划算活动已结束，正在结算，预计在1-3个工作日内退回优惠']],
  [at('待审核', { isJuhuasuan: true, isJuhuasuanFinish: true, isJuhuasuanCalc: true }), ['待审核', undefined, undefined]],
])('the head of a detail, case %#', (order, expected) => {
  const { status, guidance, note } = topStatus(order)
  expect([status, guidance, note]).toEqual(expected)
})

/**
 * The part that stays when no payment is told; the intention orders have their own labels for it.
 */
const head = '订单编号:DD1 下单时间:周一'

// The last column is the number of entries in the payment history. A single payment is told among
// the numbers and leaves the history empty; two of them move to the history, and the numbers
// shrink to the head. An order that is closed or only partly paid tells neither.
it.each<[string, OrderDetailRecord, PaymentRecord[], 'main' | 'framework', string, parts: number]>([
  ['unpaid', at('待付款'), [], 'framework', head, 0],
  ['paid at once', at('待发货'), [payment], 'framework', `${head} 支付方式:微信 支付时间:周二 付款方:李 交易流水号:S1`, 0],
  ['the main app names who paid', at('待发货'), [payment], 'main', `${head} 支付方式:微信 支付时间:周二 付款方:王 交易流水号:S1`, 0],
  ['from the balance', at('已完成', { payMethodName: '余额支付' }), [], 'main', `${head} 支付方式:余额支付 支付时间:周二 付款方:李 交易流水号:`, 0],
  ['with a discount granted', at('待收货', { isApplyDealerDiscount: true }), [payment], 'main', `${head} 支付方式:微信 支付时间:周二 交易流水号:S1`, 0],
  ['paid in parts', at('待发货'), [payment, payment], 'framework', head, 2],
  ['partly paid in parts', at('待付款', { orderPayStatus: 2 }), [payment, payment], 'framework', head, 0],
  ['closed', at('已关闭'), [payment, payment], 'framework', head, 0],
  ['an intention that waits for shipping', at('待发货', { orderType: 4 }), [payment], 'framework', '意向单号:DD1 报单时间:周一 认款时间:周二', 0],
  ['an intention that was sent', at('待收货', { orderType: 4 }), [payment], 'framework', '意向单号:DD1 报单时间:周一', 0],
])('numbers and payments: %s', (_, order, payments, app, numbers, parts) => {
  // Both functions get the same order and payments, so a payment told twice would show up here.
  expect(read(orderNumbers(order, payments, app))).toBe(numbers)
  expect(paymentHistory(order, payments)).toHaveLength(parts)
})

// Index 1 is the second payment, and its number is padded to two digits: [02].
it('numbers the payments', () => {
  expect(read(paymentHistory(at('待发货'), [payment, payment])[1]!)).toBe('支付方式[02]:微信 支付金额:￥5.5 支付时间:周二 付款方:王 交易流水号:S1')
})

/**
 * With type 1 the value is an amount taken off, 10 reading 立减10元; with type 2 it is a rate, 9
 * reading 立享9折.
 */
const coupon = (deductionType: number, deductionValue: number) => ({ givesCouponList: [{ couponName: '券', lowestAmount: 100, deductionType, deductionValue }] })

// The invoicing unit is named only for a chain store, with the chain as its tag. An intention
// order leaves the coupon row out, and a coupon without its amounts keeps the row but has no text.
it.each<[Partial<OrderDetailRecord>, string]>([
  [{ isChainStore: true, chainStoreName: '总部' }, '开票单位[总部]:康宁 发票:普通发票 配送方式:快递'],
  [coupon(1, 10), '发票:普通发票 配送方式:快递 优惠券[已选推荐优惠]:满100元立减10元'],
  [coupon(2, 9), '发票:普通发票 配送方式:快递 优惠券[已选推荐优惠]:满100元立享9折'],
  [{ ...coupon(2, 9), orderType: 4 }, '发票:普通发票 配送方式:快递'],
  [{ givesCouponList: [{ couponName: '券', deductionType: 1 }] }, '发票:普通发票 配送方式:快递 优惠券[已选推荐优惠]:'],
])('invoice, delivery and coupon of %j', (more, expected) => expect(read(invoiceShipping(at('待发货', more)))).toBe(expected))

// Without further flags the discount is still promised, after the calculation it has been granted,
// and a failure removes the note altogether.
it.each([
  [{}, '聚划算活动结束后返优惠～'],
  [{ isJuhuasuanCalc: true }, '聚划算活动优惠已发放～'],
  [{ juhuasuanIsExistFail: true }, undefined],
])('the coupon of a group discount with %j', (more, note) => {
  expect(groupDiscountCoupon(at('已完成', { isJuhuasuan: true, isExistJuhuasuanCoupon: true, ...more }))).toBe(note)
})
