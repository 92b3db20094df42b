/*
 * Serves the goods that have caps, the orders of the intention type and the signed receipts that
 * such orders call for. A receipt's state is kept on the order itself, while its pictures are kept
 * here by order id. Handing one in sets it under review, and the list, the detail and the overdue
 * check all read that same state.
 */
import dayjs from 'dayjs'
import { cartLine } from '../cart/lines'
import { holdsWord, isAmong, needTexts } from '../fields'
import { orderAsked, orderToChange } from '../orders/access'
import { OrderStatus, OrderType, type Order } from '../orders/order'
import { companyBankAccountInfo } from '../payment/companyAccount'
import { patternOf } from '../payment/pattern'
import { records } from '../records'
import { need, ok, paged, Refusal, type Routes } from '../service'
import { capsOf } from '../stores/caps'
import { cartKind, cartOf } from '../stores/carts'
import { needCustomer } from '../stores/customers'
import { goods } from '../stores/goods'
import { orders, ordersOf } from '../stores/orders'

/**
 * notSubmitted is never stored here. An order without a receipt has no status and shows 0 in its
 * row, and 4 serves only as the value that the list's filter compares with.
 */
const ReceiptStatus = { underReview: 1, passed: 2, rejected: 3, notSubmitted: 4 }
/** So long after an order its receipt must have passed. */
const RECEIPT_DUE_DAYS = 14

/** By order, the pictures that were handed in here. */
const receiptPictures = records(() => new Map<string, string[]>())

const isIntention = ({ orderType }: Order) => orderType === OrderType.intention
/**
 * Relies on the order of the numbers in OrderStatus: every status from paid up to completed
 * counts, with both ends included.
 */
const wantsReceipt = ({ status }: Order) => status >= OrderStatus.paid && status <= OrderStatus.completed

/**
 * diff counts whole days and drops the rest, so an order of 13 days and 23 hours is not overdue
 * yet, and one of exactly 14 days is. A receipt under review does not stop the clock, only a
 * passed one does.
 */
const isOverdue = (order: Order) =>
  isIntention(order) && wantsReceipt(order) && order.returnReceiptStatus !== ReceiptStatus.passed && dayjs().diff(order.createTime, 'day') >= RECEIPT_DUE_DAYS

/**
 * Statuses numbered above closed are all reported as closed, which is what Math.min is for.
 */
const rowOf = (order: Order) => ({
  orderId: order.id,
  orderNo: order.orderNo,
  specialDrugsOrderStatus: Math.min(order.status, OrderStatus.closed),
  customerId: order.customerId,
  customerName: needCustomer(order.customerId).name,
  actualAmount: order.fee.actualAmount,
  createTime: order.createTime,
  invoiceType: order.invoiceType,
  invoiceCustomerId: order.invoiceCustomerId,
  isUploadReturnReceipt: wantsReceipt(order),
  returnReceiptStatus: order.returnReceiptStatus ?? 0,
})

/** Special preparations, from a customer's cart of them to the signed receipt of their order. */
export const routes: Routes = {
  'GET /query/commodity/psychiatric-anesthesia-commodities': ({ query }) => {
    const { id: customerId } = needCustomer(query.customerId)
    const cart = cartOf(customerId, cartKind.intention)
    return ok(goods.current.filter(({ caps }) => caps).map(drug => {
      // The cart line's commodityId and agentPrice are renamed to id and price. Goods that are not
      // in the cart get a line with quantity 0, and the fields of capsOf come last, so they win
      // where names are equal.
      const { commodityId: id, agentPrice: price, ...line } = cartLine(drug, cart.get(drug.id) ?? 0, customerId)
      return { id, price, ...line, ...capsOf(drug, customerId) }
    }))
  },

  'GET /query/order/order/is-no-receipt': ({ query }) => {
    const { customerId } = need(query, 'customerId')
    // One overdue order is enough. The search covers all orders of the customer, not just those of
    // the salesman who asks.
    return ok(orders.current.some(order => order.customerId === customerId && isOverdue(order)))
  },

  'GET /query/order/order/customer-specialdrugs-orders': ({ query, user }) => {
    // The filters work on finished rows, so they compare the same values that the app sees. For
    // the receipt filter an order that wants no receipt passes false in place of a status, and one
    // that still owes its receipt passes 4, since its 0 is falsy.
    const found = ordersOf(user!).filter(isIntention).map(rowOf).filter(row =>
      holdsWord(query.CustomerName, row.customerName) &&
      isAmong(query.SpecialDrugsOrderStatus, row.specialDrugsOrderStatus) &&
      isAmong(query.ReturnReceiptStatus, row.isUploadReturnReceipt && (row.returnReceiptStatus || ReceiptStatus.notSubmitted)),
    )
    return paged(found, query)
  },

  'GET /query/pay/bank-account': () => ok({ ...companyBankAccountInfo, qrCodeImgUrl: patternOf(companyBankAccountInfo.cardNo) }),

  'GET /query/person/customer-return-receipt/detail': call => {
    // An order without a receipt gets status 0 here. That also decides the pictures: null at 0,
    // otherwise those handed in or, when none were handed in here, a sample.
    const { id, customerId, returnReceiptStatus: auditStatus = 0, receiver, fee, lines } = orderAsked(call)
    return ok({
      auditStatus,
      remark: auditStatus === ReceiptStatus.rejected ? '回执单上没有客户的签字，请补签后重新上传' : '',
      receivingAddress: receiver.areaName + receiver.street,
      customerName: needCustomer(customerId).name,
      contactsPhone: receiver.phone,
      actualAmount: fee.actualAmount,
      commodities: lines,
      returnReceiptImages: receiptPictures.current.get(id) ?? (auditStatus ? ['/papers/receipt.svg'] : null),
    })
  },

  'POST /usecase/person/customer-return-receipt/create': call => {
    const order = orderToChange(call, 'orderId', OrderStatus.paid, OrderStatus.shipped, OrderStatus.completed)
    // Passes when there is no receipt yet or the last one was rejected. One that is under review
    // or has passed cannot be replaced.
    if (order.returnReceiptStatus && order.returnReceiptStatus !== ReceiptStatus.rejected) throw new Refusal('回执单已提交，请勿重复提交')
    // Comes before the change of status, so that if reading the pictures throws, the order is left
    // as it was. New pictures take the place of those that were rejected.
    receiptPictures.current.set(order.id, needTexts(call.body, 'returnReceiptImages'))
    order.returnReceiptStatus = ReceiptStatus.underReview
    return ok()
  },
}
