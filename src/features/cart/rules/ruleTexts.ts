/*
 * Words the activity titles and tags of a cart as text segments, with the figures to stress marked
 * strong. ruleTextOf takes the Progress worked out from tiers and sends gifts, exchange goods and
 * coupons through one shared pattern, and reductions through a tiered or a per-each wording.
 * ruleTagOf needs no progress: it reads the first tier alone, so its text is the same whatever is
 * ticked.
 */
import { filled } from '@/core/values/filled'
import { formatPriceText, mul, nearestCent } from '@/core/values/money'
import type { Segment } from '@/core/values/segments'
import { ActivityType } from '@/features/goods/activities/records'
import { PreferentialType, type ActivityDetail, type ActivityRule } from '../records'
import { reductionOf, type Progress } from './tiers'

const strong = (value: number | undefined): Segment => ({ text: String(value), look: 'strong' })
const line = (...pieces: (string | Segment)[]): Segment[] => pieces.map(piece => (typeof piece === 'string' ? { text: piece } : piece))

/** The first of a list, and "等" where there are more. */
const firstOf = <T>(list: T[] | null | undefined, text: (first: T) => string) => (list?.[0] ? text(list[0]) + (list.length > 1 ? '等' : '') : '')

/**
 * Counts grow with the times a tier is reached: two pieces at three times read as *6.
 */
const goods = ({ productInfos }: ActivityRule, times: number) =>
  firstOf(productInfos, ({ commodityName, count }) => filled`【${commodityName}】*${count * times}`)
const coupons = ({ couponInfos }: ActivityRule, times: number) =>
  firstOf(couponInfos, ({ discountAmount, count }) => `【${discountAmount}优惠券】*${count * times}张`)

/** What an activity promises before a tier is reached, and how it names what a tier brings. */
const rewards: Record<number, { promise: string; verb: string; named: typeof goods }> = {
  [ActivityType.gift]: { promise: '可得赠品', verb: '可获赠', named: goods },
  [ActivityType.tradeIn]: { promise: '可得换购品', verb: '可换购', named: goods },
  [ActivityType.rebate]: { promise: '可返券', verb: '可返', named: coupons },
}

/** The title of an activity: what is reached, and what a little more would bring. */
export function ruleTextOf(activityType: number, progress: Progress): Segment[] {
  // An activity type without an entry in rewards is worded as a reduction.
  const reward = rewards[activityType]
  if (!reward) return progress.isPerEach ? repeatedReduction(progress) : tieredReduction(progress)

  const { isPerEach, unit, reached, times, next } = progress
  // Without a reached tier there is a next one, since progressOf then points at the first rule;
  // that is what next! rests on. With 350 yuan under a rule for each 100, times is 3 and the head
  // says 300.
  const head = reached
    ? `已满${mul(reached.limit, times)}${unit}${reward.verb}${reward.named(reached, times)}`
    : `${isPerEach ? '每满' : '满'}${next!.rule.limit}${unit}${reward.promise}`
  if (!next) return line(head)
  // The next reward is named for one time only, so a per-each rule tells what one more round adds,
  // not the new total.
  return line(`${head}${reached && !isPerEach ? '；' : '，'}加购`, strong(next.missing), `${unit}${reward.verb}${reward.named(next.rule, 1)}`)
}

const wordsOf = ({ preferentialType }: ActivityRule) => (preferentialType === PreferentialType.moneyOff ? ['减', '元'] as const : ['打', '折'] as const)

function tieredReduction(progress: Progress): Segment[] {
  const { reached, next } = progress
  const head = reached && `已满${reached.limit}元，已减${formatPriceText(nearestCent(reductionOf(progress)))}元`
  // No next tier means that the last one is reached, so head is set here.
  if (!next) return line(head!)
  const { rule, missing } = next
  const [verb, unit] = wordsOf(rule)
  if (head) return line(`${head}；加购`, strong(missing), `元，可${verb}`, strong(rule.reduce), unit)
  return line(`满${rule.limit}元可${verb === '减' ? verb : '打折'}，加购`, strong(missing), `元可${verb}${rule.reduce}${unit}`)
}

function repeatedReduction({ times, next }: Progress): Segment[] {
  // A per-each rule has no last tier, so progressOf sets next every time.
  const { rule, missing } = next!
  const [verb, unit] = wordsOf(rule)
  // Gives the whole reduction for that many times, not the step: at 200 yuan with 10 off each 100,
  // it reads 20 now and 30 after the next round.
  const off = (times: number) => `${verb}${mul(rule.reduce, times)}${unit}`
  if (!times) return line(`每满${rule.limit}元，${off(1)}`)
  return line(`已满${mul(rule.limit, times)}元,${off(times)}，加购`, strong(missing), `元可${off(times + 1)}`)
}

/** The title of an activity that lowers prices. */
export const savingTextOf = ({ activityName }: ActivityDetail, saving: number) => line(filled`${activityName}，已优惠`, strong(saving), '元')

/** The first tier in short, as each of the activity's lines bears it. */
export function ruleTagOf({ discountType, activityRules }: ActivityDetail): string {
  const rule = activityRules?.[0]
  // The last digit of discountType picks the wording; one outside 1 to 4 finds none and leaves the
  // tag empty.
  const basis = ['满…元', '每满…元', '满…个', '每满…个'][(discountType % 10) - 1]
  if (!rule || !(rule.limit > 0) || !basis) return ''
  const [item] = rule.productInfos ?? []
  const [coupon] = rule.couponInfos ?? []
  const isDiscount = discountType === 11 && rule.preferentialType === PreferentialType.discount
  // The tens digit tells the benefit. A tier without goods or coupons has no text here, and the
  // tag is then empty as a whole.
  const benefits: [discountTypes: number[], text: string | undefined][] = [
    [[11, 12], isDiscount ? filled`打${rule.reduce}折` : filled`减免${rule.reduce}元`],
    [[21, 22, 23, 24], item && filled`赠【${item.commodityName}】*${item.count}`],
    [[31, 32], coupon && filled`返${coupon.discountAmount}优惠券*${coupon.count}`],
    [[41, 42, 43, 44], item && filled`换购【${item.commodityName}】*${item.count}`],
  ]
  const benefit = benefits.find(([types]) => types.includes(discountType))?.[1]
  return benefit ? `${basis.replace('…', String(rule.limit))}，${benefit}` : ''
}
