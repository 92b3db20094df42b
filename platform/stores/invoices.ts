import { statusNames, type Order } from '../orders/order'
import { orderId } from '../orders/seeds'
import { records } from '../records'
import { needCustomer } from './customers'
import { InvoiceType, invoiceTypeNames, titleFor, type Title } from './titles'

export const ApplyStatus = { none: 1, pending: 2, issued: 3, rejected: 4 } as const
export const ReopenStatus = { none: 0, pending: 1, confirmed: 2, refused: 3 } as const

/** The titles that orders were applied for with, by the order's id. Any other order has its invoice customer's. */
export const appliedTitles = records(() => new Map<string, Title>())

/** The requests for a new invoice, by the order's id. */
export const reissues = records(
  () => new Map<string, { status: number; reason?: string }>([[orderId(10), { status: ReopenStatus.refused, reason: '抬头与营业执照不一致' }]]),
)

export function invoiceDataOf(order: Order, invoiceType = order.invoiceType) {
  const { address, phone, ...title } = appliedTitles.current.get(order.id) ?? titleFor(needCustomer(order.invoiceCustomerId), invoiceType).title
  return {
    ...title,
    orderNo: order.orderNo,
    orderStatusText: statusNames[order.status],
    createTime: order.createTime,
    invoiceTypeText: invoiceTypeNames[invoiceType],
    consigneeAddress: address,
    consigneePhone: phone,
  }
}

/** A VAT invoice is on paper and comes by post; an electronic one for the goods that can't be on it goes with it. */
export function issuedInvoices(number: string, invoiceType: number, origin: string) {
  const invoice = (place: number, type: number) => ({
    invoiceNo: `2633${number.slice(-7)}${place}`, invoiceType: type, invoiceTypeText: invoiceTypeNames[type], status: 1,
  })
  const picture = `${origin}/papers/invoice.svg`
  const electronic = { ...invoice(1, InvoiceType.plain), invoiceURL: picture }
  return invoiceType === InvoiceType.dedicated ? [invoice(2, invoiceType), electronic] : [{ ...electronic, invoiceImgURL: picture }]
}
