import { computed, reactive, shallowRef } from 'vue'
import type { Host } from '@/core/screen/host'
import type { SelectableVariety } from '../records'

/** The varieties of one application. They live with its first screen, so that the next application starts empty. */
export function useChosenVarieties(host: Host) {
  const rows = shallowRef<readonly SelectableVariety[]>([])
  const ids = computed(() => rows.value.map(row => row.commodityId))

  return reactive({
    rows,
    ids,
    pick: async () => void (rows.value = (await host.choose('AddCommdityPage', { isAdd: true, chosen: rows.value })) ?? rows.value),
    remove: ({ commodityId }: SelectableVariety) => void (rows.value = rows.value.filter(row => row.commodityId !== commodityId)),
    clear: () => void (rows.value = []),
  })
}
