import { watch } from 'vue'
import { useHost } from '@/core/screen/host'
import { useLater } from '@/core/screen/useLater'
import type { LoadedRecord } from '@/core/screen/useRecord'

/** A page that has nothing to show without its record closes soon after that has failed, unless it is asked for again. */
export function leaveOnFailure(record: LoadedRecord<unknown>, afterMs: number) {
  const host = useHost()
  const later = useLater()
  const hasFailed = () => record.state === 'failed'
  watch(hasFailed, () => hasFailed() && later(() => hasFailed() && host.back(), afterMs))
}
