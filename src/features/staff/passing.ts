import { toast } from '@/core/feedback/toast'
import { explainWrite } from '@/core/requests/failures'
import type { Host } from '@/core/screen/host'
import { decisionOf, passOf, type ApprovalKind, type Subject } from '@/features/requests/kinds'

/** Passes a request with what was chosen for it in this room. True once that is done; the user is told either way. */
export async function passRequest(host: Host, kind: ApprovalKind, id: string, chosen: Subject): Promise<boolean> {
  const answer = await host.ask(...decisionOf(kind, id, passOf(kind), chosen))
  if (answer.success) {
    toast('审核成功')
    host.announce('requestDecided', { id })
  } else explainWrite(answer, '审核失败')
  return answer.success
}
