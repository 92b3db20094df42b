/** A control group (专销组) that a store may join. */
export interface JoinableControlGroup {
  id: string
  name: string
  customerCount: number
  address?: string | null
}

/** The groups of one initial. This service writes the address with a capital. */
export interface GroupSection {
  firstLetter: string
  list: (Omit<JoinableControlGroup, 'address'> & { Address?: string | null })[]
}
