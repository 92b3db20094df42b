/*
 * Words the rules of an activity as text segments, so that figures can stand out from the words
 * around them. `activityRules` brings tiers that are stored in different places into one sorted
 * list, and `ruleInLine` and `ruleAsLines` word one such tier from the shared `wordings` table.
 * Both read a tier without `details` as a price reduction, so tiers should pass through
 * `activityRules` first. `summaryOf` words group discounts and formed prices on its own and shows
 * the first tier of other types.
 */
import { filled } from '@/core/values/filled'
import { _calcGoodsTotal, sub } from '@/core/values/money'
import type { Segment } from '@/core/values/segments'
import type { Goods } from '../records'
import { countsOrders, dropsPrice, headOf, reductionOf } from './discountTypes'
import { rebateOf } from './groupTiers'
import { isPricedByForm, PriceForm } from './price'
import { ActivityType, isForUnbought, ladderOf, type ActivityDataDto, type Freebie, type Tier } from './records'

/**
 * Sorts a copy, because sorting in place would reorder the activity's own list. A missing `sort`
 * counts as 0, and equal ones keep their order.
 */
const bySort = <T extends Tier>(tiers?: readonly T[] | null) => [...(tiers ?? [])].sort((a, b) => (a.sort ?? 0) - (b.sort ?? 0))

/** The thresholds that the detail lists, in their order, each with its goods or coupons as `details`. */
export function activityRules(activity: ActivityDataDto): Tier[] {
  const { activityType, rule } = activity
  if (activityType === ActivityType.gift || activityType === ActivityType.tradeIn) {
    // An activity for goods not bought before uses its first sub-activity, whatever
    // `subActivityId` the goods carry. Otherwise that id must match, or the list is empty.
    return bySort(isForUnbought(activity) ? rule?.[0]?.ladder : ladderOf(activity))
  }
  const returnsCoupons = activityType === ActivityType.rebate || activityType === ActivityType.group
  // The empty list matters: it is truthy, so a rebate that returns only money still gets past the
  // check for `details` and reaches `moneyBack`.
  return bySort(returnsCoupons ? rule?.map(tier => ({ ...tier, details: tier.ladder ?? [] })) : rule)
}

const plain = (text: string): Segment => ({ text })
const strong = (text: string): Segment => ({ text, look: 'strong' })
/**
 * Takes the triples of `headOf` and `reductionOf` as they are: ['满', '100', '元'] stresses only the
 * 100.
 */
const stressed = ([before, value, after]: [string, string, string]) => [plain(before), strong(value), plain(after)]

interface Wording {
  intro: string
  /** One of its goods or coupons within a line, and what stands between two of them. */
  inLine: (one: Freebie) => Segment[]
  between: string
  /** The same on a line of its own. */
  alone: (one: Freebie) => Segment[]
}

const gift = ({ commodityName, specifications, freebieCount, unit }: Freebie) =>
  stressed(['[', commodityName ?? '', filled`(${specifications})]*${freebieCount}${unit}`])
const offer = ({ maxNumber, unit, freebiePrice }: Freebie) => filled`*${maxNumber}${unit}*${freebiePrice}元/${unit}`

/**
 * A tier that has `details` but whose type has no entry here, such as a group discount, is worded
 * by its threshold alone.
 */
const wordings: Record<number, Wording> = {
  [ActivityType.rebate]: {
    intro: ' ,返',
    inLine: ({ couponName, freebieCount }) => [strong(filled`[${couponName}]*${freebieCount}张`)],
    between: ',',
    alone: ({ couponName, freebieCount }) => stressed(['[', filled` ${couponName}`, filled`] *${freebieCount}张`]),
  },
  [ActivityType.gift]: { intro: '可享以下赠品', inLine: gift, between: ';', alone: gift },
  [ActivityType.tradeIn]: {
    intro: '可从以下商品中选择换购 ',
    inLine: goods => stressed(['[', goods.commodityName ?? '', filled`(${goods.specifications})${offer(goods)}]`]),
    between: ', ',
    alone: goods => stressed(['[', goods.commodityName ?? '', filled`(${goods.specifications})]${offer(goods)} `]),
  },
}

