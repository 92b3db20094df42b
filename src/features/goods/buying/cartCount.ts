import type { Host } from '@/core/screen/host'
import { goodsEndpoints } from '../endpoints'
import { businessTypeOf, customerCart, expectVarieties, materialCart, type CartKey } from './quantities'

/** Asks anew how many kinds of goods lie in the cart: `varietiesIn` knows it then. An intention order is not counted. */
export async function countVarieties(host: Host, cart: CartKey) {
  if (!cart.ownerId || cart.kind === 'intention') return
  const note = expectVarieties(cart)
  const answer = await host.ask(goodsEndpoints.CART_COUNT, { customerId: cart.ownerId, businessType: businessTypeOf(cart) })
  if (!answer.success) return
  const count = answer.data?.productCount ?? 0
  note(count)
  host.announce(cart.kind === 'material' ? 'buycarChangedMaterial' : 'buycarChanged', { count })
}

/** No screen uses it. */
export const getCartCount = (host: Host, customerId = '') => countVarieties(host, customerCart(customerId))
export const getCartCountMaterial = (host: Host) => countVarieties(host, materialCart())
