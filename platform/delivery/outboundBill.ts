/*
 * Derives the warehouse's papers from an order: the bill, its delivery lines, a card summary and a
 * small PDF. Nothing is stored, so the same order and refunds give the same papers each time.
 * Delivery lines keep the index of the order line they come from, which links split batches back
 * to it.
 */
import dayjs from 'dayjs'
import { amountOf } from '../orders/lines'
import { OrderStatus, type Order } from '../orders/order'
import { needCustomer } from '../stores/customers'
import { refunds } from '../stores/orders'
import { DAY } from '../times'

export const SERVICE_CHARGE = 5
export const TAX_PER_CENT = 6
/**
 * Applied after the split into batches: 101 order lines of 10 boxes make 1010 delivery lines, of
 * which the last 11 are dropped.
 */
const MOST_LINES = 999

export const hasLeft = ({ status }: Order) => status === OrderStatus.shipped || status === OrderStatus.completed

/** An order as the warehouse has billed it. */
export const billOf = (order: Order) => ({
  orderId: order.id,
  orderNo: order.orderNo,
  customerId: order.customerId,
  erpCustomerName: needCustomer(order.invoiceCustomerId).name,
  erpDeliveryTime: dayjs(order.createTime).add(3, 'hour').format(DAY),
  consignee: order.receiver.name,
  erpDeliveryAmount: amountOf(order.lines),
  postage: 0,
  serviceChargeAmount: SERVICE_CHARGE,
  taxRate: TAX_PER_CENT,
})

/** A line for each batch. The goods of a very large order come box by box from different ones. */
export function deliveryLinesOf(order: Order) {
  const returned = refunds.current.filter(({ orderId }) => orderId === order.id).flatMap(({ lines }) => lines)
  // Up to 100 order lines, each stays whole as batch 01. Beyond that, a line of 3 boxes becomes
  // three lines of 1, with batches 01 to 03.
  const batchesOf = (boxes: number) => (order.lines.length > 100 ? Array<number>(boxes).fill(1) : [boxes])
  // The row index is given after the cut, so it runs from 0 without gaps, while orderRowIndex
  // repeats for the batches of one line.
  return order.lines
    .flatMap((line, orderRowIndex) =>
      batchesOf(line.buyCount).map((erpBuyCount, batch) => ({
        erpCommodityId: `SP${line.commodityId.slice(-6)}`,
        erpCommodityName: line.commodityName,
        erpCommoditySepc: line.specifications,
        manufacturerName: line.manufacturer,
        url: line.commodityLogo,
        erpBatchNo: `${order.orderNo.slice(4, 8)}${String(batch + 1).padStart(2, '0')}`,
        erpDeliveryNo: `CK${order.orderNo.slice(2)}`,
        orderRowIndex,
        erpPrice: line.actualPrice,
        orginalPrice: line.originalPrice,
        erpBuyCount,
        salesReturnCount: returned.find(({ commodityId }) => commodityId === line.commodityId)?.buyCount ?? 0,
      })),
    )
    .slice(0, MOST_LINES)
    .map((line, erpDeliveryRowIndex) => ({ ...line, erpDeliveryRowIndex }))
}

/** What the card of an order shows, and the card of an application for it. */
export const summaryOf = (order: Order) => ({
  orderNo: order.orderNo,
  customerName: needCustomer(order.customerId).name,
  url: order.lines[0]?.commodityLogo,
  googsCount: order.lines.reduce((sum, { buyCount }) => sum + buyCount, 0),
})

/** One page with the bill's number. */
export function billPdf(orderNo: string): Buffer {
  // A bracket or backslash would upset the PDF string, so only letters, digits and underscores
  // stay. That also leaves plain ASCII, which makes text.length the byte count that /Length needs.
  const text = `BT /F1 20 Tf 60 760 Td (${orderNo.replace(/\W/g, '')}) Tj ET`
  // The position sets the object's number, starting at 1, and references such as 4 0 R rely on it.
  // A new object belongs at the end, or the references must change too.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
  ]
  return Buffer.from(`%PDF-1.4\n${objects.map((body, at) => `${at + 1} 0 obj\n${body}\nendobj\n`).join('')}trailer\n<< /Root 1 0 R >>\n%%EOF`)
}
