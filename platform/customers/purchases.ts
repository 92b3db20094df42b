import { total } from '../orders/lines'
import { OrderStatus } from '../orders/order'
import type { Customer } from '../stores/customers'
import { orders } from '../stores/orders'

/** His orders, but for those that were closed. */
export const ordersPlacedBy = (id: string) => orders.current.filter(({ customerId, status }) => customerId === id && status <= OrderStatus.completed)

/** How often he has ordered, for how much, and when last. */
export function purchasesOf(id: string) {
  const placed = ordersPlacedBy(id)
  return { count: placed.length, amount: total(placed.map(({ fee }) => fee.actualAmount)), lastTime: placed.map(({ createTime }) => createTime).sort().at(-1) }
}

export const lastOrderTimeOf = ({ id, earlierOrderTime }: Customer) => purchasesOf(id).lastTime ?? earlierOrderTime
