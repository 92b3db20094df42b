/*
 * Checks that `getTaskNumb` announces the sum of both task counts to one post, and the hall's
 * count alone to another.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Host } from '@/core/screen/host'
import { EmployeePost } from '@/core/session/roles'
import { auth } from '@/core/session/session'
import { tasksEndpoints } from './endpoints'
import { getTaskNumb } from './taskCount'

beforeEach(() => localStorage.clear())

it.each([
  ['推广经理', 3, 5],
  ['推广经理', undefined, 2],
  ['省区经理', 3, 2],
] as const)('a %s with 2 tasks in the hall and %s of orders sees %s', async (post, orderTasks, shown) => {
  auth.setPost(EmployeePost[post])
  const answers: Record<string, number | undefined> = { [tasksEndpoints.TASK_HALL_COUNT]: 2, [tasksEndpoints.TASK_INFO_COUNT]: orderTasks }
  const announce = vi.fn()
  // A path without a number answers as a failure with null data, so the second case shows 2 +
  // nothing = 2 and not an error.
  const get = async (path: string) => ({ success: answers[path] !== undefined, code: 0, msg: '', data: answers[path] ?? null })

  await getTaskNumb({ get, announce } as unknown as Host)

  expect(announce.mock.calls).toEqual([['missionNumber', { count: shown }]])
})
