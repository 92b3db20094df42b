/*
 * Checks the commission statement's rules: which days a tag stands for, when a chosen period is
 * refused, and how an order's two states become a status, a tone and a time label.
 */
import { expect, test } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import type { CommissionOrder } from './records'
import { checksOf, periodOf, statusOf, timeLineOf, toneOf } from './statement'

// The last month is tried from 31 March, a day that February lacks, and from January, where the
// year changes too. Without a tag the given days are ignored.
test.each([
  [undefined, '2024-05-10', '2024-05-01 2024-05-10'],
  ['本月', '2024-05-10', '2024-05-01 2024-05-31'],
  ['上月', '2024-03-31', '2024-02-01 2024-02-29'],
  ['上月', '2024-01-15', '2023-12-01 2023-12-31'],
  ['自定义时间', '2024-05-10', '2023-01-02 2023-01-03'],
])('the period of %s on %s', (timeTag, today, days) => {
  // A time without a zone is read as local, so noon keeps the date the same wherever the test
  // runs.
  const { StartTime, EndTime } = periodOf({ timeTag, StartTime: '2023-01-02', EndTime: '2023-01-03' }, new Date(`${today}T12:00`))
  expect(`${StartTime} ${EndTime}`).toBe(days)
})

// With an empty end, the complaint is about the missing day and not about the order of the days.
test.each([
  ['自定义时间', '2024-05-02', '2024-05-01', '开始日期不能大于结束日期'],
  ['自定义时间', '2024-05-02', '2024-05-02', undefined],
  ['自定义时间', '2024-05-02', '', '请选择开始时间和结束时间'],
  ['本月', '', '', undefined],
])('what is wrong with %s from %j to %j', (timeTag, StartTime, EndTime, complaint) => {
  expect(complaintOf(checksOf({ timeTag, StartTime, EndTime }))).toBe(complaint)
})

test.each([
  ['已出库', '已付款', true, '已发货 warn 支付时间'],
  ['已出库', '退款', true, '退款 bad 退款时间'],
  ['已出库', '已关闭', true, '退款 bad 退款时间'],
  ['已出库', '已关闭', false, '已关闭 plain 下单时间'],
  ['', '待付款', false, '待付款 bad 下单时间'],
  ['已签收', '已付款', true, '已签收 bad 下单时间'],
  ['已签收', '已付款', false, '已签收 plain 下单时间'],
])('an order that is %j and %j, accrued: %s', (OrderLogisticsStateName, OrderPaymentStateName, isAccrued, shown) => {
  // The cast order has no times, so only the label of the time line is compared.
  const order = { OrderLogisticsStateName, OrderPaymentStateName } as CommissionOrder
  const status = statusOf(order, isAccrued)
  expect(`${status} ${toneOf(status, isAccrued)} ${timeLineOf(order, status)[0]}`).toBe(shown)
})
