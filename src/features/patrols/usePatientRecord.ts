import { computed } from 'vue'
import { confirmed, type ApiResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'

/** The read side may lag behind a write. */
const LAG_MS = 1_000

/** A screening or a recheck card. `shown` is what the opener knew of it, and over that its `detail` once it is there. */
export function usePatientRecord<T extends object>(given: T, load: () => Promise<ApiResult<Partial<T> | null>>) {
  const detail = useRecord(() => load().then(confirmed))
  // Also when the page is left meanwhile: the list below a card takes its count from this load.
  useHost().on('fieldworkChanged', () => void setTimeout(detail.reload, LAG_MS))
  return { detail, shown: computed((): T => ({ ...given, ...detail.data })) }
}
