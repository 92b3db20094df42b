/*
 * Maps each order button to what a tap on it does: open a page, show a popup, or ask the user and
 * then write to the server. Handlers that write ask first and stop at a no. Refunds and the dealer
 * discount describe their write through `changing`, which keeps the page open and reloads the
 * order, while the receipt describes its own, because it closes the page afterwards. Everything a
 * handler needs from its screen comes in through `Place`, so the same handler serves both apps and
 * branches on `host.app` where they differ.
 */
import { toast } from '@/core/feedback/toast'
import { overThePage } from '@/core/pages/backFirst'
import type { Host } from '@/core/screen/host'
import { pause } from '@/core/screen/pause'
import type { WriteHow } from '@/core/screen/writes'
import { LogisticsType } from '@/features/delivery/parcels/records'
import { orderEndpoints as endpoints } from '../endpoints'
import type { Agreement } from '../guarantee/records'
import { BY_TRANSFER, type AnyOrder } from '../records'
import { asRefund, withGroup } from '../refunds/writes'
import { APPLY_FOR_INVOICE, getInvoiceStateTxt, hasOpenClaim, paidOnline, type OrderButtonKey } from './getOperatingButton'

/**
 * Only the agreement brings data along; the other kinds need nothing beyond the order.
 */
export type Popup = { kind: 'invoice' | 'download' } | { kind: 'agreement'; agreement: Agreement }

/** The screen on which a button was tapped. */
export interface Place {
  host: Host
  /** The order has changed: the screen loads it anew. */
  update(id: string): Promise<unknown>
  /**
   * The invoice handler awaits what this returns, so a promise given back here keeps that button's
   * handler running until it settles.
   */
  showPopup(popup: Popup): unknown
}

/** How long the page stays open after "收货成功". */
const leavesAfterMs = { framework: 800, main: 2_000 }

/** These may change the order. All others only lead on. */
export const writingButtons: readonly OrderButtonKey[] = ['ConfirmReceipt', 'CancelOrder', 'RequestRefund', 'DealersOffer']

