import { expiringStorage } from '@/core/session/session'
import { pickedAddressId } from '../addresses/picked'
import type { ReprintApplication } from '../reprints/records'

const KEY = 'checkedListSet'

/** The mail order that is being put together. It is stored, since its confirmation is made afresh behind the addresses. */
export const mailing = {
  applications(): ReprintApplication[] {
    const kept = expiringStorage.get(KEY)
    return Array.isArray(kept) ? (kept as ReprintApplication[]) : []
  },
  keep: (applications: readonly ReprintApplication[]) => expiringStorage.set(KEY, applications),
  clear() {
    expiringStorage.set(KEY, '')
    pickedAddressId.set('')
  },
}
