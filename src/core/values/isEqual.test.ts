/*
 * Runs pairs of values through `isEqual`, above all the ones that plain equality would tell apart.
 */
import { expect, it } from 'vitest'
import { isEqual } from './isEqual'

// `[1]` equals `[1, 0]` because the missing second member and the 0 both count as nothing; with a
// 2 there, they differ.
it.each([
  [0, undefined, true],
  [false, '', true],
  [[], null, true],
  [12, '12', true],
  ['12', 12, true],
  [NaN, NaN, true],
  [12, 13, false],
  [[1], [1, 2], false],
  [[1, 2], [1], false],
  [[1], [1, 0], true],
  [{ name: '康宁', tags: [{ id: 1 }] }, { name: '康宁', tags: [{ id: '1' }], remark: '' }, true],
  [{ name: '康宁' }, { name: '康宁', remark: '新' }, false],
  [{ name: '康宁' }, '康宁', false],
  [new Date(5), new Date(5), true],
  [new Date(5), new Date(6), false],
])('%j and %j: %s', (first, second, same) => expect(isEqual(first, second)).toBe(same))
