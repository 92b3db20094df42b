/*
 * Checks how the goods detail arrives at its price, stock line, purchase button and attribute
 * rows. The fixtures feed `offerOf`, and its offer goes on to `stockOf` and `purchaseAction`, so
 * those cases cover the functions together.
 */
import { expect, test } from 'vitest'
import type { ActivityDataDto } from '../activities/records'
import { sample } from '../activities/samples'
import type { CommodityInfomation } from '../records'
import { baseAttributes, mediaOf, rangeOf } from './attributes'
import { offerOf, stockOf } from './offer'
import { purchaseAction } from './purchaseAction'

const ladder = [10, 20, 30].map(count => ({ count, price: 9 }))
/**
 * The default ladder is empty: slicing three steps from the third on leaves none but keeps the
 * type. The goods name activity 'a' as their current one, and `offerOf` applies only an activity
 * with that id.
 */
const detail = (more: Partial<CommodityInfomation> = {}, priceLadder = ladder.slice(3)) =>
  ({ commodityInfomation: { id: 'g', price: 10, stock: 500, activityInfo: { currentActivityId: 'a' }, ...more }, priceLadder })
const special = sample(1, 2, { discount: 8.5 })
const forUnbought = sample(1, 2, { discount: 8.5 }, { activityMarketingType: 2 })

// After the activity and the customer flag come the expected price, number of ladder steps and
// label. The list price is 10 and the activity's 8.5, so the price tells whether the activity was
// applied.
test.each<[string, ReturnType<typeof detail>, ActivityDataDto, boolean, number, number, string?]>([
  ['an ordinary activity drops the ladder', detail({}, ladder), special, false, 8.5, 0, '特价'],
  ['for a customer too, who pays the list price', detail({}, ladder), special, true, 10, 0],
  ['one for unbought goods gives way to it', detail({}, ladder), forUnbought, false, 10, 3],
  ['and applies without one', detail(), forUnbought, false, 8.5, 0, '未购进品特价'],
  ['a trial is none', detail({}, ladder), sample(9, 1, { activityPrice: 1 }), false, 10, 3],
  ['goods that name another activity', detail({ activityInfo: null }), special, false, 10, 0],
])('%s', (_, goods, found, isForCustomer, price, tiers, label) => {
  const offer = offerOf(goods, found, isForCustomer)
  expect([offer.goods.priceLimit, offer.ladder.length, offer.label]).toEqual([price, tiers, label])
})

test('of a group discount, what is left of it is the stock', () => {
  // The group activity has 90 - 15 = 75 left, which is below 100 and so is counted out. The
  // special one reads the goods' own stock of 500 instead.
  const group = sample(8, 51, { subActivity: { activityCommodities: [{ stock: 90, salesVolume: 15 }] } })
  expect([group, special].map(found => stockOf(offerOf(detail(), found, false)).text)).toEqual(['仅剩75盒', '库存充裕'])
})

// A row without a third value expects a button that is off, and one without a second expects no
// button. Out of scope, the stock decides: 500 closes the goods, while 0 lets the sold-out check
// speak, or leaves the bar empty.
test.each<[Partial<CommodityInfomation>, string?, string?]>([
  [{}, '加入购物车', 'add'],
  [{ maxNumber: 0 }, '加入购物车'],
  [{ isPutaway: false, isSoldOut: true }, '已下架'],
  [{ isOutBusinessScope: true }, '无法购买'],
  [{ isOutBusinessScope: true, stock: 0, isSoldOut: true }, '补货中'],
  [{ isOutBusinessScope: true, stock: 0 }],
  [{ isPurchaseRequired: true, purchaseAuditStatus: 1 }, '备案申请审核中'],
  [{ isPurchaseRequired: true, purchaseAuditStatus: 2 }, '加入购物车', 'add'],
  [{ isPurchaseRequired: true, purchaseAuditStatus: 4 }, '备案已失效，请重新申请', 'file'],
])('the bar for %o', (goods, text, does) => {
  const action = purchaseAction(offerOf(detail(goods), undefined, true), false)
  expect([action.text, action.does]).toEqual([text, does])
})

test('rows, ranges and media', () => {
  // A quantity of 0 is kept, since it becomes the text '0' before empty values are filtered,
  // whereas '/' is dropped.
  const rows = baseAttributes({ id: 'g', packageQuantity: 0, origin: '成都', medicalInsuranceCode: '/', manufactureTime: '2025-01-02 00:00:00' })
  expect(rows.filter(({ val }) => val).map(({ val, isCopyable }) => [val, isCopyable])).toEqual([['0', false], ['2025-01-02', false], ['成都', true]])
  expect([0, 1, 2].map(place => rangeOf(ladder, place, '盒'))).toEqual(['1-10盒', '11-20盒', '20盒以上'])
  // The video without an icon is left out. The other comes first despite its higher `sort`, which
  // only orders media of the same type.
  const commodityPreview = [
    { type: 1, icon: 'b', sort: 2 }, { type: 1, icon: 'a', sort: 1 }, { type: 2, icon: 'film', sort: 3 }, { type: 2, icon: '', sort: 0 },
  ]
  expect(mediaOf({ ...detail(), commodityPreview }).map(({ icon }) => icon)).toEqual(['film', 'a', 'b'])
})
