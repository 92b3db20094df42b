import type { ApiResult } from './results'
import type { Answer } from './send'

/** Nobody waits longer for an answer. */
export const PATIENCE_MS = 15_000

/**
 * A write can't be taken back, so it isn't aborted at the time limit as a read is. It then counts as lost, and an answer
 * that still comes is handed over as `late`. If the connection breaks after that, the user isn't told a second time.
 */
export async function writeInTime(sending: Promise<Answer>, resultOf: (answer: Answer | undefined, isOldNews?: boolean) => ApiResult): Promise<ApiResult> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const answer = await Promise.race([sending, new Promise<undefined>(resolve => (timer = setTimeout(resolve, PATIENCE_MS, undefined)))])
  clearTimeout(timer)
  const result = resultOf(answer)
  return answer || result.success ? result : { ...result, late: sending.then(late => resultOf(late, late.status !== 200)) }
}
