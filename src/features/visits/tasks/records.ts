import type { Stay } from '../records'

/** A task of visits that the salesman holds. */
export interface VisitTask extends Stay {
  id: string
  name?: string | null
  taskCompleteStatus?: number | null
  modality?: number | null
  startDate?: string | null
  endDate?: string | null
  isLimitSignTime?: boolean | null
  signStartDateTime?: string | null
  signEndDateTime?: string | null
  customerScopes?: number | null
  description?: string | null
  /** What counts so far, and what is asked for. */
  validExecutionCount?: number | null
  maxExecutionCount?: number | null
  validCustomerCount?: number | null
  maxCustomerCount?: number | null
  /** In the detail alone: the days with visits. */
  signDateList?: (string | { day: string })[] | null
}

export interface FlatVisit {
  isSignedIn?: boolean | null
  signInTime?: string | null
  signInAddress?: string | null
  signInAttachmentFileList?: string[] | null
  isSignedOut?: boolean | null
  signOutTime?: string | null
  signOutAddress?: string | null
  signOutAttachmentFiles?: string[] | null
}

export interface DayRecord {
  customerId: string
  customerName: string
  signInRecordList?: FlatVisit[] | null
}

export interface VisitTaskCustomer {
  /** The customer's own. */
  id: string
  customerName: string
  address?: string | null
  /** Metres from the position that was sent. */
  length?: number | null
  /** He has signed in today, and not yet out. */
  todayIsSigned?: boolean | null
  signedCount?: number | null
}
