/** Both days belong to the period. */
export interface Period {
  StartTime: string
  EndTime: string
}

/**
 * Commission and reward are separate amounts here, as they are in each order and line below.
 */
export interface CommissionSums {
  PercentageAmount?: number | null
  TotalRewardPercentageAmount?: number | null
  OrderCount?: number
  OrderRefundCount?: number
  RealPaymentMoney?: number
}

export interface CommissionLine {
  Id: string
  ImageUrl?: string | null
  ProductSKUName?: string | null
  SpecificationsName?: string | null
  UnitPriceActual: number
  TotalPriceActual: number
  Count: number
  TotalPayPriceActual: number
  /** The rates are in percent. */
  Percentage: number
  PercentageAmount?: number | null
  RewardPercentage: number
  RewardPercentageAmount?: number | null
}

export interface CommissionOrder {
  OrderNo: string
  CustomerName?: string | null
  CreateTime: string
  /**
   * May be missing; `timeLineOf` then falls back to the creation time, but only for a refund.
   */
  PaymentTime?: string | null
  TotalAmountPayable: number
  /** For a refund, the amount that went back. */
  TotalAmountPaidActual: number
  TotalAmountDiscount: number
  TotalPercentageAmount?: number | null
  TotalRewardPercentageAmount?: number | null
  /**
   * `statusOf` compares this text and the payment state word for word, so they serve as codes as
   * well as labels.
   */
  OrderLogisticsStateName?: string | null
  OrderPaymentStateName?: string | null
  OrderProductsPayments?: CommissionLine[] | null
}
