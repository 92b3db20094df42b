import type { Host } from '@/core/screen/host'
import type { CartKey } from './quantities'

/** Always a new page: a material store that is open may have moved on to another of its tabs. */
export function openCart(host: Host, { kind, ownerId }: CartKey, how: { replace?: boolean } = {}) {
  if (kind === 'material') host.open('MaterialStoreCity', { tab: 1 }, { ...how, fresh: true })
  else host.open('Cart', { customerId: ownerId }, { ...how, fresh: true })
}
