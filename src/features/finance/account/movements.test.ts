/*
 * Checks the sign, the amount and the detail lines shown for movements of several categories,
 * among them 12, which the table doesn't know.
 */
import { expect, test } from 'vitest'
import { linesOf, signedAmount } from './movements'

test.each([
  [1, 200.5, '+¥200.5', '9:00 微信 CZ1'],
  [1, -20, '-¥20', '9:00 微信 CZ1'],
  [2, '20.50', '+¥20.50', '9:00'],
  [3, 20, '-¥20', '9:00 DD1'],
  [4, -20, '-¥20', '9:00 DD1'],
  [5, 20, '+¥20', '9:00 DD1'],
  [8, null, '+¥0', '9:00 DD1'],
  [9, 20, '-¥20', '9:00'],
  [11, 20, '-¥20', '9:00'],
  [12, 20, '+¥20', '9:00'],
])('a movement of category %i over %s reads %s', (type, amount, shown, lines) => {
  // Both order numbers and the payment type are always filled, so a line can be absent only
  // because of its category.
  const movement = { type, amount, typeName: '', createTime: '9:00', payTypeName: '微信', salesmanAccountAmountOrderNo: 'CZ1', orderNo: 'DD1' }
  expect([signedAmount(movement), linesOf(movement).map(([, value]) => value).join(' ')]).toEqual([shown, lines])
})
