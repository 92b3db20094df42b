/*
 * Loads the colleagues to whom something can be handed over, and brings two different server
 * answers into one form of cards and initialled groups. Each source is made for a host, and then
 * takes a name and asks the server anew. The transfer's list is split into cards and groups, and a
 * variant of it leaves the cards out; the registration's list has groups only.
 */
import { read } from '@/core/requests/endpoints'
import { mapResult, type ApiResult } from '@/core/requests/results'
import type { Host } from '@/core/screen/host'
import type { Colleague } from '../records'

export interface Colleagues {
  /** The 店小二 accounts, where they stand apart as cards. */
  cards: Colleague[]
  groups: { initial: string; rows: Colleague[] }[]
}

/** Loads the salesmen whose names contain a text. */
export type ColleagueSource = (name: string) => Promise<ApiResult<Colleagues>>

/**
 * The `initial` of the group that `forTransfer` takes out of the list and shows as cards.
 */
const KEEPERS = 'DXE'

const SELECT_LIST = read<{ salesmanName: string }, { initial: string; salesmanSelectList?: Colleague[] | null }[] | null>('/query/person/salesman/select-list')

export const forTransfer = (host: Host): ColleagueSource => async salesmanName =>
  mapResult(await host.ask(SELECT_LIST, { salesmanName }), answer => {
    // A null answer gives no groups, and a group with a null list stays, with no rows.
    const groups = (answer ?? []).map(({ initial, salesmanSelectList }) => ({ initial, rows: salesmanSelectList ?? [] }))
    return { cards: groups.find(({ initial }) => initial === KEEPERS)?.rows ?? [], groups: groups.filter(({ initial }) => initial !== KEEPERS) }
  })

/**
 * The 店小二 accounts are dropped here, not moved into a group: `forTransfer` has already taken them
 * out of `groups`.
 */
export const withoutKeepers = (host: Host): ColleagueSource => async name =>
  mapResult(await forTransfer(host)(name), ({ groups }) => ({ cards: [], groups }))

interface RegistrationRow {
  salesManId: string
  salesManName: string
  phone?: string | null
  departmentName?: string | null
}

const CUSTOMER_REGISTER_NEW_SALESMAN = read<
  { id: string; name: string },
  { bartenders?: RegistrationRow[] | null; customer?: { pinYinFirst: string; salesManDetails?: RegistrationRow[] | null }[] | null } | null
>('/query/person/processaudit/customer-regist-new-salesman')

const groupOf = (initial: string, rows: RegistrationRow[]) => ({
  initial,
  rows: rows.map(({ salesManId, salesManName, phone, departmentName }) => ({ id: salesManId, salesmanName: salesManName, phone, areaName: departmentName })),
})

/**
 * The bartenders come first under "#", and that group is left out when there are none. A customer
 * group without salesmen keeps its initial.
 */
export const forRegistration = (host: Host, id: string): ColleagueSource => async name =>
  mapResult(await host.ask(CUSTOMER_REGISTER_NEW_SALESMAN, { id, name }), answer => ({
    cards: [],
    groups: [
      ...(answer?.bartenders?.length ? [groupOf('#', answer.bartenders)] : []),
      ...(answer?.customer ?? []).map(({ pinYinFirst, salesManDetails }) => groupOf(pinYinFirst, salesManDetails ?? [])),
    ],
  }))
