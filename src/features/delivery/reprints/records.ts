export enum ReprintApplyType {
  /** The bill was lost. */
  outboundBill = 1,
  /** Bill and invoice are made out again, at a higher price. */
  outboundBillAndInvoice,
}

/** How the type travels between screens. */
export type ApplyTypeName = keyof typeof ReprintApplyType

export const applyTypeTexts: Record<ApplyTypeName, string> = { outboundBill: '补打出库单', outboundBillAndInvoice: '补打出库单和发票' }

export const applyTypeNameOf = (type?: ReprintApplyType | null): ApplyTypeName =>
  type === ReprintApplyType.outboundBillAndInvoice ? 'outboundBillAndInvoice' : 'outboundBill'

/** Flags: a filter sends the sum of those that it wants. */
export enum ReprintApplyStatus {
  unpaid = 1,
  pending = 2,
  approved = 4,
  refused = 8,
  handled = 16,
  cancelled = 32,
}

/** The statuses of an application that is still somebody's concern. */
export const openStatuses = [
  { value: ReprintApplyStatus.unpaid, text: '待支付', tone: 'bad' },
  { value: ReprintApplyStatus.pending, text: '待审核', tone: 'warn' },
  { value: ReprintApplyStatus.approved, text: '审核通过', tone: 'good' },
  { value: ReprintApplyStatus.refused, text: '审核拒绝', tone: 'bad' },
] as const

export const statuses = [
  ...openStatuses,
  { value: ReprintApplyStatus.handled, text: '已处理', tone: 'plain' },
  { value: ReprintApplyStatus.cancelled, text: '已取消', tone: 'plain' },
] as const

export const openStatus = (status?: ReprintApplyStatus) => openStatuses.find(({ value }) => value === status)

/** What the cards of orders and of applications have in common. */
export interface BillSummary {
  id: string
  orderNo: string
  customerName: string
  url?: string | null
  googsCount: number
  paidAmount: number
}

export interface OutboundOrder extends BillSummary {
  customerId: string
  orderTime: string
}

export interface ReprintApplication extends BillSummary {
  orderId: string
  applyTime: string
  status: ReprintApplyStatus
  statusTxt: string
  type?: ReprintApplyType | null
  /** How it is paid. */
  payType?: number
  hasInvoice?: boolean
  hasLogistics?: boolean
  /** Why it was refused. */
  reason?: string | null
  isReadOnly?: boolean
}
