import { read, write } from '@/core/requests/endpoints'
import { failed, type ApiResult } from '@/core/requests/results'
import type { Activity, ActivityQuery, ActivityRow, CartActivities } from './activities/records'
import type { CartQuantity, CartQuantityRequest, CommodityDetail, DetailQuery, GoodsLabels, ListedGoods } from './records'

const cart = '/usecase/order/salesman-shoppingcart'
/** What only adds to goods: they are shown without it, and nobody is told. */
const extra = { quiet: true }
const postedExtra = { by: 'post', quiet: true } as const

type NoGoods = { commodityInfomation: null } | null

export const goodsEndpoints = {
  DETAIL: read<DetailQuery, CommodityDetail | NoGoods>('/query/commodity/commodity-detail'),
  DESCRIPTION: read<DetailQuery, string | null>('/query/commodity/commodity-detail-information', extra),
  RECOMMENDED: read<DetailQuery, ListedGoods[] | null>('/query/commodity/recommend-commodities', extra),
  LABELS: read<{ ids: string[] }, (GoodsLabels & { commodityId: string })[] | null>('/query/commodity/label/querycommoditylabelbyids', postedExtra),

  QUERY_SYSTEM_MATCH_ACTIVITY: read<{ areaId?: string; time: number }, Activity[] | null>('/query/activity/salesman-area-activity-infos', extra),
  AREA_GOODS_ACTIVITY: read<ActivityQuery, ActivityRow[] | null>('/query/commodity/area-lookup/commodity-activity', postedExtra),
  CUSTOMER_GOODS_ACTIVITY: read<ActivityQuery, ActivityRow[] | null>('/query/commodity/buying-agent/commodity-activity', postedExtra),
  QUERY_COMMODITY_ACTIVITY: read<{ commodityId: string; time: number }, CartActivities | null>(
    '/query/order/customer-shoppingcart/query-activity', postedExtra,
  ),

  CART_COUNT: read<{ customerId: string; businessType: 0 | 1 }, { productCount?: number } | null>('/query/order/shopping-cart/salesman-total', extra),
  CART_QUANTITY: write<CartQuantityRequest, CartQuantity>(`${cart}/cart-quantity`),
  INTENTION_QUANTITY: write<CartQuantityRequest, CartQuantity>(`${cart}/special-drugs-shopping-carts`),
  CART_CLEAR: write<{ customerId: string; commodityIds: string[]; businessType?: 1; isAllDel?: boolean }>(`${cart}/cart-clear`, { by: 'put' }),
}

/** For an answer to `DETAIL`: a success without the goods becomes a failure. */
export const withGoods = (answer: ApiResult<CommodityDetail | NoGoods>) =>
  (answer.success && !answer.data?.commodityInfomation ? failed(answer.msg) : answer) as ApiResult<CommodityDetail>

/** Switches the notice of the goods' arrival on or off, and answers whether it is on. It takes the id in its address. */
export const subscribeOrCancel = (id: string) => write<void, boolean>(`/usecase/commodity/subscribe/subscribe-or-cancel?id=${encodeURIComponent(id)}`)
