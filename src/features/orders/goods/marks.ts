import type { Host } from '@/core/screen/host'
import { ActivityType, MarketingType, typeLists } from '@/features/goods/activities/records'
import { WHOLE_ORDER, type OrderGoodsLine } from './records'

/** What a picture needs of a line. */
export type Pictured = Partial<OrderGoodsLine>

const exchangeWord = { framework: '换购品', main: '换购' }

/** What a line that came with others is called on its picture; nothing for any other. */
export function wholeOrderLabel({ isGift, isSetMeal, activityType, activityMethod }: Pictured, app: Host['app']) {
  const word = activityType === ActivityType.gift ? '赠品' : activityType === ActivityType.tradeIn ? exchangeWord[app] : ''
  return isGift && !isSetMeal && word ? (activityMethod === WHOLE_ORDER ? '订单' : '') + word : ''
}

const withBadge: number[] = [ActivityType.special, ActivityType.flash, ActivityType.expiry]
const withBanner: number[] = [ActivityType.moneyOff, ActivityType.gift, ActivityType.rebate, ActivityType.tradeIn]

/** What tells of a line's activity: short words in the picture's corner, and a banner with the rule along its foot. */
export function activityMarks({ activityType, activityMarketingType, activityRule, discountType, discount, priceLadderId }: Pictured) {
  const type = Number(activityType)
  const isNotYetBought = activityMarketingType === MarketingType.notPurchased
  const isOrdinary = activityMarketingType === MarketingType.ordinary
  const hasDiscount = (type === ActivityType.special || type === ActivityType.expiry) && discountType === 2
  const hasBadge = (isOrdinary && withBadge.includes(type)) || (isNotYetBought && type === ActivityType.special)
  const banner = (isOrdinary || isNotYetBought) && withBanner.includes(type) && typeLists[type]
  return {
    isNotYetBought,
    corner: [hasBadge && typeLists[type], hasDiscount && discount && `${discount}折`, Number(priceLadderId) > 0 && '阶梯价'].flatMap(word => word || []),
    banner: banner ? { name: banner, rule: activityRule ?? '' } : undefined,
  }
}
