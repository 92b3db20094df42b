import { toast } from '@/core/feedback/toast'
import type { Host } from '@/core/screen/host'
import { deciding } from '@/features/requests/deciding'
import { decisionOf, passOf, type ApprovalKind, type Subject } from '@/features/requests/kinds'

const CHOSEN_SINCE = '审核成功，之后的修改未生效'

/** Passes a request with what was chosen for it in this room. The user is told how it went, and whether he has chosen anew since. */
export function passRequest(host: Host, kind: ApprovalKind, id: string, chosen: () => Subject, leave: () => void) {
  const saying = (text: string) => deciding(host, [id], () => {
    toast(text)
    leave()
  })
  return host.write(...decisionOf(kind, id, passOf(kind), chosen()), { ...saying('审核成功'), entered: chosen, wentOn: saying(CHOSEN_SINCE).done })
}
