import type { ApiResult } from '@/core/requests/results'
import type { PageRequest } from '@/core/screen/usePagedList'
import type { ConferenceManager } from '../records'

export interface OfferedManager extends ConferenceManager {
  /** The meeting's own manager, who isn't in the count of the free ones. If he turns out to be free too, that row takes his place. */
  isUncounted?: boolean
}

/** A page of the free managers behind the meeting's own. Whether more follow goes by the free ones alone. */
export function behindOwn(own: readonly ConferenceManager[], free: ApiResult<ConferenceManager[] | null>, { pageIndex, pageSize }: PageRequest) {
  if (!free.success) return free
  const rows = free.data ?? []
  const data: OfferedManager[] = [...own.map(manager => ({ ...manager, isUncounted: true })), ...rows]
  return { ...free, data, hasNext: free.count ? rows.length > 0 && pageIndex * pageSize < free.count : rows.length >= pageSize }
}

export const totalOf = ({ rows, count = 0 }: { rows: readonly OfferedManager[]; count?: number }) => count + rows.filter(row => row.isUncounted).length
