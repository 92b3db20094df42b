/*
 * Works out what a settlement costs from the stores, taking from the request only which goods,
 * counts and activities are meant. The bought lines are checked against the goods and the cart,
 * then grant turns each named activity into extras, coupons and a reduction. Sums stay exact until
 * they are handed out. A request that doesn't match the stores ends in a thrown refusal, so a
 * caller gets either a full result or none.
 */
import Big from 'big.js'
import { total } from '../orders/lines'
import { Refusal } from '../service'
import { activities, kind, priceOf, type Activity } from '../stores/activities'
import { cartKind, cartOf } from '../stores/carts'
import type { Customer } from '../stores/customers'
import { goodsById, type Goods } from '../stores/goods'
import { bestCouponFor } from './coupons'
import { canBeBought, canBeGiven, cartActivityOf, factsOf } from './lines'
import { deliveryTo, thresholds } from './receiving'

export const noLongerSold = () => new Refusal('部分商品已失效', 80_005)
export const hasChanged = () => new Refusal('商品信息已变更', 80_020)

/** Whose cart is settled. Materials go to their owner himself, and always cost freight once it is known where. */
export interface Buyer {
  /**
   * The cart, the coupons and the checks on goods go by the owner; the chain discount goes by the
   * receiver.
   */
  ownerId: string
  isMaterial?: boolean
  receiver?: Customer
  /** Of the owner's own address. */
  areaId?: string
}

/** A form brings numbers as texts, and leaves empty lists out. */
interface Asked {
  commodities?: { id: string; count?: string; Count?: string }[]
  activities?: { id: string; subActivityId: string; goodIds?: string[]; freebies?: { id: string; count: string }[] }[]
}

export interface PricedLine {
  goods: Goods
  count: number
  /** For one piece. */
  price: number
}

/**
 * Each line is held against the stock by itself: 5 asked with 3 in stock gives 3.
 */
const validCountOf = ({ goods, count }: PricedLine) => Math.min(count, goods.stock)
const isShort = (lines: PricedLine[]) => lines.some(line => validCountOf(line) < line.count)
/** To the last digit, as a price may have parts of a cent. Only what is handed out is rounded. */
const exactly = (lines: PricedLine[]) => lines.reduce((sum, { price, count }) => sum.plus(new Big(price).times(count)), new Big(0)).toNumber()
const paidFor = (lines: PricedLine[]) => total([exactly(lines)])
/**
 * The same lines at the goods' own price, so that listed less paidFor is what the special prices
 * save.
 */
const listed = (lines: PricedLine[]) => paidFor(lines.map(line => ({ ...line, price: line.goods.price })))
const inStock = (lines: PricedLine[]) => lines.map(line => ({ ...line, count: validCountOf(line) }))

/** What the platform makes of some lines of a cart. It trusts none of the app's figures. */
export function priceCart(buyer: Buyer, body: unknown) {
  const asked = body as Asked
  if (!asked.commodities?.length) throw new Refusal('缺少参数：commodities')
  const bought = asked.commodities.map(({ id, count, Count }): PricedLine => {
    const goods = goodsById(id)
    if (!goods || !canBeBought(goods, buyer.ownerId)) throw noLongerSold()
    return { goods, count: Number(count ?? Count), price: priceOf(goods) }
  })
  // One line without caps is enough to make it an ordinary cart. Materials have their own cart
  // whatever the lines are.
  const isIntention = bought.every(({ goods }) => goods.caps)
  const cart = cartOf(buyer.ownerId, buyer.isMaterial ? cartKind.material : isIntention ? cartKind.intention : cartKind.customer)
  // Goods that aren't in the cart give undefined, and a missing count becomes NaN, which equals
  // nothing, so both are refused here.
  if (bought.some(({ goods, count }) => cart.get(goods.id) !== count)) throw hasChanged()

  const granted = (asked.activities ?? []).map(named => grant(named, bought, buyer.ownerId))
  const extrasOf = (type: number) => granted.filter(({ activity }) => activity.activityType === type).flatMap(({ extras }) => extras)
  const exchanged = extrasOf(kind.tradeIn)
  const gifts = extrasOf(kind.gift)
  const extras = [...exchanged, ...gifts]
  // The reductions go into the same sum as the lines, so that it is rounded once: 507.5 less
  // 76.125 is 431.375, hence 431.38. With 76.13 taken off it would be 431.37.
  const amountWith = (extras: PricedLine[]) => total([exactly([...bought, ...extras]), ...granted.map(one => -one.reduction)])

  // Only extras are cut down to the stock. Bought lines are charged at the count asked, and a
  // shortage is merely flagged in the result.
  const goodsAmount = amountWith(inStock(extras))
  // Rounded by itself, it could miss the difference by a cent.
  const reduction = total([paidFor([...bought, ...inStock(extras)]), -goodsAmount])
  // In tenths to pay: 9.8 takes 2 % off, which is 10 on a goodsAmount of 500. Without a head
  // office both values are 0.
  const customerDiscount = buyer.receiver?.headOfficeId ? 9.8 : 0
  const customerPreferential = customerDiscount && total([(goodsAmount * (10 - customerDiscount)) / 10])
  // Measured on the bought lines alone: neither the extras nor the reductions change which coupon
  // is reached.
  const coupon = buyer.isMaterial || isIntention ? undefined : bestCouponFor(buyer.ownerId, bought)
  // The reduction is added back, so 431.38 after 76.12 off counts as 507.50 and is sent free.
  // Coupon and chain discount don't count against the threshold either. Without a receiver, it is
  // free only as long as no area is known.
  const isFreeShipping = buyer.receiver ? goodsAmount + reduction >= thresholds.freePostagePrice : !buyer.areaId
  const payableFreight = deliveryTo(buyer.receiver?.area.id ?? buyer.areaId).freight
  const saved = (lines: PricedLine[]) => total([listed(lines), -paidFor(lines)])
  // Every value here is summed into totalPreferential and spread into the result, so a field that
  // isn't a saving must stay out, as customerDiscount does.
  const savings = {
    activityPreferential: total([saved(bought), reduction]),
    exchangePreferential: saved(inStock(exchanged)),
    freebiePreferential: saved(inStock(gifts)),
    couponPreferential: coupon?.saving ?? 0,
    salesmanPreferential: 0,
    customerPreferential,
  }

  // The order's sum takes off only the coupon and the chain discount, since goodsAmount already
  // holds the special prices and the reductions.
  return {
    cart, bought, exchanged, gifts, reduction, isIntention, coupon: coupon?.gift,
    /** What a cart must have shown for it. */
    preview: amountWith(extras),
    result: {
      ...savings,
      customerDiscount,
      description: customerDiscount ? `连锁门店专享${customerDiscount}折` : '',
      commodities: bought.map(line => ({ ...settledLine(line), activityInfo: activityInfoOf(line.goods) })),
      exchangeCommodities: exchanged.map(settledLine),
      freebieCommodities: gifts.map(settledLine),
      commodityAmountSum: listed(bought),
      exchangeAmountSum: listed(inStock(exchanged)),
      freebieAmountSum: listed(inStock(gifts)),
      totalPreferential: total(Object.values(savings)),
      isFreeShipping,
      payableFreight,
      orderAmountSum: total([goodsAmount, -savings.couponPreferential, -customerPreferential, isFreeShipping ? 0 : payableFreight]),
      activities: granted.map(({ named, extras }) => ({ ...named, freebies: inStock(extras).map(({ goods, count }) => ({ id: goods.id, count })) })),
      returnCoupons: [],
      activityReturnCoupons: granted.flatMap(({ coupons }) => coupons),
      isCommodityUnderstock: isShort(bought),
      isExchangeCommodityUnderstock: isShort(exchanged),
      isFreebieCommodityUnderstock: isShort(gifts),
    },
  }
}

