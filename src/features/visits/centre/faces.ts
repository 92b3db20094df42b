/*
 * Turns a task and its kind into the texts and figures that cards and details show. The small
 * functions at the top settle which of two field names holds a value, since order and attendance
 * tasks name their type, status and dates differently. On them rest the status for a tab, then the
 * operation, and then the lines of a card. Nothing here asks the server or changes a task.
 */
import { _setTimeStr } from '@/core/values/dates'
import { filled } from '@/core/values/filled'
import { add, cut, type Amount } from '@/core/values/money'
import type { Line } from '@/core/values/segments'
import { durationText, TaskStatus } from '../records'
import { attendanceTypeMap, configTypeEnum, taskModeEnum, VISIT, type RewardRule, type Task, type TaskRow, type TaskTab } from './records'

/** What cards and details say of a task. */

const NO_MEASURE = { text: '', prefix: '', unit: '', cardUnit: '' }
/**
 * A mode that the map does not hold gives empty texts, so callers can put prefix and unit around a
 * number without a check.
 */
export const measureOf = ({ taskMode }: Task) => taskModeEnum[taskMode ?? 0] ?? NO_MEASURE

/**
 * Undefined for an order task, and for an attendance type that the map does not hold; callers
 * leave out or blank what depends on it.
 */
export const typeOf = ({ kind, task }: TaskRow) => (kind === 'attendance' ? attendanceTypeMap[task.type ?? 0] : undefined)
/**
 * A complete `missionRewardTypeTxt` wins; otherwise "拜访" becomes "拜访任务". With neither, the text is
 * empty and not a bare "任务".
 */
export const typeText = ({ missionRewardTypeTxt, typeTxt }: Task) => missionRewardTypeTxt || (typeTxt ? `${typeTxt}任务` : '')
export const cycleOf = ({ taskForm, modality }: Task) => taskForm ?? modality
/**
 * `??` passes over null and undefined only, so a `myTaskStatus` of 0 counts and does not fall
 * through to `status`.
 */
export const statusOf = ({ myTaskStatus, status }: Task) => myTaskStatus ?? status ?? 0

export const periodOf = (task: Task, between: string) =>
  [task.taskInfoStartTime ?? task.startDate, task.taskInfoEndTime ?? task.endDate].map(time => _setTimeStr(time, 'date')).join(between)

/**
 * Order tasks are never stopped. An attendance task without `isEnabled` counts as stopped, just as
 * with false.
 */
export const isStopped = ({ kind, task }: TaskRow) => kind === 'attendance' && !task.isEnabled

/** The status that a detail shows. */
export function chipOf(row: TaskRow, tab: TaskTab): number {
  // In the hall only `isGetTask` decides, because `status` can be the running one there before he
  // has taken the task.
  if (tab === 'missionCenter') return row.task.isGetTask ? TaskStatus.running : TaskStatus.offered
  // Being stopped outranks the status: a missed task that is disabled reads as stopped here, while
  // `stampOf` still calls it missed.
  return isStopped(row) ? TaskStatus.stopped : statusOf(row.task)
}

/** The status that a card shows: none in the hall, and one that has ended is not called stopped. */
export const stampOf = (row: TaskRow, tab: TaskTab) =>
  tab === 'missionCenter' ? undefined : statusOf(row.task) === TaskStatus.running ? chipOf(row, tab) : statusOf(row.task)

/** Where he goes to do it, while it can be done. */
export const operationOf = (row: TaskRow, tab: TaskTab) => (stampOf(row, tab) === TaskStatus.running ? typeOf(row)?.operation : undefined)

export function cardLines(row: TaskRow, tab: TaskTab): [string, Line][] {
  const { task } = row
  const isOwn = tab === 'myMission'
  // The count done stands out only while the task can be carried out, the same condition under
  // which the operation is offered.
  const look = operationOf(row, tab) && ('strong' as const)
  // Done 2 of 5 reads "2/5次" on an own task and "5次" in the hall. Missing numbers read as 0.
  const count = (done: Amount, least: Amount, unit: string): Line =>
    isOwn ? [{ text: `${done ?? 0}`, look }, { text: `/${least ?? 0}${unit}` }] : `${least ?? 0}${unit}`
  const type = typeOf(row)

  const lines: [string, Line][] = [['任务类型：', typeText(task)], ['任务时间：', periodOf(task, ' - ')]]
  // An order task has no type here and so ends with the two lines above.
  if (type) lines.push([`${type.short}次数：`, count(task.validExecutionCount, task.minCount, '次')])
  if (type && task.type === VISIT) lines.push(['拜访客户数：', count(task.validCustomerCount, task.minCountOfCustomer, '家')])
  return lines
}

