/*
 * Pins how the state of a guarantee and the marks of its steps are derived.
 */
import { expect, test } from 'vitest'
import { marksOf, statusCalc } from './progress'

// His own step matters just while the whole is waiting: [3, 2] is a failure although he has
// guaranteed. A step of his that is unknown counts as not waiting, hence "pending".
test.each([
  [1, 1, 'default'],
  [1, 2, 'pending'],
  [1, undefined, 'pending'],
  [2, 1, 'succ'],
  [3, 2, 'fail'],
  [undefined, 2, 'default'],
])('a guarantee in state %s, his own step in %s: %s', (guaranteeStatus, myGuaranteeStatus, state) => {
  expect(statusCalc({ guaranteeStatus, myGuaranteeStatus })).toBe(state)
})

test.each([
  [[2, 2, 1, 1], ['guaranteed', 'guaranteed', 'waiting', undefined]],
  [[2, 3, 1, 1], ['guaranteed', 'refused', undefined, undefined]],
  [[1, 2], ['waiting', undefined]],
  [[2, 2], ['guaranteed', 'guaranteed']],
])('the marks of the steps %j', (steps, marks) => {
  expect(marksOf(steps.map(guaranteeStatus => ({ guaranteeStatus, postName: '' })))).toEqual(marks)
})
