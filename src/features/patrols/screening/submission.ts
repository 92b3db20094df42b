import type { PatrolPlan } from '../plans/records'
import { symptomIdsOf, type Patient, type RecheckCard, type Test } from '../records'

/** How the wizard was opened: for a new patient of a patrol, or for a recheck on a card. */
export type Road = { jumpExternal?: false; planId: string; customerInfo: PatrolPlan } | { jumpExternal: true; patientInformation: RecheckCard }

/** What is entered in the first step. */
export interface PatientEntries {
  patientName: string
  gender?: number
  age: string
  phone: string
  symptomIdList: string[]
}

/** What is entered in the second step. */
export interface TestEntries {
  checkoutEquipment: number
  ph: string
  inspectResult: number
  diagnosticResult: string
}

export type ScreeningBody = { planId: string } & PatientEntries & TestEntries
export type RecheckBody = { reCheckCardId: string } & TestEntries

/** The keys allow "46." and ".5", which belong neither in a request nor on a report. */
const plain = (typed: string) => String(Number(typed))
const patientOf = (patient: PatientEntries) => ({ ...patient, age: plain(patient.age) })
const testOf = (test: TestEntries) => ({ ...test, ph: plain(test.ph) })

export function bodyOf(road: Road, patient: PatientEntries, test: TestEntries): ScreeningBody | RecheckBody {
  const whose = road.jumpExternal ? { reCheckCardId: road.patientInformation.reCheckCardId } : { planId: road.planId, ...patientOf(patient) }
  return { ...whose, ...testOf(test) }
}

/** What report and advice are made of. A screening is dated by its patrol; a recheck has no date, and so is today's. */
export function reportedOf(road: Road, patient: PatientEntries, test: TestEntries): Patient & Test & { symptomIdList: string[] } {
  if (!road.jumpExternal) return { ...road.customerInfo, ...patientOf(patient), ...testOf(test) }
  const { customerName, patientName, gender, age, phone } = road.patientInformation
  return { customerName, patientName, gender, age, phone, symptomIdList: symptomIdsOf(road.patientInformation), ...testOf(test) }
}
