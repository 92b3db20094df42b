export interface AccountIds {
  id: string
  salesmanId: string
  divisionId: string
}

/** The salesman's prepaid account. Its balance is the principal that he paid in, and the rebate that the platform added. */
export interface Account extends AccountIds {
  totalAmount?: number | null
  availableRechargeAmount?: number | null
  returnAmount?: number | null
  isEnable?: boolean | null
}

export interface DivisionSettings {
  isDisplaySalesmanRechargeEntrance?: boolean
  isDisplaySalesmanRefundEntrance?: boolean
}

export interface Movement {
  type: number
  typeName: string
  /** It may come with a sign, or without. */
  amount: number | string | null
  createTime: string
  payTypeName?: string | null
  salesmanAccountAmountOrderNo?: string | null
  orderNo?: string | null
}

/** The days are written without leading zeros, or empty. */
export interface MovementFilter {
  type?: number
  startTime: string
  endTime: string
}

export interface RechargeRule {
  id: string
  rechargeAmount: number
  returnAmount: number | null
}

export interface RefundBank {
  bankNum?: string | null
  bankName?: string | null
  openBankName?: string | null
  openBankNum?: string | null
}
