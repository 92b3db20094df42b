/*
 * Pins down which price and stepper a goods card gets, how its name and margin read, and when its
 * clock counts. The rows of both tables override a few fields of one shared article, and price and
 * stepper are compared for the same pair of goods and terms.
 */
import { expect, test } from 'vitest'
import { textOf } from '@/core/values/segments'
import type { ZoneGoods } from '../records'
import { clockOf, hasStepper, zoneFace, type CardTerms } from './face'

/**
 * Activity price, limit and retail price differ, so a result tells which of them was used.
 */
const goods: ZoneGoods = { Id: 'g', SkuName: '甲', PriceLimit: 9, ActivityPrice: 7.25, RetailPrice: 10, Stock: 5, IsAdd: true, IsPutaway: true }
/**
 * The place of the clock comes first, then what the activity counts down to, in the numbers of
 * `ClockPlace` and `Countdown`.
 */
const zone = (activeShowGoodsTime: number, activeCountdownType: number, more?: CardTerms) => ({ activeShowGoodsTime, activeCountdownType, ...more })
const early = { IsOpenPreActivity: true }

// Price and stepper are decided apart. Without stock the price stays and the stepper goes, unless
// `isShowAdd` keeps it. Early goods hide the activity price but still show the former one where
// asked.
test.each<[Partial<ZoneGoods>, CardTerms, string | undefined, boolean]>([
  [{ countdownType: 2 }, zone(3, 2), '优惠价 ¥7.25', true],
  [{ countdownType: 2 }, zone(2, 1, early), '优惠价 ¥7.25', true],
  [{ countdownType: 0 }, zone(3, 1, early), '优惠价 ¥7.25', true],
  [{ countdownType: 0 }, zone(1, 0, early), '优惠价 ¥7.25', true],
  [{ countdownType: 0, IsAdd: false }, zone(1, 0), undefined, false],
  [{ countdownType: 1, IsShowOriginalPrice: true }, zone(3, 1, early), '优惠价 ¥?.??¥ 9', false],
  [{ countdownType: 1 }, zone(2, 2, early), '优惠价 ¥?.??', false],
  [{ countdownType: 1 }, zone(3, 1), undefined, false],
  [{ countdownType: 2, ActivityPrice: null, PriceLimit: 0, Price: 4 }, zone(3, 2), '¥4', true],
  [{ countdownType: 2, Stock: 0 }, zone(3, 2), '优惠价 ¥7.25', false],
  [{ ActivityPrice: null, Stock: 0 }, { isShowAdd: true }, '¥9', true],
  [{ countdownType: 2, IsOutBusinessScope: true }, zone(3, 2), undefined, false],
  [{ IsOutBusinessScope: true }, { isShowAdd: true }, '优惠价 ¥7.25', false],
])('%j in %j is priced %s, with a stepper: %s', (own, terms, price, stepper) => {
  const face = zoneFace({ ...goods, ...own }, terms)
  expect([face.price && textOf(face.price), hasStepper({ ...goods, ...own }, terms)]).toEqual([price, stepper])
})

test('names are cut at 10, outside the business scope at 14; the margin is that of the activity price', () => {
  const SkuName = '一二三四五六七八九十甲乙丙丁戊'
  // Against 7.25 the margin is (10 - 7.25) / 10 = 27.5%, read as 28%; against the limit of 9 it
  // would be 10%.
  expect(zoneFace({ ...goods, SkuName, CommodityListProperties: null }, {})).toMatchObject({ name: '一二三四五六七八九十...', retail: '最低零售 ¥10.00 | 毛利率 28%' })
  // The name has 15 characters, which is over 14, so 13 are kept before the two dots.
  expect(zoneFace({ ...goods, SkuName, IsOutBusinessScope: true }, {})).toMatchObject({ name: '一二三四五六七八九十甲乙丙..', warning: '超出经营范围' })
})

// A past arrival is ignored. One still to come silences the activity's clock and is itself counted
// only without stock, even with clocks switched off; its time isn't measured from the `now` passed
// in, hence `expect.any`.
test.each<[Partial<ZoneGoods>, boolean, object | undefined]>([
  [{ countdownType: 1 }, true, { time: 6_000, themeType: 'begin' }],
  [{ countdownType: 2, EstimatedTime: '2001-01-01' }, true, { time: 6_000, themeType: 'end' }],
  [{ countdownType: 2 }, false, undefined],
  [{ countdownType: 0 }, true, undefined],
  [{ countdownType: 2, EstimatedTime: '2999-01-01' }, true, undefined],
  [{ countdownType: 2, EstimatedTime: '2999-01-01', Stock: 0 }, false, { time: expect.any(Number) }],
  [{ countdownType: 2, IsOutBusinessScope: true }, true, undefined],
])('%j, drawn 4 s after its answer, with clocks on the cards %s, counts %j', (own, showGoodsTimeInGoods, clock) => {
  // Answered at 1000 with 10000 to go, and drawn at 5000: 6000 ms are left.
  expect(clockOf({ ...goods, TotalMilliseconds: 10_000, answeredAt: 1_000, ...own }, { showGoodsTimeInGoods }, 5_000)).toEqual(clock)
})
