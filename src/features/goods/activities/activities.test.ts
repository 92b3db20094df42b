/*
 * Pins what activities do to a price and how their rules read in each place that shows them. The
 * samples carry an activity type and a discount type, and those two numbers decide which form of
 * price or wording is expected. Lines made of segments are flattened with textOf first, so the
 * tests compare wording and not highlighting. The later tests follow a group discount from its
 * tiers to the title, the lowest price and the returns.
 */
import { expect, test } from 'vitest'
import { textOf } from '@/core/values/segments'
import { getRule } from './getRule'
import { groupStanding, returnsOf, titleOf } from './groupTiers'
import { discountOf, priceIn } from './price'
import type { ActivityDataDto } from './records'
import { activityRules, ruleAsLines, ruleInLine, summaryOf } from './ruleLines'
import { sample, withTiers } from './samples'

const config = (discount: number) => ({ activityCommodityConfig: { discount } })

// A discount is counted in tenths of the price: 8.5 makes 20 × 0.85 = 17, and 2.5 off makes 17.5.
// In the row with one discount for all, the configured 9 beats the goods' own 5 and gives 18. The
// flash sale takes the goods' own price and reports no discount, though one is set.
test.each<[string, ActivityDataDto, number, number]>([
  ['its own price', sample(1, 1, { activityPrice: 9.9 }), 9.9, 0],
  ['no price of its own', sample(1, 1), 20, 0],
  ['its own discount', sample(1, 2, { discount: 8.5 }), 17, 8.5],
  ['a discount that is missing', sample(1, 2), 20, 0],
  ['an amount off', sample(6, 3, {}, config(2.5)), 17.5, 0],
  ['one discount for all', sample(6, 4, { discount: 5 }, config(9)), 18, 9],
  ['an unknown form', sample(1, 7, { activityPrice: 1 }, config(9)), 20, 0],
  ['a flash sale', sample(5, 2, { activityPrice: 9.9, discount: 5 }), 9.9, 0],
])('goods at 20 with %s', (_, activity, price, discount) => {
  expect([priceIn(activity, 20), discountOf(activity)]).toEqual([price, discount])
})

const pills = { commodityName: 'A', specifications: '10片', unit: '盒', freebieCount: 1, maxNumber: 2, freebiePrice: 3 }
const coupons = [{ couponName: '甲', freebieCount: 1 }, { couponName: '乙', freebieCount: 2 }]
/**
 * Added by price alone this ladder makes 15, which the card and the banner expect. Multiplied by
 * the counts it makes 10 × 2 + 5 × 1 = 25, which returnsOf and the group summary expect.
 */
const rebateLadder = [{ price: 10, freebieCount: 2 }, { price: 5, freebieCount: 1 }]

// The three expectations are the card's text, the banner's text and the list's lines. The last row
// has a limit without any reward: the card then names the limit alone.
test.each<[ActivityDataDto, string, string, string[]]>([
  [sample(2, 12, { rule: [{ limitValue: 100, preferentialType: 1, preferentialValue: 10 }] }), '每满100元减免10元;', '每满100元,减免10元', ['每满100元,减免10元']],
  [sample(2, 16, { rule: [{ limitValue: 3, preferentialType: 2, preferentialValue: 9 }] }), '品种数量每满3种打9折;', '品种数量每满3种,打9折', ['品种数量每满3种,打9折']],
  [sample(3, 23, withTiers({ limitValue: 10, details: [pills] })), '满10盒赠送A(10片)*1盒,;', '满10盒可享以下赠品[A(10片)]*1盒', ['满10盒可享以下赠品', '[A(10片)]*1盒']],
  [
    sample(7, 44, withTiers({ limitValue: 5, details: [pills] })),
    '每满5盒可换购A(10片),', '每满5盒可从以下商品中选择换购 [A(10片)*2盒*3元/盒]', ['每满5盒可从以下商品中选择换购 ', '[A(10片)]*2盒*3元/盒 '],
  ],
  [
    sample(4, 31, { rule: [{ limitValue: 500, ladder: coupons, rebateLadder, rewardAmount: 5 }] }),
    '满500元返优惠券【甲】*1,【乙】*2,返返利金15元,返奖励金5元;',
    '满500元 ,返[甲]*1张,[乙]*2张[返利金]15[奖励金]5',
    ['满500元 ,返', '[ 甲] *1张', '[ 乙] *2张', '[返利金]15', '[奖励金]5'],
  ],
  [sample(4, 31, { rule: [{ limitValue: 500 }] }), '满500元;', '满500元 ,返', ['满500元 ,返']],
])('rule %# reads on the card, in the banner and in the list', (activity, card, banner, list) => {
  // getRule reads the whole activity, the other two a single tier. The samples have one tier each,
  // so the three texts can be compared.
  const tier = activityRules(activity)[0]!
  expect([getRule(activity), textOf(ruleInLine(activity, tier)), ruleAsLines(activity, tier).map(textOf)]).toEqual([card, banner, list])
})

