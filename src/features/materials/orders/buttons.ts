/*
 * Decides which buttons an order of materials gets, once for its card and once for its detail.
 * Both give a condition for each button to `offered`, which keeps those that hold and adds their
 * labels, so the order of the keys is the order of the buttons. `goesBackByItself` also serves the
 * cancelling, which keeps button and request in step.
 */
import { whichHold } from '@/core/values/whichHold'
import { paidOnline, type OrderButton } from '@/features/orders/actions/getOperatingButton'
import { BuyerType, isIntentionOrder, OrderState, type AnyOrder } from '@/features/orders/records'

const labels = {
  CancelDeclaration: '取消报单',
  RequestRefund: '申请退款',
  CancelOrder: '取消订单',
  ImmediatePayment: '立即支付',
  Refunding: '退款中',
  ViewLogistics: '查看物流',
  ConfirmReceipt: '确认收货',
  BuyAgain: '再次购买',
}

export type ButtonKey = keyof typeof labels

/** From left to right, those whose condition holds. */
const offered = (conditions: Partial<Record<ButtonKey, unknown>>): OrderButton<ButtonKey>[] =>
  whichHold(conditions).map(key => ({ key, label: labels[key], isInert: key === 'Refunding' }))

const isOnline = (way = '') => paidOnline.includes(way)
const hasLeft = (status?: string) => status === '待收货' || status === '已完成'

/**
 * Anything already paid takes the payment button off the card, while the detail keeps it: with 5
 * paid, only the detail offers 立即支付.
 */
export function cardButtons({ orderStatusName: status, buyerType, orderPayTypeName, totalAmountPaid }: AnyOrder) {
  const isOwn = buyerType === BuyerType.salesman
  return offered({
    BuyAgain: isOwn && status !== '待付款',
    ViewLogistics: hasLeft(status),
    ImmediatePayment: isOwn && status === '待付款' && isOnline(orderPayTypeName) && !totalAmountPaid,
  })
}

export function detailButtons(order: AnyOrder, userId?: string) {
  const { orderVirtualStatus: status, isRefunding, payMethodName } = order
  const isOrder = !isIntentionOrder(order)
  // The check of `userId` comes first so that an undefined id can't match an undefined `createBy`.
  const isHis = isOrder && order.buyerType === BuyerType.salesman && !!userId && order.createBy === userId
  const isDue = isHis && status === '待付款' && !isRefunding
  // Name and number must agree that nothing was sent, and an intercepted order doesn't count.
  const isUnsent = status === '待发货' && order.orderStatus <= OrderState.awaitingShipment && !order.isIntercept
  const canGoBack = isHis && isUnsent && order.onlineIsBack && goesBackByItself(order)
  // `canGoBack` leads to either 申请退款 or 退款中, never both, since `isRefunding` decides between them.
  // An order awaiting payment shows 退款中 whoever created it.
  return offered({
    CancelDeclaration: !isOrder && status === '待付款',
    RequestRefund: canGoBack && !isRefunding,
    CancelOrder: isDue,
    ImmediatePayment: isDue && isOnline(payMethodName),
    Refunding: isRefunding && (canGoBack || (isOrder && status === '待付款')),
    ViewLogistics: hasLeft(status),
    ConfirmReceipt: isOrder && status === '待收货',
    BuyAgain: order.orderStatusName !== '待付款',
  })
}

/** Something was paid, in a way that the platform can send back. To cancel such an order is to ask for its refund. */
export const goesBackByItself = ({ completedAmount, payMethodName }: AnyOrder) => !!completedAmount && isOnline(payMethodName)
