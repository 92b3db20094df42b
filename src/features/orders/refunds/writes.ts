import { explain } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { WriteHow } from '@/core/screen/writes'

/** Names an order that is to be ended. The sub-app adds whether those paid together with it go too. */
export const withGroup = ({ app }: Host, { id, isMulitPay }: { id: string; isMulitPay?: boolean }) =>
  app === 'main' ? { id } : { id, isMulitPay: !!isMulitPay }

/** The answer's `data` says whether a refund is asked for, not its `success`. */
export const asRefund = (how: WriteHow<unknown>): WriteHow<unknown> => ({
  ...how,
  needsData: true,
  refused(failure) {
    if (failure.data !== true) return explain(failure, '提交失败')
    return how.done?.(true)
  },
})
