import dayjs from 'dayjs'
import { feeOf, type Fee } from '../orders/fee'
import { total, type OrderLine } from '../orders/lines'
import { materialSeeds } from '../orders/materialSeeds'
import { BuyerType, isOfMaterials, OrderStatus, OrderType, type Order, type Refund } from '../orders/order'
import { orderId, seeds, type Seed } from '../orders/seeds'
import { longId, records } from '../records'
import { Refusal } from '../service'
import { now, TIME } from '../times'
import { addressesOf, type Address } from './addresses'
import { addBill, closeBill, findBill, PaidBy, PayType, type BillTerms, type Payment } from './bills'
import { areaNameOf, customerNamed, customersOf, needCustomer } from './customers'
import { takeStock } from './goods'
import { ApplyStatus } from './invoices'
import { salesmanNamed, type Salesman } from './salesmen'

/** What is not said follows from the customer and the lines. */
export type NewOrder = Pick<Order, 'customerId' | 'salesmanId' | 'lines'> & Partial<Omit<Order, 'fee'>> & { fee?: Partial<Fee>; bill?: Partial<BillTerms> }

/** Both in the order in which they came. */
export const orders = records((): Order[] => [])
export const refunds = records((): Refund[] => [])

export const orderById = (id: unknown) => orders.current.find(order => order.id === id)

/** For a request that names it: the server refuses an id that it doesn't know. */
export function needOrder(id: unknown): Order {
  const order = orderById(id)
  if (!order) throw new Refusal('订单不存在')
  return order
}

/** Those that he placed for customers and those of the customers whom he sees, the newest first. */
export function ordersOf(user: Salesman): Order[] {
  const customerIds = new Set(customersOf(user).map(({ id }) => id))
  return orders.current.filter(order => !isOfMaterials(order) && (order.salesmanId === user.id || customerIds.has(order.customerId))).sort(newestFirst)
}

export const materialOrdersOf = (user: Salesman) => orders.current.filter(order => isOfMaterials(order) && order.salesmanId === user.id).sort(newestFirst)

export function refundsOf(user: Salesman, among = ordersOf): Refund[] {
  const orderIds = new Set(among(user).map(({ id }) => id))
  return refunds.current.filter(refund => orderIds.has(refund.orderId)).sort(newestFirst)
}

const newestFirst = (one: Order | Refund, other: Order | Refund) => other.createTime.localeCompare(one.createTime) || other.id.localeCompare(one.id)

export const groupOf = (order: Order) => (order.groupId ? orders.current.filter(({ groupId }) => groupId === order.groupId) : [order])
export const paidWith = (order: Order) => (order.isMulitPay ? groupOf(order) : [order])
export const amountPaid = ({ payments }: Order) => total(payments.map(({ amount }) => amount))

/** A submitted cart: an unpaid order that the cashier finds by its id. Its goods leave the stock. */
export const addOrder = (draft: NewOrder): Order => addOrders([draft])[0]!

/** A cart submitted for several stores. Where they are paid together, the id of any of them pays all. */
export function addOrders(drafts: NewOrder[], isMulitPay = false): Order[] {
  const group = drafts.length > 1 && { groupId: orderId(orders.current.length + 1), isMulitPay }
  const added = drafts.map(draft => keep({ ...draft, ...group }))
  added.forEach((order, place) => {
    openBill(order, drafts[place]!.bill)
    moveStock(order.lines, 1)
  })
  return added
}

/** Cancels it: it can't be paid any more, and its goods are back in the stock. */
export function closeOrder(order: Order) {
  order.status = OrderStatus.closed
  closeBill(PayType.order, order.id)
  moveStock(order.lines, -1)
}

/** Of the whole order, unless the particulars say otherwise. */
export function addRefund(order: Order, particulars: Partial<Refund> = {}): Refund {
  const refund: Refund = {
    id: longId(83, refunds.current.length + 1),
    orderId: order.id,
    createTime: now(),
    status: '退款中',
    amount: amountPaid(order) || order.fee.actualAmount,
    lines: order.lines,
    ...particulars,
  }
  refunds.current.push(refund)
  if (refund.status === '退款中' && order.status <= OrderStatus.paid) {
    order.isRefunding = true
    closeBill(PayType.order, order.id, '订单退款中，不能支付')
  }
  return refund
}

