import { hasInjectionContext, inject, reactive, ref, shallowRef } from 'vue'
import { hostKey } from './host'
import { useNewest } from './useNewest'
import type { ApiResult, Failure, Success } from '../requests/results'
import { toast } from '../feedback/toast'

export interface PageRequest {
  pageIndex: number
  pageSize: number
}

type Page<T> = Success<readonly T[] | null> & { offset?: number; hasNext?: boolean }

/** A page of a list that goes on where the server says, not by page numbers. */
export interface OffsetPage<T> {
  datas: T[] | null
  hasNext: boolean
  offset: number
}

export const byOffset = <T>(answer: ApiResult<OffsetPage<T> | null>): Page<T> | Failure =>
  answer.success ? { ...answer, data: answer.data?.datas ?? [], offset: answer.data?.offset, hasNext: !!answer.data?.hasNext } : answer

export interface PagedListOptions<T, Q> {
  /**
   * Loads one page; the query is the one that page 1 was asked with. A list that answers `byOffset` is given the offset of
   * its last page, and 0 at first.
   */
  load: (page: PageRequest, query: Q, offset: number) => Promise<Page<T> | Failure>
  /** Read when page 1 is asked for. */
  query?: () => Q
  /** Rows are merged by it: a row that moved to a later page meanwhile does not show twice. */
  id: (row: T) => PropertyKey
  pageSize?: number
  /** When the list is at its end. Given the newest page, and all rows held now. */
  isLast?: (answer: Page<T>, rows: T[], pageSize: number) => boolean
  /** False: the screen starts the first load itself. */
  immediate?: boolean
}

export interface PagedList<T, Q = unknown> {
  readonly rows: readonly T[]
  /** What the rows were asked with: the words to highlight in them, whatever is being typed by now. */
  readonly query: Q | undefined
  /** The server's total. */
  readonly count: number | undefined
  /** What is on its way: the first page of a search, the next page, or a reload under the rows that are shown. */
  readonly loading: 'first' | 'more' | 'reload' | undefined
  /** The page that was asked for did not come; `more` asks for it again. */
  readonly failed: boolean
  readonly finished: boolean
  readonly id: (row: T) => PropertyKey
  /** Starts over with the present query; the old rows go at once. */
  search: () => Promise<void>
  /** The next page, or the failed one again. */
  more: () => Promise<void>
  /** Loads anew and keeps what is shown until the answer is there. True after a success. */
  reload: () => Promise<boolean>
  /** The reload that the user asks for, and hears of. */
  refresh: () => Promise<void>
  /** Changes the rows on the spot, as after a decision that the server has confirmed. */
  update: (change: (rows: readonly T[]) => T[]) => void
}

const isLastPage = <T>({ count, data, hasNext }: Page<T>, rows: T[], pageSize: number) =>
  hasNext !== undefined ? !hasNext : (data?.length ?? 0) < pageSize || (count !== undefined && rows.length >= count)

/**
 * A list that grows page by page. The page number rises only after a success, so a failed page can be asked for again
 * and nothing is skipped or lost.
 */
export function usePagedList<T, Q = undefined>(options: PagedListOptions<T, Q>): PagedList<T, Q> {
  const { load, id, pageSize = 10, isLast = isLastPage, immediate = true } = options
  const rows = shallowRef<T[]>([])
  const query = shallowRef<Q>()
  const count = ref<number>()
  const loading = ref<PagedList<T>['loading']>()
  const failed = ref(false)
  const finished = ref(false)
  const newest = useNewest()
  const host = hasInjectionContext() ? inject(hostKey, undefined) : undefined
  let pagesHeld = 0
  let offset = 0

  if (immediate) void search()
  return reactive({
    rows, query, count, loading, failed, finished, id, search, more, refresh, update,
    reload: () => ask('reload'),
  }) as PagedList<T, Q>

  async function search() {
    rows.value = []
    count.value = undefined
    finished.value = false
    offset = 0
    await ask('first')
  }

  async function more() {
    if (!loading.value && !finished.value) await ask(rows.value.length || offset ? 'more' : 'first')
  }

  async function refresh() {
    if ((await ask('reload')) && (host?.isOnTop() ?? true)) toast('刷新成功')
  }

  async function ask(kind: 'first' | 'more' | 'reload'): Promise<boolean> {
    const goesOn = kind === 'more'
    const pageIndex = goesOn ? pagesHeld + 1 : 1
    const asked = (goesOn ? query.value : options.query?.()) as Q
    loading.value = kind
    failed.value = false
    const answer = await newest(() => load({ pageIndex, pageSize }, asked, goesOn ? offset : 0))
    if (!answer) return false
    loading.value = undefined
    if (!answer.success) {
      // Rows that could not be renewed are still good.
      failed.value = goesOn || !rows.value.length
      return false
    }
    query.value = asked
    pagesHeld = pageIndex
    offset = answer.offset ?? 0
    rows.value = merge(goesOn ? rows.value : [], answer.data ?? [])
    count.value = answer.count
    finished.value = isLast(answer, rows.value, pageSize)
    return true
  }

  function merge(held: T[], page: readonly T[]): T[] {
    const byId = new Map([...held, ...page].map(row => [id(row), row]))
    return [...byId.values()]
  }

  function update(change: (rows: readonly T[]) => T[]) {
    const before = rows.value.length
    rows.value = change(rows.value)
    const gone = before - rows.value.length
    if (gone) {
      if (count.value !== undefined) count.value -= gone
      // The server's pages have moved up by as many rows: the one that is no longer full is asked for again.
      pagesHeld = Math.min(pagesHeld, Math.floor(rows.value.length / pageSize))
    }
    // What is on its way was asked for before the change.
    if (loading.value) void ask(loading.value)
  }
}
