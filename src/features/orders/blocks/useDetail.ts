import { confirmed, explained, type ApiResult } from '@/core/requests/results'
import { useLeaveOnFailure } from '@/core/screen/useLeaveOnFailure'
import { useRecord, type LoadedRecord } from '@/core/screen/useRecord'

/** The record of a detail. If there is none to show, the user is told why and taken back. */
export function useDetail<T>(load: () => Promise<ApiResult<T | null>>): LoadedRecord<T> {
  const record = useRecord<T>(() => load().then(confirmed).then(explained()), 'detail')
  useLeaveOnFailure(record)
  return record
}
