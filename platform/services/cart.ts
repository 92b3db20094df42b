/*
 * Turns a stored cart, a map from goods id to count, into the groups that the cart screen shows.
 * Goods are looked up, split into valid and invalid ones for this owner, and the valid ones are
 * then sorted under their running activities.
 */
import { activityDetail, canBeBought, cartActivityOf, cartLine } from '../cart/lines'
import { thresholds } from '../cart/receiving'
import { need, ok, type Routes } from '../service'
import type { Activity } from '../stores/activities'
import { cartKind, cartOf } from '../stores/carts'
import { needCustomer } from '../stores/customers'
import { goodsById, type Goods } from '../stores/goods'

const Group = { activity: 1, plain: 2, invalid: 3 }

/** A cart as its screen gets it: a group for each type of activity, then the goods without one, then the invalid ones. */
function groupsOf(ownerId: string, businessType: number) {
  const cart = cartOf(ownerId, businessType)
  // A map keeps the order of insertion, so reversing it puts the latest goods first. Ids without
  // goods are dropped.
  const all = [...cart.keys()].reverse().flatMap(id => goodsById(id) ?? [])
  const valid = all.filter(goods => canBeBought(goods, ownerId))
  const running = [...new Set(valid.flatMap(goods => cartActivityOf(goods) ?? []))]

  const entry = (goods: Goods[], activity?: Activity) => ({
    activityDetail: activity ? activityDetail(activity, ownerId) : null,
    commodityInfos: goods.map(one => cartLine(one, cart.get(one.id)!, ownerId)),
  })
  // Activities are compared by identity. Called without one, this picks the goods whose activity
  // is undefined.
  const under = (activity?: Activity) => entry(valid.filter(goods => cartActivityOf(goods) === activity), activity)
  // Looking at the first entry is enough: a running activity has at least one of the valid goods,
  // and the other groups have a single entry.
  const group = (commodityType: number, activityType: number, entries: ReturnType<typeof entry>[]) =>
    entries[0]?.commodityInfos.length ? [{ activityCommodityInfo: { commodityType, activityType }, activityInfos: entries }] : []

  return [
    ...[1, 2, 3, 4, 5, 6, 7].flatMap(type => group(Group.activity, type, running.filter(({ activityType }) => activityType === type).map(under))),
    ...group(Group.plain, 0, [under()]),
    ...group(Group.invalid, 0, [entry(all.filter(goods => !valid.includes(goods)))]),
  ]
}

export const routes: Routes = {
  'GET /query/order/shopping-cart/salesman-info': ({ query }) =>
    ok(groupsOf(need(query, 'customerId').customerId, Number(query.businessType ?? cartKind.customer))),
  'GET /query/aftersale/logistics/salesman-cost': ({ query }) => {
    // Called for its check of the customer; the thresholds are the same for everyone.
    needCustomer(query.customerId)
    return ok(thresholds)
  },
}
