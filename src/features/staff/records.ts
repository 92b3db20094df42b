export type EmployeeStatus = '使用中' | '关闭中' | '已关闭'

/** A salesman as the list has him. */
export interface SalesmanRow {
  id: string
  salesmanName?: string | null
  postId: string
  postName?: string | null
  phone?: string | null
  departmentName?: string | null
  employeeStatus: EmployeeStatus
  isEnable: boolean
  /** A 店小二: an account that keeps customers while they have no salesman. */
  isLeader?: boolean
}

/** What his detail adds. */
export interface SalesmanDetails extends Partial<SalesmanRow> {
  idCard?: string | null
  bankNum?: string | null
  /** He may have no more customers than `shopCount`. */
  isShopCount?: boolean
  shopCount?: number
  currentShopCount?: number
  leaveOfficeTime?: string | null
}

/** The record of a medical assistant. The application for his regularisation sends all of it back. */
export interface RegularisationInfo {
  id?: string
  salesmanName?: string | null
  /** The one customer that he is bound to. */
  customerName?: string | null
  inTime?: string | null
  isBecomeSuccess?: boolean
}

/** A salesman who can be given customers. */
export interface Colleague {
  id: string
  salesmanName: string
  phone?: string | null
  areaName?: string | null
}

export interface TransferCustomer {
  customerId: string
  customerName: string
  address?: string | null
  isEnable: boolean
}