function moneyBack({ rebateLadder, rewardAmount }: Tier): Segment[] {
  const ladderReturnOfMoneys = _calcGoodsTotal(rebateLadder ?? [], 'price')
  // A sum or reward that is zero or missing is falsy and leaves no segment behind.
  return [ladderReturnOfMoneys && `[返利金]${ladderReturnOfMoneys}`, rewardAmount && `[奖励金]${rewardAmount}`].flatMap(text => (text ? plain(text) : []))
}

/** One threshold with all that it brings, in one line. */
export function ruleInLine({ activityType, activityInfo }: ActivityDataDto, tier: Tier): Segment[] {
  const head = stressed(headOf(activityInfo.discountType, tier))
  // Money off ends here: `preferentialType` 1 with 10 reads "减免10元", any other type with 9.5 reads
  // "打9.5折".
  if (!tier.details) return [...head, plain(','), ...stressed(reductionOf(tier))]
  const wording = wordings[activityType]
  if (!wording) return head
  // `place` is 0 for the first piece, so the separator stands only between pieces.
  const pieces = tier.details.flatMap((one, place) => [...(place ? [plain(wording.between)] : []), ...wording.inLine(one)])
  return [...head, plain(wording.intro), ...pieces, ...moneyBack(tier)]
}

/** The same with a line for each thing that it brings. */
export function ruleAsLines({ activityType, activityInfo }: ActivityDataDto, tier: Tier): Segment[][] {
  const head = headOf(activityInfo.discountType, tier).join('')
  if (!tier.details) return [[plain(`${head},${reductionOf(tier).join('')}`)]]
  const wording = wordings[activityType]
  return wording ? [[plain(head + wording.intro)], ...tier.details.map(wording.alone), ...moneyBack(tier).map(money => [money])] : [[plain(head)]]
}

/** An activity in a list of several. */
export function summaryOf(activity: ActivityDataDto, goods: Pick<Goods, 'id' | 'price'>): Segment[][] {
  const { activityType, discountType } = activity.activityInfo
  // Gives a line for each tier in the order stored, and no lines at all without a `subActivity`.
  if (activityType === ActivityType.group) return (activity.subActivity?.ladder ?? []).map(tier => [plain(groupSummary(tier, discountType))])
  if (isPricedByForm(activityType)) return [priceSummary(activity, goods)]
  // Only the tier with the lowest `sort` is shown. Without tiers there is still one line, whose
  // text is empty unless it is a flash sale.
  const [first] = activityRules(activity)
  return [[plain(activityType === ActivityType.flash ? '限时秒杀' : ''), ...(first ? ruleInLine(activity, first) : [])]]
}

function priceSummary(activity: ActivityDataDto, { id, price }: Pick<Goods, 'id' | 'price'>) {
  const { discountType, activityCommodityConfig } = activity.activityInfo
  // The entry for these goods comes first; without one, the price and discount on the activity
  // itself count.
  const own = activity.activityCommodities?.find(({ commodityId }) => commodityId === id) ?? activity
  // The own price is turned into a reduction: a list price of 100 and an activity price of 80 give
  // 20. Without an activity price the list price is subtracted from itself.
  const values: Record<number, number | null | undefined> = {
    [PriceForm.own]: sub(price, own.activityPrice || price, 2),
    [PriceForm.ownDiscount]: own.discount,
    [PriceForm.amountOff]: activityCommodityConfig?.discount,
    [PriceForm.discount]: activityCommodityConfig?.discount,
  }
  const value = String(values[discountType] ?? 0)
  return stressed(discountType === PriceForm.own || discountType === PriceForm.amountOff ? ['立减', value, '元'] : ['打', value, '折'])
}

function groupSummary(tier: Tier, discountType: number) {
  const head = countsOrders(discountType) ? filled`有${tier.limitValue}笔参与` : filled`售${tier.limitValue}盒`
  // A type that lowers the price ends here, so its coupons and rebates are not mentioned.
  if (dropsPrice(discountType)) return filled`${head}每盒降至${tier.preferentialValue}元`
  const coupons = (tier.coupons ?? []).map(({ freebieCount, couponName }) => filled`返${freebieCount}张 ${couponName}`)
  // `rebateOf` multiplies each price by its count, and the sum is written even when it is 0.
  return `${head}${coupons.join('|')} 返 ${rebateOf(tier)}元返利金`
}
