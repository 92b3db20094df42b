import { reactive, ref, shallowRef, watch } from 'vue'
import { useNewest } from './useNewest'
import { isSecondLook, useUpToDate } from './useUpToDate'
import type { ApiResult } from '../requests/results'

export interface LoadedRecord<T> {
  /** Undefined until it is there. */
  readonly data: T | undefined
  /** Whether there is something to draw. It may be out of date: then `state` isn't `ready`. */
  readonly isThere: boolean
  /** `ready` while `data` is up to date. */
  readonly state: 'loading' | 'ready' | 'failed'
  /** Why it could not be loaded. */
  readonly reason: string
  /** Loads anew. What is shown stays until the answer is there. True after a success. */
  reload: () => Promise<boolean>
}

/** It is shown, but out of date. Such a part of the screen takes no taps until the record has been loaded again. */
export const isStale = ({ isThere, state }: Pick<LoadedRecord<unknown>, 'isThere' | 'state'>) => isThere && state !== 'ready'

/**
 * A record from the server. With a key it loads again when the key changes, and is empty until the new one is there. As a
 * `detail` it only shows what it loads: no form is filled by it, and no choice is made.
 */
export function useRecord<T>(load: () => Promise<ApiResult<T>>, kind?: 'detail'): LoadedRecord<T>
export function useRecord<T, K>(key: () => K, load: (key: K) => Promise<ApiResult<T>>): LoadedRecord<T>
export function useRecord<T, K>(given: () => K | Promise<ApiResult<T>>, other?: 'detail' | ((key: K) => Promise<ApiResult<T>>)): LoadedRecord<T> {
  const [key, load] = typeof other === 'function' ? [given as () => K, other] : [() => undefined as K, given as () => Promise<ApiResult<T>>]
  const data = shallowRef<T>()
  const isThere = ref(false)
  const state = ref<LoadedRecord<T>['state']>('loading')
  const reason = ref('')
  const newest = useNewest()
  const upToDate = useUpToDate(() => mayLookAgain && reload())
  /** What was loaded only once may have filled a form. */
  let mayLookAgain = other === 'detail'

  watch(key, () => {
    data.value = undefined
    isThere.value = false
    void reload()
  })
  void reload()
  return reactive({ data, isThere, state, reason, reload }) as LoadedRecord<T>

  async function reload() {
    const isUnseen = isSecondLook()
    // Where nothing was written since, the page can be used while it loads.
    if (!isUnseen && (state.value !== 'ready' || !isThere.value || !upToDate.holds())) state.value = 'loading'
    const asOfNow = upToDate.begin()
    const answer = await newest(() => load(key()))
    if (!answer) return false
    if (answer.success) {
      asOfNow()
      mayLookAgain ||= isThere.value
      if (!isUnseen || JSON.stringify(answer.data) !== JSON.stringify(data.value)) data.value = answer.data
      isThere.value = true
      state.value = 'ready'
    } else {
      reason.value = answer.msg
      if (state.value === 'loading') state.value = 'failed'
    }
    return answer.success
  }
}
