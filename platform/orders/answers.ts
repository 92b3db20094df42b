/*
 * Shapes orders, payments and refunds for the client, deriving names, statuses and sums from the
 * stored records without changing them. Lists use summaryOf and the order page detailOf, both
 * built on basicsOf, so a field added there appears in both. Refunds have their own answer, which
 * repeats what the client needs of their order. Claims, customers, salesmen and grouped orders are
 * looked up anew for each answer.
 */
import dayjs from 'dayjs'
import { claimOn, reasonAgainstClaims } from '../stores/claims'
import { customerById, needCustomer } from '../stores/customers'
import { MATERIAL } from '../stores/goods'
import { amountPaid, groupOf, needOrder, refunds } from '../stores/orders'
import { salesmanById } from '../stores/salesmen'
import { TIME } from '../times'
import { total, type OrderLine } from './lines'
import { BuyerType, OrderStatus, OrderType, payTypeNames, statusNames, type Order, type Refund } from './order'

/**
 * The place in the list is the order's invoiceType, so the order of these names must stay.
 */
const invoiceTypeNames = ['暂不开票', '增值税普通发票', '增值税专用发票']
/**
 * A value of orderPayType. Orders paid this way have onlineIsBack false, and refunds with a payee
 * are named by it whatever the order's own type.
 */
const TRANSFER = 3
/**
 * Counted from createTime: an order made on Monday at 10:00 can be paid until Wednesday at 11:00.
 */
const HOURS_TO_PAY = 49

export const payerOf = (order: Order) => salesmanById(order.salesmanId)!
/**
 * Takes the last payment in the list, so payments must be kept in order of time. Without payments
 * it is undefined.
 */
export const paidAt = ({ payments }: Order) => payments.at(-1)?.time

/** What the salesman has let the customer off for now. */
export const amountGuaranteed = ({ fee }: Order) => total([fee.payableAmount, fee.payableFreight, -fee.actualAmount])

const basicsOf = (order: Order) => ({
  id: order.id,
  orderNo: order.orderNo,
  customerId: order.customerId,
  customerName: customerById(order.customerId)?.name ?? '',
  createBy: payerOf(order).userId,
  createTime: order.createTime,
  orderSource: order.orderSource,
  orderType: order.orderType,
  buyerType: order.buyerType,
  orderStatus: order.status,
  orderStatusName: statusNames[order.status],
  orderPayType: order.orderPayType,
  isApplyDealerDiscount: !!order.isApplyDealerDiscount,
  invoiceType: order.invoiceType,
  invoiceApplyStatus: order.invoiceApplyStatus,
  isGuaranteedOrder: !!order.guarantee,
  securityAgreementUrl: order.guarantee?.securityAgreementUrl ?? '',
})

/**
 * Logos come from the first three lines only, while allVarietyCount goes over all lines and counts
 * each goods once: five lines with one goods twice give three logos and a count of 4. An order
 * outside any group has '0' as its group's id.
 */
export const summaryOf = (order: Order) => ({
  ...basicsOf(order),
  isJvrOrigin: order.orderSource === 2,
  orderPayTypeName: payTypeNames[order.orderPayType],
  totalAmountPaid: amountPaid(order),
  actualAmount: order.fee.actualAmount,
  mulitCustomerOrderId: order.groupId ?? '0',
  invoiceCustomerId: order.invoiceCustomerId,
  paperFirtAuthLogisticsNo: order.paperFirtAuthLogisticsNo ?? '',
  isSettlementOfClaims: !reasonAgainstClaims(order),
  processingStatus: claimOn(order)?.status ?? null,
  damageCompensationId: claimOn(order)?.id,
  orderProducts: order.lines.slice(0, 3).map(line => ({ logo: line.commodityLogo })),
  allVarietyCount: new Set(order.lines.map(line => line.commodityId)).size,
})

/**
 * orderPayStatus is 1 before any payment, 2 when something is paid but the order is still unpaid,
 * and 3 otherwise. An intention order shows its actualAmount as payableAmount too, in a copy of
 * the fee, so the stored one stays as it was. Returned coupons are told only for statuses below
 * closed, which makes the numeric order of OrderStatus matter.
 */
