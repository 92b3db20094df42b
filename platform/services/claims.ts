/*
 * Handles claims for damaged goods, from choosing an order to filing, amending, cancelling and
 * listing them. What a salesman can reach follows from the orders he sees: claimsOf starts from
 * these, and both the lists and needClaim go through it. Filing first settles whether the order
 * may have a claim, then checks the particulars in full, and only then stores anything. The
 * answers are built in layers, with basicsOf shared by the rows and the detail.
 */
import { hasLeft } from '../delivery/outboundBill'
import { waybillOf } from '../delivery/parcels'
import { holdsWord, isAmong, isYes } from '../fields'
import { orderAsked, orderToChange } from '../orders/access'
import type { OrderLine } from '../orders/lines'
import { OrderStatus, statusNames, type Order } from '../orders/order'
import { fail, need, ok, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import { PaidBy } from '../stores/bills'
import { addClaim, amountClaimed, claimOn, claims, ClaimStatus, mostToClaim, reasonAgainstClaims, type Claim, type Particulars } from '../stores/claims'
import { needCustomer } from '../stores/customers'
import { needOrder, ordersOf } from '../stores/orders'
import { departmentNameOf, needSalesman, type Salesman } from '../stores/salesmen'
import { now } from '../times'

const statusTexts = { 1: '待处理', 2: '处理完成', 3: '处理失败' }
const problemTexts: Record<number, string> = { 1: '品种破损、污染', 2: '其他' }
/**
 * The key type demands a number for every list that an order line can come from, so a new list
 * fails to compile until it has one.
 */
const sortTypes: Record<OrderLine['list'], number> = { goodsList: 0, exchangeList: 1, giftList: 2, setMealList: 5 }

const isPaidByTransfer = ({ orderPayType }: Order) => orderPayType === PaidBy.transfer

function goodsOf(order: Order, line: OrderLine) {
  const { id, commodityName, commodityLogo, specifications, unit, expiryDate, actualPrice, buyCount } = line
  // The most that can be claimed depends on the order as well as on the line; particularsIn holds
  // new claims to the same figure.
  const maxRefundedCount = mostToClaim(order, line)
  return { id, commodityName, commodityLogo, specifications, unit, expiryDate, actualPrice, buyCount, maxRefundedCount, sortType: sortTypes[line.list] }
}

/**
 * Adds to the general reasons that the order's claim must be completed before a new one. A failed
 * claim blocks as well as a pending one: it has to be amended instead.
 */
function reasonAgainstNewClaim(order: Order) {
  const last = claimOn(order)
  return reasonAgainstClaims(order) ?? (last && last.status !== ClaimStatus.completed ? '该订单已有未完成的赔付申请' : undefined)
}

/** Those on the orders that he sees, the newest first. */
function claimsOf(user: Salesman) {
  const orderIds = new Set(ordersOf(user).map(({ id }) => id))
  // The filter makes a new array, so reversing leaves the stored claims alone. The sort is stable,
  // and the reversal therefore decides between claims with the same time.
  return claims().filter(({ orderId }) => orderIds.has(orderId)).reverse().sort((one, other) => other.createTime.localeCompare(one.createTime))
}

/**
 * A claim on an order that the user doesn't see is refused in the same words as one that doesn't
 * exist.
 */
function needClaim(fields: unknown, user: Salesman) {
  const { damageCompensationId } = need(fields, 'damageCompensationId')
  const claim = claimsOf(user).find(({ id }) => id === damageCompensationId)
  if (!claim) throw new Refusal('赔付申请不存在或已取消')
  return claim
}

const found = ({ query, user }: Call) =>
  claimsOf(user!).filter(claim => {
    const order = needOrder(claim.orderId)
    // Days are compared as text, both ends included. With the time left on, a claim from the last
    // day would sort after endTime and drop out. A missing bound leaves that side open, as 9999
    // sorts after the years in use.
    const day = claim.createTime.slice(0, 10)
    return (
      holdsWord(query.customerName, needCustomer(order.customerId).name) &&
      holdsWord(query.orderNo, order.orderNo) &&
      holdsWord(query.logisticsNo, waybillOf(order)) &&
      day >= String(query.startTime ?? '') &&
      day <= String(query.endTime ?? '9999')
    )
  })

/**
 * isSettlementOfClaims uses the general reasons alone, so the claim's own open state doesn't turn
 * it off. Cancelling is for the salesman who applied, while the claim is pending.
 */
function basicsOf(claim: Claim, user: Salesman) {
  const order = needOrder(claim.orderId)
  return {
    id: claim.id,
    orderId: order.id,
    orderNo: order.orderNo,
    customerId: order.customerId,
    customerName: needCustomer(order.customerId).name,
    problemType: claim.problemType,
    processingStatus: claim.status,
    processingResults: claim.handled?.result ?? null,
    isSettlementOfClaims: !reasonAgainstClaims(order),
    isApplyCancel: claim.status === ClaimStatus.pending && claim.salesmanId === user.id,
  }
}

function rowOf(claim: Claim, user: Salesman) {
  const applicant = needSalesman(claim.salesmanId)
  return {
    ...basicsOf(claim, user),
    name: applicant.name,
    departmentName: departmentNameOf(applicant),
    postName: applicant.postName,
    createTimeText: claim.createTime,
    updateTimeText: claim.handled?.time ?? null,
  }
}

/**
 * Order lines without a claimed quantity are left out. The three bank fields are present in any
 * case, as null when the claim has no account.
 */
function detailOf(claim: Claim, user: Salesman) {
  const order = needOrder(claim.orderId)
  return {
    ...basicsOf(claim, user),
    processingStatusText: statusTexts[claim.status],
    applicantName: needSalesman(claim.salesmanId).name,
    createTime: claim.createTime,
    updateTime: claim.handled?.time ?? null,
    problemTypeText: problemTexts[claim.problemType],
    describe: claim.describe,
    claimStatementFiles: claim.claimStatementFiles,
    totalAmount: amountClaimed(claim),
    commodityData: order.lines.filter(({ id }) => claim.quantities[id]).map(line => ({ ...goodsOf(order, line), quantity: claim.quantities[line.id] })),
    isBankTransfer: !!claim.account,
    ...(claim.account ?? { openBankName: null, accountName: null, bankNum: null }),
  }
}

/**
 * Reads and checks what a claim says, for new and amended ones alike. It throws a Refusal at the
 * first fault and changes nothing itself.
 */
function particularsIn(body: unknown, order: Order): Particulars {
  const { problemType, describe } = need(body, 'customerId', 'problemType', 'describe', 'applicantType', 'applicantSource')
  const { damageCommodities = [], claimStatementFiles = [], isBankTransfer } = body as Record<string, Fields[] | undefined>
  // If an id is given twice, the last quantity counts: 2 and then 3 for the same line make 3, not
  // 5.
  const quantities = Object.fromEntries(damageCommodities.map(({ id, quantity }) => [String(id), Number(quantity)]))
  // With at most 4 to claim, 4 fits while 0 and 5 do not. A quantity that is not a number fails
  // too, since NaN is not above 0.
  const fits = ([id, pieces]: [string, number]) => order.lines.some(line => line.id === id && pieces > 0 && pieces <= mostToClaim(order, line))
  // The empty list needs a check of its own, because every is true for it.
  if (!damageCommodities.length || !Object.entries(quantities).every(fits)) throw new Refusal('理赔商品或数量有误')

  const files = claimStatementFiles.map(file => ({
    ...need(file, 'fileUrl', 'fileName'), damageClaimStatementType: Number(file.damageClaimStatementType),
  }))
  // At least one picture of each of the three types is needed; several of a type are accepted.
  if (![1, 2, 3].every(type => files.some(file => file.damageClaimStatementType === type))) throw new Refusal('凭证图片不完整')
  // The order decides how money goes back, and the flag sent must agree with it. The bank account
  // is then demanded for transfers alone.
  if (isYes(isBankTransfer) !== isPaidByTransfer(order)) throw new Refusal('退款方式与订单的支付方式不符')
  const account = isPaidByTransfer(order) ? need(body, 'openBankName', 'accountName', 'bankNum') : undefined
  return { problemType: Number(problemType), quantities, describe, claimStatementFiles: files, account }
}

/**
 * Drawings use a square of 60 units, shown ten times as large, over a grey ground.
 */
const photo = (drawing: string) => ({
  type: 'image/svg+xml',
  body: Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="0 0 60 60"><path d="M0 0h60v60H0z" fill="#cfd6dc"/>
${drawing}</svg>`),
})

/** Claims for damaged goods. Nobody handles them here: a new one stays pending. */
export const routes: Routes = {
  'GET /query/order/orderapp/damage-compensation-order-list': ({ query, user }) => {
    const { customerId } = need(query, 'customerId')
    // Just orders that have left the warehouse qualify, and the keyword may match the order number
    // or the name of any of the goods.
    const rows = ordersOf(user!)
      .filter(order => order.customerId === customerId && hasLeft(order) && isAmong(query.orderState, order.status))
      .filter(({ orderNo, lines }) => holdsWord(query.keyWords, orderNo, ...lines.map(line => line.commodityName)))
      .map(({ id, orderNo, status, lines, fee, createTime }) => ({
        id,
        orderNo,
        orderStatusName: statusNames[status],
        orderProducts: lines.slice(0, 3).map(line => ({ logo: line.commodityLogo })),
        allBuyCount: lines.reduce((pieces, line) => pieces + line.buyCount, 0),
        payableAmount: fee.payableAmount,
        createTime,
      }))
    return paged(rows, query)
  },
  'GET /query/aftersale/damagecompensation/order-issettlement-of-claims': call => {
    // Answers before the form is opened, with the same test that filing a new claim applies again.
    const reason = reasonAgainstNewClaim(orderAsked(call))
    return ok({ isSettlementOfClaims: !reason, reason: reason ?? null })
  },
  'GET /query/aftersale/damagecompensation/search-order-commodits': call => {
    const order = orderAsked(call)
    return ok(order.lines.filter(line => holdsWord(call.query.commodityName, line.commodityName)).map(line => goodsOf(order, line)))
  },
  'GET /query/aftersale/damagecompensation/order-isbanktransfer': call => ok(isPaidByTransfer(orderAsked(call))),

  'POST /usecase/aftersale/damagecompensation/damage-compensation-apply': call => {
    const order = orderToChange(call, 'orderId', OrderStatus.shipped, OrderStatus.completed)
    // A damageCompensationId makes the call an amendment of that claim rather than a new one.
    const old = (call.body as Fields).damageCompensationId ? needClaim(call.body, call.user!) : undefined
    if (old && (old.orderId !== order.id || old.status === ClaimStatus.completed)) return fail('该赔付申请不能修改')
    // An amendment skips the test for an unfinished claim, as it would be blocked by the very
    // claim it amends.
    const reason = old ? reasonAgainstClaims(order) : reasonAgainstNewClaim(order)
    if (reason) return fail(reason)
    // The particulars are read before anything is stored, so a refusal leaves an old claim
    // untouched.
    const claim = { ...particularsIn(call.body, order), orderId: order.id, salesmanId: call.user!.id, status: ClaimStatus.pending, createTime: now() }
    // An amended claim keeps its id and goes back to pending, with a new time and the present user
    // as applicant. Clearing handled removes the earlier result, which the lists would otherwise
    // still show.
    return ok({ isSuccess: true, id: (old ? Object.assign(old, claim, { handled: undefined }) : addClaim(claim)).id })
  },
  'PUT /usecase/aftersale/damagecompensation/cancel-apply': ({ body, user }) => {
    const claim = needClaim(body, user!)
    // The same condition that offers cancelling to the screen decides here. If it fails, the claim
    // stays and the answer gives a reason instead of an error.
    claim.isCancelled = basicsOf(claim, user!).isApplyCancel
    return ok({ isSuccess: claim.isCancelled, reason: claim.isCancelled ? null : '该申请当前不能取消' })
  },

  'GET /query/aftersale/damagecompensation/salesman-apply-record-count': call => {
    // The counts obey the same search fields as the list, but not its processingStatus, so the
    // three stay comparable whichever is being shown.
    const count = (wanted: number) => found(call).filter(({ status }) => status === wanted).length
    return ok({ pendingCount: count(ClaimStatus.pending), processedCount: count(ClaimStatus.completed), processingFailedCount: count(ClaimStatus.failed) })
  },
  'GET /query/aftersale/damagecompensation/salesman-apply-record': call => {
    const { processingStatus } = need(call.query, 'processingStatus')
    return paged(found(call).filter(({ status }) => isAmong(processingStatus, status)).map(claim => rowOf(claim, call.user!)), call.query)
  },
  'GET /query/aftersale/damagecompensation/damage-compensation-detail': ({ query, user }) => {
    need(query, 'applicantSource')
    return ok(detailOf(needClaim(query, user!), user!))
  },

  'GET /parcel-photos/1.svg': () => photo('<path d="M9 16h34l8 9v23H9z" fill="#c79a5e"/><path d="M26 16h7v32h-7z" fill="#e6cfa3"/>'),
  'GET /parcel-photos/2.svg': () => photo('<path d="M14 8h32v44H14z" fill="#fff"/><path d="M18 17h24M18 30h24M18 37h24M18 44h14" stroke="#333"/>'),
  'GET /parcel-photos/3.svg': () => photo('<path d="M11 20h16v24H11zM33 20h9l-2 7 9 3v14H33z" fill="#fff"/><path d="M11 36h16M33 36h16" stroke="#2a8"/>'),
}
