/*
 * Puts the goods of an earlier order back into a cart. Both routes work out the same plan of cart,
 * lines and code; the first just reports the code, and the second also fills the cart.
 */
import { canBeBought } from '../cart/lines'
import { orderToChange } from '../orders/access'
import { isOfMaterials, OrderType } from '../orders/order'
import { ok, type Call, type Routes } from '../service'
import { allowedCount, CAPACITY, cartKind, cartOf } from '../stores/carts'
import { goodsById } from '../stores/goods'

const Code = { all: 0, some: 10_001, none: 10_002, cartIsFull: 10_003 }

/** What of an order can go into its own cart again. Gifts and exchange goods come with their activity, or not at all. */
function stillSold(call: Call) {
  const order = orderToChange(call, 'orderId')
  // An order without a customer belongs to the salesman's own userId.
  const ownerId = order.customerId || call.user!.userId
  const cart = cartOf(ownerId, isOfMaterials(order) ? cartKind.material : order.orderType === OrderType.intention ? cartKind.intention : cartKind.customer)
  const bought = order.lines.filter(({ isGift }) => !isGift)
  const lines = bought.flatMap(({ commodityId, buyCount }) => {
    const goods = goodsById(commodityId)
    return goods && canBeBought(goods, ownerId) ? { goods, buyCount } : []
  })
  // Goods that are already in the cart take no new place: 3 in the cart and 2 ordered, one of them
  // the same, make 4.
  const isFull = new Set([...cart.keys(), ...lines.map(({ goods }) => goods.id)]).size > CAPACITY
  return { cart, lines, code: isFull ? Code.cartIsFull : lines.length < bought.length ? Code.some : Code.all }
}

export const routes: Routes = {
  'POST /query/order/salesman-shoppingcart/cart-again-judge': call => ok(stillSold(call).code),
  'POST /usecase/order/salesman-shoppingcart/cart-again': call => {
    const { cart, lines, code } = stillSold(call)
    // A full cart is refused before the first line goes in, so nothing is added by halves.
    if (code === Code.cartIsFull) return ok(code)
    for (const { goods, buyCount } of lines) cart.set(goods.id, allowedCount(goods, (cart.get(goods.id) ?? 0) + buyCount))
    return ok(lines.length ? code : Code.none)
  },
}
