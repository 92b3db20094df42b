import type { Host } from '@/core/screen/host'
import type { CartKey } from './quantities'

/** A customer's cart that lies open below comes forward with its choice. The store is always a new page, as an open one may show another of its tabs. */
export function openCart(host: Host, { kind, ownerId }: CartKey, how: { replace?: boolean } = {}) {
  if (kind === 'material') host.open('MaterialStoreCity', { tab: 1 }, { ...how, fresh: true })
  else host.open('Cart', { customerId: ownerId }, how)
}
