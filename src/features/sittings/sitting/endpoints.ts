/*
 * Describes the paged and single reads behind the sitting screens. Goods can be asked for by task
 * or by plan, in both cases together with a `signDate`. Results are typed as nullable, so callers
 * have to handle null as well as an empty list.
 */
import { read } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { DigestedGoods, SittingCustomer, SittingDetail } from './records'

export const sittingEndpoints = {
  TASK_GOODS: read<PageRequest & { taskId: string; signDate: string }, DigestedGoods[] | null>('/query/performance/task/medicalize-commodities'),
  PLAN: read<{ id: string }, SittingDetail | null>('/query/expandbusiness/taskplanning/temporaryjob-detail'),
  PLAN_GOODS: read<PageRequest & { planId: string; signDate: string }, DigestedGoods[] | null>('/query/expandbusiness/taskplanning/medicalize-commodities'),

  CUSTOMERS: read<PageRequest & { customerName: string; isEnabled?: boolean; taskId?: string }, SittingCustomer[] | null>(
    '/query/person/digestionmanager/digestionmanager-customer-list-of-task',
  ),
}
