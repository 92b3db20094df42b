import type { PageRequest } from '@/core/screen/usePagedList'
import type { SignRecord } from '@/features/visits/records'

export const TaskType = { sitting: 1, patrol: 2 } as const
export type TaskType = (typeof TaskType)[keyof typeof TaskType]

export const PlanType = { task: 1, personal: 2 } as const
export type PlanType = (typeof PlanType)[keyof typeof PlanType]

/** `signInStatusOfFeature`: where the plan's day stands. */
export const PlanDay = { ended: 1, toCome: 2, current: 3 } as const

/** `signInStatus`: how far the salesman has come on that day. */
export const SignState = { none: 0, signedIn: 1, signedOut: 2, reported: 99 } as const

export const QueryDateType = { today: 0, month: 1, custom: 2 } as const

export interface PlanStates {
  signInStatusOfFeature: number
  signInStatus: number
}

/** What a plan's detail makes of the two. */
export type PlanTag = '已结束' | '进行中' | '已完成'

export interface PlanCustomer {
  customerId: string
  customerName?: string | null
}

/** One stay at one customer on one day. In a list its times are those of the day; in a detail they have the date before them. */
export interface Plan extends PlanStates, PlanCustomer {
  id: string
  /** For a task plan: the salesman's own task. */
  executiveTaskId?: string | null
  startTime: string
  endTime: string
}

export interface PlanRow extends Plan {
  planType: PlanType
  taskId?: string | null
  week: string
  day: number | string
  month: number | string
}

/** A task that the salesman holds. `id` is his own copy, `taskId` what was offered to all. */
export interface TaskRow {
  id: string
  taskId: string
  name: string
  taskCompleteStatus: number
  modality: number
  startDate: string
  endDate: string
  customerScopes: number
  validExecutionCount: number
  minCount: number
}

/** A task of sittings or patrols, whole. */
export interface TaskInfo extends TaskRow {
  /** The hours of each day in which he may sign in. */
  signStartDateTime?: string | null
  signEndDateTime?: string | null
  /** The least length of a stay; any when empty or 0. */
  duration?: number | null
  durationUnit?: number | null
  description?: string | null
  signDateList?: (string | { day: string })[] | null
}

export interface TherapyCount {
  therapyName: string
  prescriptionCount: number
}

/** What was done at one customer on one day of a task. */
export interface TaskDay {
  customerName?: string | null
  /** Each visit with its signs. */
  signInRecordList?: SignRecord[][] | null
  medicalizeDetail?: { therapies?: TherapyCount[] | null; images?: string[] | null } | null
}

/** What the editor holds. The times are written "2026/03/05 09:30". */
export interface PlanEntries extends PlanCustomer {
  startTime: string
  endTime: string
}

export interface PlanBody extends PlanEntries {
  id?: string
  taskId?: string | 0
  executiveTaskId?: string
  planType?: PlanType
  taskType: TaskType
}

export interface PlanOrder {
  orderId: string
  customerName: string
  orderNo: string
  paidAmount: number
  paymentTime: string
}

/** A row of the picker of a plan's customer. */
export interface CandidateCustomer extends PlanCustomer {
  enable: boolean
  salesmanName?: string | null
  address?: string | null
}

export type CandidateQuery = PageRequest & { customerName: string; isEnable?: boolean }
