import { toast } from '@/core/feedback/toast'
import { FAILURE_SHOWN_MS } from '@/core/requests/failures'
import type { Host } from '@/core/screen/host'
import { waitForChange } from '../changes'
import { documentEndpoints, type NewApplication } from '../endpoints'
import { agreesTo } from '../steps'

/**
 * Files an application and says what became of it; undefined unless it was accepted. Each one that arrives is an
 * application of its own, with a bill of its own: after a lost answer, another goes only when the user insists.
 */
export function applier(host: Host) {
  let mayBeFiled = false

  return async (application: NewApplication): Promise<{ id?: string } | undefined> => {
    if (mayBeFiled && !(await agreesTo(host, '上次申请可能已提交，再次提交可能重复申请，请确认是否继续？'))) return
    const answer = await waitForChange(host, host.ask(documentEndpoints.APPLY, application))
    if (answer.success) {
      toast('提交成功')
      return answer.data ?? {}
    }
    if (!answer.lost) return
    mayBeFiled = true
    toast('连接失败，申请可能已提交，请先到列表确认', FAILURE_SHOWN_MS)
  }
}
