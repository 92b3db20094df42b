/*
 * Checks the finished face of a card, and with it the release line and the price lines, as the
 * user would read them. Styled segments are flattened to plain text first, so the tests pin down
 * wording and order but not looks. Most rows name just the fields they are about, and other fields
 * may hold anything.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { textOf } from '@/core/values/segments'
import { sample, withTiers } from '../activities/samples'
import { _showProductPrice, _showProductPrice2 } from '../prices'
import type { LazyGoodsRecord } from '../records'
import { lazyFace, listedFace, type CardFace } from './cardFace'
import { releaseLine } from './release'

/**
 * Counts rise while prices fall; the ladder's text relies on this order.
 */
const priceLadder = [{ count: 10, price: 10 }, { count: 50, price: 9 }, { count: 100, price: 8 }]
/**
 * An absent price or ladder reads as an empty text and absent tags as an empty list, so a row can
 * expect their absence.
 */
const read = ({ price = '', ladder = '', tags = [], ...face }: CardFace) => ({
  ...face, price: textOf(price), ladder: textOf(ladder), tags: tags.map(({ text }) => text),
})
/**
 * With these defaults the margin is (25 - 20) / 25 = 20%.
 */
const card = (more: Partial<LazyGoodsRecord>, isForCustomer = false) =>
  read(lazyFace({ id: 'g', price: 20, retailPrice: 25, isValid: true, ...more }, isForCustomer))

// A discount of 8.5 makes 17 of 20 and drives out the ladder, and the margin with it; a trial
// leaves the ladder standing. For the tiers, the activity's own 60 sold goes before the goods'
// 200, so the tier at 50 is reached and the one at 100 is not.
test.each<[string, Partial<LazyGoodsRecord>, object]>([
  ['a ladder', { priceLadder }, { tags: ['阶梯'], retail: '最低零售 ¥25.00 | 毛利率 20%', ladder: '单价8-10元，大于50盒8元,低于50盒9元,低于10盒10元,' }],
  [
    'a discount over a ladder', { priceLadder, _metaActivity: sample(1, 2, { discount: 8.5 }) },
    { price: '特价 ¥17¥ 20', badges: ['特价', '8.5折'], ladder: '', retail: '最低零售 ¥25.00' },
  ],
  ['a trial beside a ladder', { priceLadder, _metaActivity: sample(9, 1) }, { price: '¥20¥ 20', badges: ['阶梯'] }],
  ['money off', { _metaActivity: sample(2, 11, { activityPrice: 1 }, { activityMarketingType: 2 }) }, { price: '¥20', tags: ['未购进品满减'] }],
  [
    'unsorted tiers',
    {
      soldStatistics: 200,
      _metaActivity: sample(8, 53, { soldStatistics: 60, ...withTiers({ limitValue: 100, preferentialValue: 9 }, { limitValue: 50, preferentialValue: 9.5 }) }),
    },
    { price: '最低¥9起', group: { left: '已降至9.5元', right: '已有60人参与' } },
  ],
  ['no word of being valid', { isValid: undefined }, { notice: '该商品平台不再销售', tip: undefined }],
  ['off the shelf and invalid', { isValid: false, isPutaway: false }, { tip: '补货中' }],
  ['labels alone', { otcFlag: 3, isCinemaLine: true }, { tags: [] }],
  ['labels and insurance', { otcFlag: 3, healthCareType: 4 }, { tags: ['乙类医保', '甲类OTC', '乙类OTC'] }],
])('a card with %s', (_, goods, face) => expect(card(goods)).toMatchObject(face))

test('a customer sees neither ladder nor retail price', () => {
  expect(card({ priceLadder }, true)).toMatchObject({ tags: [], badges: [], ladder: '', retail: undefined })
})

// Being sold out drops the discount's badge but leaves the activity's name.
test('recommended goods have their own words, and no tag without a text', () => {
  const listed = (more: object) => read(listedFace({ id: 'g', price: 20, priceLimit: 17, ...more }, false))
  const activityInfo = { type: 1, preferentialType: 2, preferentialValue: 8.5 }
  expect(listed({ healthCareType: 4, activityInfo, isSoldOut: true })).toMatchObject({ tags: ['特价', '乙类'], badges: ['特价'], price: '特价 ¥17¥ 20' })
  expect(listed({ healthCareType: 6, activityInfo: { type: 8 } })).toMatchObject({ tags: [], retail: '最低零售 ¥0.00 | 毛利率 0%' })
})

// Expected lines stand in the order card, item, detail; a trailing `!` marks an urgent one, and
// undefined means no line at all. Noon on 03-15 is 4 days and 21 hours away, which the card calls
// 4 days and the other two call 5.
test.each([
  ['03-15 12:00', '距专销释放还剩：4天!', '距专销释放还剩：5天!', '距专销释放还剩：5天!'],
  ['03-20 23:00', '距专销释放还剩：10天', '距专销释放还剩：10天', '距专销释放还剩：10天'],
  ['03-10 09:00', '距专销释放还剩：0天!', '距专销释放还剩：0天!', '已过释放期：22天后将失去专销权!'],
  ['03-09 23:00', undefined, '已过释放期，22天后将失去专销权!', '已过释放期：22天后将失去专销权!'],
])('released on %s, seen on 03-10 at three', (release, ...lines) => {
  const controlInfo = { isControl: true, releaseTime: `2025-${release}:00`, loseTime: '2025-04-01 12:00:00', expirationDays: 7 }
  const shown = (['card', 'item', 'detail'] as const).map(place => releaseLine({ controlInfo }, place, dayjs('2025-03-10 15:00')))
  expect(shown.map(line => line && line.text + (line.isUrgent ? '!' : ''))).toEqual(lines)
})

// The two functions take their figures in opposite order: (8, 10) for the first and (10, 8) for
// the second read the same. A single price is left where the pair shows no reduction.
test.each([
  [_showProductPrice(8, 10), '￥8.00￥10.00'],
  [_showProductPrice(8, 10, true), '￥10.00'],
  [_showProductPrice(12, 10), '￥10.00'],
  [_showProductPrice(12.5, 0), '￥12.5'],
  [_showProductPrice(0, null), '￥0.00'],
  [_showProductPrice2(10, 8), '￥8.00￥10.00'],
  [_showProductPrice2(10, 10), '￥10.00'],
  [_showProductPrice2(undefined, 8), '￥8.00'],
])('price %#', (line, text) => expect(textOf(line)).toBe(text))
