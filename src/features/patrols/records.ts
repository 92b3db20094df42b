import { Gender } from '@/core/values/gender'

/** The records of patients and their tests. Those of plans stand in `plans/`. */

export const InspectResult = { positive: 1, negative: 2 } as const

/** The analysers, by `checkoutEquipment`. A value up to the reference is negative. */
export const analysers = [{ value: 1, text: '海德威', reference: 50 }, { value: 2, text: '养和', reference: 100 }] as const

export interface Symptom {
  symptomId: string
  symptomName?: string | null
}

export interface Patient {
  patientName?: string | null
  gender?: number | null
  genderText?: string | null
  age?: number | string | null
  phone?: string | null
  /** His identity number. */
  card?: string | null
  /** The clinic at which he was screened. */
  customerName?: string | null
  symptomList?: Symptom[] | null
  medicineImageUrl?: string[] | null
  paymentImageUrl?: string[] | null
}

export interface Test {
  checkoutEquipment?: number | null
  /** The HP value. */
  ph?: number | string | null
  inspectResult?: number | null
  /** The planned start of the patrol. */
  startTime?: string | null
  createTime?: string | null
}

/** One test of one patient. A list's row has only some of it. */
export interface Screening extends Patient, Test {
  patientPollingId: string
  reCheckCardId?: string | null
  isBindReCheckCard?: boolean | null
  checkoutEquipmentText?: string | null
  inspectResultText?: string | null
  diagnosticResult?: string | null
}

export interface FollowUpPatient extends Patient {
  reCheckCardId: string
  reCheckCount?: number | null
}

export interface RecheckCard extends FollowUpPatient {
  bindTime?: string | null
  checkRecordList?: Screening[] | null
}

export interface MedicationPlan {
  planName?: string | null
  commodityList?: { commodityName: string; specifications?: string; guideCount?: number; unit?: string; manufacturerName?: string }[] | null
}

export const isPositive = ({ inspectResult }: Test) => inspectResult === InspectResult.positive
export const awaitsCard = (screening: Screening) => isPositive(screening) && !screening.isBindReCheckCard
export const symptomIdsOf = ({ symptomList }: Patient) => (symptomList ?? []).map(({ symptomId }) => symptomId)
export const genderWordOf = ({ gender }: Patient) => (gender === Gender.male ? '男' : '女')
