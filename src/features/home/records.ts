/** The logged-in salesman. */
export interface SalesmanBasicInfo {
  id: string
  name: string
  postName: string
  departmentName: string
  divisionName: string
  divisionId: string
  phone: string
}

export interface MenuBadge {
  menuCode: string
  total: number
}

export interface HomeBanner {
  /** The picture's address. */
  image: string
  /** 1 where a tap opens the page behind `linkValue`. */
  externalLinkType: number
  linkValue: string
}

/** Orders and cases that wait, by their state. */
export interface StateNumber {
  awaitPayCount?: number
  awaitExwarehouseCount?: number
  awaitReceivingCount?: number
  afterSaleCount?: number
  /** Guaranteed orders waiting for collection; then with those already collected. */
  guaranteeNum?: number
  totalGuaranteeNum?: number
}

/** A customer who has ordered and whose documents are missing. */
export interface FirstSaleRemind {
  customerId: string
  customerName: string
  /** 0 and 4: nothing was submitted yet. */
  firstOrderStatus: number
}
