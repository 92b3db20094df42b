import type { SignRecord } from '@/features/visits/records'
import type { Plan, PlanCustomer, TaskRow } from '../plans/records'

/** A task of sittings or patrols, whole. */
export interface SittingTaskInfo extends TaskRow {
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

export interface DigestedGoods {
  commodityName: string
  planCommodityCount: number
}

/** What was done at one customer on one day of a task. */
export interface TaskDay {
  customerName?: string | null
  /** Each visit with its signs. */
  signInRecordList?: SignRecord[][] | null
  medicalizeDetail?: { therapies?: TherapyCount[] | null; images?: string[] | null } | null
}

export interface SittingDetail extends Plan {
  signInItem?: SignRecord[][] | null
  medicalizeDetail?: { medicalizeTherapy?: TherapyCount[] | null; images?: string[] | null } | null
}

export interface SittingCustomer extends PlanCustomer {
  isEnabled: boolean
  salesmanName?: string | null
  address?: string | null
}
