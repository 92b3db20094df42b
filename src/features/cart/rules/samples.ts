/*
 * Builds cart lines, rule goods and groups with defaults that let a test state only what matters
 * to it. Fields in more are spread last and so override the defaults.
 */
import type { ActivityRule, CartGroup, CartLine, RuleGoods } from '../records'

/** For tests: carts in few words. */

export const line = (commodityId: string, agentPrice: number, buyCount = 1, more: Partial<CartLine> = {}): CartLine =>
  ({ commodityId, commodityName: commodityId, agentPrice, originalPrice: agentPrice, buyCount, ...more })

/**
 * Eligible unless more says otherwise, as it is on sale with 99 in stock.
 */
export const item = (name: string, count: number, priceLimit = 0, more: Partial<RuleGoods> = {}): RuleGoods =>
  ({ commodityId: name, commodityName: name, count, priceLimit, stock: 99, isPutaway: true, ...more })

/**
 * Two activities of one type share their ids.
 */
export const activity = (activityType: number, discountType: number, activityRules: ActivityRule[], ...commodityInfos: CartLine[]): CartGroup => ({
  activityCommodityInfo: { commodityType: 1, activityType },
  activityInfos: [{ activityDetail: { activityId: `a${activityType}`, subActivityId: 's', activityName: '活动', discountType, activityRules }, commodityInfos }],
})

/**
 * Without an activityDetail, the lines are tallied at their plain price.
 */
export const group = (commodityType: number, ...commodityInfos: CartLine[]): CartGroup => ({
  activityCommodityInfo: { commodityType }, activityInfos: [{ commodityInfos }],
})
