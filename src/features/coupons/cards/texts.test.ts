/*
 * Pins the words that each place shows for a coupon's type, value, threshold, scope, validity and
 * rules. Where a table covers several wordings, its expected texts follow the wording array inside
 * the same test, and that order is not the same everywhere. The small builders fill in only the
 * fields a case needs, so a field left out is part of the case: without `isMultiCommodity`, a
 * coupon counts as bound to its goods.
 */
import { expect, it } from 'vitest'
import type { StockCoupon } from '../records'
import { issueScope, ruleTexts, scopeText, sourceTag, thresholdText, typeTag, validityText, valueText } from './texts'

/**
 * Issue type 1 is the general kind, 2 the kind for goods. With scope 0 the first reads 全场通用, the
 * second 指定商品可用.
 */
const multi = (useScope: number, issueType = 1): StockCoupon => ({ isMultiCommodity: true, useScope, issueType })
const goods = (...names: string[]) => ({ goods: names.map(goodsName => ({ goodsName })) })
const period = { validityMode: 1, validityStartTime: '2025-03-01 00:00:00', validityEndTime: '2025-03-31 23:59:59' }
/**
 * There are twelve letters to take, so a count above 12 would give no more names.
 */
const letters = (count: number) => [...'abcdefghijkl'.slice(0, count)]

it.each([
  [{ deductionType: 1, deductionValue: 20, lowestAmount: 100 }, '满减券', ['20元', '20元', '20元'], ['满100元立减', '满100元立减', '满100元可用', '满100可用']],
  [{ deductionType: 2, deductionValue: 8, LimitL: '.05', lowestAmount: 0 }, '折扣券', ['8.05折', '8折', '8折'], ['', '满0元立享', '满0元可用', '满0可用']],
  [{ deductionType: 2, deductionValue: 0, LimitL: '.5', lowestAmount: null }, '折扣券', ['.5折', '折', '0折'], ['', '满元立享', '满元可用', '满可用']],
  [{ deductionType: 3, deductionValue: 5, lowestAmount: 9 }, '折扣券', ['全', '全', '5'], ['满9元立享', '满9元立享', '满9元可用', '满9可用']],
])('tag, value and threshold of %j', (coupon, tag, values, thresholds) => {
  expect(typeTag(coupon)).toBe(tag)
  // An undefined part joins as nothing, so one text checks figure, decimals and unit together: 8,
  // ".05" and 折 read 8.05折 in stock, while the other two wordings leave the decimals out.
  expect((['stock', 'given', 'package'] as const).map(wording => Object.values(valueText(coupon, wording)).join(''))).toEqual(values)
  expect((['stock', 'expired', 'package', 'dialog'] as const).map(wording => thresholdText(coupon, wording))).toEqual(thresholds)
})

it('any source but the two known ones is the platform', () => {
  expect([1, 2, 3, null].map(sourceType => sourceTag({ sourceType }))).toEqual(['领取', '购买', '平台赠送', '平台赠送'])
})

// The name of seven characters shows the limits: whole in stock, cut after six for expired and
// given, uncut in the package. An empty name turns into "--" for given alone.
it.each<[StockCoupon, ...string[]]>([
  [multi(0), '全场通用', '全场通用', '全场通用', '全场通用'],
  [multi(1), '原价商品可用', '非活动商品可用', '非活动商品可用', '非活动商品使用'],
  [multi(2), '指定活动可用', '指定活动可用', '指定活动可用', '指定活动可用'],
  [multi(3), '仅限部分商品使用', '', '', ''],
  [{ ...multi(0, 2), ...goods('甲', '乙') }, '指定商品可用', '指定商品可用', '指定商品可用', '指定商品可用'],
  [{ ...multi(0, 2), ...goods('甲') }, '指定商品可用', '指定商品可用', '指定商品可用', '仅甲可用'],
  [{ ...multi(1, 2), ...goods('甲') }, '原价商品可用', '非活动商品可用', '非活动商品可用', '非活动商品使用 仅甲可用'],
  [{ issueType: 2, ...goods('复方氨酚烷胺片') }, '仅限购买复方氨酚烷胺片', '仅限购买【复方氨酚烷胺...】', '仅限购买复方氨酚烷胺...', '仅复方氨酚烷胺片可用'],
  [goods(''), '仅限购买', '仅限购买【】', '仅限购买--', ''],
  [{ goods: null }, '', '', '', ''],
])('the scope of %j', (coupon, ...texts) => {
  expect((['stock', 'expired', 'given', 'package'] as const).map(wording => scopeText(coupon, wording))).toEqual(texts)
})

