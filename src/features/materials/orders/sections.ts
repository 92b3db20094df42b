/*
 * Builds the sections of a material order's detail from the builders in the orders feature, then
 * drops the rows that don't apply, by their exact label. Without a fee the amounts are an empty
 * list.
 */
import type { Fact } from '@/features/orders/blocks/facts'
import { freight, goodsAmountOf, total, whole } from '@/features/orders/detail/amounts'
import { invoiceShipping, orderNumbers, paymentFacts } from '@/features/orders/detail/sections'
import { BuyerType, type OrderDetailRecord, type PaymentRecord } from '@/features/orders/records'

const PAID_IN_PART = 2

const without = (label: string, rows: Fact[]) => rows.filter(row => row.label !== label)

/** What the detail of an order of materials tells, section by section. It has no invoice, and lists no discounts. */
export function materialSections(order: OrderDetailRecord, payments: readonly PaymentRecord[]) {
  const { fee } = order
  // Only a customer's order with a discount has its payable amount struck: 12 with 1.8 off gives
  // '¥ 12'.
  const struck = order.buyerType === BuyerType.customer && fee?.allDiscountAmount ? `¥ ${whole(fee.payableAmount)}` : undefined
  // A part payment needs its history even when it is the only one so far.
  const hasHistory = (payments.length > 1 || order.orderPayStatus === PAID_IN_PART) && order.orderVirtualStatus !== '已关闭'
  return {
    shipping: without('发票', invoiceShipping(order)),
    amounts: fee
      ? [
          { label: '商品金额', value: `￥${goodsAmountOf({ ...order, fee })}` },
          freight(fee.payableFreight),
          { ...total('实付金额', `¥ ${whole(fee.actualAmount)}`), struck },
        ]
      : [],
    numbers: without('付款方', orderNumbers(order, payments, 'main')),
    history: hasHistory ? paymentFacts(order, payments) : [],
  }
}
