/*
 * Follows plans to bring one therapy to one customer within a period, with a promised number of
 * sitting days and prescriptions. A plan is set as pending and filed for approval; once approved,
 * the sittings its owner signs there count towards it. He then hands in the result, and someone
 * who oversees him gives a verdict. auditStatus tells of the approval, while submitTime and isPass
 * together tell of the verification. The actual figures are worked out from the sittings for each
 * answer.
 */
import { holdsWord, isYes, textsOf } from '../fields'
import { fail, need, ok, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import { records } from '../records'
import { needCustomer } from '../stores/customers'
import { dayOf, needPlan, plans, signRecordsOf, type Plan } from '../stores/plans'
import { fileRequest } from '../stores/requests'
import { needSalesman, oversees, type Salesman } from '../stores/salesmen'
import { liesInPeriod, TaskType } from '../stores/tasks'
import {
  AuditStatus, caseOf, needTherapy, needTherapyPlan, processStatusOf, therapies, therapyPlanId, therapyPlans, verificationIdOf, type TherapyPlan,
} from '../stores/therapies'
import { now } from '../times'

const QUERY = 'GET /query/expandbusiness/therapy-penetration'
/**
 * Counts the plans ever added instead of those present, so that deleting one doesn't free its
 * number for another.
 */
const added = records(() => ({ count: 0 }))

/** The sittings that its owner has signed at its customer within its period, the earliest first. */
const sittingsOf = (of: TherapyPlan) =>
  plans.current
    .filter(plan => plan.taskType === TaskType.sitting && plan.signIn && plan.salesmanId === of.salesmanId && plan.customerId === of.customerId)
    .filter(plan => of.auditStatus === AuditStatus.approved && liesInPeriod(of, dayOf(plan)))
    .sort((a, b) => a.startTime.localeCompare(b.startTime))

/**
 * Undefined both when the sitting has no digestion record and when that record lacks the therapy.
 */
const prescribed = ({ digestion }: Plan, therapyId: string) => digestion?.therapies.find(({ therapyConfigId }) => therapyConfigId === therapyId)

/**
 * Sets the promised numbers beside the actual ones, for a plan's own answers and for the
 * verification list alike. A sitting without a prescription of this therapy still counts as a day
 * but adds 0 to the count.
 */
function termsOf(plan: TherapyPlan) {
  const { therapyId, customerId, startDate, endDate, taskDays, prescriptionCount, isPass } = plan
  const sittings = sittingsOf(plan)
  return {
    therapyConfigId: therapyId, therapyConfigName: needTherapy(therapyId).name, customerId, customerName: needCustomer(customerId).name,
    startDate, endDate, taskDays, prescriptionCount, isPass, storeVerificationId: verificationIdOf(plan),
    actualTaskDays: sittings.length,
    actualPrescriptionCount: sittings.reduce((sum, sitting) => sum + (prescribed(sitting, therapyId)?.count ?? 0), 0),
  }
}

/**
 * The first verdict is the latest, since giveVerdict puts new ones in front; before any verdict,
 * remark and checkPeople are null. One sitting with a digestion record is enough for
 * isDigestionFilling.
 */
const answerOf = (plan: TherapyPlan) => ({
  ...termsOf(plan),
  id: plan.id,
  createTime: plan.createTime,
  auditStatus: plan.auditStatus,
  overruleRemark: plan.overruleRemark ?? null,
  processStatus: processStatusOf(plan),
  isDigestionFilling: sittingsOf(plan).some(sitting => sitting.digestion),
  isStoreVerification: !!plan.submitTime,
  remark: plan.verdicts[0]?.remark ?? null,
  checkPeople: plan.verdicts[0]?.createName ?? null,
})

/**
 * The owner is ruled out first, so nobody gives the verdict on his own plan.
 */
const checks = (user: Salesman, { salesmanId }: TherapyPlan) => user.id !== salesmanId && oversees(user, needSalesman(salesmanId))
const planAsked = ({ query }: Call) => needTherapyPlan(need(query, 'therapyPenetrationId').therapyPenetrationId)

/**
 * Throws instead of returning a failure, so callers can use the plan right away. Someone else's
 * plan and one that isn't rejected get the same refusal.
 */
function needRejected(id: unknown, user: Salesman) {
  const plan = needTherapyPlan(id)
  if (plan.salesmanId !== user.id || plan.auditStatus !== AuditStatus.rejected) throw new Refusal('只有被驳回的计划才能修改或删除')
  return plan
}

function handIn(plan: TherapyPlan, user: Salesman) {
  const { processStatus, isDigestionFilling } = answerOf(plan)
  if (plan.salesmanId !== user.id || processStatus !== 2 || !isDigestionFilling) return fail('该计划不能提交打透结果')
  // A result that awaits its verdict or has passed can't be handed in again; one that failed can.
  if (plan.submitTime && plan.isPass !== false) return fail('打透结果已提交')
  // Setting isPass back to null opens the plan for a new verdict. The earlier verdicts stay, so
  // the last remark still shows until the next one comes.
  Object.assign(plan, { submitTime: now(), isPass: null })
  return ok(true)
}

function giveVerdict(plan: TherapyPlan, user: Salesman, body: Fields) {
  if (!checks(user, plan)) return fail('您不能核查该计划')
  // Each handing in takes one verdict: isPass is null only from the handing in until the verdict.
  if (!plan.submitTime || plan.isPass !== null) return fail('该计划已核查，请刷新后查看')
  const isPass = isYes(body.isPass)
  // A pass must state the real number of prescriptions, a failure must give a remark. Checked
  // before the plan is touched.
  need(body, 'isSceneExchangeExperience', isPass ? 'realityPrescriptionCount' : 'remark')
  // A count that is absent, zero or not a number is kept as null.
  const found = { remark: String(body.remark ?? ''), realityPrescriptionCount: Number(body.realityPrescriptionCount) || null, urls: textsOf(body.urls) }
  plan.verdicts.unshift({ isPass, createTime: now(), createName: user.name, ...found })
  plan.isPass = isPass
  return ok(true)
}

export const routes: Routes = {
  [`${QUERY}/therapy-config-infos`]: () => ok(therapies),

  [`${QUERY}/infos`]: ({ query, user }) => {
    // processStatus is worked out and not stored, so the plans go through answerOf before they can
    // be filtered by it. The key words are matched with the therapy's name.
    const status = Number(need(query, 'processStatus').processStatus)
    const his = therapyPlans.current.filter(plan => plan.salesmanId === user!.id).map(answerOf)
    return paged(his.filter(plan => plan.processStatus === status && holdsWord(query.keyWords, plan.therapyConfigName)), query)
  },

  [`${QUERY}/details`]: ({ query }) => ok(answerOf(needTherapyPlan(need(query, 'id').id))),

  [`${QUERY}/details-sign-days`]: call =>
    ok(sittingsOf(planAsked(call)).map(sitting => (
      { day: `${dayOf(sitting)} 00:00:00`, taskPlanningId: sitting.id, isDigestionFilling: !!sitting.digestion }
    ))),

  [`${QUERY}/details-sign-day-details`]: ({ query }) => {
    const { taskPlanningId, therapyConfigId } = need(query, 'taskPlanningId', 'therapyConfigId', 'isDigestionFilling')
    const sitting = needPlan(taskPlanningId)
    const row = prescribed(sitting, therapyConfigId)
    // Two cases of null: without a digestion record the details as a whole are null, while a
    // record without this therapy only leaves the prescription null.
    const digestionFillingPrescription = row ? { therapyConfigName: row.therapyName, count: row.count } : null
    const digestionFillingDetails = sitting.digestion ? { digestionFillingPrescription, imageUrls: sitting.digestion.images } : null
    return ok({ signInRecords: signRecordsOf(sitting), digestionFillingDetails })
  },

  [`${QUERY}/details-sign-day-details-commodity-infos`]: ({ query }) =>
    paged(needPlan(need(query, 'taskPlanningId', 'isDigestionFilling').taskPlanningId).digestion?.goods ?? [], query),

  [`${QUERY}/details-prescription-infos`]: call => {
    const plan = planAsked(call)
    // Newest first here. Reversing in place is harmless, as sittingsOf builds a new array and
    // leaves the stored plans in their order.
    return paged(sittingsOf(plan).reverse().flatMap(sitting => {
      const row = prescribed(sitting, plan.therapyId)
      // A row exists only where there is a digestion record, which is why the assertions hold.
      return row ? [{ planDate: dayOf(sitting), count: row.count, submitTime: sitting.digestion!.time, imageUrls: sitting.digestion!.images }] : []
    }), call.query)
  },

  [`${QUERY}/verification-infos`]: ({ query, user }) => {
    // Splits the plans handed in between two lists: those still waiting for a verdict and those
    // that have one. In the rows createTime is the time of handing in, and createName the plan's
    // owner.
    const isOpen = isYes(need(query, 'toBeAudit').toBeAudit)
    const rows = therapyPlans.current
      .filter(plan => plan.submitTime && checks(user!, plan) && (plan.isPass === null) === isOpen)
      .map(plan => ({ ...termsOf(plan), therapyPenetrationId: plan.id, createTime: plan.submitTime!, createName: needSalesman(plan.salesmanId).name }))
    return paged(rows.filter(row => holdsWord(query.keyWords, row.customerName)).sort((a, b) => b.createTime.localeCompare(a.createTime)), query)
  },

  [`${QUERY}/verification-res-details`]: ({ query }) => {
    // This is the id of the verification, not of the plan; an unknown one gives an empty list and
    // no failure.
    const { id } = need(query, 'id')
    return ok(therapyPlans.current.find(plan => verificationIdOf(plan) === id)?.verdicts ?? [])
  },

  'POST /usecase/person/therapy-penetration/set': ({ body, user }) => {
    const given = need(body, 'therapyConfigId', 'customerId', 'startDate', 'endDate', 'taskDays', 'prescriptionCount')
    const [taskDays, prescriptionCount] = [Number(given.taskDays), Number(given.prescriptionCount)]
    // Turns away fractions, negatives and texts that aren't numbers, and an empty text too, since
    // Number makes it 0.
    if (![taskDays, prescriptionCount].every(count => Number.isInteger(count) && count > 0)) return fail('拜访天数和处方总数需为大于0的整数')
    const editedId = (body as Fields).id
    const edited = editedId ? needRejected(editedId, user!) : undefined
    // A changed plan is built anew and keeps only its id and createTime: it is pending again,
    // without verdicts or submitTime. The counter moves only for a new plan, the first getting the
    // number 1001.
    const plan: TherapyPlan = {
      id: edited?.id ?? therapyPlanId(1_000 + ++added.current.count), createTime: edited?.createTime ?? now(),
      salesmanId: user!.id, customerId: needCustomer(given.customerId).id, therapyId: needTherapy(given.therapyConfigId).id,
      startDate: given.startDate.slice(0, 10), endDate: given.endDate.slice(0, 10), taskDays, prescriptionCount,
      auditStatus: AuditStatus.pending, isPass: null, verdicts: [],
    }
    // For a new plan edited is undefined, which equals no stored plan, so nothing is dropped.
    therapyPlans.current = [plan, ...therapyPlans.current.filter(other => other !== edited)]
    fileRequest('LFDTSP', user!, caseOf(plan))
    return ok(true)
  },

  'POST /usecase/expandbusiness/therapy-penetration/del': ({ body, user }) => {
    const plan = needRejected(need(body, 'id').id, user!)
    therapyPlans.current = therapyPlans.current.filter(other => other !== plan)
    return ok(true)
  },

  'POST /usecase/expandbusiness/therapy-penetration/store-verification/set-pass-status': ({ body, user }) => {
    const plan = needTherapyPlan(need(body, 'storeVerificationId', 'therapyPenetrationId').therapyPenetrationId)
    // One route for two steps: without isPass the owner hands in his result, with it the verdict
    // is given. Testing for undefined matters, as a failing verdict also carries the field.
    return (body as Fields).isPass === undefined ? handIn(plan, user!) : giveVerdict(plan, user!, body as Fields)
  },
}
