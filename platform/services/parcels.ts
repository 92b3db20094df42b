import { routeMap, traced, type Shipment } from '../delivery/parcels'
import { OrderStatus, type Order } from '../orders/order'
import { need, ok, originOf, page, type Fields, type Handler, type Routes } from '../service'
import { ApplyStatus } from '../stores/invoices'
import { needOrder } from '../stores/orders'

const CARRIER = '顺丰速运'
const WITH_ORDER = '4'

/** What hasn't left has no parcels. */
const tracing = (shipmentOf: (id: string, query: Fields) => Shipment | false | undefined): Handler => call => {
  const shipment = shipmentOf(need(call.query, 'id').id, call.query)
  return ok(shipment ? traced(shipment, originOf(call)) : [])
}

const sentWith = (order: Order): Shipment => ({
  waybill: `SF${order.orderNo.slice(-13)}`,
  carrier: CARRIER,
  sentAt: order.createTime,
  address: order.receiver.areaName + order.receiver.street,
  hasArrived: order.status === OrderStatus.completed,
})

export const routes: Routes = {
  'GET /query/aftersale/logistics/orderlogistics-business': tracing((id, query) => {
    const order = needOrder(id)
    if (need(query, 'isInvoice').isInvoice === 'true') return order.invoiceApplyStatus === ApplyStatus.issued && { ...sentWith(order), waybill: `SF9${order.orderNo.slice(-12)}` }
    const hasLeft = order.status === OrderStatus.shipped || order.status === OrderStatus.completed
    return hasLeft && { ...sentWith(order), carrier: order.expressCompanyName, parcels: order.lines.length > 2 ? 2 : 1 }
  }),
  'GET /query/aftersale/logistics/paper-first-auth-logistics': tracing((id, query) => {
    if (need(query, 'logisticsType').logisticsType !== WITH_ORDER) return undefined
    const order = needOrder(id)
    return !!order.paperFirtAuthLogisticsNo && { ...sentWith(order), waybill: order.paperFirtAuthLogisticsNo }
  }),
  'GET /parcels/map': () => page(routeMap),
}
