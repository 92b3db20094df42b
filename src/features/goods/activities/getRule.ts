/*
 * Builds the one-line rule text of an activity. `getRule` picks by activity type where the tiers
 * lie: in the sub-activity that `ladderOf` finds, or in `rule` itself for money off and rebates.
 * Each tier turns into its threshold followed by what it brings, and carries its own closing
 * punctuation.
 */
import { filled } from '@/core/values/filled'
import { _calcGoodsTotal } from '@/core/values/money'
import { countsOrders, dropsPrice, headOf, reductionOf } from './discountTypes'
import { ActivityType, ladderOf, type ActivityDataDto, type Freebie, type Tier } from './records'

/**
 * Joins with no separator; a null or missing list gives an empty string.
 */
const each = <T>(list: readonly T[] | null | undefined, text: (one: T) => string) => (list ?? []).map(text).join('')
const named = ({ commodityName, specifications }: Freebie) => filled`${commodityName}(${specifications})`

/** The coupons and the rebate money that a tier returns, each followed by the comma. */
const returned = (coupons: Freebie[] | null | undefined, { rebateLadder }: Tier, comma: string) =>
  (coupons?.length ? '返优惠券' : '') +
  each(coupons, ({ couponName, freebieCount }) => filled`【${couponName}】*${freebieCount}${comma}`) +
  (rebateLadder?.length ? `返返利金${_calcGoodsTotal(rebateLadder, 'price')}元${comma}` : '')

/** All rules of an activity in one line, for a card; empty for the types that only set a price. */
export function getRule(activity: ActivityDataDto): string {
  const { discountType } = activity.activityInfo
  // Discount type 12 with a limit of 100 gives "每满100元".
  const head = (tier: Tier) => headOf(discountType, tier).join('')

  switch (activity.activityType) {
    case ActivityType.tradeIn:
      return each(ladderOf(activity), tier => head(tier) + each(tier.details, goods => `可换购${named(goods)},`))
    case ActivityType.gift:
      return each(ladderOf(activity), tier => `${head(tier)}${each(tier.details, gift => filled`赠送${named(gift)}*${gift.freebieCount}${gift.unit},`)};`)
    case ActivityType.moneyOff:
      return each(activity.rule, tier => `${head(tier)}${reductionOf(tier).join('')};`)
    case ActivityType.rebate:
      // A rebate's rule is itself the tier and its `ladder` holds the coupons, so the two are
      // passed separately.
      return each(activity.rule, tier => `${head(tier)}${returned(tier.ladder, tier, ',')}${tier.rewardAmount ? `返奖励金${tier.rewardAmount}元` : ''};`)
    case ActivityType.group:
      // Cuts off the mark that closes the last tier; an empty text stays empty.
      return each(ladderOf(activity), tier => groupTier(tier, discountType, activity.productInfo?.unit ?? '盒')).slice(0, -1)
    default:
      return ''
  }
}

function groupTier(tier: Tier, discountType: number, unit: string) {
  // Type 51 counts pieces and lowers the price, 52 counts pieces and returns coupons or money, 53
  // counts participants and lowers the price.
  const head = countsOrders(discountType) ? filled`参与人数达到${tier.limitValue}人，` : filled`销售达到${tier.limitValue}${unit}，`
  return head + (dropsPrice(discountType) ? filled`每${unit}降至${tier.preferentialValue}元；` : returned(tier.coupons, tier, '，'))
}
