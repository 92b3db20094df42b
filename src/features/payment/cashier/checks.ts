import type { ApiResult } from '@/core/requests/results'
import { pause } from '@/core/screen/pause'
import { PayCheckStatus, type PayBatch } from '../records'

/** The first at once, each of the others a second after the answer before it. */
export const MOST_CHECKS = 11
export const CHECK_PAUSE_MS = 1_000
/** On a line that has fallen silent, none begins later than this: the screen is masked meanwhile. */
const LAST_CHECK_MS = 30_000
/** The mask stays for all checks, however slow the line. */
export const CONFIRMING_MS = 300_000

/** What a check says. "open" is worth another one, "unknown" is not. */
export type Verdict = 'paid' | 'failed' | 'open' | 'unknown'

/** The server refuses all questions about a bill that is paid, and has no code for it. */
export const meansPaid = (reason: string) => reason.includes('订单支付完成')

/** A lost answer says nothing about the money. The status may come as a text. */
export function verdictOnPayment(answer: ApiResult<number | string>): Verdict {
  if (!answer.success) return 'open'
  const status = Number(answer.data)
  return status === PayCheckStatus.paid ? 'paid' : status === PayCheckStatus.failed ? 'failed' : 'open'
}

export function verdictOnInstalment(answer: ApiResult<PayBatch | null>): Verdict {
  if (!answer.success || !answer.data) return 'unknown'
  return answer.data.isComplete ? 'paid' : 'open'
}

/** Checks until there is a verdict, the checks are used up, or nobody waits for it any more. */
export async function checkUntilSettled(check: () => Promise<Verdict>, isWanted: () => boolean): Promise<Verdict> {
  // On many phones this clock stands still while they sleep. So the checks go on afterwards.
  const since = performance.now()
  let verdict = await check()
  for (let made = 1; verdict === 'open' && made < MOST_CHECKS; made++) {
    await pause(CHECK_PAUSE_MS)
    if (!isWanted() || performance.now() - since > LAST_CHECK_MS) break
    verdict = await check()
  }
  return verdict
}
