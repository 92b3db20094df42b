import { toast } from '@/core/feedback/toast'
import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import { tasksEndpoints } from './endpoints'
import type { TaskKind } from './records'
import { isClaimedInHall } from './sources'
import { getTaskNumb } from './taskCount'

/** Takes on a task of the hall, and announces `taskClaimed` once it is his. The server gives nobody a task twice. */
export function claim(host: Host, kind: TaskKind, id: string) {
  const announce = () => host.announce('taskClaimed', { kind, id })
  function done() {
    toast('领取任务成功')
    announce()
  }

  return host.write(tasksEndpoints[kind].CLAIM, { callableTaskId: id }, {
    repeatable: true,
    subject: id,
    masks: true,
    // It may stand on the home screen, whose other tabs can be used meanwhile.
    locksNothing: true,
    changed() {
      void getTaskNumb(host)
      host.announce('fieldworkChanged', {})
    },
    done,
    unsure: async () => (await isClaimedInHall(host, kind, id)) && done(),
    // Perhaps because an earlier try has arrived.
    refused(failure) {
      explain(failure, '领取任务失败')
      void isClaimedInHall(host, kind, id).then(isHis => isHis && announce())
    },
  })
}
