import { GuaranteeStatus, type GuaranteeResult, type GuaranteeStep } from './records'

const { waiting, guaranteed, refused } = GuaranteeStatus

/** "default": he may sign. "pending": he has, and others have not. */
export function statusCalc(result: GuaranteeResult | null | undefined) {
  if (result?.guaranteeStatus === guaranteed) return 'succ'
  if (result?.guaranteeStatus === refused) return 'fail'
  return result?.guaranteeStatus === waiting && result.myGuaranteeStatus !== waiting ? 'pending' : 'default'
}

const marks: Record<number, 'waiting' | 'guaranteed' | 'refused'> = { [waiting]: 'waiting', [guaranteed]: 'guaranteed', [refused]: 'refused' }

/** The steps behind the first that is not guaranteed have no mark: their turn has not come. */
export function marksOf(steps: readonly GuaranteeStep[]) {
  const current = steps.findIndex(({ guaranteeStatus }) => guaranteeStatus !== guaranteed)
  return steps.map(({ guaranteeStatus }, place) => (current < 0 || place <= current ? marks[guaranteeStatus] : undefined))
}
