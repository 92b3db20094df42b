/*
 * Shows the rules for answering a recall by example: when a card may still lead to a return, what
 * the entered quantities amount to, how far a case has come, when a deadline has passed, and how a
 * scanned waybill number is cleaned.
 */
import { expect, test } from 'vitest'
import type { RecallBatch } from './records'
import { answerIn, isExpired, progressOf, reasonAgainstReturn, waybillIn } from './rules'

// Only the tab of unanswered cases (-1) tells the later states apart; from tab 0 any change gives
// the same text.
test.each([
  [-1, -1, undefined],
  [-1, 0, '该产品有一条待提交数据，请前往“待提交”界面提交申请！'],
  [-1, 1, '该产品有一条未签收数据，请签收后再提交申请！'],
  [-1, 2, '数据加载失效，请刷新页面重试！'],
  [-1, 100, '数据加载失效，请刷新页面重试！'],
  [0, 0, undefined],
  [0, -1, '数据已发生变更，请刷下拉新'],
  [0, 1, '数据已发生变更，请刷下拉新'],
])('a card of tab %i whose case stands at %i', (tab, status, reason) => {
  expect(reasonAgainstReturn(tab, status)).toBe(reason)
})

// An entered 0 is an answer, an empty field is not: `[0, '']` already says that nothing goes back.
test.each<[RecallBatch['quantity'][], string]>([
  [[], 'none'],
  [['', null], 'none'],
  [[0, ''], 'nothingGoesBack'],
  [[0, 0], 'nothingGoesBack'],
  [['', 3], 'goodsGoBack'],
])('the quantities %j', (quantities, answer) => {
  expect(answerIn(quantities.map(quantity => ({ batchNo: '1', ableReturnQuantity: 9, quantity })))).toBe(answer)
})

// The time repeats the status, so `提交@1` shows that the first step takes its time from status 1,
// not from 0.
test.each([
  [[0], '提交 签收 退款 完成', 0],
  [[0, 1], '提交@1 签收 退款 完成', 1],
  [[1, 2], '提交@1 签收@2 退款 完成', 2],
  [[1, 2, 100], '提交@1 签收@2 退款@100 完成@100', 3],
  [[1, 100], '提交@1 完成@100', 1],
  [[0, 100], '提交 完成@100', 1],
])('the progress after %j', (statuses, line, at) => {
  const { steps, current } = progressOf(statuses.map(orderStatus => ({ orderStatus, createTime: `2026-03-05 @${orderStatus}` })))
  expect([steps.map(({ name, time }) => name + time).join(' '), current]).toEqual([line, at])
})

// Months count from 0 here, so 2 is March, as in the rows.
test.each([['2026-03-05 11:59:00', true], ['2026-03-05 12:01:00', false], [null, false], ['不限', false]])('a deadline of %s, at noon', (endTime, is) => {
  expect(isExpired({ endTime }, new Date(2026, 2, 5, 12))).toBe(is)
})

// Cut first, the 20 characters would include four separators and leave only 16 of the number.
test('a scanned waybill number is cleaned before it is cut', () => {
  expect(waybillIn('SF-1234 5678-9012 3456-7890')).toBe('SF123456789012345678')
})
