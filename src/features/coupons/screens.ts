/*
 * Adds the coupon screens to the app's typed screen list and gives the router-like rows that load
 * them. The `Screens` entries type what a caller passes to `host.open`; the rows tie the same
 * names to a path, a component and, where needed, a conversion of the parameters. A new screen
 * needs an entry in both.
 */
import { asNumber } from '@/core/pages/params'
import type { Params, ScreenRow } from '@/core/pages/screens'
import type { PaidOrder } from './records'

interface Purchase {
  commodityId: string
  buyCount: number
}

declare module '@/core/pages/screens' {
  interface Screens {
    CouponMall: NoParams
    /** `type` is the package's `sellType`. */
    CouponDetails: { type: number; commodityId: string; packageId: string }
    /** Flat in the sub-app, whose address holds no records. */
    CouponMallConfirmOrder: { detail: Purchase } | Purchase
    CouponPaySuccess: PaidOrder
    MyCoupon: NoParams
    /** An entry of the stock, and how many coupons it has left. */
    GiveMyCustomers: { id?: string; count?: number; packageId?: string }
    CouponRecord: NoParams
  }
}

/**
 * Brings both forms of the parameters to one: `{ detail: { commodityId, buyCount: 3 } }` and the
 * flat `{ commodityId, buyCount: 3 }` give the page the same props. A count below 1 becomes 1.
 */
function purchaseOf(params: Params) {
  const { commodityId, buyCount } = (params.detail ?? params) as Params
  return { commodityId, buyCount: Math.max(1, asNumber(buyCount) ?? 1) }
}

/**
 * Each `load` is a function around `import()`, so a page's code is fetched only when the function
 * is called.
 */
export const rows: ScreenRow[] = [
  { name: 'CouponMall', path: '/CouponMallNew', load: () => import('./mall/CouponMall.vue') },
  {
    name: 'CouponDetails',
    path: '/CouponDetailsNew',
    load: () => import('./mall/CouponDetails.vue'),
    // The converted value must follow the spread, or the raw `type` would overwrite it.
    props: params => ({ ...params, type: asNumber(params.type) }),
  },
  { name: 'CouponMallConfirmOrder', path: '/CouponMallConfirmOrderNew', load: () => import('./checkout/CouponMallConfirmOrder.vue'), props: purchaseOf },
  { name: 'CouponPaySuccess', path: '/CouponPaySuccessNew', load: () => import('./checkout/CouponPaySuccess.vue') },

  { name: 'MyCoupon', path: '/MyCouponNew', load: () => import('./stock/MyCoupon.vue') },
  {
    name: 'GiveMyCustomers',
    path: '/GiveMyCustomersNew',
    load: () => import('./stock/GiveMyCustomers.vue'),
    props: params => ({ ...params, count: asNumber(params.count) }),
  },
  { name: 'CouponRecord', path: '/CouponRecordNew', load: () => import('./stock/CouponRecord.vue') },
]
