import type { SignRecord } from '@/features/visits/records'

export const AuditStatus = { pending: 1, approved: 2, rejected: 3 } as const
export const ProcessStatus = { notStarted: 0, running: 1, ended: 2 } as const

/** What a plan sets out to do at one customer with one therapy, and how far its sittings have brought it. */
export interface TherapyTerms {
  therapyConfigId: string
  therapyConfigName?: string | null
  customerName: string
  startDate: string
  endDate: string
  taskDays?: number | null
  actualTaskDays?: number | null
  prescriptionCount?: number | null
  actualPrescriptionCount?: number | null
}

export interface TherapyStates {
  auditStatus: number
  processStatus: number
  /** One of its sittings at least was reported. */
  isDigestionFilling?: boolean | null
  /** Its result was handed in for the check at the store. */
  isStoreVerification?: boolean | null
  /** Null until there is a verdict; absent, it has failed. */
  isPass?: boolean | null
}

export interface TherapyPlan extends TherapyTerms, TherapyStates {
  id: string
  customerId: string
  createTime: string
  overruleRemark?: string | null
  storeVerificationId: string
  /** Why the check has failed it. */
  remark?: string | null
  checkPeople?: string | null
}

export interface TherapyForm {
  customerId: string
  customerName: string
  startDate: string
  endDate: string
  taskDays: string | number
  prescriptionCount: string | number
}

export interface TherapySignDay {
  day: string
  /** The sitting of that day. */
  taskPlanningId?: string | null
  isDigestionFilling?: boolean | null
}

export interface DayDetails {
  signInRecords?: SignRecord[] | null
  digestionFillingDetails?: {
    digestionFillingPrescription?: { therapyConfigName: string; count: number } | null
    imageUrls?: string[] | null
  } | null
}

export interface PrescriptionRecord {
  planDate: string
  count: number
  submitTime: string
  imageUrls?: string[] | null
}
