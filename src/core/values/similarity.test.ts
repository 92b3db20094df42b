/*
 * Checks the distance of two texts in both directions, since swapping them must not change the
 * number of edits.
 */
import { expect, test } from 'vitest'
import { strSimilarity2Number } from './similarity'

test.each([
  ['', '', 0],
  ['', '诊所', 2],
  ['康宁诊所', '康宁诊所', 0],
  ['康宁诊所', '成都康宁门诊', 4],
  ['仁济大药房', '济大药房店', 2],
])('%s and %s are %i apart', (first, second, distance) => {
  expect([strSimilarity2Number(first, second), strSimilarity2Number(second, first)]).toEqual([distance, distance])
})
