/*
 * Describes older answers with capitalised keys and turns the customers among them into the
 * checklist's own shapes. `olderCandidatesOf` goes through the sections and gives each customer to
 * `candidateOf`, so that one checklist can show old and new answers alike. Group customers and
 * pending decisions have only their types here.
 */
import type { Candidate, Candidates } from '../members/checklist'

export interface OlderCustomer {
  Id: string
  CustomerName: string
  Address?: string | null
  Contact?: string | null
  Phone?: string | null
  /** He holds the variety that was asked about. */
  IsPicked?: boolean | null
  IsJoinOther?: boolean | null
}

export interface OlderPinyinAnswer {
  CustomerList?: { PinYinTitle: string; OutCustomerInfoPinYinDtoList?: OlderCustomer[] | null }[] | null
  AreaList?: { AreaId: string; AreaName: string; TowrnAreaList?: { AreaName: string }[] | null }[] | null
}

export interface GroupCustomer {
  Name: string
  Address?: string | null
  Phone?: string | null
}

/** A right that is up for release or, with `conflictCustomers`, a variety that several members claim. */
export interface PendingDecision {
  commodityId: string
  commodityName: string
  controlGroupId: string
  controlGroupName?: string | null
  conflictCustomers?: { customerId: string; customerName: string }[] | null
}

export interface PendingFilter {
  /** 0 all, 1 releases, 2 conflicts. */
  controlType?: number
  customerName?: string
  controlGroupName?: string
}

/**
 * Sets no `isLocked`, so the checklist, which refuses locked rows only, lets all of these be
 * ticked.
 */
export const candidateOf = ({ Id, CustomerName, Contact, Phone, Address, IsPicked }: OlderCustomer): Candidate =>
  ({ id: Id, customerName: CustomerName, contact: Contact, phone: Phone, address: Address, isPicked: IsPicked })

/**
 * A null answer gives no sections and no districts, and a section without customers keeps its
 * initial with an empty list. A district without towns gets `towns` undefined, not an empty list.
 */
export const olderCandidatesOf = (answer: OlderPinyinAnswer | null): Candidates => ({
  sections: (answer?.CustomerList ?? []).map(one => ({ initial: one.PinYinTitle, rows: (one.OutCustomerInfoPinYinDtoList ?? []).map(candidateOf) })),
  districts: (answer?.AreaList ?? []).map(one => ({ areaId: one.AreaId, areaName: one.AreaName, towns: one.TowrnAreaList?.map(town => town.AreaName) })),
})
