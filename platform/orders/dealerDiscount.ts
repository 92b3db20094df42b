import { openBill } from '../stores/orders'
import { feeOf } from './fee'
import { total } from './lines'
import { BuyerType, OrderStatus, type Order } from './order'

/** What a dealer pays of the list price. */
const DEALERS_SHARE = 0.9

/** The salesman buys it at a dealer's prices, once they are approved. */
export function discount(order: Order) {
  const { lines: atFirst, fee, buyerType } = order
  const lines = atFirst.map(line => ({ ...line, actualPrice: Math.min(line.actualPrice, total([line.payablePrice * DEALERS_SHARE])) }))
  Object.assign(order, {
    lines, fee: feeOf(lines, true, { payableFreight: fee.payableFreight }), buyerType: BuyerType.salesman, isApplyDealerDiscount: true,
    beforeDiscount: { lines: atFirst, fee, buyerType },
  })
  openBill(order)
}

/** Refused: it costs what it did before, unless it is paid or cancelled by now. */
export function withdrawDiscount(order: Order) {
  if (!order.beforeDiscount || order.status !== OrderStatus.unpaid) return
  Object.assign(order, order.beforeDiscount, { isApplyDealerDiscount: false, beforeDiscount: undefined })
  openBill(order)
}
