import { toast } from '@/core/feedback/toast'
import { FAILURE_SHOWN_MS } from '@/core/requests/failures'
import type { Host } from '@/core/screen/host'
import { documentEndpoints, type NewApplication } from '../endpoints'

/** Files an application and says what became of it. Undefined unless it was accepted. */
export async function apply(host: Host, application: NewApplication): Promise<{ id?: string } | undefined> {
  const answer = await host.waitFor(host.ask(documentEndpoints.APPLY, application))
  if (answer.success) {
    toast('提交成功')
    return answer.data ?? {}
  }
  // Each one that arrives is an application of its own.
  if (answer.lost) toast('连接失败，申请可能已提交，请先到列表确认', FAILURE_SHOWN_MS)
}
