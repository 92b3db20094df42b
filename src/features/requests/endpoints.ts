/*
 * Gives each server call about requests a typed name: reading a detail, paging through its
 * customers, sending a decision. Three small helpers fix the shapes that recur, and calls that
 * differ from them are written out with `read` or `write`. `kinds.ts` pairs each approval kind
 * with its decision endpoint and builds the body that goes there. The types are only declared here
 * and vanish at run time, so a changed server answer shows up in the code that reads it, not in
 * this table.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type * as R from './records'

/**
 * For details that are opened by `auditRecordId` alone. `Answer` occurs only in the result, so it
 * can't be inferred and must be named at each call. Null is part of the type because the server
 * may answer without a case; `useRequest` turns that into a failure before a screen can offer a
 * decision.
 */
const detail = <Answer>(path: string) => read<{ auditRecordId: string }, Answer | null>(path)
/**
 * The customers of a request come in pages, apart from its detail, so a caller sends the paging
 * fields along with the `auditRecordId`. The list itself may be null, which a reader has to allow
 * for.
 */
const customers = (path: string) => read<{ auditRecordId: string } & PageRequest, R.AuditCustomer[] | null>(path)
/**
 * Without a `by` the write goes out as a post. The body type admits both shapes of a decision, so
 * the compiler won't notice if `id` and `isPassed` are sent to an endpoint that wants
 * `auditRecordId` and `isPass`; the `body` function in `kinds.ts` has to choose rightly.
 */
const decision = (path: string) => write<DecisionBody>(path)

/** What a kind adds to it stands in `kinds.ts`. The purchaser's service alone has names of its own. */
export type DecisionBody = ({ auditRecordId: string; isPass: boolean } | { id: string; isPassed: boolean }) & { remark?: string }

/**
 * A read and its write may share the end of their paths, as the two for a chain binding do:
 * `/query` reads and `/usecase` writes. The details written out with `read` take `id` in place of
 * `auditRecordId`, or, for a therapy plan, `toBeAudit` besides. `kinds.test.ts` spells out the
 * method and path of most decisions, so a path changed here must be changed there too.
 */
