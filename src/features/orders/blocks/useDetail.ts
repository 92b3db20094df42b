import { explain, failed, type ApiResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/host'
import { useLater } from '@/core/screen/useLater'
import { useRecord, type LoadedRecord } from '@/core/screen/useRecord'

const LEAVES_AFTER_MS = 1_500

/** The record of a detail. Where there is none to show, the user is told why and taken back. */
export function useDetail<T>(load: () => Promise<ApiResult<T | null>>): LoadedRecord<T> {
  const host = useHost()
  const later = useLater()
  const record = useRecord<T>(async () => {
    const answer = await load()
    if (answer.success && answer.data) return { ...answer, data: answer.data }
    const failure = answer.success ? failed(answer.msg) : answer
    explain(failure)
    later(() => record.state === 'failed' && host.back(), LEAVES_AFTER_MS)
    return failure
  })
  return record
}
