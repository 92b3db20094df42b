/*
 * Takes each way into the customer step through both functions, the query for its varieties and
 * the parameters of the next step.
 */
import { expect, test } from 'vitest'
import { afterCustomers, varietyQueryOf } from './steps'

// Without `isAdd` the list `commodityIds` is ignored and the single `commodityId` is wrapped: '1'
// becomes ['1'], none becomes [].
test.each([
  ['the wizard', { isAdd: true, commodityIds: ['1', '2'] }, { commodityIds: ['1', '2'] }, { isAdd: true, commodityIds: ['1', '2'], queryType: 0 }],
  ['more customers', { commodityId: '1', commodityIds: [] }, { commodityId: ['1'] }, { isAdd: false, commodityIds: ['1'], queryType: 1 }],
  ['from an area', { isAdd: true, commodityIds: ['1'], areaId: '7' }, { commodityIds: ['1'] }, { isAdd: true, commodityIds: ['1'], queryType: 0, areaId: '7' }],
  ['no variety at all', {}, { commodityId: [] }, { isAdd: false, commodityIds: [], queryType: 1 }],
])('the customer step of %s', (_, step, query, next) => {
  expect(varietyQueryOf(step)).toEqual(query)
  expect(afterCustomers(step, ['c'])).toEqual({ ...next, customerIds: ['c'] })
})
