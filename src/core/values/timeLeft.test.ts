/*
 * Checks the split of a time span into days and a clock, and the clock's padding.
 */
import { expect, test } from 'vitest'
import { _analysisActivityDiffTime, _setTimerArr } from './timeLeft'

const now = Date.parse('2025-03-05T10:00:00')

// Rounding to seconds comes before the split, so 59.6 seconds become a full minute and never show
// as 0:0:60.
test.each([
  [25 * 3_600_000, ['1', '1:0:0']],
  [59_600, ['0', '0:1:0']],
  [86_399_700, ['1', '0:0:0']],
  [-90_000, ['0', '0:-1:-30']],
])('%i ms ahead', (ms, parts) => expect(_analysisActivityDiffTime(now + ms, now)).toEqual(parts))

test('a clock has three parts of two digits', () => {
  expect(['1:5:9', '10:20'].map(_setTimerArr)).toEqual([['01', '05', '09'], undefined])
})
