import { watch } from 'vue'
import { useHost } from './useHost'
import { useLater } from './useLater'
import type { LoadedRecord } from './useRecord'

/** Closes the page soon after its record has failed to load, unless it had one to show before or is loading again. */
export function useLeaveOnFailure(record: Pick<LoadedRecord<unknown>, 'state'>, afterMs = 1_500) {
  const host = useHost()
  const later = useLater()
  let hasShown = false
  watch(() => record.state, state => {
    hasShown ||= state === 'ready'
    if (state === 'failed' && !hasShown) later(() => record.state === 'failed' && host.back(), afterMs)
  }, { immediate: true })
}
