import { reactive, ref } from 'vue'
import { useIsThere } from './useIsThere'

export interface Action<A extends unknown[] = []> {
  readonly busy: boolean
  run: (...args: A) => Promise<void>
}

/**
 * One thing the user can do. While it runs, a second tap does nothing. `after` follows once, and only while the screen
 * is still there: the place for a toast, a back or a reload.
 */
export function useAction<A extends unknown[], R>(act: (...args: A) => Promise<R>, after?: (result: R) => unknown): Action<A> {
  const busy = ref(false)
  const isThere = useIsThere()
  return reactive({ busy, run })

  async function run(...args: A) {
    if (busy.value) return
    busy.value = true
    try {
      const result = await act(...args)
      if (isThere()) await after?.(result)
    } finally {
      busy.value = false
    }
  }
}
