import { pickedAddressId } from '../addresses/picked'
import type { ReprintApplication } from '../reprints/records'

const KEY = 'checkedListSet'

/** The mail order that is being put together. It is stored, since its confirmation is made afresh behind the addresses. */
export const mailing = {
  applications(): ReprintApplication[] {
    try {
      return JSON.parse(localStorage.getItem(KEY) || '[]') as ReprintApplication[]
    } catch {
      return []
    }
  },
  keep: (applications: readonly ReprintApplication[]) => localStorage.setItem(KEY, JSON.stringify(applications)),
  clear() {
    localStorage.setItem(KEY, '')
    pickedAddressId.set('')
  },
}
