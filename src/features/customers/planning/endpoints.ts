/*
 * Describes the requests for overall planning: listing its customers, removing one, finding
 * candidates and applying for several at once.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { CandidateGroup, PlanningCustomer } from './records'

/**
 * LIST takes a page request along with the words; CANDIDATES takes the words alone and answers in
 * groups.
 */
export const planningEndpoints = {
  LIST: read<PageRequest & { keyWords: string }, PlanningCustomer[] | null>('/query/person/overall-planning-customer'),
  /** The server reads the key in this spelling. */
  REMOVE: write<{ custonerId: string }>('/usecase/person/overall-planning-customer', { by: 'delete' }),
  CANDIDATES: read<{ keyWords: string }, CandidateGroup[] | null>('/query/person/overall-planning-customer/customer'),
  APPLY: write<{ customerIds: string[]; remake: string }>('/usecase/person/processaudit/overall-planning-customer-apply'),
}
