import { useHost } from '@/core/screen/useHost'
import { byOffset, usePagedList } from '@/core/screen/usePagedList'
import { attachGoodsActivity } from '@/features/goods/activities/attach'
import { countVarieties } from '@/features/goods/buying/cartCount'
import { expectQuantities, type CartKey } from '@/features/goods/buying/quantities'
import { PurchaseAuditStatus, type LazyGoodsRecord } from '@/features/goods/records'
import { catalogueEndpoints } from '../endpoints'
import type { Buyer, GoodsListQuery } from '../records'
import { shopOf } from '../shops'

/** Where a list's goods come from. */
export interface GoodsSource {
  pages: typeof catalogueEndpoints.GOODS.area
  /** The cart whose quantities the goods bring along. */
  cart?: CartKey
  /** Their activities and labels must be asked for apart. */
  needsActivities?: boolean
}

const { area, customer } = catalogueEndpoints.GOODS

export function sourceFor(buyer: Buyer, { needsActivities = false } = {}): GoodsSource {
  const cart = shopOf(buyer).cartOf(buyer)
  return cart ? { pages: customer, cart, needsActivities } : { pages: area, needsActivities: true }
}

/** Goods page by page, from the screen's first `search` on. */
export function useGoodsList({ pages, cart, needsActivities }: GoodsSource, query: () => GoodsListQuery) {
  const host = useHost()
  if (cart) void countVarieties(host, cart)

  const list = usePagedList<LazyGoodsRecord, GoodsListQuery>({
    query,
    id: goods => goods.id,
    immediate: false,
    // If only the activities of a second look failed to come, all cards would lose their prices.
    mayMove: () => !needsActivities,
    async load({ pageSize }, asked, Offset) {
      const noteQuantities = cart && expectQuantities(cart)
      const page = byOffset(await host.ask(pages, { ...asked, Offset, Size: pageSize }))
      if (!page.success) return page
      const goods = [...(page.data ?? [])]
      noteQuantities?.(goods)
      return needsActivities ? { ...page, data: await attachGoodsActivity(host, goods, { customerId: asked.CustomerId, areaId: asked.AreaId }) } : page
    },
  })

  host.on('filingChanged', ({ customerId, commodityIds }) => {
    if (customerId !== cart?.ownerId) return
    if (!commodityIds) return void list.reload()
    list.update(rows => rows.map(goods => (commodityIds.includes(goods.id) ? { ...goods, purchaseAuditStatus: PurchaseAuditStatus.underReview } : goods)))
  })
  return list
}
