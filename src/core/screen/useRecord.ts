import { reactive, ref, shallowRef, watch } from 'vue'
import { useNewest } from './useNewest'
import type { ApiResult } from '../requests/results'

export interface LoadedRecord<T> {
  /** Undefined until it is there. */
  readonly data: T | undefined
  readonly state: 'loading' | 'ready' | 'failed'
  /** Why it could not be loaded. */
  readonly reason: string
  /** Loads anew; true after a success. What is shown stays until the answer is there, and when it fails. */
  reload: () => Promise<boolean>
  /** Loads anew, and is empty meanwhile: after a write, where the old state would offer the step that was just taken. */
  startOver: () => void
}

/** A record from the server. With a key it loads again when the key changes, and is empty until the new one is there. */
export function useRecord<T>(load: () => Promise<ApiResult<T>>): LoadedRecord<T>
export function useRecord<T, K>(key: () => K, load: (key: K) => Promise<ApiResult<T>>): LoadedRecord<T>
export function useRecord<T, K>(...given: [() => Promise<ApiResult<T>>] | [() => K, (key: K) => Promise<ApiResult<T>>]): LoadedRecord<T> {
  const [key, load] = given.length === 2 ? given : [() => undefined as K, given[0]]
  const data = shallowRef<T>()
  const state = ref<LoadedRecord<T>['state']>('loading')
  const reason = ref('')
  const newest = useNewest()
  const round = ref(0)

  watch(key, start)
  watch(round, start)
  start()
  return reactive({ data, state, reason, reload, startOver: () => void round.value++ }) as LoadedRecord<T>

  function start() {
    data.value = undefined
    state.value = 'loading'
    void reload()
  }

  async function reload() {
    if (state.value === 'failed') state.value = 'loading'
    const answer = await newest(() => load(key()))
    if (answer?.success) {
      data.value = answer.data
      state.value = 'ready'
    } else if (answer && state.value === 'loading') {
      reason.value = answer.msg
      state.value = 'failed'
    }
    return !!answer?.success
  }
}
