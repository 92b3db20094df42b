/*
 * Checks the order in which the states of a therapy plan are decided: approval first, then
 * progress, and the flags only once the plan has ended.
 */
import { expect, test } from 'vitest'
import { resultOf, statusKey } from './status'

// The first row has every flag set and has even ended, yet reads `audit1`, because a pending
// approval is tested before anything else.
test.each([
  [1, 2, true, true, true, 'audit1'],
  [3, 1, false, false, null, 'audit3'],
  [2, 0, false, false, null, 'audit2Process0'],
  [2, 1, true, false, null, 'audit2Process1'],
])('approval %i and progress %i win over the flags', (auditStatus, processStatus, isDigestionFilling, isStoreVerification, isPass, key) => {
  expect(statusKey({ auditStatus, processStatus, isDigestionFilling, isStoreVerification, isPass })).toBe(key)
})

// The last two rows give the same result: null alone means that the verdict is open, while
// undefined counts as failed.
test.each([
  [false, false, null, 'process2Fill0', 'unfinished'],
  [false, true, true, 'process2Fill0', 'unfinished'],
  [true, false, null, 'process2Fill1Submit0', 'toSubmit'],
  [true, true, null, 'process2Fill1Submit1', 'waiting'],
  [true, true, true, 'process2Fill1Submit1Verify1', 'passed'],
  [true, true, false, 'process2Fill1Submit1Verify0', 'failed'],
  [true, true, undefined, 'process2Fill1Submit1Verify0', 'failed'],
])('ended; reported %s, handed in %s, verdict %s', (isDigestionFilling, isStoreVerification, isPass, ...expected) => {
  const plan = { auditStatus: 2, processStatus: 2, isDigestionFilling, isStoreVerification, isPass }
  expect([statusKey(plan), resultOf(plan)]).toEqual(expected)
})
