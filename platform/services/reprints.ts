/*
 * Handles requests to print an outbound bill again, either alone or with a new invoice at changed
 * prices. An application is checked against its order, stored with the amount to pay, and then
 * listed, shown in detail or cancelled by the salesman who made it. Whether a reprint carries
 * repricing decides the rest: its fee, the form of its detail, and whether it has items and an
 * invoice type. Apart from the rounding tolerance, an application whose figures don't agree is
 * refused rather than corrected.
 */
import Big from 'big.js'
import { billOf, billPdf, deliveryLinesOf, hasLeft, SERVICE_CHARGE, summaryOf, TAX_PER_CENT } from '../delivery/outboundBill'
import { holdsWord } from '../fields'
import { orderAsked } from '../orders/access'
import { total } from '../orders/lines'
import { OrderType, type Order } from '../orders/order'
import { fail, need, ok, originOf, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import { closeBill, PayType } from '../stores/bills'
import { invoiceDataOf, issuedInvoices } from '../stores/invoices'
import { needOrder, ordersOf } from '../stores/orders'
import { addReprint, isInvoiced, needOwn, reprints, ReprintStatus, rowOf, uniqueId, type Repricing } from '../stores/reprints'
import { now } from '../times'

/**
 * Charged only for a bill without an invoice; a repriced reprint pays the service charge instead.
 */
const POSTAGE = 8
/**
 * Indexed by the mode number, which starts at 1, so the empty first entry keeps the places right.
 * The invoice types below work the same way.
 */
const modeNames = ['', '按整单金额', '按品种单价', '按部分品种']
const invoiceTypeNames = ['', '电子普通发票', '增值税专用发票']

/**
 * The lookup is tied to the user, so the routes that begin with it work on the salesman's own
 * reprints.
 */
const reprintAsked = ({ query, user }: Call) => needOwn(reprints, user!, need(query, 'replenishPrintOutboundOrderId').replenishPrintOutboundOrderId)

/**
 * Times are compared as text, which works while they are written year first with fixed widths. The
 * defaults leave the range open: '' sorts before everything, and '9' after any year that starts
 * with 2.
 */
const isFound = ({ customerName, orderNo }: ReturnType<typeof summaryOf>, time: string, { condition, startTime = '', endTime = '9' }: Fields) =>
  holdsWord(condition, customerName, orderNo) && time >= String(startTime) && time <= String(endTime)

/**
 * The filter is a sum of flags, and a row passes if its own flag is part of it: 3 lets 1 and 2
 * through but not 4. No filter lets everything through.
 */
const isInSum = (flag: number, sum: unknown) => !sum || (flag & Number(sum)) > 0

function hindrancesOf(order: Order): string[] {
  const isOver = (status: number) => status === ReprintStatus.refused || status === ReprintStatus.cancelled
  // Only reprints with an invoice block another one. A refused or cancelled one no longer counts,
  // so the order can be applied for again.
  const isRepriced = reprints.current.some(({ orderId, repricing, status }) => orderId === order.id && repricing && !isOver(status))
  return [isRepriced && '该订单已申请过补打发票', order.orderType === OrderType.intention && '特药订单不支持补打发票'].filter(reason => reason !== false)
}

/** The server reckons for itself, and takes nothing that the app has reckoned otherwise. */
function repricingIn(detail: Fields, order: Order): Repricing {
  const payee = need(detail, 'payee', 'bankAccount', 'bankName', 'backCardId', 'payeeIdCard', 'payeePhone')
  const { replenishPrintMode, invoiceType, diffAmount } = need(detail, 'replenishPrintMode', 'invoiceType', 'diffAmount')
  const items = ((detail.items ?? []) as Fields[]).map(({ erpDeliveryRowIndex, price, buyCount, total }) =>
    ({ erpDeliveryRowIndex: Number(erpDeliveryRowIndex), price: Number(price), buyCount: Number(buyCount), total: Number(total) }))
  // Counts are added up per delivery line before comparing, because a line may be split over
  // several items: 3 and 4 boxes against 6 delivered make 7 and are refused, though each alone
  // would pass.
  for (const line of deliveryLinesOf(order)) {
    const boxes = items.filter(item => item.erpDeliveryRowIndex === line.erpDeliveryRowIndex).map(item => item.buyCount)
    if (total(boxes) > line.erpBuyCount) throw new Refusal('补打数量超过出库数量')
  }
  // In mode 1 the difference stands for the whole order, so the items need not add up to it. In
  // the other modes 0.05 is allowed for rounding: items of 100.04 pass for a difference of 100,
  // items of 100.06 don't.
  const isOff = replenishPrintMode !== '1' && Math.abs(total(items.map(item => item.total)) - Number(diffAmount)) > 0.05
  // Written as a negated comparison so that a difference that is not a number is refused too; NaN
  // <= 0 would be false and let it pass.
  if (isOff || !(Number(diffAmount) > 0)) throw new Refusal('补打差额有误')
  return { replenishPrintMode: Number(replenishPrintMode), invoiceType: Number(invoiceType), diffAmount: Number(diffAmount), payee, items }
}

function apply({ body, user, headers }: Call, withInvoice: boolean) {
  const id = need(body, 'supplementalPrintDeliveryOrderId', 'detailDto').supplementalPrintDeliveryOrderId
  const detail = (body as { detailDto: Fields }).detailDto
  const order = needOrder(need(detail, 'orderId', 'replenishPrintType').orderId)
  // The id comes from the caller, who can fetch one from unique-identification-id beforehand.
  // Sending the same application twice therefore repeats the id and is stopped here.
  if (reprints.current.some(reprint => reprint.id === id)) return fail('申请已提交，请勿重复提交')
  const [hindrance] = withInvoice ? hindrancesOf(order) : []
  if (hindrance) return fail(hindrance)

  // May throw, and nothing has been stored up to this point, so a refused application leaves no
  // trace.
  const repricing = withInvoice ? repricingIn(detail, order) : undefined
  // The main app, which posts forms, takes the postage of a bill alone at once.
  const postage = headers['content-type']?.includes('json') ? 0 : POSTAGE
  const amount = repricing ? total([repricing.diffAmount, SERVICE_CHARGE]) : postage
  // With nothing to pay, the reprint skips the unpaid state and goes straight to pending. It can
  // then no longer be cancelled, since close-order takes unpaid ones only.
  const status = amount ? ReprintStatus.unpaid : ReprintStatus.pending
  addReprint({ id, orderId: order.id, salesmanId: user!.id, applyTime: now(), repricing, status, amount })
  return ok()
}

function detailOf(call: Call) {
  const { orderId, repricing, amount } = reprintAsked(call)
  const bill = billOf(needOrder(orderId))
  // Without repricing the stored amount is the postage itself, so it is returned under that name.
  if (!repricing) return ok({ ...bill, replenishPrintTypeTxt: '补打出库单', serviceChargeAmount: 0, postage: amount })
  const { replenishPrintMode, invoiceType, diffAmount, payee } = repricing
  // Only the tax is rounded, and the return amount is what remains, so the two add up exactly to
  // the difference. At a rate of 5, a difference of 99.99 gives 4.9995, hence 5.00 tax and 94.99
  // returned.
  const tax = new Big(diffAmount).times(TAX_PER_CENT).div(100).round(2)
  return ok({
    ...bill,
    ...payee,
    replenishPrintTypeTxt: '补打出库单和发票',
    replenishPrintMode,
    replenishPrintModeTxt: modeNames[replenishPrintMode],
    invoiceTypeText: invoiceTypeNames[invoiceType],
    diffAmount,
    actualAmount: amount,
    taxAmount: tax.toNumber(),
    aboutreturnAmount: new Big(diffAmount).minus(tax).toNumber(),
  })
}

export const routes: Routes = {
  'GET /query/order/orderapp/outbound-order-list': ({ query, user }) => {
    need(query, 'type', 'divisionId')
    const rows = ordersOf(user!).filter(hasLeft).map(order =>
      ({ ...summaryOf(order), id: order.id, customerId: order.customerId, paidAmount: order.fee.actualAmount, orderTime: order.createTime }))
    // Filtered before paging, so the pages are cut from the matches alone.
    return paged(rows.filter(row => isFound(row, row.orderTime, query)), query)
  },
  'GET /query/aftersale/supplement-outbound/not-replenishment': call => {
    const reasons = hindrancesOf(orderAsked(call))
    return ok({ isCanReplenishment: !reasons.length, reasons })
  },
  'GET /api/outsourcing/supplemental-print-delivery-order/detail': call => ok({ ...billOf(orderAsked(call)), postage: POSTAGE }),
  'GET /api/outsourcing/erp-delivery/details': call =>
    paged(deliveryLinesOf(orderAsked(call)).filter(line => holdsWord(call.query.erpCommodityName, line.erpCommodityName)), call.query),
  'GET /query/aftersale/orderoutbound/outbound-pdf-by-orderno': call => {
    const { orderNo } = need(call.query, 'orderNo')
    return ok([{ outboundFileName: `出库单${orderNo}`, url: `${originOf(call)}/papers/outbound.pdf?orderNo=${encodeURIComponent(orderNo)}` }])
  },
  'GET /papers/outbound.pdf': ({ query }) => ({ type: 'application/pdf', body: billPdf(String(query.orderNo)) }),

  'GET /usecase/aftersale/supplemental-print-delivery-order/unique-identification-id': () => ok(uniqueId()),
  'POST /usecase/aftersale/supplemental-print-delivery-order/create': call => apply(call, false),
  'POST /usecase/aftersale/supplemental-print-delivery-order/generate': call => apply(call, true),
  'POST /usecase/aftersale/replenish-print-outbound/close-order': ({ body, user }) => {
    const reprint = needOwn(reprints, user!, need(body, 'id').id)
    if (reprint.status !== ReprintStatus.unpaid) return fail('该申请已不能取消')
    // The bill is closed along with the status, so that no open bill is left for a cancelled
    // reprint.
    reprint.status = ReprintStatus.cancelled
    closeBill(PayType.reprint, reprint.id)
    return ok()
  },

  'GET /query/aftersale/supplement-outbound/list': ({ query, user }) => {
    const rows = reprints.current.filter(({ salesmanId }) => salesmanId === user!.id).map(rowOf)
    return paged(rows.filter(row => isFound(row, row.applyTime, query) && isInSum(row.type, query.type) && isInSum(row.status, query.status)), query)
  },
  'GET /query/aftersale/supplement-outbound/app-details': detailOf,
  'GET /query/aftersale/supplement-outbound/commodities': call => {
    const { orderId, repricing } = reprintAsked(call)
    const lines = deliveryLinesOf(needOrder(orderId))
    const rows = (repricing?.items ?? []).map(item => {
      // Uses the row index as a position in the array, so deliveryLinesOf must number its lines
      // from 0 without gaps, in the order it returns them.
      const line = lines[item.erpDeliveryRowIndex]!
      // The item is spread last, so its price and count win over fields of the same name in the
      // line. Big keeps the difference exact, where plain numbers would turn 0.3 - 0.1 into
      // 0.19999999999999998.
      return { ...line, ...item, priceDifference: new Big(item.price).minus(line.erpPrice).toNumber() }
    })
    return paged(rows, call.query)
  },
  'GET /query/aftersale/supplement-outbound/app-invoices': call => {
    const reprint = reprintAsked(call)
    // A reprint of the bill alone has no invoice type and asks for the invoice data with 0.
    const invoiceType = reprint.repricing?.invoiceType ?? 0
    const { taxpayerFormURL, ...data } = invoiceDataOf(needOrder(reprint.orderId), invoiceType)
    return ok({
      ...data, taxpayerFormUrlList: taxpayerFormURL?.split(','), items: isInvoiced(reprint) ? issuedInvoices(reprint.id, invoiceType, originOf(call)) : [],
    })
  },
}
