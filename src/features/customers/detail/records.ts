export interface CustomerFirstSaleDetails {
  /** 0 in a record that is incomplete. */
  customerId: string | 0
  customerName: string
  customerAlias?: string | null
  /** The name of his kind; `customerTypeValue` is its number. */
  customerType: string
  customerTypeValue: number
  franchiseNature?: number | null
  /** The main store of a branch room. */
  MainCustomerName?: string | null
  address?: string | null
  receivingAreaName?: string | null
  receivingAddress?: string | null
  createTime?: string | null
  contact?: string | null
  phone?: string | null
  department?: string | null
  salesmanName?: string | null
  salesmanPhone?: string | null
  customerDigestionManager?: BoundPerson | null
  medicalAssistant?: (BoundPerson & { id: string }) | null
  scopesName?: string | null
  groupData?: CertificateGroup[] | null
}

export interface BoundPerson {
  fullDepartment?: string | null
  salesmanName?: string | null
  phone?: string | null
}

export interface CertificateGroup {
  name: string
  imgList?: string[] | null
  personName?: string | null
  no?: string | null
  /** How long it holds. */
  time?: string | null
}

/** What the head of the detail shows. */
export interface CustomerQualificationSummary {
  isEnable: boolean
  firstOrderStatus: number
  qualificationsWarning: boolean
  qualificationsExpired: boolean
  qualificationsInfos?: QualificationWarning[] | null
  isOrder: boolean
  lastOrderTime?: string | null
  lastTotalDay?: number | null
  /** `BRANCH_ROOM`, or another number. */
  MainSubType?: number | null
}

export const BRANCH_ROOM = 2

export interface QualificationWarning {
  name: string
  state: string
  /** Days left in the state "Warning"; else days overdue. */
  day?: number | null
}
