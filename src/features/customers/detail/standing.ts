/*
 * Turns a customer's first-business standing into the Chinese texts and tones of the detail.
 * Nothing here keeps state: headerBadge settles on a single badge, expiryOf words one
 * qualification warning, and documentsState chooses the notice about the documents.
 */
import { shorten } from '@/core/values/shorten'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { badges, daysText, type Badge } from '../cards/standing'
import { FirstOrderStatus, type FirstBusinessAuthState } from '../records'
import type { CustomerQualificationSummary, QualificationWarning } from './records'

type Standing = Pick<CustomerQualificationSummary, 'firstOrderStatus' | 'qualificationsExpired' | 'qualificationsWarning'>

/** The badge beside the name: the worst thing first. */
export function headerBadge({ firstOrderStatus, qualificationsExpired, qualificationsWarning }: Standing): Badge | undefined {
  // A failed review outranks expired documents, and both expiry flags outrank a review under way:
  // status 1 with qualificationsWarning shows 将过期. Passed is the one status that ends without a
  // badge; an unknown number counts as not submitted.
  if (firstOrderStatus === FirstOrderStatus.failed) return badges.failed
  if (qualificationsExpired) return { tag: '已过期', tone: 'bad' }
  if (qualificationsWarning) return { tag: '将过期', tone: 'warn' }
  if (firstOrderStatus === FirstOrderStatus.underReview) return badges.underReview
  return firstOrderStatus === FirstOrderStatus.passed ? undefined : badges.notSubmitted
}

const expiryTones: Record<string, Tone> = { Expired: 'bad', Warning: 'warn' }

export const expiryOf = ({ name, state, day }: QualificationWarning) => ({
  name: shorten(name, { over: 10 }),
  text: expiryText(state === 'Warning', day),
  tone: expiryTones[state],
})

function expiryText(isSoon: boolean, day?: number | null) {
  // Zero must not be caught here, since it is a real count: outside Warning, day 0 gives 今天到期,
  // while a missing day gives 已过期.
  if (day == null) return isSoon ? '将过期' : '已过期'
  if (isSoon) return `将过期 (剩${day}天)`
  return day > 0 ? `已过期${daysText(day)}天` : '今天到期'
}

interface DocumentsState {
  /** In place of documents that were never passed. */
  notice: [headline: string, text: string]
  /** The way to those that were handed in last. */
  tip?: [text: string, button: string]
}

/**
 * Keyed by auditStatus. A submitted state with another number, such as 2, finds no entry, so
 * documentsState returns undefined.
 */
const submitted: Record<number, DocumentsState> = {
  1: { notice: ['首营资质审核中', '平台会尽快为您完成资料审核'], tip: ['审核中的首营资料', '去查看'] },
  3: { notice: ['首营资质审核不通过', '请按要求修改首营资料'], tip: ['审核不通过的首营资料', '去修改'] },
}

/** The same matter as the tab of the documents tells it. */
export const documentsState = (state?: FirstBusinessAuthState | null): DocumentsState | undefined =>
  state?.isSubmitAudit ? submitted[state.auditStatus] : { notice: ['您未认证首营资质', '请尽快提交首营资料'] }
