/*
 * Pins down the rules of a sitting as tables: which actions a plan offers in the list and in its
 * detail, what body the editor sends, and which sign records a detail shows.
 */
import { expect, test } from 'vitest'
import { detailActions, detailTag, rowActions, signSteps, sittingBody } from './rules'

// Columns are day, sign state, row actions, tag and detail actions. Day 2 with state 0 shows the
// difference between the two lists: the row offers the sign-in, the detail drops it and keeps the
// edit.
test.each([
  [1, 0, '', '已结束', ''],
  [1, 1, '', '已结束', ''],
  [1, 2, 'report', '已结束', 'report'],
  [1, 99, '', '已结束', ''],
  [2, 0, 'edit signIn', undefined, 'edit'],
  [2, 1, 'edit signOut', undefined, 'edit'],
  [2, 2, 'edit report', undefined, 'edit report'],
  [3, 0, 'edit signIn', '进行中', 'edit signIn'],
  [3, 1, 'signOut', '进行中', 'signOut'],
  [3, 2, 'report', '进行中', 'report'],
  [3, 99, '', '已完成', ''],
])('day %i, sign state %i: the row offers "%s", the detail reads %s and offers "%s"', (signInStatusOfFeature, signInStatus, ...expected) => {
  const plan = { signInStatusOfFeature, signInStatus }
  expect([rowActions(plan).join(' '), detailTag(plan), detailActions(plan).join(' ')]).toEqual(expected)
})

const entries = { customerId: '7', startTime: '2026/03/05 09:00', endTime: '2026/03/05 17:00' }

test.each([
  [{ planType: 1, executiveTaskId: 'own', taskId: 'task' }, { id: '', taskId: 'task', executiveTaskId: 'own' }],
  [{ planType: 1, executiveTaskId: 'own', medicalizeId: 'plan' }, { id: 'plan', executiveTaskId: 'own' }],
  [{ planType: 2 }, { id: '', taskId: 0 }],
  [{ planType: 2, medicalizeId: 'plan' }, { id: 'plan', taskId: 0 }],
  [{ planType: 2, isForCustomer: true }, { id: '', taskId: 0, customerName: '康宁诊所' }],
] as const)('the body of an editor opened with %o', (opening, fields) => {
  // `toStrictEqual` also fails on a key that is present but undefined, so these rows prove that
  // `taskId` and `customerName` are left out altogether where they don't apply.
  expect(sittingBody({ ...entries, customerName: '康宁诊所' }, opening)).toStrictEqual({ ...entries, planType: opening.planType, taskType: 1, ...fields })
})

test('a detail has both steps, and the later record of a kind', () => {
  // Two records of type 1 and none of type 2: the later sign-in wins, and the sign-out still
  // appears, without an address.
  const steps = signSteps([{ signInType: 1, signInAddress: '门外' }, { signInType: 1, signInAddress: '店内' }])
  expect(steps.map(step => [step.signInType, step.signInAddress])).toEqual([[1, '店内'], [2, undefined]])
})
