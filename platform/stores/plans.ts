import { longId, records } from '../records'
import { Refusal } from '../service'
import { inDays, now } from '../times'
import { addressOf, customerNamed, needCustomer } from './customers'
import { goods } from './goods'
import { salesmanNamed, type Salesman } from './salesmen'
import { countExecutions, liesInPeriod, ownTasks, ownTasksOf, taskOf, TaskType, type OwnTask } from './tasks'
import { therapies } from './therapies'

export const SignStatus = { none: 0, signedIn: 1, signedOut: 2, reported: 99 } as const

export interface PlanSign {
  time: string
  address: string
  photo: string
}

export interface DigestionReport {
  time: string
  goods: { commodityName: string; count: number }[]
  therapies: { therapyConfigId: string; therapyName: string; count: number }[]
  images: string[]
}

/** A sitting or a patrol: one customer on one day. */
export interface Plan {
  id: string
  taskType: number
  salesmanId: string
  customerId: string
  /** Of a task plan. */
  ownTaskId?: string
  /** "2026-03-05 09:30:00", both on one day. */
  startTime: string
  endTime: string
  createTime: string
  status: number
  signIn?: PlanSign
  signOut?: PlanSign
  /** Of a sitting. */
  digestion?: DigestionReport
}

export const planId = (number: number) => longId(58, number)
export const dayOf = ({ startTime }: Pick<Plan, 'startTime'>) => startTime.slice(0, 10)

/** 1 its day is over, 2 still to come, 3 today. */
const dayStateOf = (plan: Plan) => (dayOf(plan) < inDays(0) ? 1 : dayOf(plan) > inDays(0) ? 2 : 3)

/** `days` counts from today. A sitting that is reported has so many `goods`, and prescriptions of the `therapy` at that place in the catalogue. */
type Seed = [taskType: number, salesman: string, customer: string, days: number, status: number, particulars?: { goods?: number; therapy?: number }]

const { sitting, patrol } = TaskType
const { none, signedOut, reported } = SignStatus

/** Numbered from 1 in this order. 孙丽华 and 王建国 have today free. */
const seeds: Seed[] = [
  [sitting, '孙丽华', '康宁诊所', -1, reported, { goods: 25, therapy: 1 }],
  [sitting, '孙丽华', '康宁诊所', -2, reported, { therapy: 1 }],
  [sitting, '孙丽华', '康宁诊所', -3, signedOut],
  [sitting, '孙丽华', '城东社区卫生服务站', -4, none],
  [sitting, '孙丽华', '康宁诊所', 2, none],
  [sitting, '孙丽华', '康宁诊所', -35, reported],
  [sitting, '孙丽华', '康宁诊所', -70, reported, { therapy: 2 }],
  [sitting, '孙丽华', '城东社区卫生服务站', -80, reported],
  [sitting, '孙丽华', '城东社区卫生服务站', -81, reported],
  [sitting, '孙丽华', '康宁诊所', -90, reported],
  [sitting, '孙丽华', '城东社区卫生服务站', -100, reported, { therapy: 1 }],
  [patrol, '王建国', '康宁诊所', -2, reported],
  [patrol, '王建国', '和平里中医诊所', -2, reported],
  [patrol, '王建国', '南湖街道卫生院', -1, signedOut],
  [patrol, '王建国', '永泰诊所', -3, none],
  [patrol, '王建国', '和平里中医诊所', 1, none],
]

/** It belongs to the task of his that runs on its day, where there is one. */
function seeded([taskType, name, customerName, days, status, { goods: count = 2, therapy = 0 } = {}]: Seed, place: number): Plan {
  const [salesman, customer, day] = [salesmanNamed(name), customerNamed(customerName), inDays(days)]
  const signAt = (time: string) => ({ time: `${day} ${time}`, address: addressOf(customer), photo: '/papers/storefront.svg' })
  const digestion = {
    time: `${day} 17:20:00`,
    goods: goods.current.slice(0, count).map(({ name }, at) => ({ commodityName: name, count: at + 2 })),
    therapies: [{ therapyConfigId: therapies[therapy]!.id, therapyName: therapies[therapy]!.name, count: 6 }],
    images: ['/papers/copy.svg', '/papers/permit.svg'],
  }
  return {
    id: planId(place + 1), taskType, salesmanId: salesman.id, customerId: customer.id, status,
    ownTaskId: ownTasksOf(salesman, taskType).find(own => liesInPeriod(taskOf(own), day))?.id,
    startTime: `${day} 09:00:00`, endTime: `${day} 17:00:00`, createTime: `${inDays(Math.min(days, 0) - 1)} 18:10:00`,
    signIn: status >= SignStatus.signedIn ? signAt('08:56:00') : undefined,
    signOut: status >= signedOut ? signAt('17:04:00') : undefined,
    digestion: status === reported && taskType === sitting ? digestion : undefined,
  }
}

export const plans = records(() => seeds.map(seeded))
const added = records(() => ({ count: 0 }))

export function addPlan(particulars: Omit<Plan, 'id' | 'createTime' | 'status'>): Plan {
  const plan = { ...particulars, id: planId(1_000 + ++added.current.count), createTime: now(), status: none }
  plans.current.push(plan)
  return plan
}

/** For a request that names a plan; with a user, one of his. */
export function needPlan(id: unknown, user?: Salesman): Plan {
  const plan = plans.current.find(one => one.id === id && (!user || one.salesmanId === user.id))
  if (!plan) throw new Refusal('计划不存在')
  return plan
}

export const plansOfTask = (own: OwnTask) => plans.current.filter(({ ownTaskId }) => ownTaskId === own.id)
export const ownTaskOf = ({ ownTaskId }: Plan) => ownTasks.current.find(({ id }) => id === ownTaskId)

/** A plan counts for its task once it is reported. */
const countReported = (own: OwnTask) => plansOfTask(own).filter(({ status }) => status === reported).length
countExecutions(TaskType.sitting, countReported)
countExecutions(TaskType.patrol, countReported)

/** A plan as its details answer it. */
export const planFactsOf = (plan: Plan) => ({
  id: plan.id,
  planType: plan.ownTaskId ? 1 : 2,
  taskId: ownTaskOf(plan)?.taskId ?? null,
  executiveTaskId: plan.ownTaskId ?? null,
  customerId: plan.customerId,
  customerName: needCustomer(plan.customerId).name,
  startTime: plan.startTime,
  endTime: plan.endTime,
  createTime: plan.createTime,
  signInStatus: plan.status,
  signInStatusOfFeature: dayStateOf(plan),
})

/** Both steps once it was signed in; the one that is missing has no address. */
export const signRecordsOf = ({ id, signIn, signOut }: Plan) =>
  (signIn ? [signIn, signOut] : []).map((sign, place) => (
    { id: `${id}${place}`, signInType: place + 1, createTime: sign?.time ?? null, signInAddress: sign?.address ?? '', signInImageUrl: sign?.photo ?? '' }
  ))
