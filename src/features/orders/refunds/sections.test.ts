/*
 * Joins the guidance, the labels and the voucher mark into one string, so each row checks both
 * what is told and in which order.
 */
import { expect, it } from 'vitest'
import type { RefundDetailRecord } from './records'
import { refundSections } from './sections'

const way = '退款类型 退款金额 退款路径'
const account = '账户名称 银行卡号 开户行名称'

// Most rows leave the values out, since a label stands even where its value is undefined.
it.each<[string, string, Partial<RefundDetailRecord>, string]>([
  ['退款中', '微信', { buyerType: 2 }, `（经销商优惠） ${way}`],
  ['已退款', '微信', { isJuhuasuan: true }, `您的聚划算优惠已退还成功！ （客户下单） ${way} 退款时间 退款编号`],
  ['已退款', '银行转账', {}, `您的订单已退款成功！ （客户下单） ${way} ${account} 退款时间 退款编号 退款凭证`],
  ['退款失败', '微信', {}, '卡号有误'],
  ['退款失败', '银行转账', {}, `卡号有误 ${account}`],
])('a refund at %s by %s', (orderPayStatusName, orderPayTypeName, more, told) => {
  // Every refund gets a reason here, so the rows without 卡号有误 show that it stays untold unless the
  // refund failed.
  const { guidance, refund, account, hasVoucher } = refundSections({ orderPayStatusName, orderPayTypeName, reason: '卡号有误', ...more } as RefundDetailRecord)
  expect([...guidance, ...[...refund, ...account].map(({ label }) => label), ...(hasVoucher ? ['退款凭证'] : [])].join(' ')).toBe(told)
})