// Heading and row part only where there is a list to spell out: named activities, or at least two
// goods. A single one is already named in the heading.
it.each([
  [{ issueType: 1, useScope: 0 }, '全场通用', '全场通用'],
  [{ issueType: 1, useScope: 1 }, '非活动商品使用', '非活动商品使用'],
  [{ issueType: 1, useScope: 2, activities: ['春', '夏'] }, '指定活动可用', '春,夏'],
  [{ issueType: 1, useScope: 3 }, '', ''],
  [{ issueType: 2, useScope: 0, commodities: ['甲', '乙'] }, '指定商品可用', '甲,乙'],
  [{ issueType: 2, useScope: 0, commodities: ['甲'] }, '仅甲可用', '仅甲可用'],
  [{ issueType: 2, useScope: 1, commodities: ['甲'] }, '', ''],
])('the scope of %j in the dialog', (issue, heading, row) => expect(issueScope(issue)).toEqual({ heading, row }))

// The last coupon has both days and an end date. As it is received, the stock wording turns to the
// date, while package and dialog keep to the days.
it.each<[StockCoupon, ...string[]]>([
  [period, '有效期至: 2025-03-31 23:59:59', '2025.03.01 - 2025.03.31', '2025-03-01-2025-03-31', '2025-03-31 23:59:59'],
  [{ validityMode: 2, failureDays: 7 }, '赠送后7天内有效', ' - ', '赠送后7天失效', '赠送后7天失效'],
  [{ failureDays: 7, isReceive: true, validityEndTime: '2025-04-07' }, '有效期至: 2025-04-07', ' - 2025.04.07', '赠送后7天失效', '赠送后7天失效'],
])('the validity of %j', (coupon, ...texts) => {
  expect((['stock', 'expired', 'package', 'dialog'] as const).map(wording => validityText(coupon, wording))).toEqual(texts)
})

it('the rules name both thresholds, and the period only where no days are counted', () => {
  const coupon = { ...multi(0), ...period, lowestAmount: 100, GoodsLimitNumber: 50 }
  expect(ruleTexts(coupon)).toEqual(['使用说明：满100元可用满50元可用', '有效期: 2025.03.01 00:00:00 - 2025.03.31 23:59:59', '适用商品：全场通用'])
  // The mode is still that of a fixed period, so the 7 days alone remove the paragraph.
  expect(ruleTexts({ ...multi(1), ...period, failureDays: 7 })).toEqual(['使用说明：', '适用商品：原价商品可用'])
})

const activities = (count: number) => letters(count).map(activityName => ({ activityName }))

// Goods get their 等 from the tenth name on. Activities do too, with a space before it, and from
// the eleventh also a "、".
it.each<[StockCoupon, string]>([
  [goods(...letters(9)), '适用商品：a、b、c、d、e、f、g、h、i'],
  [goods(...letters(10)), '适用商品：a、b、c、d、e、f、g、h、i、j等'],
  [goods(...letters(12)), '适用商品：a、b、c、d、e、f、g、h、i、j等'],
  [{ ...multi(0, 2), goods: [{ name: '甲', goodsName: '乙' }] }, '适用商品：甲'],
  [{ ...multi(2), specialActivityList: activities(10) }, '适用活动：a、b、c、d、e、f、g、h、i、j 等'],
  [{ ...multi(2), specialActivityList: activities(11) }, '适用活动：a、b、c、d、e、f、g、h、i、j、 等'],
  [{ ...multi(3), notSpecialActivityList: [] }, '不适用活动：'],
  [multi(3), '适用商品：'],
])('the rules end with what it serves: case %#', (coupon, text) => expect(ruleTexts(coupon).at(-1)).toBe(text))
