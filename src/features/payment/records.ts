import type { ContentLink } from '@/core/outside/links'

/** What is being paid. Any other number counts as an order. */
export const PayType = { order: 1, reprint: 6, postage: 8, topUp: 9, firstBusiness: 10 } as const

/** Whether an outbound bill that is printed again is only mailed, or invoiced too. */
export const OutboundType = { mailed: 1, withInvoice: 2 } as const

export type PayWay = 'alipay' | 'bank' | 'wxpay' | 'sharewxpay' | 'sharealipay'

/** Told to a result page in place of the way, where the server has not confirmed the payment in time. */
export const IsStateNotPay = 'IsStateNotPay'

/** Anything else is not settled yet. */
export const PayCheckStatus = { paid: 2, failed: 3 } as const

/** Any other platform pays through the phone's own modules. */
export const PaymentPlatform = { miniPrograms: 1, alipayLink: 3, miniProgramsWithCustomer: 5 } as const

/** What a cashier is opened for. */
export interface Bill {
  OrderId: string
  payType: number
  outboundType: number
  /** How many pages to go back when it is left. */
  go: number
  isMaterialStoreCity: boolean
}

export interface BankAccount {
  receiver?: string
  bank?: string
  bankName?: string
  cardNo?: string
}

export interface CustomerPayMode {
  /** WeChat and Alipay. */
  isAllowThirdPay?: boolean
  isInstallment?: boolean
  isAllowBankTransfery?: boolean
  companyBankAccountInfo?: BankAccount | null
}

export interface OrderPayInfo {
  amount: number
  paySign: string
  customerPayMode?: CustomerPayMode | null
  /** What was paid before. */
  payRecords?: unknown[] | null
}

/** One instalment. */
export interface PayBatch {
  sort: number
  amount: number
  isComplete: boolean
}

export interface PlatformInfo {
  enumPaymentPlatform?: number
  weChatAppletId?: string
  aliAppletId?: string
}

export interface PayRequest {
  AppId: string
  OrderId: string
  Amount: number
  openId: string
  paySign: string
  PayType: number
  /** The instalment's number; 0 for a payment in full. */
  sort: number
}

/** A payment that a friend can make. */
export interface FriendLink {
  merOrderId?: string
  url: string
}

export interface ResultBanner extends ContentLink {
  image: string
}
