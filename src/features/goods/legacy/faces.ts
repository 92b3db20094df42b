/*
 * Translates goods and cart lines with server field names into the `CardFace` that a card draws.
 * There is one translation for list cards, one for item cards and one for cart lines, and they
 * share the helpers for marks and tags. Each starts from a basic face and returns early where
 * prices or further details must not appear.
 */
import { lang } from '@/core/texts'
import { filled } from '@/core/values/filled'
import { formatPriceText } from '@/core/values/money'
import { present } from '@/core/values/present'
import { shorten } from '@/core/values/shorten'
import type { Tone } from '@/kit/texts/KvnTag.vue'
import { cardName, cardPrice, msUntil, newMark, retailText, type CardFace } from '../cards/cardFace'
import { untilLoss, untilRelease } from '../cards/release'
import { green, red } from '../cards/tags'
import { _showProductPrice, marginText } from '../prices'
import { _analysisGoodsActivity } from './promotions'
import type { LegacyGoods, LegacyLine } from './records'

export const INSURANCE = '医保类型'
/**
 * Strictly below: 14 days to the release are urgent, 15 are not. A missing number of days counts
 * as 0 and so is urgent.
 */
const URGENT_BELOW_DAYS = 15

export const medicalTypes: Record<string, string> = { 1: '甲类医保', 2: '乙类医保', 3: '医保' }

/**
 * Gives a list, since an attribute may occur more than once; without properties it is empty.
 */
export const valuesOf = ({ CommodityListProperties }: LegacyGoods, name: string) =>
  (CommodityListProperties ?? []).filter(({ AttributeName }) => AttributeName === name).map(({ Value }) => Value)

export const marksOf = (goods: LegacyGoods) =>
  [...valuesOf(goods, INSURANCE).flatMap(type => green(medicalTypes[type])), ...newMark(msUntil(goods.NewProductTime))]

export type ListPage = 'MyCollection' | 'isArriving' | 'AlwaysBuysList' | 'newProduct'

/**
 * The order ranks the reasons: the business scope comes before being sold out, and that before the
 * stock. Goods that are sold out therefore never read as being restocked, and outside the
 * collection they get no text at all. A missing stock counts as 0.
 */
function overlayOf({ IsOutBusinessScope, IsSoldOut, Stock = 0, EstimatedTime }: LegacyGoods, page?: ListPage) {
  if (IsOutBusinessScope) return lang.Goods.Disabled_OverStep
  if (IsSoldOut) return page === 'MyCollection' ? '已下架' : undefined
  return Stock <= 0 && page !== 'isArriving' && !EstimatedTime ? '补货中' : undefined
}

export const getProductLabType = ({ OutLabelDtos }: Pick<LegacyGoods, 'OutLabelDtos'>) => (OutLabelDtos ?? []).filter(({ Name }) => Name?.includes('特价'))

/**
 * Flags that are not set end as false or undefined, for which `red` returns an empty list, so
 * `flatMap` drops them.
 */
export const activityLabels = (goods: LegacyGoods) =>
  [goods.IsCoupon && '领券', goods.IsFullReduction && '满减', goods.IsFullGift && '满赠', goods.IsBuyAndGet && '买赠', goods.IsReturnableCoupon && '返券'].flatMap(red)

const propertyTones: Tone[] = ['bad', 'warn', 'brand', 'good']

/**
 * The colour follows the place in the full list, so a skipped attribute still uses one up: with
 * insurance first, the next tag is 'warn', not 'bad'. The divisor 4 has to match the number of
 * tones.
 */
export const propertyTags = ({ CommodityListProperties }: LegacyGoods) =>
  (CommodityListProperties ?? []).flatMap(({ AttributeName, Abbreviation, Value }, place) =>
    Abbreviation === '厂' || AttributeName === INSURANCE ? [] : {
      text: filled`${Abbreviation} ${Abbreviation === '效' ? '效期优于' : ''}${Value}`, tone: propertyTones[place % 4]!,
    })

/** What the card counts down to. */
export const targetTimeOf = (goods: LegacyGoods, page?: ListPage) =>
  page === 'isArriving' || page === 'MyCollection'
    ? goods.EstimatedTime
    : (_analysisGoodsActivity(goods.SalesPromotions)?.FirstEnd?.EndTime ?? goods.NewProductTime)

/** With `noPriceTitle`, that stands in place of all prices. */
export function listItemFace(goods: LegacyGoods, page: ListPage | undefined, noPriceTitle?: string): CardFace {
  const { PriceActivity, PriceLimit, RetailPrice, differencePrice = 0 } = goods
  const face = {
    picture: goods.img, tip: overlayOf(goods, page), marks: marksOf(goods), markPictures: present(goods.GoodsTags?.[0]?.Img), name: goods.name ?? '',
    facts: present(goods.Specifications),
  }
  // Compared with undefined, so that even an empty title replaces the prices.
  if (noPriceTitle !== undefined) return { ...face, price: noPriceTitle }
  return {
    ...face,
    price: _showProductPrice(PriceActivity, PriceLimit, page === 'isArriving' || page === 'newProduct'),
    warning: page === 'MyCollection' && differencePrice > 0 ? `已降价￥${formatPriceText(differencePrice)}` : undefined,
    retail: RetailPrice ? `${lang.Goods.RetailPrice}￥${formatPriceText(RetailPrice)} | ${marginText(RetailPrice, PriceLimit)}` : undefined,
  }
}

