/*
 * Shapes of the sitting data: goods with their counts, a plan extended with its sign records and
 * report, and a customer extended with state and address.
 */
import type { SignRecord } from '@/features/visits/records'
import type { Plan, PlanCustomer, TherapyCount } from '../plans/records'

export interface DigestedGoods {
  commodityName: string
  planCommodityCount: number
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
