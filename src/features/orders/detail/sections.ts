/*
 * Turns a loaded order and its payment records into the labelled rows and short texts of a detail
 * page. The functions take records and return plain data, so they ask for nothing and keep no
 * state. Rows that don't apply go to `facts` as false or undefined, beside nested lists, and one
 * flat list comes back. An order of intention takes its own branch in several places.
 * `orderNumbers` and `paymentHistory` divide the payments between them: the first tells of a
 * single one, the second of two or more.
 */
import type { Host } from '@/core/screen/host'
import { filled } from '@/core/values/filled'
import { facts, type Fact } from '../blocks/facts'
import { BuyerType, isIntentionOrder, SPECIAL_ORDER, type OrderDetailRecord, type PaymentRecord } from '../records'

type Order = OrderDetailRecord

/**
 * Keyed by the status as the server words it. 待付款 has no entry, so an unpaid order without a
 * deadline gets no guidance at all.
 */
const guidances: Record<string, string> = {
  待发货: '我们将尽快安排发货，请耐心等待',
  待收货: '订单已发货，请注意您的快递信息',
  已完成: '您的订单已完成～',
  已关闭: '已关闭交易！',
}

/** How the order stands, and what comes next or by when it must be paid. */
export function topStatus(order: Order) {
  const { orderVirtualStatus: status, payEndTime } = order
  const isSpecial = isIntentionOrder(order)
  const isUnpaid = status === '待付款'
  // A refund under way takes the deadline from an ordinary order, but not from an order of
  // intention.
  const hasDeadline = isUnpaid && (isSpecial || !order.isRefunding)
  // Lasts from the end of the activity until `isJuhuasuanCalc` is set; `groupDiscountCoupon`
  // changes its wording by the same flag.
  const isSettling = order.isJuhuasuan && order.isJuhuasuanFinish && !order.isJuhuasuanCalc
  // Only the status shown is replaced for an unpaid order of intention; the choices here go by the
  // server's status. With a `payEndTime` of 18:00 an ordinary order reads 请在18:00前完成支付, an order
  // of intention 请在18:00前完成线下转款.
  return {
    status: isUnpaid && isSpecial ? SPECIAL_ORDER.WAITE_MONEY.text : status,
    hasDeadline,
    guidance: hasDeadline ? `请在${payEndTime ?? ''}前完成${isSpecial ? '线下转款' : '支付'}` : guidances[status],
    note: isSettling ? '聚划算活动已结束，正在结算，预计在1-3个工作日内退回优惠' : undefined,
  }
}

export function invoiceShipping(order: Order): Fact[] {
  // Just the first coupon is told. A null, missing or empty list leaves `coupon` undefined, which
  // drops its row below.
  const [coupon] = order.givesCouponList ?? []
  // For a lowest amount of 100, `couponRule` gives 满100元立减10元 with deduction type 1 and value 10,
  // and 满100元立享9折 with another type and value 9.
  return facts(
    order.isChainStore && { label: '开票单位', tag: order.chainStoreName, value: order.customerName },
    { label: '发票', value: order.invoiceTypeName },
    { label: '配送方式', value: order.expressCompanyName },
    coupon && !isIntentionOrder(order) && { label: '优惠券', tag: '已选推荐优惠', value: couponRule(coupon) },
  )
}

/** Nothing where the server leaves out a part of the rule. */
const couponRule = ({ lowestAmount, deductionType, deductionValue }: NonNullable<Order['givesCouponList']>[number]) =>
  lowestAmount == null || deductionValue == null
    ? undefined
    : `满${lowestAmount}元立${deductionType === 1 ? `减${deductionValue}元` : `享${deductionValue}折`}`

/**
 * A closed order shows the amount without a state, whether or not it was paid. A missing amount is
 * shown as 0.
 */
export const guaranteed = ({ isGuaranteedOrder, orderVirtualStatus, hasPaid, amountGuaranteed }: Order): Fact[] =>
  facts(
    isGuaranteedOrder && {
      label: '担保金额',
      state: orderVirtualStatus === '已关闭' ? undefined : hasPaid ? { text: '已收款', tone: 'good' } : { text: '待收款', tone: 'warn' },
      value: `¥ ${amountGuaranteed ?? 0}`,
      look: 'total',
    },
  )

