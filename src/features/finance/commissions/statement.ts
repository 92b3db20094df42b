/*
 * Holds the rules of the commission statement: the period to ask for, the checks on it, and how an
 * order is shown. `statusOf` comes first for an order, because `toneOf` and `timeLineOf` work from
 * the status it returns.
 */
import dayjs, { type Dayjs } from 'dayjs'
import type { Check } from '@/core/feedback/checks'
import { _DateBiJiao, CUSTOM_TIME, Format_Date } from '@/core/values/dates'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import type { CommissionOrder, Period } from './records'

export const periodTags = ['本月', '上月', CUSTOM_TIME]

/** A period with the tag that it came from, if any. */
export type PeriodChoice = Period & { timeTag?: string }

const between = (first: Dayjs, last: Dayjs): Period => ({ StartTime: first.format(Format_Date), EndTime: last.format(Format_Date) })
const wholeMonth = (day: Dayjs) => between(day.startOf('month'), day.endOf('month'))

/** This month, up to today. */
export const defaultPeriod = (today: Date) => between(dayjs(today).startOf('month'), dayjs(today))

export function periodOf({ timeTag, StartTime, EndTime }: PeriodChoice, today: Date): Period {
  if (timeTag === '本月') return wholeMonth(dayjs(today))
  // dayjs cuts the day to fit the shorter month: 31 March 2024 less a month is 29 February, which
  // gives 1 to 29 February.
  if (timeTag === '上月') return wholeMonth(dayjs(today).subtract(1, 'month'))
  return timeTag ? { StartTime, EndTime } : defaultPeriod(today)
}

/**
 * Each condition must hold, or its text is the complaint. Missing days matter only under the
 * custom tag, as the other tags work out their own.
 */
export const checksOf = ({ timeTag, StartTime, EndTime }: PeriodChoice): Check[] => [
  [!_DateBiJiao(StartTime, EndTime), '开始日期不能大于结束日期'],
  [timeTag !== CUSTOM_TIME || (StartTime && EndTime), '请选择开始时间和结束时间'],
]

export const REFUND = '退款'

/** A closed order that has earned commission was paid, and so has been refunded. */
export function statusOf({ OrderLogisticsStateName: logistics, OrderPaymentStateName: payment }: CommissionOrder, isAccrued: boolean): string {
  if (payment === '已关闭') return isAccrued ? REFUND : payment
  if (payment === REFUND) return REFUND
  // The logistics state goes before the payment state, which shows only when the former is empty.
  return logistics === '已出库' ? '已发货' : logistics || payment || ''
}

const tones: Record<string, Tone> = { 待发货: 'brand', 已发货: 'warn', 待付款: 'bad', 已退货: 'bad', 退款: 'bad', 已关闭: 'plain' }
/**
 * A status outside the table is "bad" if accrued, as 已签收 is, and "plain" otherwise; an empty one
 * stays "plain".
 */
export const toneOf = (status: string, isAccrued: boolean): Tone => tones[status] ?? (isAccrued && status ? 'bad' : 'plain')

export function timeLineOf({ CreateTime, PaymentTime }: CommissionOrder, status: string) {
  if (status === REFUND) return ['退款时间', PaymentTime || CreateTime] as const
  // The payment time has no fallback here and may be undefined.
  return ['待发货', '已发货'].includes(status) ? (['支付时间', PaymentTime] as const) : (['下单时间', CreateTime] as const)
}
