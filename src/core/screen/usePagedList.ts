import { computed, hasInjectionContext, inject, reactive, ref, shallowRef } from 'vue'
import { hostKey } from './host'
import { useNewest } from './useNewest'
import type { ApiResult, Failure, Success } from '../requests/results'
import { toast } from '../feedback/toast'
import { isEqual } from '../values/isEqual'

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
  /** Rows are merged by it: a row that moved to a later page meanwhile does not show twice. Rows without one are known by their 'place'. */
  id: ((row: T) => PropertyKey) | 'place'
  pageSize?: number
  /** When the list is at its end. Given the newest page, and how many of the server's rows lie before its end. */
  isLast?: (answer: Page<T>, reached: number, pageSize: number) => boolean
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
  /** Asks for a new query; the old rows go at once. */
  search: () => Promise<unknown>
  /** The next page, or the failed one again. */
  more: () => Promise<void>
  /** Loads anew, and is empty meanwhile, so that no row offers a step that was just taken. True after a success. */
  reload: () => Promise<boolean>
  /** Loads anew under what is shown, which stays until the answer is there, and when it fails: where no row offers a step. */
  reloadInPlace: () => Promise<boolean>
  /** The reload that the user asks for, and hears of. */
  refresh: () => Promise<void>
  /** Changes the rows on the spot, as after a decision that the server has confirmed. */
  update: (change: (rows: readonly T[]) => T[]) => void
}

const isLastPage = <T>({ count, data, hasNext }: Page<T>, reached: number, pageSize: number) =>
  hasNext !== undefined ? !hasNext : (data?.length ?? 0) < pageSize || (count !== undefined && reached >= count)

/**
 * A list that grows page by page. The page number rises only after a success, so a failed page can be asked for again
 * and nothing is skipped or lost. A row that leaves the server's list moves all later ones up, whether its card goes or
 * stays: the list then goes back for those that would fall between its pages.
 */
export function usePagedList<T, Q = undefined>(options: PagedListOptions<T, Q>): PagedList<T, Q> {
  const { load, pageSize = 10, isLast = isLastPage, immediate = true } = options
  const rows = shallowRef<T[]>([])
  const query = shallowRef<Q>()
  const count = ref<number>()
  const loading = ref<PagedList<T>['loading']>()
  const failed = ref(false)
  const finished = ref(false)
  const newest = useNewest()
  const host = hasInjectionContext() ? inject(hostKey, undefined) : undefined
  const isByPlace = options.id === 'place'
  const places = computed(() => new Map(rows.value.map((row, place) => [row, place])))
  const id = options.id === 'place' ? (row: T) => places.value.get(row) ?? -1 : options.id
  /** So many of the server's first rows are surely held. */
  let passed = 0
  /** Rows that were changed since the last page, and for which `passed` is lowered already: they may not fit the query any more. */
  let doubtful = 0
  /** The answer that last sent the list back. A server whose totals don't agree would else do so for ever. */
  let sentBackBy = ''
  let offset = 0

  if (immediate) void reload()
  return reactive({
    rows, query, count, loading, failed, finished, id, reload, more, refresh, update,
    search: reload,
    reloadInPlace: () => ask('reload'),
  }) as PagedList<T, Q>

  function reload() {
    rows.value = []
    count.value = undefined
    finished.value = false
    offset = 0
    return ask('first')
  }

  async function more() {
    if (!loading.value && !finished.value) await ask(rows.value.length || offset ? 'more' : 'first')
  }

  async function refresh() {
    if ((await ask('reload')) && (host?.isOnTop() ?? true)) toast('刷新成功')
  }

  async function ask(kind: 'first' | 'more' | 'reload'): Promise<boolean> {
    const goesOn = kind === 'more'
    const pageIndex = goesOn ? Math.floor(passed / pageSize) + 1 : 1
    const start = (pageIndex - 1) * pageSize
    const asked = (goesOn ? query.value : options.query?.()) as Q
    if (!goesOn) sentBackBy = ''
    loading.value = kind
    failed.value = false
    const given = await newest(() => load({ pageIndex, pageSize }, asked, goesOn ? offset : 0))
    if (!given) return false
    loading.value = undefined
    if (!given.success) {
      // Rows that could not be renewed are still good.
      failed.value = goesOn || !rows.value.length
      return false
    }
    // A total of null is none, nor is one that the page itself exceeds.
    const answer = { ...given, count: (given.count ?? -1) < (given.data?.length ?? 0) ? undefined : given.count }
    if (goesOn && goesBack(answer, start)) return ask('more')
    const page = answer.data ?? []
    query.value = asked
    rows.value = goesOn ? merge(rows.value, isByPlace ? page.slice(passed - start) : page) : merge([], page)
    passed = start + pageSize
    doubtful = 0
    offset = answer.offset ?? 0
    count.value = answer.count
    finished.value = isLast(answer, start + page.length, pageSize)
    return true
  }

  /** A total that has fallen tells of rows that left unseen, perhaps from before this page. */
  function goesBack({ count: total, offset: next }: Page<T>, start: number): boolean {
    if (isByPlace || next !== undefined || total === undefined || count.value === undefined) return false
    const sure = Math.max(0, passed - (count.value - total - doubtful))
    if (sure >= start || sentBackBy === `${start} of ${total}`) return false
    sentBackBy = `${start} of ${total}`
    passed = sure
    doubtful = 0
    count.value = total
    return true
  }

  function merge(held: readonly T[], page: readonly T[]): T[] {
    const all = [...held, ...page]
    return isByPlace ? all : [...new Map(all.map(row => [id(row), row])).values()]
  }

  function update(change: (rows: readonly T[]) => T[]) {
    const before = rows.value
    rows.value = change(before)
    const gone = before.length - rows.value.length
    const held = new Map(before.map(row => [id(row), row]))
    const changed = isByPlace ? 0 : rows.value.filter(row => held.has(id(row)) && !isEqual(held.get(id(row)), row)).length
    if (count.value !== undefined) count.value -= gone
    passed = Math.max(0, passed - Math.max(0, gone) - changed)
    doubtful += changed
    // What is on its way was asked for before the change.
    if (loading.value) void ask(loading.value)
  }
}
