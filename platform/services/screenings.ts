/*
 * Records breath tests and recheck cards for patients who each belong to one plan. A first test is
 * stored together with its patient, while rechecks are appended to the same patient once a card is
 * bound. Lookups by test or by card start from the plans of the calling salesman, so a colleague's
 * patients come out as not found. The advice on medicine stands apart from this: it is worked out
 * from the query alone and stores nothing.
 */
import { holdsWord, needTexts, textsOf } from '../fields'
import { fail, need, ok, paged, Refusal, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { needPlan, SignStatus } from '../stores/plans'
import type { Salesman } from '../stores/salesmen'
import { addPatient, newTest, patients, patientsOf, POSITIVE, symptoms, type Patient, type Test } from '../stores/screenings'
import { now } from '../times'

/** The breath tests of patients, their recheck cards, and the advice on what they should take. */

const medicine = (commodityName: string, specifications: string, guideCount: number, manufacturerName = '浙江康达制药有限公司') =>
  ({ commodityName, specifications, guideCount, unit: '盒', manufacturerName })
/**
 * Shared by two plans, so a positive patient with acid symptoms sees it listed in both. Nothing
 * merges the counts.
 */
const acidBlocker = medicine('奥美拉唑肠溶胶囊', '20mg*14粒', 2)

const eradication = {
  planName: '幽门螺杆菌四联疗法',
  commodityList: [acidBlocker, medicine('枸橼酸铋钾胶囊', '0.3g*20粒', 3), medicine('阿莫西林胶囊', '0.25g*24粒', 5), medicine('克拉霉素片', '0.25g*12片', 5)],
}

/** By the symptoms that they ease. A negative patient with none of these gets no advice. */
const reliefs = [
  { eases: ['反酸', '烧心', '胃痛'], plan: { planName: '抑酸护胃方案', commodityList: [acidBlocker, medicine('铝碳酸镁咀嚼片', '0.5g*20片', 2)] } },
  { eases: ['胃胀', '嗳气', '恶心', '食欲不振'], plan: { planName: '健胃消食方案', commodityList: [medicine('健胃消食片', '0.8g*32片', 2, '江南中药厂')] } },
]

const symptomsAmong = (ids: string[]) => symptoms.filter(({ symptomId }) => ids.includes(symptomId))
/**
 * needPlan gets no user here, so it is the comparison of salesmanId that limits the result to the
 * user's own patients.
 */
const patientsServedBy = (user: Salesman) => patients.current.filter(({ planId }) => needPlan(planId).salesmanId === user.id)

/**
 * Throws instead of returning undefined, so callers can go straight on with the patient. A card of
 * another salesman's patient meets the same refusal as an unknown one.
 */
function needCardHolder(fields: unknown, user: Salesman): Patient {
  const { reCheckCardId } = need(fields, 'reCheckCardId')
  const patient = patientsServedBy(user).find(({ cardId }) => cardId === reCheckCardId)
  if (!patient) throw new Refusal('复检卡不存在')
  return patient
}

/**
 * Shared by first tests and rechecks, so both demand the same four fields. A ph of '6.5' is stored
 * as 6.5, while 'abc' turns into NaN and is refused.
 */
function describedTest(body: unknown): Test {
  const { checkoutEquipment, ph, inspectResult, diagnosticResult } = need(body, 'checkoutEquipment', 'ph', 'inspectResult', 'diagnosticResult')
  if (Number.isNaN(Number(ph))) throw new Refusal('HP值格式不正确')
  return newTest({ checkoutEquipment: Number(checkoutEquipment), ph: Number(ph), inspectResult: Number(inspectResult), diagnosticResult })
}

/**
 * The card comes from the binding and is null until one exists, whereas reCheckCardId comes from
 * the patient and can be there before any binding.
 */
const personOf = ({ patientName, gender, age, phone, cardId, binding }: Patient) => ({
  patientName, gender, genderText: gender === 1 ? '男' : '女', age, phone,
  card: binding?.card ?? null, reCheckCardId: cardId ?? null, isBindReCheckCard: !!binding,
})

/**
 * Spreading a missing binding adds nothing, so an unbound patient's file just lacks the voucher
 * images and bindTime.
 */
const fileOf = (patient: Patient) => ({
  ...personOf(patient),
  ...patient.binding,
  customerName: needCustomer(needPlan(patient.planId).customerId).name,
  symptomList: symptomsAmong(patient.symptomIds),
})

const testRowOf = ({ id, ph, inspectResult, createTime }: Test) =>
  ({ patientPollingId: id, ph, inspectResult, inspectResultText: inspectResult === POSITIVE ? '阳性' : '阴性', createTime })

export const routes: Routes = {
  'GET /query/expandbusiness/patientpolling/symptom-list': () => ok(symptoms),

  'GET /query/expandbusiness/patientpolling/medication-guide': ({ query }) => {
    const felt = symptomsAmong(textsOf(query.symptomIdList)).map(({ symptomName }) => symptomName)
    const isPositive = Number(need(query, 'inspectResult').inspectResult) === POSITIVE
    // A positive result with 反酸 and 胃胀 gives three plans: eradication first, then both reliefs in
    // their listed order. One matching symptom is enough, and several that match the same plan
    // still add it once.
    return ok([...(isPositive ? [eradication] : []), ...reliefs.filter(({ eases }) => eases.some(name => felt.includes(name))).map(({ plan }) => plan)])
  },

  /** The newest first. */
  'GET /query/expandbusiness/patientpolling/patient-list': ({ query, user }) => {
    const screened = patientsOf(needPlan(need(query, 'planId').planId, user)).reverse()
    // The row shows the test at index 0, and rechecks pushed behind it don't alter it. Its id is
    // that test's, which is what the detail route looks up.
    return paged(screened.map(patient => ({ id: patient.tests[0]!.id, ...personOf(patient), ...testRowOf(patient.tests[0]!) })), query)
  },

  'GET /query/expandbusiness/patientpolling/detail': ({ query, user }) => {
    const { patientPollingId } = need(query, 'patientPollingId')
    // The same check finds first the patient and then the test, so the second find can't miss.
    const isAsked = ({ id }: Test) => id === patientPollingId
    const patient = patientsServedBy(user!).find(({ tests }) => tests.some(isAsked))
    if (!patient) return fail('巡检记录不存在')
    const test = patient.tests.find(isAsked)!
    return ok({ ...fileOf(patient), ...test, ...testRowOf(test), checkoutEquipmentText: test.checkoutEquipment === 1 ? '海德威' : '养和' })
  },

  'POST /usecase/expandbusiness/patientpolling': ({ body, user }) => {
    const { planId, patientName, gender, age, phone } = need(body, 'planId', 'patientName', 'gender', 'age', 'phone')
    if (needPlan(planId, user).status !== SignStatus.signedIn) return fail('只有签到后、签退前才能创建巡检患者')
    // The arguments are worked out before addPatient runs, so a refused field leaves no patient
    // behind.
    addPatient({ planId, patientName, gender: Number(gender), age: Number(age), phone, symptomIds: needTexts(body, 'symptomIdList') }, describedTest(body))
    return ok(true)
  },

  'POST /usecase/expandbusiness/patientpolling/bind-card': ({ body, user }) => {
    const patient = needCardHolder(body, user!)
    if (patient.binding) return fail('该患者已绑定复检卡')
    // Read before the binding is assigned, so a refusal here leaves the patient unbound and free
    // to try again.
    const vouchers = { medicineImageUrl: needTexts(body, 'medicineImageUrl'), paymentImageUrl: needTexts(body, 'paymentImageUrl') }
    patient.binding = { ...need(body, 'card'), ...vouchers, bindTime: now() }
    return ok(true)
  },

  'GET /query/expandbusiness/patientpolling/recheck-patient-list': ({ query, user }) => {
    const found = patientsServedBy(user!).filter(({ patientName, binding }) => binding && holdsWord(query.searchWord, patientName, binding.card))
    // filter has made a new array, so sorting in place doesn't reorder the stored patients. The
    // latest binding comes first.
    found.sort((a, b) => b.binding!.bindTime.localeCompare(a.binding!.bindTime))
    return paged(found.map(patient => ({ ...personOf(patient), reCheckCount: patient.tests.length })), query)
  },

  'GET /query/expandbusiness/patientpolling/recheck-card-info': ({ query, user }) => {
    const patient = needCardHolder(query, user!)
    // map copies the list before reverse turns it. Reversing patient.tests itself would move the
    // first test from index 0, where patient-list reads it.
    return ok({ ...fileOf(patient), checkRecordList: patient.tests.map(testRowOf).reverse() })
  },

  'POST /usecase/expandbusiness/patientpolling/recheck-patient-info': ({ body, user }) => {
    const patient = needCardHolder(body, user!)
    if (!patient.binding) return fail('请先绑定复检卡')
    patient.tests.push(describedTest(body))
    return ok(true)
  },
}
