import type { ActivityDataDto } from './activities/records'
import type { PurchaseFields } from './purchaseFields'

/** What a promotion's gift rule counts: money spent, or pieces bought. */
export const Enum_ReducationType = { Money: 1, Amount: 2 } as const

/** How a customer comes by the coupons that a product offers. */
export const Enum_PackageGiftType = { Receive: 1, Purchase: 2, Gift: 3 } as const

/** What a favourite is. A subscription tells when the product has arrived. */
export const Enum_CollectType = { Goods: 1, Brand: 2, Subscribe: 3 } as const

/** Where a product's picture stands; without a type, at the top. */
export const Enum_RotationPlotShowType = { Top: 1, Details: 2 } as const

/** No screen uses it. */
export const Enum_LabelType = { PriceLabel: 1, TitleLabel: 2, ServiceLabel: 3 } as const

/** The `commodityType`s that are drawn or bought in a way of their own. */
export const CommodityType = { ownBrand: 5, material: 6 } as const

export const PurchaseAuditStatus = { underReview: 1, filed: 2, rejected: 3, expired: 4, withAssistant: 5 } as const

/** Insurance classes are bits: goods hold one, a filter the sum of several. */
export const healthCareNames: Record<number, string> = { 1: '非医保', 2: '甲类医保', 4: '乙类医保', 8: '医保' }

export interface Filing {
  isPurchaseRequired?: boolean
  purchaseAuditStatus?: number | null
  /** One order is allowed before the filing. */
  notPurchaseAvailableBuy?: boolean
}

/** A customer's exclusive right to the goods: it is released at one time, and lost at a later one. */
export interface ControlInfo {
  isControl?: boolean
  releaseTime?: string | null
  loseTime?: string | null
  /** So many days before the release it becomes urgent. */
  expirationDays?: number
}

/** The same in the older gateway's words. */
export interface MarketControlInfo {
  IsOverControlTime?: boolean
  WillFreeControlDays?: number
  WillLoseControlDays?: number
}

/** Each price holds up to its count, the last one beyond the count before it. */
export interface LadderTier {
  count?: number | null
  price?: number | null
}

/** Half a ladder would mislead: where a price or a count is missing, none is shown. The last tier needs no count. */
export const isWhole = (ladder: readonly LadderTier[]) =>
  ladder.every(({ count, price }, place) => price != null && (count != null || place === ladder.length - 1))

export interface GoodsLabels {
  /** 1 class A, 2 class B, 3 both. */
  otcFlag?: number | null
  isConsistentPraise?: boolean
}

/** What some lists tell of an activity in place of its record. */
export interface ActivitySummary {
  id?: string
  currentActivityId?: string
  type?: number
  /** 2: the value is a discount in tenths. */
  preferentialType?: number
  preferentialValue?: number | null
  description?: string
  percentageOfSales?: number
}

/** What lists and the detail alike tell of goods. */
export interface Goods extends PurchaseFields, Filing, GoodsLabels {
  id: string
  name?: string
  logo?: string
  specifications?: string
  unit?: string
  manufacturerName?: string
  expiryDate?: string
  packageQuantity?: number | null
  commodityType?: number
  /** The list price. */
  price?: number
  /** The price that applies now. */
  priceLimit?: number
  retailPrice?: number
  salesVolume?: number
  /** How many lay in the cart when the record was asked for. What lies there now, `quantityIn` knows. */
  buyCount?: number | null
  isNewProduct?: boolean
  isPutaway?: boolean
  isValid?: boolean
  isSoldOut?: boolean
  isOutBusinessScope?: boolean
  canReceiveCoupons?: boolean
  healthCareType?: number
  countryCode?: string | null
  isMedicalOverallPlanning?: boolean
  isMedicalBaseDrug?: boolean
  isMedicalGather?: boolean
  isCinemaLine?: boolean
  isHaveTraceableCode?: boolean
  activityInfo?: ActivitySummary | null
  controlInfo?: ControlInfo | null
  MarketControlInfo?: MarketControlInfo | null
  estimatedTimeOfArrival?: string | null
  arrivalNotice?: boolean
}

/** Goods in the lists that load as one scrolls. */
export interface LazyGoodsRecord extends Goods {
  commodityName?: string
  icon?: string
  originalPrice?: number
  priceLadder?: LadderTier[] | null
  isPurchasedRecently?: boolean
  /** For a group discount: its progress in percent, and the pieces or participants so far. */
  jhsSchedule?: number | null
  soldStatistics?: number | null
  /** Attached to the goods of an area; the server doesn't send it along. */
  _metaActivity?: ActivityDataDto | null
}

/** Goods that are recommended beside others, or stand in an activity zone. */
export interface ListedGoods extends Goods {
  /** False: the customer doesn't meet the activity's conditions, which `RuleText` names. */
  isAccord?: boolean
  RuleText?: string
  /** Set on goods of a zone, which knows them by `Id`. */
  SourceGoodsSkuId?: string
  Id?: string
}

export const MediaType = { picture: 1, video: 2 } as const

export interface CommodityInfomation extends Goods, IntentionCaps {
  settlementPrice?: number
  operationalClassifyParents?: { name: string }[] | null
  /** The class of materials. */
  operationalClassifyName?: { name?: string; parentName?: string | null } | null
  brandName?: string
  approvalNumber?: string
  barCodes?: string
  manufactureTime?: string
  origin?: string
  medicalInsuranceCode?: string
  businessScope?: string[] | null
}

export interface CommodityDetail {
  commodityInfomation: CommodityInfomation
  /** `icon` is a picture's address, or a video's id. */
  commodityPreview?: { type: number; icon: string; sort: number }[] | null
  commodityIntroduction?: { propertyName: string; propertyValue: string | null; sort: number }[] | null
  stock?: number | null
  priceLadder?: LadderTier[] | null
  activitySchedules?: { activityId: string; soldStatistics: number; jhsSchedule: number }[] | null
}

/** For whom the detail is asked: an area (1) or a customer (2). */
export interface DetailQuery {
  commodityId: string
  commodityUseDestination?: 1 | 2
  /** For the salesman himself, among materials. */
  businessType?: 1
  areaId?: string
  customerId?: string
}

/** Special drugs are ordered under caps for the day and for the month. */
export interface IntentionCaps {
  dayBuyedCount?: number | null
  dayLimitBuyCount?: number | null
  monthBuyedCount?: number | null
  monthLimitBuyCount?: number | null
  isDayLimit?: boolean
  isMonthLimit?: boolean
}

export interface CartQuantityRequest {
  commodityId: string
  countOld: number
  countNew: number
  /** Plus or minus was pressed. */
  isStep: boolean
  isIncrease: boolean
  price: number | undefined
  activityId?: string
  /** The cart's own screen sends the step along. */
  operation?: number
  customerId?: string
  businessType?: 0 | 1
}

export interface CartQuantity {
  /** What lies in the cart now. */
  count: number
  /** The most that may lie there. */
  totalNumber: number
  /** An intention order's cart tells the most for one order apart. */
  maxNumber?: number | null
  iIsLimitPerOrder?: boolean
}

/** The title bars of the goods screens. */
export const Enum_NavbarShowType = {
  Home: 1, Category: 2, ProductList: 2, ProductDetails: 3, ProductSearchList: 4, MessageCenter: 5, Home_Slide: 6, ProductDetails_Slide: 7,
  NewProductList: 8, ArrivingSoonList: 9,
} as const