/** What each button does. It is over when the order on the screen is true again. */
export const handlers: Record<OrderButtonKey, (order: AnyOrder, place: Place) => unknown> = {
  // The id travels as `OrderId`, the name under which these pages are opened. In the framework app
  // both pages get the same extra parameters; in the main app each gets its own.
  ImmediatePayment({ id: OrderId, orderPayType }, { host }) {
    const isTransfer = orderPayType === BY_TRANSFER
    if (host.app === 'framework') host.open(isTransfer ? 'BankPay' : '/SelectPay', { OrderId, payType: 1, go: 1 })
    else if (isTransfer) host.open('BankPay', { OrderId })
    else host.open('/SelectPay', { OrderId, isMaterialStoreCity: false })
  },

  async ConfirmReceipt({ id }, { host }) {
    const isMain = host.app === 'main'
    if (!(await host.confirm({ title: isMain ? '' : '确认收货', message: '是否确认收货？' }))) return
    // The write has its own settings rather than those of `changing`: a success leads away from
    // the page, so the order is announced as changed and not reloaded here.
    await host.write(endpoints.USECASE_ORDER_RECEIVING, { orderId: id }, {
      repeatable: true,
      settles: true,
      subject: id,
      masks: true,
      changed: () => host.announce('orderChanged', { id }),
      async done(_, hasGoneOn) {
        toast('收货成功')
        // The checks for leaving come after this pause, since what the user does during it decides
        // whether the page may close.
        await pause(leavesAfterMs[host.app])
        // If the user has opened its logistics or begun its invoice meanwhile, he stays on the order.
        if (host.isOnTop() && !hasGoneOn && !overThePage().length) host.back({ refresh: isMain })
        // Sent whether or not the page was closed, so the list is refreshed even if the user stays
        // on the order.
        if (isMain) host.announce('refreshOrderList', {})
      },
    })
  },

  async Invoice(order, { host, showPopup }) {
    const { id, customerId } = order
    // With `||` an empty id also falls through to the order's own: '' and 'i' give 'i'.
    const invoiceCustomerId = order.invoiceCustomerId || order.orderInvoiceCustomerId
    // Any state but the one that invites an application leads to the existing invoice, without a
    // request.
    if (getInvoiceStateTxt(order) !== APPLY_FOR_INVOICE) return host.open('LookInvoiceInfo', { id, customerId, invoiceCustomerId })
    if (host.app === 'framework') {
      const check = await host.waitFor(host.ask(endpoints.INVOICING_FOUNDATION_VERIFY, { orderId: id }))
      if (!check.success) return
      // Only an explicit false stops here. An answer without data goes on to the popup.
      if (check.data?.success === false) return toast(check.data.errorMsg ?? '')
    }
    await showPopup({ kind: 'invoice' })
  },

  ViewLogistics: ({ id }, { host }) => host.open('ViewLogistics', host.app === 'main' ? { id } : { id, from: 'OrderLogistics' }),

  CompensationDamages(order, { host }) {
    const { id: orderId, orderNo, customerId, customerName, damageCompensationId, isJvrOrigin } = order
    // An order with an open claim leads to that claim; otherwise a new one is begun, with customer
    // and order already chosen. In the tests `processingStatus` 3 takes the first way and 2 the
    // second.
    if (hasOpenClaim(order)) host.open('CompensationDetails', { id: damageCompensationId!, isJvrOrigin })
    else host.open('OrderAfterSales', { isJump: true, checkCustomer: { customerId, customerName }, checkOrder: { orderId, orderNo } })
  },

  ReceiptForm: ({ id }, { host }) => host.open('ReceiptDetail', { id }),

  async ViewGuaranteeAgreement({ id }, { host, showPopup }) {
    const answer = await host.waitFor(host.ask(endpoints.GET_ORDER_GUARANTEE_ORDER_PROTOCOL, { orderId: id }))
    // A success without data still opens the popup, with an empty agreement; a failure opens none.
    if (answer.success) showPopup({ kind: 'agreement', agreement: answer.data ?? {} })
  },

  // Either refunds at once or hands over to the cancel page. With 5 paid by 微信 the user confirms
  // and the refund is requested; with 5 paid by 余额支付, or nothing paid, the page opens and nothing
  // is written here.
  async CancelOrder(order, place) {
    const { host } = place
    // Asked before the ways part, so in the framework app it precedes both the refund and the
    // cancel page.
    if (host.app === 'framework' && order.isMulitPay && !(await host.confirm(groupWarning(order)))) return
    const goesBackByItself = !!order.completedAmount && paidOnline.includes(order.payMethodName ?? '')
    if (!goesBackByItself) return host.open('CancelOrder', withGroup(host, order))
    if (await host.confirm({ title: '', message: '是否取消订单？' })) await applyRefund(order, place)
  },

  // Passes the bare id, without the group fields that `CancelOrder` adds.
  CancelDeclaration: ({ id }, { host }) => host.open('CancelOrder', { id }),

  async RequestRefund(order, place) {
    if (await place.host.confirm({ title: '是否确认申请退款？', message: '（退款金额将原路返回）' })) await applyRefund(order, place)
  },

  FirstCampLogistics: ({ id }, { host }) =>
    host.open('ViewLogistics', { id, from: 'PaperFirstCamp', isFirstCampInfo: true, logisticsType: LogisticsType.papersWithOrder }),

  ProfileDownload: (_, { showPopup }) => showPopup({ kind: 'download' }),

  async DealersOffer({ id }, place) {
    const { host } = place
    if (!(await host.confirm({ title: '申请经销商优惠', message: '申请优惠后，该订单将以经销商优惠后价格进行支付，请确认是否继续？' }))) return
    await host.write(endpoints.USECASE_ORDER_APPLY_FOR_DEALER_DISCOUNT, { orderId: id }, changing(id, place, '申请成功'))
  },
}

/**
 * The count is that of the related orders in the record, and 0 if the list is missing.
 */
const groupWarning = ({ mulitCustomerOrderRelateOrderBaseInfo: related }: AnyOrder) => ({
  title: '温馨提示',
  message: `当前订单为多门店下单订单，且选择一起支付，取消当前订单会一起取消本次关联的其他订单，共${related?.length ?? 0}个。`,
  confirmText: '一起取消',
  cancelText: '暂不取消',
})

/**
 * Shared by cancelling and by requesting a refund, which differ only in their question. The caller
 * must have asked already.
 */
const applyRefund = (order: AnyOrder, place: Place) =>
  place.host.write(endpoints.USECASE_ORDER_APPLY_REFUND, withGroup(place.host, order), asRefund(changing(order.id, place, '操作成功')))

/** A write whose page stays. After a success its button is held until the order has been loaded anew. */
export function changing(id: string, { host, update }: Place, success: string): WriteHow<unknown> {
  // Carries the reload from `changed` to `done`, so that the order is loaded once and `done` can
  // wait for that same load.
  let shown: unknown
  return {
    subject: id,
    masks: true,
    // A page that is no longer on top does not reload itself; it tells the other screens by
    // announcement instead.
    changed: () => (shown = host.isOnTop() ? update(id) : host.announce('orderChanged', { id })),
    async done() {
      toast(success)
      await shown
    },
  }
}
