import type { PurchaseFields } from '../purchaseFields'

export const ActivityType = { special: 1, moneyOff: 2, gift: 3, rebate: 4, flash: 5, expiry: 6, tradeIn: 7, group: 8, trial: 9 } as const

export const typeLists: Record<number, string> = { 1: '特价', 2: '满减', 3: '满赠', 4: '满返', 5: '秒杀', 6: '效期', 7: '换购', 8: '聚划算' }

export const getConfigType = (type: number) => typeLists[type] ?? '-'

/** 2: for goods that the customer has not bought before. */
export const MarketingType = { ordinary: 1, notPurchased: 2 } as const

/** A gift, goods to trade in, or a coupon. */
export interface Freebie {
  commodityName?: string
  specifications?: string
  unit?: string
  maxNumber?: number
  freebiePrice?: number
  couponName?: string
  freebieCount?: number
}

/** What a threshold brings. Which fields it has depends on the activity's type. */
export interface Tier {
  sort?: number
  limitValue?: number | null
  /** 1: so many yuan off. Any other: a discount in tenths. */
  preferentialType?: number
  /** In a group discount, the unit price. */
  preferentialValue?: number | null
  details?: Freebie[] | null
  coupons?: Freebie[] | null
  rebateLadder?: { price: number; freebieCount?: number }[] | null
  rewardAmount?: number
}

/**
 * Of gifts, trade-ins and group discounts: a sub-activity, with its tiers as `ladder`. Of money off and rebates: itself a
 * tier, with a rebate's coupons as `ladder`.
 */
export interface Rule extends Tier {
  id?: string
  ladder?: (Tier & Freebie)[] | null
  activityCommodities?: { stock?: number; salesVolume?: number }[] | null
}

export interface ActivityInfo {
  activityType: number
  discountType: number
  activityMarketingType?: number
  startTime?: string
  endTime?: string
  isDisplayCountdown?: boolean
  countdownStartTime?: string
  countdownEndTime?: string
  /** One amount off, or one discount, for all its goods. */
  activityCommodityConfig?: { discount?: number } | null
}

/** An activity of an area. */
export interface Activity {
  id: string
  activityInfo: ActivityInfo
  rule?: Rule[] | null
  subActivity?: Rule
  activityCommodities?: { commodityId: string; activityPrice?: number; discount?: number }[] | null
}

/** The goods' own place in an activity. */
export interface ActivityRow extends PurchaseFields {
  commodityId?: string
  activityId?: string
  subActivityId?: string
  activityType?: number
  activityPrice?: number | null
  discount?: number | null
  productInfo?: { unit?: string; discount?: number | null } | null
  soldStatistics?: number | null
  jhsSchedule?: number | null
  activitySalesVolume?: number | null
}

/** An activity as it applies to certain goods. */
export interface ActivityDataDto extends Activity, ActivityRow {
  activityType: number
}

export interface ActivityQuery {
  commodities: { commodityId: string }[]
  url?: string
  areaId?: string
  customerId?: string
}

export interface CartActivities {
  activityInfos?: ActivityRow[] | null
  activityId?: string
  subActivityId?: string
  commodityStock?: number | string
  allCommodityStock?: number
}

export const isForUnbought = ({ activityInfo }: Activity) => activityInfo.activityMarketingType === MarketingType.notPurchased

/** The tiers of the sub-activity that the goods belong to, as they came. */
export const ladderOf = ({ rule, subActivityId }: ActivityDataDto) => rule?.find(({ id }) => id === subActivityId)?.ladder ?? []
