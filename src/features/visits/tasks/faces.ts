/*
 * Turns visit tasks and the visits of a day into what the screens show. `cardLines` and
 * `headLines` pair labels with values and share `period` and `scope`, so both word these alike.
 * `visitedOf` reshapes flat visits into the sign steps of `VisitedCustomer` by way of `stepsOf`.
 */
import { formateDatetime } from '@/core/values/dates'
import { filled } from '@/core/values/filled'
import type { Line } from '@/core/values/segments'
import { durationText, TaskStatus, type SignRecord, type VisitedCustomer } from '../records'
import type { DayRecord, FlatVisit, VisitTask } from './records'

/** What the screens of a visit task say of it. */

const scopes: Record<number, string> = { 1: '不限', 2: '指定客户', 3: '指定客户', 4: '核心客户' }

export const isRunning = ({ taskCompleteStatus }: VisitTask) => taskCompleteStatus === TaskStatus.running

const period = ({ startDate, endDate }: VisitTask) => ['任务时间：', [startDate, endDate].map(day => formateDatetime(day, 'YYYY.MM.DD')).join(' - ')] as const
/**
 * A missing scope is looked up as 0, which `scopes` lacks, so it reads "-" like an unknown number.
 */
const scope = ({ customerScopes }: VisitTask) => ['指定客户：', scopes[customerScopes ?? 0] ?? '-'] as const

export function cardLines(task: VisitTask) {
  // Missing counts read as 0. With 3 of 10 done the parts are "3" and " / 10次", the first one
  // strong only while the task runs.
  const count = (done: number | null | undefined, asked: number | null | undefined, unit: string): Line =>
    [{ text: `${done ?? 0}`, look: isRunning(task) ? 'strong' : undefined }, { text: ` / ${asked ?? 0}${unit}` }]
  return [
    period(task),
    scope(task),
    ['拜访次数：', count(task.validExecutionCount, task.maxExecutionCount, '次')],
    ['拜访客户数：', count(task.validCustomerCount, task.maxCustomerCount, '家')],
  ] as const
}

export const headLines = (task: VisitTask) =>
  [
    period(task),
    ['拜访时段：', task.isLimitSignTime ? filled`${task.signStartDateTime}-${task.signEndDateTime}` : '不限制'],
    scope(task),
    ['单次拜访时长：', durationText(task, ' ') || '不限'],
  ] as const

/**
 * One sign is enough for both steps, so a visit not yet signed out has a second step without a
 * time. Just the first picture of each sign is kept.
 */
function stepsOf(visit: FlatVisit): SignRecord[] {
  if (!visit.isSignedIn && !visit.isSignedOut) return []
  return [
    { id: 1, signInType: 1, createTime: visit.signInTime, signInAddress: visit.signInAddress, signInImageUrl: visit.signInAttachmentFileList?.[0] ?? '' },
    { id: 2, signInType: 2, createTime: visit.signOutTime, signInAddress: visit.signOutAddress, signInImageUrl: visit.signOutAttachmentFiles?.[0] ?? '' },
  ]
}

export const visitedOf = (day: DayRecord[] | null): VisitedCustomer[] =>
  (day ?? []).map(({ customerName, signInRecordList }) => ({ customerName, visits: (signInRecordList ?? []).map(stepsOf) }))

/**
 * Compared with null and undefined, since 0 is a real distance and reads "0m".
 */
export const distanceText = (metres?: number | null) =>
  metres === null || metres === undefined ? '' : metres > 1_000 ? `${(metres / 1_000).toFixed(1)}km` : `${metres}m`
