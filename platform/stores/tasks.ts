/*
 * Keeps the tasks on offer, the claims that salesmen lay to them, and how far each claimed field
 * task has come. A task goes from the hall through `claim` into `ownTasks`, which holds claims of
 * field and order tasks alike; the functions for own tasks further down handle field tasks only.
 * Progress is not stored: other stores register a counter for each type with `countExecutions`,
 * and `statusOf` compares what it returns with the task's minimums on each call.
 */
import dayjs from 'dayjs'
import { longId, records } from '../records'
import { Refusal } from '../service'
import { DAY, inDays, now } from '../times'
import { customerId, customersOf, type Customer } from './customers'
import { salesmanById, salesmanNamed, type Salesman } from './salesmen'

/**
 * No type may be 0, because `ownTasksOf` reads a falsy type as all types.
 */
export const TaskType = { sitting: 1, patrol: 2, visit: 3 } as const
export const TaskStatus = { running: 1, completed: 2, missed: 3 } as const

interface Offer {
  id: string
  name: string
  /** 1 daily, 2 weekly, 3 monthly, 4 for a period. */
  modality: number
  /**
   * Both days belong to the period. They are compared as text, so they need a format in which text
   * order is date order.
   */
  startDate: string
  endDate: string
  description: string
  /** The posts in whose hall it stands while it runs. */
  offeredTo: string[]
}

/** Sittings, patrols or visits, so many of them. */
export interface FieldTask extends Offer {
  type: number
  /** The day's window for signing in, "08:00:00"; any hour when absent. */
  signStartDateTime?: string
  signEndDateTime?: string
  /** 1 any customer, 2 and 3 those of `customerIds`, 4 core customers. */
  customerScopes: number
  /**
   * Consulted for the scopes 2 and 3 alone; the others leave it empty.
   */
  customerIds: string[]
  minCount: number
  /**
   * With 0, the seeds' default, the number of customers is no hurdle, even for a type that has no
   * counter for them.
   */
  minCountOfCustomer: number
  duration: number
  /**
   * With 1 the duration is in minutes: the seed with a `duration` of 30 speaks of 30 minutes.
   */
  durationUnit: number
  isMustGo: boolean
  isEnabled: boolean
}

/** A target for sales, rewarded with money. */
export interface OrderTask extends Offer {
  missionRewardType: number
  /** 1 counts orders, 2 their amount, 3 their customers. */
  taskMode: number
  target: number
  rewardAmount: number
  taskConfigurations: { configurationType: number; amountOrNum: number; moreThanAmountOrNum: number; rewardAmount: number }[]
}

/** A task that a salesman has claimed. */
export interface OwnTask {
  /**
   * The id of the claim, not of the task. Requests name this one, and many claims may share a
   * `taskId`.
   */
  id: string
  taskId: string
  salesmanId: string
  /** What was done before does not count for it. */
  claimTime: string
}

/**
 * In March 2026 this gives 2026-02-01 to 2026-02-28. Such a period is over, so a task with it is
 * either completed or missed, not running.
 */
const lastMonth = () => ({
  startDate: dayjs().subtract(1, 'month').startOf('month').format(DAY),
  endDate: dayjs().subtract(1, 'month').endOf('month').format(DAY),
})
/**
 * Defaults that a seed's own fields replace, with a period of twenty days either side of today.
 * The id comes from the place in the list, so a seed put in between renumbers those after it.
 */
const offer = (kind: number, place: number) => ({ id: longId(kind, place + 1), modality: 3, startDate: inDays(-20), endDate: inDays(20), description: '' })

const managers = ['片区经理', '省区经理']
const LONG_DESCRIPTION =
  '到店后先核对陈列和库存，再了解近两周的动销情况，向店员讲解本季主推品种的卖点和联合用药。签到、签退都需在门店拍照，照片要能看清门头或货架。发现近效期商品请当天上报，由售后统一处理。'

type FieldSeed = [name: string, type: number, offeredTo: string[], particulars?: Partial<FieldTask>]

/**
 * A task with an empty `offeredTo` stands in nobody's hall; it reaches its salesmen through
 * `claims` below, which finds it by name. The names must therefore match and contain no spaces.
 */
