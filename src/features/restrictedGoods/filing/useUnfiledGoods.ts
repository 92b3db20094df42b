/*
 * Loads goods that a customer can still file for and offers them for ticking. The loaded rows feed
 * the selection, and the ticked ids are computed from both.
 */
import { computed, reactive } from 'vue'
import { explained } from '@/core/requests/results'
import { useHost } from '@/core/screen/useHost'
import { useRecord } from '@/core/screen/useRecord'
import { useSelection } from '@/core/screen/useSelection'
import { NOT_APPLY_COMMODITY } from './endpoints'
import type { FilingGoods } from './records'

export type UnfiledGoods = ReturnType<typeof useUnfiledGoods>

/** The goods for which the customer has never applied, and which of them are ticked. */
export function useUnfiledGoods(customerId: string, without: readonly string[] = []) {
  const host = useHost()
  // Joined once, at the call: a later change to `without` doesn't reach the query, not even on a
  // reload.
  const query = { customerId, NotApplyCommodityIds: without.join(',') }
  const record = useRecord(() => host.ask(NOT_APPLY_COMMODITY, query).then(explained('获取信息失败！')), 'detail')
  const rows = computed(() => record.data ?? [])
  const selection = useSelection<FilingGoods>(reactive({ rows, id: (goods: FilingGoods) => goods.id }))
  // Filtering the rows gives the ids in the order of the list, not in that of ticking.
  return reactive({ record, rows, selection, tickedIds: computed(() => rows.value.filter(selection.has).map(({ id }) => id)) })
}
