import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { deciding } from '@/features/requests/deciding'
import { decisionOf, passOf, type ApprovalKind, type Subject } from '@/features/requests/kinds'

/** Passes a request with what was chosen for it in this room. The user is told how it went. */
export function passRequest(host: Host, kind: ApprovalKind, id: string, chosen: Subject, leave: () => void) {
  return host.write(...decisionOf(kind, id, passOf(kind), chosen), deciding(host, [id], () => {
    toast('审核成功')
    leave()
  }))
}
