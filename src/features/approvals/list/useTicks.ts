import { computed, reactive, ref, shallowRef, watch } from 'vue'
import type { PagedList } from '@/core/screen/usePagedList'
import type { ApprovalRecord } from '../records'

const goesWithAll = (row: ApprovalRecord) => row.similarCustomerCount === 0

/**
 * The rows ticked for a batch. Unlike in `useSelection`, all of them are also those not loaded yet, so later pages arrive
 * ticked; ticks set by hand end once a reload has come, since only rows that are held may be passed; and a new filter ends
 * all. Only a reload after a decision, which nobody asked for, ends none.
 */
export function useTicks(list: PagedList<ApprovalRecord>, totalOfAll: () => number | undefined) {
  const isAll = ref(false)
  const byHand = shallowRef<PropertyKey[]>([])
  let isUnasked = false

  const has = (row: ApprovalRecord) => byHand.value.includes(list.id(row)) || (isAll.value && goesWithAll(row))
  const rows = computed(() => list.rows.filter(has))
  const isWhole = computed(() => rows.value.length === list.count)
  const count = computed(() => {
    if (isAll.value && !isWhole.value) return totalOfAll() ?? list.count ?? 0
    return rows.value.length
  })

  watch(() => list.loading === 'first', starts => starts && clear(), { flush: 'sync' })
  // It changes with each first page that comes, and only then.
  watch(() => list.query, () => {
    if (!isUnasked) byHand.value = []
    isUnasked = false
  }, { flush: 'sync' })
  return reactive({ isAll, rows, count, has, toggle, toggleAll, clear, reloadList })

  function toggle(row: ApprovalRecord) {
    const ticked = new Set([...byHand.value, ...rows.value.map(list.id)])
    if (!ticked.delete(list.id(row))) ticked.add(list.id(row))
    byHand.value = [...ticked]
    isAll.value = list.rows.every(held => ticked.has(list.id(held))) && (isAll.value || list.rows.length === list.count)
  }

  function toggleAll() {
    byHand.value = rows.value.filter(row => !goesWithAll(row)).map(list.id)
    isAll.value = !isAll.value
  }

  function clear() {
    byHand.value = []
    isAll.value = false
  }

  /** What was passed leaves the list, and the ticks on the others stay. */
  function reloadList(load: () => Promise<unknown> = list.reload) {
    isUnasked = true
    return load()
  }
}
