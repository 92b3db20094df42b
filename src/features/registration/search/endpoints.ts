/*
 * Sets out the requests for finding stores by name, viewing one, and authorising it to a division.
 * The lists and the store's detail can be null, which a caller must handle, while MAY_CREATE and
 * AUTHORISE answer plain booleans.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { FoundStore, RegisteredStore } from './records'

export const searchEndpoints = {
  STORES: read<PageRequest & { customerName: string }, FoundStore[] | null>('/query/person/Customer/Customer/Authorized/Customer-Info-list'),
  /** Which of these can't be authorised after all. */
  REFUSED: read<{ customerIds: string[] }, string[] | null>('/query/person/customer/customer/authorized/customer-list-tag', { by: 'post' }),
  MAY_CREATE: read<void, boolean>('/query/person/customer/check-shop-count'),
  STORE: read<{ customerId: string }, RegisteredStore | null>('/query/person/customer/select-customer-info'),
  AUTHORISE: write<{ customerId: string }, boolean>('/usecase/person/customer/set-division-customerrel'),
}
