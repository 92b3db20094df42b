/** On what terms goods are sold, in their unit. An activity may have terms of its own. */
export interface PurchaseFields {
  /** The start quantity. */
  purchaseNumber?: number | null
  stepNumber?: number | null
  /** The most that one order may hold. */
  maxNumber?: number | null
  stock?: number | null
}
