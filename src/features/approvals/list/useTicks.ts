import { computed, reactive, ref, shallowRef, watch } from 'vue'
import type { PagedList } from '@/core/screen/usePagedList'
import type { ApprovalRecord } from '../records'

const goesWithAll = (row: ApprovalRecord) => row.similarCustomerCount === 0

/**
 * The rows ticked for a batch. Unlike in `useSelection`, all of them are also those not loaded yet, so later pages arrive
 * ticked; ticks set by hand end with a reload, since only rows that are held may be passed; and a new filter ends all.
 */
export function useTicks(list: Pick<PagedList<ApprovalRecord>, 'rows' | 'id' | 'count' | 'loading'>, totalOfAll: () => number | undefined) {
  const isAll = ref(false)
  const byHand = shallowRef<PropertyKey[]>([])

  const has = (row: ApprovalRecord) => byHand.value.includes(list.id(row)) || (isAll.value && goesWithAll(row))
  const rows = computed(() => list.rows.filter(has))
  const isWhole = computed(() => rows.value.length === list.count)
  const count = computed(() => (isAll.value && !isWhole.value ? (totalOfAll() ?? list.count ?? 0) : rows.value.length))

  watch(() => list.loading, loading => {
    if (loading === 'first') clear()
    if (loading === 'reload') byHand.value = []
  }, { flush: 'sync' })
  return reactive({ isAll, rows, count, has, toggle, toggleAll, clear })

  function toggle(row: ApprovalRecord) {
    const ticked = has(row) ? rows.value.filter(other => other !== row) : [...rows.value, row]
    byHand.value = ticked.map(list.id)
    isAll.value = ticked.length === list.rows.length && (isAll.value || ticked.length === list.count)
  }

  function toggleAll() {
    byHand.value = rows.value.filter(row => !goesWithAll(row)).map(list.id)
    isAll.value = !isAll.value
  }

  function clear() {
    byHand.value = []
    isAll.value = false
  }
}
