import type { Host } from '@/core/screen/host'
import { ActivityType, Marketing, WHOLE_ORDER, type OrderGoodsLine } from './records'

/** What a picture needs of a line. */
export type Pictured = Partial<OrderGoodsLine>

const exchangeWord = { framework: '换购品', main: '换购' }

/** What a line that came with others is called on its picture; nothing for any other. */
export function wholeOrderLabel({ isGift, isSetMeal, activityType, activityMethod }: Pictured, app: Host['app']) {
  const word = activityType === ActivityType.gift ? '赠品' : activityType === ActivityType.exchange ? exchangeWord[app] : ''
  return isGift && !isSetMeal && word ? (activityMethod === WHOLE_ORDER ? '订单' : '') + word : ''
}

const badges: Record<number, string> = { [ActivityType.special]: '特价', [ActivityType.flash]: '秒杀', [ActivityType.expiry]: '效期' }
const banners: Record<number, string> = { [ActivityType.moneyOff]: '满减', [ActivityType.gift]: '满赠', [ActivityType.rebate]: '满返', [ActivityType.exchange]: '换购' }

/** What tells of a line's activity: short words in the picture's corner, and a banner with the rule along its foot. */
export function activityMarks({ activityType, activityMarketingType, activityRule = '', discountType, discount, priceLadderId }: Pictured) {
  const type = Number(activityType)
  const isNotYetBought = activityMarketingType === Marketing.notYetBought
  const isOrdinary = activityMarketingType === Marketing.ordinary
  const hasDiscount = (type === ActivityType.special || type === ActivityType.expiry) && discountType === 2
  const hasBadge = isOrdinary || (isNotYetBought && type === ActivityType.special)
  const banner = (isOrdinary || isNotYetBought) && banners[type]
  return {
    isNotYetBought,
    corner: [hasBadge && badges[type], hasDiscount && `${discount}折`, Number(priceLadderId) > 0 && '阶梯价'].flatMap(word => word || []),
    banner: banner ? { name: banner, rule: activityRule } : undefined,
  }
}
