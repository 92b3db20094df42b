import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { tasksEndpoints } from './endpoints'
import type { TaskKind } from './records'
import { getTaskNumb } from './taskCount'

/** Takes on a task of the hall. The server gives nobody a task twice. */
export const claim = (host: Host, kind: TaskKind, callableTaskId: string, claimed: () => void) =>
  host.write(tasksEndpoints[kind].CLAIM, { callableTaskId }, {
    repeatable: true,
    masks: true,
    failure: '领取任务失败',
    changed() {
      void getTaskNumb(host)
      host.announce('fieldworkChanged', {})
    },
    unsure: () => host.announce('missionNumChange', true),
    done() {
      toast('领取任务成功')
      claimed()
    },
  })
