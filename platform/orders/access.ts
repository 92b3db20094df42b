import { need, Refusal, type Call } from '../service'
import { materialOrdersOf, needOrder, ordersOf } from '../stores/orders'
import type { OrderStatus } from './order'

/** The order that a read names. */
export const orderAsked = ({ query }: Call) => needOrder(need(query, 'orderId').orderId)

/** The order that a write names: one of the user's, in one of these statuses. */
export function orderToChange({ body, user }: Call, field: 'id' | 'orderId', ...statuses: OrderStatus[]) {
  const order = needOrder(need(body, field)[field])
  if (![...ordersOf(user!), ...materialOrdersOf(user!)].includes(order)) throw new Refusal('无权操作该订单')
  if (statuses.length && !statuses.includes(order.status)) throw new Refusal('订单状态已变更，请刷新后重试')
  return order
}
