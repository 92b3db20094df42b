/*
 * Lists what a customer has bought, one row per commodity with its summed count and amount, sorted
 * by count and paged.
 */
import { isYes } from '../fields'
import { OrderStatus } from '../orders/order'
import { need, paged, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { orders } from '../stores/orders'

const bought: number[] = [OrderStatus.paid, OrderStatus.shipped, OrderStatus.completed]

export const routes: Routes = {
  'GET /query/order/order-commodity/purchase-commodity-page-list': ({ query }) => {
    const { id } = needCustomer(query.customerId)
    const direction = isYes(need(query, 'isAsc').isAsc) ? 1 : -1
    const lines = orders.current.filter(({ customerId, status }) => customerId === id && bought.includes(status)).flatMap(order => order.lines)
    // The map keeps the last line of each commodity, so name, logo and the like come from that
    // line, while the sums below run over every line of it.
    const rows = [...new Map(lines.map(line => [line.commodityId, line])).values()].map(goods => {
      const same = lines.filter(({ commodityId }) => commodityId === goods.commodityId)
      return {
        icon: goods.commodityLogo,
        commodityName: goods.commodityName,
        specifications: goods.specifications,
        Factory: goods.manufacturer,
        unit: goods.unit,
        buyCount: same.reduce((sum, line) => sum + line.buyCount, 0),
        totalActualPrice: Number(same.reduce((sum, line) => sum + line.buyCount * line.actualPrice, 0).toFixed(2)),
      }
    })
    // Sorting must come before paging, or each page would be ordered by itself. Rows with equal
    // counts keep the order in which their commodities first turned up.
    return paged(rows.sort((one, other) => direction * (one.buyCount - other.buyCount)), query)
  },
}
