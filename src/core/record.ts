import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { useIsThere } from './action'
import type { ApiResult } from './results'

export type LoadState = 'loading' | 'ready' | 'failed'

export interface LoadedRecord<T> {
  readonly data: Readonly<Ref<T | undefined>>
  readonly state: Readonly<Ref<LoadState>>
  /** Why the last load failed. */
  readonly reason: Readonly<Ref<string>>
  reload: () => Promise<void>
}

/**
 * A record from the server. It loads when its key changes and is empty until the new one is there; of several loads only
 * the newest counts. A reload keeps what is shown until the answer comes.
 */
export function useRecord<T, K = void>(key: () => K, load: (key: K) => Promise<ApiResult<T>>): LoadedRecord<T> {
  const data = shallowRef<T>()
  const failure = ref<string>()
  const isThere = useIsThere()
  let newest = 0

  watch(key, () => {
    data.value = undefined
    void reload()
  })
  void reload()

  const state = computed<LoadState>(() => (data.value !== undefined ? 'ready' : failure.value !== undefined ? 'failed' : 'loading'))
  return { data, state, reason: computed(() => failure.value ?? ''), reload }

  async function reload() {
    const turn = ++newest
    failure.value = undefined
    const answer = await load(key())
    if (turn !== newest || !isThere()) return
    if (answer.success) data.value = answer.data
    else failure.value = answer.msg
  }
}
