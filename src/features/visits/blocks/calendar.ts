import dayjs from 'dayjs'
import { Format_Date } from '@/core/values/dates'

/** Days here are written "2023-09-05" and months "2023-09", so that they compare as texts. */

export interface Period {
  first: string
  last: string
}

export interface CalendarDayCell {
  /** The number shown. */
  day: number
  /** Absent for the days of the months before and after. */
  date?: string
  /** Its week's row, from 0. */
  line: number
  disabled: boolean
}

const WEEKS = 6

/** The day of a text, whatever stands between its numbers and behind them; empty where there is none. */
export function dayIn(text?: string | null) {
  const [year, month, day] = text?.match(/\d+/g) ?? []
  return day ? `${year}-${month!.padStart(2, '0')}-${day.padStart(2, '0')}` : ''
}

/** The day written like the sample: with its separator, and with or without zeros. */
export const writtenLike = (sample: string, zero: boolean, day: string) =>
  day.split('-').map(part => (zero ? part : Number(part))).join(/\D/.exec(sample)?.[0] ?? '-')

export const faultOf = ({ first, last }: Period) => (!first || !last ? '开始日期和结束日期不能为空' : first > last ? '开始日期不能大于结束日期' : '')

export const includes = ({ first, last }: Period, day: string) => first <= day && day <= last

export const monthOf = (day: string) => day.slice(0, 7)

export function monthsOf({ first, last }: Period): string[] {
  const start = dayjs(first).startOf('month')
  return Array.from({ length: dayjs(last).diff(start, 'month') + 1 }, (_, place) => start.add(place, 'month').format('YYYY-MM'))
}

/** The day on which the calendar opens: today, else the first with a sign, else the period's first. */
export const firstDayOf = (period: Period, signed: readonly string[], today: string) => [today, ...signed].find(day => includes(period, day)) ?? period.first

/** Six weeks from a Monday on. */
export function cellsOf(month: string, period: Period): CalendarDayCell[] {
  const first = dayjs(`${month}-01`)
  const monday = first.subtract((first.day() + 6) % 7, 'day')
  return Array.from({ length: WEEKS * 7 }, (_, place) => {
    const day = monday.add(place, 'day')
    const date = day.isSame(first, 'month') ? day.format(Format_Date) : undefined
    return { day: day.date(), date, line: Math.floor(place / 7), disabled: !date || !includes(period, date) }
  })
}
