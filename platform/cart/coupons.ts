/*
 * Picks a coupon by trying each unspent, valid gift of the customer on the lines it serves. Uses
 * are counted from the orders each time, so a closed order needs no write here.
 */
import dayjs from 'dayjs'
import { ordersPlacedBy } from '../customers/purchases'
import { total } from '../orders/lines'
import { activityOf } from '../stores/activities'
import { holdings, type Gift, type Issue } from '../stores/coupons'
import type { Goods } from '../stores/goods'

/** A closed order gives its coupon back. */
export const usedOf = ({ customerId, usedBefore, orderIds }: Gift) => usedBefore + ordersPlacedBy(customerId).filter(({ id }) => orderIds.includes(id)).length

/**
 * With failureDays 7 a gift still holds after 6 days and 23 hours, as diff drops the part day.
 * Without failureDays, an endsInDays of 0 still counts.
 */
const isValid = ({ entry: { issue }, time }: Gift) => (issue.failureDays ? dayjs().diff(time, 'day') < issue.failureDays : issue.endsInDays >= 0)

function serves({ useScope, goods, activities }: Issue, one: Goods) {
  const activity = activityOf(one)
  const isListed = !!activity && activities.includes(activity.name)
  // By index: 0 the named goods, or all if none are named; 1 goods without an activity; 2 those in
  // a listed activity; 3 all others, goods without an activity included.
  return [!goods.length || goods.includes(one.name), !activity, isListed, !isListed][useScope]
}

/** Nobody chooses a coupon: of those that the customer was given, the platform takes the one that saves him most. */
export function bestCouponFor(customerId: string, lines: { goods: Goods; count: number; price: number }[]) {
  const held = holdings.current.gifts.filter(gift => gift.customerId === customerId && usedOf(gift) < gift.count && isValid(gift))
  const offers = held.flatMap(gift => {
    // A deductionValue of 9 leaves nine tenths to pay, so 200 served saves 20.
    const { issue } = gift.entry
    const served = total(lines.filter(({ goods }) => serves(issue, goods)).map(({ price, count }) => price * count))
    const saving = issue.deductionType === 1 ? issue.deductionValue : total([(served * (10 - issue.deductionValue)) / 10])
    return served && served >= issue.lowestAmount ? [{ gift, saving }] : []
  })
  // On equal savings the earlier gift wins, as the sort is stable.
  return offers.sort((one, other) => other.saving - one.saving).at(0)
}

/** As an order's detail names it. */
export const couponRow = ({ entry: { issue: { name, lowestAmount, deductionType, deductionValue } } }: Gift) =>
  ({ couponName: name, lowestAmount, deductionType, deductionValue })
