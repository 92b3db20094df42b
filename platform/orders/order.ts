import type { Fee } from './fee'
import type { OrderLine } from './lines'

export const OrderStatus = { unpaid: 1, paid: 2, shipped: 3, completed: 4, closed: 5, voided: 21 } as const
export type OrderStatus = (typeof OrderStatus)[keyof typeof OrderStatus]

export const statusNames: Record<OrderStatus, string> = { 1: '待付款', 2: '待发货', 3: '待收货', 4: '已完成', 5: '已关闭', 21: '已关闭' }

export const OrderType = { normal: 1, intention: 4, guarantee: 32 } as const
export const BuyerType = { customer: 1, salesman: 2 } as const

/** By `orderPayType`; 0 while nothing is paid. */
export const payTypeNames = ['待付款', '微信', '支付宝', '银行转账', '余额支付']

export interface OrderPayment {
  orderPayType: number
  amount: number
  time: string
  serialNumber: string
}

export interface Order {
  id: string
  orderNo: string
  /** Empty in an order of materials, which the salesman has bought for himself. */
  customerId: string
  /** The salesman who placed it, or whose customer did. */
  salesmanId: string
  createTime: string
  status: OrderStatus
  orderType: number
  buyerType: number
  /** 2: it came by another channel. */
  orderSource: number
  lines: OrderLine[]
  fee: Fee
  remark?: string

  orderPayType: number
  payments: OrderPayment[]
  isApplyDealerDiscount?: boolean
  /** What a refusal of the dealer's discount gives back. */
  beforeDiscount?: Pick<Order, 'lines' | 'fee' | 'buyerType'>
  isRefunding?: boolean

  /** Of orders that were placed for several stores at once: the id of the first. */
  groupId?: string
  /** The group is paid, and cancelled, as one. */
  isMulitPay?: boolean

  /** 0 where none was asked for, 1 ordinary, 2 special. */
  invoiceType: number
  /** 1 none, 2 in progress, 3 issued, 4 rejected. */
  invoiceApplyStatus: number
  invoiceCustomerId: string

  receiver: { name: string; phone: string; areaName: string; street: string }
  expressCompanyName: string
  /** The waybill of the customer's paper documents, where they went along. */
  paperFirtAuthLogisticsNo?: string

  /** Of an intention order: 1 under review, 2 passed, 3 rejected. */
  returnReceiptStatus?: number
  guarantee?: { hasPaid: boolean; securityAgreementUrl?: string }
  coupons?: { couponName: string; lowestAmount: number; deductionType: number; deductionValue: number }[]
  returnedCoupons?: { couponName: string; number: number }[]
  groupDiscount?: 'running' | 'ended' | 'settled'
}

export const isOfMaterials = ({ customerId }: Pick<Order, 'customerId'>) => !customerId

export interface Payee {
  receiver: string
  bank?: string
  bankName: string
  cardNo: string
}

export interface Refund {
  id: string
  orderId: string
  createTime: string
  status: '退款中' | '已退款' | '退款失败'
  amount: number
  /** None where money alone goes back. */
  lines: OrderLine[]
  /** Where it goes by bank transfer. */
  payee?: Payee
  reason?: string
  isGroupDiscount?: boolean
}
