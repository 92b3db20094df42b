/*
 * Checks that rows with different field names yield the same goods, and which field wins where a
 * row has both.
 */
import { expect, test } from 'vitest'
import { pickedOf } from './picked'

test.each([
  { commodityName: '咽炎片', name: '别名', specification: '24片', url: '/a.png', logo: '/b.png' },
  { commodityName: null, name: '咽炎片', specifications: '24片', logo: '/a.png' },
])('%j is handed over in the one form', row => {
  // isBarred is undefined here, which toEqual passes over.
  expect(pickedOf({ id: '1', unit: '盒', ...row })).toEqual({ id: '1', name: '咽炎片', specifications: '24片', unit: '盒', picture: '/a.png' })
})
