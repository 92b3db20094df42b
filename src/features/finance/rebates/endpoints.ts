/*
 * Declares the requests for agreed rebates: listing them, finding customers, saving and releasing.
 * Both writes go out as PUT and take a list, so one call can carry several rebates.
 */
import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { InitialGroup } from '@/features/customers/records'
import type { AgreedRebateConfiguration, AgreedRebateItem } from './records'

export const rebateEndpoints = {
  REBATES: read<PageRequest & { customerName?: string }, AgreedRebateConfiguration[] | null>('/query/person/customer/appoint/list'),
  CUSTOMERS: read<{ customerName: string; areaId?: string }, InitialGroup[] | null>('/query/person/customer/appoint/customer-list'),
  SAVE: write<{ items: AgreedRebateItem[] }>('/usecase/person/customer/appoint', { by: 'put' }),
  RELEASE: write<{ ids: string[] }>('/usecase/person/customer/appoint/relieve', { by: 'put' }),
}
