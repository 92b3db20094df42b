import { computed, getCurrentScope, onScopeDispose, reactive, readonly, ref } from 'vue'

/** True until the component is gone; late answers ask it before they touch anything. */
export function useIsThere(): () => boolean {
  let there = true
  if (getCurrentScope()) onScopeDispose(() => (there = false))
  return () => there
}

/** Runs a step later, unless the screen is gone by then. */
export function useLater() {
  const isThere = useIsThere()
  return (step: () => void, afterMs: number) => {
    setTimeout(() => {
      if (isThere()) step()
    }, afterMs)
  }
}

/** Runs `step` every so often until it is stopped or the screen is gone. */
export function useInterval(step: () => void, everyMs: number) {
  let timer: ReturnType<typeof setInterval> | undefined
  const isThere = useIsThere()
  onScopeDispose(stop)
  return { start, stop }

  function start() {
    stop()
    if (isThere()) timer = setInterval(step, everyMs)
  }

  function stop() {
    clearInterval(timer)
    timer = undefined
  }
}

/** Seconds that run down to zero. They follow the clock: a phone in the pocket holds timers up. */
export function useCountdown() {
  const left = ref(0)
  const ticking = useInterval(tick, 1_000)
  let endsAt = 0
  return reactive({ left: readonly(left), running: computed(() => left.value > 0), start })

  function start(seconds: number) {
    endsAt = Date.now() + seconds * 1_000
    ticking.start()
    tick()
  }

  function tick() {
    left.value = Math.max(0, Math.round((endsAt - Date.now()) / 1_000))
    if (!left.value) ticking.stop()
  }
}
