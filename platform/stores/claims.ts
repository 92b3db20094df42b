/*
 * Holds the damage claims on orders and works out what an order can still claim. The seeds are
 * built from existing orders, and later claims are appended to the same list. Everything read
 * through `claims` leaves out the cancelled ones, so these count neither as an order's newest
 * claim nor as compensation. `addClaim` itself consults neither `reasonAgainstClaims` nor
 * `mostToClaim`.
 */
import Big from 'big.js'
import dayjs from 'dayjs'
import type { OrderLine } from '../orders/lines'
import { OrderStatus, OrderType, type Order } from '../orders/order'
import { orderId } from '../orders/seeds'
import { longId, records } from '../records'
import { TIME } from '../times'
import { needOrder, orders, refunds } from './orders'

export const ClaimStatus = { pending: 1, completed: 2, failed: 3 } as const
type ClaimStatus = (typeof ClaimStatus)[keyof typeof ClaimStatus]

/** What the salesman says of the damage. */
export interface Particulars {
  problemType: number
  /** The pieces that are claimed, by the id of the order's line. */
  quantities: Record<string, number>
  describe: string
  claimStatementFiles: { fileUrl: string; fileName: string; damageClaimStatementType: number }[]
  account?: { openBankName: string; accountName: string; bankNum: string }
}

/** A claim for goods that arrived damaged. */
export interface Claim extends Particulars {
  id: string
  orderId: string
  salesmanId: string
  status: ClaimStatus
  createTime: string
  /** It is kept for its id alone. */
  isCancelled?: boolean
  handled?: { time: string; result: string }
}

const DAYS_TO_CLAIM = 90

const claimId = (number: number) => longId(87, number)

/** In the order in which they came. */
const filed = records((): Claim[] => {
  // Some order must match here, or building the seeds throws as soon as its fields are read.
  const ofOtherChannel = orders.current.find(({ orderSource, status }) => orderSource === 2 && status === OrderStatus.completed)!
  // `line` is an index from 0 into the order's lines. Without a `result` the claim has no
  // `handled`.
  const seeds: [order: Order, status: ClaimStatus, line: number, pieces: number, result?: string][] = [
    [needOrder(orderId(9)), ClaimStatus.completed, 1, 9, '赔付金额已退回客户账户'],
    [needOrder(orderId(26)), ClaimStatus.pending, 0, 3],
    [needOrder(orderId(32)), ClaimStatus.failed, 2, 6, '快递面单照片不清晰，请重新拍摄'],
    [ofOtherChannel, ClaimStatus.failed, 0, 2, ''],
  ]
  return seeds.map(([order, status, line, pieces, result], place) => {
    // Both times count from the order's creation, so handling at 75 hours comes 25 hours after the
    // claim at 50.
    const later = (hours: number) => dayjs(order.createTime).add(hours, 'hour').format(TIME)
    return {
      id: claimId(place + 1),
      orderId: order.id,
      salesmanId: order.salesmanId,
      status,
      createTime: later(50),
      problemType: 1,
      quantities: { [order.lines[line]!.id]: pieces },
      describe: `外箱受压变形，${order.lines[line]!.commodityName}破损${pieces}件`,
      claimStatementFiles: ['外箱图片', '快递面单图片', '产品破损图片'].map((fileName, at) => ({
        fileUrl: `/parcel-photos/${at + 1}.svg`, fileName, damageClaimStatementType: at + 1,
      })),
      handled: result === undefined ? undefined : { time: later(75), result },
    }
  })
})

/**
 * A new array each time, but of the stored claims themselves: changing a claim's fields changes
 * the record.
 */
export const claims = () => filed.current.filter(({ isCancelled }) => !isCancelled)
const claimsOn = (order: Order) => claims().filter(claim => claim.orderId === order.id)

/** The newest: the one that the order's button tells of. */
export const claimOn = (order: Order) => claimsOn(order).at(-1)

export function addClaim(claim: Omit<Claim, 'id'>): Claim {
  // The number comes from the full length, cancelled claims included: after the four seeds the
  // next is 5. Taking entries out of the list would give an id twice.
  filed.current.push({ ...claim, id: claimId(filed.current.length + 1) })
  return filed.current.at(-1)!
}

/** Why the order takes no claims at all. */
export function reasonAgainstClaims({ orderType, createTime }: Order): string | undefined {
  if (orderType === OrderType.intention) return '意向订单不支持破损赔付'
  // `diff` drops the part of a day, so 90 days and 23 hours still pass and 91 full days don't.
  if (dayjs().diff(createTime, 'day') > DAYS_TO_CLAIM) return `订单已超过${DAYS_TO_CLAIM}天，不能申请破损赔付`
}

/** What was bought, less what went back or was compensated. */
export function mostToClaim(order: Order, { id, commodityId, list, buyCount }: OrderLine): number {
  // Every refund that hasn't failed counts, even an unfinished one. Its lines are matched by goods
  // and `list`.
  const returned = refunds.current
    .flatMap(refund => (refund.orderId === order.id && refund.status !== '退款失败' ? refund.lines : []))
    .flatMap(line => (line.commodityId === commodityId && line.list === list ? line.buyCount : []))
  // Pending and failed claims take nothing off.
  const compensated = claimsOn(order).flatMap(({ status, quantities }) => (status === ClaimStatus.completed ? (quantities[id] ?? 0) : []))
  // Of 10 bought, 3 returned and 4 compensated leave 3; the result never falls below 0.
  return Math.max(0, [...returned, ...compensated].reduce((left, pieces) => left - pieces, buyCount))
}

/**
 * Lines without a claimed quantity add 0. Decimal arithmetic keeps 3 pieces at 0.1 at exactly 0.3,
 * and only the finished sum is rounded.
 */
export const amountClaimed = ({ orderId, quantities }: Claim) =>
  needOrder(orderId).lines.reduce((sum, { id, actualPrice }) => sum.plus(new Big(actualPrice).times(quantities[id] ?? 0)), new Big(0)).round(4).toNumber()
