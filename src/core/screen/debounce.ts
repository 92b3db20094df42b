import { getCurrentScope, onScopeDispose } from 'vue'

/**
 * Runs once for several calls, some time after the last of them and with its arguments: for searches while the user types.
 * The search key cancels the wait and searches at once. For buttons, take `useAction`.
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
