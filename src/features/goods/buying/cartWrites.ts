import { mayBeDone } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { goodsEndpoints } from '../endpoints'
import type { CartQuantityRequest } from '../records'
import { countVarieties } from './cartCount'
import { expectQuantities, setQuantity, takeOut, type CartKey } from './quantities'
import { cartLimitGoodsCount } from './terms'

const { CART_CLEAR, CART_QUANTITY, INTENTION_QUANTITY } = goodsEndpoints

/**
 * Sets the quantity of goods in a cart. The server has the last word, and every screen shows what it answers. The request
 * names the new quantity, not a difference, so one whose answer was lost, or is overdue, can be sent again.
 */
export async function writeQuantity(host: Host, cart: CartKey, request: Omit<CartQuantityRequest, 'customerId'>) {
  const endpoint = cart.kind === 'intention' ? INTENTION_QUANTITY : CART_QUANTITY
  const answer = await host.ask(endpoint, { ...request, customerId: cart.ownerId || undefined })
  if (answer.success) setQuantity(cart, request.commodityId, answer.data.count)
  if (mayBeDone(answer)) void countVarieties(host, cart)
  return answer
}

/** Takes goods out of a cart; with `isAllDel` all that it holds. */
export async function clearGoods(host: Host, cart: CartKey, commodityIds: string[], isAllDel?: boolean) {
  const businessType = cart.kind === 'material' ? 1 : undefined
  const answer = await host.ask(CART_CLEAR, { customerId: cart.ownerId, commodityIds, businessType, isAllDel })
  if (answer.success && isAllDel) expectQuantities(cart)([], { isWhole: true })
  if (answer.success) takeOut(cart, commodityIds)
  if (mayBeDone(answer)) void countVarieties(host, cart)
  return answer
}

/** Tells that the cart has no room for another kind of goods. */
export const commodityTypeLimitAlert = (host: Host) =>
  host.alert({
    title: '购物车容量不足',
    message: `抱歉，本次商品加购后，购物车将达到最大商品品种数上限 （${cartLimitGoodsCount} 种）。\n请先将购物车内商品结算后，\n再加购新的商品。`,
    confirmText: '好的',
  })
