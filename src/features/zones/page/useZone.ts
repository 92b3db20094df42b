import { computed, reactive } from 'vue'
import { confirmed, explained, mapResult } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useLeaveOnFailure } from '@/core/screen/useLeaveOnFailure'
import { useRecord } from '@/core/screen/useRecord'
import { zoneEndpoints } from '../endpoints'
import { useClock } from '../useClock'
import { stripOf } from './standing'

const DAY_MS = 86_400_000

/** A zone's record and its clock. When that reaches zero, the record is asked for anew, and with it whatever `reloadGoods` asks for. */
export function useZone(Id: string, reloadGoods: () => Promise<boolean>) {
  const host = useHost()
  const record = useRecord(async () => {
    const answer = await host.ask(zoneEndpoints.ZONE, { Id, CommandCode: '' }).then(confirmed).then(explained())
    return mapResult(answer, zone => ({ ...zone, answeredAt: Date.now() }))
  })
  useLeaveOnFailure(record, 0)

  const strip = computed(() => record.data && stripOf(record.data))
  const total = computed(() => (strip.value && record.data?.TotalMilliseconds) || 0)
  const clock = useClock(
    () => (total.value > 0 ? record.data!.answeredAt + total.value : undefined),
    () => (strip.value?.reloads ? [record.reload(), reloadGoods()] : []),
  )
  /** The server's days, less those that have run off since. */
  const days = computed(() => Math.max(0, (record.data?.Days ?? 0) - Math.floor(total.value / DAY_MS) + clock.left.days))

  const time = computed(() => strip.value && `${strip.value.words} ${String(days.value).padStart(strip.value.digits, '0')}天 ${clock.left.clock.join(':')}`)
  return reactive({ record, clock, time })
}
