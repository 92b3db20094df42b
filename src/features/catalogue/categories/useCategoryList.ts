import { ref } from 'vue'
import { UNSORTED } from '../filters/query'
import { sourceFor, useGoodsList } from '../list/useGoodsList'
import type { Buyer, CategoryNode, GoodsListQuery, Sort } from '../records'
import type { Shop } from '../shops'
import type { Position } from './tree'
import { useCategories } from './useCategories'
import { useEdgeDrag } from './useEdgeDrag'

interface Sources {
  buyer: Buyer
  tree: () => readonly CategoryNode[] | undefined
  /** What is asked besides the category and the order. */
  query: () => Omit<GoodsListQuery, keyof Sort>
  /** What a drag beyond the very first category does, where it doesn't list that anew. */
  reload?: () => unknown
  shop?: Shop
  dragPx?: number
}

/** A shop's goods by category: the list, its order, and the taps and drags that lead from one category to another. */
export function useCategoryList({ buyer, tree, query, reload, shop, dragPx }: Sources) {
  const sort = ref(UNSORTED)
  const showMore = ref(false)
  const searchForm = (): GoodsListQuery => ({ ...query(), ...sort.value, OperationalClassifyId: categories.layout.chosen?.id })
  const list = useGoodsList(sourceFor(buyer), searchForm)
  const categories = useCategories({ tree, list, reload: () => void (reload ?? list.search)(), shop })
  const edgeDrag = useEdgeDrag(way => (way === 'back' || (list.finished && list.rows.length > 0)) && categories.move({ way, mode: 'manual' }), dragPx)

  function select(position: Position) {
    showMore.value = false
    categories.select(position)
  }

  function sortBy(order: Sort) {
    sort.value = order
    void list.search()
  }

  return { list, categories, sort, showMore, edgeDrag, select, sortBy }
}
