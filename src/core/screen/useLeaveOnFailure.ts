import { watch } from 'vue'
import { useHost } from './useHost'
import { useLater } from './useLater'
import type { LoadedRecord } from './useRecord'

/** A page that has nothing to show without its record closes soon after that has failed, unless it is asked for again. */
export function useLeaveOnFailure(record: Pick<LoadedRecord<unknown>, 'state'>, afterMs = 1_500) {
  const host = useHost()
  const later = useLater()
  const hasFailed = () => record.state === 'failed'
  watch(hasFailed, () => hasFailed() && later(() => hasFailed() && host.back(), afterMs))
}
