import type { Amount } from '@/core/values/money'

/** The status of one step, or of the whole guarantee. The list's tabs use it too. */
export const GuaranteeStatus = { waiting: 1, guaranteed: 2, refused: 3 } as const

/** A credit-sale order, which takes effect once four posts have guaranteed it. */
export interface GuaranteeItem {
  id: string
  customerName: string
  guaranteeAmount: Amount
  orderNo: string
}

export interface GuaranteeStep {
  postName: string
  guaranteeStatus: number
}

export interface GuaranteeResult {
  guaranteeStatus?: number
  myGuaranteeStatus?: number
  myGuaranteeLevel?: number
  /** Who has refused, and why. */
  postName?: string | null
  salesmanName?: string | null
  remark?: string | null
}

export interface GuaranteeDetail {
  /** The lowest post first. */
  guaranteeDetails?: GuaranteeStep[] | null
  whiteBarGuaranteeInfo?: {
    divisionName?: string
    customerName?: string
    orderNo?: string
    createTime?: string
    guaranteeAmount?: Amount
    myGuaranteeAmount?: Amount
    interestRatio?: number | null
  } | null
  guaranteeResult?: GuaranteeResult | null
}

export interface Signing {
  /** The page on which the signing ends. */
  route: string
  orderId: string
  level: number | undefined
  appScheme: string
}
