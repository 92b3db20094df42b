/*
 * Turns stored activities into the shapes that clients read: a full answer with rules, a row for
 * one goods in an activity, and a short summary for recommended goods. The full answer passes its
 * tiers through rulesOf, which nests them differently by activity type. The meaning of an
 * activity's value hangs on discountType, so each shape decides for itself under which field to
 * tell it. Nothing here changes an activity.
 */
import { activityOf, kind, priceOf, type Activity, type Tier } from '../stores/activities'
import { goodsById, type Goods } from '../stores/goods'

/**
 * A whole percentage: 30 sold against a stock of 120 gives 25.
 */
export const progressOf = ({ sold, stock }: Activity) => Math.round((sold / stock) * 100)

/**
 * The sort is counted from the limits, so tiers may be stored in any order: among limits 500, 100
 * and 300, the last gets 2. Tiers with equal limits share the higher number.
 */
function tierAnswer({ limit, reduce, preferentialType, goods, coupons, rebate, reward }: Tier, all: Tier[]) {
  return {
    sort: all.filter(other => other.limit <= limit).length,
    limitValue: limit,
    preferentialType,
    preferentialValue: reduce,
    details: goods?.map(({ commodityId, count, price }) => {
      // Every goods named by a tier must exist, or this destructuring throws and the whole answer
      // fails with it.
      const { name, specifications, unit } = goodsById(commodityId)!
      return { commodityId, commodityName: name, specifications, unit, freebieCount: count, maxNumber: count, freebiePrice: price }
    }),
    coupons: coupons?.map(({ couponName, count }) => ({ couponName, freebieCount: count })),
    rebateLadder: rebate ? [{ price: rebate, freebieCount: 1 }] : [],
    rewardAmount: reward,
  }
}

/** Money off and rebates list their tiers; the others have one sub-activity, which holds them. */
function rulesOf({ activityType, subActivityId, tiers, stock, sold }: Activity) {
  const answers = tiers.map(tier => tierAnswer(tier, tiers))
  if (activityType === kind.moneyOff) return answers
  // A rebate's coupons move to the name ladder, and the key coupons is left out.
  if (activityType === kind.rebate) return answers.map(({ coupons, ...tier }) => ({ ...tier, ladder: coupons }))
  // Without tiers there is no rule at all, rather than a sub-activity with an empty ladder.
  return tiers.length ? [{ id: subActivityId, sort: 1, ladder: answers, activityCommodities: [{ stock, salesVolume: sold }] }] : []
}

export function areaActivity(activity: Activity) {
  // For discount types 3 and 4 the value is told as activityCommodityConfig.discount; for other
  // types that config is null.
  const { id, activityType, discountType, marketingType, startTime, endTime, isDisplayCountdown, value } = activity
  return {
    id,
    activityInfo: {
      activityType, discountType, startTime, endTime, isDisplayCountdown,
      activityMarketingType: marketingType,
      countdownStartTime: startTime,
      countdownEndTime: endTime,
      activityCommodityConfig: discountType === 3 || discountType === 4 ? { discount: value } : null,
    },
    rule: rulesOf(activity),
  }
}

/** The goods' own place in an activity, running or not. */
export function activityRow(goods: Goods, activity: Activity) {
  const { id, subActivityId, activityType, discountType, value, sold } = activity
  // One value, two readings: with type 2 it is the discount and activityPrice is null, with type 1
  // it is the price and discount is null. Other types leave both null.
  const discount = discountType === 2 ? value : null
  return {
    commodityId: goods.id, activityId: id, subActivityId, activityType, discount,
    activityPrice: discountType === 1 ? (value ?? null) : null,
    productInfo: { unit: goods.unit, discount },
    soldStatistics: sold,
    activitySalesVolume: sold,
    jhsSchedule: progressOf(activity),
  }
}

/** What recommended goods tell of their activity. */
export function withActivitySummary(goods: Goods) {
  // Goods may have no activity; activityInfo then takes over that empty result, while priceLimit
  // is still told.
  const activity = activityOf(goods)
  return {
    priceLimit: priceOf(goods),
    activityInfo: activity && {
      id: activity.id,
      type: activity.activityType,
      preferentialType: activity.discountType === 2 || activity.discountType === 4 ? 2 : 1,
      preferentialValue: activity.value,
      description: activity.tiers.length ? activity.name : '',
      percentageOfSales: progressOf(activity),
    },
  }
}