const fieldSeeds = (): FieldSeed[] => [
  ['日常客户拜访', TaskType.visit, [], { minCount: 30, minCountOfCustomer: 10, description: LONG_DESCRIPTION }],
  ['重点门店深度拜访', TaskType.visit, ['推广经理', ...managers], {
    modality: 4, customerScopes: 2, customerIds: [1, 2, 3, 6].map(customerId), minCount: 8, minCountOfCustomer: 4, duration: 30,
    signStartDateTime: '08:00:00', signEndDateTime: '18:00:00', description: '每家门店停留不少于 30 分钟，完成一次店员培训。',
  }],
  ['核心客户周回访', TaskType.visit, ['推广经理', '片区经理', '消化经理'], {
    modality: 2, startDate: inDays(0), endDate: inDays(6), customerScopes: 4, minCount: 5, minCountOfCustomer: 3, isMustGo: false,
  }],
  ['夏季用药陈列巡检', TaskType.patrol, ['推广经理', '片区经理'], { modality: 4, minCount: 6, description: '检查肠胃类、清凉解暑类商品的陈列。' }],
  ['新品铺货拜访', TaskType.visit, [], { ...lastMonth(), minCount: 2, minCountOfCustomer: 2 }],
  ['沉睡客户唤醒', TaskType.visit, [], { ...lastMonth(), minCount: 12, minCountOfCustomer: 8, duration: 1, durationUnit: 2 }],
  ['会前邀约拜访', TaskType.visit, [], { modality: 1, customerScopes: 3, customerIds: [9, 11].map(customerId), minCountOfCustomer: 2, isEnabled: false }],
  ['本月消化坐诊', TaskType.sitting, [], { minCount: 8, description: '每次坐诊结束后，当天填报消化情况并上传处方照片。' }],
  ['上月消化坐诊', TaskType.sitting, [], { ...lastMonth(), minCount: 6, duration: 2, durationUnit: 2 }],
  ['核心门店巡检', TaskType.patrol, [], { customerScopes: 4, minCount: 10, description: LONG_DESCRIPTION }],
  ['胃病疗法专项坐诊', TaskType.sitting, ['消化经理', '片区经理'], {
    modality: 4, minCount: 4, duration: 2, durationUnit: 2, signStartDateTime: '08:00:00', signEndDateTime: '17:30:00',
  }],
]

export const fieldTasks = records(() =>
  fieldSeeds().map(([name, type, offeredTo, particulars], place): FieldTask => ({
    ...offer(53, place), name, type, offeredTo,
    customerScopes: 1, customerIds: [], minCount: 4, minCountOfCustomer: 0, duration: 0, durationUnit: 1, isMustGo: true, isEnabled: true,
    ...particulars,
  })),
)

/**
 * The optional last argument lands in the third field, not the last: `rule(2, 120_000, 50, 1_000)`
 * has 1,000 as `moreThanAmountOrNum` and 50 as `rewardAmount`.
 */
const rule = (configurationType: number, amountOrNum: number, rewardAmount: number, moreThanAmountOrNum = 0) =>
  ({ configurationType, amountOrNum, moreThanAmountOrNum, rewardAmount })

/**
 * Besides its target and reward a seed must bring only a name; `offer` supplies the rest.
 */
const orderSeeds = (): (Omit<OrderTask, keyof Offer> & Pick<Offer, 'name'> & Partial<Offer>)[] => [
  {
    name: '本月订单冲刺', missionRewardType: 5, taskMode: 2, target: 100_000, rewardAmount: 200,
    taskConfigurations: [rule(1, 100_000, 200), rule(2, 120_000, 50, 1_000)], description: '按已付款订单的实付金额计算，退款的订单不计入。',
  },
  { name: '新客首单奖励', missionRewardType: 1, taskMode: 1, target: 1, rewardAmount: 30, taskConfigurations: [rule(1, 1, 30)], modality: 4 },
  { name: '上月客户开单', missionRewardType: 4, taskMode: 3, target: 20, rewardAmount: 300, taskConfigurations: [rule(1, 20, 300)], ...lastMonth() },
  {
    name: '复购二单奖励', missionRewardType: 2, taskMode: 1, target: 5, rewardAmount: 100, modality: 2, offeredTo: ['推广经理'],
    taskConfigurations: [rule(1, 5, 100), rule(3, 5, 30, 2)], description: '首单后 30 天内再次下单的客户，每家计一单。',
  },
  { name: '活跃客户奖励', missionRewardType: 4, taskMode: 3, target: 15, rewardAmount: 260, taskConfigurations: [rule(1, 15, 260)], offeredTo: ['推广经理'] },
]

/**
 * Kind 54 keeps these ids apart from the field tasks' 53, so an id from one list finds nothing in
 * the other.
 */
export const orderTasks = records(() => orderSeeds().map((seed, place): OrderTask => ({ ...offer(54, place), offeredTo: [], ...seed })))

const allTasks = (): Offer[] => [...orderTasks.current, ...fieldTasks.current]

/** Numbered from 1 in this order; messages know the first two by their numbers. */
const claims: [salesman: string, tasks: string][] = [
  ['李晓梅', '本月订单冲刺 新客首单奖励 上月客户开单 日常客户拜访 新品铺货拜访 沉睡客户唤醒 会前邀约拜访'],
  ['王建国', '日常客户拜访 核心门店巡检'],
  ['孙丽华', '本月消化坐诊 上月消化坐诊 核心门店巡检'],
]

/**
 * The claims are numbered straight through: 1 to 7, 8 and 9, then 10 to 12 for the three salesmen.
 * Each is dated to the first moment of its task's period, so that everything done within it
 * counts.
 */
