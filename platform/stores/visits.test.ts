/*
 * Checks at the edges which visits `countedFor` accepts, with one visit and one claimed task for
 * each case. The expected counts rest on the seeded task's hours, 08:00 to 18:00, and its half
 * hour.
 */
import { beforeEach, expect, it } from 'vitest'
import { resetRecords } from '../records'
import { inDays } from '../times'
import { customerNamed } from './customers'
import { salesmanNamed } from './salesmen'
import { fieldTasks, ownTasks } from './tasks'
import { countedFor, visits } from './visits'

// The test adds to `ownTasks` and replaces the visits, so each case needs fresh records.
beforeEach(resetRecords)

it.each([
  ['08:00:00', '08:30:00', 1, 'from its first minute, as long as it asks'],
  ['07:59:59', '09:00:00', 0, 'begun too early'],
  ['17:59:59', '18:29:59', 1, 'begun in its last second'],
  ['18:00:00', '19:00:00', 0, 'begun too late'],
  ['10:00:00', '10:29:59', 0, 'too short'],
  ['10:00:00', '', 0, 'not over yet'],
])('a visit from %s to %s counts %i times: %s', (from, until, times) => {
  const { id: salesmanId } = salesmanNamed('李晓梅')
  const { id: taskId } = fieldTasks.current.find(({ name }) => name === '重点门店深度拜访')!
  // Claimed at midnight, so that the claim rules out no case.
  const own = { id: '1', taskId, salesmanId, claimTime: `${inDays(0)} 00:00:00` }
  const signAt = (time: string) => ({ time: `${inDays(0)} ${time}`, address: '', photo: '' })
  ownTasks.current.push(own)
  visits.current = [{ salesmanId, customerId: customerNamed('康宁诊所').id, day: inDays(0), signIn: signAt(from), signOut: until ? signAt(until) : undefined }]
  expect(countedFor(own)).toHaveLength(times)
})
