/*
 * Declares the calls to the older gateway for three kinds of request, each with one read for the
 * record and one write for the decision. Each read may answer null, so a caller has to cope with a
 * record that is absent.
 */
import { read, write } from '@/core/requests/endpoints'
import type { ControlGroupAuditRecord, GoodsPassDetail, LegacyApprovalDetail } from './records'

/**
 * The parameter names are the gateway's own and differ even within a pair, as approvalRecordId and
 * ApprovalRecordId do, so none can be copied from its neighbour.
 */
export const olderEndpoints = {
  EMPLOYEE_REQUEST: read<{ Id: string }, LegacyApprovalDetail | null>('/api_employeefield/EmployeeQuit/GetEmployeeApprovalDetails'),
  EMPLOYEE_DECISION: write<{ Id: string; Opinion: string; Dealstatus: boolean; Level: number }>(
    '/api_employeefield/EmployeeQuit/SetApprovalDetails', { by: 'get' },
  ),
  GOODS_REQUEST: read<{ approvalRecordId: string }, GoodsPassDetail | null>('/api_employeefield/Employee/GetGoodsPassDetail'),
  GOODS_DECISION: write<{ ApprovalRecordId: string; AuditResion: string; AuditStatus: boolean }>('/api_employeefield/Employee/GoodsChangePassAudit'),
  GROUP_REQUEST: read<{ id: string }, ControlGroupAuditRecord | null>('/api_customers/CustomerControlGroup/AuditDetail'),
  GROUP_DECISION: write<{ Id: string; Result: boolean; AuditContent: string }>('/api_customers/CustomerControlGroup/Audit', { by: 'put' }),
}