export const ownTasks = records(() =>
  claims
    .flatMap(([salesman, names]) => names.split(' ').map(name => [salesmanNamed(salesman).id, allTasks().find(task => task.name === name)!] as const))
    .map(([salesmanId, task], place): OwnTask => ({ id: longId(83, place + 1), taskId: task.id, salesmanId, claimTime: `${task.startDate} 00:00:00` })),
)

export const hasClaimed = (user: Salesman, { id }: Offer) => ownTasks.current.some(({ taskId, salesmanId }) => taskId === id && salesmanId === user.id)

/**
 * What he has claimed already stays in the list; `hasClaimed` tells it apart.
 */
export const hallOf = <T extends Offer>(user: Salesman, tasks: T[]) => tasks.filter(task => task.offeredTo.includes(user.postName) && !hasEnded(task))

/**
 * The task may be undefined, so that a caller can hand over the result of a search as it is. That
 * is checked first, since `hasClaimed` reads the task's id.
 */
export function claim(user: Salesman, task?: Offer) {
  if (!task) throw new Refusal('任务不存在或已结束')
  if (hasClaimed(user, task)) throw new Refusal('您已领取过该任务')
  // Claims are not removed, so the length gives the next free number: after the twelve seeds it is
  // 13.
  ownTasks.current.unshift({ id: longId(83, ownTasks.current.length + 1), taskId: task.id, salesmanId: user.id, claimTime: now() })
}

/**
 * The last day still counts: a task that ends today has not ended.
 */
export const hasEnded = ({ endDate }: Offer) => endDate < inDays(0)
export const liesInPeriod = ({ startDate, endDate }: Pick<Offer, 'startDate' | 'endDate'>, day: string) => startDate <= day && day <= endDate

/**
 * Undefined for an order task, which is how `ownTasksOf` leaves claims of those out.
 */
const fieldTaskById = (id: string) => fieldTasks.current.find(task => task.id === id)

/** Of an own field task. */
export const taskOf = ({ taskId }: OwnTask) => fieldTaskById(taskId)!

/** His field tasks of one `TaskType`, or of all. */
export const ownTasksOf = (user: Salesman, type?: number) =>
  ownTasks.current.filter(own => own.salesmanId === user.id && fieldTaskById(own.taskId) && (!type || taskOf(own).type === type))

/** For a request that names a field task of his. */
export function needOwnTask(id: unknown, user: Salesman): OwnTask {
  // A claim of somebody else's or of an order task is refused like an unknown id.
  const own = ownTasksOf(user).find(one => one.id === id)
  if (!own) throw new Refusal('任务不存在')
  return own
}

/** For seeds. */
export const ownTaskNamed = (salesman: string, name: string) => ownTasksOf(salesmanNamed(salesman)).find(own => taskOf(own).name === name)!

/**
 * The scope decides, not the list: with scope 2 and customers 1, 2, 3 and 6, customer 3 is
 * admitted and 4 is not, core or otherwise.
 */
export function admits(own: OwnTask, { id, isCore }: Customer) {
  const { customerScopes, customerIds } = taskOf(own)
  return customerScopes === 1 || (customerScopes === 4 ? isCore : customerIds.includes(id))
}

/**
 * Disabled customers are left out whatever the scope.
 */
export const customersOfTask = (own: OwnTask) => customersOf(salesmanById(own.salesmanId)!).filter(customer => customer.isEnable && admits(own, customer))

type Counter = (own: OwnTask) => number
/**
 * One entry per `TaskType`; registering a type again replaces its counters.
 */
const counters = new Map<number, { executions: Counter; customers?: Counter }>()

/** The store that holds what is done for a type of task says how much of it counts. */
export const countExecutions = (type: number, executions: Counter, customers?: Counter) => void counters.set(type, { executions, customers })

function progressOf(own: OwnTask) {
  // Until a store has registered counters for the type, both counts are 0.
  const counter = counters.get(taskOf(own).type)
  return { validExecutionCount: counter?.executions(own) ?? 0, validCustomerCount: counter?.customers?.(own) ?? 0 }
}

export function statusOf(own: OwnTask): number {
  const task = taskOf(own)
  const { validExecutionCount, validCustomerCount } = progressOf(own)
  // Both minimums must be met: 30 visits to 9 customers don't complete a task that asks for 30 and
  // 10. This comes before the look at the end date, so that a task completed in time doesn't turn
  // into a missed one when its period is over.
  if (validExecutionCount >= task.minCount && validCustomerCount >= task.minCountOfCustomer) return TaskStatus.completed
  return hasEnded(task) ? TaskStatus.missed : TaskStatus.running
}

/** A field task without what the server keeps to itself. */
export const factsOf = ({ offeredTo: _, customerIds: __, ...facts }: FieldTask) => facts

/** An own field task as lists and heads show it. */
export const taskRowOf = (own: OwnTask) => ({ ...factsOf(taskOf(own)), id: own.id, taskId: own.taskId, ...progressOf(own), taskCompleteStatus: statusOf(own) })
