/*
 * Checks the detail page of zone goods piece by piece, from the words of promotions through price,
 * button and stock to coupons, pictures and attributes. The tables of offers spread a few fields
 * over one article that can be bought without hindrance, so a row names just what changes the
 * result.
 */
import { expect, test } from 'vitest'
import type { Tier, ZoneGoodsDetail } from '../records'
import { attributesOf, mediaOf } from './content'
import { barButton, controlLine, shownPrice, stockBanner, stockText, type Clocks } from './offer'
import { panelCoupon } from './panelCoupon'
import { changeString, getGiftStrList, tierLines } from './tierTexts'

type Own = Partial<ZoneGoodsDetail>
/**
 * The label matters: without one `barButton` stops at "无法购买" before it looks at stock or
 * countdowns.
 */
const goods: ZoneGoodsDetail = { Id: 'g', PriceActivity: 7, PriceLimit: 9, Stock: 5, Unit: '盒', IsAdd: true, IsPutaway: true, OutLabelDtos: [{ Name: '今日特价' }] }
const early = { IsOpenPreActivity: true }

// The type settles the opening words and the tier the rest. A null discount and an empty list of
// presents leave only the condition, and a present without a name keeps its amount and unit.
test.each<[number, Tier, string]>([
  [1, { Condition: 100, ConditionValueType: 1, DiscountType: 1, Discount: 10 }, '满100元减10'],
  [2, { Condition: 3, ConditionValueType: 2, DiscountType: 2, Discount: 8 }, '每满3盒总价打8折'],
  [3, { Condition: 5, Presents: [{ Amount: 1, Type: 2, Name: '甲' }, { Amount: 2, Type: 3, Name: null }] }, '买5盒赠送1盒甲、2张'],
  [4, { Condition: 5, DiscountType: 1, Discount: null, Presents: [] }, '每买5盒'],
])('condition %i with %j reads %s', (type, tier, text) => expect(changeString(type, tier)).toBe(text))

test('from five tiers on the middle ones are left out, but all go to the list of goods', () => {
  // The conditions run from 1 upwards, so the texts tell which tiers were dropped: of five, the
  // third and fourth give way to the dots.
  const activity = (Type: number, tiers: number) => ({
    Id: 'a', Type, ConditionType: 1, Configs: Array.from({ length: tiers }, (_, at) => ({ Condition: at + 1 })),
  })
  expect(tierLines(activity(3, 4))).toEqual(['满1盒', '满2盒', '满3盒', '满4盒'])
  expect(tierLines(activity(1, 5))).toEqual(['指定商品满1盒', '指定商品满2盒', '......', '指定商品满5盒'])
  expect(getGiftStrList(activity(1, 5))).toBe('满1盒；满2盒；满3盒；满4盒；满5盒；')
})

// Price and button can part: once the activity has begun the price is shown, while the button
// still waits. The last rows fix which obstacle wins: off sale before a missing label, that before
// the business scope, and the scope before empty stock.
test.each<[Own, Clocks, string | number, string]>([
  [{}, {}, 7, '加入购物车'],
  [{}, { ...early, countdownType: 1 }, '?.??', '即将开始'],
  [{}, { ...early, countdownType: 1, activeIsBegin: true }, 7, '即将开始'],
  [{}, { ...early, ownCountdownType: 1 }, '?.??', '即将开始'],
  [{}, { countdownType: 1 }, 7, '加入购物车'],
  [{ IsAdd: false }, early, '?.??', '即将开始'],
  [{ IsAdd: false, PriceActivity: 0 }, early, 9, '即将开始'],
  [{ Stock: 0, IsAdd: false }, {}, 7, '到货通知'],
  [{ Stock: 0, IsOutBusinessScope: true }, {}, 7, '超出经营范围，去完善'],
  [{ OutLabelDtos: null, IsOutBusinessScope: true }, {}, 7, '无法购买'],
  [{ OutLabelDtos: null, IsPutaway: false }, {}, 7, '已下架'],
])('%j at %j costs %s, under the button %s', (own, clocks, ...expected) => {
  expect([shownPrice({ ...goods, ...own }, clocks), barButton({ ...goods, ...own }, clocks, false).text]).toEqual(expected)
})

