/*
 * Paths of the two counts that the task badge can add up.
 */
import { endpoints } from '@/core/requests/endpoints'

export const tasksEndpoints = endpoints({
  TASK_HALL_COUNT: '/query/performance/promote-task/task-hall-count',
  TASK_INFO_COUNT: '/query/performance/task-info/count',
})
