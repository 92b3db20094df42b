/*
 * Holds the rules of the rebate editor. freshSetting gives the starting values, steppedRatio and
 * typedRatio change the ratio within its upper limit, checksOf judges the result, and termsOf
 * turns it into what is sent.
 */
import dayjs from 'dayjs'
import type { Check } from '@/core/feedback/checks'
import { Format_Date } from '@/core/values/dates'
import { add } from '@/core/values/money'
import { typedAmount } from '@/kit/inputs/typing'
import type { AgreedRebateSetting } from './records'

/** In percent. */
export const HIGHEST_RATIO = 5

export const freshSetting = (today: Date): AgreedRebateSetting => ({
  proportion: '', showTime: dayjs(today).add(1, 'year').format(Format_Date), checked: false,
})

/**
 * The sum is held between 0 and 5: '4.9' stepped up gives 5, 5 stays at 5, and 0 stepped down
 * stays at 0. An empty ratio counts as 0.
 */
export const steppedRatio = (ratio: number | string, way: 1 | -1) => Math.min(HIGHEST_RATIO, Math.max(0, add(ratio, way / 10, 1)))

/** One decimal is kept. Whether it is too high is judged before the others are cut off. */
export function typedRatio(typed: string) {
  // Infinity leaves the decimals uncut for the comparison, so 5.05 is above 5 and the text becomes
  // '5'.
  const isTooHigh = Number(typedAmount(typed, Infinity)) > HIGHEST_RATIO
  return { text: isTooHigh ? String(HIGHEST_RATIO) : typedAmount(typed, 1), isTooHigh }
}

/**
 * An empty ratio counts as 0 and a lone "-" as NaN; neither is above 0, so both fail.
 */
export const checksOf = ({ proportion, showTime, checked }: AgreedRebateSetting): Check[] => [
  [Number(proportion) > 0, '请输入约定返利比例'],
  [checked || showTime, '请选择约定截止日期'],
]

/**
 * The tick wins over a date that is still held in `showTime`.
 */
export const termsOf = ({ proportion, showTime, checked }: AgreedRebateSetting) => ({ proportion, endTime: checked ? null : showTime })
