import Big from 'big.js'
import { longId, records } from '../records'
import { daysAgo, inDays, now } from '../times'
import { customerId, type Customer } from './customers'
import { salesmanNamed, type Salesman } from './salesmen'

/** A kind of coupon, as the platform has issued it. */
export interface Issue {
  id: string
  name: string
  /** 1 money off, 2 a discount. */
  deductionType: 1 | 2
  deductionValue: number
  lowestAmount: number
  /** 0 any goods or those listed, 1 outside activities, 2 in the listed activities, 3 in all but those. */
  useScope: 0 | 1 | 2 | 3
  goods: string[]
  activities: string[]
  /** It holds so many days from a gift; without them, until `endsInDays` from today. */
  failureDays?: number
  endsInDays: number
}

export interface Package {
  packageId: string
  commodityId: string
  name: string
  /** 0: it is free. */
  price: number
  cost: number
  coupons: { issue: Issue; number: number }[]
  /** How many one salesman may have, and how many there are for all; absent where there is no limit. */
  perSalesman?: number
  inAll?: number
  isOffOffer?: boolean
  /** Not in the mall: the platform hands it out. */
  isGrant?: boolean
  /** The kinds of customer that can use it; all when absent. */
  customerTypes?: number[]
}

export const ObtainType = { received: 1, granted: 2, bought: 3 } as const

/** So many of a package have come to a salesman. */
export interface Obtaining {
  salesmanId: string
  pack: Package
  obtainType: number
  count: number
  time: string
}

/** What is left of one coupon of those packages. */
export interface StockEntry {
  id: string
  from: Obtaining
  issue: Issue
  count: number
}

export interface Gift {
  entry: StockEntry
  customerId: string
  count: number
  /** So many were used before the stand-in's orders began; each of `orderIds` has taken one more. */
  usedBefore: number
  orderIds: string[]
  time: string
}

const issued = (number: number, name: string, deductionValue: number, lowestAmount: number, terms: Partial<Issue> = {}): Issue =>
  ({ id: longId(61, number), name, deductionType: 1, deductionValue, lowestAmount, useScope: 0, goods: [], activities: [], endsInDays: 60, ...terms })

export const issues = {
  general: issued(1, '全场满100减10', 10, 100),
  fullPrice: issued(2, '原价商品满300减30', 30, 300, { useScope: 1, failureDays: 7 }),
  activities: issued(3, '活动满500减50', 50, 500, { useScope: 2, activities: ['夏季用药节', '慢病关爱月'] }),
  someGoods: issued(4, '感冒用药9.5折', 9.5, 200, { deductionType: 2, goods: ['感冒灵颗粒', '板蓝根颗粒', '复方氨酚烷胺片'], failureDays: 30 }),
  oneGoods: issued(5, '阿莫西林8.05折', 8.05, 0, { deductionType: 2, goods: ['阿莫西林胶囊'] }),
  butActivities: issued(6, '部分商品满1000减120', 120, 1_000, { useScope: 3, activities: ['限时秒杀'] }),
  expired: issued(7, '春季满200减20', 20, 200, { endsInDays: -10 }),
}

function offered(number: number, name: string, price: number, cost: number, held: [Issue, number][], particulars: Partial<Package> = {}): Package {
  const coupons = held.map(([issue, number]) => ({ issue, number }))
  return { packageId: longId(62, number), commodityId: longId(66, number), name, price, cost, coupons, ...particulars }
}

export const packages: Package[] = [
  offered(1, '新客开单礼包', 0, 50, [[issues.general, 2], [issues.fullPrice, 1]], { perSalesman: 2 }),
  offered(2, '每日拜访券包', 0, 0, [[issues.general, 5], [issues.someGoods, 2], [issues.oneGoods, 3]]),
  offered(3, '月度专享礼包', 0, 50, [[issues.activities, 1]], { perSalesman: 1 }),
  offered(4, '全场通用券包', 19.9, 100, [[issues.general, 10]]),
  offered(5, '诊所专享券包', 29.9, 160, [[issues.fullPrice, 2], [issues.activities, 2], [issues.someGoods, 1]], { perSalesman: 3, customerTypes: [1] }),
  offered(6, '限量大额券包', 58, 240, [[issues.butActivities, 2]], { inAll: 3 }),
  offered(7, '旺季冲量券包', 9.9, 60, [[issues.fullPrice, 2], [issues.oneGoods, 1]], { perSalesman: 5, inAll: 3 }),
  offered(8, '春季促销券包', 15, 80, [[issues.expired, 4]], { isOffOffer: true }),
  offered(9, '季度达标奖励', 0, 0, [[issues.butActivities, 3], [issues.activities, 2]], { isGrant: true }),
]

