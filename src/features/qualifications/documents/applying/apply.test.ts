/*
 * Checks that a second tap files again freely after a refusal, but only with the user's consent
 * after a lost answer, when the first application may have arrived.
 */
import { expect, test, vi } from 'vitest'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import type { NewApplication } from '../endpoints'
import { applier } from './apply'

const application = { customerId: '1', commodityIds: ['7'] } as NewApplication
const lost = { ...failed(), lost: true }

// The last two columns count requests and announcements over both taps: a lost answer is announced
// even if nothing more is sent.
test.for([
  ['a refusal', failed('费用已变化'), false, 2, 0],
  ['a lost answer, and a no', lost, false, 1, 1],
  ['a lost answer, and a yes', lost, true, 2, 1],
] as const)('the second tap after %s', async ([, first, insists, sent, announced]) => {
  // Only the first request gets the row's answer; a later one succeeds.
  const server = vi.fn((): ApiResult => succeeded({ id: '9' })).mockReturnValueOnce(first)
  const host = { ...fakeHost(server), confirm: async () => insists }
  const apply = applier(host)
  expect(await apply(application)).toBeUndefined()
  await apply(application)
  expect(server).toHaveBeenCalledTimes(sent)
  expect(host.announced).toHaveLength(announced)
})
