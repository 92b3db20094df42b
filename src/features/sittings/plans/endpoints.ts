import { read, write } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { PlanBody, PlanEntries, PlanOrder, PlanRow, TaskDay, TaskInfo, TaskRow, TaskType } from './records'

/** What sittings and patrols ask alike. */
export const planEndpoints = {
  TASKS: read<PageRequest & { taskType: TaskType; taskCompleteStatus: number }, TaskRow[] | null>('/query/performance/task/list'),
  TASK: read<{ id: string }, TaskInfo | null>('/query/performance/task/medicalize-detail'),
  TASK_DAY: read<{ id: string; date: string }, TaskDay[] | null>('/query/performance/task/medicalize-detail-daysigns'),

  PLANS: read<PageRequest & { taskType: TaskType; queryDateType: number; startTime?: string; endTime?: string }, PlanRow[] | null>(
    '/query/expandbusiness/taskplanning/list',
  ),
  ORDERS: read<PageRequest & { planId: string }, PlanOrder[] | null>('/query/expandbusiness/taskplanning/order-list'),

  TO_EDIT: read<{ id: string }, PlanEntries | null>('/query/expandbusiness/taskplanning/edit-detail'),
  CREATE: write<PlanBody>('/usecase/expandbusiness/taskplanning'),
  EDIT: write<PlanBody>('/usecase/expandbusiness/taskplanning/edit-task-plan'),
  DELETE: write<{ id: string }>('/usecase/expandbusiness/taskplanning/del-task-plan'),
}
