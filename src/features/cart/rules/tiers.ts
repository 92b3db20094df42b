import { div, mul, sub } from '@/core/values/money'
import { ActivityType } from '@/features/goods/activities/records'
import { PreferentialType, type ActivityDetail, type ActivityRule } from '../records'

/** The discount types that each promotion knows. Their last digit: 1 and 3 tiered, 2 and 4 for each; 1 and 2 by yuan, 3 and 4 by pieces. */
const discountTypes: Record<number, number[]> = {
  [ActivityType.moneyOff]: [11, 12],
  [ActivityType.gift]: [21, 22, 23, 24],
  [ActivityType.rebate]: [31, 32],
  [ActivityType.tradeIn]: [41, 42, 43, 44],
}

/** How far some lines have come in their activity. */
export interface Progress {
  isPerEach: boolean
  unit: '元' | '个'
  /** What the lines cost. */
  amount: number
  reached?: ActivityRule
  /** How often it is reached: more than once only under a per-each rule. */
  times: number
  /** The tier worth going for, and how many yuan or pieces it lacks. The last tier has none. */
  next?: { rule: ActivityRule; missing: number }
}

/** Undefined for an activity whose rules the cart can't read. */
export function progressOf(activityType: number, { discountType, activityRules }: ActivityDetail, amount: number, pieces: number): Progress | undefined {
  const rules = activityRules ?? []
  const [first] = rules
  if (!first || !(first.limit > 0) || !discountTypes[activityType]?.includes(discountType)) return undefined
  const isPerEach = discountType % 2 === 0
  const [measure, unit] = discountType % 10 > 2 ? [pieces, '个' as const] : [amount, '元' as const]

  if (isPerEach) {
    const times = Math.floor(div(measure, first.limit))
    const next = { rule: first, missing: sub(mul(first.limit, times + 1), measure) }
    return { isPerEach, unit, amount, reached: times ? first : undefined, times, next }
  }
  const ruleIndex = rules.map(({ limit }) => limit <= measure).lastIndexOf(true)
  const rule = rules[ruleIndex + 1]
  return { isPerEach, unit, amount, reached: rules[ruleIndex], times: 1, next: rule && { rule, missing: sub(rule.limit, measure) } }
}

/** The money that a full reduction takes off. */
export function reductionOf({ reached, isPerEach, times, amount }: Progress): number {
  if (!reached) return 0
  if (isPerEach || reached.preferentialType === PreferentialType.moneyOff) return mul(reached.reduce, times)
  return reached.preferentialType === PreferentialType.discount ? mul(amount, sub(1, div(reached.reduce, 10, 4), 3), 4) : 0
}
