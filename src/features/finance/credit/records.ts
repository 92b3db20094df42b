import type { Amount } from '@/core/values/money'

export interface ScreeningParams {
  customerId: string
  customerType?: number | string | null
  /** Empty or 0 while he has no screening. */
  customerScreenDataId?: number | string | null
}

export interface ScreeningCustomer extends ScreeningParams {
  customerName: string
  areaFullName?: string | null
  isAllowXsd?: boolean
}

export type Answer = number | string | boolean

export type ScreeningField =
  | 'customerType' | 'workExperienceYears' | 'customerBusinessLifespan' | 'isMedicalInsuranceStore' | 'siteNature'
  | 'operatingAreaSize' | 'employeeCountOption' | 'lastYearRevenue' | 'projectedThisYearRevenue' | 'platformPurchasePercentage'

export type Answers = Partial<Record<ScreeningField, Answer | null>>

/** What the lender wants to know of a customer. Whatever else the server keeps in it goes back as it came. */
export type Screening = Answers & { id?: string; customerId: string }

export interface OptionGroup {
  name: string
  itemSelect: { value: Answer; describe?: string | null; text?: string | null }[] | null
}

/** The lender's verdict on a customer. */
export const TAG_MAP = { NOTALLOW: 0, APPLYING: 1, AVAILABLE: 2, PASSED: 3, REFUSED: 4 } as const

export interface CreditLine {
  /** 0 is personal credit, any other the enterprise's. */
  loanType: number
  label?: number | null
  loanAmount: Amount
  amountDue: Amount
  cumulativeUse: Amount
  cumulativeOrderAmount: Amount
  cumulativeOrderNum?: number | null
}

export interface Activation {
  customerId: string
  customerName: string
  socialCode?: string | null
  status: number
  canPersonLoan?: boolean
  canCompanyLoan?: boolean
  shareQuota?: boolean | number | null
  activatedUse?: CreditLine | null
}
