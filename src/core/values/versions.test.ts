/*
 * Checks that versions compare part by part as numbers, so that 54 beats 6.
 */
import { expect, it } from 'vitest'
import { compareVersion } from './versions'

it.each([
  ['2.7.54', '2.7.6', 1],
  ['2.9', '2.10', -1],
  ['2.7', '2.7.0', 0],
  ['2.7.54-beta', '2.7.54', 0],
])('%s against %s: %s', (first, second, order) => expect(compareVersion(first, second)).toBe(order))