/**
 * False unless a salesman's ordinary order has no dealer discount applied for. The caller passes
 * the name, because it comes from the payment or from the order depending on the place.
 */
const payer = (order: Order, name: string | undefined): Fact | false =>
  !isIntentionOrder(order) && order.buyerType === BuyerType.salesman && !order.isApplyDealerDiscount && { label: '付款方', value: name, badge: '业务员' }

/** Number and times of the order, with its payment where there was a single one. */
export function orderNumbers(order: Order, payments: readonly PaymentRecord[], app: Host['app']): Fact[] {
  const status = order.orderVirtualStatus
  // Returns before the payments are looked at, so an order of intention never shows a payment
  // method or serial number here.
  if (isIntentionOrder(order)) {
    return facts(
      { label: '意向单号', value: order.orderNo, copy: true },
      { label: '报单时间', value: order.createTime },
      status === '待发货' && { label: '认款时间', value: order.payTime },
    )
  }
  const [payment, ...others] = payments
  // No payments count as paid at once too, for instance while they are still loading. The rows
  // then come from the order, and `payment` has to be read with `?.`. Two payments make this
  // false.
  const isPaidAtOnce = ['待发货', '待收货', '已完成'].includes(status) && !others.length
  const payerName = app === 'main' && order.payMethodName !== '余额支付' ? payment?.salesManName : order.paySalesmanName
  return facts(
    { label: '订单编号', value: order.orderNo, copy: true },
    { label: '下单时间', value: order.createTime },
    isPaidAtOnce &&
      facts(
        { label: '支付方式', value: order.payMethodName },
        { label: '支付时间', value: order.payTime },
        payer(order, payerName),
        { label: '交易流水号', value: payment?.serialNumber },
      ),
  )
}

const PAID_IN_FULL = 3

/** The payments of an order that was paid in parts. */
export function paymentHistory(order: Order, payments: readonly PaymentRecord[]): Fact[][] {
  // A single payment is left out because `orderNumbers` already tells it.
  return order.orderPayStatus !== PAID_IN_FULL || order.orderVirtualStatus === '已关闭' || payments.length < 2 ? [] : paymentFacts(order, payments)
}

/**
 * Has none of the checks of `paymentHistory`, so a caller gets one group for each payment, even
 * for a single one.
 */
export function paymentFacts(order: Order, payments: readonly PaymentRecord[]): Fact[][] {
  // Numbered by place in the list, as 01, 02 and so on to 10, so the order of `payments` matters.
  // The sign of an amount is dropped: -50 is shown as ￥50.
  return payments.map((payment, place) =>
    facts(
      { label: '支付方式', tag: String(place + 1).padStart(2, '0'), value: payment.payMethodName },
      { label: '支付金额', value: `￥${Math.abs(payment.amount)}` },
      { label: '支付时间', value: payment.createTime },
      payer(order, payment.salesManName),
      { label: '交易流水号', value: payment.serialNumber },
    ),
  )
}

export const groupDiscountRefund = ({ juhuasuanRefundInfo: refund }: Order): Fact[] =>
  facts(
    refund && [
      { label: '聚划算退款单号', value: refund.juhuasuanOrderSubNo, copy: true },
      { label: '退还金额', value: filled`¥${refund.juhuasuanRefundAmount}` },
      { label: '退还时间', value: refund.juhuasuanRefundTime },
    ],
  )

/**
 * A failure flag hides the text even where a coupon exists. Otherwise it reads 聚划算活动优惠已发放～ once
 * calculated, and 聚划算活动结束后返优惠～ before.
 */
export const groupDiscountCoupon = (order: Order) =>
  order.isJuhuasuan && order.isExistJuhuasuanCoupon && !order.juhuasuanIsExistFail
    ? `聚划算活动${order.isJuhuasuanCalc ? '优惠已发放' : '结束后返优惠'}～`
    : undefined

/**
 * Only a null or missing number leaves the value out; 0 is still shown as x0.
 */
export const returnedCoupons = (order: Order): Fact[] =>
  (order.orderReturnCouponList ?? []).map(({ couponName, number }) =>
    ({ label: filled`【${couponName}】优惠券`, value: number == null ? undefined : `x${number}` }))
