import { computed, getCurrentScope, onScopeDispose, reactive, shallowRef } from 'vue'
import type { Endpoint } from '../requests/endpoints'
import { hostWhile, type Host } from './host'
import type { Action } from './useAction'
import { useHost } from './useHost'

export interface LastChoice<A extends unknown[]> extends Action<A> {
  /** Cancels what is under way, because the user has changed what it was about. */
  drop: () => void
}

/**
 * Taps that ask the server and then lead on. The same one again does nothing while it runs; another takes its place. The
 * host that `act` is given belongs to its tap: once that is overtaken, or the component is gone, no answer reaches it, and
 * it opens and asks nothing.
 */
export function useLastChoice<A extends unknown[]>(act: (host: Host, ...choice: A) => unknown, host = useHost()): LastChoice<A> {
  const running = shallowRef<A>()
  let newest: A | undefined
  if (getCurrentScope()) onScopeDispose(drop)
  return reactive({ busy: computed(() => !!running.value), run, drop })

  async function run(...choice: A) {
    if (running.value && isSame(running.value, choice)) return
    newest = running.value = choice
    const counts = () => newest === choice
    const ask = (endpoint: Endpoint, input?: never) => new Promise(resolve => void host.ask(endpoint, input!).then(answer => counts() && resolve(answer)))
    try {
      await act({ ...hostWhile(host, counts), ask: ask as Host['ask'], write: host.write }, ...choice)
    } finally {
      if (counts()) running.value = undefined
    }
  }

  function drop() {
    newest = running.value = undefined
  }
}

/** Two lists are the same if their rows are; everything else must be identical. */
const isSame = (a: unknown, b: unknown): boolean =>
  Array.isArray(a) && Array.isArray(b) ? a.length === b.length && a.every((row, place) => isSame(row, b[place])) : a === b