export const requestEndpoints = {
  CUSTOMER_AUDIT_DETAIL: detail<R.Detail<'customerAuditInfo', R.Registration>>('/query/person/processaudit/customeraudit-detail'),
  PURCHASER_AUDIT_DETAIL: read<{ id: string }, R.PurchaseAuthorisation | null>('/query/person/processaudit/purchaser-audit-details'),
  ENTRY_AUDIT_DETAIL: detail<R.Detail<'salesManAuditInfo', R.Opening>>('/query/person/processaudit/entry-audit-detail'),
  DIMISSION_AUDIT_DETAIL: detail<R.Detail<'dimissionAuditInfo', R.Closing>>('/query/person/processaudit/dimission-audit-detail'),
  TRANSFER_AUDIT_DETAIL: detail<R.Detail<'customerTransferAuditInfo', R.Transfer>>('/query/person/processaudit/customertransfer-audit-detail'),
  CONTROL_AUDIT_DETAIL: detail<R.VarietyRequest>('/query/person/processaudit/control-audit-detail'),
  QUERY_BIND_DIGESTION_AUDIT: detail<R.Detail<'digestionManagerAuditInfo', R.DigestionBinding>>('/query/person/processaudit/bind-digestion-audit-detail'),
  PERSON_CUSTOMER_CHAIN: detail<R.ChainBinding>('/query/person/customer/chain'),
  PERSON_CUSTOMER_BINDING_AUDIT: detail<R.Detail<'commercialBindingAuditInfo', R.CommercialBinding>>(
    '/query/person/processaudit/commercial-binding-audit-detail',
  ),
  EXCLUSIVEREGIONAL_AUDIT_DETAIL: detail<R.Detail<'exclusiveRegionalSalesControlsAuditDetailInfo', R.RegionalRequest>>(
    '/query/person/processaudit/exclusiveregionalsalescontrols-audit-detail',
  ),
  MEDICAL_ASSISTANT_DETAILS: detail<R.Detail<'mainInfo', R.Regularisation>>('/query/person/medicalassistant/details'),
  MEDICAL_ASSISTANT_BIND_AUDIT_DETAIL: detail<R.AssistantBinding>('/query/person/processaudit/medical-assistant-bind-audit-detail'),
  OVERALLPLANNING_CUSTOMER_AUDIT_DETAIL: detail<R.Detail<'overallPlanningCustomerAuditInfo', R.OverallPlanning>>(
    '/query/person/processaudit/overallplanningcustomer-audit-detail',
  ),
  NOTCONTROL_CUSTOMER_AUDIT_DETAIL: detail<R.Detail<'notControlCustomerAuditInfo', R.NotJoining>>(
    '/query/person/processaudit/notcontrol-customer-audit-detail',
  ),
  THERAPY_AUDIT_DETAIL: read<
    { toBeAudit: boolean; auditRecordId: string },
    { therapyPenetrationDetail?: R.TherapyPlan | null; penetrationAuditRecords?: R.ProcessProgressStep[] | null } | null
  >('/query/expandbusiness/therapy-penetration/audit-detail'),
  SALE_MAN_REFUND_DETAIL: read<{ id: string }, R.Refund | null>('/query/balance/salesman-account-refund/detail'),

  TRANSFER_CUSTOMERS: customers('/query/person/processaudit/transfer-customer-list'),
  DIGESTION_CUSTOMERS: customers('/query/person/digestionmanager/bind-customer-list'),
  ASSISTANT_CUSTOMERS: customers('/query/person/processaudit/medical-assistant-bind-audit-customer-detail'),

  REGISTERING_CUSTOMER: read<{ id: string }, R.LicensedCustomer | null>('/query/person/customerregisterinfo/audit-detail'),
  SIMILAR_CUSTOMERS: read<{ id: string } & PageRequest, R.SimilarCustomer[] | null>('/query/person/customerregisterinfo/similarity-customer'),
  SIMILAR_CUSTOMERS_SEEN: write<{ id: string }>('/usecase/person/processaudit/change-isview-similar-customers', { by: 'put' }),

  REGISTER_CUSTOMER_AUDIT_DETAIL: decision('/usecase/person/processaudit/registration-customers-audit'),
  PURCHASER_AUDIT: write<DecisionBody>('/usecase/person/processaudit/purchaser-audit', { by: 'put' }),
  OPEN_ACCOUNT_AUDIT: decision('/usecase/person/processaudit/open-account-audit'),
  CLOSE_ACCOUNT_AUDIT: decision('/usecase/person/processaudit/close-account-audit'),
  PROCESS_CUSTOMER_TRANSFER_AUDIT_DETAIL: decision('/usecase/person/processaudit/customer-transfer-audit'),
  CONTROL_COMMODITY_AUDIT: decision('/usecase/person/processaudit/control-commodity-audit'),
  BIND_DIGESTION_AUDIT: decision('/usecase/person/processaudit/bind-digestion-audit'),
  CUSTOMER_CHAIN: decision('/usecase/person/customer/chain'),
  PERSON_CUSTOMER_BINDING: decision('/usecase/person/processaudit/commercial-binding-audit'),
  USECASE_EXCLUSIVEREGIONAL_AUDIT_DETAIL: decision('/usecase/person/processaudit/exclusiveregionalsalescontrols-audit'),
  ASSISTANT_BECOME_AUDIT: decision('/usecase/person/medicalassistant/medical-assistant/become/audit'),
  MEDICAL_ASSISTANT_BIND_AUDIT: decision('/usecase/person/processaudit/medical-assistant-bind-audit'),
  MEDICAL_ASSISTANT_UNBIND_AUDIT: decision('/usecase/person/processaudit/medical-assistant-unbind-audit'),
  THERAPY_AUDIT: decision('/usecase/person/therapy-penetration/submit-audit'),
  OVERALLPLANNING_CUSTOMER_AUDIT: decision('/usecase/person/processaudit/overall-planning-customer-audit'),
  DEALERS_OFFER_AUDIT: decision('/usecase/person/processaudit/dealers-offer-audit'),

  NOTCONTROL_CUSTOMER_APPLY: write<{ customerId: string; remake: string }>('/usecase/person/processaudit/notin-controlgroup-apply'),
}
