import type { GoodsLabels } from '@/features/goods/records'

/** A goods of an order or of a refund. */
export interface OrderGoodsLine extends GoodsLabels {
  id: string
  commodityId: string
  commodityName?: string
  name?: string
  logo?: string
  icon?: string
  commodityLogo?: string
  buyCount: number
  isNewProduct?: boolean
  commodityType?: number
  manufacturer?: string
  specifications?: string | null
  unit?: string | null
  /** The goods expire no earlier. */
  expiryDate?: string

  activityType?: number
  activityTypeName?: string
  activityMarketingType?: number
  activityMethod?: number
  activityRule?: string
  discountType?: number
  discount?: number | null
  priceLadderId?: string | number
  /** A gift, or a goods that was got in exchange. */
  isGift?: boolean
  isSetMeal?: boolean
  setMealId?: string
  /** How many of its package were bought. */
  setMealCount?: number
  goodsType?: number

  commodityHealthCareType?: number
  commodityHealthCareTypeName?: string
  isMedicalOverallPlanning?: boolean
  isMedicalBaseDrug?: boolean
  isMedicalGather?: boolean
  commodityCountryCode?: string
  isCinemaLine?: boolean
  isHaveTraceableCode?: boolean

  /** For one piece: paid, payable, before the activity, and the least it may be sold for. */
  actualPrice?: number
  payablePrice?: number
  originalPrice?: number
  retailPrice?: number
}

/** A line of an order of materials has two names of its own. */
export interface MaterialGoodsLine extends OrderGoodsLine {
  isActivity?: boolean
  isOverallPlanning?: boolean
}

/** The `activityMethod` of an activity that is about the whole order, not about one goods. */
export const WHOLE_ORDER = 2

export const GoodsType = { exchange: 1, gift: 2 } as const

/** All goods of an order or a refund, as the server sorts them. */
export type OrderGoods = Partial<Record<'goodsList' | 'setMealList' | 'exchangeList' | 'giftList' | 'materialList', OrderGoodsLine[] | null>>

export type LineLabels = GoodsLabels & { commodityId: string }

/** A gift that comes with remote prescriptions or a liability insurance. */
export interface GiftGoodsLine {
  id: string
  logo?: string
  skuName: string
  count: number
  isNewProduct?: boolean
  specifications?: string | null
  unit?: string | null
  expiryDate?: string
  medicalType?: number
  medicalTypeName?: string
  countryCode?: string
  /** What one piece is charged. */
  amout?: number
  retailPrice?: number
}
