/*
 * Checks the numerals where zeros must merge or vanish: 10010 keeps one 零 inside and drops the one
 * at its end.
 */
import { expect, it } from 'vitest'
import { toChinesNum } from './numerals'

it.each([
  [0, '零'],
  [10, '十'],
  [11, '十一'],
  [20, '二十'],
  [105, '一百零五'],
  [110, '一百一十'],
  [1001, '一千零一'],
  [10010, '一万零一十'],
  [110000, '十一万'],
  [100000000, '一亿'],
  [100010000, '一亿零一万'],
])('%i is %s', (number, text) => expect(toChinesNum(number)).toBe(text))
