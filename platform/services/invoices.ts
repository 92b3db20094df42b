/*
 * Handles invoices for an order: whether one can be applied for, the application, its outcome, and
 * asking for an issued one to be made again. The application's state is kept on the order, the
 * title used for it in appliedTitles and a request for reissue in reissues, both by order id.
 * hindranceOf holds the rules for applying, and both the check beforehand and the application
 * itself go through it.
 */
import { isYes } from '../fields'
import { orderAsked } from '../orders/access'
import { OrderStatus, type Order } from '../orders/order'
import { fail, legacyFail, legacyOk, need, ok, originOf, type Fields, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { appliedTitles, ApplyStatus, invoiceDataOf, issuedInvoices, reissues, ReopenStatus } from '../stores/invoices'
import { needOrder, orderById } from '../stores/orders'
import { changeTitle, InvoiceType, titleFor, titleIn } from '../stores/titles'

/**
 * Compared with the order's actualAmount. Exactly 500 is enough, 499.99 is not.
 */
const LEAST_FOR_DEDICATED = 500

/**
 * Gives the reason against applying, or undefined when nothing stands in the way. An application
 * that was rejected does not count as a hindrance, so the salesman can apply again.
 */
function hindranceOf({ status, isRefunding, invoiceApplyStatus }: Order): string | undefined {
  if (status === OrderStatus.unpaid || status >= OrderStatus.closed) return '当前订单状态不能申请开票'
  if (isRefunding) return '订单退款中，不能申请开票'
  return invoiceApplyStatus === ApplyStatus.pending || invoiceApplyStatus === ApplyStatus.issued ? '该订单已申请开票' : undefined
}

export const routes: Routes = {
  'GET /query/aftersale/orderinvoice/invoicing-foundation-verify': call => {
    const errorMsg = hindranceOf(orderAsked(call))
    // A hindrance is an answer here and not an error: the reply itself succeeds and carries
    // success false with the reason.
    return ok({ success: !errorMsg, errorMsg })
  },
  'POST /usecase/aftersale/orderinvoice/apply-orderinvoice': ({ body, user }) => {
    // makeInvoiceType and companyName are demanded as well, though not taken out here. The title
    // is read from the whole body further down.
    const { orderId, customerId, invoiceType, isUpdate } = need(body, 'orderId', 'customerId', 'makeInvoiceType', 'companyName', 'invoiceType', 'isUpdate')
    const order = needOrder(orderId)
    // Checked again, since the order may have changed after the app asked for the verification.
    const hindrance = hindranceOf(order)
    if (hindrance) return fail(hindrance)
    if (Number(invoiceType) === InvoiceType.dedicated && order.fee.actualAmount < LEAST_FOR_DEDICATED) return fail('订单金额不足，不能开具增值税专用发票')

    const title = titleIn(body as Fields, invoiceType)
    // With isUpdate the customer's stored title is changed too. Without it the title serves this
    // order alone.
    if (isYes(isUpdate)) changeTitle(titleFor(needCustomer(customerId), invoiceType), title, user!.name)
    appliedTitles.current.set(order.id, title)
    order.invoiceType = Number(invoiceType)
    // From here on hindranceOf refuses a second application until this one is rejected.
    order.invoiceApplyStatus = ApplyStatus.pending
    return ok()
  },

  'GET /query/aftersale/orderinvoice/coustomer-invoice-apply-status': call => {
    const auditStatus = orderAsked(call).invoiceApplyStatus
    return ok({ auditStatus, reason: auditStatus === ApplyStatus.rejected ? '纳税人识别号与营业执照不一致' : null })
  },
  'GET /query/aftersale/orderinvoice/search-for-order-invoice': call => {
    const order = orderAsked(call)
    const isIssued = order.invoiceApplyStatus === ApplyStatus.issued
    // Undefined when no reissue was asked for, in which case its status and reason are undefined
    // too.
    const reissue = reissues.current.get(order.id)
    return ok({
      orderInvoiceInfo: { ...invoiceDataOf(order), isReopenInvoice: isIssued, reopenInvoiceStatus: reissue?.status, ReasonRejection: reissue?.reason },
      orderInvoiceDetailInfos: isIssued ? issuedInvoices(order.orderNo, order.invoiceType, originOf(call)) : [],
    })
  },
  'POST /api_aftersale/OrderInvoice/ReInvoice': ({ body }) => {
    const { OrderId } = need(body, 'OrderId', 'CustomerId', 'Name', 'OrderInvoiceMediumType', 'OrderInvoiceTitleType')
    // An unknown order is refused here as well, because its status is undefined.
    if (orderById(OrderId)?.invoiceApplyStatus !== ApplyStatus.issued) return legacyFail('该订单尚未开票')
    // Only a pending request blocks a new one. An entry in any other state is overwritten below,
    // together with its reason.
    if (reissues.current.get(OrderId)?.status === ReopenStatus.pending) return legacyFail('重开申请正在审核中')
    reissues.current.set(OrderId, { status: ReopenStatus.pending })
    return legacyOk()
  },
}
