import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'

/** How every decision is written. It may go again: the server takes one decision of an approver, and refuses a second. */
export const deciding = (host: Host, ids: readonly string[], done?: () => unknown): WriteHow<unknown> => ({
  repeatable: true,
  settles: true,
  subject: [...ids].sort().join(),
  failure: '审核失败',
  unsure: () => ids.forEach(id => host.announce('requestDecided', { id, isInDoubt: true })),
  done() {
    for (const id of ids) host.announce('requestDecided', { id })
    return done?.()
  },
})
