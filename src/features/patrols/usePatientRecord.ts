import { computed, ref, shallowRef, watch } from 'vue'
import { confirmed, type ApiResult } from '@/core/requests/results'
import { pause } from '@/core/screen/pause'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'

/** The read side may lag behind a write. */
const LAG_MS = 1_000

/**
 * A screening or a recheck card. `shown` is what the opener knew of it, and over that the last `detail` that came. After a
 * write the detail starts empty: the old one would lack the new test, or offer the binding that was just made.
 */
export function usePatientRecord<T extends object>(given: T, load: () => Promise<ApiResult<Partial<T> | null>>) {
  const writes = ref(0)
  let lag: Promise<void> | undefined
  // It is loaded also when the page is left meanwhile: the list below a card takes its count from that.
  const detail = useRecord(() => writes.value, async () => confirmed(await (lag ? lag.then(load) : load())))
  const last = shallowRef<Partial<T>>()
  watch(() => detail.data, data => data && (last.value = data))

  useHost().on('fieldworkChanged', () => {
    lag = pause(LAG_MS)
    writes.value++
  })
  return { detail, shown: computed((): T => ({ ...given, ...last.value })), isOutdated: computed(() => writes.value > 0 && !detail.data) }
}
