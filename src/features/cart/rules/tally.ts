import { add, formatPriceText, mul, nearestCent, sub, sum } from '@/core/values/money'
import type { Segment } from '@/core/values/segments'
import { lowersPrice } from '@/features/goods/activities/price'
import { ActivityType } from '@/features/goods/activities/records'
import { GroupKind, type ActivityRule, type CartEntry, type CartGroup, type CartLine, type LogisticsFee, type RuleGoods } from '../records'
import { isEligible } from './ruleGoods'
import { ruleTextOf, savingTextOf } from './ruleTexts'
import { progressOf, reductionOf } from './tiers'

/** All that the salesman has decided about a cart. */
export interface Choice {
  /** The lines, by their goods' ids. */
  ticked: ReadonlySet<string>
  /** Exchange goods, by `exchangeId`. They stay taken when their tier is left, and count again when it is reached again. */
  taken: ReadonlySet<string>
}

/** The same goods may be had in several tiers, and are taken in each by themselves. */
export const exchangeId = ({ activityDetail }: CartEntry, tier: ActivityRule | undefined, { commodityId }: RuleGoods) =>
  [activityDetail?.activityId, activityDetail?.subActivityId, tier?.limit, commodityId].join()

/** What follows from a choice for one activity, or for the goods without one. */
export interface EntryTally {
  entry: CartEntry
  activityType: number
  /** Those that are ticked. */
  lines: CartLine[]
  /** Empty while none is. */
  ruleText: Segment[]
  reached?: ActivityRule
  times: number
  /** The gifts or exchange goods of the reached tier, and those of them that come with the order. */
  offered: RuleGoods[]
  included: RuleGoods[]
  /** What lines and included goods cost, before the reduction. */
  origin: number
  reduction: number
  /** What lowered prices save. */
  saving: number
  pieces: number
}

export interface CartTally {
  entries: EntryTally[]
  lines: CartLine[]
  totalAmount: number
  totalOriginAmount: number
  totalNum: number
}

export const isInvalid = (group: CartGroup) => group.activityCommodityInfo?.commodityType === GroupKind.invalid
export const linesOf = (groups: readonly CartGroup[]) => groups.flatMap(group => group.activityInfos.flatMap(entry => entry.commodityInfos))

export const sumOf = <T>(list: readonly T[], amount: (one: T) => number) => sum(list.map(amount))

/** A preview: the server prices the order anew. Invalid goods add nothing. */
export function calcMoney(groups: readonly CartGroup[], choice: Choice): CartTally {
  const entries = groups
    .filter(group => !isInvalid(group))
    .flatMap(({ activityCommodityInfo, activityInfos }) => activityInfos.map(entry => tallyEntry(activityCommodityInfo?.activityType ?? 0, entry, choice)))
  const totalOriginAmount = sumOf(entries, ({ origin }) => origin)
  return {
    entries,
    lines: entries.flatMap(({ lines }) => lines),
    totalAmount: nearestCent(sub(totalOriginAmount, sumOf(entries, ({ reduction }) => reduction))),
    totalOriginAmount,
    totalNum: sumOf(entries, ({ pieces }) => pieces),
  }
}

function tallyEntry(activityType: number, entry: CartEntry, { ticked, taken }: Choice): EntryTally {
  const lines = entry.commodityInfos.filter(({ commodityId }) => ticked.has(commodityId))
  const amount = sumOf(lines, ({ agentPrice, buyCount }) => mul(agentPrice, buyCount))
  const pieces = lines.reduce((count, { buyCount }) => count + buyCount, 0)
  const plain = { entry, activityType, lines, ruleText: [], times: 0, offered: [], included: [], origin: amount, reduction: 0, saving: 0, pieces }
  const activity = entry.activityDetail
  if (!activity || !lines.length) return plain

  if (lowersPrice(activityType)) {
    const saving = sumOf(lines, ({ originalPrice, agentPrice, buyCount }) => mul(sub(originalPrice, agentPrice), buyCount))
    return { ...plain, saving, ruleText: savingTextOf(activity, saving) }
  }

  const progress = progressOf(activityType, activity, amount, pieces)
  if (!progress) return plain
  const { reached, times } = progress
  const isExchange = activityType === ActivityType.tradeIn
  const offered = ((isExchange || activityType === ActivityType.gift) && reached?.productInfos) || []
  const included = offered.filter(item => isEligible(item) && (!isExchange || taken.has(exchangeId(entry, reached, item))))
  return {
    ...plain,
    ruleText: ruleTextOf(activityType, progress),
    reached, times, offered, included,
    origin: add(amount, sumOf(included, ({ priceLimit, count }) => mul(priceLimit, count * times))),
    reduction: activityType === ActivityType.moneyOff ? reductionOf(progress) : 0,
  }
}

export const isBelowMinimum = ({ totalAmount }: Pick<CartTally, 'totalAmount'>, { startingPrice }: LogisticsFee) => totalAmount < (startingPrice ?? 0)

/** What is lacking for the order to be sent, or to be sent free. Empty when nothing is. */
export function freightHint(tally: Pick<CartTally, 'totalAmount' | 'totalOriginAmount'>, fee: LogisticsFee): string {
  if (isBelowMinimum(tally, fee)) return `再买${formatPriceText(sub(fee.startingPrice, tally.totalAmount, 2))}元可发货～`
  const lacking = sub(fee.freePostagePrice, tally.totalOriginAmount, 2)
  return lacking > 0 ? `再买${formatPriceText(lacking)}元就可以包邮啦～` : ''
}
