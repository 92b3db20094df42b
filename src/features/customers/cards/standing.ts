import type { Tone } from '@/kit/texts/KvnTag.vue'
import { FirstOrderStatus, type CustomerSummary, type QualificationType, type ShortCustomer } from '../records'

export interface Badge {
  tag: string
  tone: Tone
}

type Documents = Pick<CustomerSummary, 'firstOrderStatus' | 'isFirstAuthStatus'>

export const badges = {
  underReview: { tag: '认证中', tone: 'brand' },
  failed: { tag: '认证失败', tone: 'bad' },
  notSubmitted: { tag: '未提交', tone: 'warn' },
} satisfies Record<string, Badge>

/** The first-business state as the card tells it; nothing when all is well. */
export function cardBadge({ firstOrderStatus, isFirstAuthStatus }: Documents): Badge | undefined {
  if (firstOrderStatus === FirstOrderStatus.underReview) return badges.underReview
  if (firstOrderStatus === FirstOrderStatus.failed) return badges.failed
  return firstOrderStatus === FirstOrderStatus.passed || isFirstAuthStatus ? undefined : badges.notSubmitted
}

/** What the button into the first-business page says, where there is something to do. */
export function documentsTask({ firstOrderStatus, isFirstAuthStatus }: Documents): string | undefined {
  if (firstOrderStatus === FirstOrderStatus.failed) return '去修改'
  return firstOrderStatus === FirstOrderStatus.notSubmitted && !isFirstAuthStatus ? '去提交' : undefined
}

const qualificationTones: Record<string, Tone> = { 资质预警: 'warn', 资质过期: 'bad' }
export const qualificationTone = (type: QualificationType | null | undefined) => qualificationTones[type ?? '']

/** The same state in the list of problems, where it comes as a text. */
export function problemBadge(statusName: string): Badge | undefined {
  const tones: Record<string, Tone> = { 未提交: 'warn', 待审核: 'brand' }
  return statusName === '审核通过' ? undefined : { tag: statusName, tone: tones[statusName] ?? 'bad' }
}

const MOST_DAYS = 200
export const daysText = (days: number) => (days > MOST_DAYS ? `${MOST_DAYS}+` : String(days))
export const idleText = (days: number | null | undefined) => (days && days > 0 ? `${daysText(days)}天未下单` : '')

/** A row of the list as the short card shows it. */
export const shortOf = ({ customerName, isEnable, isBindDigestion, digestionName, address }: CustomerSummary): ShortCustomer =>
  ({ customerName, enable: isEnable, digestionManagerName: isBindDigestion ? digestionName : '', address })
