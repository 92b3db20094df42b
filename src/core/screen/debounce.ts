import { getCurrentScope, onScopeDispose } from 'vue'

/**
 * Runs once for a burst of calls, when it has been quiet for a while, with what the last call gave: for searches while
 * the user types, which the search key cancels and runs at once. What guards a button is `useAction`.
 */
export function debounce<A extends unknown[]>(run: (...args: A) => void, quietMs: number) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const cancel = () => clearTimeout(timer)
  if (getCurrentScope()) onScopeDispose(cancel)

  function soon(...args: A) {
    cancel()
    timer = setTimeout(() => run(...args), quietMs)
  }
  return Object.assign(soon, { cancel })
}
