/*
 * Supplies the shared confirmation with what is particular to a salesman's own order of materials:
 * its cart, and the requests for delivery, prices and submission. The receiver may be undefined
 * throughout.
 */
import { succeeded } from '@/core/requests/results'
import type { Ordering } from '@/features/cart/confirmation/orderings'
import type { SalesmanAddress } from '@/features/delivery/addresses/records'
import { materialCart } from '@/features/goods/buying/quantities'
import { materialEndpoints as endpoints } from '../endpoints'

/** To one of the salesman's own addresses. While he has none, the order is priced without freight. */
export const forHimself: Ordering<SalesmanAddress | undefined> = {
  cartOf: materialCart,
  isPricedByCart: false,
  // Without an address there is no area to ask about, so a successful null is answered and no
  // request goes out.
  askDelivery: async (host, address, customerId) =>
    address ? host.ask(endpoints.DELIVERY, { areaId: address.areaId, businessType: 1, customerId }) : succeeded(null),
  askPrices: (host, { commodities, orderAmountSum, receiver, activities, customerId }) =>
    host.ask(endpoints.SETTLEMENT, { commodities, orderAmountSum, businessType: 1, receivingAreaId: receiver?.areaId, activities, customerId }),
  submit(host, { commodities, logisticsDocmentId, orderAmountSum, receiver, activities, isRepeat }, { id }, how) {
    const to = { receivingAreaId: receiver?.areaId, receivingAreaName: receiver?.areaName, receivingAddress: receiver?.address }
    // Activities go along only when the submission is a repeat; a first attempt sends them as
    // undefined.
    return host.write(endpoints.SUBMIT, { commodities, logisticsDocmentId, orderAmountSum, id, ...to, activities: isRepeat ? activities : undefined }, how)
  },
}
