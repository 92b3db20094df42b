/*
 * Checks that the announced number includes order tasks only for the post that gets them, and that
 * a failed count leaves the other standing.
 */
import { beforeEach, expect, it } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { EmployeePost } from '@/core/session/roles'
import { auth } from '@/core/session/session'
import { getTaskNumb } from './taskCount'

beforeEach(() => localStorage.clear())

it.each([
  ['推广经理', 3, 5],
  ['推广经理', undefined, 2],
  ['省区经理', 3, 2],
] as const)('a %s with 2 tasks in the hall and %s of orders sees %s', async (post, orderTasks, shown) => {
  auth.setPost(EmployeePost[post])
  // Attendance answers 2. An undefined order count becomes a failed request, so the sum is 2 + 0.
  const host = fakeHost(path => (path.endsWith('task-hall-count') ? succeeded(2) : orderTasks ? succeeded(orderTasks) : failed()))

  await getTaskNumb(host)

  expect(host.announced).toEqual([['missionNumber', { count: shown }]])
})
