import { explain, failed, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'

/** Names an order that is to be ended. The sub-app adds whether those paid together with it go too. */
export const withGroup = ({ app }: Host, { id, isMulitPay }: { id: string; isMulitPay?: boolean }) =>
  app === 'main' ? { id } : { id, isMulitPay: !!isMulitPay }

/** A refund is asked for when the answer's `data` says so, whatever its `success`. Otherwise the user is told. */
export function isDone(answer: ApiResult): boolean {
  if (!answer.data) explain(answer.success ? failed(answer.msg) : answer)
  return !!answer.data
}
