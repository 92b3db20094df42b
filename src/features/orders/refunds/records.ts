import type { OrderGoodsLine } from '../goods/records'
import type { PayTypeName } from '../records'

interface RefundBasics {
  orderNo: string
  createTime: string
  orderPayStatusName: '退款中' | '已退款' | '退款失败' | (string & {})
  refundType: number
  commodities?: OrderGoodsLine[] | null
  refundAmount?: number
}

export interface RefundSummary extends RefundBasics {
  id: string
  isReturnBank?: boolean
  mulitCustomerOrderId?: string | null
  /** Whether all goes back or a part, in words. */
  isFullAmountName?: string
}

export interface RefundDetailRecord extends RefundBasics, Partial<Payee> {
  isJuhuasuan?: boolean
  buyerType: number
  /** Why it failed. */
  reason?: string
  contacts?: string
  contactsPhone?: string
  receivingAddress?: string
  refundTypeName?: string
  /** The way the money came, and goes back. */
  orderPayTypeName?: PayTypeName
  refundNo?: string
  /** The picture of the bank's receipt. */
  refundVoucher?: string
  orderId: string
  actualAmount: number
  orderCreateTime: string
}

/** Who gets a refund by bank transfer. */
export interface Payee {
  receiver: string
  bank?: string
  /** With its branch. */
  bankName: string
  cardNo: string
}

/** The `refundType` where no goods go back. */
export const MONEY_ALONE = 3

export const goodsOf = ({ refundType, commodities }: RefundBasics) => (refundType === MONEY_ALONE ? [] : (commodities ?? []))
