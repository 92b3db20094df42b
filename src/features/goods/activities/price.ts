import { div, mul, sub } from '@/core/values/money'
import { ActivityType, type ActivityDataDto } from './records'

/** How a special price or an expiry-date sale forms its price. */
export const PriceForm = { own: 1, ownDiscount: 2, amountOff: 3, discount: 4 } as const

export const isPricedByForm = (type?: number) => type === ActivityType.special || type === ActivityType.expiry

/** The types that sell at a price of their own. */
export const lowersPrice = (type?: number) => isPricedByForm(type) || type === ActivityType.flash

/** The share of the list price that is paid, in tenths; 0 where the price is formed in another way. */
export function discountOf({ activityType, activityInfo, discount }: ActivityDataDto): number {
  if (!isPricedByForm(activityType)) return 0
  if (activityInfo.discountType === PriceForm.ownDiscount) return discount ?? 0
  return activityInfo.discountType === PriceForm.discount ? (activityInfo.activityCommodityConfig?.discount ?? 0) : 0
}

/** What one piece costs in the activity. If that lacks the figure, the list price counts, so that nothing is given away by an oversight. */
export function priceIn(activity: ActivityDataDto, listPrice: number): number {
  const { discountType, activityCommodityConfig } = activity.activityInfo
  if (!isPricedByForm(activity.activityType) || discountType === PriceForm.own) return activity.activityPrice || listPrice
  if (discountType === PriceForm.amountOff) return sub(listPrice, activityCommodityConfig?.discount, 2)
  const tenths = discountOf(activity)
  return tenths ? div(mul(listPrice, tenths), 10, 2) : listPrice
}