interface Holdings {
  /** Newest first, like the others. */
  obtainings: Obtaining[]
  stock: StockEntry[]
  gifts: Gift[]
}

function book({ obtainings, stock }: Holdings, from: Obtaining) {
  obtainings.unshift(from)
  stock.unshift(...from.pack.coupons.map(({ issue, number }, place) => ({ id: longId(67, stock.length + place + 1), from, issue, count: number * from.count })))
}

export const holdings = records(() => {
  const held: Holdings = { obtainings: [], stock: [], gifts: [] }
  const salesmanId = salesmanNamed('李晓梅').id
  for (const [number, days] of [[8, 90], [9, 20], [2, 12], [3, 9], [2, 6], [5, 3], [2, 1]] as const) {
    const pack = packages[number - 1]!
    book(held, { salesmanId, pack, obtainType: obtainTypeOf(pack), count: 1, time: daysAgo(days) })
  }
  // Two gifts of one entry.
  const entry = held.stock.filter(({ issue }) => issue === issues.general).at(-1)!
  held.gifts = [
    { entry, customerId: customerId(11), count: 1, usedBefore: 0, orderIds: [], time: daysAgo(2) },
    { entry, customerId: customerId(1), count: 2, usedBefore: 2, orderIds: [], time: daysAgo(8) },
  ]
  entry.count -= 3
  return held
})

function obtainTypeOf({ isGrant, price }: Package) {
  return isGrant ? ObtainType.granted : price ? ObtainType.bought : ObtainType.received
}

/** Puts the coupons into his stock, and counts against both limits. */
export const obtain = ({ id }: Salesman, pack: Package, count: number) =>
  book(holdings.current, { salesmanId: id, pack, obtainType: obtainTypeOf(pack), count, time: now() })

export const priceOf = ({ price }: Package, count: number) => new Big(price).times(count).toNumber()

export const obtainingsOf = ({ id }: Salesman) => holdings.current.obtainings.filter(({ salesmanId }) => salesmanId === id)
export const giftsOf = ({ id }: Salesman) => holdings.current.gifts.filter(({ entry }) => entry.from.salesmanId === id)

const leftOf = ({ id }: Salesman) => holdings.current.stock.filter(({ from, count }) => from.salesmanId === id && count > 0)
/** What he can still give. */
export const stockOf = (salesman: Salesman) => leftOf(salesman).filter(({ issue }) => issue.endsInDays >= 0)
export const expiredOf = (salesman: Salesman) => leftOf(salesman).filter(({ issue }) => issue.endsInDays < 0)

export const canUse = ({ customerTypes }: Package, { type, isEnable }: Customer) => isEnable && (customerTypes?.includes(type) ?? true)

/** The terms as every answer has them. */
export function termsOf({ deductionType, deductionValue, lowestAmount, useScope, goods, failureDays = 0, endsInDays }: Issue) {
  const period = { validityStartTime: `${inDays(endsInDays - 90)} 00:00:00`, validityEndTime: `${inDays(endsInDays)} 23:59:59` }
  return {
    deductionType,
    deductionValue,
    lowestAmount,
    useScope,
    issueType: goods.length ? 2 : 1,
    isMultiCommodity: goods.length !== 1,
    goods: goods.map(goodsName => ({ goodsName })),
    validityMode: failureDays ? 2 : 1,
    failureDays,
    ...(!failureDays && period),
  }
}

const sourceTypes: Record<number, number> = { [ObtainType.received]: 1, [ObtainType.bought]: 2, [ObtainType.granted]: 3 }

/** An entry as its card reads it. */
export function stockRow({ id, from, issue, count }: StockEntry) {
  const activities = issue.activities.map(activityName => ({ activityName }))
  return {
    ...termsOf(issue),
    id,
    count,
    packageId: from.pack.packageId,
    sourceType: sourceTypes[from.obtainType],
    isReceive: false,
    specialActivityList: issue.useScope === 2 ? activities : null,
    notSpecialActivityList: issue.useScope === 3 ? activities : null,
  }
}