test('a gift without its sub-activity has no rules, and rules stand by their sort', () => {
  // This id replaces the one from withTiers and matches no rule, so no tiers can be found.
  const lost = sample(3, 23, { ...withTiers({ limitValue: 10 }), subActivityId: 'none' })
  expect([getRule(lost), activityRules(lost)]).toEqual(['', []])
  expect(activityRules(sample(2, 11, { rule: [{ sort: 2 }, { sort: 1 }] }))).toEqual([{ sort: 1 }, { sort: 2 }])
})

test.each([
  [51, '销售达到5盒，每盒降至9.5元', '售5盒每盒降至9.5元'],
  [53, '参与人数达到5人，每盒降至9.5元', '有5笔参与每盒降至9.5元'],
  [54, '参与人数达到5人，返返利金15元', '有5笔参与 返 25元返利金'],
])('a group discount of type %i in a line, and among several activities', (type, line, summary) => {
  const tier = { limitValue: 5, preferentialValue: 9.5, rebateLadder }
  const activity = sample(8, type, { ...withTiers(tier), subActivity: { ladder: [tier] } })
  // The summary is spread into the array, so the comparison also fails when summaryOf yields more
  // or less than one line.
  expect([getRule(activity), ...summaryOf(activity, { id: 'g' }).map(textOf)]).toEqual([line, summary])
})

/**
 * The tiers stand in the wrong order on purpose: by `sort`, 50 is the first and 100 the second.
 */
const unsorted = withTiers({ limitValue: 100, preferentialValue: 9, sort: 2 }, { limitValue: 50, preferentialValue: 9.5, sort: 1 })

// Type 51 speaks of prices, type 52 of the number of the tier, with no lowest price. 60 sold has
// passed 50 but not 100, so the price is 9.5, while the lowest price is still the 9 of the last
// tier.
test.each([
  [51, 0, '售50盒可降至9.5元', 9],
  [51, 60, '已经销售60盒, 降至9.5元', 9],
  [51, 100, '已经销售100盒, 降至9元', 9],
  [52, 5, '售50盒将达到第1档优惠', undefined],
  [52, 120, '已经销售120盒, 已经达到第2档优惠', undefined],
])('type %i with %i sold: %s', (type, sold, title, lowestPrice) => {
  const standing = groupStanding(sample(8, type, unsorted), sold)
  expect([textOf(titleOf(standing, '盒')), standing.lowestPrice]).toEqual([title, lowestPrice])
})

test('a tier returns its coupons and the sum of its rebates; without tiers there is nothing to say', () => {
  expect(returnsOf({ coupons, rebateLadder }).map(textOf)).toEqual([' 返[甲]券 * 1张', ' 返[乙]券 * 2张', '返 返利金25'])
  // Sales of 10 make no difference: with no tier to reach, the title has no lines at all.
  expect(titleOf(groupStanding(sample(8, 51), 10), '盒')).toEqual([])
})
