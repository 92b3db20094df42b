import { reactive, ref, shallowRef, watch } from 'vue'
import { useNewest } from './useNewest'
import type { ApiResult } from '../requests/results'

export interface LoadedRecord<T> {
  /** Undefined until it is there. */
  readonly data: T | undefined
  readonly state: 'loading' | 'ready' | 'failed'
  /** Why it could not be loaded. */
  readonly reason: string
  /** Loads anew, and is empty meanwhile, so that nothing offers a step that was just taken. True after a success. */
  reload: () => Promise<boolean>
  /** Loads anew under what is shown, which stays until the answer is there, and when it fails: where nothing shown offers a step. */
  reloadInPlace: () => Promise<boolean>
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

  watch(key, reload)
  void reload()
  return reactive({ data, state, reason, reload, reloadInPlace }) as LoadedRecord<T>

  function reload() {
    data.value = undefined
    state.value = 'loading'
    return reloadInPlace()
  }

  async function reloadInPlace() {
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
