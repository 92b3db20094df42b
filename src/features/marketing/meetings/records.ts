import type { ShortCustomer } from '@/features/customers/records'
import type { TherapyConfig } from '@/features/sittings/therapy/catalogue'

/** The server's word alone: it is never worked out from the times. */
export const ConferenceState = { notStarted: 1, running: 2, ended: 3 } as const
export type ConferenceState = (typeof ConferenceState)[keyof typeof ConferenceState]

interface ConferenceFacts {
  id: string
  academicConferenceName: string
  address?: string | null
  startTime?: string | null
  endTime?: string | null
  createTime?: string | null
  /** The speaker. */
  digestionManagerName?: string | null
}

export interface AcademicConferenceSummary extends ConferenceFacts {
  customerNumb?: number | null
  salemanIds?: string[] | null
}

export interface AcademicConference extends ConferenceFacts {
  state: ConferenceState
  city?: string | null
  longitude?: number | null
  latitude?: number | null
  digestionManagerId?: string | null
  digestionManagerPhone?: string | null
  therapyConfigIds?: string[] | null
  /** The first is the subject. */
  therapyConfigs?: TherapyConfig[] | null
  /** The promotion managers, and whoever created it. */
  salesmanIds?: string[] | null
  customerIds?: string[] | null
}

/** What is saved. For a stored meeting, all other fields are sent back as they came. */
export interface ConferenceForm {
  id?: string
  academicConferenceName: string
  city: string | null
  address: string | null
  startTime: string | null
  endTime: string | null
  longitude: number | '' | null
  latitude: number | '' | null
  digestionManagerId: string | null
  therapyConfigIds: string[]
  customerIds: string[]
  /** How many customers, as the form shows it. While it is empty they are still to be chosen. */
  peopleNum: string | null
  salesmanIds: string[]
  /** The same of the managers. */
  popuManagerNum: string | null
}

export type MeetingWindow = Pick<ConferenceForm, 'id' | 'startTime' | 'endTime'>

export interface ConferenceCustomer extends ShortCustomer {
  customerId: string
}

export interface Attendee extends ConferenceCustomer {
  /** The id of the attendance, not of the customer. */
  id: string
}

export interface ConferenceManager {
  id: string
  salesmanName: string
  phone?: string | null
  /** His department, from the region down. */
  fullName?: string | null
}

export interface ConferenceOrder {
  id: string
  customerName: string
  orderNo: string
  paidAmount?: number | null
  refundAmount?: number | null
  paymentTime?: string | null
}
