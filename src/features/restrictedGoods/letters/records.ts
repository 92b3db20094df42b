import { dayOf } from '@/core/values/dates'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import type { NamedCustomer } from '../customers/records'

export const LetterStatus = { underReview: 1, approved: 2, rejected: 3 } as const

/** How the review stands: the history and the detail word a rejection differently. */
export const audits: Partial<Record<number, { text: string; inDetail: string; tone: Tone }>> = {
  [LetterStatus.underReview]: { text: '审核中', inDetail: '审核中', tone: 'warn' },
  [LetterStatus.approved]: { text: '审核通过', inDetail: '审核通过', tone: 'good' },
  [LetterStatus.rejected]: { text: '审核不通过', inDetail: '审核失败', tone: 'bad' },
}

/** By `effectiveStatus`. */
export const effects: Partial<Record<number, { text: string; tone: Tone }>> = {
  1: { text: '未生效', tone: 'plain' },
  2: { text: '生效中', tone: 'brand' },
  3: { text: '已失效', tone: 'plain' },
}

/** What is handed in. Its dates are days. */
export interface LetterValues {
  startDate: string
  endDate: string
  customerProxyStatementImageUrls: string[]
  idCardImageUrls: string[]
  idCard: string
  idCardExpiry: string
}

type Stored<T> = { [Field in keyof T]?: T[Field] | null }

/** An entrust letter. Its dates come with a time of day. */
export interface CustomerProxyStatement extends NamedCustomer, Stored<LetterValues> {
  id: string
  proxyStatementNo?: string
  createTime?: string
  auditStatus: number
  effectiveStatus: number
  remark?: string | null
}

export const periodOf = ({ startDate, endDate }: CustomerProxyStatement) => `${dayOf(startDate)} 至 ${dayOf(endDate)}`
