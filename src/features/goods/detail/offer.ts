import { lang } from '@/core/texts'
import { discountOf, priceIn } from '../activities/price'
import { ActivityType, getConfigType, isForUnbought, MarketingType, type ActivityDataDto } from '../activities/records'
import type { StockLine } from '../buying/sheetTerms'
import { unitOf } from '../buying/terms'
import { labelTags, policyTags, red, traceTag } from '../cards/tags'
import type { CommodityDetail, GoodsLabels } from '../records'

const PLENTY = 100

/**
 * At what price the detail offers the goods. An ordinary activity takes the place of a price ladder, any other gives way to
 * it. A customer sees the list price: his activities are reckoned in the cart.
 */
export function offerOf(detail: CommodityDetail, found: ActivityDataDto | undefined, isForCustomer: boolean, chosenId?: string) {
  const info = detail.commodityInfomation
  const running = found?.activityType === ActivityType.trial ? undefined : found
  const ladder = running?.activityInfo.activityMarketingType === MarketingType.ordinary ? [] : (detail.priceLadder ?? [])
  const toggleActivityList = running && !ladder.length && !isForCustomer ? [running] : []
  const activity = toggleActivityList.find(({ id }) => id === (chosenId ?? info.activityInfo?.currentActivityId))
  const listPrice = info.price ?? 0

  return {
    goods: { ...info, priceLimit: activity ? priceIn(activity, listPrice) : listPrice },
    ladder,
    toggleActivityList,
    activity,
    type: activity?.activityType ?? 0,
    /** "未购进品特价" */
    label: activity && `${isForUnbought(activity) ? '未购进品' : ''}${getConfigType(activity.activityType)}`,
    discountVal: activity ? discountOf(activity) : 0,
    schedule: detail.activitySchedules?.find(({ activityId }) => activityId === activity?.id),
    IsShowPrice: !(info.isOutBusinessScope && info.stock),
  }
}

export type Offer = ReturnType<typeof offerOf>

export const tagsOf = ({ goods, ladder, label }: Offer, labels: GoodsLabels = {}) =>
  [...red(ladder.length > 0 && '阶梯'), ...red(label), ...policyTags(goods), ...traceTag(goods), ...labelTags(labels)]

/** For a group discount, the stock is what is left in the activity. */
export function stockOf({ goods, activity, type }: Offer): StockLine {
  const { stock = 0, salesVolume = 0 } = activity?.subActivity?.activityCommodities?.[0] ?? {}
  const goodsStock = type === ActivityType.group ? stock - salesVolume : (goods.stock ?? 0)
  if (goodsStock >= PLENTY) return { text: lang.Goods.Sotck, isLow: false }
  return goodsStock > 0 ? { text: `仅剩${goodsStock}${unitOf(goods)}`, isLow: true } : { text: lang.Goods.SotckNone, isLow: false }
}

const withOwnBlock: number[] = [ActivityType.special, ActivityType.expiry, ActivityType.group]

/** Otherwise the stock stands beside the specifications. */
export const hasStockAtPrice = ({ type, ladder }: Offer) => !ladder.length && !withOwnBlock.includes(type)