/** What an activity that the request names gives for the goods. More than that is refused. */
function grant(named: NonNullable<Asked['activities']>[number], bought: PricedLine[], ownerId: string) {
  const activity = activities.current.find(({ id, subActivityId }) => id === named.id && subActivityId === named.subActivityId)
  // Compared as objects, so activityOf has to hand out the very entries of the store; a copy would
  // match no line.
  const lines = bought.filter(({ goods }) => activity && cartActivityOf(goods) === activity)
  if (!activity || !lines.length) throw hasChanged()
  // Without tiers there is nothing to reach, and freebies named for it are passed over.
  if (!activity.tiers.length) return { named, activity, extras: [], coupons: [], reduction: 0 }

  const { tier, times } = tierReached(activity, lines)
  // A rebate gives coupons or money off but no goods, so freebies named for it are ignored, not
  // refused.
  const offered = activity.activityType === kind.rebate ? [] : (named.freebies ?? [])
  const extras = offered.map(({ id, count }): PricedLine => {
    const due = tier.goods?.find(({ commodityId }) => commodityId === id)
    const goods = goodsById(id)
    // With 2 due and the tier reached 3 times, up to 6 may be taken. Fewer are fine.
    if (!due || !goods || !canBeGiven(goods, ownerId) || Number(count) > due.count * times) throw hasChanged()
    return { goods, count: Number(count), price: due.price }
  })
  // With preferentialType 2, reduce is the tenths left to pay: 8.5 on 507.5 takes off 76.125.
  // Otherwise it is an amount for each time: 10 reached 3 times takes off 30.
  const { reduce = 0, preferentialType, coupons = [] } = tier
  return {
    named, activity, extras,
    coupons: coupons.map(({ couponName, count }) => ({ issueName: couponName, issueNumber: count * times })),
    reduction: (preferentialType === 2 ? new Big(10).minus(reduce).div(10).times(exactly(lines)) : new Big(reduce).times(times)).toNumber(),
  }
}

function tierReached({ discountType, tiers }: Activity, lines: PricedLine[]) {
  // A last digit above 2 measures pieces, otherwise money, unrounded, so that 99.996 doesn't reach
  // a limit of 100.
  const measure = discountType % 10 > 2 ? total(lines.map(({ count }) => count)) : exactly(lines)
  // Takes the last tier reached, so the tiers must stand in rising order of their limits.
  const tier = tiers.filter(({ limit }) => limit <= measure).at(-1)
  if (!tier) throw hasChanged()
  // Odd types grant once, even ones as often as the limit fits: type 4 with a limit of 10 and 35
  // pieces gives 3. Even types need a limit above 0.
  return { tier, times: discountType % 2 ? 1 : Math.floor(measure / tier.limit) }
}

/**
 * Here price is the goods' own and priceLimit the one charged; count is what was asked and
 * validCount what the stock allows.
 */
function settledLine(line: PricedLine) {
  const { id, name, logo, price, manufacturerName, businessScope } = line.goods
  const isDrug = !!businessScope && !['医疗器械', '保健食品'].includes(businessScope)
  return {
    ...factsOf(line.goods), id, name, logo, price, isDrug, manufacturer: manufacturerName, count: line.count, validCount: validCountOf(line),
    priceLimit: line.price,
  }
}

function activityInfoOf(goods: Goods) {
  const activity = cartActivityOf(goods)
  return activity && { type: activity.activityType, description: activity.name }
}
