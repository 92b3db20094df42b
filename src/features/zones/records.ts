import type { StockCoupon } from '@/features/coupons/records'
import type { Packages } from '@/features/goods/legacy/promotions'
import type { LegacyGoods } from '@/features/goods/legacy/records'

/** What the clock of a zone, an activity or goods counts down to. */
export const Countdown = { none: 0, toStart: 1, toEnd: 2, ended: 3 } as const

/** Where a zone shows its clock: its `ShowGoodsTime`. */
export const ClockPlace = { nowhere: 1, cards: 2, page: 3 } as const

/** What a zone and an activity alike tell their cards. */
export interface Timing {
  countdownType?: number | null
  ShowGoodsTime?: number | null
  /** Goods are listed before the start. */
  IsOpenPreActivity?: boolean | null
  BeginTime?: string | null
  EndTime?: string | null
  ActivityTags?: { TagImage: string }[] | null
  ConfigType?: number | null
}

export interface ActivityZone extends Timing {
  Name?: string
  IsAccord?: boolean | null
  RuleText?: string
  ConditionRelation?: string
  Days?: number | null
  TotalMilliseconds?: number | null
  /** Those of type 1 are its banners. */
  ActivityImages?: { Type: number; Url: string }[] | null
}

export interface ZoneClass {
  Id: string
  ClassifyName: string
  GoodsCount?: number
  Child?: ZoneClass[] | null
}

/** Goods as the lists of a zone and of an activity have them. */
export interface ZoneGoods extends LegacyGoods {
  countdownType?: number | null
  TotalMilliseconds?: number | null
  /** When its list got it, which is when `TotalMilliseconds` was true. */
  answeredAt?: number
  ActivityPrice?: number | null
  Price?: number | null
  /** It may go into the cart now. */
  IsAdd?: boolean
  IsPutaway?: boolean
  StepLengthNumber?: number
  PurchaseNumber?: number
}

/** Empty texts until the sort bar has been touched. */
export interface ZoneQuery {
  IsDefalutSort: boolean | ''
  IsPirceSort: 0 | 1 | 2 | ''
  GoodsClassifyId: string
  /** The chosen class has none below it. */
  IsChild: boolean
  SeachKey: string
}

/** 1 ascending, 2 descending. */
export type Order = 1 | 2 | null

export interface ActivityQuery {
  GoodsName: string
  IsPirceSort: Order
  SalesVolumeSort: Order
  BrandIds: string[]
  IsDefalutSort: true
  GoodsClassifyId: ''
  IsChild: true
}

/** The `Type` of an activity that is an offer of the goods themselves. Any other is a topic, with goods of its own. */
export const OWN_OFFER = 3

export interface ActivitySettings extends Timing {
  Type?: number
  CountDownBeginTime?: string | null
  CountDownEndTime?: string | null
}

export interface Tier {
  Condition?: number
  /** 1 yuan, any other boxes. */
  ConditionValueType?: number
  /** 1 money off, 2 a discount on the total. */
  DiscountType?: number | null
  Discount?: number | null
  Presents?: { Amount: number; Type?: number; Name?: string | null }[] | null
}

export interface GoodsActivity {
  Id: string
  Type?: number
  ConditionType?: number
  Tags?: { TagName: string }[] | null
  Configs?: Tier[] | null
}

export interface GoodsActivities {
  Countdown?: { countdownType?: number; TotalMilliseconds?: number } | null
  GoodsActivities?: GoodsActivity[] | null
}

export interface MediaEntry {
  Id: string
  Type?: number | null
  SortNo?: number
  IsVideo?: boolean
  ThumbnailsUrl?: string
  ResourcesUrl: string
}

export interface ZoneGoodsDetail extends Omit<LegacyGoods, 'ActivityTags' | 'CommodityCouponPackages'> {
  SellingPoint?: string | null
  /** Markup. */
  MainBody?: string | null
  IsPutaway?: boolean
  IsAdd?: boolean
  /** Somebody else holds the exclusive right. */
  IsNotBuyOfControl?: boolean
  ActivityTags?: { Img: string }[] | null
  OutRotationPlotDtos?: MediaEntry[] | null
  OutAttributeDtos?: { AttributeId?: string; AttributeName: string; AttributeValue?: string | null }[] | null
  CommodityCouponPackages?: Packages<{ Id: string; Name: string }> | null
}

/** The `Type` of a judgement whose `RuleText` names conditions that aren't met. */
export const CONDITIONS_UNMET = 4

/** An entry of the salesman's stock, with the coupon's terms in the older gateway's words. */
export interface GoodsCoupon extends StockCoupon {
  OutCouponDto?: {
    IsReceive?: boolean
    IsUse?: boolean
    ValidityBeginTime?: string | null
    ValidityEndTime?: string | null
    OutCouponIssueDto?: {
      OutCouponLimitGoodsDtos?: { GoodsName?: string }[] | null
      OutCouponUseRequireDto?: { LowestAmount?: number } | null
      FailureDays?: number | null
      DeductionMode?: number
      /** Yuan, or the share of the price that is still paid. */
      DeductionLimit?: number
    } | null
  } | null
}

/** How the zone stood when the card was tapped. */
export interface DetailParams {
  goodsId: string
  RuleText?: string
  /** The regular price was chosen. */
  IsPrice?: boolean
  activeIsBegin?: boolean
  IsOpenPreActivity?: boolean
  countdownType?: number | null
  ConfigType?: number | null
}

/** The tab of the home screen to which the cart icons lead. */
export const CART_TAB = 3
