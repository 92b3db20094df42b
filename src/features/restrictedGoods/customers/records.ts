/** What the screens of letters and cart show of a customer. */
export interface NamedCustomer {
  customerId: string
  customerName?: string | null
  contact?: string | null
  phone?: string | null
}

/** A customer with the state of all papers that special preparations ask for. */
export interface SpecialDrugCustomer extends NamedCustomer {
  isMapErp?: boolean
  /** His first-business file is certified, has expired, and has passed the quality audit. */
  isFirstAuthStatus?: boolean
  firstAuthIsExpire?: boolean
  isQcAuthStatus?: boolean
  /** The status of his current entrust letter, if he has one. */
  proxyStatementStatus?: number | null
  proxyStatementId?: string | null
  proxyStatementEndTime?: string | null
  proxyStatementIsExpiry?: boolean
  idCardIsExpiry?: boolean
  /** With so many days left, a letter is about to expire. */
  day?: number | null
}
