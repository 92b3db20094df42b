/*
 * Decides which buttons an order in the list offers, in the order they are shown. The status is
 * judged first and leads to a lone cancel, to nothing, or to up to three actions, of which the
 * last takes its label and tone from the receipt's state.
 */
import { BACK_TYPE, ORDER_TYPE } from '@/features/orders/records'
import type { IntentionOrder } from './records'

export interface OrderAction {
  does: 'cancel' | 'trace' | 'applyForInvoice' | 'viewInvoice' | 'receipt'
  label: string
  tone?: 'brand' | 'warn' | 'bad'
}

const receipts: Partial<Record<number, Omit<OrderAction, 'does'>>> = {
  [BACK_TYPE.NOSUBMITTE]: { label: '上传回执单', tone: 'brand' },
  [BACK_TYPE.UNAUDIT]: { label: '回执单审核中', tone: 'warn' },
  [BACK_TYPE.PASSED]: { label: '查看回执单' },
  [BACK_TYPE.REJECTED]: { label: '修改回执单', tone: 'bad' },
}

/** Unlike an order's detail, the list doesn't ask who has placed it. */
export function actionsOf({ specialDrugsOrderStatus: status, invoiceType, returnReceiptStatus, isUploadReturnReceipt }: IntentionOrder): OrderAction[] {
  if (status === ORDER_TYPE.WAITE_MONEY) return [{ does: 'cancel', label: '取消报单' }]
  const isShipped = status === ORDER_TYPE.WAITE_RESAVE || status === ORDER_TYPE.FINISHED
  if (!isShipped && status !== ORDER_TYPE.WAITE_SEND) return []

  // A missing, null or 0 state counts as not submitted, and then only `isUploadReturnReceipt`
  // brings the button. Any other state needs no flag: 3 alone gives '修改回执单'. A state that
  // `receipts` lacks adds nothing.
  const receipt = (returnReceiptStatus || isUploadReturnReceipt) && receipts[returnReceiptStatus || BACK_TYPE.NOSUBMITTE]
  return [
    ...(isShipped ? [{ does: 'trace', label: '查看物流' } as const] : []),
    invoiceType === 0 ? { does: 'applyForInvoice', label: '申请开票' } : { does: 'viewInvoice', label: '查看发票' },
    ...(receipt ? [{ does: 'receipt', ...receipt } as const] : []),
  ]
}
