import dayjs, { type Dayjs } from 'dayjs'

export type DateKind = 'date' | 'time' | 'year-month' | 'month-day' | 'datehour' | 'datetime'
export type ColumnKind = 'year' | 'month' | 'day' | 'hour' | 'minute'

export interface DateLimits {
  minDate?: Date
  maxDate?: Date
  /** Which of its values a column offers, such as every fifth minute. */
  filter?: (column: ColumnKind, values: string[]) => string[]
}

export interface DateColumn {
  kind: ColumnKind
  options: DateOption[]
  chosen?: DateOption
}
export interface DateOption {
  /** The number of the year, month … as it is written: "2026", "03". */
  value: string
  /** The moment on which the picker stands when this is chosen. */
  moment: Dayjs
}

const kinds: Record<DateKind, ColumnKind[]> = {
  'date': ['year', 'month', 'day'],
  'time': ['hour', 'minute'],
  'year-month': ['year', 'month'],
  'month-day': ['month', 'day'],
  'datehour': ['year', 'month', 'day', 'hour'],
  'datetime': ['year', 'month', 'day', 'hour', 'minute'],
}

/** `within`: a limit applies to a column only if all larger units (year, month …) are the limit's own. */
const units = {
  year: { unit: 'year', within: undefined, format: 'YYYY', first: 0, last: () => 0 },
  month: { unit: 'month', within: 'year', format: 'MM', first: 0, last: () => 11 },
  day: { unit: 'date', within: 'month', format: 'DD', first: 1, last: (at: Dayjs) => at.daysInMonth() },
  hour: { unit: 'hour', within: 'day', format: 'HH', first: 0, last: () => 23 },
  minute: { unit: 'minute', within: 'hour', format: 'mm', first: 0, last: () => 59 },
} as const

const unitWords: Record<ColumnKind, string> = { year: '年', month: '月', day: '日', hour: '时', minute: '分' }

/** A picker's `formatter`: "03月". */
export const withUnit = (column: ColumnKind, value: string) => value + unitWords[column]

const EARLIEST = dayjs('1900-01-01T00:00')
const LATEST = dayjs('2100-12-31T23:59')

/** The columns of a picker that stands on `wanted`, or on the nearest moment that is on offer. */
export function dateColumns(kind: DateKind, wanted: Dayjs, { minDate, maxDate, filter }: DateLimits) {
  const min = minDate ? dayjs(minDate) : EARLIEST
  const max = maxDate ? dayjs(maxDate) : LATEST
  let at = wanted.isBefore(min) ? min : wanted.isAfter(max) ? max : wanted

  const columns = kinds[kind].map((column): DateColumn => {
    const { unit, within, format, first, last } = units[column]
    const from = !within || at.isSame(min, within) ? min.get(unit) : first
    const to = !within || at.isSame(max, within) ? max.get(unit) : last(at)
    const all = Array.from({ length: Math.max(0, to - from + 1) }, (_, step): DateOption => {
      const moment = at.set(unit, from + step)
      return { value: moment.format(format), moment }
    })
    const offered = filter?.(column, all.map(option => option.value))
    const options = offered ? all.filter(option => offered.includes(option.value)) : all
    const chosen = nearest(options, at)
    if (chosen) at = chosen.moment
    return { kind: column, options, chosen }
  })
  return { columns, at: at.startOf(units[kinds[kind].at(-1)!].unit) }
}

function nearest(options: DateOption[], at: Dayjs): DateOption | undefined {
  const distance = (option: DateOption) => Math.abs(option.moment.diff(at))
  return options.reduce<DateOption | undefined>((best, option) => (best && distance(best) <= distance(option) ? best : option), undefined)
}
