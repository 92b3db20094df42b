/*
 * Pins down the bounds that `judgeMax` sets on a purchase and the sums of `amountsOf`.
 */
import { expect, it } from 'vitest'
import { amountsOf, judgeMax, NO_BOUND } from './packageCount'

it.each([
  [false, false, 5, 3, NO_BOUND],
  [true, false, 5, 3, 5],
  [false, true, 5, 3, 3],
  [true, true, 5, 3, 3],
  [true, true, 2, 3, 2],
  [true, true, -1, 3, 1],
  [true, false, 0, 3, 1],
  [true, null, 5, 3, 42],
])('limited by person: %s, by stock: %s, with %i and %i left: at most %i', (isValidBuyCount, isValidStock, personal, stock, max) => {
  // The totals stay fixed and the used numbers vary: -1 left means 11 received of 10, which
  // `judgeMax` raises to 1.
  const left = { issueNumber: 10, receiveNumber: 10 - personal, maxIssueNumber: 100, allReceiveNumber: 100 - stock }
  expect(judgeMax({ isValidBuyCount, isValidStock, ...left }, 42)).toBe(max)
})

// Plain floating point would give 0.30000000000000004 for 0.1 three times. The second row names no
// `subsidy`, and `toMatchObject` ignores what is not named.
it.each([
  [{ price: 19.9, cost: 100.1 }, 3, { due: 59.7, value: 300.3, subsidy: 240.6 }],
  [{ price: 0.1, cost: null }, 3, { due: 0.3, value: 0 }],
])('%j, %i times', (pack, count, amounts) => expect(amountsOf(pack, count)).toMatchObject(amounts))
