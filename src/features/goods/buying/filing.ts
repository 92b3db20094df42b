import { PurchaseAuditStatus, type Filing } from '../records'

interface FilingState {
  /** On a card: what it says, and its button. */
  text: string
  button?: string
  /** On the detail's bar, whose button can be tapped where the customer may apply. */
  bar: string
  mayApply?: boolean
}

const notFiled: FilingState = { text: '该商品需要申请备案后才可采购', button: '备案申请', bar: '提交备案申请', mayApply: true }

const states: Record<number, FilingState> = {
  [PurchaseAuditStatus.underReview]: { text: '已提交申购备案申请，平台会尽快为您审核', button: '审核中', bar: '备案申请审核中' },
  [PurchaseAuditStatus.rejected]: { text: '审核驳回，请根据审核意见修改', button: '重新提交', bar: '申请被驳回，请重新提交', mayApply: true },
  [PurchaseAuditStatus.expired]: { text: '该商品申购备案已失效', button: '重新申请', bar: '备案已失效，请重新申请', mayApply: true },
  [PurchaseAuditStatus.withAssistant]: { text: '审核驳回，请联系事业部总部销售助理处理', bar: '请联系事业部销售助理处理' },
}

/** What stands between the customer and goods that must be filed for; nothing once he is filed. */
export const openFiling = ({ isPurchaseRequired, purchaseAuditStatus }: Filing): FilingState | undefined =>
  isPurchaseRequired && purchaseAuditStatus !== PurchaseAuditStatus.filed ? (states[purchaseAuditStatus ?? 0] ?? notFiled) : undefined

/** An expired filing is a new one from a card, and a resubmission from the bar. */
export const isResubmit = ({ purchaseAuditStatus }: Filing, from: 'card' | 'bar') =>
  purchaseAuditStatus === PurchaseAuditStatus.rejected || (from === 'bar' && purchaseAuditStatus === PurchaseAuditStatus.expired)
