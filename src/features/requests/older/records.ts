/** The records of the older gateway, in its own spelling. */

export interface OlderCustomer {
  CustomerName: string
  Enable: boolean
  Address: string
  SourceUserName: string
  SourcePhone: string
}

export interface LegacyApprovalStep {
  LevelName?: string | null
  UserName: string
  /** Passed unless 0; absent until it is decided. */
  DealState?: number | null
  CreateTime?: string | null
  DealOpinion?: string
}

/** The `ApprovalName` of an account closing. Any other is a customer transfer. */
export const ACCOUNT_CLOSING = '推广员账号关闭'

export interface LegacyApprovalDetail {
  ApprovalName?: string
  ApprovalState: number
  CreateTime: string
  DealOpinion?: string
  TargetEmployeeName?: string
  TargetPhone?: string
  SourceEmployeeName?: string
  SourcePhone?: string
  DepartmentId_txt_all: string
  Reson: string
  QuitTime?: string
  outEmployeeCustomers?: OlderCustomer[] | null
  outApprovalDetailsDtos?: LegacyApprovalStep[] | null
}

export interface GoodsPassDetail {
  CreateTime: string
  ApprovalState: number
  EmployeeName: string
  EmployeeArea: string
  GoodsName: string
  Specifications: string
  FactoryName: string
  OriginalControlCustomer: string
  Reson: string
  NewControlCustomer: string
  AuditTime?: string | null
  DealOpinion?: string | null
}

/** The type of a group's request that dissolves it. Any other removes a member. */
export const DISSOLVES = 2

export interface ControlGroupAuditRecord {
  Id: string
  Type: number
  CustomerControlGroupAudtiId: string
  ApprovalName?: string
  SaleManName: string
  SaleManPhone: string
  TargetPhone?: string
  DeptLevelName: string
  CustomerControlGroupName: string
  ApplyReason: string
  CustomerCount: number
  CreateTime: string
  /** 1 passed, 0 failed; empty while it waits. */
  EmployeePassState?: number | null
  EmployeePassTime?: string | null
}