/** For an own order task: what is reached, what is missing, and what it brings. */
export function orderProgress(task: Task): { halves?: [string, string]; rewards: string[] } {
  const { prefix, cardUnit } = measureOf(task)
  // Missing amounts become 0, so a task without `diffAmountOrNum` is treated as having reached its
  // goal.
  const [done, missing, reward] = [task.completedQuantity ?? 0, task.diffAmountOrNum ?? 0, task.rewardAmount ?? 0]
  const status = statusOf(task)
  // With 1200 done and 800 missing by amount, a running task gives "¥1200" and "差¥800", and
  // promises the reward as still to be had. Once nothing is missing that promise goes. Any other
  // status gives the quantity and reward instead, and only a missed one loses its halves.
  return {
    halves: status === TaskStatus.missed ? undefined : [`${prefix}${done}${cardUnit}`, `差${prefix}${missing}${cardUnit}`],
    rewards: status === TaskStatus.running
      ? [`已奖励：¥${task.preTaxAmount ?? 0}`, ...(missing ? [`可奖励：¥${reward}`] : [])]
      : [`完成数量：${done}`, `奖励金额：¥${reward}`],
  }
}

/**
 * Pairs of what is done and what it is measured against. Apart from the sum for orders, the values
 * are passed on as they came, so null and undefined can reach the caller.
 */
export function figuresOf(row: TaskRow) {
  const { task } = row
  if (row.kind === 'order') {
    // The goal of an order task is computed from what is done and what is missing: 1200 + 800 =
    // 2000.
    return [
      { done: task.completedQuantity, of: add(task.completedQuantity, task.diffAmountOrNum), label: `完成数量(${measureOf(task).unit})` },
      { done: task.preTaxAmount, of: task.rewardAmount, label: '奖励金额(元)' },
    ]
  }
  const executions = { done: task.validExecutionCount, of: task.minCount, label: `${typeOf(row)?.short ?? ''}次数(次)` }
  return task.type === VISIT ? [executions, { done: task.validCustomerCount, of: task.minCountOfCustomer, label: '拜访客户数(家)' }] : [executions]
}

/** What an attendance task demands. */
export function demandsOf(row: TaskRow): { label: string; hint?: string; value: string }[] {
  const { task } = row
  const short = typeOf(row)?.short ?? ''
  // A missing least count reads as 0, and an empty duration text as "不限制". The row for customers
  // appears for visits only.
  return [
    { label: `最低${short}次数：`, hint: `(*最少需做多少次${short})`, value: `${task.minCount ?? 0}次` },
    ...(task.type === VISIT ? [{ label: '最低拜访客户数：', hint: '(*最少需拜访多少家客户)', value: `${task.minCountOfCustomer ?? 0}家` }] : []),
    { label: '单次拜访时长：', hint: '(*签到至签退的时长)', value: durationText(task) || '不限制' },
    { label: '是否到店拜访：', value: task.isMustGo ? '是' : '否' },
  ]
}

export function rewardCells(task: Task, { configurationType, amountOrNum, moreThanAmountOrNum, rewardAmount }: RewardRule): [string, string] {
  // An unknown rule has no words and no `step`, which leaves the bare threshold and a flat reward.
  const { before = '', after = '', step } = configTypeEnum[configurationType] ?? {}
  // `trim` removes the spaces left where a rule has no word before or after: "¥10000 以上" has none
  // before.
  const threshold = filled`${before} ${measureOf(task).prefix}${amountOrNum} ${after}`.trim()
  // With a `step` the reward is for each further amount, as in "每增加 1000 奖励：¥ 50"; without one it
  // is a single sum, "¥200".
  return [threshold, step ? filled`${step} ${moreThanAmountOrNum ?? 0} 奖励：¥ ${rewardAmount}` : filled`¥${rewardAmount}`]
}

/** What lies below a cent is not paid. */
export const rewardText = (amount: Amount) => cut(amount).toFixed(2)
