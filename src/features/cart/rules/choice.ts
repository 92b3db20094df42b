import { ActivityType } from '@/features/goods/activities/records'
import type { CartGroup, CartLine } from '../records'
import { isEligible } from './ruleGoods'
import { calcMoney, exchangeId, isInvalid, linesOf, type Choice, type EntryTally } from './tally'

export const nothingChosen: Choice = { ticked: new Set(), taken: new Set() }

export const idsOf = (groups: readonly CartGroup[]) => linesOf(groups).map(({ commodityId }) => commodityId)

/** A copy with the members put in, or taken out. */
export function withAll<T>(set: ReadonlySet<T>, members: readonly T[], isIn: boolean): ReadonlySet<T> {
  const changed = new Set(set)
  for (const member of members) changed[isIn ? 'add' : 'delete'](member)
  return changed
}

const exchangeGoodsOf = (entries: readonly EntryTally[]) =>
  entries.flatMap(({ entry, activityType, reached, offered }) =>
    activityType === ActivityType.tradeIn ? offered.filter(isEligible).map(item => exchangeId(entry, reached, item)) : [])

/** A line's own box. It takes no exchange goods, even where it leads to another tier. */
export const tickLine = (choice: Choice, id: string, isOn: boolean): Choice => ({ ...choice, ticked: withAll(choice.ticked, [id], isOn) })

/** Takes the exchange goods of the tiers that are reached now. */
export const takeExchangeGoods = (choice: Choice, groups: readonly CartGroup[]): Choice =>
  ({ ...choice, taken: withAll(choice.taken, exchangeGoodsOf(calcMoney(groups, choice).entries), true) })

/** A group's box, or "全选": first the lines, then the exchange goods of the tiers that they reach. Cleared, they reach none: what is taken stays. */
export function tickGroups(choice: Choice, groups: readonly CartGroup[], isOn: boolean): Choice {
  const ticked = withAll(choice.ticked, idsOf(groups.filter(group => !isInvalid(group))), isOn)
  return takeExchangeGoods({ ...choice, ticked }, groups)
}

type Quantities = ReadonlyMap<string, number>

/**
 * After a load that nobody asked for, only goods of which the cart holds more than he knew of are ticked besides: more than
 * `before`, or than he has `seen` since, and more than he has `asked` for here. What can no longer be ordered loses its tick. A quantity
 * from elsewhere may have reached another tier.
 */
export function tickNew(choice: Choice, groups: readonly CartGroup[], before: readonly CartGroup[], asked?: Quantities, seen?: Quantities): Choice {
  const held = new Map(linesOf(before).map(({ commodityId, buyCount }) => [commodityId, buyCount]))
  const valid = groups.filter(group => !isInvalid(group))
  const changed = valid.filter(group => linesOf([group]).some(line => line.buyCount !== held.get(line.commodityId)))
  const hasGrown = ({ commodityId: id, buyCount }: CartLine) => buyCount > Math.max(seen?.get(id) ?? held.get(id) ?? 0, asked?.get(id) ?? 0)
  const ticked = linesOf(valid).filter(line => choice.ticked.has(line.commodityId) || hasGrown(line))
  return takeExchangeGoods({ ...choice, ticked: new Set(ticked.map(({ commodityId }) => commodityId)) }, changed)
}

/** Whether the box over these entries is on: no line is left out, and no exchange good that could be had. */
export const isAllChosen = (entries: readonly EntryTally[], { taken }: Choice) =>
  entries.length > 0 &&
  entries.every(({ entry, lines }) => lines.length === entry.commodityInfos.length) &&
  exchangeGoodsOf(entries).every(id => taken.has(id))
