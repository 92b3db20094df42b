export const DeductionType = { moneyOff: 1, discount: 2 } as const
export const IssueType = { general: 1, forGoods: 2 } as const
export const UseScope = { all: 0, outsideActivities: 1, someActivities: 2, butSomeActivities: 3 } as const
/** In any other mode a coupon holds for `failureDays` from the day it is given. */
export const FIXED_PERIOD = 1

export interface NamedActivity {
  activityName?: string | null
}

/** What a coupon takes off, of what, and until when. Any of it may be missing. */
export interface CouponTerms {
  deductionType?: number | null
  /** Yuan, or the number before "折". */
  deductionValue?: number | null
  lowestAmount?: number | null
  /** If not, it is bound to its `goods`. */
  isMultiCommodity?: boolean | null
  issueType?: number | null
  useScope?: number | null
  goods?: { goodsName?: string | null; name?: string | null }[] | null
  validityMode?: number | null
  validityStartTime?: string | null
  validityEndTime?: string | null
  failureDays?: number | null
}

/** Coupons of one kind in the salesman's stock: still to give, or expired. */
export interface StockCoupon extends CouponTerms {
  id?: string
  packageId?: string
  count?: number | null
  /** 1 received free, 2 bought; any other was given by the platform. */
  sourceType?: number | null
  /** Its end is fixed by now. */
  isReceive?: boolean | null
  specialActivityList?: NamedActivity[] | null
  notSpecialActivityList?: NamedActivity[] | null
  /** A second threshold. */
  GoodsLimitNumber?: number | null
  /** The decimals of a discount, with their point. */
  LimitL?: string | null
  loading?: boolean
}

export interface GivenCoupon extends CouponTerms {
  customerName?: string | null
  createTime?: string | null
  giftedCount?: number | null
  isUsedCount?: number | null
  overduedCount?: number | null
}

export interface PackageCoupon extends CouponTerms {
  couponId: string
  /** How many of it one package holds. */
  issueNumber?: number | null
}

export interface IssueDetail extends CouponTerms {
  commodities?: string[] | null
  activities?: string[] | null
}

export const CouponCommodityType = { paid: 1, free: 2 } as const
/** A package's `status`, and its `operationStatus` for this salesman, while it can be had. */
export const ON_OFFER = 1
/** The `canUseCustomerType` of a package that not all stores can use. */
export const SOME_STORES = 2
/** The server's refusal after which there is nothing to stay for. */
export const MUST_LEAVE = 10_001

/** A package as the mall lists it. */
export interface ListedPackage {
  id: string
  commodityId: string
  packageId: string
  commodityName: string
  icon?: string | null
  price: number
  sellType: number
  operationStatus: number
  operationStatusTxt: string
}

export interface PackageLimits {
  /** One salesman may have `issueNumber` in all, and has had `receiveNumber`. */
  isValidBuyCount?: boolean | null
  issueNumber?: number | null
  receiveNumber?: number | null
  /** There are `maxIssueNumber` for all, of which `allReceiveNumber` are gone. */
  isValidStock?: boolean | null
  maxIssueNumber?: number | null
  allReceiveNumber?: number | null
}

export interface CouponPackage extends PackageLimits, Pick<ListedPackage, 'commodityId' | 'commodityName' | 'icon' | 'price'> {
  /** What one is worth; with 0 that is not shown. */
  cost?: number | null
  status: number
  statusName?: string | null
  canUseCustomerType?: number | null
  couponList?: PackageCoupon[] | null
}

export const OrderPayType = { wxpay: '1', alipay: '2' } as const

/** What the result shows of an order. */
export interface PaidOrder {
  actualAmount: number | string
  orderNo: string
  orderTime: string
  orderPayType: number | string
}

export interface CouponOrder extends PaidOrder {
  orderId: string
  actualAmount: number
  paySign: string
}

export const MyCouponStatus = { toGive: 1, given: 2, expired: 3 } as const

/** A customer who might get coupons of a package. */
export interface Recipient {
  id: string
  customerName?: string | null
  contact?: string | null
  phone?: string | null
  areaFullName?: string | null
  canUse?: boolean | null
}

export const CouponObtainType = { received: 1, granted: 2, bought: 3 } as const

/** How a package came to the salesman. */
export interface PackageRecord {
  packageName: string
  count?: number | null
  buyAmount?: number | null
  dateTime?: string | null
  couponPackageDetail?: { name: string; number: number }[] | null
}
