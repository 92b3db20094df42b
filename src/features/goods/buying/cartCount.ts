import type { Host } from '@/core/screen/host'
import { useUpToDate } from '@/core/screen/useUpToDate'
import { goodsEndpoints } from '../endpoints'
import { businessTypeOf, customerCart, expectVarieties, materialCart, type CartKey } from './quantities'

let counted: [Host, CartKey]
const upToDate = useUpToDate(() => countVarieties(...counted))

/** Asks anew how many kinds of goods lie in the cart: `varietiesIn` knows it then. An intention order is not counted. */
export async function countVarieties(host: Host, cart: CartKey) {
  if (!cart.ownerId || cart.kind === 'intention') return
  counted = [host, cart]
  const note = expectVarieties(cart)
  const asOfNow = upToDate.begin()
  const answer = await host.ask(goodsEndpoints.CART_COUNT, { customerId: cart.ownerId, businessType: businessTypeOf(cart) })
  if (!answer.success) return
  asOfNow()
  const count = answer.data?.productCount ?? 0
  note(count)
  host.announce(cart.kind === 'material' ? 'buycarChangedMaterial' : 'buycarChanged', { count })
}

/** No screen uses it. */
export const getCartCount = (host: Host, customerId = '') => countVarieties(host, customerCart(customerId))
export const getCartCountMaterial = (host: Host) => countVarieties(host, materialCart())
