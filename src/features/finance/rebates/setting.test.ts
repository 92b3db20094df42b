/*
 * Pins the rules for entering a rebate: stepping and typing the ratio, the order of complaints,
 * and the default end date.
 */
import { expect, test } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { checksOf, freshSetting, steppedRatio, typedRatio } from './setting'

// toBe compares exactly, so 0.2 and a step up must give 0.3, not the 0.30000000000000004 of plain
// floating-point addition.
test.each([['', 1, 0.1], [0.2, 1, 0.3], ['4.9', 1, 5], [5, 1, 5], [0.3, -1, 0.2], [0, -1, 0]] as const)('%j stepped by %i is %d', (ratio, way, next) => {
  expect(steppedRatio(ratio, way)).toBe(next)
})

// 5.05 counts as too high although its first decimal alone would pass; 4.99 is cut to 4.9, not
// rounded up to 5.
test.each([['7', '5', true], ['5.05', '5', true], ['5', '5', false], ['3.456', '3.4', false], ['4.99', '4.9', false], ['-', '', false]])(
  '%s typed shows %j',
  (typed, text, isTooHigh) => expect(typedRatio(typed)).toEqual({ text, isTooHigh }),
)

test.each([
  [{}, '请输入约定返利比例'],
  [{ proportion: '0.0' }, '请输入约定返利比例'],
  [{ proportion: '-2' }, '请输入约定返利比例'],
  [{ proportion: 2.5, showTime: null }, '请选择约定截止日期'],
  [{ proportion: 2.5, showTime: null, checked: true }, undefined],
  [{ proportion: '2.5' }, undefined],
])('what is wrong with %o', (entered, complaint) => {
  // Each row is laid over a fresh setting, whose date is already filled in; that is why `{}`
  // complains of the ratio alone.
  expect(complaintOf(checksOf({ ...freshSetting(new Date()), ...entered }))).toBe(complaint)
})

test('an agreement runs for a year unless he says otherwise', () => expect(freshSetting(new Date(2025, 3, 16)).showTime).toBe('2026-04-16'))
