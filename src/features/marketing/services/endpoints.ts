/*
 * Declares typed requests for marketing services: a paged customer search, a paged list of reports
 * with the detail of one, and two commits. Both commits take the same form data, and `kinds` pairs
 * each with its collect type. The three reads may answer null.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { CollectType, ServiceFormData, ServiceRecord, ServiceRow, Store } from './records'

export const marketingServiceEndpoints = {
  QUERY_CUSTOMER_LIST: read<PageRequest & { queryValue: string }, Store[] | null>('/query/commodity/purchased/saleseman-customers-infos'),
  QUERY_UPLOAD_RECORD_LIST: read<PageRequest & { collectType: CollectType }, ServiceRow[] | null>('/query/expandbusiness/marketing-services/record-list'),
  QUERY_UPLOAD_RECORD_DETAIL: read<{ id: string }, ServiceRecord | null>('/query/expandbusiness/marketing-services/details'),

  COMMIT_CASE_PRESCRIPTION: write<ServiceFormData>('/usecase/expandbusiness/marketing-services/add-case-prescription-collection'),
  COMMIT_EXPERT_SIT_IN: write<ServiceFormData>('/usecase/expandbusiness/marketing-services/add-expert-consultation-activities'),
}
