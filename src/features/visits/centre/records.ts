import type { Host } from '@/core/screen/host'
import type { Stay } from '../records'

/** Sales targets that are rewarded with money, and duties in the field. */
export type TaskKind = 'order' | 'attendance'
/** The hall of what is offered, and the salesman's own. */
export type TaskTab = 'missionCenter' | 'myMission'

export interface RewardRule {
  /** 1 a reward for reaching the threshold, 2 one for each step above it, 3 one for exceeding it. */
  configurationType: number
  amountOrNum: number
  moreThanAmountOrNum?: number | null
  rewardAmount: number
}

interface OrderFacts {
  missionRewardType: number
  missionRewardTypeTxt: string
  taskForm: number
  taskInfoStartTime: string
  taskInfoEndTime: string
  myTaskStatus: number
  /** What it counts: see `taskModeEnum`. */
  taskMode: number
  completedQuantity: number
  /** What is still missing. */
  diffAmountOrNum: number
  /** The reward so far, of `rewardAmount`. */
  preTaxAmount: number
  rewardAmount: number
  taskConfigurations: RewardRule[]
}

interface AttendanceFacts {
  /** See `attendanceTypeMap`. */
  type: number
  typeTxt: string
  modality: number
  startDate: string
  endDate: string
  status: number
  /** False once it was stopped. */
  isEnabled: boolean
  minCount: number
  validExecutionCount: number
  minCountOfCustomer: number
  validCustomerCount: number
  isMustGo: boolean
}

type Some<T> = { [K in keyof T]?: T[K] | null }

/** A task of either kind; it has the facts of its own. */
export interface Task extends Some<OrderFacts>, Some<AttendanceFacts>, Stay {
  /** In the hall that of the offer; among his own, that of his claim. */
  id: string
  name?: string | null
  description?: string | null
  /** In the hall: he has claimed it. */
  isGetTask?: boolean | null
}

export interface TaskRow {
  kind: TaskKind
  task: Task
}

export interface OwnCounts {
  onGoingQty?: number | null
  completeQty?: number | null
  unfinishedQty?: number | null
}

/** A paid order that counts for an order task. */
export interface Completion {
  orderNo: string
  customerName: string
  paymentTime: string
  totalPaidAmount: number
  rewardAmount?: number | null
}

export const VISIT = 3

interface AttendanceType {
  short: string
  long: string
  /** Leads to where a task of it is done. */
  operation: { text: string; open: (host: Host, task: Task) => void }
  /** Leads to where it is looked back on. */
  openRecord: (host: Host, task: Task) => void
}

export const attendanceTypeMap: Record<number, AttendanceType> = {
  1: {
    short: '坐诊',
    long: '消化坐诊任务',
    operation: { text: '去坐诊', open: host => host.open('MyVisit') },
    openRecord: (host, { id }) => host.open('TaskDetail', { id }),
  },
  2: {
    short: '巡检',
    long: '巡检任务',
    operation: { text: '去巡检', open: host => host.open('PatrolSchemeList') },
    openRecord: (host, { id }) => host.open('PatrolTaskDetail', { id }),
  },
  [VISIT]: {
    short: '拜访',
    long: '拜访任务',
    operation: { text: '去拜访', open: (host, { id }) => host.open('ChooseVisitCustomer', { id }) },
    openRecord: (host, info) => host.open('VisitTaskDetail', { info }),
  },
}

export const taskModeEnum: Record<number, { text: string; prefix: string; unit: string; cardUnit: string }> = {
  1: { text: '订单数', prefix: '', unit: '单', cardUnit: '单' },
  2: { text: '订单金额', prefix: '¥', unit: '元', cardUnit: '' },
  3: { text: '下单客户数', prefix: '', unit: '家', cardUnit: '人' },
}

export const configTypeEnum: Record<number, { before: string; after: string; step?: string }> = {
  1: { before: '达', after: '' },
  2: { before: '', after: '以上', step: '每增加' },
  3: { before: '达', after: '', step: '超过' },
}

export const rewardTypes = ['首单奖励', '二单奖励', '三单奖励', '客户奖励', '订单奖励'].map((text, place) => ({ text, value: place + 1 }))
