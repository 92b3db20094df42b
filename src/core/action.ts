import { computed, getCurrentScope, onScopeDispose, readonly, ref, type Ref } from 'vue'

export interface Action<A extends unknown[]> {
  readonly busy: Readonly<Ref<boolean>>
  run: (...args: A) => Promise<void>
}

/**
 * One thing the user can do. While it runs, a second tap does nothing. `after` follows once, and only while the screen
 * is still there: the place for a toast, a back or a reload.
 */
export function useAction<A extends unknown[], R>(act: (...args: A) => Promise<R>, after?: (result: R) => unknown): Action<A> {
  const busy = ref(false)
  const isThere = useIsThere()
  return { busy: readonly(busy), run }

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

/** True until the component is gone; late answers ask it before they touch anything. */
export function useIsThere(): () => boolean {
  let there = true
  if (getCurrentScope()) onScopeDispose(() => (there = false))
  return () => there
}

/** Runs `step` every so often until it is stopped or the screen is gone. */
export function useInterval(step: () => void, everyMs: number) {
  let timer: ReturnType<typeof setInterval> | undefined
  onScopeDispose(stop)
  return { start, stop }

  function start() {
    stop()
    timer = setInterval(step, everyMs)
  }
  function stop() {
    clearInterval(timer)
    timer = undefined
  }
}

/** Runs a step later, unless the screen is gone by then. */
export function useLater() {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  onScopeDispose(() => timers.forEach(clearTimeout))
  return (step: () => void, afterMs: number) => {
    const timer = setTimeout(() => {
      timers.delete(timer)
      step()
    }, afterMs)
    timers.add(timer)
  }
}

/** Seconds that run down to zero. */
export function useCountdown() {
  const left = ref(0)
  const ticking = useInterval(() => --left.value || ticking.stop(), 1_000)
  return {
    left: readonly(left),
    running: computed(() => left.value > 0),
    start(seconds: number) {
      left.value = seconds
      ticking.start()
    },
  }
}
