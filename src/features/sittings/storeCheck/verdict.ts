/*
 * Holds the form state of a store verdict, checks it and turns it into the request body. Check and
 * body both branch on `isPass`, and have to stay in step about which fields count for which
 * outcome.
 */
import type { Check } from '@/core/feedback/checks'
import { urlsOf, type Photo } from '@/kit/pictures/photos'
import type { VerdictBody, Verification } from './records'

/** The form keeps what was entered for a pass and for a fail, whichever is chosen. */
export interface Verdict {
  isPass: boolean
  isSceneExchangeExperience: boolean
  realityPrescriptionCount: string
  photos: Photo[]
  remark: string
}

export const blankVerdict = (): Verdict => ({ isPass: true, isSceneExchangeExperience: true, realityPrescriptionCount: '', photos: [], remark: '' })

/**
 * An empty count is refused because `Number('')` is 0, and text because NaN > 0 is false.
 */
export const verdictCheck = ({ isPass, realityPrescriptionCount, remark }: Verdict): Check =>
  isPass ? [Number(realityPrescriptionCount) > 0, '请填写实际处方数'] : [remark.trim(), '请填写不通过原因']

export function verdictBody(of: Pick<Verification, 'storeVerificationId' | 'therapyPenetrationId'>, { photos, ...verdict }: Verdict): VerdictBody {
  // `photos` was taken out of the spread, since the body carries `urls` instead.
  const body = { storeVerificationId: of.storeVerificationId, therapyPenetrationId: of.therapyPenetrationId, ...verdict }
  return verdict.isPass ? { ...body, urls: urlsOf(photos), remark: '' } : { ...body, urls: [], realityPrescriptionCount: '' }
}
