/** The kinds of customer, in the order in which they are offered. */
export const CustomerType = {
  诊所: 1,
  民营医院: 32,
  '卫生室/卫生站': 2,
  卫生院: 4,
  单体药店: 8,
  连锁药店: 16,
  批发公司: 256,
  公立医院: 64,
  连锁总部: 128,
} as const

/** Empty for a number that names no kind. */
export const getTypeTxt = (type: number | null | undefined) => Object.entries(CustomerType).find(([, code]) => code === type)?.[0] ?? ''

/** Where a customer's first-business documents stand. */
export const FirstOrderStatus = { underReview: 1, passed: 2, failed: 3, notSubmitted: 4 } as const

export type QualificationType = '资质预警' | '资质过期' | ''

/** A row of the list of customers. */
export interface CustomerSummary {
  customerId: string
  customerName: string
  /** What the customer logs in with. */
  accountName?: string | null
  contact?: string | null
  address?: string | null
  customerType: number
  isEnable: boolean
  firstOrderStatus: number
  /** The first-business qualification is certified. */
  isFirstAuthStatus: boolean
  qualificationType?: QualificationType | null
  latelyOrderDate?: string | null
  noOrderDays?: number | null
  isBindDigestion?: boolean
  digestionName?: string | null
  medicalAssistantName?: string | null
  departmentName?: string | null
  salesManName?: string | null
}

/** What the short card shows. */
export interface ShortCustomer {
  customerName: string
  enable: boolean
  digestionManagerName?: string | null
  address?: string | null
}

/** A customer whose first-business documents need work. */
export interface FirstCampCustomer {
  customerId: string
  customerName: string
  /** "临时客户" for a temporary one. */
  customerNormalType?: string | null
  firstOrderStatusName: string
  address?: string | null
  qualificationType?: QualificationType | null
}

export interface CustomerSuggestion {
  CustomerName: string
  Phone: string
}
