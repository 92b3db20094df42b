/*
 * Turns the terms of a coupon into the short texts on its card, in the receiving dialog and in its
 * rules. The functions are pure and take the place as a `Wording`, which picks between phrasings
 * of the same terms. Scope is the most involved: `rangeText` words a range of goods, and the card,
 * the dialog and the rules each combine it with names of goods or activities in their own way.
 * Missing lists count as empty, so incomplete coupons still get a text.
 */
import { _setTimeStr, formateDatetime } from '@/core/values/dates'
import { filled } from '@/core/values/filled'
import { _truncature } from '@/core/values/shorten'
import { DeductionType, FIXED_PERIOD, IssueType, UseScope, type CouponTerms, type IssueDetail, type NamedActivity, type StockCoupon } from '../records'

/** Where a coupon is shown. Each place has its own words for the same terms. */
export type Wording = 'stock' | 'given' | 'expired' | 'package' | 'dialog'

/**
 * Shared by the lists of activities and of goods. It caps the names shown and also decides when 等
 * follows them.
 */
const MOST_NAMES = 10

const isMoneyOff = ({ deductionType }: CouponTerms) => deductionType === DeductionType.moneyOff
const isDiscount = ({ deductionType }: CouponTerms) => deductionType === DeductionType.discount

/**
 * Whatever is not money off gets the discount tag, including types that `isDiscount` does not
 * recognise.
 */
export const typeTag = (coupon: CouponTerms) => (isMoneyOff(coupon) ? '满减券' : '折扣券')

export const sourceTag = ({ sourceType }: StockCoupon) => (sourceType === 1 ? '领取' : sourceType === 2 ? '购买' : '平台赠送')

/** The figure in large type, and what stands small behind it. */
export function valueText(coupon: StockCoupon, wording: Exclude<Wording, 'dialog'>): { figure: string; decimals?: string; unit?: string } {
  const figure = filled`${coupon.deductionValue}`
  // True for given and expired as well: only the package shows the plain figure for every type.
  const isInStock = wording !== 'package'
  if (isMoneyOff(coupon)) return { figure, unit: '元' }
  if (!isDiscount(coupon)) return { figure: isInStock ? '全' : figure }
  if (!isInStock) return { figure, unit: '折' }
  // A value of 0 leaves the figure empty, so that decimals can stand alone: 0 with ".5" reads .5折
  // in stock. The `||` turns both an empty `LimitL` and the false of another wording into
  // undefined.
  return { figure: coupon.deductionValue ? figure : '', decimals: (wording === 'stock' && coupon.LimitL) || undefined, unit: '折' }
}

export function thresholdText(coupon: CouponTerms, wording: Wording): string {
  const from = filled`满${coupon.lowestAmount}`
  if (wording === 'dialog') return `${from}可用`
  if (wording === 'package') return `${from}元可用`
  // Only stock hides a missing or zero threshold. Elsewhere 0 is written out, as in 满0元立享.
  return wording === 'stock' && !coupon.lowestAmount ? '' : `${from}元${isMoneyOff(coupon) ? '立减' : '立享'}`
}

/**
 * Being a record over `Wording`, it won't compile until a new place has its words here.
 */
const outsideActivities: Record<Wording, string> = {
  stock: '原价商品可用',
  given: '非活动商品可用',
  expired: '非活动商品可用',
  package: '非活动商品使用',
  dialog: '非活动商品使用',
}

/**
 * The package has no entry, because `scopeText` uses these only after ruling that wording out.
 */
const boundTo = {
  stock: (name: string) => `仅限购买${_truncature(name, 18)}`,
  given: (name: string) => `仅限购买${_truncature(name || '--', 6)}`,
  expired: (name: string) => `仅限购买【${_truncature(name, 6)}】`,
}

/** What a coupon for a range of goods serves. */
function rangeText({ useScope, issueType }: CouponTerms, wording: Wording): string {
  // This scope and the next are settled before the issue type is looked at, so they read the same
  // for both kinds.
  if (useScope === UseScope.outsideActivities) return outsideActivities[wording]
  if (useScope === UseScope.someActivities) return '指定活动可用'
  if (useScope === UseScope.all) return issueType === IssueType.general ? '全场通用' : issueType === IssueType.forGoods ? '指定商品可用' : ''
  return wording === 'stock' && useScope === UseScope.butSomeActivities && issueType === IssueType.general ? '仅限部分商品使用' : ''
}

const isForListedGoods = ({ issueType, useScope }: CouponTerms) => issueType === IssueType.forGoods && useScope === UseScope.all

