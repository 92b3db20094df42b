/*
 * Checks the buttons, the tag and the screening of patients for pairs of day and sign state, then
 * the body that a plan is sent with.
 */
import { expect, it } from 'vitest'
import { detailActions, detailTag, patrolBody, rowActions, takesPatients } from './rules'

/**
 * Written as bare numbers, so that a changed value in `PlanDay` shows up here.
 */
const [ENDED, TO_COME, TODAY] = [1, 2, 3]

it.each([
  [TODAY, 0, 'edit signIn', 'edit signIn', '进行中', false],
  [TODAY, 1, 'signOut', 'signOut', '进行中', true],
  [TODAY, 2, 'report', 'report', '已完成', false],
  [TODAY, 99, '', 'viewReport', '已完成', false],
  [TO_COME, 0, 'edit signIn', 'edit signIn', undefined, false],
  [TO_COME, 1, 'signOut', 'signOut', undefined, true],
  [ENDED, 0, '', '', '已结束', false],
  [ENDED, 1, '', '', '已结束', false],
  [ENDED, 2, 'report', 'report', '已结束', false],
  [ENDED, 99, '', 'viewReport', '已结束', false],
])('day %i, state %i: the row offers "%s", the detail "%s" under %s', (signInStatusOfFeature, signInStatus, ...expected) => {
  const plan = { signInStatusOfFeature, signInStatus }
  expect([rowActions(plan).join(' '), detailActions(plan).join(' '), detailTag(plan), takesPatients(plan)]).toEqual(expected)
})

it('sends of its opening only what is there, and no name', () => {
  const entries = { customerId: '8', startTime: '2026/03/05 09:00', endTime: '2026/03/05 11:00' }
  // `toStrictEqual` also fails on a `taskId` key that holds undefined, which `toEqual` would let
  // pass.
  expect(patrolBody({ ...entries, customerName: '康宁诊所' }, { planType: 2, taskId: undefined })).toStrictEqual({ ...entries, planType: 2, taskType: 2 })
})
