import type { Host } from '@/core/screen/host'

/** Opens the cashier for an order, or for one of the salesman's own orders of materials. */
export const getOrderisNewPay = (host: Host, OrderId: string, isMaterialStoreCity = false) =>
  host.open('/SelectPay', { OrderId, isMaterialStoreCity })