export function scopeText(coupon: CouponTerms, wording: Exclude<Wording, 'dialog'>): string {
  const goods = coupon.goods ?? []
  const name = goods[0]?.goodsName ?? ''
  const range = coupon.isMultiCommodity ? rangeText(coupon, wording) : ''
  // Outside the package, a coupon for one product is described by its first goods alone. Without
  // goods it has no text, as `range` is empty for it.
  if (wording !== 'package') return !coupon.isMultiCommodity && goods.length ? boundTo[wording](name) : range
  const only = coupon.issueType === IssueType.forGoods && goods.length === 1 ? `仅${name}可用` : ''
  // With exactly one listed product, 仅甲可用 replaces the vaguer 指定商品可用. Under another scope both
  // remain, as in 非活动商品使用 仅甲可用. The trim removes the space when either half is empty.
  return `${isForListedGoods(coupon) && goods.length < 2 ? '' : range} ${only}`.trim()
}

/** The dialog names the scope in its heading, and spells it out in a row. */
export function issueScope(issue: IssueDetail): { heading: string; row: string } {
  const same = (text: string) => ({ heading: text, row: text })
  const heading = rangeText(issue, 'dialog')
  const goods = issue.commodities ?? []
  if (issue.issueType === IssueType.general) {
    return issue.useScope === UseScope.someActivities ? { heading, row: (issue.activities ?? []).join(',') } : same(heading)
  }
  // Goods are spelled out only for the scope of listed goods. Any other scope, or an empty list,
  // leaves heading and row blank.
  if (!isForListedGoods(issue) || !goods.length) return same('')
  return goods.length > 1 ? { heading, row: goods.join(',') } : same(`仅${goods[0]}可用`)
}

export function validityText(coupon: StockCoupon, wording: Exclude<Wording, 'given'>): string {
  const { validityStartTime: start, validityEndTime: end, failureDays } = coupon
  // Days count from the giving, so they are told only until the coupon is received. After that, or
  // where there are none, the end date is shown.
  if (wording === 'stock') return !failureDays || coupon.isReceive ? filled`有效期至: ${end}` : `赠送后${failureDays}天内有效`
  if (wording === 'expired') return [start, end].map(time => formateDatetime(time, 'YYYY.MM.DD')).join(' - ')
  if (coupon.validityMode !== FIXED_PERIOD) return filled`赠送后${failureDays}天失效`
  // The first ten characters of a stored time are its date: "2025-03-31 23:59:59" gives
  // 2025-03-31. The dialog keeps the time of day.
  return wording === 'dialog' ? (end ?? '') : filled`${start?.slice(0, 10)}-${end?.slice(0, 10)}`
}

function activityNames(activities?: NamedActivity[] | null): string {
  const names = (activities ?? []).map(({ activityName }) => activityName ?? '')
  // The joint to the cut-off names needs an eleventh name, the 等 only a tenth.
  return names.slice(0, MOST_NAMES).join('、') + (names.length > MOST_NAMES ? '、' : '') + (names.length >= MOST_NAMES ? ' 等' : '')
}

function goodsNames({ goods }: CouponTerms): string {
  // An empty `name` also falls back to `goodsName`, which is why this is `||` and not `??`.
  const names = (goods ?? []).map(({ name, goodsName }) => name || goodsName || '')
  return names.slice(0, MOST_NAMES).join('、') + (names.length >= MOST_NAMES ? '等' : '')
}

function servedText(coupon: StockCoupon): string {
  const { useScope, isMultiCommodity, notSpecialActivityList } = coupon
  const isGeneral = coupon.issueType === IssueType.general
  // An empty list still takes this branch and ends after the colon. A null one falls through to
  // the goods.
  if (useScope === UseScope.butSomeActivities && isGeneral && notSpecialActivityList) return `不适用活动：${activityNames(notSpecialActivityList)}`
  if (isMultiCommodity && useScope === UseScope.someActivities) return `适用活动：${activityNames(coupon.specialActivityList)}`
  // The range is put before the goods only where it says more than their names. For listed goods,
  // the names alone are shown.
  const namesRange = isMultiCommodity && (useScope === UseScope.outsideActivities || (useScope === UseScope.all && isGeneral))
  return `适用商品：${namesRange ? rangeText(coupon, 'stock') : ''}${goodsNames(coupon)}`
}

/** The paragraphs under "使用规则". */
export function ruleTexts(coupon: StockCoupon): string[] {
  // A threshold of 0 or null drops out. The two are joined without a separator: 100 and 50 read
  // 满100元可用满50元可用.
  const thresholds = [coupon.lowestAmount, coupon.GoodsLimitNumber].map(amount => (amount ? `满${amount}元可用` : '')).join('')
  const period = [coupon.validityStartTime, coupon.validityEndTime].map(time => _setTimeStr(time, 'dateAndTime')).join(' - ')
  const hasPeriod = !coupon.failureDays && coupon.validityMode === FIXED_PERIOD
  return [`使用说明：${thresholds}`, ...(hasPeriod ? [`有效期: ${period}`] : []), servedText(coupon)]
}