export function detailOf(order: Order) {
  const { receiver, groupDiscount, fee } = order
  // Finding a head office is what makes the customer a chain store; its name is told along with
  // that.
  const headOffice = customerById(customerById(order.customerId)?.headOfficeId)
  // The order is left out by identity, so groupOf must hand back the same object and not a copy.
  // Its first element gives MainCustomerOrderStatus, so the group must not be empty.
  const related = groupOf(order).filter(other => other !== order)
  // Only the refund of the group discount counts here; the order's other refunds don't show in
  // juhuasuanRefundInfo.
  const returned = refunds.current.find(refund => refund.orderId === order.id && refund.isGroupDiscount)
  return {
    ...basicsOf(order),
    orderVirtualStatus: statusNames[order.status],
    payEndTime: dayjs(order.createTime).add(HOURS_TO_PAY, 'hour').format(TIME),
    payTime: paidAt(order),
    payMethodName: payTypeNames[order.orderPayType],
    completedAmount: amountPaid(order),
    TotalAmountPaidActual: amountPaid(order),
    orderPayStatus: !order.payments.length ? 1 : order.status === OrderStatus.unpaid ? 2 : 3,
    paySalesmanName: payerOf(order).name,
    isRefunding: !!order.isRefunding,
    onlineIsBack: order.orderPayType !== TRANSFER,
    isIntercept: false,
    isMulitPay: !!order.isMulitPay,
    MainCustomerOrderStatus: groupOf(order)[0]!.status,
    mulitCustomerOrderRelateOrderBaseInfo: related.length
      ? related.map(other => ({ customerName: needCustomer(other.customerId).name, orderNo: other.orderNo }))
      : null,
    invoiceTypeName: invoiceTypeNames[order.invoiceType],
    orderInvoiceCustomerId: order.invoiceCustomerId,
    isChainStore: !!headOffice,
    chainStoreName: headOffice?.name,
    expressCompanyName: order.expressCompanyName,
    receivingName: receiver.name,
    receivingTel: receiver.phone,
    areaName: receiver.areaName,
    receivingAddress: receiver.street,
    returnReceiptStatus: order.returnReceiptStatus ?? null,
    isUploadReturnReceipt: order.orderType === OrderType.intention,
    amountGuaranteed: order.guarantee && amountGuaranteed(order),
    hasPaid: order.guarantee?.hasPaid,
    productList: order.lines,
    fee: order.orderType === OrderType.intention ? { ...fee, payableAmount: fee.actualAmount } : fee,
    givesCouponList: order.coupons ?? [],
    orderReturnCouponList: (order.status < OrderStatus.closed && order.returnedCoupons) || [],
    isJuhuasuan: !!groupDiscount,
    isExistJuhuasuanCutPrice: !!groupDiscount,
    isExistJuhuasuanCoupon: groupDiscount === 'ended',
    isJuhuasuanFinish: groupDiscount === 'ended' || groupDiscount === 'settled',
    isJuhuasuanCalc: groupDiscount === 'settled',
    juhuasuanRefundInfo: returned && {
      juhuasuanOrderSubNo: refundNo(returned), juhuasuanRefundAmount: returned.amount, juhuasuanRefundTime: returned.createTime,
    },
  }
}

/**
 * The salesman is named only where he is the buyer; for other buyers the name is empty.
 */
export const paymentsOf = (order: Order) =>
  order.payments.map(({ orderPayType, amount, time, serialNumber }) => ({
    payMethodName: payTypeNames[orderPayType],
    amount,
    createTime: time,
    salesManName: order.buyerType === BuyerType.salesman ? payerOf(order).name : '',
    serialNumber,
  }))

/**
 * Materials among the ordinary goods get a list of their own, but a material given as a gift stays
 * in giftList.
 */
const listOf = ({ list, commodityType }: OrderLine) => (list === 'goodsList' && commodityType === MATERIAL ? 'materialList' : list)

/**
 * All five keys are present even when their lists are empty, and each line lands in just one of
 * them.
 */
export const goodsOf = (lines: OrderLine[]) =>
  Object.fromEntries(['goodsList', 'setMealList', 'exchangeList', 'giftList', 'materialList'].map(list => [list, lines.filter(line => listOf(line) === list)]))

/**
 * An id ending in 000123, refunded on 3 May, gives TK, the year, 0503 and 000123. detailOf uses
 * this from further up, which works because it is called only after the module has loaded.
 */
const refundNo = ({ id, createTime }: Refund) => `TK${dayjs(createTime).format('YYYYMMDD')}${id.slice(-6)}`

export function refundOf(refund: Refund) {
  const order = needOrder(refund.orderId)
  const { lines, payee } = refund
  // Told by the number of lines: none means that only a discount is given back, as many as the
  // order has means a full refund, and fewer a partial one. For an order of four lines, a refund
  // of one is type 2. The two name tables below need an entry for each type.
  const refundType = !lines.length ? 3 : lines.length === order.lines.length ? 1 : 2
  // The payee's fields are spread into the answer itself, so one of them would replace a field of
  // the same name above and give way to one below. The voucher needs both a payee and the status
  // 已退款.
  return {
    id: refund.id,
    refundNo: refundNo(refund),
    createTime: refund.createTime,
    orderPayStatusName: refund.status,
    reason: refund.reason,
    refundType,
    refundTypeName: { 1: '整单退款', 2: '部分退货', 3: '优惠退还' }[refundType],
    isFullAmountName: { 1: '全额', 2: '部分', 3: '' }[refundType],
    refundAmount: refund.amount,
    commodities: lines,
    isJuhuasuan: !!refund.isGroupDiscount,
    isReturnBank: !!payee,
    ...payee,
    refundVoucher: payee && refund.status === '已退款' ? '/papers/voucher.svg' : '',
    orderId: order.id,
    orderNo: order.orderNo,
    orderCreateTime: order.createTime,
    mulitCustomerOrderId: order.groupId,
    buyerType: order.buyerType,
    actualAmount: order.fee.actualAmount,
    orderPayTypeName: payTypeNames[payee ? TRANSFER : order.orderPayType],
    contacts: order.receiver.name,
    contactsPhone: order.receiver.phone,
    receivingAddress: order.receiver.areaName + order.receiver.street,
  }
}
