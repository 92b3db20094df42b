import { reactive, ref, toRefs } from 'vue'
import { confirmed, explained, type ApiResult } from '@/core/requests/results'
import { useLeaveOnFailure } from '@/core/screen/useLeaveOnFailure'
import { useRecord, type LoadedRecord } from '@/core/screen/useRecord'

/** What is shown may have changed, and the news is on its way or has not come. */
export type Renewal = 'loading' | 'failed'

/** The record of a detail. Where there is none to show, the user is told why and taken back. */
export function useDetail<T>(load: () => Promise<ApiResult<T | null>>): LoadedRecord<T> & { readonly renewal?: Renewal } {
  const record = useRecord<T>(() => load().then(confirmed).then(explained()))
  const renewal = ref<Renewal>()
  let newest = 0
  useLeaveOnFailure(record)
  return reactive({ ...toRefs(record), renewal, reload, reloadInPlace })

  function reload() {
    newest++
    renewal.value = undefined
    return record.reload()
  }

  async function reloadInPlace() {
    const turn = ++newest
    renewal.value = 'loading'
    const hasCome = await record.reloadInPlace()
    if (turn === newest) renewal.value = hasCome ? undefined : 'failed'
    return hasCome
  }
}
