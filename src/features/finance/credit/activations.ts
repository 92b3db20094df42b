/*
 * Turns the amounts of a credit line into labelled rows of text, and pairs each verdict code with
 * its wording and tone.
 */
import { formatAmount, nearestCent, type Amount } from '@/core/values/money'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { TAG_MAP, type CreditLine } from './records'

export const verdicts: { value: number; text: string; tone: Tone }[] = [
  { value: TAG_MAP.NOTALLOW, text: '不准入', tone: 'plain' },
  { value: TAG_MAP.APPLYING, text: '申请中', tone: 'warn' },
  { value: TAG_MAP.AVAILABLE, text: '可开通', tone: 'brand' },
  { value: TAG_MAP.PASSED, text: '已开通', tone: 'good' },
  { value: TAG_MAP.REFUSED, text: '已拒绝', tone: 'bad' },
]

/**
 * Null, undefined, '' and 0 skip the rounding, so 0 stays 0 and null becomes ''; '50000' becomes
 * '50,000.00'. A text that is no number comes back as it was.
 */
export const creditAmount = (amount: Amount) => (Number(amount) ? formatAmount(nearestCent(amount)) : (amount ?? ''))

export const linesOf = (line: CreditLine) =>
  [
    ['总计额度（元）：', creditAmount(line.loanAmount)],
    ['当前欠款金额（元）：', creditAmount(line.amountDue)],
    ['累计使用（元）：', creditAmount(line.cumulativeUse)],
    ['累计下单金额（元）：', creditAmount(line.cumulativeOrderAmount)],
    ['累计下单笔数（笔）：', line.cumulativeOrderNum],
  ] as const
