import { isGranted, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'

/** Names an order that is to be ended. The sub-app adds whether those paid together with it go too. */
export const withGroup = ({ app }: Host, { id, isMulitPay }: { id: string; isMulitPay?: boolean }) =>
  app === 'main' ? { id } : { id, isMulitPay: !!isMulitPay }

/** The answer's `data` says whether a refund is asked for, not its `success`. Where it isn't, the user is told. */
export const isDone = (answer: ApiResult) => answer.data === true || isGranted(answer)