const EstimatedTime = '2030-01-02 03:04:05'

// Plenty begins at 1000, and 999 is still counted out. Empty stock takes the banner even from the
// business scope. An arrival date shows only without stock, and `toEqual` overlooks keys that are
// undefined.
test.each<[Own, string, object]>([
  [{ Stock: 1_000 }, '库存充裕', {}],
  [{ Stock: 999, EstimatedTime }, '仅剩999盒', {}],
  [{ IsOutBusinessScope: true }, '仅剩5盒', { text: '超出经营范围' }],
  [{ Stock: 0, IsOutBusinessScope: true }, '暂无库存', { text: '补货中' }],
  [{ Stock: 0, EstimatedTime }, '暂无库存', { text: '补货中', arrivesAt: EstimatedTime }],
])('%j reads %s under the banner %j', (own, ...expected) => {
  expect([stockText({ ...goods, ...own }).text, stockBanner({ ...goods, ...own })]).toEqual(expected)
})

// 15 days is the last urgent number. Before the release a longer wait only loses its urgency;
// after it the line vanishes beyond 15 days, and at 0 too.
test.each([
  [{ WillFreeControlDays: 15 }, { text: '距专销释放还剩：15天', isUrgent: true }],
  [{ WillFreeControlDays: 16 }, { text: '距专销释放还剩：16天', isUrgent: false }],
  [{ IsOverControlTime: true, WillLoseControlDays: 15 }, { text: '已过释放期：15天后将失去专销权', isUrgent: true }],
  [{ IsOverControlTime: true, WillLoseControlDays: 16 }, undefined],
  [{ IsOverControlTime: true, WillLoseControlDays: 0 }, undefined],
])('an exclusive right %j reads %j', (MarketControlInfo, line) => expect(controlLine({ ...goods, MarketControlInfo })).toEqual(line))

// One closing zero is dropped, never both: 8.50 gives ".5", 8.00 gives ".0", and 8.05 stays whole.
test.each([[0.85, 8, '.5'], [0.8, 8, '.0'], [0.805, 8, '.05']])('a discount to %f is %i and %s', (DeductionLimit, deductionValue, LimitL) => {
  expect(panelCoupon({ id: 'c', OutCouponDto: { OutCouponIssueDto: { DeductionMode: 2, DeductionLimit } } })).toMatchObject({ id: 'c', deductionValue, LimitL })
})

test('the last first picture leads, and attributes follow their tables', () => {
  // Ids are positions. Of the two entries with `SortNo` 1 the later, "2", leads and "1" is left
  // out; "3" has another type and isn't in the carousel.
  const entries = [{ SortNo: 2 }, { SortNo: 1 }, { SortNo: 1, Type: 1 }, { Type: 2 }].map((own, at) => ({ Id: String(at), ResourcesUrl: '', ...own }))
  expect(mediaOf({ Id: 'g', OutRotationPlotDtos: entries }).topImages.map(({ Id }) => Id)).toEqual(['2', '0'])

  // Given out of order and with one name twice. The value "0" is put into words for the insurance
  // type alone.
  const OutAttributeDtos = ['贮藏', '产地', '用法用量', '医保类型', '商品名称', '贮藏'].map(AttributeName => ({ AttributeName, AttributeValue: '0' }))
  const { baseAttribute, extendAttribute } = attributesOf({ Id: 'g', OutAttributeDtos })
  expect(baseAttribute).toEqual([{ label: '医保类型', val: '非医保' }, { label: '产地', val: '0' }])
  expect(extendAttribute.map(({ propertyName }) => propertyName)).toEqual(['商品名称', '用法用量', '贮藏'])
})
