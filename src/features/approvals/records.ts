import type { RequestRow } from '@/features/requests/kinds'

/** What the cards show. A row has those of its kind. */
type CardField =
  | 'createTime' | 'name' | 'phone' | 'departmentName' | 'departmentFullName' | 'fullName' | 'divisionName'
  | 'salesManName' | 'salesManArea' | 'salesmanName' | 'createByName' | 'createByDepartmentName' | 'createByPostName'
  | 'applyUserName' | 'applyDepartmentName' | 'applyPostName' | 'applyTypeName' | 'applicant' | 'applicantTime' | 'type'
  | 'customerName' | 'customerNames' | 'customerAddress' | 'customerTypeText'
  | 'applyCustomerName' | 'bindCustomerName' | 'commercialCompanyName' | 'bindingStoreName'
  | 'code' | 'commodityName' | 'specifications' | 'manufacturersName' | 'groupName' | 'ctmName' | 'orderNo'
  | 'therapyPenetrationId' | 'therapyConfigName' | 'startDate' | 'endDate' | 'auditName'

/** A request in an approver's list. */
export interface ApprovalRecord extends RequestRow, Partial<Record<CardField, string>> {
  similarCustomerCount?: number
  currentLevel?: number
  createByRole?: number
  /** For regional exclusive sales: 1 opens, 2 releases, 3 adds goods. */
  action?: number
  taskDays?: number
  prescriptionCount?: number
}

export interface KindEntry {
  code: string
  name: string
  count: number
}

export interface ApprovalFilter {
  customerName: string
  /** The name of the person by whom this kind is searched, whatever his post. */
  saleManName: string
  beginTime: string
  endTime: string
  /** Which of the requests about variety exclusive sales. */
  ProcessAuditType?: number
}

export const noFilter: ApprovalFilter = { customerName: '', saleManName: '', beginTime: '', endTime: '' }

export const QueryType = { waiting: 1, handled: 2 } as const
export type QueryType = (typeof QueryType)[keyof typeof QueryType]

export const approvalTabs = [{ text: '待我审批的', value: QueryType.waiting }, { text: '我已审批的', value: QueryType.handled }]

/** A request in its applicant's list. */
export interface ApplicationRecord {
  id: string
  auditCode: string
  auditStatus: number
  /** The post whose turn it is. */
  currentPostName?: string
  /** Whom it is about: of a chain binding, a store. */
  salesManName?: string
  salesManPostName?: string
  customerNames?: string
  departmentFullName?: string
  orderNo?: string
  orderId?: string
  createTime: string
  updateTime?: string
  /** Why it has failed. */
  remark?: string
}

/** A request in the older gateway's list. */
export interface LegacyApprovalRecord {
  Id: string
  ApprovalName: string
  ApprovalState: number | string
  SourceEmployeeName: string
  DepartmentId_txt_all: string
  CreateTime: string
}

export type LegacyApprovalFilter = Record<'ApprovalCode' | 'SeachKey' | 'StartTime' | 'EndTime', string>

export const noLegacyFilter: LegacyApprovalFilter = { ApprovalCode: '', SeachKey: '', StartTime: '', EndTime: '' }

export interface GoodsChangeRecord {
  GoodsSpecifyAuditId: string
  EmployeePassTypeName: string
  EmployeeName: string
  DeptLevelName: string
  SkuName: string
  Specifications: string
  Producter: string
  ApprovalState?: number
  SubTime: string
  AuditTime?: string
}
