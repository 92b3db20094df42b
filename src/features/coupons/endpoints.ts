/*
 * Binds the server paths of the mall, the checkout and the salesman's stock to typed requests.
 * Each `read` or `write` names the parameters first and the answer second, and screens send the
 * result through their host, as `usePackageCount` does with `host.ask` and `useReceiving` with
 * `host.write`. The type arguments are erased at compile time, so they describe an answer without
 * checking it.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { CouponOrder, CouponPackage, GivenCoupon, IssueDetail, ListedPackage, PackageRecord, Recipient, StockCoupon } from './records'

/** The salesman's app, among those that sell packages. */
export const TerminalType = 2
/** The mall's screens tell these failures themselves: some go into an alert. */
const quiet = { quiet: true }

/**
 * The spelling of the keys belongs to each request: these lists take capitals, while the stores of
 * a package and the package records take `PageRequest`.
 */
interface Page {
  PageIndex: number
  PageSize: number
}

/** The detail spells it with a capital, the checkout without. */
export type OfPackage = { TerminalType: 2 } & ({ CommodityId: string } | { commodityId: string })

/**
 * Both wallets take the same body, `payType` 1 included, so the path alone decides which one is
 * paid with.
 */
interface PayOrder {
  AppId: string
  orderId: string
  amount: number
  openId: string
  paySign: string
  payType: 1
}

export const COUPON_MALL_BANNER_GET = read<{ TerminalType: 2; Position: 6 }, { image: string }[] | null>('/query/content/advertisement/list')
export const COUPON_MALL_FREE_GET = read<Page & { Type: number }, ListedPackage[] | null>('/query/commodity/coupon-commodities')
export const COUPON_MALL_DETAIL_INFO_GET = read<OfPackage, CouponPackage | null>('/query/commodity/coupon-commodities-detail', quiet)
/**
 * True means that `Number` packages may be bought. `usePackageCount` treats false as a refusal and
 * an unsuccessful answer as a failure, each with its own callback.
 */
export const COUPON_MALL_DETAIL_COUNT_GET = read<OfPackage & { Number: number }, boolean>('/query/commodity/coupon-commodities-check-num', quiet)
export const COUPON_MALL_DETAIL_ISSUE_GET = read<{ couponIssueId: string; TerminalType: 2 }, IssueDetail | null>('/query/coupon/coupon-issue-detail')
/**
 * These rows carry no `id`, so a list of them needs another key.
 */
export const COUPON_MALL_DETAIL_STORE_GET = read<PageRequest & { areaId: string | 0; packageId?: string }, Omit<Recipient, 'id'>[] | null>(
  '/query/person/customer/coupon-package-give-customer',
)

/** Receives a free package, or orders a paid one. */
export const COUPON_PAY_SUBMIT_POST = write<{ commodityId: string; buyCount: number; orderPayType?: string }, CouponOrder | null>(
  '/usecase/order/submit/coupon',
  quiet,
)
/**
 * A successful answer may still be null or lack `payParameter`, so the caller has to check before
 * it starts the payment.
 */
export const COUPON_PAY_WECHAT_NEW_POST = write<PayOrder, { payParameter?: string } | null>('/usecase/pay/order/wechatpay-new')
export const COUPON_PAY_ALI_NEW_POST = write<PayOrder, { payParameter?: string } | null>('/usecase/pay/order/alipay-new')

export const MY_COUPON_COUNT_GET = read<void, Partial<Record<'unUsedTotal' | 'usedTotal' | 'expiredTotal', number | null>> | null>(
  '/query/coupon/coupons/my-coupon-statistics-of-bus',
)
/**
 * One request serves every `Status`, so a row is typed as both kinds. All their fields are
 * optional, and a reader must expect those of the other kind to be absent.
 */
export const MY_COUPON_LIST_GET = read<Page & { Status: number }, (StockCoupon & GivenCoupon)[] | null>('/query/coupon/coupons/my-coupon-list')
export const MY_COUPON_RECORD_COUNT_GET = read<void, { obtainType: number; count?: number | null }[] | null>('/query/coupon/coupon-package-total')
export const MY_COUPON_RECORD_LIST_GET = read<PageRequest & { obtainType: number }, PackageRecord[] | null>('/query/coupon/coupon-package-record')

export const COUPON_GIVE_CUSTOMER_LIST_GET = read<Page & { KeyWord: string; packageId?: string }, Recipient[] | null>(
  '/query/person/couponsaleman/customer-infos',
)
export const COUPON_GIVE_CONFIRM_POST = write<{ CustomerId: string; Number: number; id: string }, boolean>('/usecase/coupon/salesman-give-coupons')
