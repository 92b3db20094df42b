import { computed, reactive, ref, watch } from 'vue'
import { toast } from '@/core/feedback/toast'
import type { PagedList } from '@/core/screen/usePagedList'
import type { CategoryNode } from '../records'
import { shops, type Shop } from '../shops'
import { layoutOf, START, type Move, type Position } from './tree'

interface Sources {
  tree: () => readonly CategoryNode[] | undefined
  /** Lists the chosen category whenever it searches. */
  list: Pick<PagedList<unknown>, 'rows' | 'finished' | 'search'>
  /** What a drag beyond the very first category does. */
  reload: () => void
  shop?: Shop
}

/** Keeps a goods list at one category of a tree. A new tree begins at its first, and an empty category is passed over. */
export function useCategories({ tree, list, reload, shop = shops.goods }: Sources) {
  const position = ref(START)
  const layout = computed(() => layoutOf(tree() ?? [], position.value))
  /** The way by which it has come here; none at the start and after a tap. */
  let lastWay: Move['way'] | undefined
  let lastDrag: Move['way'] | undefined
  let goodsSeen = false

  watch(tree, () => select(START))
  watch(() => [list.rows, list.finished], passOverEmpty)
  return reactive({ position, layout, select, move })

  function select(to: Position, way?: Move['way']) {
    // Each round through the tree must find goods anew.
    if (to === START) goodsSeen = false
    position.value = to
    lastWay = way
    if (layout.value.chosen) void list.search()
  }

  function move(how: Move) {
    if (how.mode === 'manual') lastDrag = how.way
    const next = shop.nextCategory(tree() ?? [], position.value, how, goodsSeen, lastDrag)
    if (next === 'reload') reload()
    else if (next) select(next, how.way)
  }

  function passOverEmpty() {
    if (list.rows.length) goodsSeen = true
    else if (list.finished && layout.value.chosen) {
      if (shop.tellsEveryEmpty || !lastWay) toast('当前分类暂无商品')
      move({ way: lastWay ?? 'forward', mode: 'auto' })
    }
  }
}
