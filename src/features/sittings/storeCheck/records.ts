import type { TherapyTerms } from '../therapy/records'

/** The result of a therapy plan, handed in for the check at the store. */
export interface Verification extends TherapyTerms {
  storeVerificationId: string
  therapyPenetrationId: string
  /** When, and by whom, it was handed in. */
  createTime: string
  createName: string
  isPass?: boolean | null
}

/** As its detail is opened with it. */
export type ListedVerification = Verification & { toBeAudit: boolean }

export interface VerdictRecord {
  isPass: boolean
  createTime: string
  createName: string
  remark?: string | null
  realityPrescriptionCount?: number | null
  urls?: string[] | null
}

export interface VerdictBody {
  storeVerificationId: string
  therapyPenetrationId: string
  isPass: boolean
  isSceneExchangeExperience: boolean
  realityPrescriptionCount: string
  urls: string[]
  remark: string
}
