/*
 * Checks the rules of a report without any screen: its complaints, the body that is sent, and the
 * merging of picked goods.
 */
import { expect, test } from 'vitest'
import { complaintOf } from '@/core/feedback/checks'
import { reportBody, reportChecks, withGoods, type Report } from './report'

/**
 * Only the amounts are given; ids and names follow from the position, so ['3', '5'] makes g0 and
 * g1. One photo is an object and one a plain address, as both forms have to end up as addresses.
 */
const reportOf = (goods: string[], therapies: string[]): Report => ({
  planCommodities: goods.map((count, at) => ({ commodityId: `g${at}`, commodityName: `商品${at}`, count })),
  planTherapies: therapies.map((count, at) => ({ therapyConfigId: `t${at}`, therapyName: `疗法${at}`, count })),
  planImages: [{ url: '/a.png' }, '/b.png'],
})

// The first case fails on both lists, and the goods' complaint is the one that shows.
test.each([
  [['3', '0'], ['0'], '实际消化量需大于0'],
  [[''], ['1'], '实际消化量需大于0'],
  [['3'], ['1', '00'], '处方张数需大于0'],
  [['3'], [''], '处方张数需大于0'],
  [['3'], ['12'], undefined],
])('goods %j and prescriptions %j: %s', (goods, therapies, complaint) => {
  expect(complaintOf(reportChecks(reportOf(goods, therapies)))).toBe(complaint)
})

test('the body has the lists as they are held, and the photos by their addresses', () => {
  const report = reportOf(['3'], ['2'])
  expect(reportBody('plan', report)).toEqual({ ...report, planId: 'plan', planImages: ['/a.png', '/b.png'] })
})

test('the picker adds what is new, and neither changes nor removes a row', () => {
  const rows = withGoods(reportOf(['3', '5'], []).planCommodities, [{ id: 'new', name: '新' }, { id: 'g1', name: '旧' }])
  // `Object.values` follows the order in which the keys were set, so each row reads id, name,
  // count.
  expect(rows.map(Object.values)).toEqual([['g0', '商品0', '3'], ['g1', '商品1', '5'], ['new', '新', '1']])
})
