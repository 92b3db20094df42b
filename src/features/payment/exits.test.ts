/*
 * Checks on which page a payment ends and how far back the cashier and that page lead, for both
 * apps.
 */
import { expect, it } from 'vitest'
import { exitOf, resultPageOf } from './exits'

// First-business papers show the split: with go 3 the cashier goes back 1 page and the result page
// 3, while go 5 holds for both.
it.each([
  ['framework', 1, 1, 'PaySuccess', 1, undefined],
  ['framework', 4, 2, 'PaySuccess', 2, undefined],
  ['framework', 6, 3, 'PayResult', 3, 3],
  ['framework', 8, 1, 'PayResult', 1, 1],
  ['framework', 9, 2, '/PayTopupResult', 2, 1],
  ['framework', 10, 3, '/PayFirstResult', 1, 3],
  ['framework', 10, 5, '/PayFirstResult', 5, 5],
  ['main', 6, 3, 'PayResult', 'ReprintOutboundBill', 'ReprintOutboundBill'],
  ['main', 9, 3, 'PaySuccess', 1, undefined],
] as const)('in the %s app, pay type %i with go %i ends on %s', (app, payType, go, page, fromCashier, fromResult) => {
  const bill = { OrderId: '7', payType, go, outboundType: 2, isMaterialStoreCity: false }
  expect(resultPageOf(app, payType)).toBe(page)
  expect(exitOf(app, 'cashier', bill)).toBe(fromCashier)
  // `exitOf` takes no 'PaySuccess', so those rows leave the last column undefined.
  if (page !== 'PaySuccess') expect(exitOf(app, page, bill)).toBe(fromResult)
})
