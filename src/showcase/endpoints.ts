/*
 * Describes the showcase's customer requests by path and type: the reads name what is sent and
 * what is answered, the writes only what is sent.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { Customer } from './customers'

export const customerEndpoints = {
  CUSTOMERS: read<PageRequest & { keyword?: string; kind?: string }, Customer[]>('/query/showcase/anonymous/customers'),
  CUSTOMER: read<{ id: string }, Customer>('/query/showcase/anonymous/customer'),
  ENABLE_CUSTOMER: write<{ id: string; enabled: boolean }>('/usecase/showcase/anonymous/enable-customer'),
  CLOSE_CUSTOMERS: write<{ ids: string[]; reason: string }>('/usecase/showcase/anonymous/close-customers'),
}
