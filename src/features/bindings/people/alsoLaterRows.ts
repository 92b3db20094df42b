import { watch } from 'vue'
import type { RowSelection } from '@/core/screen/useSelection'

/** The same selection, whose "全选" also takes the rows of later pages: until a tick is taken back, or the list starts over. */
export function alsoLaterRows<T>(selection: RowSelection<T>, list: { readonly rows: readonly T[] }): RowSelection<T> {
  let takesAll = false
  watch(() => list.rows, (rows, before) => {
    takesAll &&= rows[0] === before[0]
    if (takesAll) selection.add(rows)
  })

  return {
    ...selection,
    get rows() {
      return selection.rows
    },
    get all() {
      return selection.all
    },
    toggle(row) {
      takesAll = false
      selection.toggle(row)
    },
    toggleAll() {
      takesAll = !selection.all
      selection.toggleAll()
    },
  }
}
