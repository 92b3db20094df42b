/*
 * Pins the earliest and latest moment each time picker offers. `now` is fixed, so the results
 * don't depend on the day the tests run.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { timeBounds } from './timeBounds'

/**
 * Months count from 0 here, so this is 5 March, 10:30.
 */
const now = new Date(2026, 2, 5, 10, 30)
const running = { startDate: '2026-03-01', endDate: '2026-03-31' }
/**
 * Has times of day to show that only the days count: the range runs from 12 March 00:00 to 20
 * March 23:59.
 */
const nextWeek = { startDate: '2026-03-12 08:00:00', endDate: '2026-03-20 00:00:00' }
/**
 * Ended before `now`, so today would come after the latest moment; the start falls back to 28
 * February 00:00.
 */
const over = { startDate: '2026-02-01', endDate: '2026-02-28' }

test.each([
  ['startTime', '', '', undefined, '2026-03-05 00:00', '2035-01-01 00:00'],
  ['endTime', '', '', undefined, '2026-03-05 00:00', '2035-01-01 00:00'],
  ['startTime', '2026/03/09 08:00', '', undefined, '2026-03-05 00:00', '2035-01-01 00:00'],
  ['startTime', '', '2026/03/09 17:15', undefined, '2026-03-09 00:00', '2026-03-09 17:15'],
  ['endTime', '2026/03/09 08:00', '2026/03/09 17:15', undefined, '2026-03-09 08:00', '2026-03-09 23:59'],
  ['startTime', '', '', running, '2026-03-05 00:00', '2026-03-31 23:59'],
  ['endTime', '', '', nextWeek, '2026-03-12 00:00', '2026-03-20 23:59'],
  ['endTime', '2026/03/13 08:00', '', nextWeek, '2026-03-13 08:00', '2026-03-13 23:59'],
  ['startTime', '', '', over, '2026-02-28 00:00', '2026-02-28 23:59'],
] as const)('the picker of %s, with "%s" to "%s" in %o', (picked, startTime, endTime, period, ...expected) => {
  const { minDate, maxDate } = timeBounds(picked, { startTime, endTime }, now, period)
  // Compared to the minute, so the end of a day reads 23:59.
  expect([minDate, maxDate].map(bound => dayjs(bound).format('YYYY-MM-DD HH:mm'))).toEqual(expected)
})
