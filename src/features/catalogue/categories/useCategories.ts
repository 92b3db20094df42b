import { computed, reactive, ref, watch } from 'vue'
import { toast } from '@/core/feedback/toast'
import type { PagedList } from '@/core/screen/usePagedList'
import type { CategoryNode } from '../records'
import { layoutOf, nextCategory, START, type Move, type Position } from './tree'

interface Sources {
  tree: () => readonly CategoryNode[] | undefined
  /** Lists the chosen category whenever it searches. */
  list: Pick<PagedList<unknown>, 'rows' | 'finished' | 'search'>
  /** What a drag beyond the very first category does. */
  reload: () => void
}

/** Keeps a goods list at one category of a tree. A new tree begins at its first, and an empty category is passed over. */
export function useCategories({ tree, list, reload }: Sources) {
  const position = ref(START)
  const layout = computed(() => layoutOf(tree() ?? [], position.value))
  let lastWay: Move['way'] = 'forward'
  let goodsSeen = false

  watch(tree, () => select(START))
  watch(() => [list.rows, list.finished], passOverEmpty)
  return reactive({ position, layout, select, move })

  function select(to: Position, way: Move['way'] = 'forward') {
    // Each round through the tree must find goods anew.
    if (to === START) goodsSeen = false
    position.value = to
    lastWay = way
    if (layout.value.chosen) void list.search()
  }

  function move(how: Move) {
    const next = nextCategory(tree() ?? [], position.value, how, goodsSeen)
    if (next === 'reload') reload()
    else if (next) select(next, how.way)
  }

  function passOverEmpty() {
    if (list.rows.length) goodsSeen = true
    else if (list.finished && layout.value.chosen) {
      toast('当前分类暂无商品')
      move({ way: lastWay, mode: 'auto' })
    }
  }
}
