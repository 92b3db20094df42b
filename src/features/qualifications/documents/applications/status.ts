/*
 * Derives what the list and the detail show of an application from its type and its states. Paper
 * follows its status through one table of tones and actions, while an electronic application
 * bypasses the table. The payment and refund lines look at the numeric states and the amount paid
 * instead, and undefined from them means that the section has no place on the page.
 */
import { formatPriceText, type Amount } from '@/core/values/money'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { FirstCampApplyType, HandleStatus, PayStatus, type Application, type ApplicationDetail, type ApplicationStatus } from '../records'

type Standing = Pick<Application, 'applyType' | 'showStatusStr'>

export const isPaper = ({ applyType }: Pick<Application, 'applyType'>) => applyType === FirstCampApplyType.paper
export const yuan = (amount: Amount) => `¥${formatPriceText(amount)}`

export type ApplicationAction = '取消申请' | '去支付' | '首营物流' | '资料下载'

/**
 * Keyed by the status type, so a status added there must get its tone and actions here.
 */
const byStatus: Record<ApplicationStatus, { tone: Tone; actions: ApplicationAction[] }> = {
  待支付: { tone: 'bad', actions: ['取消申请', '去支付'] },
  待处理: { tone: 'warn', actions: ['取消申请'] },
  处理中: { tone: 'brand', actions: ['首营物流'] },
  已处理: { tone: 'good', actions: ['首营物流'] },
  已关闭: { tone: 'plain', actions: [] },
}

/**
 * A status the table doesn't know offers no actions instead of failing.
 */
export const actionsOf = (application: Standing): ApplicationAction[] =>
  (isPaper(application) ? (byStatus[application.showStatusStr]?.actions ?? []) : ['资料下载'])

/** The detail's stamp. An electronic application has none. */
export const stampOf = (application: Standing): Tone | undefined => (isPaper(application) ? byStatus[application.showStatusStr]?.tone : undefined)

/**
 * Goes by the number, not by the status text that the actions and the stamp use.
 */
export const isClosed = (detail: ApplicationDetail) => isPaper(detail) && detail.handleStatus === HandleStatus.已关闭

type Lines = [name: string, value: string | undefined][]

/**
 * A refunded application still shows its payment, because its pay status is above `paid`.
 * `!(paidAmount > 0)` also turns away a missing amount, which `paidAmount <= 0` would let through.
 */
export function paymentLines({ payStatus, paidAmount, payInfo }: ApplicationDetail): Lines | undefined {
  if (payStatus < PayStatus.paid || !(paidAmount > 0) || !payInfo) return
  return [['支付金额', yuan(payInfo.amount)], ['支付方式', payInfo.payMethodStr], ['支付时间', payInfo.createTime], ['交易编号', payInfo.serialNumber]]
}

const REFUND_COMPLETED = 5

/** Without lines while the refund is on its way; undefined where there is none. */
export function refundLines(detail: ApplicationDetail): Lines | undefined {
  const { payStatus, paidAmount, refundInfo } = detail
  // Money must have come in, and either the payment is marked as refunded or a paid application
  // was closed. With 27 paid and the application closed, the refund counts as due before any
  // refund record exists.
  if (!(paidAmount > 0 && (payStatus === PayStatus.refunded || (payStatus === PayStatus.paid && isClosed(detail))))) return
  // A missing refund record counts as on its way too.
  if (refundInfo?.refundStatus !== REFUND_COMPLETED) return []
  const { refundAmount, refundAccountTypeStr, createTime, refundNo } = refundInfo
  return [['支付退款', yuan(refundAmount)], ['到账方式', refundAccountTypeStr || '--'], ['退款时间', createTime || '--'], ['退款编号', refundNo || '--']]
}
