import { computed, ref } from 'vue'
import { confirmed, type ApiResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'
import { readsCatchUp } from '@/core/screen/useUpToDate'

/**
 * A screening or a recheck card. `shown` is what the opener knew of it, and over that the `detail` once it is there. It
 * `isOutdated` after a write, until the detail has come anew.
 */
export function usePatientRecord<T extends object>(given: T, load: () => Promise<ApiResult<Partial<T> | null>>) {
  const isOutdated = ref(false)
  const detail = useRecord(async () => {
    const answer = confirmed(await load())
    if (answer.success) isOutdated.value = false
    return answer
  })

  useHost().on('fieldworkChanged', async () => {
    isOutdated.value = true
    await readsCatchUp()
    // It is loaded also when the page was left meanwhile: the list below a card takes its count from that.
    void detail.reload()
  })
  return { detail, shown: computed((): T => ({ ...given, ...detail.data })), isOutdated }
}
