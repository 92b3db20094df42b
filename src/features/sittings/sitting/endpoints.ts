import { read } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { DigestedGoods, SittingCustomer, SittingDetail, SittingTaskInfo, TaskDay } from './records'

export const sittingEndpoints = {
  /** These two answer for a task of patrols too. */
  TASK: read<{ id: string }, SittingTaskInfo | null>('/query/performance/task/medicalize-detail'),
  TASK_DAY: read<{ id: string; date: string }, TaskDay[] | null>('/query/performance/task/medicalize-detail-daysigns'),
  TASK_GOODS: read<PageRequest & { taskId: string; signDate: string }, DigestedGoods[] | null>('/query/performance/task/medicalize-commodities'),

  PLAN: read<{ id: string }, SittingDetail | null>('/query/expandbusiness/taskplanning/temporaryjob-detail'),
  PLAN_GOODS: read<PageRequest & { planId: string; signDate: string }, DigestedGoods[] | null>('/query/expandbusiness/taskplanning/medicalize-commodities'),

  CUSTOMERS: read<PageRequest & { customerName: string; isEnabled?: boolean; taskId?: string }, SittingCustomer[] | null>(
    '/query/person/digestionmanager/digestionmanager-customer-list-of-task',
  ),
}
