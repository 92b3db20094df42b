import { _showProductProfit, formatNum, mul, type Amount } from '@/core/values/money'
import { ActivityType, MarketingType } from '@/features/goods/activities/records'
import type { Tone } from '@/kit/KvnTag.vue'
import { BuyerType } from '../records'
import type { Pictured } from './marks'
import { GoodsType, type GiftGoodsLine, type MaterialGoodsLine, type OrderGoodsLine } from './records'

export interface RowTag {
  text: string
  tone: Tone
}

/** A line of goods as it is drawn, whatever record it comes from. */
export interface Row {
  picture: { product: Pictured; tagName?: string }
  /** Stand before the name. */
  marks: string[]
  name: string
  /** Under the name. */
  facts: string[]
  sealTxt?: string
  tags: RowTag[]
  isFlashSale?: boolean
  price: string
  struck?: string
  /** At the end of the price's line. */
  end: string
  retail?: string
  subtotal?: string
}

/** How its list wants a line to be shown. */
export interface RowTerms {
  /** It came with others: a gift, an exchange, a prize, a part of a package. */
  isGift?: boolean
  buyerType?: number
  /** Tell the payable price, not the paid one. */
  isSalesman?: boolean
  isSeal?: boolean
  sealTxt?: string
  tagName?: string
}

const OWN_BRAND = 5
const lowerThePrice: (number | undefined)[] = [ActivityType.special, ActivityType.flash, ActivityType.expiry]

const present = <T>(...all: (T | false | undefined | null | '' | 0)[]) => all.filter((one): one is T => !!one)
const tag = (holds: unknown, text: string | undefined, tone: Tone) => !!holds && !!text && { text, tone }
const priceText = (price: Amount) => (Number(price) ? formatNum(price) : '0.00')

const factsOf = ({ manufacturer, specifications = '', unit = '', expiryDate }: Partial<OrderGoodsLine>) =>
  present(manufacturer, `${specifications}/${unit}`, expiryDate && `效期优于${expiryDate}`)

const insuranceTag = (line: OrderGoodsLine) => tag(Number(line.commodityHealthCareType) > 1, line.commodityHealthCareTypeName, 'good')

/** A gift tells its quantity under its name, and what it comes to beside its price. */
function sums(price: number | undefined, count: number, facts: string[], isGift?: boolean, decimals?: number) {
  const subtotal = `小计：¥${price ? formatNum(mul(price, count, decimals)) : '0.00'}`
  const rest = isGift ? { facts: [`数量：${count}`, ...facts], end: subtotal } : { facts, end: `x${count}`, subtotal }
  return { price: `￥${priceText(price)}`, ...rest }
}

export function orderRow(line: OrderGoodsLine, { isGift, buyerType, isSalesman, isSeal, sealTxt = '', tagName }: RowTerms): Row {
  const hasStruck = lowerThePrice.includes(line.activityType) || line.goodsType || isSeal
  const margin = buyerType === BuyerType.customer ? ` | 毛利率${_showProductProfit(line.retailPrice, line.actualPrice)}%` : ''
  const row = {
    picture: { product: line, tagName },
    name: line.commodityName || line.name || '',
    isFlashSale: line.activityType === ActivityType.flash,
    struck: hasStruck ? `￥${priceText(buyerType === BuyerType.salesman ? line.payablePrice : line.originalPrice)}` : undefined,
    ...sums(isSalesman ? line.payablePrice : line.actualPrice, line.buyCount, factsOf(line), isGift, 2),
  }
  if (isSeal) return { ...row, marks: ['套餐'], sealTxt, facts: [], tags: [], end: `x${line.buyCount}` }
  if (isGift) return { ...row, marks: [], tags: tagsOf(line) }
  const isNotYetBought = line.activityMarketingType === MarketingType.notPurchased
  return {
    ...row,
    marks: present(line.isNewProduct && '新品', line.commodityType === OWN_BRAND && '自有'),
    tags: present(tag(line.activityType, (isNotYetBought ? '未购进品' : '') + (line.activityTypeName ?? ''), isNotYetBought ? 'warn' : 'bad'), ...tagsOf(line)),
    retail: `最低零售价${priceText(line.retailPrice)}${margin}`,
  }
}

const tagsOf = (line: OrderGoodsLine) =>
  present<RowTag>(
    insuranceTag(line),
    tag(line.isMedicalOverallPlanning, '统筹', 'brand'),
    tag(line.isMedicalBaseDrug, '基药', 'brand'),
    tag(line.isMedicalGather, '集采', 'brand'),
    tag(line.commodityCountryCode, '国家码', 'good'),
    tag(line.isCinemaLine, '院线', 'good'),
    tag(line.isHaveTraceableCode, '追溯码', 'brand'),
    tag(line.otcFlag === 1 || line.otcFlag === 3, '甲类OTC', 'bad'),
    tag(line.otcFlag === 2 || line.otcFlag === 3, '乙类OTC', 'good'),
    tag(line.isConsistentPraise, '一致性评价', 'brand'),
  )

/** A gift that comes with remote prescriptions or an insurance, in an order of goods or of materials. */
export const giftRow = (gift: GiftGoodsLine, isGift = true): Row => ({
  picture: { product: { logo: gift.logo }, tagName: '赠品' },
  marks: present(!isGift && gift.isNewProduct && '新品'),
  name: gift.skuName,
  tags: present(tag(gift.medicalType, gift.medicalTypeName, 'good'), tag(gift.countryCode, '国家码', 'good')),
  struck: `￥${priceText(gift.retailPrice)}`,
  ...sums(gift.amout, gift.count, factsOf(gift), isGift),
})

const plainPicture = ({ commodityLogo, logo }: MaterialGoodsLine, tagName?: string) => ({ product: { commodityLogo, logo }, tagName })

/** Materials have one set of marks, and neither a discount nor a ladder price on their picture. */
const markedPicture = ({ commodityLogo, logo, activityType, activityRule }: MaterialGoodsLine) => ({
  product: { commodityLogo, logo, activityType, activityRule, activityMarketingType: MarketingType.ordinary },
})

/** The picture of a material among the first three of its order. */
export function materialPicture(line: MaterialGoodsLine): Row['picture'] {
  const { commodityType, activityType } = line
  if (commodityType === 0 && line.isGift && activityType === ActivityType.tradeIn) return plainPicture(line, '换购')
  if ((commodityType === 1 || commodityType === 2) && activityType === ActivityType.gift) return plainPicture(line, '赠品')
  return markedPicture(line)
}

const goodsTypeNames: Record<number, string> = { [GoodsType.exchange]: '换购', [GoodsType.gift]: '赠品' }

export const materialRow = (line: MaterialGoodsLine, isGift = false): Row => ({
  picture: isGift ? plainPicture(line, goodsTypeNames[line.goodsType ?? 0]) : line.isActivity ? markedPicture(line) : plainPicture(line),
  marks: present(!isGift && line.isNewProduct && '新品'),
  name: line.commodityName ?? '',
  tags: present(
    tag(line.isOverallPlanning, '统筹', 'brand'),
    tag(!isGift && line.activityType, line.activityTypeName, 'bad'),
    insuranceTag(line),
    tag(line.commodityCountryCode, '国家码', 'good'),
  ),
  isFlashSale: line.activityType === ActivityType.flash,
  struck: lowerThePrice.includes(line.activityType) || line.goodsType ? `￥${priceText(line.originalPrice)}` : undefined,
  ...sums(line.actualPrice, line.buyCount, factsOf(line), isGift, 2),
})
