/*
 * Declares the requests for chains of stores: finding them, reading one store's details, and
 * binding or releasing a branch. The reads by name are paged, and their lists may be null instead
 * of empty.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { OfCustomer } from '@/features/customers/endpoints'
import type { FoundStore } from '../storeSearch'

export interface ChainStoreRecord {
  id: string
  customerName: string
  customerType: number
  address?: string | null
  contact?: string | null
  phone?: string | null
}

/**
 * `candidateLook` reads both flags, but only when a head office is searching; a branch may pick a
 * candidate whatever they say.
 */
export interface ChainCandidate extends FoundStore {
  isApply: boolean
  isBind: boolean
}

interface ChainBinding {
  chainStoreBindingFiles: { chainStoreBindingFileUrl: string; chainStoreBindingFileName: string }[]
  applyStoreId: string
  bindingStoreId: string
  isMainStoreApply: boolean
}

/**
 * The page and the name go together in one query.
 */
type ByName = PageRequest & { customerName: string }

export const chainEndpoints = {
  CHAIN_LIST: read<ByName, { id: string; customerName: string }[] | null>('/query/person/store/chain-list'),
  CHAIN_CLIST_DETAILS: read<OfCustomer, ChainStoreRecord>('/query/person/store/chain-list-details'),
  CUSTOMER_CAN_BIND: read<ByName & { IsSearchMain: boolean }, ChainCandidate[] | null>('/query/person/customer/can-bind'),
  CHAIN_BIND: write<ChainBinding, boolean>('/usecase/person/customer/chain/bind'),
  CHAIN_UNBIND: write<{ applyCustomerId: string; unbindingCustomerId: string }>('/usecase/person/customer/chain/unbind'),
}
