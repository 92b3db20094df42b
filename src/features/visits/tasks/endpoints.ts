/*
 * Four reads behind the visit tasks: a page of tasks, one task, its visits on one day, and its
 * customers. Any answer may be null. CUSTOMERS needs a point, since the `length` of a row is
 * measured from it.
 */
import type { Point } from '@/core/phone/map'
import { read } from '@/core/requests/endpoints'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { DayRecord, VisitTask, VisitTaskCustomer } from './records'

export const visitTaskEndpoints = {
  LIST: read<PageRequest & { state: 1; taskCompleteStatus: number }, VisitTask[] | null>('/query/performance/visittask/list'),
  DETAIL: read<{ id: string; calendarStartDate?: string; calendarEndDate?: string }, VisitTask | null>('/query/performance/visittask/detail'),
  DAY: read<{ taskId: string; date: string }, DayRecord[] | null>('/query/performance/visittask/sign/detail'),
  CUSTOMERS: read<PageRequest & Point & { id: string; customerName: string }, VisitTaskCustomer[] | null>('/query/performance/visittask/customer/list'),
}
