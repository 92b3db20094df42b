import type { PurchaseFields } from '@/features/goods/purchaseFields'
import type { Goods } from '@/features/goods/records'

/** A group's `commodityType`. */
export const GroupKind = { activity: 1, plain: 2, invalid: 3 } as const

/** How a tier reduces: by so many yuan, or to so many tenths of the price. */
export const PreferentialType = { moneyOff: 1, discount: 2 } as const

export const RefusalCode = { withReason: 10_001, invoice: 10_099, barred: 40_000, goodsInvalid: 80_005, goodsChanged: 80_020 } as const

/** What a line's tags are made from. */
export type TaggedGoods = Pick<
  Goods,
  'isNewProduct' | 'healthCareType' | 'countryCode' | 'isMedicalOverallPlanning' | 'isMedicalBaseDrug' | 'isMedicalGather' | 'isHaveTraceableCode'
>

export interface CartLine extends PurchaseFields, TaggedGoods {
  commodityId: string
  commodityName: string
  icon?: string
  manufacturerName?: string
  manufacturer?: string
  specifications?: string
  unit?: string
  packageQuantity?: number | null
  expiryDate?: string
  /** What the customer pays for one piece. */
  agentPrice: number
  originalPrice: number
  buyCount: number
  activityType?: number
  /** In tenths. */
  activityDiscount?: number | null
  /** How long a flash sale still runs. */
  totalMilliseconds?: number
  marketControlInfo?: { isOverControlTime?: boolean; willFreeControlDays?: number; willLoseControlDays?: number } | null
  isSoldOut?: boolean
  isOutBusinessScope?: boolean
}

/** A gift or an exchange good of a tier. */
export interface RuleGoods {
  commodityId: string
  commodityName: string
  icon?: string
  specifications?: string
  expiryDate?: string
  /** What is charged for one piece; 0 for a free gift. */
  priceLimit: number
  originalPrice?: number
  /** For each time that the tier is reached. */
  count: number
  stock: number
  isPutaway: boolean
  /** Under somebody else's exclusive right. */
  isControl?: boolean
  isOuTBusiness?: boolean
  IsPurchaseRequired?: boolean
}

export interface RuleCoupon {
  couponId: string
  discountAmount: number
  count: number
}

/** One tier. */
export interface ActivityRule {
  /** Yuan or pieces, as the discount type says. */
  limit: number
  reduce?: number
  preferentialType?: number
  productInfos?: RuleGoods[] | null
  couponInfos?: RuleCoupon[] | null
}

export interface ActivityDetail {
  activityId: string
  subActivityId: string
  activityName: string
  discountType: number
  activityRules?: ActivityRule[] | null
}

/** The lines of one activity, or those that have none. */
export interface CartEntry {
  activityDetail?: ActivityDetail | null
  commodityInfos: CartLine[]
}

export interface CartGroup {
  activityCommodityInfo: { commodityType: number; activityType?: number } | null
  activityInfos: CartEntry[]
}

/** What more goods are wanted for: one activity, or any of its type. */
export interface Promotion {
  activityType: number
  activityId?: string
}

/** Below the first amount nothing is sent, from the second on it is sent free. */
export interface LogisticsFee {
  startingPrice?: number | null
  freePostagePrice?: number | null
}

export interface GoodsCheck {
  isOk: boolean
  /** 0: the customer's papers stand in the way. Any other: goods have become invalid. */
  code: number
  msg?: string
  orderFailCommoditys?: { commodityName: string; specifications?: string }[] | null
}

export interface Counted {
  id: string
  count: number
}

/** An activity that a settlement claims, with the gifts, exchange goods or coupons that come of it. */
export interface ActivityEntry {
  id: string
  subActivityId: string
  goodIds: string[]
  freebies: Counted[]
}

export interface SettlementRequest {
  orderAmountSum: number
  commodities: Counted[]
  activities: ActivityEntry[]
  customerId: string
  businessType?: 1
  version?: string
  clientType?: number
}

/** A settled line's `goodsType`, which the app gives it; bought goods have none. */
export const GoodsType = { exchange: 1, gift: 2 } as const

export interface SettledGoods extends Counted, TaggedGoods {
  name: string
  logo?: string
  /** For gifts and exchange goods: how many are left. */
  validCount?: number
  goodsType?: number
  activityInfo?: { type?: number; description?: string } | null
  isDrug?: boolean
  manufacturer?: string
  specifications?: string
  expiryDate?: string
  /** For one piece: what is paid, and the list price. */
  priceLimit?: number | '' | null
  price?: number
}

export interface ReturnedCoupon {
  issueName: string
  issueNumber: number
}

type Figure =
  | 'commodityAmountSum' | 'exchangeAmountSum' | 'freebieAmountSum' | 'payableFreight' | 'serviceAmount'
  | 'customerDiscount' | 'customerPreferential' | 'salesmanPreferential' | 'activityPreferential' | 'exchangePreferential'
  | 'freebiePreferential' | 'couponPreferential' | 'totalPreferential'

/** What the server makes of a selection. */
export interface OrderConfirmResult extends Partial<Record<Figure, number | null>> {
  id: string
  /** Describes the customer's discount. */
  description?: string
  commodities?: SettledGoods[] | null
  exchangeCommodities?: SettledGoods[] | null
  freebieCommodities?: SettledGoods[] | null
  isFreeShipping?: boolean
  orderAmountSum: number
  /** As the server has settled them; they go back as they came. */
  activities?: ActivityEntry[] | null
  returnCoupons?: ReturnedCoupon[] | null
  activityReturnCoupons?: ReturnedCoupon[] | null
  isCommodityUnderstock?: boolean
  isExchangeCommodityUnderstock?: boolean
  isFreebieCommodityUnderstock?: boolean
}

/** What a cart hands to the confirmation. */
export interface Settled {
  goods: CartLine[]
  order: OrderConfirmResult
  /** The amount that the cart has sent. */
  orderAmountSum: number
  customerId: string
  businessType?: 1
}

/** A store to which the order can go. */
export interface ReceivingEntry {
  customerId: string
  customerName: string
  /** Absent outside a chain. */
  isMain?: boolean | null
  areaId: string
  areaName?: string
  address?: string
  receivingMan?: string
  phone?: string
  isDefault?: boolean
  isLastLogistics?: boolean
}

export interface Delivery {
  id: string
  /** The name of the method. */
  logistics: string
  code: string
}

/** What a recomputation and a submission both say. */
export interface OrderRequest {
  commodities: ({ id: string; Count: number } | Counted)[]
  orderAmountSum?: number
  logisticsDocmentId?: string
  activities?: ActivityEntry[]
  receivingCustomerId: string
  customerId?: string
}

/** A coupon that a settlement offers. */
export interface SettledCoupon {
  id: string
  isSelected?: boolean
  /** 1 yuan, 2 tenths. */
  deductionType: number
  deductionValue: number
  lowestAmount?: number | null
  /** 2 for goods, any other for cash. */
  type?: number
  /** Whether it holds without being bound to named goods. `useScope` then says where. */
  isMultiCommodity?: boolean
  useScope?: number
  goods?: { name?: string; goodsName?: string }[] | null
  specialActivityList?: { activityName: string }[] | null
  /** 1: between two fixed times. */
  validityMode?: number
  validityStartTime?: string | null
  validityEndTime?: string | null
  failureDays?: number | null
}
