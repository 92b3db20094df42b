import { shallowReactive, shallowRef } from 'vue'
import type { Host } from '@/core/screen/host'
import { useHost } from '@/core/screen/useHost'
import { useLeadOn } from '../blocks/useLeadOn'
import type { AnyOrder } from '../records'

/** The taps on the buttons of a screen's orders. Those that write run side by side, each once; of those that only lead on, the last counts. */
export function useOrderButtons<Key extends string>(writingButtons: readonly Key[], handle: (host: Host, key: Key, order: AnyOrder) => unknown) {
  const host = useHost()
  /** For each order, the buttons whose write is under way. A slow answer holds up no other button. */
  const writing = shallowReactive(new Map<string, readonly Key[]>())
  /** The button whose check is under way. */
  const checking = shallowRef<{ id: string; key: Key }>()
  const leadOn = useLeadOn(async (tapHost, key: Key, order: AnyOrder) => {
    const tap = (checking.value = { id: order.id, key })
    await handle(tapHost, key, order)
    if (checking.value === tap) checking.value = undefined
  })

  return { run, running }

  function running(id: string) {
    const checked = leadOn.taps.busy && checking.value?.id === id ? [checking.value.key] : []
    return [...(writing.get(id) ?? []), ...checked]
  }

  async function run(key: Key, order: AnyOrder) {
    if (!writingButtons.includes(key)) return leadOn.run(key, order)
    if (running(order.id).includes(key)) return
    const others = () => writing.get(order.id)?.filter(other => other !== key) ?? []
    leadOn.taps.drop()
    writing.set(order.id, [...others(), key])
    try {
      await handle(host, key, order)
    } finally {
      writing.set(order.id, others())
    }
  }
}
