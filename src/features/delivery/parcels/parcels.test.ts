/*
 * Checks the way from a shipment to its request, from the answer to a flat list of parcels, and
 * from a driver's text to its parts.
 */
import { expect, test } from 'vitest'
import { driverOf, parcelsOf, traceRequest } from './parcels'
import type { Shipment } from './records'

// The flags decide only where `from` is missing or unknown, and the supplement flag beats the
// first-camp one. `toString` exists on every plain object's prototype, so the last row fails if
// the lookup ever accepts inherited keys.
test.each<[Omit<Shipment, 'id'>, string, object]>([
  [{}, 'orderlogistics-business', { isInvoice: false }],
  [{ isInvoice: true, from: 'OrderLogistics', logisticsType: 6 }, 'orderlogistics-business', { isInvoice: true }],
  [{ isFirstCampInfo: true, isInvoice: false, logisticsType: 5 }, 'paper-first-auth-logistics', { logisticsType: 5 }],
  [{ isFromSupplementOutboundOrder: true, isFirstCampInfo: true, logisticsType: 7 }, 'supplemental-print-delivery-order-logistics', { logisticsType: 7 }],
  [{ from: 'MailDeliveryOrder' }, 'outbound-or-diff-price-order-mail-logistic-infos', {}],
  [{ from: 'toString' as never }, 'orderlogistics-business', { isInvoice: false }],
])('%j is traced at %s', (params, path, asked) => {
  const { endpoint, query } = traceRequest({ id: '1', ...params })
  // `toEqual` ignores keys that are undefined, so the mail row can expect no `logisticsType`
  // although the query has the key.
  expect([endpoint.path, query]).toEqual([`/query/aftersale/logistics/${path}`, { id: '1', ...asked }])
})

test('what the first element says holds for each of its parcels, also for two of one number', () => {
  // The old address must give way to the one of the enclosing element. The second element's parcel
  // must not show up, as only the first element is read.
  const parcels = [{ logisticCode: 'A', logistics: '顺丰', receivingAddress: '旧址' }, { logisticCode: 'A', logistics: '中通' }]
  expect(parcelsOf([{ receivingAddress: '文三路', logisticsTrajectoryGpsDtos: parcels }, { logisticsTrajectoryGpsDtos: [{}] }])).toEqual([
    { logisticCode: 'A', logistics: '顺丰', receivingAddress: '文三路' },
    { logisticCode: 'A', logistics: '中通', receivingAddress: '文三路' },
  ])
  expect([parcelsOf(null), parcelsOf([]), parcelsOf([{ logisticsTrajectoryGpsDtos: null }])]).toEqual([[], [], []])
})

test.each([
  ['司机：周师傅,电话：13800001234,车牌：浙A8K216', '周师傅 13800001234', '浙A8K216'],
  ['司机：周师傅', '周师傅', ''],
])('the step %s', (text, driver, plate) => expect(driverOf(text)).toEqual({ driver, plate }))
