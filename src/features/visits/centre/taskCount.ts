import type { Host } from '@/core/screen/host'
import { isPromotionManager } from '@/core/session/posts'
import { tasksEndpoints } from './endpoints'
import type { TaskKind } from './records'

/** Only promotion managers have order tasks. */
export const canGetOrderMission = isPromotionManager

/** Asks anew how many tasks wait, after some were taken or done, and announces it. A count that fails adds nothing. */
export async function getTaskNumb(host: Host) {
  const kinds: TaskKind[] = canGetOrderMission() ? ['attendance', 'order'] : ['attendance']
  const answers = await Promise.all(kinds.map(kind => host.ask(tasksEndpoints[kind].HALL_COUNT, {})))
  const count = answers.reduce((sum, { success, data }) => sum + (success ? Number(data) : 0), 0)
  host.announce('missionNumber', { count })
}
