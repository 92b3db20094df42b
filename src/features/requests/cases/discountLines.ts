/*
 * Turns an order's discount case into label and value rows. The three heading rows come first;
 * without a fee record the list ends there. With one, order amount, dealer discount and paid
 * amount always follow, while the other discounts drop out when zero or absent.
 */
import type { Line } from '@/core/values/segments'
import type { OrderDetailRecord, OrderFee } from '@/features/orders/records'
import { red } from '../frame/steps'

type Case = Pick<OrderDetailRecord, 'customerName' | 'createTime' | 'orderNo' | 'fee'>

/**
 * Math.abs drops a sign the amount may already have, so 3.25 and -3.25 both give "-3.25"; an
 * absent amount gives "-0".
 */
const less = (amount = 0) => `-${Math.abs(amount)}`

/** What an approver needs to know of the order. */
export const discountLines = ({ customerName, createTime, orderNo, fee }: Case): [string, Line][] => [
  ['门店名称：', customerName],
  ['下单时间：', createTime],
  ['订单编号：', orderNo],
  ...(fee ? amountLines(fee) : []),
]

/** The amounts stand as the server sends them. */
function amountLines(fee: OrderFee): [string, Line][] {
  const others = { '换购优惠：': fee.exchangeDiscount, '订单满换优惠：': fee.orderExchangeDiscountAmount, '充值返还优惠：': fee.paidBalanceReturnAmount }
  return [
    ['订单金额：', String(fee.payableAmount ?? '')],
    ['经销商优惠：', less(fee.dealersOfferAmount)],
    ...Object.entries(others).flatMap(([label, amount]): [string, Line][] => (amount ? [[label, less(amount)]] : [])),
    ['实付金额：', [red(String(fee.actualAmount ?? ''))]],
  ]
}
