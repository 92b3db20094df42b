/*
 * Declares the paths of the approval services together with the types of what they take and
 * return. The paged lists by kind share one query type, so a caller can swap the endpoint by kind
 * and keep the query as it is. The batch endpoints likewise share one body type, whose filter has
 * two possible places. The applicant's own list, the statistics and the older gateway have shapes
 * of their own.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { ApplicationRecord, ApprovalRecord, KindEntry, LegacyApprovalFilter, LegacyApprovalRecord, QueryType } from './records'

/** Each service reads the name under a key of its own. */
export interface ApprovalsQuery extends PageRequest {
  /**
   * Tells requests that still wait (1) from those already handled (2).
   */
  queryType: QueryType
  code: string
  /**
   * A number that narrows a path shared by several kinds; it may be absent, since `code` is sent
   * as well.
   */
  ProcessAuditType?: number
  keyWords: string
  salesManName: string
  applyUserName: string
  startDate: string
  endDate: string
  /**
   * Set only for therapy plans from the second page on, where it names the last row already held.
   */
  previousLastAuditRecordId?: ApprovalRecord['auditRecordId']
}

interface BatchFilter {
  salesManName: string
  startDate: string
  endDate: string
  /**
   * Holds the kind's code as text, such as 'YHZLJB'. The number of the kind travels apart from it,
   * as enumProcessAuditType.
   */
  processAuditType: string
}

/** The service for all kinds reads the filter beside the rest, the others under `query`. */
export type BatchBody = ({ query: BatchFilter } | (BatchFilter & { enumProcessAuditType?: number })) & {
  /**
   * Only rows that are loaded can be named here; `isAll` speaks for the others.
   */
  auditRecordIds: ApprovalRecord['auditRecordId'][]
  isAll: boolean
  isPass: boolean
  remark: string
  moveRemark: string
  moveToSalesManId: string
}

/**
 * The answer may be null instead of an empty array, so whoever reads the rows has to allow for
 * both.
 */
const list = (path: string) => read<ApprovalsQuery, ApprovalRecord[] | null>(path)
/**
 * Fixes the body type for the batch paths, so that one caller can serve whichever path a kind has.
 */
const batch = (path: string) => write<BatchBody>(path)

export const approvalEndpoints = {
  PERSON_APPROVAL_STATISTICS: read<void, KindEntry[] | null>('/query/person/salesman/approval-statistics'),

  MY_CUSTOMER_REGISTER: list('/query/person/processaudit/my-customerregistration'),
  MY_PROCUREMENT_AUTHORIZATION: list('/query/person/processaudit/my-procurementauthorization'),
  OPEN_ACCOUNT_LIST: list('/query/person/processaudit/my-openaccount-list'),
  MY_CLOSE_ACCOUNT: list('/query/person/processaudit/my-closeaccount'),
  MY_STORE_TRANSFER: list('/query/person/processaudit/my-storetransfer'),
  CONTROL_AUDIT_LIST: list('/query/person/processaudit/control-audit-list'),
  BIND_DIGESTION_AUDIT_LIST: list('/query/person/processaudit/bind-digestion-audit-list'),
  CHAIN_AUDIT_LIST: list('/query/person/customer/chain/audit-list'),
  EXCLUSIVER_AUDIT_LIST: list('/query/person/processaudit/exclusiveregionalsalescontrols-audit-list'),
  MEDICAL_BIND_AUDIT_INFO: list('/query/person/processaudit/medical-assistant-bind-audit-info'),
  THERAPY_AUDIT_INFO: list('/query/expandbusiness/therapy-penetration/audit-infos'),
  MY_OVER_ALL_CUSTOMER_LIST: list('/query/person/processaudit/my-overallplanningcustomer-list'),
  MY_AUDIT_LIST: list('/query/person/processaudit/my-audit-list'),
  COMMERCIAL_BINDING_AUDIT_LIST: list('/query/person/processaudit/commercial-binding-audit-list'),

  CUSTOMER_REGISTER_COUNT: read<{ queryType: number }, number>('/query/person/processaudit/my-customerregistration-count'),
  REGISTER_BATCH_AUDIT: batch('/usecase/person/processaudit/registration-customers-batch-audit'),
  PURCHASER_BATCH_AUDIT: batch('/usecase/person/processaudit/purchaser-batch-audit'),
  CLOSE_BATCH_AUDIT: batch('/usecase/person/processaudit/close-account-batch-audit'),
  TRANSFER_BATCH_AUDIT: batch('/usecase/person/processaudit/customer-transfer-batch-audit'),
  PROCESS_BATCH_AUDIT: batch('/usecase/person/processaudit/batch-audit'),

  MY_APPLY_INFOS: read<{ code: number[]; auditStatus: number } & PageRequest, ApplicationRecord[] | null>(
    '/query/person/salesman/my-apply-infos', { by: 'post' },
  ),
  MY_APPLY_INFOS_STATISTICS: read<{ code: number[] }, { auditStatus: number; totalCount: number }[] | null>(
    '/query/person/salesman/my-apply-info-statistics',
    { by: 'post' },
  ),

  OLDER_LIST: read<{ IsApproval: boolean; PageSize: number; PageNum: number } & LegacyApprovalFilter, LegacyApprovalRecord[] | null>(
    '/api_employeefield/EmployeeQuit/GetWaitApprovalDetails',
    { by: 'post' },
  ),
}
