import type { CandidateQuery, Plan, PlanCustomer, PlanType } from '@/features/sittings/plans/records'

export interface PatrolPlan extends Plan {
  createTime?: string | null
}

/** What the editor is opened with, and sends along as it is. */
export interface PlanOpening {
  planType: PlanType
  /** The plan that is edited. */
  id?: string
  taskId?: string
  executiveTaskId?: string
}

export interface PatrolCustomer extends PlanCustomer {
  address?: string | null
  isEnable: boolean
}

export type CustomerQuery = CandidateQuery & Omit<PlanOpening, 'id'>
