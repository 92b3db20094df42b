import type { Host } from '@/core/screen/host'
import { readsCatchUp } from '@/core/screen/useUpToDate'
import type { WriteHow } from '@/core/screen/writes'
import { goodsEndpoints, withGoods } from '../endpoints'
import type { CartQuantity, CartQuantityRequest } from '../records'
import { countVarieties } from './cartCount'
import { expectQuantities, expectWrite, type CartKey } from './quantities'
import { cartLimitGoodsCount } from './terms'

const { CART_CLEAR, CART_QUANTITY, DETAIL, INTENTION_QUANTITY } = goodsEndpoints

export type QuantityChange = Omit<CartQuantityRequest, 'customerId'>

/** Without an `unsure` of the screen's own, a lost answer has the goods' quantities asked for anew. */
type How<Answer> = Pick<WriteHow<Answer>, 'done' | 'unsure' | 'masks'>

/**
 * Sets the quantity of goods in a cart. The server has the last word, and every screen shows what it answers. The request
 * names the new quantity, not a difference, so it can be sent again; an answer that a later write has overtaken is not heard.
 */
export function writeQuantity(host: Host, cart: CartKey, request: QuantityChange, how: How<CartQuantity> = {}) {
  const note = expectWrite(cart)
  return host.write(cart.kind === 'intention' ? INTENTION_QUANTITY : CART_QUANTITY, { ...request, customerId: cart.ownerId || undefined }, {
    ...inCart(host, cart, [request.commodityId]),
    locksNothing: true,
    ...how,
    done: data => note(request.commodityId, data.count) && how.done?.(data),
  })
}

/** Takes goods out of a cart. With `isAllDel` they are all that it holds, and the server is named none. */
export function clearGoods(host: Host, cart: CartKey, goodsIds: string[], { isAllDel, ...how }: How<unknown> & { isAllDel?: boolean } = {}) {
  const [note, noteWhole] = [expectWrite(cart), expectQuantities(cart)]
  const businessType = cart.kind === 'material' ? 1 : undefined
  return host.write(CART_CLEAR, { customerId: cart.ownerId, commodityIds: isAllDel ? [] : goodsIds, businessType, isAllDel }, {
    ...inCart(host, cart, goodsIds),
    locksNothing: true,
    ...how,
    done(data) {
      if (isAllDel) noteWhole([], { isWhole: true })
      for (const id of goodsIds) note(id, 0)
      return how.done?.(data)
    },
  })
}

const inCart = (host: Host, cart: CartKey, goodsIds: string[]) => ({
  repeatable: true,
  changed: () => countVarieties(host, cart),
  unsure: () => Promise.all(goodsIds.map(id => askQuantity(host, cart, id))),
})

/** The goods' detail tells how much of them a cart holds. */
async function askQuantity(host: Host, cart: CartKey, commodityId: string) {
  if (cart.kind === 'intention' || !cart.ownerId) return
  await readsCatchUp()
  const note = expectQuantities(cart)
  const whose = cart.kind === 'material' ? { businessType: 1 as const } : { customerId: cart.ownerId }
  const answer = withGoods(await host.ask(DETAIL, { commodityId, ...whose, commodityUseDestination: 2 }))
  if (answer.success) note([answer.data.commodityInfomation])
}

/** Tells that the cart has no room for another kind of goods. */
export const commodityTypeLimitAlert = (host: Host) =>
  host.alert({
    title: '购物车容量不足',
    message: `抱歉，本次商品加购后，购物车将达到最大商品品种数上限 （${cartLimitGoodsCount} 种）。\n请先将购物车内商品结算后，\n再加购新的商品。`,
    confirmText: '好的',
  })
