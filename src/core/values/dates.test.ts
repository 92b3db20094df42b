/*
 * Pins down the text forms and ranges of the date helpers under a clock fixed in the February of a
 * leap year, so that today and the month's last day, the 29th, are known.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { _DateBiJiao, _getDateTime, _getFomatDate, _setTimeStr, formatDate, monthRange, todayRange, yearRange } from './dates'

// Months count from 0, so this is 15 February, in local time.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2024, 1, 15, 9, 5, 7) }))
afterEach(() => void vi.useRealTimers())

// Of the forms with digits, only the slash one drops the leading zeros of month and day; its time
// keeps them.
it.each([
  [undefined, '2025-03-03 09:05:07'],
  ['/', '2025/3/3 09:05:07'],
  ['.', '2025.03.03 09:05:07'],
  ['zh', '2025年03月03日'],
  ['YYYY.MM.DD', '2025.03.03'],
])('formats a date as %s: %s', (kind, text) => expect(formatDate('2025-03-03 09:05:07', kind)).toBe(text))

it.each(['', null, undefined, 0, '长期'])('shows no date for %j', value => {
  // 0 counts as no date here, not as a moment in 1970, and each helper has its own text for that.
  expect(formatDate(value)).toBe('-')
  expect(_getFomatDate(value)).toBe('')
})

it('gives a day, the first of its month and the first of its year', () => {
  const date = new Date(2025, 2, 5, 18)
  expect([_getFomatDate(date), _getFomatDate(date, 1), _getFomatDate(date, 2)]).toEqual(['2025-03-05', '2025-03-01', '2025-01-01'])
})

it.each([
  ['dateAndTime', '2025.03.05 09:30:00'],
  ['date', '2025.03.05'],
  ['time', '09:30:00'],
] as const)('shows the %s of a time as %s', (kind, text) => expect(_setTimeStr('2025-03-05 09:30:00', kind)).toBe(text))

it('tells which date is later', () => {
  expect(_DateBiJiao('2025-03-05', '2025-03-04')).toBe(true)
  // The comparison is strict: a day isn't later than itself.
  expect(_DateBiJiao('2025-03-05', '2025-03-05')).toBe(false)
})

it.each([
  ['今天', '2024-02-15', '2024-02-15', '今天'],
  ['本月', '2024-02-01', '2024-02-15', '本月'],
  ['本年', '2024-01-01', '2024-02-15', '本年'],
  ['自定义时间', '2023-01-01', '2023-01-31', '2023-01-01 ~ 2023-01-31'],
])('the time choice %s runs from %s to %s', (timeTag, BeginTime, EntTime, dateText) => {
  // The custom dates are passed with every choice, but only 自定义时间 shows them; the other choices
  // end today, not at the end of their period.
  expect(_getDateTime({ timeTag, startTime: '2023-01-01', endTime: '2023-01-31' })).toEqual({ BeginTime, EntTime, dateText })
})

it('ends the present day, month and year at their last moment', () => {
  expect(todayRange()).toEqual({ todayStart: '2024-02-15 00:00:00', todayEnd: '2024-02-15 23:59:59' })
  expect(monthRange('YMD')).toEqual({ monthStart: '2024-02-01', monthEnd: '2024-02-29' })
  expect(yearRange('YMD')).toEqual({ yearStart: '2024-01-01', yearEnd: '2024-12-31' })
})