/** Makes it payable at what it costs now. */
export function openBill(order: Order, terms?: Partial<BillTerms>) {
  const all = paidWith(order)
  const bill = addBill({
    payType: PayType.order,
    id: order.id,
    amount: total(all.map(({ fee }) => fee.actualAmount)),
    onTransfer: () => all.forEach(one => (one.orderPayType = PaidBy.transfer)),
    onPayment: take,
    ...terms,
  })
  bill.payments.forEach(payment => take(payment, false))

  function take(payment: Payment, isSettled: boolean) {
    const { paidBy, amount, time, number } = payment
    for (const one of all) {
      const share = all.length > 1 ? one.fee.actualAmount : amount
      one.orderPayType = paidBy
      one.payments.push({ orderPayType: paidBy, amount: share, time: dayjs(time).format(TIME), serialNumber: number })
      if (isSettled) settle(one)
      if (one !== order) findBill(PayType.order, one.id)?.payments.push(payment)
    }
  }
}

/** Paid in full. The invoice that was chosen with it is on its way now. */
function settle(order: Order) {
  order.status = OrderStatus.paid
  if (order.invoiceType) order.invoiceApplyStatus = ApplyStatus.pending
}

const moveStock = (lines: OrderLine[], way: 1 | -1) => lines.forEach(({ commodityId, buyCount }) => takeStock(commodityId, way * buyCount))

function receiverAt(customerId: string): Order['receiver'] {
  const customer = needCustomer(customerId)
  return { name: customer.contact, phone: customer.phone, areaName: areaNameOf(customer), street: customer.street }
}

/** What makes an order one of materials, for the salesman whose address this is. */
export const toOwnAddress = ({ salesmanId, receivingMan, phone, areaName, address }: Address) =>
  ({ customerId: '', salesmanId, buyerType: BuyerType.salesman, receiver: { name: receivingMan, phone, areaName, street: address } })

function keep({ lines, fee, ...draft }: NewOrder): Order {
  const number = orders.current.length + 1
  const { createTime = now(), buyerType = BuyerType.customer } = draft
  const order: Order = {
    id: orderId(number),
    orderNo: `DD${dayjs(createTime).format('YYYYMMDD')}${String(number).padStart(6, '0')}`,
    createTime,
    buyerType,
    status: OrderStatus.unpaid,
    orderType: OrderType.normal,
    orderSource: 1,
    lines: lines.map((line, place) => ({ ...line, id: longId(85, number * 1_000 + place) })),
    fee: feeOf(lines, buyerType === BuyerType.salesman, fee),
    orderPayType: 0,
    payments: [],
    invoiceType: 0,
    invoiceApplyStatus: ApplyStatus.none,
    invoiceCustomerId: draft.customerId,
    receiver: draft.receiver ?? receiverAt(draft.customerId),
    expressCompanyName: '顺丰速运',
    ...draft,
  }
  orders.current.push(order)
  return order
}

/** What became of a seed since it was placed. */
function age(order: Order, { bill, paidInParts = [order.fee.actualAmount], refund }: Seed) {
  const later = (minutes: number) => dayjs(order.createTime).add(minutes, 'minute').format(TIME)
  if (order.status === OrderStatus.unpaid) openBill(order, bill)
  else if (order.status < OrderStatus.closed || refund) {
    const orderPayType = (order.orderPayType ||= PaidBy.weChat)
    order.payments = paidInParts.map((amount, place) => ({
      orderPayType, amount, time: later(5 + place * 30), serialNumber: `42000${order.orderNo.slice(2)}${place}`,
    }))
  }
  if (refund) addRefund(order, { createTime: later(180), ...refund })
}

const before = (hours: number) => dayjs().subtract(hours * 60, 'minute').format(TIME)

records(() =>
  seeds()
    .map(([name, status, hoursAgo, seed]) => {
      const customer = customerNamed(name)
      const salesmanId = seed.by ? salesmanNamed(seed.by).id : customer.salesmanId
      return [keep({ customerId: customer.id, salesmanId, status, createTime: before(hoursAgo), lines: [], ...seed }), seed] as const
    })
    .forEach(([order, seed]) => age(order, seed)),
)

records(() => {
  const own = { ...toOwnAddress(addressesOf(salesmanNamed('李晓梅'))[0]!), expressCompanyName: '平台直配', fee: { payableFreight: 8 } }
  for (const [status, hoursAgo, seed] of materialSeeds()) age(keep({ ...own, status, createTime: before(hoursAgo), lines: [], ...seed }), seed)
})
