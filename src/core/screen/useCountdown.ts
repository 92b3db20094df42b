import { computed, reactive, readonly, ref } from 'vue'
import { useInterval } from './useInterval'

/** Seconds that run down to zero. They follow the clock, as a phone in the pocket delays timers. */
export function useCountdown() {
  const left = ref(0)
  const ticking = useInterval(tick, 1_000)
  let endsAt = 0
  return reactive({ left: readonly(left), running: computed(() => left.value > 0), start })

  function start(seconds: number) {
    left.value = seconds
    endsAt = Date.now() + seconds * 1_000
    ticking.start()
    tick()
  }

  function tick() {
    // If the phone's clock has been set back, it goes on from where it stood.
    endsAt = Math.min(endsAt, Date.now() + left.value * 1_000)
    left.value = Math.max(0, Math.round((endsAt - Date.now()) / 1_000))
    if (!left.value) ticking.stop()
  }
}
