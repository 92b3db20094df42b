import { filled } from '@/core/values/filled'
import { add, mul } from '@/core/values/money'
import { highlight } from '@/core/values/segments'
import { countsOrders, dropsPrice } from './discountTypes'
import { ladderOf, type ActivityDataDto, type Tier } from './records'

/** How far a group discount has come with so many pieces or participants. Its tiers come in no order. */
export function groupStanding(activity: ActivityDataDto, sold: number) {
  const { discountType } = activity.activityInfo
  const tiers: Tier[] = [...ladderOf(activity)].sort((a, b) => (a.limitValue ?? 0) - (b.limitValue ?? 0))
  /** How many tiers are reached. */
  const level = tiers.filter(({ limitValue }) => (limitValue ?? 0) <= sold).length
  const lowersPrice = dropsPrice(discountType)
  const prices = tiers.flatMap(({ preferentialValue }) => preferentialValue ?? [])
  return {
    sold,
    tiers,
    level,
    reached: tiers[level - 1],
    lowersPrice,
    countsOrders: countsOrders(discountType),
    lowestPrice: lowersPrice && prices.length ? Math.min(...prices) : undefined,
  }
}

export type GroupStanding = ReturnType<typeof groupStanding>

export const rebateOf = ({ rebateLadder }: Tier) => (rebateLadder ?? []).reduce((sum, { price, freebieCount }) => add(sum, mul(price, freebieCount)), 0)

/** What has been reached, or else what the first tier would bring. */
export function titleOf({ sold, tiers, reached, lowersPrice }: GroupStanding, unit: string) {
  const tier = reached ?? tiers[0]
  if (!tier) return []
  const gain = lowersPrice ? filled`${tier.preferentialValue}元` : `第${tier.sort}档`
  const head = reached ? `已经销售${sold}${unit}, ` : filled`售${tier.limitValue}${unit}`
  return highlight(lowersPrice ? `${head}${reached ? '' : '可'}降至${gain}` : `${head}${reached ? '已经' : '将'}达到${gain}优惠`, [gain])
}

/** The coupons and the money that a tier returns, a line for each. */
export function returnsOf(tier: Tier) {
  const coupons = (tier.coupons ?? []).map(({ couponName, freebieCount }) => highlight(filled` 返[${couponName}]券 * ${freebieCount}张`, [couponName]))
  const rebate = rebateOf(tier)
  return rebate ? [...coupons, highlight(`返 返利金${rebate}`, [`返利金${rebate}`])] : coupons
}
