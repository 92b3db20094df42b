/*
 * Checks which actions an order offers, by its status, its creator, its channel and the place it
 * is seen from. Small overrides are laid over one base order that the viewer created himself, and
 * `labels` turns the result into a single text, so a row fixes the priority of the actions too.
 * Cards are tested in one app, details in both.
 */
import { describe, expect, it } from 'vitest'
import { EmployeePost } from '@/core/session/roles'
import type { AnyOrder } from '../records'
import { getOperatingButton, type Standpoint, type Viewer } from './getOperatingButton'

const me: Viewer = { userId: '62', post: EmployeePost.推广经理, divisionId: '70', hasJXScut: true }
/**
 * The place in this list becomes `orderStatus`, so 待付款 is 1 and 待发货 is 2; the empty first entry
 * keeps 0 free.
 */
const statuses = ['', '待付款', '待发货', '待收货', '已完成', '已关闭']

/** My own order at the dealer's discount, without an invoice. */
const at = (status: string, more: Partial<AnyOrder> = {}): AnyOrder => ({
  id: '81', orderNo: 'DD1', customerId: '82', customerName: '康宁诊所', createBy: '62', createTime: '', orderSource: 1, orderType: 1, buyerType: 2,
  orderStatus: statuses.indexOf(status), orderStatusName: status, invoiceType: 0, invoiceApplyStatus: 1, orderPayTypeName: '待付款', ...more,
})
const detail = (status: string, more: Partial<AnyOrder> = {}) => at(status, { orderVirtualStatus: status, payMethodName: '待付款', ...more })

function labels(order: AnyOrder, standpoint: Partial<Standpoint>) {
  const { rightBtn, moreBtn } = getOperatingButton(order, { viewer: me, type: 'orderList', app: 'framework', ...standpoint })
  // The bar and the "更多" part are joined here, so these rows say nothing about the split. Inert
  // labels stand in brackets, and 资料下载 is left out because it would otherwise end nearly every
  // row.
  return [...rightBtn, ...moreBtn].map(({ label, isInert }) => (isInert ? `(${label})` : label)).filter(label => label !== '资料下载').join(' ')
}

const colleagues = { createBy: '63' }
const jvr = { orderSource: 2 }
const claimable = { isSettlementOfClaims: true, invoiceType: 1 }

describe('on a card', () => {
  // Names are matched exactly: 待收货 with a trailing space does not count as shipped and offers no
  // logistics. Only an `invoiceType` of 0 means that no invoice was asked for, so null gives 查看发票,
  // which a colleague may see too. After a completed claim the next can be made, but not in
  // another channel, where only an open claim is still shown.
  it.each<[string, AnyOrder, string]>([
    ['unpaid', at('待付款'), '立即支付'],
    ['partly paid', at('待付款', { totalAmountPaid: 10 }), ''],
    ['paid in an unknown way', at('待付款', { orderPayTypeName: '赊销' }), ''],
    ['a colleague’s', at('待付款', colleagues), ''],
    ['another channel’s', at('待付款', jvr), ''],
    ['with a discount applied for', at('待付款', { isApplyDealerDiscount: true }), ''],
    ['the customer’s own', at('待付款', { buyerType: 1 }), '申请经销商优惠'],
    ['a status worded otherwise', at('待付款', { orderStatusName: '待收货 ', invoiceType: 0, ...colleagues }), ''],
    ['closed', at('已关闭', { invoiceType: 1 }), ''],
    ['no invoice asked for', at('待发货'), '申请开票'],
    ['no invoice asked for by a colleague', at('待发货', colleagues), ''],
    ['no invoice asked for in another channel', at('待发货', jvr), ''],
    ['an empty kind of invoice', at('待发货', { invoiceType: null, ...colleagues }), '查看发票'],
    ['an invoice under way', at('待发货', { invoiceApplyStatus: 2, ...jvr }), '开票中'],
    ['an invoice refused', at('待发货', { invoiceApplyStatus: 4 }), '驳回修改'],
    ['a claim pending', at('待收货', { ...claimable, processingStatus: 1 }), '查看发票 查看物流 赔付处理中'],
    ['a claim completed', at('已完成', { ...claimable, processingStatus: 2 }), '查看发票 查看物流 破损赔付'],
    ['a claim completed in another channel', at('已完成', { ...claimable, processingStatus: 2, ...jvr }), '查看发票 查看物流'],
    ['a claim failed in another channel', at('已完成', { ...claimable, processingStatus: 3, ...jvr }), '查看发票 查看物流 破损失败'],
    ['guaranteed, with papers', at('已关闭', { isGuaranteedOrder: true, paperFirtAuthLogisticsNo: 'SF1' }), '查看担保协议 首营物流'],
  ])('%s', (_, order, offered) => expect(labels(order, {})).toBe(offered))

  // Each row changes one thing about a viewer who would otherwise get 申请经销商优惠 for this very order.
  it.each<[Viewer]>([[{ hasJXScut: false }], [{ post: EmployeePost.省区经理 }], [{ post: EmployeePost.大区经理 }]])('%j has no dealer offer', viewer => {
    expect(labels(at('待付款', { buyerType: 1 }), { viewer: { ...me, ...viewer } })).toBe('')
  })

  it('shows three actions and keeps the rest under "更多"; the sister division has no documents', () => {
    const order = at('待收货', { paperFirtAuthLogisticsNo: 'SF1' })
    // The values come as bar first, then "更多". Four actions apply in division 70, so the fourth
    // moves over; the other division loses both document actions, which leaves two and an empty
    // rest.
    const keys = (divisionId: string) =>
      Object.values(getOperatingButton(order, { viewer: { ...me, divisionId }, type: 'orderList', app: 'framework' })).map(some => some.map(({ key }) => key))
    expect(keys('70')).toEqual([['Invoice', 'ViewLogistics', 'FirstCampLogistics'], ['ProfileDownload']])
    expect(keys('7165527597613580304')).toEqual([['Invoice', 'ViewLogistics'], []])
  })
})

