import type { Stay } from '../records'

/** What a salesman does at a store, and its word in the texts. */
export const visitWords = { bf: '拜访', xh: '坐诊', xj: '巡检' }
export type VisitType = keyof typeof visitWords

/** What is signed: a visit's row, or the plan of a sitting or a patrol. */
export interface CustomerItem {
  type: VisitType
  customerId: string
  /** 1 signs in, 2 signs out. */
  signType: 1 | 2
  medicalizeId: string
  /** For visits, the task that they belong to. */
  taskId?: string
}

/** The rules of one sign. */
export interface SignInfo extends Stay {
  customerName?: string | null
  /** The day's window for signing in, as times of day; none without a start. */
  signStartDateTime?: string | null
  signEndDateTime?: string | null
  /** When he signed in today. */
  signTime?: string | null
  /** False: he may sign from anywhere. */
  isMustGo?: boolean | null
}

export interface RangeData {
  /** Metres around the store; 0 for no rule. */
  range?: number | string | null
}

export interface Sign {
  medicalizeId: string
  signType: 1 | 2
  address: string
  longitude: number
  latitude: number
  imgUrl: string
}
