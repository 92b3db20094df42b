import type { Host } from '@/core/screen/host'
import { EmployeePost } from '@/core/session/roles'
import { BACK_TYPE, BuyerType, ClaimStatus, isIntentionOrder, JVR_SOURCE, OrderState, type AnyOrder, type StatusText } from '../records'

export interface Viewer {
  userId?: string
  post?: string
  divisionId?: string
  /** His division has dealer offers. */
  hasJXScut?: boolean
}

/** Who looks at an order, and where. */
export interface Standpoint {
  viewer: Viewer
  type: 'orderList' | 'orderDetail'
  app: Host['app']
  /** The group of several stores' orders that the detail was opened for. */
  mulitCustomerOrderId?: string
}

export interface OrderButton<Key extends string = OrderButtonKey> {
  key: Key
  label: string
  /** How the matter stands that the label tells of. */
  tone?: 'warn' | 'bad'
  /** It only tells: a tap does nothing. */
  isInert?: boolean
}

/** A changed order is being loaded again, or that has failed. */
export type Renewal = 'loading' | 'failed'

export type OrderButtonKey = keyof typeof offers

const SHOWN_AT_MOST = 3

/** What can be done with an order, the most pressing first: what stands on its bar, and what goes under "更多". */
export function getOperatingButton(order: AnyOrder, standpoint: Standpoint): { rightBtn: OrderButton[]; moreBtn: OrderButton[] } {
  const conditions = conditionsOf(order, standpoint)
  const all = (Object.keys(offers) as OrderButtonKey[]).flatMap(key => {
    const offer = offers[key](order, conditions)
    return offer ? { key, ...(typeof offer === 'string' ? { label: offer } : offer) } : []
  })
  return { rightBtn: all.slice(0, SHOWN_AT_MOST), moreBtn: all.slice(SHOWN_AT_MOST) }
}

export const APPLY_FOR_INVOICE = '申请开票'
const invoiceTexts: Record<number, string> = { 2: '开票中', 3: '查看发票', 4: '驳回修改' }

export const getInvoiceStateTxt = ({ invoiceApplyStatus, invoiceType }: AnyOrder) =>
  invoiceTexts[invoiceApplyStatus ?? 1] ?? (invoiceType === 0 ? APPLY_FOR_INVOICE : '查看发票')

/** A claim that is not over yet is looked at; after a completed one, the next may be made. */
export const hasOpenClaim = ({ processingStatus }: AnyOrder) => !!processingStatus && processingStatus !== ClaimStatus.completed

/** The names under which the platform can send a payment back by itself. */
export const paidOnline = ['待付款', '微信', '支付宝']
const payable = [...paidOnline, '银行转账', '余额支付']
const refundable = { framework: paidOnline, main: [...paidOnline, '余额支付'] }

/** The sister edition's division keeps its documents elsewhere. */
const PLOX_DIVISION = '7165527597613580304'
const withoutDealerOffers: (string | undefined)[] = [EmployeePost.大区经理, EmployeePost.省区经理]

const shipped: StatusText[] = ['待收货', '已完成']

const damageObj: Record<number, Offer> = {
  [ClaimStatus.pending]: { label: '赔付处理中', tone: 'warn' },
  [ClaimStatus.failed]: { label: '破损失败', tone: 'bad' },
}

function conditionsOf(order: AnyOrder, { viewer, type, app, mulitCustomerOrderId }: Standpoint) {
  const hasOperatePower = !!viewer.userId && order.createBy === viewer.userId
  const notJvr = order.orderSource !== JVR_SOURCE
  const isGroupsMainOrder = !!order.isMulitPay && order.MainCustomerOrderStatus === 1 && mulitCustomerOrderId === order.id
  return {
    app,
    viewer,
    hasOperatePower,
    notJvr,
    mayAct: hasOperatePower && notJvr,
    isList: type === 'orderList',
    /** The status that the detail's own actions go by; a list has none. */
    inDetail: type === 'orderDetail' ? order.orderVirtualStatus : undefined,
    isSpecial: isIntentionOrder(order),
    /** The salesman pays for it, at terms that nobody has to approve. */
    isHisToPay: order.buyerType === BuyerType.salesman && !order.isApplyDealerDiscount,
    isMulitShowBtn: app === 'main' || !isGroupsMainOrder,
    notPlox: viewer.divisionId !== PLOX_DIVISION,
  }
}

