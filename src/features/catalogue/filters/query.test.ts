/*
 * Checks the cycle of sorting, the way between marks and filter in both directions, and the query
 * with which a list opens. The tests merge a filter into a query by spreading, so they also show
 * which keys overwrite what was there.
 */
import { expect, test } from 'vitest'
import type { ProductListParams } from '../records'
import { filtered, filterOf, marksOf, queryOf, toggleSort, UNSORTED, type Marks } from './query'

test('a field sorts up, down and not at all, and switches the other off', () => {
  let sort = UNSORTED
  // Each tap works on the sort left by the one before. The last falls on field 2 while field 1 is
  // sorted downwards, and must begin upwards again.
  expect([1, 1, 1, 1, 1, 2].map(field => Object.values((sort = toggleSort(sort, field))).join('/'))).toEqual(['1/0', '1/1', '0/0', '1/0', '1/1', '2/0'])
})

test.each<[Partial<Marks>, object]>([
  [{ medical: [1, 4] }, { HealthCareTypes: 5 }],
  [{ medical: ['isMedicalOverallPlanning'] }, { isMedicalOverallPlanning: true }],
  [{ status: ['InventoryIsEnough'], brands: ['b'] }, { InventoryIsEnough: true, BrandIds: ['b'] }],
])('the marks %o and their filter lead to each other', (chosen, fields) => {
  const marks = { ...marksOf({}), ...chosen }
  // toEqual passes over keys that are undefined, so unmarked medical fields needn't be listed. The
  // classes 1 and 4 add up to 5.
  expect(filterOf(marks)).toEqual({ InventoryIsEnough: false, IsPromotion: false, BrandIds: [], reset: false, ...fields })
  expect(marksOf(filterOf(marks))).toEqual(marks)
})

test("the sheet's reset lifts the business scope, and leaves the keyword", () => {
  const query = queryOf({ keyword: '感冒', CustomerId: 'c', HealthCareTypes: 6 })
  // No medical item is marked here, so the filter carries HealthCareTypes as undefined, and the
  // spread wipes out the 6 from the opening query.
  const after = (reset: boolean) => ({ ...query, ...filtered(filterOf({ ...marksOf({}), reset })) })
  expect(after(false)).toMatchObject({ Keywords: '感冒', IsInBusinessScope: true })
  expect(after(true)).toMatchObject({ Keywords: '感冒', IsInBusinessScope: undefined, HealthCareTypes: undefined, reset: true })
})

test.each<[ProductListParams, object]>([
  [{ AreaId: 'a', category: '', ids: '1,2' }, { AreaId: 'a' }],
  [{ CustomerId: 'c', IsInBusinessScope: false }, { CustomerId: 'c', IsInBusinessScope: false }],
  [{ CustomerId: 'c', isAddOn: true }, { CustomerId: 'c', IsInBusinessScope: true, commodityType: [0, 5] }],
  [{ isGroup: true, IsMyControl: false }, { CanControl: true, IsMyControl: false, Uncontrolled: true }],
  [
    { category: 'k', isHasStock: true, isHasActivity: true, brandId: 'b' },
    { OperationalClassifyId: 'k', InventoryIsEnough: true, IsPromotion: true, BrandIds: ['b'] },
  ],
  [{ OperationalClassifyId: 'k', SortField: 2, OrderBy: 1 }, { OperationalClassifyId: 'k', SortField: 2, OrderBy: 1 }],
])('opened with %o', (params, fields) => {
  expect(queryOf(params)).toEqual({ ...UNSORTED, IsNewProduct: false, InventoryIsEnough: false, IsPromotion: false, BrandIds: [], ...fields })
})