/**
 * Meets every condition of a refund except the status, so the rows below can break one at a time.
 */
const paid = { payMethodName: '微信', completedAmount: 100, onlineIsBack: true, invoiceType: 1 }
const intention = { orderType: 4, invoiceType: 1 }
const groupsMain = { isMulitPay: true, MainCustomerOrderStatus: 1 }

// Without a fourth entry both apps must offer the same. A part payment hides 立即支付 on a card but
// not here. While an order is unpaid, a running refund is shown to colleagues as well, since that
// case is decided before the creator is looked at. An order already out of the warehouse has
// `orderStatus` 3 although its virtual status still says 待发货, and that number rules the refund
// out. An empty receipt status counts as not submitted.
it.each<[string, AnyOrder, framework: string, main?: string]>([
  ['unpaid', detail('待付款'), '立即支付 取消订单'],
  ['partly paid', detail('待付款', { ...paid, totalAmountPaid: 100 }), '立即支付 取消订单'],
  ['a colleague’s', detail('待付款', colleagues), ''],
  ['the customer’s own', detail('待付款', { buyerType: 1 }), ''],
  ['the main order of a group', detail('待付款', groupsMain), '', '立即支付 取消订单'],
  ['another order of the group', detail('待付款', { ...groupsMain, id: '80' }), '立即支付 取消订单'],
  ['cancelled, the money on its way', detail('待付款', { isRefunding: true, ...colleagues }), '(退款中)'],
  ['the same in another channel', detail('待付款', { isRefunding: true, ...jvr }), '', '(退款中)'],
  ['paid online', detail('待发货', paid), '查看发票 申请退款'],
  ['being refunded', detail('待发货', { ...paid, isRefunding: true }), '查看发票 (退款中)'],
  ['paid from the balance', detail('待发货', { ...paid, payMethodName: '余额支付' }), '查看发票', '查看发票 申请退款'],
  ['paid by transfer', detail('待发货', { ...paid, payMethodName: '银行转账' }), '查看发票'],
  ['intercepted', detail('待发货', { ...paid, isIntercept: true }), '查看发票'],
  ['already out of the warehouse', detail('待发货', { ...paid, orderStatus: 3 }), '查看发票'],
  ['sent', detail('待收货', { ...paid, ...claimable, paperFirtAuthLogisticsNo: 'SF1' }), '查看发票 查看物流'],
  ['an unpaid intention', detail('待付款', intention), '取消报单'],
  ['a sent intention', detail('待收货', { ...intention, isUploadReturnReceipt: true }), '确认收货 查看发票 查看物流 上传回执单'],
  ['a receipt whose status is an empty text', detail('待发货', { ...intention, isUploadReturnReceipt: true, returnReceiptStatus: '' }), '查看发票 上传回执单'],
  ['a sent intention of another channel', detail('待收货', { ...intention, isUploadReturnReceipt: true, ...jvr }), '查看发票 查看物流'],
  ['a receipt under review', detail('待发货', { ...intention, returnReceiptStatus: 1 }), '查看发票 回执单审核中'],
  ['a colleague’s receipt under review', detail('待发货', { ...intention, returnReceiptStatus: 1, ...colleagues }), '查看发票 回执单', '查看发票 回执单审核中'],
  ['a receipt passed', detail('待发货', { ...intention, returnReceiptStatus: 2, ...colleagues }), '查看发票 查看回执单'],
  ['a receipt refused', detail('待发货', { ...intention, returnReceiptStatus: 3 }), '查看发票 修改回执单'],
  ['a colleague’s receipt refused', detail('待发货', { ...intention, returnReceiptStatus: 3, ...colleagues }), '查看发票'],
])('in the detail: %s', (_, order, framework, main = framework) => {
  // The group id equals the base order's id, so a row with `groupsMain` is the group's main order
  // unless it sets another id, as the one with 80 does.
  const offered = (app: Standpoint['app']) => labels(order, { type: 'orderDetail', app, mulitCustomerOrderId: '81' })
  expect({ framework: offered('framework'), main: offered('main') }).toEqual({ framework, main })
})
