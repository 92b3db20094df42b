import { reactive, ref, watch } from 'vue'
import { useTimeLeft } from '@/core/screen/useTimeLeft'

/** Counts down to an instant, and has `reload` ask for what follows it. Without an instant it stands at zero, and asks for nothing. */
export function useClock(endsAt: () => number | undefined, reload: () => Promise<boolean>[]) {
  const left = useTimeLeft(endsAt)
  /** It has run out, and what follows could not be had. */
  const isOutdated = ref(false)

  watch(() => left.running, isRunning => !isRunning && endsAt() && renew())
  return reactive({ left, isOutdated, renew })

  async function renew() {
    isOutdated.value = false
    isOutdated.value = (await Promise.all(reload())).includes(false)
  }
}
