/*
 * Keeps the therapy catalogue and the seeded plans, each of which ties a salesman, a customer and
 * a therapy to a period. The seeds give names and day offsets, which the records factory turns
 * into ids and dates. A plan is judged twice: `auditStatus` is for the plan itself, `isPass` and
 * `verdicts` for the result handed in later. Lookups by id end in a Refusal when nothing matches.
 */
import { longId, records } from '../records'
import { Refusal } from '../service'
import { daysAgo, inDays } from '../times'
import { customerNamed } from './customers'
import { salesmanNamed } from './salesmen'

/** The catalogue, the same for every division. */
export const therapies = [
  ['儿童咳喘贴敷疗法', '计划完成并通过到店核查后，奖励 300 元；处方每多 10 张再奖 20 元。'],
  ['幽门螺杆菌四联疗法', '计划完成并通过到店核查后，奖励 500 元。'],
  ['脾胃调理疗法', '计划完成并通过到店核查后，奖励 200 元。'],
  ['颈肩腰腿痛外治疗法', '计划完成并通过到店核查后，奖励 260 元。'],
].map(([name, remark], place) => ({ id: longId(56, place + 1), name: name!, remark: remark! }))

/**
 * Compares strictly, so an id given as a number finds nothing and is refused like an unknown one.
 */
export function needTherapy(id: unknown) {
  const therapy = therapies.find(one => one.id === id)
  if (!therapy) throw new Refusal('疗法不存在')
  return therapy
}

export const AuditStatus = { pending: 1, approved: 2, rejected: 3 } as const

export interface Verdict {
  isPass: boolean
  createTime: string
  createName: string
  remark: string
  realityPrescriptionCount: number | null
  urls: string[]
}

export interface TherapyPlan {
  id: string
  salesmanId: string
  customerId: string
  therapyId: string
  /**
   * Days without a time, which `processStatusOf` compares as text with today. The last day still
   * counts as running.
   */
  startDate: string
  endDate: string
  taskDays: number
  prescriptionCount: number
  createTime: string
  auditStatus: number
  overruleRemark?: string
  /** When its result was last handed in. */
  submitTime?: string
  /** Null while that result has no verdict. */
  isPass: boolean | null
  /** The newest first. */
  verdicts: Verdict[]
}

export const therapyPlanId = (number: number) => longId(88, number)
/**
 * Derived from the plan's id by swapping the leading 88 for 57, so it needs no storing. An id that
 * starts otherwise comes back unchanged.
 */
export const verificationIdOf = ({ id }: TherapyPlan) => id.replace(/^88/, '57')

/**
 * A result with its verdict, handed in one day before it: `checked(80, true)` submits 81 days ago
 * and passes 80 days ago.
 */
const checked = (days: number, isPass: boolean): Partial<TherapyPlan> => ({
  submitTime: daysAgo(days + 1),
  isPass,
  verdicts: [{
    isPass, createTime: daysAgo(days), createName: '陈立新', remark: isPass ? '' : '门店留存的处方与填报的张数不符',
    realityPrescriptionCount: isPass ? 6 : null, urls: isPass ? ['/papers/copy.svg'] : [],
  }],
})

/**
 * `therapy` is a place in the catalogue, from 0; `first` and `last` are days from today, so -15
 * and 20 make a plan that is running now.
 */
type Seed = [salesman: string, customer: string, therapy: number, first: number, last: number, particulars?: Partial<TherapyPlan>]

/** One for each way a plan can stand. The first has its request among the seeded ones; the sittings of the others are in `plans.ts`. */
const seeds = (): Seed[] => [
  ['刘洋', '同德诊所', 0, 3, 33, { auditStatus: AuditStatus.pending, taskDays: 12, prescriptionCount: 80 }],
  ['孙丽华', '康宁诊所', 1, -15, 20, { taskDays: 10, prescriptionCount: 60 }],
  ['孙丽华', '城东社区卫生服务站', 2, 25, 50],
  ['孙丽华', '康宁诊所', 3, 30, 40, { auditStatus: AuditStatus.rejected, overruleRemark: '计划时间太短，请延长到一个月' }],
  ['孙丽华', '康宁诊所', 2, -75, -66],
  ['孙丽华', '城东社区卫生服务站', 0, -85, -76, { submitTime: daysAgo(2) }],
  ['孙丽华', '康宁诊所', 0, -95, -86, checked(80, true)],
  ['孙丽华', '城东社区卫生服务站', 1, -105, -96, checked(90, false)],
  ['孙丽华', '城东社区卫生服务站', 3, -125, -106],
]

/**
 * The particulars are spread last and so win over the defaults. Creation lies three days before
 * the start, but at least one day back: a start at -15 gives 18 days ago, a start at 3 gives
 * yesterday.
 */
export const therapyPlans = records(() =>
  seeds().map(([salesman, customer, therapy, first, last, particulars], place): TherapyPlan => ({
    id: therapyPlanId(place + 1), salesmanId: salesmanNamed(salesman).id, customerId: customerNamed(customer).id, therapyId: therapies[therapy]!.id,
    startDate: inDays(first), endDate: inDays(last), taskDays: 4, prescriptionCount: 20, createTime: daysAgo(Math.max(1, 3 - first)),
    auditStatus: AuditStatus.approved, isPass: null, verdicts: [], ...particulars,
  })),
)

/**
 * Hands out the stored plan itself, so a change to it changes the record.
 */
export function needTherapyPlan(id: unknown): TherapyPlan {
  const plan = therapyPlans.current.find(one => one.id === id)
  if (!plan) throw new Refusal('疗法打透计划不存在')
  return plan
}

/** 0 not started, 1 running, 2 ended. Only an approved plan follows its dates. */
export const processStatusOf = ({ auditStatus, startDate, endDate }: TherapyPlan) =>
  auditStatus !== AuditStatus.approved || inDays(0) < startDate ? 0 : inDays(0) > endDate ? 2 : 1

/** What its request for approval says of it. */
export const caseOf = ({ id, customerId, therapyId, startDate, endDate, taskDays, prescriptionCount }: TherapyPlan) =>
  ({ therapyPenetrationId: id, customerId, therapy: needTherapy(therapyId).name, startDate, endDate, taskDays, prescriptionCount })
