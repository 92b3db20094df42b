/*
 * Checks which values `dateColumns` offers for each kind of picker, and on which moment it
 * settles. Each case is written as short strings, one "first-chosen-last" group for each column,
 * so that limits, month lengths and filters can be compared at a glance.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { dateColumns, type DateKind, type DateLimits } from './dateColumns'

const may10 = new Date(2026, 4, 10, 9, 30)
/**
 * Leaves the minutes 00, 15, 30 and 45. From 10:20, 15 is 5 minutes away and 30 is 10, so 15 is
 * chosen.
 */
const quarters: DateLimits['filter'] = (column, values) => (column === 'minute' ? values.filter(value => +value % 15 === 0) : values)

/** What each column offers, from its first to its last value, with the chosen one between; and what the choice is. */
const cases: [what: string, kind: DateKind, wanted: string, limits: DateLimits, columns: string, chosen: string][] = [
  ['a free date', 'date', '2026-06-15 10:20', {}, '1900-2026-2100 01-06-12 01-15-30', '2026-06-15 00:00'],
  ['the last of February', 'date', '2024-02-29 10:20', {}, '1900-2024-2100 01-02-12 01-29-29', '2024-02-29 00:00'],
  ['on the lower limit', 'datetime', '2026-05-10 09:45', { minDate: may10 }, '2026-2026-2100 05-05-12 10-10-31 09-09-23 30-45-59', '2026-05-10 09:45'],
  ['before the lower limit', 'date', '2025-12-25', { minDate: may10 }, '2026-2026-2100 05-05-12 10-10-31', '2026-05-10 00:00'],
  ['after the upper limit', 'date', '2030-01-31', { maxDate: may10 }, '1900-2026-2026 01-05-05 01-10-10', '2026-05-10 00:00'],
  ['next to what is offered', 'time', '2026-06-15 10:20', { filter: quarters }, '00-10-23 00-15-45', '2026-06-15 10:15'],
  ['a month', 'year-month', '2026-06-15', {}, '1900-2026-2100 01-06-12', '2026-06-01 00:00'],
  ['a day of the year', 'month-day', '2026-02-15', {}, '01-02-12 01-15-28', '2026-02-15 00:00'],
  ['an hour', 'datehour', '2026-06-15 10:20', {}, '1900-2026-2100 01-06-12 01-15-30 00-10-23', '2026-06-15 10:00'],
]

test.each(cases)('%s', (_, kind, wanted, limits, columns, chosen) => {
  const wheels = dateColumns(kind, dayjs(wanted), limits)
  const written = wheels.columns.map(({ options, chosen }) => `${options[0]!.value}-${chosen!.value}-${options.at(-1)!.value}`)
  // The moment is cut to the smallest column: a 'date' loses its 10:20, a 'datehour' keeps 10:00.
  expect([written.join(' '), wheels.at.format('YYYY-MM-DD HH:mm')]).toEqual([columns, chosen])
})

test('turning from the 31st to a shorter month stays in that month', () => {
  const january = dateColumns('date', dayjs('2026-01-31'), {})
  // Takes the second option of the month column. Its moment is already 28 February, because dayjs
  // shortens the day when it sets the month; otherwise the 31st would run over into March.
  const february = january.columns[1]!.options[1]!.moment
  expect(dateColumns('date', february, {}).at.format('YYYY-MM-DD')).toBe('2026-02-28')
})
