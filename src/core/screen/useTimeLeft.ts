import dayjs from 'dayjs'
import { computed, reactive, ref, watch } from 'vue'
import type { DateValue } from '../values/dates'
import { _analysisActivityDiffTime, _setTimerArr } from '../values/timeLeft'
import { useInterval } from './useInterval'

/** Counts down to an instant. Days and clock come from one time, and stay at zero once it has passed. */
export function useTimeLeft(end: () => DateValue) {
  const now = ref(Date.now())
  const endsAt = computed(() => (end() && dayjs(end()).valueOf()) || 0)
  const running = computed(() => endsAt.value > now.value)
  const parts = computed(() => _analysisActivityDiffTime(Math.max(endsAt.value, now.value), now.value)!)
  const ticking = useInterval(tick, 1_000)

  watch(endsAt, start, { immediate: true })
  return reactive({ running, days: computed(() => Number(parts.value[0])), clock: computed(() => _setTimerArr(parts.value[1])!) })

  function start() {
    ticking.start()
    tick()
  }

  function tick() {
    now.value = Date.now()
    if (!running.value) ticking.stop()
  }
}
