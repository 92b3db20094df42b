/*
 * Keeps either the word 'all' or a set of ids, and derives the rest from that and the list, so
 * rows that load later join an "all" by themselves.
 */
import { computed, reactive, shallowRef } from 'vue'
import type { PagedList } from '@/core/screen/usePagedList'
import type { Selection } from '@/core/screen/useSelection'

/** A selection whose "all" means every row on the server, also those that aren't loaded. `rows` are the chosen loaded ones. */
export function useWholeSelection<T>(list: Pick<PagedList<T>, 'rows' | 'count' | 'id'>): Selection<T> & { readonly count: number } {
  const ticked = shallowRef<'all' | ReadonlySet<PropertyKey>>(new Set())
  const all = computed(() => ticked.value === 'all')
  const has = (row: T) => ticked.value === 'all' || ticked.value.has(list.id(row))
  const rows = computed(() => list.rows.filter(has))
  const count = computed(() => (all.value ? (list.count ?? 0) : rows.value.length))
  const clear = () => void (ticked.value = new Set())

  function toggle(row: T) {
    // The comparison flips the toggled row and keeps the others as they are: from "all" over
    // loaded rows 1, 2 and 3, toggling 2 leaves 1 and 3. Unloaded rows drop out.
    const chosen = list.rows.filter(other => has(other) !== (list.id(other) === list.id(row)))
    ticked.value = chosen.length === list.count ? 'all' : new Set(chosen.map(list.id))
  }

  const toggleAll = () => (all.value ? clear() : void (ticked.value = 'all'))

  return reactive({ rows, all, count, has, mayChoose: () => true, toggle, toggleAll, clear }) as Selection<T> & { count: number }
}
