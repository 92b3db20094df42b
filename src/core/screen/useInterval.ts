import { onScopeDispose } from 'vue'
import { useIsThere } from './useIsThere'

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
