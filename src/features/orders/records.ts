import type { OrderGoodsLine } from './goods/records'

/** The numbers of an order's status; a list asks with them too, or with `all`. */
export const OrderState = { all: 0, pendingPayment: 1, awaitingShipment: 2, awaitingReceipt: 3, completed: 4, closed: 5, refund: 6 } as const

/** A further status number: nothing can be done with such an order from its card. */
export const INACTIVE_STATUS = 21

/** A status as the server words it, which is what the rules compare. Any other wording matches none of them. */
export type StatusText = '待付款' | '待发货' | '待收货' | '已完成' | '已关闭' | (string & {})

export const OrderType = { normal: 1, intention: 4, guarantee: 32 } as const

/** The customer has ordered, or the salesman has, at the dealer's discount. */
export const BuyerType = { customer: 1, salesman: 2 } as const

/** The `orderSource` of another channel's orders: they are followed here, and dealt with there. */
export const JVR_SOURCE = 2

/** The `orderPayType` of an order that is paid by bank transfer. */
export const BY_TRANSFER = 3

/** "待付款" while nothing is paid. */
export type PayTypeName = '待付款' | '微信' | '支付宝' | '银行转账' | '余额支付' | (string & {})

/** How the review of an order's return receipt stands, or that of an application. No value means not submitted too. */
export const BACK_TYPE = { NOSUBMITTE: 0, UNAUDIT: 1, PASSED: 2, REJECTED: 3 } as const

/** How an order's claim for damaged goods stands. */
export const ClaimStatus = { pending: 1, completed: 2, failed: 3 } as const

/** The statuses of an intention order, as its own list numbers, words and colours them. */
export const ORDER_TYPE = { WAITE_MONEY: 1, WAITE_SEND: 2, WAITE_RESAVE: 3, FINISHED: 4, CLOSED: 5 } as const
export const SPECIAL_ORDER = {
  WAITE_MONEY: { value: ORDER_TYPE.WAITE_MONEY, text: '待认款', class: 'error' },
  WAITE_SEND: { value: ORDER_TYPE.WAITE_SEND, text: '待发货', class: 'warning' },
  WAITE_RESAVE: { value: ORDER_TYPE.WAITE_RESAVE, text: '待收货', class: 'warning' },
  FINISHED: { value: ORDER_TYPE.FINISHED, text: '已完成', class: 'success' },
  CLOSED: { value: ORDER_TYPE.CLOSED, text: '已关闭', class: 'error' },
} as const

/** What lists and detail both tell of an order. */
interface OrderBasics {
  id: string
  orderNo: string
  customerId: string
  customerName: string
  /** The login id of the salesman who placed it. */
  createBy: string
  createTime: string
  orderSource: number
  orderType: number
  buyerType: number
  orderStatus: number
  orderStatusName: StatusText
  orderPayType?: number
  isApplyDealerDiscount?: boolean
  invoiceApplyStatus?: number
  /** 0, and not an empty one, means that no invoice was asked for. */
  invoiceType?: number | null
  isGuaranteedOrder?: boolean
  /** Empty until the agreement has been shared once. */
  securityAgreementUrl?: string | null
}

/** An order in a list. */
export interface OrderSummary extends OrderBasics {
  isJvrOrigin?: boolean
  orderPayTypeName?: PayTypeName
  totalAmountPaid?: number | null
  actualAmount: number
  /** Above 0 where the order was placed together with those of other stores. */
  mulitCustomerOrderId?: string | null
  invoiceCustomerId?: string
  /** The waybill of the customer's paper documents, where they went with the order. */
  paperFirtAuthLogisticsNo?: string | null
  isSettlementOfClaims?: boolean
  processingStatus?: number | null
  damageCompensationId?: string
  orderProducts?: { logo?: string }[]
  allVarietyCount: number
}

export interface OrderDetailRecord extends OrderBasics {
  /** The status that the detail shows and decides by. */
  orderVirtualStatus: StatusText
  payEndTime?: string
  payTime?: string
  payMethodName?: PayTypeName
  completedAmount?: number
  orderPayStatus?: number
  paySalesmanName?: string

  isRefunding?: boolean
  /** The money can go back the way it came. */
  onlineIsBack?: boolean
  isIntercept?: boolean

  /** The orders of several stores are paid together, and cancelled together. */
  isMulitPay?: boolean
  MainCustomerOrderStatus?: number
  mulitCustomerOrderRelateOrderBaseInfo?: { customerName: string; orderNo: string }[] | null

  invoiceTypeName?: string
  orderInvoiceCustomerId?: string
  isChainStore?: boolean
  chainStoreName?: string

  expressCompanyName?: string
  receivingName?: string
  receivingTel?: string
  areaName?: string
  receivingAddress?: string

  returnReceiptStatus?: number | '' | null
  isUploadReturnReceipt?: boolean
  amountGuaranteed?: number
  /** The guaranteed amount has come in. */
  hasPaid?: boolean

  productList: OrderGoodsLine[] | null
  fee: OrderFee | null
  serviceAmount?: number
  givesCouponList?: { couponName: string; lowestAmount?: number | null; deductionType: number; deductionValue?: number | null }[] | null
  orderReturnCouponList?: { couponName: string; number?: number | null }[] | null

  /** It takes part in a group discount, whose reduction or coupon is known only once that has ended and been settled. */
  isJuhuasuan?: boolean
  isJuhuasuanFinish?: boolean
  isJuhuasuanCalc?: boolean
  isExistJuhuasuanCutPrice?: boolean
  isExistJuhuasuanCoupon?: boolean
  juhuasuanIsExistFail?: boolean
  juhuasuanRefundInfo?: { juhuasuanOrderSubNo?: string; juhuasuanRefundAmount: number; juhuasuanRefundTime: string } | null
}

/** An order from a list or from its detail: what can be done with it is decided for both. */
export type AnyOrder = OrderBasics & Partial<OrderSummary & OrderDetailRecord>

/** In yuan. The sign of an amount means nothing. */
export type OrderFee = Partial<
  Record<
    | 'amountCommodity' | 'setMealAmount' | 'amountExchange' | 'amountGift' | 'payableAmount'
    | 'juhuasuanDiscountAmount' | 'setMealPreferential' | 'exchangeDiscount' | 'giftDiscount' | 'specialOfferDiscount'
    | 'effectiveDiscount' | 'secondsKillDiscount' | 'fullReductionDiscount' | 'orderFullReductionDiscount'
    | 'orderExchangeDiscountAmount' | 'orderGiftDiscountAmount' | 'couponDiscount' | 'otherDiscount' | 'otherDiscountRate'
    | 'paidBalanceReturnAmount' | 'priceLadderAmount' | 'returnOfMoney' | 'dealersOfferAmount' | 'allDiscountAmount'
    | 'paidBalanceAmount' | 'payableFreight' | 'actualAmount' | 'customerPayableAmount',
    number
  >
>

export interface PaymentRecord {
  payMethodName: PayTypeName
  amount: number
  createTime: string
  salesManName?: string
  serialNumber?: string
}

/** The random reduction of a credit sale. */
export interface Deduction {
  clientVisibleAmount: number
  deductionActualAmount: number
}

export const isIntentionOrder = ({ orderType }: Pick<OrderBasics, 'orderType'>) => orderType === OrderType.intention

export const isInGroup = ({ mulitCustomerOrderId }: Pick<OrderSummary, 'mulitCustomerOrderId'>) => Number(mulitCustomerOrderId) > 0
