/*
 * Endpoints of the staff feature: reads for salesmen, their posts, departments, details and
 * customers, and writes that apply for a closing, a regularisation or a transfer. The reads are
 * typed as nullable, so callers have to handle null.
 */
import { read, write } from '@/core/requests/endpoints'
import type { RegularisationInfo, SalesmanDetails, SalesmanRow, TransferCustomer } from './records'

/**
 * Paging for the two lists here, with capitalised keys. The spelling of keys is mixed across these
 * endpoints, even `SalesmanId` beside `salesManId`, so copy it exactly.
 */
interface Page {
  PageIndex: number
  PageSize: number
}

/**
 * All five fields are required strings, so a filter that isn't used still needs a value.
 */
export interface SalesmanQuery {
  DepartmentId: string
  keyWords: string
  postIds: string
  employeeStatuss: string
  accountStatus: string
}

export const staffEndpoints = {
  SALESMEN: read<SalesmanQuery & Page, SalesmanRow[] | null>('/query/person/salesman/list'),
  POSTS: read<void, { value: string; text: string }[] | null>('/query/person/salesman/post-dropdownlist'),
  DEPARTMENTS: read<{ parentId: string | 0 }, { id: string; departmentName: string; isHasChildren: boolean }[] | null>('/query/person/salesman/department'),
  DETAILS: read<{ id: string }, SalesmanDetails | null>('/query/person/salesman/details'),
  REGULARISATION_INFO: read<{ id: string }, RegularisationInfo | null>('/query/person/medicalassistant/become-success-info'),
  CUSTOMERS: read<{ customerName: string; SalesmanId: string } & Page, TransferCustomer[] | null>('/query/person/salesman/get-saletransfer-customer-list'),

  APPLY_CLOSING: write<{ remark: string; dimissionTime: string; salesManId: string }>('/usecase/person/processaudit/close-salesman-apply'),
  APPLY_REGULARISATION: write<RegularisationInfo>('/usecase/person/medicalassistant/medical-assistant/become/apply'),
  APPLY_TRANSFER: write<{ remark: string; customerIds: string[]; afterSalesManId: string; beforeSalesManId?: string }>(
    '/usecase/person/processaudit/customer-transfer-apply',
  ),
}
