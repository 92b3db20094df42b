/*
 * Checks which action a claim offers for each status, and what takes that action away: a closed
 * order, another channel or a withheld permission to cancel.
 */
import { expect, test } from 'vitest'
import { actionOf } from './actions'
import type { Claim } from './records'

test.each<[string, Partial<Claim>, boolean, string | undefined]>([
  ['pending', { processingStatus: 1 }, false, 'cancel'],
  ['pending, and not to be cancelled', { processingStatus: 1, isApplyCancel: false }, false, undefined],
  ['completed', { processingStatus: 2 }, false, undefined],
  ['failed', { processingStatus: 3, isApplyCancel: null }, false, 'modify'],
  ['of an unknown status', { processingStatus: 4 }, false, undefined],
  ['pending, on an order that is closed to claims', { processingStatus: 1, isSettlementOfClaims: false }, false, undefined],
  ['failed, on such an order', { processingStatus: 3, isSettlementOfClaims: null }, false, undefined],
  ['failed, on an order of another channel', { processingStatus: 3 }, true, undefined],
])('what a claim offers that is %s', (_, claim, isJvrOrigin, action) => {
  // The defaults allow everything and the case is spread over them, so each row names only what
  // differs. A null for `isApplyCancel` doesn't stop a failed claim from being modified.
  expect(actionOf({ isSettlementOfClaims: true, isApplyCancel: true, ...claim } as Claim, isJvrOrigin)).toBe(action)
})
