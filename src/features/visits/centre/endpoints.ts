import { read } from '@/core/requests/endpoints'

export const tasksEndpoints = {
  TASK_HALL_COUNT: read<void, number>('/query/performance/promote-task/task-hall-count'),
  TASK_INFO_COUNT: read<void, number>('/query/performance/task-info/count'),
}
