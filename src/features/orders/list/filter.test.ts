/*
 * Runs filled-in forms through queryOf and the pruning of empty values, and holds narrows to the
 * same outcome. A second table checks the order of the two dates.
 */
import { expect, it } from 'vitest'
import { pruneEmptyParams } from '@/core/requests/bodies'
import { faultOf, narrows, noFilter, queryOf, type FilterForm, type OrderQuery } from './filter'

const march = { startTime: '2026-03-01', endTime: '2026-03-31' }

// The first two rows come out empty although something was chosen: a kind of time without dates,
// both values of a type, and a blank order number ask for nothing.
it.each<[Partial<FilterForm>, OrderQuery]>([
  [{ TimeType: 1, timeTag: '自定义时间' }, {}],
  [{ buyerTypes: [1, 2], orderTypes: [1, 32], orderNo: ' ' }, {}],
  [{ buyerTypes: [2], orderTypes: [32], orderNo: ' DD1 ', customerName: '康宁' }, { buyerType: 2, orderType: 32, orderNo: 'DD1', customerName: '康宁' }],
  [march, { orderStartTime: '2026-03-01', orderEndTime: '2026-03-31' }],
  [{ ...march, TimeType: 1 }, { payStartTime: '2026-03-01', payEndTime: '2026-03-31' }],
])('asks for %j with %j', (chosen, query) => {
  const form = { ...noFilter, ...chosen }
  expect(pruneEmptyParams(queryOf(form))).toEqual(query)
  // An expected query without keys must give false here, so the two functions can't drift apart.
  expect(narrows(form)).toBe(Object.keys(query).length > 0)
})

it.each([
  ['2026-03-02', '2026-03-01', '开始时间不能大于结束时间'],
  ['2026-03-02', '2026-03-02', undefined],
  ['2026-03-02', '', undefined],
])('from %s to %s', (startTime, endTime, fault) => expect(faultOf({ ...noFilter, startTime, endTime })).toBe(fault))
