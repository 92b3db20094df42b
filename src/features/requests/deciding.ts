import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'

/** How every decision is written. It may go again: the server takes one decision of an approver, and refuses a second. */
export function deciding(host: Host, ids: readonly string[], done?: (hasGoneOn?: boolean) => unknown, failure = '审核失败') {
  const lookAnew = () => ids.forEach(id => host.announce('requestDecided', { id, isInDoubt: true }))
  return {
    repeatable: true,
    settles: true,
    subject: [...ids].sort().join(),
    unsure: lookAnew,
    refused(refusal) {
      explain(refusal, failure)
      // Perhaps because another phone was quicker: then nothing is left to decide.
      lookAnew()
    },
    done(_: unknown, hasGoneOn?: boolean) {
      for (const id of ids) host.announce('requestDecided', { id })
      return done?.(hasGoneOn)
    },
  } satisfies WriteHow<unknown>
}
