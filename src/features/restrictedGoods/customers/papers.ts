/*
 * Judges a customer's papers by the flags and dates in his record. checkSubStatus gives a plain
 * yes or no for ordering, while paperLines builds the lines to show, with the letter's wording
 * from getStatusTxt and its action from letterAction. The two answers are worked out apart, so he
 * may order while a line still asks something of him, as with a first-business file that isn't
 * certified.
 */
import dayjs from 'dayjs'
import { dayOf } from '@/core/values/dates'
import { LetterStatus } from '../letters/records'
import type { SpecialDrugCustomer } from './records'

export const statusFilters = [
  { text: '未认证首营', value: '2' },
  { text: '无首营', value: '1' },
  { text: '首营过期', value: '3' },
  { text: '委托书审核中', value: '4' },
  { text: '委托书被驳回', value: '5' },
  { text: '有委托书', value: '6' },
  { text: '委托书已过期', value: '7' },
  { text: '委托人身份证已过期', value: '8' },
]

/** Whether an intention order may be placed for him. A certified first-business file is no part of it. */
export function checkSubStatus(customer: SpecialDrugCustomer): boolean {
  const { isMapErp, isQcAuthStatus, firstAuthIsExpire, idCardIsExpiry, proxyStatementStatus, proxyStatementEndTime, proxyStatementIsExpiry } = customer
  // An approved letter without an end date doesn't count. Nothing is compared with today here:
  // expiry is taken from the flags alone.
  const hasLetter = proxyStatementStatus === LetterStatus.approved && !!proxyStatementEndTime && !proxyStatementIsExpiry && !idCardIsExpiry
  return !!isMapErp && !!isQcAuthStatus && !firstAuthIsExpire && hasLetter
}

export type PaperAction = '重新提交' | '上传委托书' | '查看委托书列表' | '去提交' | '一键拨号'

interface Status {
  text: string
  /** The end of the text, in the colour of its tone. */
  marked?: string
  tone?: 'good' | 'warn' | 'bad'
}

export interface PaperLine extends Status {
  action: PaperAction
}

/**
 * The first match wins, so a rejection hides an expiry. Whatever is neither rejected nor approved
 * reads as under review, even a missing status, whose line paperLines drops.
 */
export function getStatusTxt(customer: SpecialDrugCustomer, today = dayjs()): Status {
  const { proxyStatementStatus: status, proxyStatementEndTime: end, day } = customer
  const bad = (marked: string): Status => ({ text: '', marked, tone: 'bad' })
  if (status === LetterStatus.rejected) return bad('委托书被驳回')
  if (status !== LetterStatus.approved) return { text: '委托书正在审核中' }
  if (customer.proxyStatementIsExpiry) return bad('委托书已经过期')
  if (customer.idCardIsExpiry) return bad('委托人身份证已过期')
  if (!end) return { text: '' }
  // The last day counts too: on 2025-06-01, an end of 2025-06-30 23:59:59 gives 29 + 1 = 30,
  // whatever the hour.
  const left = dayjs(end).diff(today.startOf('day'), 'day') + 1
  return left <= (day ?? 0) ? { text: '委托书即将过期，效期', marked: `剩余${left}天`, tone: 'warn' } : { text: '委托书有效，效期至', marked: dayOf(end), tone: 'good' }
}

function letterAction({ proxyStatementStatus: status, proxyStatementIsExpiry, idCardIsExpiry, isQcAuthStatus }: SpecialDrugCustomer): PaperAction {
  // A failed quality audit goes before the state of the letter, so even a rejected one can then
  // only be looked at.
  if (!isQcAuthStatus) return '查看委托书列表'
  if (status === LetterStatus.rejected) return '重新提交'
  // An expired letter isn't asked for again while its status is under review; an expired identity
  // card is, even then.
  return (proxyStatementIsExpiry && status !== LetterStatus.underReview) || idCardIsExpiry ? '上传委托书' : '查看委托书列表'
}

/** How his papers stand, each with what can be done about it. */
export function paperLines(customer: SpecialDrugCustomer, today = dayjs()): PaperLine[] {
  const { isMapErp, isFirstAuthStatus, firstAuthIsExpire, isQcAuthStatus, proxyStatementStatus } = customer
  const hasLetter = typeof proxyStatementStatus === 'number'
  // Every line is built, whether it applies or not, so getStatusTxt and letterAction must cope
  // with a customer who has no letter.
  const lines: [applies: unknown, line: PaperLine][] = [
    [isMapErp && hasLetter, { ...getStatusTxt(customer, today), action: letterAction(customer) }],
    [!isFirstAuthStatus, { text: '客户未通过首营认证，请尽快提交首营资料', action: '去提交' }],
    [firstAuthIsExpire, { text: '首营已过期，请尽快提交首营资料', action: '去提交' }],
    [isFirstAuthStatus && !isQcAuthStatus, { text: 'Ostrel首营审核未通过，请联系客服线下处理', action: '一键拨号' }],
    [isMapErp && !hasLetter && isQcAuthStatus, { text: '无委托书', action: '上传委托书' }],
  ]
  return lines.flatMap(([applies, line]) => (applies ? line : []))
}
