/*
 * Keeps the salesmen's visits and works out which of them count for a task. A visit carries no
 * task id, so `visitsFor` matches it by salesman, claim time, day and customer, and `countedFor`
 * narrows that down by hours and duration. Loading this module also registers the counters for
 * visit tasks.
 */
import dayjs from 'dayjs'
import { records } from '../records'
import { inDays, TIME } from '../times'
import { customerById, customerNamed } from './customers'
import { addressAt } from './map'
import { salesmanNamed } from './salesmen'
import { pointOfStore } from './signPositions'
import { admits, countExecutions, liesInPeriod, ownTaskNamed, taskOf, TaskType, type OwnTask } from './tasks'

export interface VisitSign {
  time: string
  address: string
  photo: string
}

/** It names no task: it counts for each that the salesman holds by then, that runs on its day and admits the customer. */
export interface Visit {
  salesmanId: string
  customerId: string
  day: string
  signIn: VisitSign
  /**
   * Absent while the visit is still going on.
   */
  signOut?: VisitSign
}

function seeded(day: string, name: string, from: string, until?: string): Visit {
  const customer = customerNamed(name)
  const signAt = (time: string) => ({ time: `${day} ${time}:00`, address: addressAt(pointOfStore(customer)).address, photo: '/papers/storefront.svg' })
  return { salesmanId: salesmanNamed('李晓梅').id, customerId: customer.id, day, signIn: signAt(from), signOut: until ? signAt(until) : undefined }
}

export const visits = records(() => {
  const { startDate } = taskOf(ownTaskNamed('李晓梅', '新品铺货拜访'))
  return [
    seeded(startDate, '康宁诊所', '09:10', '09:52'),
    seeded(startDate, '和平里中医诊所', '14:05', '15:10'),
    seeded(inDays(-4), '南湖街道卫生院', '10:20', '11:05'),
    seeded(inDays(-2), '和平里中医诊所', '16:45'),
    seeded(inDays(-1), '康宁诊所', '09:02', '09:41'),
    seeded(inDays(-1), '仁济大药房（人民路店）', '10:30', '11:18'),
    seeded(inDays(-1), '康宁诊所', '15:12', '15:35'),
  ]
})

export const visitsFor = (own: OwnTask) =>
  visits.current.filter(({ salesmanId, customerId, day, signIn, signOut = signIn }) => {
    const task = taskOf(own)
    // A visit not yet over is judged by its sign-in. A task claimed at 09:30 still gets a visit
    // from 09:10 to 09:52, as only the end must not precede the claim.
    const isHeld = salesmanId === own.salesmanId && own.claimTime <= signOut.time
    return isHeld && task.isEnabled && liesInPeriod(task, day) && admits(own, customerById(customerId)!)
  })

/** Those that were begun within the task's hours and lasted as long as it asks. */
export function countedFor(own: OwnTask) {
  // Without hours of its own a task is open all day: as text, the empty string sorts before any
  // time and 24:00:00 after.
  const { signStartDateTime = '', signEndDateTime = '24:00:00', duration, durationUnit } = taskOf(own)
  return visitsFor(own).filter(({ signIn, signOut }) => {
    const begun = signIn.time.slice(11)
    const endsAtLeast = dayjs(signIn.time).add(duration, durationUnit === 1 ? 'minute' : 'hour').format(TIME)
    // The opening second counts, the closing one doesn't, and the visit may end after hours. With
    // 30 minutes asked, a start at 10:00:00 needs a sign-out at 10:30:00 or later.
    return signOut && signOut.time >= endsAtLeast && signStartDateTime <= begun && begun < signEndDateTime
  })
}

// Two counts: three visits to two customers give 3 and 2.
countExecutions(TaskType.visit, own => countedFor(own).length, own => new Set(countedFor(own).map(({ customerId }) => customerId)).size)
