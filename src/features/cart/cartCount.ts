import type { Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { cartEndpoints } from './endpoints'

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** How many kinds of goods lie in the customer's cart. */
    buycarChanged: { count: number }
    /** The same for the salesman's own cart of materials. Without a count the cart itself has changed and loads anew. */
    buycarChangedMaterial: { count?: number }
  }
}

const read = (host: Host, customerId: string | undefined, businessType: 0 | 1) =>
  host.ask(cartEndpoints.CART_COUNT, { customerId, businessType })

/** Asks anew how full the customer's cart is, after something was put in or taken out, and announces it. */
export async function getCartCount(host: Host, customerId?: string) {
  if (!customerId) return
  const { success, data } = await read(host, customerId, 0)
  if (success) host.announce('buycarChanged', { count: data.productCount })
}

/** The same for the salesman's own cart of materials. */
export async function getCartCountMaterial(host: Host) {
  const { success, data } = await read(host, auth.getContactsId(), 1)
  if (success) host.announce('buycarChangedMaterial', { count: data.productCount })
}
