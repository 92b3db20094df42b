/*
 * Checks the time text of meetings within one day, across days and with a time missing.
 */
import { expect, test } from 'vitest'
import { timeText } from './standing'

// The third case has the same day and month in two different years, and must still name both
// dates.
test.each([
  ['2024-05-20 09:00:00', '2024-05-20 11:30:00', '2024/05/20 09:00 ~ 11:30'],
  ['2024-05-06 21:00:00', '2024-05-07 00:30:00', '2024/05/06 21:00 ~ 2024/05/07 00:30'],
  ['2024-05-06 09:00:00', '2025-05-06 11:30:00', '2024/05/06 09:00 ~ 2025/05/06 11:30'],
  ['2024-05-20 09:00:00', null, '--'],
  ['', '2024-05-20 11:30:00', '--'],
])('a meeting from %j to %j is at %s', (startTime, endTime, text) => {
  expect(timeText({ startTime, endTime })).toBe(text)
})
