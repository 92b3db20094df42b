/*
 * Lets salesmen browse coupon packages, obtain them and give single coupons on to the customers
 * they serve. Listing, detail, number check and order all ask hindrance whether a package can
 * still be had, so they agree on the limits. A free package is obtained at once; a priced one
 * first gets a bill, and obtain runs from that bill's payment callback. Giving takes the number
 * from the salesman's stock entry and records a gift that points back to it.
 */
import { usedOf } from '../cart/coupons'
import { foundBy } from '../customers/search'
import { longId, records } from '../records'
import { need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { liesIn } from '../stores/areas'
import { addBill, PayType } from '../stores/bills'
import {
  canUse, expiredOf, giftsOf, holdings, issues, obtain, obtainingsOf, ObtainType, packages, priceOf, stockOf, stockRow, termsOf,
  type Gift, type Obtaining, type Package,
} from '../stores/coupons'
import { areaNameOf, customersServedBy, needCustomer } from '../stores/customers'
import type { Salesman } from '../stores/salesmen'
import { now } from '../times'

/** With the usual code, 10001, the mall's screens close: that is for a package that is gone. */
const refusal = (reason: string) => new Refusal(reason, 10_002)

const ordersMade = records(() => 0)

/**
 * The key names both the field read from the request and the package property compared with it, so
 * one lookup serves either kind of id.
 */
function packageBy(key: 'commodityId' | 'packageId', fields: unknown): Package {
  const pack = packages.find(pack => pack[key] === need(fields, key)[key])
  if (!pack) throw new Refusal('该券包不存在或已下架')
  return pack
}

/**
 * Packages are compared as objects, so an obtaining must hold the very object from the packages
 * list; a copy would count as nothing taken. Counts are summed, not entries: one purchase of three
 * uses up three.
 */
const takenOf = (pack: Package, obtainings: Obtaining[]) => obtainings.reduce((sum, one) => sum + (one.pack === pack ? one.count : 0), 0)

/** Why he can't have so many; nothing where he can. */
function hindrance(pack: Package, user: Salesman, count = 1): string | undefined {
  // The first reason found is the one shown: withdrawn, then his own limit, then the overall one.
  if (pack.isOffOffer || pack.isGrant) return '已下架'
  // With a limit of 5 and 3 taken, 2 more are allowed, as 5 isn't above 5, and 3 more are refused.
  // A package without a limit is measured against Infinity and never reaches it.
  if (takenOf(pack, obtainingsOf(user)) + count > (pack.perSalesman ?? Infinity)) return pack.price ? '已达上限' : '已领取'
  if (takenOf(pack, holdings.current.obtainings) + count > (pack.inAll ?? Infinity)) return '已抢光'
}

const faceOf = (pack: Package) =>
  ({ commodityId: pack.commodityId, commodityName: pack.name, price: pack.price, icon: `/banners/${pack.price ? 'paid' : 'free'}-package.svg` })

function listed(pack: Package, user: Salesman) {
  // Asked with the default count of 1, so the status tells whether he can have at least one more.
  const why = hindrance(pack, user)
  const operation = { operationStatus: why ? 2 : 1, operationStatusTxt: why ?? (pack.price ? '立即购买' : '立即领取') }
  return { ...faceOf(pack), ...operation, id: pack.commodityId, packageId: pack.packageId, sellType: pack.price ? 1 : 2 }
}

function detailOf(pack: Package, user: Salesman) {
  const why = hindrance(pack, user)
  // An absent limit is sent as 0, which alone would read as none left; the isValid flags tell the
  // two apart. receiveNumber counts his own obtainings, allReceiveNumber everybody's.
  return {
    ...faceOf(pack),
    cost: pack.cost,
    status: why ? 2 : 1,
    statusName: why ?? '销售中',
    isValidBuyCount: pack.perSalesman !== undefined,
    issueNumber: pack.perSalesman ?? 0,
    receiveNumber: takenOf(pack, obtainingsOf(user)),
    isValidStock: pack.inAll !== undefined,
    maxIssueNumber: pack.inAll ?? 0,
    allReceiveNumber: takenOf(pack, holdings.current.obtainings),
    canUseCustomerType: pack.customerTypes ? 2 : 1,
    couponList: pack.coupons.map(({ issue, number }) => ({ ...termsOf(issue), couponId: issue.id, issueNumber: number })),
  }
}

function countIn(fields: unknown, name: string): number {
  const count = Number(need(fields, name)[name])
  // '2' passes as 2, while '0', '1.5' and 'abc' are refused; the last becomes NaN, which is no
  // integer.
  if (!Number.isInteger(count) || count < 1) throw refusal('数量有误')
  return count
}

/** It stands in no list of orders: there is only its bill. */
function order(pack: Package, user: Salesman, count: number, orderPayType: number) {
  // Raised before use, so the first order is number 1, with the order number QB0000000001.
  const number = ++ordersMade.current
  // The package is handed over as a callback, not obtained here: until the bill calls it, nothing
  // is added to his holdings.
  const { id, amount, paySign } = addBill({
    payType: PayType.order, id: longId(65, number), amount: priceOf(pack, count), onPayment: () => obtain(user, pack, count),
  })
  return { orderId: id, orderNo: `QB${String(number).padStart(10, '0')}`, orderTime: now(), actualAmount: amount, paySign, orderPayType }
}

const giftRow = (gift: Gift) => ({
  ...termsOf(gift.entry.issue),
  id: gift.entry.id,
  customerName: needCustomer(gift.customerId).name,
  createTime: gift.time,
  giftedCount: gift.count,
  isUsedCount: usedOf(gift),
  overduedCount: 0,
})

/**
 * The amount is worked out from the package and the count, as the obtaining is not asked for a
 * price.
 */
const recordRow = ({ pack, count, time }: Obtaining) => ({
  packageName: pack.name,
  count,
  buyAmount: priceOf(pack, count),
  dateTime: time,
  couponPackageDetail: pack.coupons.map(({ issue, number }) => ({ name: issue.name, number })),
})

/**
 * The statistics pass the enum's own values and the record list passes query text; Number lets
 * both meet the stored type.
 */
const obtainedBy = (user: Salesman, obtainType: unknown) => obtainingsOf(user).filter(one => one.obtainType === Number(obtainType))

/**
 * Returns a handler that draws a ticket with a half-round notch in either side and the sign in its
 * middle. The colours and the sign are put into the markup unescaped, so they must be plain
 * constants as below.
 */
const packagePicture = (ground: string, ink: string, sign: string) => () => ({
  type: 'image/svg+xml',
  body: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><path d="M0 0h100v100H0z" fill="${ground}"/>
<path d="M16 28h68v15a7 7 0 0 0 0 14v15H16V57a7 7 0 0 0 0-14z" fill="${ink}"/>
<text x="50" y="59" fill="#fff" font-family="sans-serif" font-size="24" font-weight="700" text-anchor="middle">${sign}</text></svg>`),
})

export const routes: Routes = {
  'GET /banners/free-package.svg': packagePicture('#fdf3e4', '#e8830c', '礼'),
  'GET /banners/paid-package.svg': packagePicture('#fef1f0', '#e5483d', '券'),

  'GET /query/commodity/coupon-commodities': ({ query, user }) => {
    const { Type } = need(query, 'Type')
    // Granted packages are left out, while others that can't be had stay, with the reason as their
    // button text. The filter has to follow listed, which works out sellType: 1 for priced, 2 for
    // free.
    return paged(packages.filter(pack => !pack.isGrant).map(pack => listed(pack, user!)).filter(({ sellType }) => sellType === Number(Type)), query)
  },
  'GET /query/commodity/coupon-commodities-detail': ({ query, user }) => ok(detailOf(packageBy('commodityId', query), user!)),
  'GET /query/commodity/coupon-commodities-check-num': ({ query, user }) => ok(!hindrance(packageBy('commodityId', query), user!, countIn(query, 'Number'))),
  'GET /query/coupon/coupon-issue-detail': ({ query }) => {
    const issue = Object.values(issues).find(({ id }) => id === need(query, 'couponIssueId').couponIssueId)
    if (!issue) throw refusal('优惠券不存在')
    // The goods go out under the name commodities. Setting goods to undefined after the spread
    // removes it from the JSON, should the terms carry it.
    return ok({ ...termsOf(issue), goods: undefined, commodities: issue.goods, activities: issue.activities })
  },
  'GET /query/person/customer/coupon-package-give-customer': ({ query, user }) => {
    const pack = packageBy('packageId', query)
    const { areaId } = need(query, 'areaId')
    // Area '0' stands for everywhere; another id keeps the stores lying in that area.
    const stores = customersServedBy(user!).filter(({ area }) => areaId === '0' || liesIn(area.id, areaId))
    return paged(stores.map(store => ({ customerName: store.name, canUse: canUse(pack, store) })), query)
  },
  'POST /usecase/order/submit/coupon': ({ body, user }) => {
    const pack = packageBy('commodityId', body)
    const count = countIn(body, 'buyCount')
    // hindrance would catch this too, but then the answer would carry the code 10002. Tested
    // first, a withdrawn package gets the usual code, which closes the screen, while a reached
    // limit leaves it open.
    if (pack.isOffOffer) throw new Refusal('该券包已下架')
    if (hindrance(pack, user!, count)) throw refusal('库存不足或已达领购上限')
    // orderPayType is asked for only here, so a free package can be taken without one.
    if (pack.price) return ok(order(pack, user!, count, Number(need(body, 'orderPayType').orderPayType)))
    obtain(user!, pack, count)
    return ok()
  },

  'GET /query/coupon/coupons/my-coupon-statistics-of-bus': ({ user }) =>
    ok({ unUsedTotal: stockOf(user!).length, usedTotal: giftsOf(user!).length, expiredTotal: expiredOf(user!).length }),
  'GET /query/coupon/coupons/my-coupon-list': ({ query, user }) => {
    // The keys are the Status values: stock, given away, expired. An unknown Status gives an empty
    // page.
    const lists: Record<string, Fields[]> = { 1: stockOf(user!).map(stockRow), 2: giftsOf(user!).map(giftRow), 3: expiredOf(user!).map(stockRow) }
    return paged(lists[need(query, 'Status').Status] ?? [], query)
  },
  'GET /query/coupon/coupon-package-total': ({ user }) =>
    ok(Object.values(ObtainType).map(obtainType => ({ obtainType, count: obtainedBy(user!, obtainType).length }))),
  'GET /query/coupon/coupon-package-record': ({ query, user }) => paged(obtainedBy(user!, need(query, 'obtainType').obtainType).map(recordRow), query),

  'GET /query/person/couponsaleman/customer-infos': ({ query, user }) => {
    // Without a packageId each customer found is marked as usable.
    const pack = query.packageId ? packageBy('packageId', query) : undefined
    const found = foundBy(query.KeyWord, customersServedBy(user!))
    return paged(found.map(customer => {
      const { id, name, contact, phone } = customer
      return { id, CustomerId: id, customerName: name, contact, phone, areaFullName: areaNameOf(customer), canUse: !pack || canUse(pack, customer) }
    }), query)
  },
  'POST /usecase/coupon/salesman-give-coupons': ({ body, user }) => {
    const { id, CustomerId } = need(body, 'id', 'CustomerId')
    const count = countIn(body, 'Number')
    const entry = stockOf(user!).find(entry => entry.id === id)
    const customer = customersServedBy(user!).find(customer => customer.id === CustomerId)
    // The entry is sought only in his own stock, so an unknown id is answered like a shortage.
    if (!entry || entry.count < count) throw refusal('优惠券剩余数量不足')
    if (!customer || !canUse(entry.from.pack, customer)) throw refusal('该门店不可用')
    // Reached only after both checks, so a refusal leaves the stock untouched. Giving 2 out of 5
    // leaves 3 in the entry. The gift keeps the entry itself, from which giftRow later reads the
    // terms, so an entry used up must still stay intact.
    entry.count -= count
    holdings.current.gifts.unshift({ entry, customerId: customer.id, count, usedBefore: 0, orderIds: [], time: now() })
    return ok(true)
  },
}
