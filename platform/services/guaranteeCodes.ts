/*
 * Keeps the guarantee codes that salesmen make, and shows each salesman the orders he has
 * guaranteed, with what is still to be collected. Whether a code has run out isn't stored but
 * worked out from its age at each request, so no timer is needed. The orders' side works on the
 * guarantee inside the order itself, where confirming a receipt sets hasPaid and thereby moves the
 * order from the waiting list to the collected one.
 */
import dayjs from 'dayjs'
import { isYes } from '../fields'
import { amountGuaranteed } from '../orders/answers'
import { total } from '../orders/lines'
import { OrderStatus, statusNames, type Order } from '../orders/order'
import { longId, records } from '../records'
import { fail, need, ok, paged, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { orders, ordersOf } from '../stores/orders'
import { salesmanNamed, type Salesman } from '../stores/salesmen'
import { daysAgo, now } from '../times'

const VALID_MINUTES = 10
const Status = { open: 0, used: 1, invalid: 2 }

interface Code {
  id: string
  salesmanId: string
  guaranteeCode: string
  createTime: string
  status: number
  insuranceTime?: string
  customerName?: string
  orderNo?: string
}

/**
 * Counted apart from the list of codes, so that clearing codes doesn't let a number come round
 * again.
 */
const made = records(() => ({ count: 0 }))

function codeOf(salesmanId: string, particulars?: Partial<Code>): Code {
  const number = ++made.current.count
  // The remainder lies between 0 and 899,999, so the code has six digits: number 1 gives 487419
  // and number 3 gives 362257. The factor shares no divisor with 900,000, so codes repeat only
  // after 900,000 of them.
  const guaranteeCode = String(100_000 + ((number * 387_419) % 900_000))
  // The particulars come last and override the defaults, which lets the first records be older,
  // used or invalid.
  return { id: longId(44, number), salesmanId, guaranteeCode, createTime: now(), status: Status.open, ...particulars }
}

const codes = records(() => {
  const { id } = salesmanNamed('李晓梅')
  const usedFor = ({ salesmanId, customerId, createTime, orderNo }: Order) =>
    codeOf(salesmanId, { status: Status.used, createTime, insuranceTime: createTime, customerName: needCustomer(customerId).name, orderNo })
  return [
    codeOf(id, { createTime: daysAgo(1) }),
    codeOf(id, { createTime: daysAgo(2), status: Status.invalid }),
    ...orders.current.filter(({ guarantee }) => guarantee).map(usedFor),
  ]
})

/**
 * diff drops the fraction, so a code of 9 minutes 59 seconds still counts as 9 and is good. Used
 * and invalid codes don't expire.
 */
const isTimeExpired = ({ status, createTime }: Code) => status === Status.open && dayjs().diff(createTime, 'minute') >= VALID_MINUTES
const isValid = (code: Code) => code.status === Status.open && !isTimeExpired(code)
/**
 * A used code is neither valid nor dead: it is listed with the codes no longer valid, yet clearing
 * leaves it in place.
 */
const isDead = (code: Code) => code.status === Status.invalid || isTimeExpired(code)

/** It is for him who gave the guarantee to collect, not for all who see the order. */
const ordersGuaranteedBy = (user: Salesman) => ordersOf(user).filter(({ salesmanId }) => salesmanId === user.id)

/** Of a closed order there is nothing to collect. */
const guaranteedOf = (user: Salesman, hasPaid: boolean) =>
  ordersGuaranteedBy(user).filter(({ status, guarantee }) => status < OrderStatus.closed && guarantee?.hasPaid === hasPaid)

export const routes: Routes = {
  'GET /query/coupon/guarantees': ({ query, user }) => {
    const wanted = isYes(need(query, 'isValid').isValid)
    const own = codes.current.filter(code => code.salesmanId === user!.id && isValid(code) === wanted)
    // filter has made a new array, so sorting it newest first leaves the stored order alone.
    return paged(own.sort((one, other) => other.createTime.localeCompare(one.createTime)).map(code => ({ ...code, isTimeExpired: isTimeExpired(code) })), query)
  },
  'GET /usecase/coupon/make-guarantee': ({ user }) => {
    codes.current.unshift(codeOf(user!.id))
    return ok()
  },
  'GET /usecase/coupon/clear-failure-codes': ({ user }) => {
    // Codes of other salesmen stay, whatever their state.
    codes.current = codes.current.filter(code => code.salesmanId !== user!.id || !isDead(code))
    return ok()
  },

  'GET /query/coupon/guarantee-order-wait-count': ({ user }) =>
    ok({ waitCount: guaranteedOf(user!, false).length, alreadyCount: guaranteedOf(user!, true).length }),
  'GET /query/coupon/guarantee-order-statistics': ({ user }) => {
    // Here the two fields are sums of money, while in the route above the same names are numbers
    // of orders. The order of false and true decides which is which.
    const [waitCount = 0, alreadyCount = 0] = [false, true].map(hasPaid => total(guaranteedOf(user!, hasPaid).map(amountGuaranteed)))
    return ok({ waitCount, alreadyCount, totalCount: total([waitCount, alreadyCount]) })
  },
  'GET /query/coupon/guarantee-orders': ({ query, user }) => {
    const hasPaid = isYes(need(query, 'hasPaid', 'state').hasPaid)
    // guaranteeId is derived from the order's id without its first two characters. confirm-receipt
    // finds the order by deriving it the same way, so the two must change together.
    const rowOf = ({ id, customerId, status, lines, orderNo, fee, createTime }: Order) => ({
      guaranteeId: longId(45, id.slice(2)), customerName: needCustomer(customerId).name, hasPaid, orderStatusTxt: statusNames[status],
      orderCommoditys: lines.map(({ commodityLogo }) => ({ commodityLogo })), orderNo, paidAmount: fee.actualAmount, createTime,
    })
    return paged(guaranteedOf(user!, hasPaid).map(rowOf), query)
  },
  'GET /usecase/coupon/confirm-receipt': ({ query, user }) => {
    const { guaranteeId } = need(query, 'guaranteeId')
    const guarantee = ordersGuaranteedBy(user!).find(({ id }) => longId(45, id.slice(2)) === guaranteeId)?.guarantee
    if (!guarantee) return fail('担保订单不存在')
    // Confirming twice leaves the same state and succeeds again.
    guarantee.hasPaid = true
    return ok()
  },
}