type Conditions = ReturnType<typeof conditionsOf>
type Offer = string | Omit<OrderButton<string>, 'key'> | false | undefined
type Rule = (order: AnyOrder, conditions: Conditions) => Offer

const isOneOf = (names: readonly string[], name: string | undefined) => names.includes(name ?? '')

const awaitsHisPayment = (order: AnyOrder, { mayAct, inDetail, isSpecial, isHisToPay, isMulitShowBtn }: Conditions) =>
  mayAct && inDetail === '待付款' && !isSpecial && isHisToPay && !order.isRefunding && isMulitShowBtn

/** In the order of their priority. */
const offers = {
  ImmediatePayment(order, conditions) {
    const { mayAct, isList, isHisToPay } = conditions
    const isDue = isList
      ? mayAct && isHisToPay && order.orderStatusName === '待付款' && isOneOf(payable, order.orderPayTypeName) && !order.totalAmountPaid
      : awaitsHisPayment(order, conditions) && isOneOf(payable, order.payMethodName)
    return isDue && '立即支付'
  },

  ConfirmReceipt: (_, { mayAct, inDetail, isSpecial }) => mayAct && isSpecial && inDetail === '待收货' && '确认收货',

  Invoice(order, { mayAct }) {
    const text = getInvoiceStateTxt(order)
    return !isOneOf(['待付款', '已关闭'], order.orderStatusName) && (mayAct || text !== APPLY_FOR_INVOICE) && text
  },

  ViewLogistics: order => (isOneOf(shipped, order.orderStatusName) || isOneOf(shipped, order.orderVirtualStatus)) && '查看物流',

  CompensationDamages(order, { isList, notJvr }) {
    const mayClaim = isList && order.isSettlementOfClaims && isOneOf(shipped, order.orderStatusName)
    return mayClaim && (notJvr || hasOpenClaim(order)) && (damageObj[order.processingStatus ?? 0] ?? '破损赔付')
  },

  ReceiptForm(order, { app, hasOperatePower, mayAct, inDetail, isSpecial }) {
    if (!isSpecial || !isOneOf(['待发货', ...shipped], inDetail)) return false
    const byStatus: Record<number, Offer> = {
      [BACK_TYPE.NOSUBMITTE]: mayAct && order.isUploadReturnReceipt && '上传回执单',
      [BACK_TYPE.UNAUDIT]: hasOperatePower || app === 'main' ? '回执单审核中' : '回执单',
      [BACK_TYPE.PASSED]: '查看回执单',
      [BACK_TYPE.REJECTED]: mayAct && '修改回执单',
    }
    return byStatus[order.returnReceiptStatus || BACK_TYPE.NOSUBMITTE]
  },

  ViewGuaranteeAgreement: order => order.isGuaranteedOrder && '查看担保协议',

  CancelOrder: (order, conditions) => awaitsHisPayment(order, conditions) && '取消订单',

  CancelDeclaration: (_, { mayAct, inDetail, isSpecial }) => mayAct && isSpecial && inDetail === '待付款' && '取消报单',

  RequestRefund(order, { app, notJvr, mayAct, inDetail, isSpecial }) {
    const running = !!order.isRefunding && { label: '退款中', isInert: true }
    if (isSpecial) return false
    if (inDetail === '待付款') return (notJvr || app === 'main') && running
    const isUnsent = inDetail === '待发货' && order.orderStatus <= OrderState.awaitingShipment && !order.isIntercept
    const canGoBack = order.onlineIsBack && !!order.completedAmount && isOneOf(refundable[app], order.payMethodName)
    return mayAct && order.buyerType === BuyerType.salesman && isUnsent && canGoBack && (running || '申请退款')
  },

  FirstCampLogistics: (order, { notPlox, isList }) => notPlox && isList && !!order.paperFirtAuthLogisticsNo && '首营物流',

  ProfileDownload: (_, { notPlox }) => notPlox && '资料下载',

  DealersOffer(order, { isList, viewer }) {
    const mayOffer = viewer.hasJXScut && !withoutDealerOffers.includes(viewer.post)
    return isList && mayOffer && order.buyerType === BuyerType.customer && order.orderStatus === OrderState.pendingPayment && '申请经销商优惠'
  },
} satisfies Record<string, Rule>
