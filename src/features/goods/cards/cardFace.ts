/*
 * Turns goods records into the texts and figures that a card draws, so the card needs to know
 * nothing of activities. Catalogue goods bring a whole activity, from which price, badges and rule
 * are worked out; listed goods bring a finished price and a short summary. For catalogue goods a
 * group activity is laid over the rest at the end, with its own price. An undefined field or an
 * empty list means that there is nothing to show. No state is kept, but times are measured against
 * the clock at the moment of the call.
 */
import dayjs from 'dayjs'
import { lang } from '@/core/texts'
import { filled } from '@/core/values/filled'
import { formatPriceText } from '@/core/values/money'
import { present } from '@/core/values/present'
import type { Line, Segment } from '@/core/values/segments'
import { _showProductTitle } from '@/core/values/shorten'
import { getRule } from '../activities/getRule'
import { groupStanding } from '../activities/groupTiers'
import { discountOf, isPricedByForm, lowersPrice, priceIn, PriceForm } from '../activities/price'
import { ActivityType, isForUnbought, typeLists, type ActivityDataDto } from '../activities/records'
import { openFiling } from '../buying/filing'
import { unitOf } from '../buying/terms'
import { marginText } from '../prices'
import { CommodityType, healthCareNames, isWhole, type Goods, type LadderTier, type LazyGoodsRecord, type ListedGoods } from '../records'
import { releaseLine, type ReleaseLine } from './release'
import { blue, countryCodeTag, insuranceTag, labelTags, policyTags, red, traceTag, type GoodsTag } from './tags'

/** All that a card of goods can show. Each kind of record fills what it has. */
export interface CardFace {
  picture?: string
  /** Across the foot of the picture, and at its head. */
  tip?: string
  badges?: string[]
  /** Under the picture: a word, and when a group discount ends. */
  caption?: string
  /**
   * Filled for group activities alone, as the activity has it.
   */
  endTime?: string
  /** Before the name: words, and addresses of small pictures. */
  marks?: GoodsTag[]
  markPictures?: string[]
  name: string
  facts: string[]
  group?: Progress
  price?: Line
  /** Beside the price. */
  warning?: string
  flash?: Progress
  retail?: string
  tags?: GoodsTag[]
  ladder?: Line
  release?: ReleaseLine
  notice?: string
  /** Milliseconds until the goods arrive. */
  arrival?: number
  /** Across the card. */
  rule?: { label?: string; text: string }
}

/**
 * `percent` is passed on as the record gives it and is not held to 100, so whatever draws it must
 * expect more.
 */
export interface Progress {
  percent: number
  left?: string
  right?: string
}

export const cardName = (name?: string, shortName?: string) => _showProductTitle(name, shortName, 12)
/**
 * Takes any truthy value as new and gives a list, ready to be spread among other marks.
 */
export const newMark = (isNew: unknown) => blue(isNew && '新品')
/**
 * Undefined for a missing, past or unreadable time: a negative difference is raised to 0, and both
 * 0 and NaN fall through the `||`.
 */
export const msUntil = (time?: string | null) => Math.max(0, time ? dayjs(time).diff() : 0) || undefined

/**
 * The price is printed as it comes, without padding decimals. `before` and `after` wrap it: 9 with
 * 最低 and 起 reads 最低¥9起. A former price of 0 or none leaves the struck segment empty.
 */
export const cardPrice = (price: number | string, former?: number, [before, after] = ['', '']): Segment[] => [
  { text: `${before}¥` },
  { text: String(price), look: 'strong' },
  { text: after },
  { text: former ? `¥ ${former}` : '', look: 'struck' },
]

const priceMark = (type?: number): [string, string] => [type === ActivityType.special ? '特价 ' : '', '']

/** With a price, the margin follows. */
export const retailText = (retail?: number, price?: number) =>
  `最低零售 ¥${formatPriceText(retail)}${price === undefined ? '' : ` | ${marginText(retail, price, ' ')}`}`

/**
 * Joined after the gaps are taken out, so a missing unit leaves no stray slash.
 */
export const packOf = ({ specifications, unit }: Pick<Goods, 'specifications' | 'unit'>) => present(specifications, unit).join('/')
/**
 * May give a falsy value in place of a text; callers pass it through `present`, which drops it.
 */
const expiryOf = ({ expiryDate, commodityType }: Goods) => commodityType !== CommodityType.material && expiryDate && `效期优于${expiryDate}`

/**
 * `arrival` needs both the notice flag and a time still ahead.
 */
const common = (goods: Goods) => ({
  warning: goods.isOutBusinessScope ? lang.Goods.Disabled_OverStep : undefined,
  arrival: goods.arrivalNotice ? msUntil(goods.estimatedTimeOfArrival) : undefined,
})

