import { reactive, ref } from 'vue'

export interface Action<A extends unknown[] = []> {
  readonly busy: boolean
  run: (...args: A) => Promise<void>
}

/**
 * One thing the user can do, from the question before it to what follows. While it runs, a second tap does nothing. If the
 * user leaves the page, it still runs to its end: he is told how it ended, but the `Host` opens nothing then.
 */
export function useAction<A extends unknown[]>(act: (...args: A) => unknown): Action<A> {
  const busy = ref(false)
  return reactive({ busy, run })

  async function run(...args: A) {
    if (busy.value) return
    busy.value = true
    try {
      await act(...args)
    } finally {
      busy.value = false
    }
  }
}
