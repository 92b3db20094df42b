/*
 * Changes the counts in carts and empties them. A count arrives as the new total for the goods,
 * not as an addition, and passes the checks on the goods before allowedCount settles what is
 * stored. Goods of a zone take a path of their own into the cart of the logged-in user; the rest
 * go into a customer's cart, chosen by businessType.
 */
import { isYes } from '../fields'
import { need, ok, Refusal, type Call, type Fields, type Routes } from '../service'
import { capsOf } from '../stores/caps'
import { allowedCount, CAPACITY, cartKind, cartOf, mostOf } from '../stores/carts'
import { goodsById, MATERIAL, type Goods } from '../stores/goods'
import { lacksFiling, standingOf } from '../stores/standing'
import { reasonAgainstSale, zoneGoodsById, type ZoneGoods } from '../stores/zones'

const cartIn = (fields: unknown) => cartOf(need(fields, 'customerId').customerId, Number((fields as Fields).businessType ?? cartKind.customer))

/**
 * Gives the first reason that applies, or undefined if the goods may be sold.
 */
function reasonAgainst(goods: Goods, customerId: string) {
  const { isSoldOut, isOutBusinessScope } = standingOf(goods, customerId)
  if (!goods.isPutaway || !goods.isValid) return '该商品已下架'
  if (isSoldOut) return '该商品库存不足'
  if (isOutBusinessScope) return '该商品超出客户的经营范围'
  if (lacksFiling(goods, customerId) && !goods.notPurchaseAvailableBuy) return '该商品需要申请备案后才可采购'
  return undefined
}

function asked({ body }: Call) {
  const { commodityId, countNew, customerId } = need(body, 'commodityId', 'countNew', 'customerId', 'price')
  const goods = goodsById(commodityId)
  if (!goods) throw new Refusal('商品不存在')
  const reason = reasonAgainst(goods, customerId)
  if (reason) throw new Refusal(reason)
  return { goods, customerId, count: Number(countNew) }
}

/** The goods of a zone name no customer. They go into the cart that the older gateway keeps for whoever is logged in. */
function putZoneGoods(goods: ZoneGoods, { body, user }: Call) {
  const reason = reasonAgainstSale(goods)
  if (reason) throw new Refusal(reason)
  const cart = cartOf(user!.id).set(goods.id, allowedCount(goods, Number(need(body, 'countNew', 'price').countNew)))
  return ok({ count: cart.get(goods.id), totalNumber: mostOf(goods) })
}

/** What puts goods into a cart and takes them out, from a list, the detail or the cart itself. */
export const routes: Routes = {
  'GET /query/order/shopping-cart/salesman-total': ({ query }) => ok({ productCount: cartIn(query).size }),

  'POST /usecase/order/salesman-shoppingcart/cart-quantity': call => {
    // Zone goods must be recognised first, since asked would refuse a call that names no customer.
    const inZone = zoneGoodsById(need(call.body, 'commodityId').commodityId)
    if (inZone) return putZoneGoods(inZone, call)
    const { goods, count } = asked(call)
    const cart = cartIn(call.body)
    // A missing businessType becomes NaN here and so counts as a cart for medicines.
    const isForMaterials = Number((call.body as Fields).businessType) === cartKind.material
    if (isForMaterials !== (goods.commodityType === MATERIAL)) throw new Refusal('物料和药品不能放入同一个购物车')
    if (goods.caps) throw new Refusal('含特殊药品制剂请通过意向单采购')
    // Goods already in a full cart can still change their count, as they need no new place.
    if (!isForMaterials && !cart.has(goods.id) && cart.size >= CAPACITY) throw new Refusal('购物车容量不足')
    cart.set(goods.id, allowedCount(goods, count))
    // The limit flag looks at the count asked for, which may be higher than the one stored.
    return ok({ count: cart.get(goods.id), totalNumber: mostOf(goods), iIsLimitPerOrder: !!goods.maxNumber && count > goods.maxNumber })
  },

  'POST /usecase/order/salesman-shoppingcart/special-drugs-shopping-carts': call => {
    const { goods, customerId, count } = asked(call)
    const cart = cartOf(customerId, cartKind.intention)
    const caps = capsOf(goods, customerId)
    if (!caps) throw new Refusal('该商品不是含特殊药品制剂')
    // The caps are checked just for an increase, so that a cart above its cap can still be
    // reduced. With a daily cap of 10 and 7 bought, raising the count to 3 passes and to 4 is
    // refused, but going from 5 down to 4 is allowed.
    const isMore = count > (cart.get(goods.id) ?? 0)
    if (isMore && count + caps.dayBuyedCount > caps.dayLimitBuyCount) throw new Refusal('该药品已达到当日拟采上限')
    if (isMore && count + caps.monthBuyedCount > caps.monthLimitBuyCount) throw new Refusal('该药品已达到当月拟采上限')
    if (count) cart.set(goods.id, allowedCount(goods, count))
    else cart.delete(goods.id)
    return ok({ count: cart.get(goods.id) ?? 0, totalNumber: goods.stock, maxNumber: goods.maxNumber })
  },

  'PUT /usecase/order/salesman-shoppingcart/cart-clear': ({ body, user }) => {
    const { commodityIds = [], isAllDel } = body as { commodityIds?: string[]; isAllDel?: unknown }
    // One zone id among those given is enough to choose the user's own cart for the whole call.
    const cart = commodityIds.some(zoneGoodsById) ? cartOf(user!.id) : cartIn(body)
    if (isYes(isAllDel)) cart.clear()
    else if (!commodityIds.length) throw new Refusal('缺少参数：commodityIds')
    for (const id of commodityIds) cart.delete(id)
    return ok(true)
  },
}
