import { filled } from '@/core/values/filled'
import { _showProductProfit, formatNum, mul, type Amount } from '@/core/values/money'
import { present } from '@/core/values/present'
import { lowersPrice } from '@/features/goods/activities/price'
import { ActivityType, MarketingType } from '@/features/goods/activities/records'
import { blue, countryCodeTag, green, labelTags, policyTags, red, traceTag, type GoodsTag } from '@/features/goods/cards/tags'
import { CommodityType } from '@/features/goods/records'
import { BuyerType } from '../records'
import type { Pictured } from './marks'
import { GoodsType, type GiftGoodsLine, type MaterialGoodsLine, type OrderGoodsLine } from './records'

/** A line of goods as it is drawn, whatever record it comes from. */
export interface Row {
  picture: { product: Pictured; tagName?: string }
  /** Stand before the name. */
  marks: string[]
  name: string
  /** Under the name. */
  facts: string[]
  sealTxt?: string
  tags: GoodsTag[]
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

const priceText = (price: Amount) => (Number(price) ? formatNum(price) : '0.00')

const factsOf = ({ manufacturer, specifications, unit, expiryDate }: Partial<OrderGoodsLine>) =>
  present(manufacturer, present(specifications, unit).join('/'), expiryDate && `效期优于${expiryDate}`)

const insuranceTag = (line: OrderGoodsLine) => green(Number(line.commodityHealthCareType) > 1 && line.commodityHealthCareTypeName)

/** A gift tells its quantity under its name, and what it comes to beside its price. */
function sums(price: number | undefined, count: number, facts: string[], isGift?: boolean, decimals?: number) {
  const subtotal = `小计：¥${price ? formatNum(mul(price, count, decimals)) : '0.00'}`
  const rest = isGift ? { facts: [filled`数量：${count}`, ...facts], end: subtotal } : { facts, end: filled`x${count}`, subtotal }
  return { price: `￥${priceText(price)}`, ...rest }
}

export function orderRow(line: OrderGoodsLine, { isGift, buyerType, isSalesman, isSeal, sealTxt = '', tagName }: RowTerms): Row {
  const hasStruck = lowersPrice(line.activityType) || line.goodsType || isSeal
  const margin = buyerType === BuyerType.customer ? ` | 毛利率${_showProductProfit(line.retailPrice, line.actualPrice)}%` : ''
  const row = {
    picture: { product: line, tagName },
    name: line.commodityName || line.name || '',
    isFlashSale: line.activityType === ActivityType.flash,
    struck: hasStruck ? `￥${priceText(buyerType === BuyerType.salesman ? line.payablePrice : line.originalPrice)}` : undefined,
    ...sums(isSalesman ? line.payablePrice : line.actualPrice, line.buyCount, factsOf(line), isGift, 2),
  }
  if (isSeal) return { ...row, marks: ['套餐'], sealTxt, facts: [], tags: [], end: filled`x${line.buyCount}` }
  if (isGift) return { ...row, marks: [], tags: tagsOf(line) }
  return {
    ...row,
    marks: present(line.isNewProduct && '新品', line.commodityType === CommodityType.ownBrand && '自有'),
    tags: [...activityTag(line), ...tagsOf(line)],
    retail: `最低零售价${priceText(line.retailPrice)}${margin}`,
  }
}

function activityTag({ activityType, activityTypeName, activityMarketingType }: OrderGoodsLine): GoodsTag[] {
  if (!activityType) return []
  return activityMarketingType === MarketingType.notPurchased ? [{ text: filled`未购进品${activityTypeName}`, tone: 'warn' }] : red(activityTypeName)
}

const tagsOf = (line: OrderGoodsLine) => {
  const { isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather, isHaveTraceableCode, otcFlag, isConsistentPraise } = line
  return [
    ...insuranceTag(line),
    ...policyTags({ isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather, countryCode: line.commodityCountryCode }),
    ...green(line.isCinemaLine && '院线'),
    ...traceTag({ isHaveTraceableCode }),
    ...labelTags({ otcFlag, isConsistentPraise }),
  ]
}

/** A gift that comes with remote prescriptions or an insurance, in an order of goods or of materials. */
export const giftRow = (gift: GiftGoodsLine, isGift = true): Row => ({
  picture: { product: { logo: gift.logo }, tagName: '赠品' },
  marks: present(!isGift && gift.isNewProduct && '新品'),
  name: gift.skuName,
  tags: [...green(gift.medicalType && gift.medicalTypeName), ...countryCodeTag({ countryCode: gift.countryCode })],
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
  tags: [
    ...blue(line.isOverallPlanning && '统筹'),
    ...red(!isGift && line.activityType && line.activityTypeName),
    ...insuranceTag(line),
    ...countryCodeTag({ countryCode: line.commodityCountryCode }),
  ],
  isFlashSale: line.activityType === ActivityType.flash,
  struck: lowersPrice(line.activityType) || line.goodsType ? `￥${priceText(line.originalPrice)}` : undefined,
  ...sums(line.actualPrice, line.buyCount, factsOf(line), isGift, 2),
})
