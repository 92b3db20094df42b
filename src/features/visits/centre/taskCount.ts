import type { Host } from '@/core/screen/host'
import { EmployeePost } from '@/core/session/roles'
import { auth } from '@/core/session/session'
import { tasksEndpoints } from './endpoints'

/** Asks anew how many tasks wait, after some were taken or done, and announces it. A count that fails adds nothing. */
export async function getTaskNumb(host: Host) {
  const { TASK_HALL_COUNT, TASK_INFO_COUNT } = tasksEndpoints
  // Only promotion managers have order tasks.
  const sources = auth.getPost() === EmployeePost.推广经理 ? [TASK_HALL_COUNT, TASK_INFO_COUNT] : [TASK_HALL_COUNT]
  const answers = await Promise.all(sources.map(source => host.ask(source)))
  const count = answers.reduce((sum, { success, data }) => sum + (success ? Number(data) : 0), 0)
  host.announce('missionNumber', { count })
}
