/*
 * Maps each approval kind to the services that list and batch-pass it, and builds what those
 * services are sent. The table is the one place where a kind's path, forced number and batch
 * support are set. Both builders look the kind up there, one for a page of rows and the other for
 * a batch. They are pure functions, so paging and ticks belong to the caller.
 */
import type { Endpoint } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import { ProcessAuditType, type ApprovalKind } from '@/features/requests/kinds'
import { approvalEndpoints as endpoints, type ApprovalsQuery, type BatchBody } from '../endpoints'
import type { ApprovalFilter, ApprovalRecord, QueryType } from '../records'

interface List {
  rows: Endpoint<ApprovalsQuery, ApprovalRecord[] | null>
  /** The `ProcessAuditType` that it always asks with. */
  forced?: number
  /** Passes many requests at once, if the kind allows that. */
  batch?: Endpoint<BatchBody>
  /** Whose name the filter asks for; a promotion manager's when absent. */
  person?: string
}

export const ASSISTANT = '医护助理'

/**
 * Assistants' requests share list paths with each other or with other kinds, so the number is
 * required here to tell them apart. Without a batch endpoint the kind cannot be passed in bulk.
 */
const ofAssistant = (rows: List['rows'], forced: number, batch?: List['batch']): List => ({ rows, forced, batch, person: ASSISTANT })

/**
 * XHBD and XHJB use the same path and force no number, so only the `code` in the query separates
 * them.
 */
export const lists: Record<ApprovalKind, List> = {
  KHZC: { rows: endpoints.MY_CUSTOMER_REGISTER, batch: endpoints.REGISTER_BATCH_AUDIT },
  CGSQ: { rows: endpoints.MY_PROCUREMENT_AUTHORIZATION, batch: endpoints.PURCHASER_BATCH_AUDIT },
  KTZH: { rows: endpoints.OPEN_ACCOUNT_LIST },
  GBZH: { rows: endpoints.MY_CLOSE_ACCOUNT, batch: endpoints.CLOSE_BATCH_AUDIT },
  MDZY: { rows: endpoints.MY_STORE_TRANSFER, batch: endpoints.TRANSFER_BATCH_AUDIT },
  PZKX: { rows: endpoints.CONTROL_AUDIT_LIST },
  XHBD: { rows: endpoints.BIND_DIGESTION_AUDIT_LIST, person: '省区经理' },
  XHJB: { rows: endpoints.BIND_DIGESTION_AUDIT_LIST, person: '省区经理' },
  LSBD: { rows: endpoints.CHAIN_AUDIT_LIST, person: '申请人' },
  DJKX: { rows: endpoints.EXCLUSIVER_AUDIT_LIST },
  YHZLKTZH: ofAssistant(endpoints.OPEN_ACCOUNT_LIST, ProcessAuditType.YHZLKTZH),
  YHZLGBZH: ofAssistant(endpoints.MY_CLOSE_ACCOUNT, ProcessAuditType.YHZLGBZH, endpoints.CLOSE_BATCH_AUDIT),
  YHZLZZ: ofAssistant(endpoints.OPEN_ACCOUNT_LIST, ProcessAuditType.YHZLZZ, endpoints.PROCESS_BATCH_AUDIT),
  YHZLBD: ofAssistant(endpoints.MEDICAL_BIND_AUDIT_INFO, ProcessAuditType.YHZLBD, endpoints.PROCESS_BATCH_AUDIT),
  YHZLJB: ofAssistant(endpoints.MEDICAL_BIND_AUDIT_INFO, ProcessAuditType.YHZLJB, endpoints.PROCESS_BATCH_AUDIT),
  LFDTSP: { rows: endpoints.THERAPY_AUDIT_INFO, person: '提交人' },
  TCKH: { rows: endpoints.MY_OVER_ALL_CUSTOMER_LIST, forced: ProcessAuditType.TCKH },
  JXSYH: { rows: endpoints.MY_AUDIT_LIST, forced: ProcessAuditType.JXSYH },
  SYBD: { rows: endpoints.COMMERCIAL_BINDING_AUDIT_LIST, forced: ProcessAuditType.SYBD, person: '申请人' },
}

/**
 * Adds the tab, waiting or handled, to the filter that the user fills in.
 */
export type ListQuery = ApprovalFilter & { queryType: QueryType }

/** Therapy plans go on after the last row that is held. */
export const pageQueryOf = (kind: ApprovalKind, query: ListQuery, { pageIndex, pageSize }: PageRequest, lastRow?: ApprovalRecord) => ({
  queryType: query.queryType,
  previousLastAuditRecordId: kind === 'LFDTSP' && pageIndex > 1 ? lastRow?.auditRecordId : undefined,
  keyWords: query.saleManName,
  code: kind,
  salesManName: query.saleManName,
  applyUserName: query.saleManName,
  startDate: query.beginTime,
  endDate: query.endTime,
  ProcessAuditType: lists[kind].forced ?? query.ProcessAuditType,
  pageSize,
  pageIndex,
})

/** With `isAll` the server also passes what the filter finds and the list has not loaded. */
export function batchBodyOf(kind: ApprovalKind, rows: readonly ApprovalRecord[], isAll: boolean, filter: ApprovalFilter) {
  // `batch` serves only to choose the shape of the body; the caller picks the endpoint from the
  // same table, so the two agree.
  const { batch, forced } = lists[kind]
  const query = { salesManName: filter.saleManName, startDate: filter.beginTime, endDate: filter.endTime, processAuditType: kind }
  // The endpoints are compared by identity. YHZLJB uses the shared path and gets the filter at the
  // top with its forced number 20, while CGSQ gets it under `query` without a number. The verdict
  // is fixed to a pass with blank remarks, so this body cannot refuse anything.
  return {
    auditRecordIds: rows.map(row => row.auditRecordId),
    remark: '',
    isPass: true,
    moveRemark: '',
    moveToSalesManId: '',
    isAll,
    ...(batch === endpoints.PROCESS_BATCH_AUDIT ? { ...query, enumProcessAuditType: forced } : { query }),
  }
}
