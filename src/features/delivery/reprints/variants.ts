import type { Host } from '@/core/screen/host'
import { OutboundType, PayType } from '@/features/payment/records'
import { openStatuses, ReprintApplyType, statuses, type ApplyTypeName } from './records'

interface Variant {
  title: string
  /** They have a tab of their own, and the button for a new one stands under the list, not in the title bar. */
  hasMailOrders: boolean
  /** Those that the filter offers, and a card colours. */
  statuses: readonly (typeof statuses)[number][]
  /** If not, a card shows the status in the app's own words. */
  showsServersStatus: boolean
  /** A bill alone is paid for at once; else it never waits for a payment. */
  paysForBillAlone: boolean
  heedsReadOnly: boolean
  asksBeforeCancel: boolean
  /** If not, the parcel is followed from its mail order. */
  tracesParcels: boolean
  /** Whether the calendar for finding an order checks the period only when it is confirmed. */
  checksPeriodLate: boolean
  payText: string
  steps: Record<ApplyTypeName, string[]>
  /** From the card of an unpaid application. */
  pay: (host: Host, OrderId: string, outboundType?: ReprintApplyType) => void
  /** From the form. Its steps close behind an application that is made, so that the back key leads to no second one. */
  goOn: (host: Host, OrderId: string, outboundType: ReprintApplyType) => void
}

const payType = PayType.reprint

/** What the reprints of the two applications differ in. */
export const variants: Record<Host['app'], Variant> = {
  framework: {
    title: '出库单',
    hasMailOrders: true,
    statuses: openStatuses,
    showsServersStatus: true,
    paysForBillAlone: false,
    heedsReadOnly: true,
    asksBeforeCancel: true,
    tracesParcels: false,
    checksPeriodLate: false,
    payText: '去支付',
    steps: { outboundBill: ['选择订单', '提交信息'], outboundBillAndInvoice: ['选择订单', '填写信息', '支付差额'] },
    pay: (host, OrderId, outboundType) => host.open('/SelectPay', { OrderId, payType, outboundType, go: 1 }),
    goOn(host, OrderId, outboundType) {
      const overHub = { replace: true, closing: ['/reprintOutboundBillChooseOrder' as const] }
      if (outboundType === ReprintApplyType.outboundBill) host.open('PayResult', { outboundType: OutboundType.mailed, go: 1 }, overHub)
      else host.open('/SelectPay', { OrderId, payType, outboundType, go: 1 }, overHub)
    },
  },
  // This cashier takes the list's place, and opens it anew when it is left.
  main: {
    title: '补打出库单列表',
    hasMailOrders: false,
    statuses,
    showsServersStatus: false,
    paysForBillAlone: true,
    heedsReadOnly: false,
    asksBeforeCancel: false,
    tracesParcels: true,
    checksPeriodLate: true,
    payText: '立即付款',
    steps: { outboundBill: ['选择订单', '填写信息', '支付运费'], outboundBillAndInvoice: ['选择订单', '填写信息', '支付补打差额'] },
    pay: (host, OrderId, outboundType) => host.open('SelectPayNew', { OrderId, payType, outboundType }, { replace: true }),
    goOn: (host, OrderId, outboundType) =>
      host.open('SelectPayNew', { OrderId, payType, outboundType }, { replace: true, closing: ['ReprintOutboundBillChooseOrder', 'ReprintOutboundBill'] }),
  },
}
