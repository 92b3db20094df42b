import { computed, ref, shallowRef } from 'vue'
import { useIsThere } from './action'
import type { ApiResult } from './results'
import { toast } from './toast'

export interface PageRequest {
  pageIndex: number
  pageSize: number
}

export interface PagedListOptions<T, Q> {
  /** Loads one page; the query is the one that page 1 was asked with. */
  load: (page: PageRequest, query: Q) => Promise<ApiResult<T[]>>
  /** Read when page 1 is asked for. */
  query?: () => Q
  /** Rows are merged by it: a row that moved to a later page meanwhile does not show twice. */
  id: (row: T) => unknown
  pageSize?: number
  /** When the list is at its end. Given the newest page, and all rows held now. */
  isLast?: (answer: ApiResult<T[]>, rows: T[], pageSize: number) => boolean
  /** False: the screen starts the first load itself. */
  immediate?: boolean
}

export type PagedList<T> = ReturnType<typeof usePagedList<T, unknown>>

const isLastPage = <T>({ count, data }: ApiResult<T[]>, rows: T[], pageSize: number) =>
  (data?.length ?? 0) < pageSize || (count !== undefined && rows.length >= count)

/**
 * A list that grows page by page. Only the newest load counts; the page number rises only after a success, so a failed
 * page can be asked for again and nothing is skipped or lost.
 */
export function usePagedList<T, Q = undefined>(options: PagedListOptions<T, Q>) {
  const { load, id, pageSize = 10, isLast = isLastPage, immediate = true } = options
  const rows = shallowRef<T[]>([])
  const count = ref<number>()
  const loading = ref<'first' | 'more' | 'refresh'>()
  const failed = ref(false)
  const finished = ref(false)
  const isThere = useIsThere()
  let pagesHeld = 0
  let query = undefined as Q
  let newest = 0

  if (immediate) void search()
  return {
    rows,
    /** The server's total. */
    count,
    loading,
    failed,
    finished,
    empty: computed(() => finished.value && rows.value.length === 0),
    search,
    refresh,
    more,
    /** Changes the rows on the spot, as after a decision that the server has confirmed. */
    update: (change: (rows: T[]) => T[]) => void (rows.value = change(rows.value)),
  }

  /** Starts over with the present query; the old rows go at once. */
  function search() {
    rows.value = []
    count.value = undefined
    finished.value = false
    return ask(1, 'first')
  }

  /** Loads anew and keeps what is shown until the answer is there. */
  async function refresh() {
    if (await ask(1, 'refresh')) toast('刷新成功')
  }

  /** The next page, or the failed one again. */
  async function more() {
    if (loading.value || finished.value) return
    await ask(pagesHeld + 1, pagesHeld ? 'more' : 'first')
  }

  async function ask(pageIndex: number, kind: 'first' | 'more' | 'refresh'): Promise<boolean> {
    const turn = ++newest
    loading.value = kind
    failed.value = false
    if (pageIndex === 1) query = options.query?.() as Q
    const answer = await load({ pageIndex, pageSize }, query)
    if (turn !== newest || !isThere()) return false
    loading.value = undefined
    if (!answer.success) {
      failed.value = true
      return false
    }
    rows.value = pageIndex === 1 ? merge([], answer.data) : merge(rows.value, answer.data)
    count.value = answer.count
    pagesHeld = pageIndex
    finished.value = isLast(answer, rows.value, pageSize)
    return true
  }

  function merge(held: T[], page: T[] | null): T[] {
    const byId = new Map(held.map(row => [id(row), row]))
    for (const row of page ?? []) byId.set(id(row), row)
    return [...byId.values()]
  }
}
