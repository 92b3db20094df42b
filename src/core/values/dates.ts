import dayjs, { type OpUnitType } from 'dayjs'

/** A date, a time in milliseconds or the server's text. */
export type DateValue = Date | number | string | null | undefined

export const Format_DateTime = 'YYYY-MM-DD HH:mm:ss'
export const Format_Date = 'YYYY-MM-DD'

const formats: Record<string, string> = {
  '/': 'YYYY/M/D HH:mm:ss',
  '.': 'YYYY.MM.DD HH:mm:ss',
  zh: 'YYYY年MM月DD日',
  YMD: Format_Date,
  MD: 'MM-DD',
  DATE: 'YYYY-MM-DDTHH:mm:ss.SSS',
}

/** The date by a pattern; empty where there is none. */
export const formateDatetime = (value: DateValue, pattern: string) => read(value)?.format(pattern) ?? ''

/** The date in one of the named formats or by a pattern; "-" where there is none. */
export const formatDate = (value: DateValue, kind = Format_DateTime) => formateDatetime(value, formats[kind] ?? kind) || '-'

/** The day as `2025-03-05`, or the first day of its month (1) or year (2); empty where there is no date. */
export const _getFomatDate = (value: DateValue, first: 0 | 1 | 2 = 0) => read(value)?.startOf(firstDayOf[first]).format(Format_Date) ?? ''
const firstDayOf = ['day', 'month', 'year'] as const

function read(value: DateValue) {
  const date = value ? dayjs(value) : undefined
  return date?.isValid() ? date : undefined
}

/** True when the first date is the later one. */
export const _DateBiJiao = (first: DateValue, second: DateValue) => dayjs(first).isAfter(dayjs(second))

/** The day of a time as the server writes it; empty without one. */
export const dayOf = (time: string | null | undefined) => time?.split(' ')[0] ?? ''

const timeTexts = {
  dateAndTime: (time: string) => time.replaceAll('-', '.'),
  date: (time: string) => time.slice(0, 10).replaceAll('-', '.'),
  time: (time: string) => time.slice(11),
}

/** A time of the server, `2025-03-05 09:30:00`, as cards show it: whole or in part, with dots in its date. */
export const _setTimeStr = (time: string | null | undefined, kind: keyof typeof timeTexts) => (time ? timeTexts[kind](time) : '')

/** What the time part of a filter holds: a tag, or two days picked under the tag "自定义时间". */
export interface TimeChoice {
  timeTag?: string
  startTime: string
  endTime: string
}

const tags: Record<string, OpUnitType> = { 今天: 'day', 本月: 'month', 本年: 'year' }
export const CUSTOM_TIME = '自定义时间'
export const timeTags = [...Object.keys(tags), CUSTOM_TIME]

/** The first and the last day of the tag's whole period; empty for a tag that has none. */
export function daysOfTag(tag: string): [first: string, last: string] {
  const period = tags[tag]
  return period ? [start(period, Format_Date), end(period, Format_Date)] : ['', '']
}

/** The days that a time choice stands for, up to today, and its text. */
export function _getDateTime({ timeTag, startTime, endTime }: TimeChoice) {
  const period = timeTag && tags[timeTag]
  if (!period) return { BeginTime: startTime, EntTime: endTime, dateText: `${startTime} ~ ${endTime}` }
  return { BeginTime: dayjs().startOf(period).format(Format_Date), EntTime: dayjs().format(Format_Date), dateText: timeTag }
}

/** The present day, month and year from their first to their last moment, in a format of `formatDate`. No screen uses them. */
export const todayRange = (kind?: string) => ({ todayStart: start('day', kind), todayEnd: end('day', kind) })
export const monthRange = (kind?: string) => ({ monthStart: start('month', kind), monthEnd: end('month', kind) })
export const yearRange = (kind?: string) => ({ yearStart: start('year', kind), yearEnd: end('year', kind) })

const start = (period: OpUnitType, kind?: string) => formatDate(dayjs().startOf(period).toDate(), kind)
const end = (period: OpUnitType, kind?: string) => formatDate(dayjs().endOf(period).toDate(), kind)
