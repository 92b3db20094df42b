/*
 * Chooses the badges, rule texts, tags and price pieces shown with goods in a cart or a
 * settlement. Extras and price-lowering activities become badges, while other activities show
 * their description. The coloured tags come in a fixed order, and undefined or empty text stands
 * for nothing to tell.
 */
import type { Segment } from '@/core/values/segments'
import { lowersPrice } from '@/features/goods/activities/price'
import { ActivityType, typeLists } from '@/features/goods/activities/records'
import { untilLoss, untilRelease } from '@/features/goods/cards/release'
import { blue, countryCodeTag, green, red, traceTag } from '@/features/goods/cards/tags'
import { healthCareNames } from '@/features/goods/records'
import { GoodsType, type CartLine, type SettledGoods, type TaggedGoods } from '../records'

const extraNames: Record<number, string> = { [GoodsType.exchange]: '换购', [GoodsType.gift]: '赠品' }

/**
 * A goodsType without a name gives an empty string, not undefined.
 */
export const extraName = (goodsType: number) => extraNames[goodsType] ?? ''

/** Activities that lower the price are named on the picture; the others tell their rule instead. */
export const priceBadges = (activityType = 0) => (lowersPrice(activityType) ? [typeLists[activityType]!] : [])

/**
 * An extra is named as such and its activity is passed over; goods without a goodsType fall
 * through to the activity.
 */
export const settledBadges = ({ goodsType, activityInfo }: SettledGoods) => (goodsType ? [extraName(goodsType)] : priceBadges(activityInfo?.type))

/**
 * The counterpart of settledBadges: undefined for an extra or a price-lowering activity, so
 * nothing is told twice.
 */
export const settledRule = ({ goodsType, activityInfo }: SettledGoods) => (goodsType || lowersPrice(activityInfo?.type) ? undefined : activityInfo?.description)

export function tagsOf(goods: TaggedGoods, hasDrugMarks: boolean, activityType = 0) {
  const { healthCareType = 0, isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather } = goods
  // Spread in below only with hasDrugMarks, the trace tag included; the other tags don't depend on
  // that flag.
  const drugMarks = [...blue(isMedicalOverallPlanning && '统筹'), ...blue(isMedicalBaseDrug && '基药'), ...blue(isMedicalGather && '集采'), ...traceTag(goods)]
  return [
    ...red(typeLists[activityType]),
    ...green(healthCareType > 1 && (healthCareNames[healthCareType] ?? '医保')),
    ...(hasDrugMarks ? drugMarks : []),
    ...countryCodeTag(goods),
  ]
}

/** What a piece costs, and what it cost before where that is worth telling. */
export const priceText = (price: string, former?: string | false, activityType?: number): Segment[] => [
  { text: activityType === ActivityType.flash ? '秒杀价￥' : '￥' },
  { text: price, look: 'strong' },
  { text: former ? `￥${former}` : '', look: 'struck' },
]

export const expiryText = (date?: string) => date && `效期优于${date}`

const RELEASE_WARNING_DAYS = 15

/** How long the customer's exclusive right to the goods of a cart still holds. */
export function releaseOf({ marketControlInfo }: Pick<CartLine, 'marketControlInfo'>) {
  if (!marketControlInfo) return undefined
  const { isOverControlTime, willLoseControlDays } = marketControlInfo
  // A missing number counts as 0 days and so falls under the warning limit, as 14 does and 15
  // doesn't.
  const willFreeControlDays = marketControlInfo.willFreeControlDays ?? 0
  return isOverControlTime ? untilLoss(willLoseControlDays) : untilRelease(willFreeControlDays, willFreeControlDays < RELEASE_WARNING_DAYS)
}
