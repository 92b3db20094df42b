import { filled } from '@/core/values/filled'
import { add, sub } from '@/core/values/money'
import type { Segment } from '@/core/values/segments'
import { lowersPrice } from '@/features/goods/activities/price'
import { ActivityType } from '@/features/goods/activities/records'
import type { ActivityEntry, OrderConfirmResult, SettledGoods } from '../records'
import type { CartTally } from './tally'

/** The activities that a settlement claims: those that lower the price of a ticked line, and those with a reached tier. */
export const activitiesOf = ({ entries }: CartTally): ActivityEntry[] =>
  entries.flatMap(({ entry: { activityDetail }, activityType, lines, reached, times, included }) => {
    const applies = activityType === ActivityType.tradeIn ? included.length : lowersPrice(activityType) ? lines.length : reached
    if (!activityDetail || !applies) return []
    const freebies = activityType === ActivityType.rebate
      ? (reached?.couponInfos ?? []).map(({ couponId, count }) => ({ id: couponId, count }))
      : included.map(({ commodityId, count }) => ({ id: commodityId, count: count * times }))
    return { id: activityDetail.activityId, subActivityId: activityDetail.subActivityId, goodIds: lines.map(({ commodityId }) => commodityId), freebies }
  })

/** Drugs may not be given away, so some gifts cost a cent. */
export const hasPricedGifts = ({ entries }: CartTally) =>
  entries.some(({ activityType, offered }) => activityType === ActivityType.gift && offered.some(({ priceLimit }) => priceLimit))

/** The amount of the goods in a settlement, as a cart would have worked it out. */
export function goodsAmountOf({ orderAmountSum, couponPreferential, customerPreferential, payableFreight, isFreeShipping }: OrderConfirmResult) {
  return sub(add(orderAmountSum, add(couponPreferential, customerPreferential)), isFreeShipping ? 0 : payableFreight)
}

/** Such an answer can't be ordered as it stands. */
export const hasShortage = (order: OrderConfirmResult) => !!(order.isExchangeCommodityUnderstock || order.isFreebieCommodityUnderstock)

/** A row for each exchange good and gift that has run short, and the warning under them. Empty where the answer names none. */
export function shortageText({ exchangeCommodities, freebieCommodities }: OrderConfirmResult, warning: string): Segment[] {
  const rows = (goods: SettledGoods[] | null | undefined, what: string, verb: string) =>
    (goods ?? []).flatMap(({ name, count, validCount }) =>
      count > (validCount ?? count) ? { text: filled`${what}${name},${verb}${count}个,当前剩余${validCount}个\n` } : [])
  const short = [...rows(exchangeCommodities, '【换购品】', '应换'), ...rows(freebieCommodities, '赠品', '应送')]
  return short.length ? [...short, { text: warning, look: 'strong' }] : []
}

export const GOODS_INVALID = '部分商品失效不能购买，返回购物车将为您自动刷新，请确认！'
/** For a shortage of which the server names no goods. */
export const EXTRAS_SHORT = '赠品或换购品库存不足，请稍后再试'
