/*
 * Works out the amounts of an order from its lines. Each line's gap between payable and actual
 * price is booked under one discount name, chosen by discountOf; feeOf sums the gaps by name and
 * derives the totals. Amounts handed in as given replace the derived ones and flow into the totals
 * that depend on them.
 */
import { kind } from '../stores/activities'
import { amountOf, total, type OrderLine } from './lines'

/**
 * allDiscountAmount adds up exactly these names, so a discount missing here would not lower the
 * actual amount. paidBalanceAmount is not among them, as it is subtracted on its own.
 */
const discounts = [
  'setMealPreferential', 'exchangeDiscount', 'giftDiscount', 'specialOfferDiscount', 'effectiveDiscount', 'secondsKillDiscount',
  'fullReductionDiscount', 'orderFullReductionDiscount', 'orderExchangeDiscountAmount', 'orderGiftDiscountAmount', 'couponDiscount',
  'otherDiscount', 'paidBalanceReturnAmount', 'priceLadderAmount', 'returnOfMoney', 'dealersOfferAmount', 'juhuasuanDiscountAmount',
] as const
type Discount = (typeof discounts)[number]

type Sum = 'amountCommodity' | 'setMealAmount' | 'amountExchange' | 'amountGift' | 'payableAmount' | 'allDiscountAmount'

export type Fee = Record<Sum | 'payableFreight' | 'actualAmount' | 'customerPayableAmount', number> &
  Partial<Record<Discount | 'otherDiscountRate' | 'paidBalanceAmount', number>>

const byActivity: Record<number, Discount> = {
  [kind.special]: 'specialOfferDiscount',
  [kind.expiry]: 'effectiveDiscount',
  [kind.flash]: 'secondsKillDiscount',
  [kind.moneyOff]: 'fullReductionDiscount',
}

/** Under which name the difference between a line's two prices is told. */
function discountOf({ list, activityType = 0, activityMethod }: OrderLine, bySalesman: boolean): Discount {
  // Stands before the salesman's test, so trade-ins keep their own name even when he buys; his
  // gifts, set meals and other lines all go to dealersOfferAmount.
  if (list === 'exchangeList') return activityMethod === 2 ? 'orderExchangeDiscountAmount' : 'exchangeDiscount'
  if (bySalesman) return 'dealersOfferAmount'
  if (list === 'giftList') return activityMethod === 2 ? 'orderGiftDiscountAmount' : 'giftDiscount'
  return list === 'setMealList' ? 'setMealPreferential' : (byActivity[activityType] ?? 'priceLadderAmount')
}

/** The amounts of an order. What is given stands; the rest follows from it and from the lines. */
export function feeOf(lines: OrderLine[], bySalesman: boolean, given: Partial<Fee> = {}): Fee {
  const payable = (some: OrderLine[]) => amountOf(some, 'payablePrice')
  const inList = (list: OrderLine['list']) => payable(lines.filter(line => line.list === list))
  const takenOff = (name: Discount) => {
    const some = lines.filter(line => discountOf(line, bySalesman) === name)
    // Three pieces payable at 10 and sold at 8 give 6. A given amount wins, which is how
    // couponDiscount, never chosen by discountOf, gets in.
    return given[name] ?? total([payable(some), -amountOf(some)])
  }
  const { payableAmount = payable(lines), allDiscountAmount = total(discounts.map(takenOff)), payableFreight = 0, paidBalanceAmount = 0 } = given
  // Needs the defaults settled above. With 30 payable, discounts of 6 and 4 and freight of 5, it
  // comes to 25.
  const { actualAmount = total([payableAmount, -allDiscountAmount, -paidBalanceAmount, payableFreight]) } = given
  // The customer's amount adds the dealer's offer back: if the salesman pays 90 after an offer of
  // 10, it is 100. given is spread last so that it has the final word on every field.
  return {
    amountCommodity: inList('goodsList'),
    setMealAmount: inList('setMealList'),
    amountExchange: inList('exchangeList'),
    amountGift: inList('giftList'),
    ...Object.fromEntries(discounts.map(name => [name, takenOff(name)])),
    payableAmount,
    allDiscountAmount,
    payableFreight,
    actualAmount,
    customerPayableAmount: total([actualAmount, takenOff('dealersOfferAmount')]),
    ...given,
  }
}