/**
 * Being sold out or out of the customer's scope rules buying out. An open filing does so too,
 * unless the goods carry `notPurchaseAvailableBuy`.
 */
export const canBeBought = (goods: Goods) => !goods.isSoldOut && !goods.isOutBusinessScope && (!openFiling(goods) || !!goods.notPurchaseAvailableBuy)

/** Goods of a catalogue list. Retail price and ladder are for whoever browses an area, not for a customer. */
export function lazyFace(goods: LazyGoodsRecord, isForCustomer: boolean): CardFace {
  // An activity without its `activityInfo` is treated as none, because the helpers below read
  // fields of it unchecked.
  const activity = goods._metaActivity?.activityInfo ? goods._metaActivity : undefined
  const type = activity?.activityType
  const listPrice = goods.price ?? 0
  // Only types that lower the price replace the list price, as a discount of 8.5 makes 17 of 20;
  // with others the list price stays.
  const price = activity && lowersPrice(type) ? priceIn(activity, listPrice) : listPrice
  // Any activity but a trial displaces the ladder. From here on an empty list means no ladder, and
  // badge, margin, tags and ladder text all go by its length.
  const ladder = isForCustomer || (activity && type !== ActivityType.trial) ? [] : (goods.priceLadder ?? [])
  const rule = activity && type !== ActivityType.group && getRule(activity)
  const sold = activity?.jhsSchedule ?? 0

  // The group's part must stay last: its price replaces the one worked out above.
  return {
    ...common(goods),
    picture: goods.logo || goods.icon,
    tip: commodityTip(goods),
    badges: activity && !ladder.length ? badgesOf(activity) : present(ladder.length > 0 && '阶梯'),
    caption: goods.isPurchasedRecently ? '最近买过' : undefined,
    marks: [...newMark(goods.isNewProduct), ...blue(goods.commodityType === CommodityType.ownBrand && '自有')],
    name: cardName(goods.name || goods.commodityName),
    facts: present(goods.manufacturerName, packOf(goods), expiryOf(goods), typeof goods.packageQuantity === 'number' && `件装数：${goods.packageQuantity}`),
    price: cardPrice(price, lowersPrice(type) || type === ActivityType.trial ? goods.price || goods.originalPrice : undefined, priceMark(type)),
    flash: type === ActivityType.flash ? { percent: sold, left: `已售${activity?.activitySalesVolume ?? 0}`, right: `${sold}%` } : undefined,
    retail: isForCustomer || typeof goods.retailPrice !== 'number' ? undefined : retailText(goods.retailPrice, ladder.length ? price : undefined),
    tags: lazyTags(goods, activity, ladder.length > 0),
    ladder: ladder.length && isWhole(ladder) ? ladderText(ladder) : undefined,
    release: releaseLine(goods, 'card'),
    notice: goods.isValid ? undefined : '该商品平台不再销售',
    rule: rule ? { label: typeLists[activity.activityType], text: rule } : undefined,
    ...(activity && type === ActivityType.group && groupFace(goods, activity)),
  }
}

/**
 * Compares strictly, so a flag the record lacks gives no tip, although `notice` takes a missing
 * `isValid` for invalid. The order matters: goods both off the shelf and invalid read 补货中.
 */
function commodityTip({ isPutaway, isValid, isSoldOut }: Goods) {
  if (isPutaway === false) return '补货中'
  if (isValid === false) return '停止销售'
  return isSoldOut === true ? '补货中' : undefined
}

function badgesOf(activity: ActivityDataDto) {
  const { activityType: type, activityInfo, productInfo } = activity
  const isOwnDiscount = activityInfo.discountType === PriceForm.ownDiscount
  // Types priced by form show the product's own discount or else the one worked out, provided the
  // form is `ownDiscount`. Otherwise only a special offer shows one.
  const discount = isOwnDiscount && isPricedByForm(type) ? productInfo?.discount || discountOf(activity) : type === ActivityType.special && discountOf(activity)
  // For these two the type's name appears as a 未购进品 tag instead, while a discount may still be
  // shown as a badge.
  const hasNoBadge = isForUnbought(activity) && (type === ActivityType.flash || type === ActivityType.expiry)
  return present(!hasNoBadge && typeLists[type], discount && `${discount}折`)
}

