/*
 * Pins the wording and the red parts of two case texts: how long a holder keeps his variety, and
 * the amounts of a discounted order.
 */
import { expect, it } from 'vitest'
import type { Line } from '@/core/values/segments'
import { discountLines } from './discountLines'
import { releaseStateOf } from './releaseState'

/** What is red stands in brackets. */
const read = (line: Line) => (typeof line === 'string' ? line : line.map(({ text, look }) => (look ? `[${text}]` : text)).join(''))

// 16 and 15 stand on either side of the limit: 15 days left is already red. At 0 the buffer days
// choose the sentence.
it.each([
  [16, 0, '剩余释放时间：16天'],
  [15, 3, '剩余释放时间：[15]天'],
  [0, 3, '[己过释放期，3天后将失去专销权]'],
  [0, 0, '[己过释放期，失去专销权]'],
])('tells a holder with %i and %i days how he stands', (controlDays, bufferPeriodDays, text) => {
  expect(read(releaseStateOf({ controlDays, bufferPeriodDays }))).toBe(text)
})

it('shows the dealer discount always, the others where there are any, each with one minus sign', () => {
  const fee = {
    payableAmount: 100.5, dealersOfferAmount: 0, exchangeDiscount: -3.25, orderExchangeDiscountAmount: 0, paidBalanceReturnAmount: 7, actualAmount: 90.25,
  }
  // The first three rows are the order's heading, so only the amounts are compared.
  const amounts = discountLines({ customerName: '', createTime: '', orderNo: '', fee }).slice(3)
  expect(amounts.map(([label, value]) => label + read(value))).toEqual(['订单金额：100.5', '经销商优惠：-0', '换购优惠：-3.25', '充值返还优惠：-7', '实付金额：[90.25]'])
})
