import type { RegionalAreaCustomer, RegionalAreaInfo, SelectableVariety } from '../records'

/** A row of a detail: a customer who holds its variety, or a variety that its customer holds. */
export type Held = { id: string; isLocked: boolean } & ({ customer: RegionalAreaCustomer } | { variety: SelectableVariety })

/** Rows that can be released together: those of one district, or all of an older detail. */
export interface Shelf {
  district?: RegionalAreaInfo
  rows: readonly Held[]
}

/** What is ticked, in the order of the taps. One customer or variety may stand in several districts, so the ids mean nothing without theirs. */
export interface Choice extends Shelf {
  ids: readonly string[]
}

export const NOTHING: Choice = { rows: [], ids: [] }

const isOn = (choice: Choice, { district }: Shelf) => choice.district?.areaId === district?.areaId

export const isTicked = (choice: Choice, shelf: Shelf, { id }: Held) => isOn(choice, shelf) && choice.ids.includes(id)

/** A release is of one district: another is refused until the last tick is taken back. */
export function afterTap(choice: Choice, shelf: Shelf, row: Held): Choice | 'refused' {
  if (row.isLocked) return choice
  if (choice.ids.length && !isOn(choice, shelf)) return 'refused'
  const ids = choice.ids.includes(row.id) ? choice.ids.filter(id => id !== row.id) : [...choice.ids, row.id]
  return ids.length ? { ...shelf, ids } : NOTHING
}

/** What has been ticked since a release was sent. */
export function without(choice: Choice, sent: Choice): Choice {
  const ids = isOn(choice, sent) ? choice.ids.filter(id => !sent.ids.includes(id)) : choice.ids
  return ids.length ? { ...choice, ids } : NOTHING
}

export const idsInListOrder = ({ rows, ids }: Choice) => rows.map(({ id }) => id).filter(id => ids.includes(id))

/** The server takes the district's own record back, with all its rows in it and the chosen ones marked. */
export const withRows = (district: RegionalAreaInfo, key: 'customerList' | 'commodityList', { rows, ids }: Choice): RegionalAreaInfo =>
  ({ ...district, [key]: rows.map(row => ({ ...('customer' in row ? row.customer : row.variety), isSelect: ids.includes(row.id) })) })
