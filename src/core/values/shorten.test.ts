/*
 * Checks the cutting of texts by characters and by width.
 */
import { expect, it } from 'vitest'
import { _truncature, shorten } from './shorten'

// 𠮷 takes two UTF-16 units, so counting by `length` would see six characters here instead of
// three.
it.each([
  ['一二三四', { over: 4, keep: 2 }, '一二三四'],
  ['一二三四五', { over: 4, keep: 2 }, '一二...'],
  ['一二三四五', { over: 4, dots: '' }, '一二三四'],
  ['𠮷𠮷𠮷', { over: 2, dots: '....' }, '𠮷𠮷....'],
  [null, { over: 2 }, ''],
])('%s cut by %j is "%s"', (text, cut, shown) => {
  expect(shorten(text, cut)).toBe(shown)
})

it('counts Latin letters as half as wide', () => {
  // Twenty Latin letters measure 20 - 20 / 2 = 10, which fits into 12.
  expect([_truncature('药'.repeat(20), 18), _truncature('a'.repeat(20), 12)]).toEqual([`${'药'.repeat(18)}...`, 'a'.repeat(20)])
})
