import type { ApiResult } from '@/core/requests/results'
import { replaceBlank } from '@/core/values/checks'

export const CODE_LENGTH = 20

export const inFives = (text: string) => replaceBlank(text).replace(/.{5}(?!$)/g, '$& ')
export const asTyped = (text: string) => inFives(replaceBlank(text).slice(0, CODE_LENGTH))

/**
 * What an answer means for the lookup. The sub-app's requests mark every error status as lost, the captcha's 412 too;
 * only where there is none, or the server's own fault, has nothing been said.
 */
export function outcomeOf(answer: ApiResult): 'answered' | 'wantsCaptcha' | 'unanswered' {
  if (answer.success) return 'answered'
  const code = Number(answer.code)
  if (code === 412 || (answer as { status?: number }).status === 401) return 'wantsCaptcha'
  return answer.lost && (code === 0 || code >= 500) ? 'unanswered' : 'answered'
}
