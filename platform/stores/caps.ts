import dayjs from 'dayjs'
import { OrderStatus, OrderType } from '../orders/order'
import type { Goods } from './goods'
import { orders } from './orders'

/** How far a customer's intention orders have used up the caps of a special drug. Other goods have none. */
export function capsOf({ id, caps }: Goods, customerId?: string) {
  if (!caps) return undefined
  const standing = orders.current.filter(one => one.customerId === customerId && one.orderType === OrderType.intention && one.status < OrderStatus.closed)
  const orderedThis = (period: 'day' | 'month') =>
    standing
      .flatMap(({ createTime, lines }) => (dayjs().isSame(createTime, period) ? lines : []))
      .reduce((count, line) => count + (line.commodityId === id ? line.buyCount : 0), 0)
  const [dayBuyedCount, monthBuyedCount] = [orderedThis('day'), orderedThis('month')]
  return {
    ...caps, dayBuyedCount, monthBuyedCount, isDayLimit: dayBuyedCount >= caps.dayLimitBuyCount, isMonthLimit: monthBuyedCount >= caps.monthLimitBuyCount,
  }
}
