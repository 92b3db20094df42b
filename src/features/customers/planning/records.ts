export interface PlanningCustomer {
  customerId: string
  customerName: string
  address?: string | null
  latelyOrderDate?: string | null
}

/** A customer who is offered for overall planning. */
export interface PlanningCandidate {
  customerId: string
  customerName: string
  contact?: string | null
  phone?: string | null
  address?: string | null
  /** He is in it already. */
  isOverallPlanningCustome: boolean
}

export interface CandidateGroup {
  pinYinTitle: string
  customerInfoPinYinOutList: PlanningCandidate[] | null
}
