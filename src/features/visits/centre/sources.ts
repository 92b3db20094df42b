import { succeeded, type ApiResult, type Success } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { OffsetPage } from '@/core/screen/usePagedList'
import { sum } from '@/core/values/money'
import { tasksEndpoints, type TaskQuery } from './endpoints'
import type { OwnCounts, TaskKind, TaskRow, TaskTab } from './records'

/** The chosen types of each kind. With any chosen, a kind without one is left out. */
export type TaskFilter = Record<TaskKind, number[]>
export const noFilter: TaskFilter = { order: [], attendance: [] }
export const isFiltering = ({ order, attendance }: TaskFilter) => order.length + attendance.length > 0

/** What the task centre shows. */
export interface TaskView {
  tab: TaskTab
  status: number
  filter: TaskFilter
  hasOrderTasks: boolean
}

const PAGE_SIZE = 10

/** If there is a total, a short page isn't the end. */
const goesOn = ({ data, count }: Success<readonly unknown[] | null>, pageIndex: number) =>
  !!data?.length && (typeof count === 'number' ? pageIndex * PAGE_SIZE < count : data.length >= PAGE_SIZE)

const kindsOf = ({ filter, hasOrderTasks }: TaskView) =>
  (['order', 'attendance'] as const).filter(kind => (kind !== 'order' || hasOrderTasks) && (!isFiltering(filter) || filter[kind].length))

const typesOf = (kind: TaskKind, { filter }: TaskView): TaskQuery =>
  kind === 'order' ? { missionRewardTypes: filter.order.join(',') } : { types: filter.attendance }

const statusOf = (kind: TaskKind, { tab, status }: TaskView): TaskQuery => (tab !== 'myMission' ? {} : kind === 'order' ? { myTaskStatus: status } : { status })

/**
 * Two sources as one list: all order tasks, then the attendance tasks. The offset says where it goes on: n order pages
 * are read, or at -n the attendance page n is due.
 */
export async function loadTasks(host: Host, view: TaskView, offset: number): Promise<ApiResult<OffsetPage<TaskRow>>> {
  const kinds = kindsOf(view)
  if (offset < 0 || !kinds.includes('order')) return pageOf('attendance', -offset || 1)

  const orders = await pageOf('order', offset + 1)
  if (!orders.success || orders.data.hasNext || !kinds.includes('attendance')) return orders
  const first = await pageOf('attendance', 1)
  const rows = orders.data.datas
  if (first.success) return succeeded({ ...first.data, datas: [...rows, ...first.data.datas] })
  return rows.length ? succeeded({ datas: rows, hasNext: true, offset: -1 }) : first

  async function pageOf(kind: TaskKind, pageIndex: number) {
    const answer = await host.ask(tasksEndpoints[kind][view.tab], { pageIndex, pageSize: PAGE_SIZE, ...typesOf(kind, view), ...statusOf(kind, view) })
    if (!answer.success) return answer
    const datas = (answer.data ?? []).map((task): TaskRow => ({ kind, task }))
    return succeeded({ datas, hasNext: goesOn(answer, pageIndex), offset: kind === 'order' ? pageIndex : -pageIndex - 1 })
  }
}

/** Only the hall's list tells it of both kinds. False also where that can't be read. */
export async function isClaimedInHall(host: Host, kind: TaskKind, id: string, pageIndex = 1): Promise<boolean> {
  const answer = await host.ask(tasksEndpoints[kind].missionCenter, { pageIndex, pageSize: PAGE_SIZE })
  if (!answer.success) return false
  const task = answer.data?.find(one => one.id === id)
  return task ? !!task.isGetTask : goesOn(answer, pageIndex) && isClaimedInHall(host, kind, id, pageIndex + 1)
}

/** A count that fails adds nothing. */
export async function countHall(host: Host, view: TaskView) {
  const answers = await Promise.all(kindsOf(view).map(kind => host.ask(tasksEndpoints[kind].HALL_COUNT, typesOf(kind, view))))
  return succeeded(sum(answers.map(answer => (answer.success ? answer.data : 0))))
}

/** His own that are running, completed and missed. */
export async function countOwn(host: Host, view: TaskView) {
  const answers = await Promise.all(kindsOf(view).map(kind => host.ask(tasksEndpoints[kind].OWN_COUNTS, typesOf(kind, view))))
  const total = (key: keyof OwnCounts) => sum(answers.map(answer => (answer.success ? answer.data?.[key] : 0)))
  return succeeded([total('onGoingQty'), total('completeQty'), total('unfinishedQty')])
}
