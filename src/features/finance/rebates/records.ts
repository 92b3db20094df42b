/** A share of what a customer pays goes back to him, out of the salesman's commission. */
export interface AgreedRebateConfiguration {
  id: string
  customerId: string
  customerName: string
  /** In percent. */
  proportion: number
  /** Empty for good. */
  endTime?: string | null
}

export interface AgreedRebateItem {
  /** The id of the rebate that is changed. A new one has none. */
  id?: string
  customerId: string
  proportion: number | string
  /** The last day; null for good. */
  endTime: string | null
}

/** What the editor holds. */
export interface AgreedRebateSetting {
  /** A number when it was stepped, a text when it was typed. */
  proportion: number | string
  showTime: string | null
  /** "永久" is ticked. */
  checked: boolean
}