/**
 * The first rule decides, and its type is checked before the number of rules: several rules that
 * begin with type 3 still read as a gift.
 */
function ruleTag({ ActivityPresentList }: LegacyGoods) {
  const rules = ActivityPresentList ?? []
  const [first] = rules
  if (!first) return undefined
  if (first.Type === 3) return '满赠'
  if (rules.length > 1) return '多买优惠'
  return first.ConditionType === 1 || first.ConditionType === 2 ? '满减' : '折扣'
}

export function itemFace(goods: LegacyGoods, isInZone: boolean): CardFace {
  const { PriceActivity, MarketControlInfo: control } = goods
  // `??` covers null as well as undefined, which a default in the destructuring would not.
  const [PriceLimit, Stock, coupons] = [goods.PriceLimit ?? 0, goods.Stock ?? 0, goods.CommodityCouponPackages ?? []]
  // The part that goods outside the business scope show too. Once the control time is over, the
  // countdown runs to the loss of the right, before that to the release.
  const face: CardFace = {
    picture: goods.Logo,
    tip: Stock <= 0 && !isInZone ? '补货中' : undefined,
    name: shorten(goods.OperationName || goods.SkuName, { over: 14, keep: 13, dots: '..' }),
    facts: [`规格:${present(goods.Specifications, goods.Unit).join('/')}`, ...valuesOf(goods, '效期优于').map(date => `效期:效期优于${date}`)],
    tags: [...red(coupons[0] && coupons[0].Name + (coupons.length > 1 ? '…' : '')), ...red(ruleTag(goods))],
    release: control?.IsOverControlTime
      ? untilLoss(control.WillLoseControlDays)
      : control ? untilRelease(control.WillFreeControlDays, (control.WillFreeControlDays ?? 0) < URGENT_BELOW_DAYS) : undefined,
    arrival: Stock <= 0 ? msUntil(goods.EstimatedTime) : undefined,
  }
  // Leaves before prices, retail text and marks are added, and keeps the short name.
  if (goods.IsOutBusinessScope) return { ...face, warning: lang.Goods.Disabled_OverStep }
  // An activity price that is missing or 0 falls back to the list price. The list price is passed
  // along beside it only when there is an activity price, a source id and the flag to show the
  // original.
  return {
    ...face,
    marks: marksOf(goods),
    markPictures: present(goods.ActivityTags?.[0]?.TagImage, goods.GoodsTags?.[0]?.Img),
    name: cardName(goods.SkuName, goods.OperationName),
    price: cardPrice(PriceActivity || PriceLimit, PriceActivity && goods.SourceGoodsSkuId && goods.IsShowOriginalPrice ? PriceLimit : undefined),
    retail: retailText(goods.RetailPrice, PriceLimit),
  }
}

/**
 * `sets` tells what an activity changes on a line: 'price' adds a badge and the struck former
 * price, 'rule' adds the text of the rule. Without it there is only the tag.
 */
const activityCodes: Record<number, { label: string; sets?: 'price' | 'rule' }> = {
  1: { label: '商城' },
  2: { label: '专区' },
  3: { label: '满赠', sets: 'rule' },
  4: { label: '换购' },
  5: { label: '特价', sets: 'price' },
  6: { label: '满减', sets: 'rule' },
  7: { label: '满返', sets: 'rule' },
  8: { label: '秒杀', sets: 'price' },
  9: { label: '效期', sets: 'price' },
}
const FLASH_SALE = 8
const freebieNames: Record<number, string> = { 1: '换购', 2: '赠品' }

/**
 * An unknown or missing activity code falls back to an empty object, so the line has neither label
 * nor special treatment.
 */
export function lineFace(line: LegacyLine, isGift: boolean): CardFace {
  const { label, sets } = activityCodes[line.ActivityCode ?? 0] ?? {}
  // A price of 0 is shown as 0.00. The former price is struck through for price activities and for
  // freebies, provided there is one.
  const face: CardFace = {
    picture: line.Logo,
    name: line.SkuName,
    facts: present(line.Specifications, line.Validity),
    tags: [...red(!isGift && label), ...green(medicalTypes[line.MedicalType ?? 0]), ...green(line.CountryCode && '国家码')],
    price: [
      { text: line.ActivityCode === FLASH_SALE ? '秒杀价￥' : '￥' },
      { text: String(line.PriceLimit || '0.00'), look: 'strong' },
      { text: (sets === 'price' || line.goodsType) && line.Price ? `￥${line.Price}` : '', look: 'struck' },
    ],
  }
  // A gift is badged by its kind and ends here, without margin or rule.
  if (isGift) return { ...face, badges: present(freebieNames[line.goodsType ?? 0]) }
  return {
    ...face,
    badges: present(sets === 'price' && label),
    marks: newMark(line.IsNewProduct),
    retail: `${lang.Goods.RetailPrice}${line.RetailPrice ?? 0} | ${marginText(line.RetailPrice, line.PriceLimit)}`,
    rule: sets === 'rule' && line.ActivityRule ? { label, text: line.ActivityRule } : undefined,
  }
}
