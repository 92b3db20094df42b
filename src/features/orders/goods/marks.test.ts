/*
 * Checks the words put on a picture: the label of goods that came with others, and the corner
 * marks and banner of an activity.
 */
import { expect, it } from 'vitest'
import { activityMarks, wholeOrderLabel, type Pictured } from './marks'

// The two apps differ only in the word for an exchange. 订单 is put in front when `activityMethod`
// is 2; parts of packages and other activities get nothing.
it.each<[Pictured, inFramework: string, inMain: string]>([
  [{ isGift: true, activityType: 3 }, '赠品', '赠品'],
  [{ isGift: true, activityType: 3, activityMethod: 2 }, '订单赠品', '订单赠品'],
  [{ isGift: true, activityType: 7, activityMethod: 2 }, '订单换购品', '订单换购'],
  [{ isGift: true, activityType: 3, isSetMeal: true }, '', ''],
  [{ isGift: true, activityType: 2, activityMethod: 2 }, '', ''],
  [{ activityType: 3 }, '', ''],
])('labels %j', (line, ...labels) => expect([wholeOrderLabel(line, 'framework'), wholeOrderLabel(line, 'main')]).toEqual(labels))

// The first two cases differ only in marketing type: type 2 loses the 效期 badge but keeps the
// discount. A ladder id of '0' counts as none.
it.each<[Pictured, corner: string[], banner?: string]>([
  [{ activityMarketingType: 1, activityType: 6, discountType: 2, discount: 8.5 }, ['效期', '8.5折']],
  [{ activityMarketingType: 2, activityType: 6, discountType: 2, discount: 8.5 }, ['8.5折']],
  [{ activityMarketingType: 2, activityType: 5 }, []],
  [{ activityMarketingType: 2, activityType: 1, discountType: 1 }, ['特价']],
  [{ activityMarketingType: 2, activityType: 7, priceLadderId: '7' }, ['阶梯价'], '换购'],
  [{ activityType: 2, priceLadderId: '0' }, []],
])('marks %j', (line, corner, banner = undefined) => {
  const marks = activityMarks(line)
  expect([marks.corner, marks.banner?.name]).toEqual([corner, banner])
})
