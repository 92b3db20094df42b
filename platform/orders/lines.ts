import Big from 'big.js'
import { activityOf, kind, priceOf } from '../stores/activities'
import type { Goods } from '../stores/goods'

const activityNames: Record<number, string> = { 1: '特价', 2: '满减', 3: '满赠', 4: '满返', 5: '秒杀', 6: '效期', 7: '换购' }
const healthCareNames: Record<number, string> = { 2: '甲类医保', 4: '乙类医保', 8: '医保' }

/** What makes a line more than so many pieces of a goods. */
export interface LineTerms {
  /** The list of the order's goods that it stands in. */
  list: 'goodsList' | 'setMealList' | 'exchangeList' | 'giftList'
  /** For one piece: before any discount, and what is paid. */
  payablePrice: number
  actualPrice: number
  activityType?: number
  activityMarketingType?: number
  /** 2: given for the whole order. */
  activityMethod?: number
  activityRule?: string
  discountType?: number
  discount?: number
  priceLadderId?: string
  setMealId?: string
  setMealCount?: number
}

export type OrderLine = ReturnType<typeof lineOf>

/** A line as the server keeps and sends it: the goods as they were when ordered, at today's price unless the terms name another. */
export function lineOf(goods: Goods, buyCount: number, given: Partial<LineTerms> = {}) {
  const list = given.list ?? 'goodsList'
  const terms: LineTerms = { list, payablePrice: goods.price, actualPrice: priceOf(goods), ...activityIn(list, goods), ...given }
  return {
    ...terms,
    /** Given by the order that takes the line. */
    id: '',
    buyCount,
    commodityId: goods.id,
    commodityName: goods.name,
    commodityLogo: goods.logo,
    commodityType: goods.commodityType,
    manufacturer: goods.manufacturerName,
    specifications: goods.specifications,
    unit: goods.unit,
    expiryDate: goods.expiryDate,
    originalPrice: goods.price,
    retailPrice: goods.retailPrice,
    activityTypeName: activityNames[terms.activityType ?? 0],
    isActivity: !!terms.activityType,
    isGift: list === 'giftList' || list === 'exchangeList',
    isSetMeal: list === 'setMealList',
    isNewProduct: goods.isNewProduct,
    commodityHealthCareType: goods.healthCareType,
    commodityHealthCareTypeName: healthCareNames[goods.healthCareType],
    commodityCountryCode: goods.countryCode,
    isMedicalOverallPlanning: goods.isMedicalOverallPlanning,
    isMedicalBaseDrug: goods.isMedicalBaseDrug,
    isMedicalGather: goods.isMedicalGather,
    isCinemaLine: goods.isCinemaLine,
    isHaveTraceableCode: goods.isHaveTraceableCode,
  }
}

function activityIn(list: LineTerms['list'], goods: Goods): Partial<LineTerms> {
  if (list === 'giftList') return { activityType: kind.gift, actualPrice: 0.01 }
  if (list === 'exchangeList') return { activityType: kind.tradeIn }
  const activity = list === 'goodsList' && activityOf(goods)
  if (!activity || !activityNames[activity.activityType]) return {}
  const { activityType, marketingType, name, discountType, value } = activity
  return { activityType, activityMarketingType: marketingType, activityRule: name, discountType, discount: value }
}

export const total = (amounts: (number | undefined)[]) => amounts.reduce((sum: Big, amount) => sum.plus(amount ?? 0), new Big(0)).round(2).toNumber()

/** What the lines come to at one of their prices. */
export const amountOf = (lines: OrderLine[], price: 'payablePrice' | 'actualPrice' = 'actualPrice') =>
  total(lines.map(line => new Big(line[price]).times(line.buyCount).toNumber()))
