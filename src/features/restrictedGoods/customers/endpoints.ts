/*
 * Two reads about the customers of special preparations: one searches them by name, page by page,
 * the other answers for a single customer id.
 */
import { read } from '@/core/requests/endpoints'
import type { SpecialDrugCustomer } from './records'

interface CustomerQuery {
  customerName: string
  IsExcludeChain: true
  customerStatus?: string
  PageIndex: number
  PageSize: number
}

export const SPECIAL_CUSTOMERS = read<CustomerQuery, SpecialDrugCustomer[] | null>('/query/person/customer/specialdrugs-customers')
/** True while receipts of his are overdue. */
export const IS_NO_RECEIPT = read<{ customerId: string }, boolean | null>('/query/order/order/is-no-receipt')
