/*
 * Serves the lists, counts and details of orders and carries out the changes a user may make to
 * one: confirming receipt, closing, applying for the dealer discount and replacing the guarantee
 * agreement. Lists start from the user's orders, pass one shared filter and are summarised before
 * paging. Routes for a single order fetch it with orderAsked to read it and with orderToChange to
 * alter it, and they refuse before they alter anything.
 */
import { holdsWord } from '../fields'
import { orderAsked, orderToChange } from '../orders/access'
import { amountGuaranteed, detailOf, goodsOf, paidAt, payerOf, paymentsOf, summaryOf } from '../orders/answers'
import { discount } from '../orders/dealerDiscount'
import { total } from '../orders/lines'
import { BuyerType, OrderStatus, type Order } from '../orders/order'
import { fail, need, ok, paged, type Call, type Fields, type Routes } from '../service'
import { customerById, needCustomer } from '../stores/customers'
import { closeOrder, materialOrdersOf, ordersOf, paidWith } from '../stores/orders'
import { fileRequest } from '../stores/requests'

/**
 * With neither bound everything passes, even an order without a time; with one, a missing time
 * fails. The first ten characters are compared as text, both days included: 2024-05-01 23:59 still
 * lies within a range that ends on 2024-05-01.
 */
const isWithin = (time: string | undefined, from: unknown, until: unknown) =>
  (!from && !until) || (!!time && time.slice(0, 10) >= String(from ?? '') && time.slice(0, 10) <= String(until ?? '9999'))

function matches(order: Order, query: Fields) {
  // A filter that is missing, 0 or not a number lets every order through. The status is capped at
  // closed before it is compared, so any higher status is found under closed too.
  const is = (asked: unknown, value: number) => !Number(asked) || Number(asked) === value
  return (
    is(query.orderState, Math.min(order.status, OrderStatus.closed)) &&
    is(query.buyerType, order.buyerType) &&
    is(query.orderType, order.orderType) &&
    (!query.CustomerId || query.CustomerId === order.customerId) &&
    holdsWord(query.orderNo, order.orderNo) &&
    holdsWord(query.customerName, customerById(order.customerId)?.name ?? '') &&
    isWithin(order.createTime, query.orderStartTime, query.orderEndTime) &&
    isWithin(paidAt(order), query.payStartTime, query.payEndTime)
  )
}

const list = ({ query, user }: Call) => paged(ordersOf(user!).filter(order => matches(order, query)).map(summaryOf), query)

export const routes: Routes = {
  'GET /query/order/orderapp/order-bus-list': list,
  'GET /query/order/orderapp/order-app-list': call => {
    // Makes the customer compulsory, since the shared filter would skip a missing CustomerId and
    // list the orders of all the user's customers.
    need(call.query, 'CustomerId')
    return list(call)
  },
  'GET /query/order/orderapp/material-order-bus-list': ({ query, user }) =>
    paged(materialOrdersOf(user!).filter(order => matches(order, query)).map(summaryOf), { pageIndex: query.Pageindex, pageSize: query.Pagesize }),
  'GET /query/order/orderapp/bus-order-app-total-statistics': ({ user }) => {
    const count = (status: OrderStatus) => ordersOf(user!).filter(order => order.status === status).length
    return ok({ awaitPayCount: count(OrderStatus.unpaid), awaitExwarehouseCount: count(OrderStatus.paid), awaitReceivingCount: count(OrderStatus.shipped) })
  },

  'GET /query/order/orderapp/order-app-detail': call => ok(detailOf(orderAsked(call))),
  'GET /query/pay/order-pay-recored': call => ok(paymentsOf(orderAsked(call))),
  'GET /query/order/serviceorder-returnofmoney/getreturnofmoney': call => ok(orderAsked(call).fee.returnOfMoney ?? 0),
  'GET /query/order/orderapp/order-app-commoditys': call => ok(goodsOf(orderAsked(call).lines)),
  'POST /usecase/order/order-receiving': call => {
    orderToChange(call, 'orderId', OrderStatus.shipped).status = OrderStatus.completed
    return ok()
  },
  'POST /usecase/pay/order/close': call => {
    const order = orderToChange(call, 'id', OrderStatus.unpaid)
    // An order can still be unpaid with part of its money received, so the status alone doesn't
    // allow closing: one payment or a running refund sends the user to the refund instead.
    if (order.payments.length || order.isRefunding) return fail('订单已有付款，请申请退款')
    // Closes each order that paidWith returns, not just the one named.
    paidWith(order).forEach(closeOrder)
    return ok(true)
  },

  'GET /query/basics/division/is-dealers-offer': ({ query }) => ok(!!need(query, 'divisionId')),
  'POST /usecase/order/submit/apply-for-dealer-discount': call => {
    const order = orderToChange(call, 'orderId', OrderStatus.unpaid)
    // An order whose buyer type is no longer customer counts as having applied. The check comes
    // before the discount, and the request is filed last, once the discount has gone through.
    if (order.buyerType !== BuyerType.customer) return fail('该订单已申请经销商优惠')
    discount(order)
    fileRequest('JXSYH', call.user!, { orderId: order.id })
    return ok()
  },

  'GET /query/order/guaranteeorder/guarantee-order-protocol': call => {
    const order = orderAsked(call)
    if (!order.guarantee) return fail('该订单不是担保订单')
    // '2024-05-06 10:20:30' splits into four pieces and gives 2024, 5 and 6; the time becomes NaN
    // and is left out. Further down, a line payable at 120 with an actual price of 100 has a
    // guaranteePrice of 20.
    const [year, month, day] = order.createTime.split(/[- ]/).map(Number)
    return ok({
      year, month, day,
      divisionName: '基层医疗事业部',
      orderNo: order.orderNo,
      payableAmount: total([order.fee.payableAmount, order.fee.payableFreight]),
      actualAmount: order.fee.actualAmount,
      amountGuaranteed: amountGuaranteed(order),
      salesmanName: payerOf(order).name,
      customerName: needCustomer(order.customerId).name,
      guaranteeOrderCommoditys: order.lines.map(line => ({ ...line, guaranteePrice: total([line.payablePrice, -line.actualPrice]) })),
    })
  },
  'POST /usecase/order/guaranteeorder/modify-guarantee-order-protocol': call => {
    // This is the order's own object, so setting the address on it changes the order without
    // assigning anything back.
    const { guarantee } = orderToChange(call, 'orderId')
    if (!guarantee) return fail('该订单不是担保订单')
    guarantee.securityAgreementUrl = need(call.body, 'securityAgreementUrl').securityAgreementUrl
    return ok()
  },
}