function groupFace(goods: LazyGoodsRecord, activity: ActivityDataDto): Partial<CardFace> {
  // The activity's count goes before the goods', and a 0 from the activity stands, as `??` passes
  // over null and undefined only.
  const { sold, level, reached, lowersPrice, countsOrders, lowestPrice } = groupStanding(activity, activity.soldStatistics ?? goods.soldStatistics ?? 0)
  const percent = goods.jhsSchedule ?? 0
  const count = countsOrders ? `已有${sold}人参与` : `已售${sold}${unitOf(goods)}`
  // `left` stays empty until a tier is reached. Then it names the price where tiers lower it, else
  // the tier's level. Without a lowest price the goods' own is shown, with no words around it.
  return {
    endTime: activity.activityInfo.endTime,
    group: { percent, left: reached && (lowersPrice ? filled`已降至${reached.preferentialValue}元` : `已达第${level}档优惠`), right: percent >= 100 ? '已完成' : count },
    price: lowestPrice === undefined ? cardPrice(goods.price ?? 0) : cardPrice(lowestPrice, undefined, ['最低', '起']),
  }
}

/** Some tags never stand alone. */
function lazyTags(goods: Goods, activity: ActivityDataDto | undefined, hasLadder: boolean) {
  // An activity for goods not yet bought goes before the ladder, so the two never share the first
  // place.
  const first = activity && isForUnbought(activity) ? `未购进品${typeLists[activity.activityType] ?? ''}` : hasLadder && '阶梯'
  const leading = [...red(first), ...red(goods.canReceiveCoupons && '优惠券'), ...policyTags(goods)]
  // Labels such as OTC or 院线 need company: a leading tag, an activity or a traceable code. With
  // `otcFlag` alone the list is empty.
  if (!leading.length && !activity && !goods.isHaveTraceableCode) return []
  return [...leading, ...blue(goods.isCinemaLine && '院线'), ...traceTag(goods), ...labelTags(goods)]
}

/** From the cheapest tier to the dearest. */
function ladderText(ladder: LadderTier[]): Segment[] {
  // Copied first, as `reverse` works in place and would turn the record's own ladder around.
  const tiers = [...ladder].reverse()
  // Tiers of 10, 50 and 100 at 10, 9 and 8 yuan read 大于50盒8元, 低于50盒9元, 低于10盒10元: the cheapest tier
  // borrows the count of the next one. A single tier has no next one, hence the check on length.
  const steps = tiers.length < 2 ? [] : tiers.flatMap<Segment>(({ count, price }, place) => [
    { text: place ? `低于${count}盒` : `大于${tiers[1]!.count}盒` },
    { text: `${price}元`, look: 'strong' },
    { text: ',' },
  ])
  // The range runs from the last tier's price to the first's, 8-10元 in that example, so the ladder
  // must come with falling prices.
  return [{ text: '单价' }, { text: `${tiers[0]!.price}-${ladder[0]!.price}元`, look: 'strong' }, { text: steps.length ? '，' : '' }, ...steps]
}

/**
 * Overrides a single name: type 4 reads 乙类 here and 乙类医保 on catalogue cards.
 */
const shortInsuranceNames = { ...healthCareNames, 4: '乙类' }

/** Goods that come with a summary of their activity and with the price that applies. */
export function listedFace(goods: ListedGoods, isSale: boolean): CardFace {
  // The default applies to undefined only. `percentageOfSales` is read separately with `??`, so
  // that a null becomes 0 as well.
  const { type = 0, preferentialType, preferentialValue, description } = goods.activityInfo ?? {}
  const percentageOfSales = goods.activityInfo?.percentageOfSales ?? 0
  // Leaving out the group's name here removes both its badge and its tag.
  const label = type === ActivityType.group ? undefined : typeLists[type]
  // This is the price that applies; the goods' own `price` appears struck beside it where the
  // activity lowers prices.
  const price = goods.priceLimit ?? 0

  // A discount's badge needs a `preferentialType` of 2 and goods in stock. `isSale` swaps two
  // lines: the release line appears and the retail price goes.
  return {
    ...common(goods),
    picture: goods.logo,
    tip: goods.isSoldOut ? '补货中' : undefined,
    badges: present(label, isPricedByForm(type) && preferentialType === 2 && !goods.isSoldOut && preferentialValue && `${preferentialValue}折`),
    marks: newMark(goods.isNewProduct),
    name: cardName(goods.name),
    facts: present(packOf(goods), expiryOf(goods)),
    price: cardPrice(price, lowersPrice(type) ? goods.price : undefined, priceMark(type)),
    flash: type === ActivityType.flash ? { percent: percentageOfSales, left: `已售 ${goods.salesVolume ?? 0}`, right: `${percentageOfSales}%` } : undefined,
    retail: isSale ? undefined : retailText(goods.retailPrice, price),
    tags: [...red(goods.canReceiveCoupons && '优惠券'), ...red(label), ...insuranceTag(goods, shortInsuranceNames), ...countryCodeTag(goods)],
    release: isSale ? releaseLine(goods, 'item') : undefined,
    rule: description ? { text: description } : undefined,
  }
}
