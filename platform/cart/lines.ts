/*
 * Turns stored goods and activities into the rows that a cart shows, and decides which goods may
 * be bought or given. The goods' own fields are joined with their standing, which depends on the
 * owner, so the same goods can differ from one customer to the next. Pricing uses the same checks
 * and the same cartActivityOf, which keeps the cart and the settlement in agreement.
 */
import dayjs from 'dayjs'
import { activityOf, kind, priceOf, type Activity } from '../stores/activities'
import { goodsById, type Goods } from '../stores/goods'
import { lacksFiling, standingOf } from '../stores/standing'

/** The activity under which a cart lists the goods. It knows nothing of group discounts and trials. */
export function cartActivityOf(goods: Goods): Activity | undefined {
  const activity = activityOf(goods)
  // Leans on the numbering of the kinds: whatever stands above tradeIn counts as no activity here.
  return activity && activity.activityType <= kind.tradeIn ? activity : undefined
}

export function canBeBought(goods: Goods, ownerId: string) {
  const { isSoldOut, isOutBusinessScope } = standingOf(goods, ownerId)
  return goods.isPutaway && goods.isValid && !isSoldOut && !isOutBusinessScope
}

/**
 * Stricter than buying: goods held by another or lacking a filing pass canBeBought, but can't be
 * an extra.
 */
export const canBeGiven = (goods: Goods, ownerId: string) => canBeBought(goods, ownerId) && !goods.isHeldByOther && !lacksFiling(goods, ownerId)

/** What a cart and a settlement alike tell of goods. */
export function factsOf(goods: Goods) {
  const { specifications, expiryDate, isNewProduct, healthCareType, countryCode, retailPrice } = goods
  const { isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather, isHaveTraceableCode } = goods
  const tags = { isMedicalOverallPlanning, isMedicalBaseDrug, isMedicalGather, isHaveTraceableCode }
  return { specifications, expiryDate, isNewProduct, healthCareType, countryCode, retailPrice, ...tags }
}

export function cartLine(goods: Goods, count: number, ownerId: string) {
  const { id, name, logo, manufacturerName, unit, packageQuantity, stepNumber, purchaseNumber, maxNumber, stock } = goods
  const { isSoldOut, isOutBusinessScope, controlInfo } = standingOf(goods, ownerId)
  const activity = cartActivityOf(goods)
  // Whole days, cut toward zero: 36 hours ahead gives 1, and a time more than a day past gives a
  // negative number.
  const daysTo = (time: string) => dayjs(time).diff(dayjs(), 'day')
  // The discount is filled only for discountType 2, and the countdown only for a flash activity,
  // where it turns negative once the end has passed.
  return {
    ...factsOf(goods),
    commodityId: id, commodityName: name, icon: logo,
    manufacturerName, unit, packageQuantity, stepNumber, purchaseNumber, maxNumber, stock, isSoldOut, isOutBusinessScope,
    buyCount: count, count,
    agentPrice: priceOf(goods),
    originalPrice: goods.price,
    activityType: activity?.activityType ?? 0,
    activityDiscount: activity?.discountType === 2 ? activity.value : null,
    totalMilliseconds: activity?.activityType === kind.flash ? dayjs(activity.endTime).diff() : 0,
    marketControlInfo: controlInfo && {
      isOverControlTime: dayjs().isAfter(controlInfo.releaseTime),
      willFreeControlDays: daysTo(controlInfo.releaseTime),
      willLoseControlDays: daysTo(controlInfo.loseTime),
    },
  }
}

/**
 * Each commodityId in a tier must be known to goodsById, since factsOf fails on undefined. Tiers
 * without goods or coupons still give empty lists.
 */
export const activityDetail = ({ id, subActivityId, name, discountType, tiers }: Activity, ownerId: string) => ({
  activityId: id,
  subActivityId,
  activityName: name,
  discountType,
  activityRules: tiers.map(({ limit, reduce, preferentialType, goods = [], coupons = [] }) => ({
    limit, reduce, preferentialType,
    productInfos: goods.map(({ commodityId, count, price }) => ruleGoods(goodsById(commodityId)!, count, price, ownerId)),
    couponInfos: coupons,
  })),
})

/**
 * The price of the tier goes out as priceLimit, beside the usual price. The flags name reasons for
 * which canBeGiven would refuse the goods.
 */
const ruleGoods = (goods: Goods, count: number, priceLimit: number, ownerId: string) => ({
  ...factsOf(goods),
  commodityId: goods.id, commodityName: goods.name, icon: goods.logo,
  count, priceLimit,
  originalPrice: goods.price,
  stock: goods.stock,
  isPutaway: goods.isPutaway,
  isControl: goods.isHeldByOther,
  isOuTBusiness: standingOf(goods, ownerId).isOutBusinessScope,
  IsPurchaseRequired: lacksFiling(goods, ownerId),
})
