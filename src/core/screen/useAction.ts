import { reactive, ref } from 'vue'

export interface Action<A extends unknown[] = []> {
  readonly busy: boolean
  run: (...args: A) => Promise<void>
}

/**
 * One thing the user can do, from the question before it to what follows. While it runs, a second tap does nothing. It
 * runs to its end also when the user has left the page: he hears what became of it, and the `Host` moves no page then.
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
