import dayjs from 'dayjs'
import { Format_Date } from '@/core/values/dates'
import { ReprintApplyStatus, ReprintApplyType } from './records'

export const timeChoices = { today: '今天', month: '本月', quarter: '三个月内', custom: '自定义' }
export type TimeChoice = keyof typeof timeChoices

/** Two days, and the choice that they came from. */
export interface Period {
  choice: TimeChoice
  first: string
  last: string
}

export function periodOf(choice: Exclude<TimeChoice, 'custom'>, now: Date): Period {
  const today = dayjs(now)
  const first = { today, month: today.startOf('month'), quarter: today.subtract(3, 'month') }[choice]
  return { choice, first: first.format(Format_Date), last: today.format(Format_Date) }
}

const MOST_DAYS = 183

export const isTooLong = (first: Date, last: Date, bothEndsCount = true) =>
  dayjs(last).startOf('day').diff(dayjs(first).startOf('day'), 'day') + Number(bothEndsCount) > MOST_DAYS

/** A chip stands for the days as they are now. The screen may be open since yesterday, and must show what is new today. */
export const daysOf = (period: Period, now: Date) => (period.choice === 'custom' ? period : periodOf(period.choice, now))

export function timesOf(period: Period, now: Date) {
  const { first, last } = daysOf(period, now)
  return { startTime: `${first} 00:00:00`, endTime: `${last} 23:59:59` }
}

export interface ReprintFilter {
  /** The search bar's keyword and the sheet's customer name are this one value. */
  condition: string
  period: Period
  types: ReprintApplyType[]
  statuses: ReprintApplyStatus[]
}

export const blankFilter = (now: Date): ReprintFilter => ({ condition: '', period: periodOf('month', now), types: [], statuses: [] })

const sumOf = (flags: number[]) => flags.reduce((sum, flag) => sum + flag, 0) || undefined

export const queryOf = ({ condition, period, types, statuses }: ReprintFilter, now: Date) =>
  ({ condition, ...timesOf(period, now), type: sumOf(types), status: sumOf(statuses) })

/** A bill alone costs nothing, so it never waits for its payment. */
export const mayBeUnpaid = ({ types }: ReprintFilter) => sumOf(types) !== ReprintApplyType.outboundBill

export function withTypes(filter: ReprintFilter, types: ReprintApplyType[]): ReprintFilter {
  const isBillTicked = types.includes(ReprintApplyType.outboundBill) && !filter.types.includes(ReprintApplyType.outboundBill)
  return { ...filter, types, statuses: filter.statuses.filter(status => !isBillTicked || status !== ReprintApplyStatus.unpaid) }
}
