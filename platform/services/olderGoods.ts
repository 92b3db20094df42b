/*
 * Answers the older gateway's calls about goods: putting them in the cart, finding the activity or
 * zone they belong to, and subscribing to them. Carts come from the shared store and are found by
 * the user's id, while subscriptions are held here. Replies go out through `legacyOk` and
 * `legacyFail`.
 */
import { records } from '../records'
import { legacyFail, legacyOk, need, type Routes } from '../service'
import { activityOf } from '../stores/activities'
import { allowedCount, cartOf } from '../stores/carts'
import { goodsById } from '../stores/goods'
import { reasonAgainstSale, zoneGoodsById, zones } from '../stores/zones'

const subscriptions = records<{ Id: string; CollectType: number; goodsId: string }[]>(() => [])

/** Goods at the older gateway, which knows one cart for whoever is logged in. */
export const routes: Routes = {
  'POST /api_order/ShoppingCarts/AddOrUpdateCart': ({ body, user }) => {
    const { ProductSKUId, Count } = need(body, 'ProductSKUId', 'Count')
    // A zone's own entry wins over ordinary goods, and only such entries are checked by
    // `reasonAgainstSale`.
    const inZone = zoneGoodsById(ProductSKUId)
    const goods = inZone ?? goodsById(ProductSKUId)
    if (!goods) return legacyFail('商品不存在')
    const reason = inZone && reasonAgainstSale(inZone)
    if (reason) return legacyFail(reason)
    // The count replaces the one in the cart and isn't added to it. `Amount` is read back after
    // `allowedCount`, so it may differ from what was asked; `ProductCount` counts distinct goods,
    // not pieces.
    const cart = cartOf(user!.id).set(goods.id, allowedCount(goods, Number(Count)))
    return legacyOk({ Amount: cart.get(goods.id), CountData: { ProductCount: cart.size } })
  },

  'GET /api_customers/Customer/GetControlActiveGoodsIds': ({ query }) => {
    const { Id } = need(query, 'Id')
    const goods = goodsById(Id)
    const activity = goods && activityOf(goods)
    if (activity) return legacyOk([{ IsSpecial: false, ActiveGoodsIds: activity.commodityIds.join(',') }])
    // An ordinary goods id matches through `sourceId`, so goods offered in two zones give two
    // rows. No match gives an empty list, not a failure.
    const inZones = zones.current.flatMap(zone => zone.goods).filter(({ id, sourceId }) => id === Id || sourceId === Id)
    return legacyOk(inZones.map(({ id, zone }) => ({ IsSpecial: true, SpecialAreaId: zone.id, ActiveGoodsIds: id })))
  },

  'POST /api_customer/CustomerCollect/Create': ({ body }) => {
    const { CollectType, CollectingBusinessId } = need(body, 'CollectType', 'CollectingBusinessId')
    const Id = crypto.randomUUID()
    subscriptions.current.push({ Id, CollectType: Number(CollectType), goodsId: CollectingBusinessId })
    return legacyOk(Id)
  },
  'GET /api_customer/CustomerCollect/IsCollect': ({ query }) => legacyOk(subscriptions.current.filter(({ goodsId }) => goodsId === query.collectingBusinessId)),
  'DELETE /api_customer/CustomerCollect/PhysicalDeleteBatch': ({ query }) => {
    subscriptions.current = subscriptions.current.filter(({ Id }) => Id !== need(query, 'ids').ids)
    return legacyOk(true)
  },

  'GET /api_goods/GoodsSku/GetCertificateByBusinessCope': ({ query }) => legacyOk(need(query, 'businessCode').businessCode),
}
