/*
 * Shows a salesman's refunds and files new ones for his orders. Both filing routes fetch the order
 * through `orderToChange` with the statuses they accept, stop if a refund is already running, then
 * add refunds for what `paidWith` returns. The second also records the bank account that is to
 * receive the money.
 */
import { orderToChange } from '../orders/access'
import { goodsOf, refundOf } from '../orders/answers'
import { OrderStatus, type Payee } from '../orders/order'
import { fail, need, ok, paged, Refusal, type Call, type Routes } from '../service'
import { addRefund, materialOrdersOf, needOrder, paidWith, refunds, refundsOf } from '../stores/orders'

/**
 * `CustomerId` is optional and narrows the list to the refunds of that customer's orders.
 */
const refundsAsked = ({ query, user }: Call) =>
  refundsOf(user!).filter(({ orderId }) => !query.CustomerId || needOrder(orderId).customerId === query.CustomerId)

function refundAsked({ query }: Call) {
  const { id } = need(query, 'id')
  const refund = refunds.current.find(refund => refund.id === id)
  if (!refund) throw new Refusal('退款单不存在')
  return refund
}

const RUNNING = '订单退款中，请勿重复申请'

export const routes: Routes = {
  'GET /query/order/orderapp/isshow-refound': call => ok(refundsAsked(call).length > 0),
  'GET /query/pay/order-sub/return-count': ({ user }) => ok(refundsOf(user!).filter(({ status }) => status === '退款中').length),
  'GET /query/pay/order-sub/return-list': call => {
    need(call.query, 'orderPayStatus', 'terminalType')
    return paged(refundsAsked(call).map(refundOf), call.query)
  },
  'GET /query/pay/order-sub/material-return-list': ({ query, user }) => {
    need(query, 'orderPayStatus', 'TerminalType')
    // These callers spell the paging fields differently, so they are renamed to the ones `paged`
    // is given elsewhere.
    return paged(refundsOf(user!, materialOrdersOf).map(refundOf), { pageIndex: query.Pageindex, pageSize: query.Pagesize })
  },
  'GET /query/pay/order-sub/return-detail': call => ok(refundOf(refundAsked(call))),
  'GET /query/pay/order-sub/return-commoditys': call => ok(goodsOf(refundAsked(call).lines)),

  'POST /usecase/pay/order/apply-refund': call => {
    const order = orderToChange(call, 'id', OrderStatus.unpaid, OrderStatus.paid)
    if (order.isRefunding) return fail(RUNNING)
    // An unpaid order is accepted above because it may already hold payments; one without any has
    // nothing to give back.
    if (!order.payments.length) return fail('订单尚未支付')
    // One refund is added for each entry from `paidWith`, so a single request may create several.
    paidWith(order).forEach(one => addRefund(one))
    return ok(true)
  },

  'GET /query/order/order-bank-refund/last-bank-refund-details': ({ user }) => ok({ receiverInfo: refundsOf(user!).find(({ payee }) => payee)?.payee ?? null }),
  'POST /usecase/order/orderbankrefund/create-return-bank': call => {
    const order = orderToChange(call, 'orderId', OrderStatus.unpaid)
    // `RefunderType` must be present but isn't kept. `bank` is read apart from the required fields
    // below, so it may be missing.
    const { receiver, bankName, cardNo } = need(call.body, 'RefunderType', 'receiver', 'bankName', 'cardNo')
    if (order.isRefunding) return fail(RUNNING)
    // Each refund gets the same payee, which the last-details route can later offer again.
    paidWith(order).forEach(one => addRefund(one, { payee: { receiver, bank: (call.body as Payee).bank, bankName, cardNo } }))
    return ok(true)
  },
}
