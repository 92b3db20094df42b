import type { ApiResult } from './results'
import type { Answer } from './send'

/** Nobody waits longer for an answer. */
export const PATIENCE_MS = 15_000

/**
 * A write can't be taken back, so it is not broken off as a read is. When its answer is overdue it counts as lost, and
 * what comes after all arrives as `late`. That the line has broken by then is no news, and is not told again.
 */
export async function writeInTime(sending: Promise<Answer>, resultOf: (answer: Answer | undefined, isOldNews?: boolean) => ApiResult): Promise<ApiResult> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const answer = await Promise.race([sending, new Promise<undefined>(resolve => (timer = setTimeout(resolve, PATIENCE_MS, undefined)))])
  clearTimeout(timer)
  const result = resultOf(answer)
  return answer || result.success ? result : { ...result, late: sending.then(late => resultOf(late, late.status !== 200)) }
}
