/*
 * Checks the fee for three varieties: 3 × 5 + 12 gives 27.00.
 */
import { expect, it } from 'vitest'
import { feeOf } from './fee'

// 3 × 0.1 must read 0.30 despite binary fractions, and a postage of 0 or null gets no entry.
it.each([
  [5, 12, { total: '27.00', varieties: '15.00', postage: '12.00' }],
  [0.1, 0, { total: '0.30', varieties: '0.30' }],
  [0, null, { total: '0.00', varieties: '0.00' }],
])('three varieties at %d with a postage of %s', (varietyAmount, logisticsAmount, fee) => {
  expect(feeOf({ varietyAmount, logisticsAmount }, 3)).toEqual(fee)
})
