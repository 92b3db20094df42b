import { areaNamed } from '../stores/areas'
import { chainOf, type Customer } from '../stores/customers'

/** Below the first nothing is sent, from the second on it is sent free. */
export const thresholds = { startingPrice: 100, freePostagePrice: 500 }

const direct = { id: '7700000000000000001', code: 'KVN', logistics: '平台直配', freight: 8 }
const express = { id: '7700000000000000002', code: 'SF', logistics: '顺丰速运', freight: 12 }

/** The platform's own vans serve one district. */
export const deliveryTo = (areaId: unknown) => (String(areaId) === String(areaNamed('西湖区').id) ? direct : express)

/** Where a customer's order may go: to him, or to a store of his chain that the same salesman serves. */
export function receiversOf(customer: Customer): Customer[] {
  const stores = chainOf(customer).filter(({ salesmanId }) => salesmanId === customer.salesmanId)
  return stores.length ? stores : [customer]
}
