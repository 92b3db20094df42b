import type { Host } from '@/core/screen/host'

declare module '@/core/screen/bus' {
  interface AppEvents {
    /** An order has changed the cart on the server, or may have, or the server has found its goods changed. */
    cartOutdated: { customerId?: string }
  }
}

/** An open cart of his loads anew, at the latest when it is uncovered, and keeps what is chosen. */
export const markCartOutdated = (host: Host, customerId?: string) => host.announce('cartOutdated', { customerId })
