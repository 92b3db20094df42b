import { reactive, ref } from 'vue'

/** After so long without an answer, what does no harm when done twice may be tried again. */
const PATIENCE_MS = 15_000

export interface Action<A extends unknown[] = []> {
  readonly busy: boolean
  run: (...args: A) => Promise<void>
}

/**
 * One thing the user can do, from the question before it to what follows. While it runs, a second tap does nothing. It
 * runs to its end also when the user has left the page: he hears what became of it, and the `Host` moves no page then.
 * A `repeatable` one is free again when its answer is overdue: for reads, and for writes that name what shall be.
 */
export function useAction<A extends unknown[]>(act: (...args: A) => unknown, { repeatable = false } = {}): Action<A> {
  const busy = ref(false)
  let newest = 0
  return reactive({ busy, run })

  async function run(...args: A) {
    if (busy.value) return
    busy.value = true
    const turn = ++newest
    const free = () => turn === newest && (busy.value = false)
    const overdue = repeatable ? setTimeout(free, PATIENCE_MS) : undefined
    try {
      await act(...args)
    } finally {
      clearTimeout(overdue)
      free()
    }
  }
}
