/*
 * Tells where the parcels of an order, its invoice, its papers or a reprint are. Each route gives
 * tracing a function that looks for a shipment by id; a find becomes the traced answer, and false
 * or undefined becomes an empty list. Routes about an order start from the order's own shipment
 * and overwrite what differs.
 */
import { hasLeft } from '../delivery/outboundBill'
import { routeMap, traced, waybillOf, type Shipment } from '../delivery/parcels'
import { isYes } from '../fields'
import { OrderStatus, type Order } from '../orders/order'
import { need, ok, originOf, page, type Fields, type Handler, type Routes } from '../service'
import { addressOf, needCustomer } from '../stores/customers'
import { applications, HandleStatus } from '../stores/documents'
import { ApplyStatus } from '../stores/invoices'
import { needOrder } from '../stores/orders'
import { mailOrders, type MailOrder } from '../stores/reprints'

const CARRIER = '顺丰速运'
const WITH_ORDER = '4'

/** What hasn't left has no parcels. */
const tracing = (shipmentOf: (id: string, query: Fields) => Shipment | false | undefined): Handler => call => {
  const shipment = shipmentOf(need(call.query, 'id').id, call.query)
  return ok(shipment ? traced(shipment, originOf(call)) : [])
}

/**
 * The base that callers spread; their own waybill or carrier has to come after the spread to win.
 */
const sentWith = (order: Order): Shipment => ({
  waybill: waybillOf(order),
  carrier: CARRIER,
  sentAt: order.createTime,
  address: order.receiver.areaName + order.receiver.street,
  hasArrived: order.status === OrderStatus.completed,
})

/** The papers of a one-time application. */
function mailedFor(id: string): Shipment | undefined {
  const application = applications.current.find(application => application.id === id)
  // Papers are on their way once handling has begun and have arrived when it is done; in any other
  // state there is no shipment.
  if (!application || ![HandleStatus.begun, HandleStatus.done].includes(application.handleStatus)) return
  // The waybill swaps the first two characters of applyNumber for SF8, so AB123 gives SF8123.
  const { applyNumber, time, customerId, handleStatus } = application
  return {
    waybill: `SF8${applyNumber.slice(2)}`, carrier: CARRIER, sentAt: time, address: addressOf(needCustomer(customerId)),
    hasArrived: handleStatus === HandleStatus.done,
  }
}

/**
 * Mail counts as sent once it has a logisticsNo, and then as arrived too.
 */
const envelopeOf = (mail?: MailOrder): Shipment | undefined =>
  mail?.logisticsNo ? {
    waybill: mail.logisticsNo, carrier: CARRIER, sentAt: mail.createTime, address: mail.to.areaName + mail.to.address, hasArrived: true,
  } : undefined

export const routes: Routes = {
  'GET /query/aftersale/logistics/orderlogistics-business': tracing((id, query) => {
    const order = needOrder(id)
    const isIssued = order.invoiceApplyStatus === ApplyStatus.issued
    // An invoice travels apart from the goods, under a waybill made of the last 12 characters of
    // the order number: 20240506123456789 gives SF9506123456789. Before it is issued, the answer
    // is an empty list.
    if (isYes(need(query, 'isInvoice').isInvoice)) return isIssued && { ...sentWith(order), waybill: `SF9${order.orderNo.slice(-12)}` }
    // Three lines or more go in two parcels, one or two lines in one.
    return hasLeft(order) && { ...sentWith(order), carrier: order.expressCompanyName, parcels: order.lines.length > 2 ? 2 : 1 }
  }),
  'GET /query/aftersale/logistics/paper-first-auth-logistics': tracing((id, query) => {
    // The type decides what the id names: an order for papers sent along with the goods, otherwise
    // an application.
    if (need(query, 'logisticsType').logisticsType !== WITH_ORDER) return mailedFor(id)
    const order = needOrder(id)
    return !!order.paperFirtAuthLogisticsNo && { ...sentWith(order), waybill: order.paperFirtAuthLogisticsNo }
  }),
  'GET /query/aftersale/logistics/supplemental-print-delivery-order-logistics': tracing(id =>
    envelopeOf(mailOrders.current.find(mail => mail.reprintIds.includes(id))),
  ),
  'GET /query/aftersale/logistics/outbound-or-diff-price-order-mail-logistic-infos': tracing(id => envelopeOf(mailOrders.current.find(mail => mail.id === id))),
  'GET /parcels/map': () => page(routeMap),
}
