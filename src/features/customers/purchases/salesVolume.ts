/*
 * Describes the request for the goods a customer has bought, and remembers in the session store
 * which way the user sorts them.
 */
import { read } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import { auth } from '@/core/session/session'

export interface PurchasedGoods {
  icon?: string | null
  commodityName: string
  specifications?: string | null
  Factory?: string | null
  buyCount: number
  unit?: string | null
  totalActualPrice: number
}

export const PURCHASES = read<PageRequest & { customerId: string; isAsc: boolean }, PurchasedGoods[] | null>(
  '/query/order/order-commodity/purchase-commodity-page-list',
)

export type Sort = 'asc' | 'desc'

/** Each user's choice is remembered apart, in each of his divisions. */
const ownKey = () => `${auth.getDivisionId()}-${auth.getUserId()}`

/**
 * Falls back to asc when nothing is stored at all or nothing under this key.
 */
export const rememberedSort = (): Sort => auth.getSalesVolumeFilter()?.[ownKey()] ?? 'asc'
/**
 * The stored map is spread first, so the choices under other keys are kept.
 */
export const rememberSort = (sort: Sort) => auth.setSalesVolumeFilter({ ...auth.getSalesVolumeFilter(), [ownKey()]: sort })
