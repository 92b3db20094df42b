/*
 * Declares the paged searches for commercial companies and for stores, and the writes that bind or
 * release them. Both searches share one query and one row type, so `searchAt` can serve either.
 */
import { read, write } from '@/core/requests/endpoints'
import type { CommercialStore, StoreQuery } from './stores'

/**
 * One binding takes many stores, an unbinding just one.
 */
export const commercialEndpoints = {
  COMMERCIAL_COMPANY_LIST: read<StoreQuery, CommercialStore[] | null>('/query/person/commercial-binding/commercial-company-list'),
  BINDING_STORE_LIST: read<StoreQuery, CommercialStore[] | null>('/query/person/commercial-binding/binding-store-list'),
  BINDING_STORE_BIND: write<{ commercialCompanyId: string; bindingStoreIds: string[]; divisionId?: string }, boolean>(
    '/usecase/person/commercial-binding/bind-post-audit',
  ),
  UNBIND: write<{ commercialBindingId: string; divisionId?: string; commercialCompanyId: string; bindingStoreId: string }, boolean>(
    '/usecase/person/commercial-binding/unbind',
  ),
}
