import { computed, hasInjectionContext, inject, reactive, ref, shallowRef } from 'vue'
import { hostKey } from './host'
import { useNewest } from './useNewest'
import { isSecondLook, readsCatchUp, readsCatchUpAt, unseen, useUpToDate } from './useUpToDate'
import { succeeded, type ApiResult, type Failure, type Success } from '../requests/results'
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
   * its last page, and 0 at first. The last row before the page is for servers that go on after it.
   */
  load: (page: PageRequest, query: Q, offset: number, last?: T) => Promise<Page<T> | Failure>
  /** Read when page 1 is asked for. */
  query?: () => Q
  /** Rows with the same id are shown once, also if one has moved to a later page meanwhile. For rows without an id, take 'place'. */
  id: ((row: T) => PropertyKey) | 'place'
  pageSize?: number
  /** Whether this page is the last one. `reached` is how many of the server's rows lie before its end. */
  isLast?: (answer: Page<T>, reached: number, pageSize: number) => boolean
  /** Each page can only be asked for after the one before. This is always so where the server answers `hasNext`. */
  inTurn?: boolean
  /** False: the screen starts the first load itself. */
  immediate?: boolean
  /** While it is false, rows come, go and change only when the user or the screen loads them: a tap on the wrong one can't be taken back. */
  mayMove?: () => boolean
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
  /** Something was written since the rows were read. Until they have been read again they can be looked at, but take no taps. */
  readonly isStale: boolean
  /** Why the last load has failed. */
  readonly reason: string
  readonly id: (row: T) => PropertyKey
  /** Asks for a new query; the old rows go at once. */
  search: () => Promise<unknown>
  /** The next page, or the failed one again. */
  more: () => Promise<void>
  /** Loads anew the rows down to the last one that he sees or has ticked. They stay until the answer is there. True after a success. */
  reload: () => Promise<boolean>
  /** The reload that the user asks for, and hears of. */
  refresh: () => Promise<void>
  /** Changes the rows on the spot, as after a decision that the server has confirmed. */
  update: (change: (rows: readonly T[]) => T[]) => void
  /**
   * For the component that draws it: `reach` says how many rows a reload must bring back, so that the user keeps his place and
   * his ticks. `comeIn` are new rows above those that he had.
   */
  drawnBy: (reach: (comeIn: number) => number) => void
}

/** A reload asks for no more pages than this. Further down a long list, the user loses his place instead. */
const MOST_PAGES = 20

/** Whether this is the last page, for a server whose total is missing or wrong. */
export const isShortPage = <T>({ data }: Page<T>, _reached: number, pageSize: number) => (data?.length ?? 0) < pageSize

const isLastPage = <T>(page: Page<T>, reached: number, pageSize: number) =>
  page.hasNext !== undefined ? !page.hasNext
  : page.count === undefined ? isShortPage(page, reached, pageSize)
  // A page can be short because the server has left out rows that it had counted.
  : !page.data?.length || reached >= page.count

/**
 * A list that grows page by page. The page number rises only after a success, so a failed page can be asked for again and
 * no row is skipped. When a row leaves the server's list, all later rows move up, and some would fall between two pages.
 * The list then asks for the earlier page again.
 */
export function usePagedList<T, Q = undefined>(options: PagedListOptions<T, Q>): PagedList<T, Q> {
  const { load, pageSize = 10, isLast = isLastPage, immediate = true, mayMove = () => true } = options
  const rows = shallowRef<T[]>([])
  const query = shallowRef<Q>()
  const count = ref<number>()
  const loading = ref<PagedList<T>['loading']>()
  const failed = ref(false)
  const finished = ref(false)
  const reason = ref('')
  const newest = useNewest()
  const isStale = ref(false)
  // What is under way looks again when it has come.
  const upToDate = useUpToDate(() => !loading.value && mayMove() && ask('reload'))
  const host = hasInjectionContext() ? inject(hostKey, undefined) : undefined
  const isByPlace = options.id === 'place'
  const places = computed(() => new Map(rows.value.map((row, place) => [row, place])))
  const id = options.id === 'place' ? (row: T) => places.value.get(row) ?? -1 : options.id
  /** How many of the server's first rows this list has for certain. */
  let passed = 0
  /** How many rows were changed since the last page. They may not fit the query any more, so `passed` was lowered for them. */
  let doubtful = 0
  /** The answer that last sent the list back to an earlier page. A server with changing totals would otherwise do so for ever. */
  let sentBackBy = ''
  /** How many rows were last read too soon after a write. A second look reads them all, wherever he has scrolled since. */
  let readEarly = 0
  let offset = 0
  let inTurn = options.inTurn ?? false
  let reach = (comeIn: number) => rows.value.length + comeIn

  if (immediate) void search()
  return reactive({
    rows, query, count, loading, failed, finished, reason, isStale, id, search, more, reload, refresh, update,
    drawnBy: (tell: typeof reach) => void (reach = tell),
  }) as PagedList<T, Q>

  function search() {
    rows.value = []
    count.value = undefined
    return ask('first')
  }

  async function more() {
    if (!loading.value && (failed.value || !finished.value)) await ask(rows.value.length || offset ? 'more' : 'first')
  }

  /** After a row was removed on the spot, the rest is read later. Otherwise it might come back for a moment, and the others move under his finger. */
  async function reload() {
    if (!upToDate.isAhead()) return ask('reload')
    upToDate.lookLater()
    return true
  }

  async function refresh() {
    if (upToDate.isAhead()) await readsCatchUp()
    if ((await ask('reload')) && (host?.isOnTop() ?? true)) toast('刷新成功')
  }

  async function ask(kind: 'first' | 'more' | 'reload'): Promise<boolean> {
    // It changes nothing until it has brought something new, and anything else goes before it.
    const isUnseen = isSecondLook()
    const goesOn = kind === 'more'
    const pageIndex = goesOn ? Math.floor(passed / pageSize) + 1 : 1
    const asked = (goesOn || isUnseen ? query.value : options.query?.()) as Q
    // The user keeps his place, unless the query is another one now.
    const keepsPlace = kind === 'reload' && isEqual(asked, query.value)
    if (!goesOn && !isUnseen) {
      sentBackBy = ''
      const isOutdated = !upToDate.holds()
      isStale.value = rows.value.length > 0 && (isStale.value || isOutdated)
      if (!rows.value.length) offset = 0
      // After a write, an empty list may have rows. Otherwise it stays as it is while it loads anew.
      if (kind === 'first' || (!rows.value.length && isOutdated)) finished.value = false
    }
    if (!isUnseen) {
      loading.value = kind
      failed.value = false
    }
    const asOfNow = upToDate.begin()
    const isEarly = performance.now() < readsCatchUpAt()
    const isAhead = upToDate.isAhead()
    const before = rows.value
    const read: typeof load = (...page) => (isUnseen ? unseen(() => load(...page)) : load(...page))
    const given = await newest(() => pagesFrom(read, pageIndex, asked, goesOn, keepsPlace))
    if (!given || (isUnseen && (!given.success || rows.value !== before))) return false
    // The platform doesn't know yet of the rows that were removed on the spot, and the next page would bring them back.
    if (goesOn && given.success && isAhead && given.data.at(-1)!.count! > count.value!) {
      await readsCatchUp()
      return loading.value === 'more' && ask('more')
    }
    loading.value = undefined
    if (!given.success) {
      reason.value = given.msg
      failed.value = goesOn || !rows.value.length
      return false
    }
    asOfNow(!goesOn)
    if (!goesOn) isStale.value = false
    const pages = given.data
    const answer = pages.at(-1)!
    const start = (pageIndex + pages.length - 2) * pageSize
    if (goesOn && goesBack(answer, start)) return ask('more')
    const found = pages.flatMap(page => page.data ?? [])
    const reached = start + (answer.data?.length ?? 0)
    if (isEarly || !goesOn) readEarly = isEarly ? reached : 0
    // A second look doesn't read the rows further down. If it brings nothing new, they stay, too.
    const held = isLast(answer, reached, pageSize) ? before : before.slice(0, found.length)
    if (isUnseen && answer.count === count.value && JSON.stringify(found) === JSON.stringify(held)) return true
    query.value = asked
    // Too soon after a write, a page may not know of what he has changed: what he has stays as it is.
    const page = isByPlace ? found.slice(passed - start) : isEarly ? [...found, ...before] : found
    rows.value = goesOn ? merge(before, page) : merge([], found)
    // The pages were asked for side by side. If the total has changed between two of them, a row may be missing there, and the list goes on from there.
    const change = isByPlace ? 0 : pages.findIndex((page, at) => at && page.count !== pages[at - 1]!.count)
    const agree = change <= 0
    passed = agree ? start + pageSize : (change - 1) * pageSize
    doubtful = 0
    offset = answer.offset ?? 0
    inTurn ||= answer.hasNext !== undefined
    count.value = answer.count
    finished.value = agree && isLast(answer, reached, pageSize)
    return true
  }

  /** One page, or all pages down to where the user is: at the same time, unless each needs the one before. */
  async function pagesFrom(read: typeof load, pageIndex: number, asked: Q, goesOn: boolean, keepsPlace: boolean): Promise<ApiResult<Page<T>[]>> {
    const pages: Page<T>[] = []
    const held = new Set(rows.value.map(id))
    /** The new rows above the last one that he had. Until that has come, the total tells of them. */
    const comeIn = () => {
      const isHeld = pages.flatMap(page => page.data ?? []).map(row => held.has(id(row)))
      const above = isHeld.slice(0, Math.max(0, isHeld.lastIndexOf(true))).filter(isOld => !isOld).length
      return Math.max(above, (pages.at(-1)?.count ?? 0) - (count.value || Infinity))
    }
    const readAgain = isSecondLook() ? readEarly : 0
    const rowsToCome = () => Math.max(readAgain, reach(comeIn())) - pages.flatMap(page => page.data ?? []).length
    // He may scroll on while they load, and a page can be short.
    const missing = () => Math.min(keepsPlace ? Math.ceil(rowsToCome() / pageSize) : 1 - pages.length, MOST_PAGES - pages.length)
    let from = goesOn ? offset : 0
    let last = goesOn ? rows.value.at(-1) : undefined
    do {
      const places = Array.from({ length: inTurn ? 1 : Math.max(1, missing()) }, (_, place) => pageIndex + pages.length + place)
      for (const page of await Promise.all(places.map(place => read({ pageIndex: place, pageSize }, asked, from, last)))) {
        if (!page.success) return page
        // A total that is null, or smaller than the page itself, counts as missing.
        pages.push({ ...page, count: (page.count ?? -1) < (page.data?.length ?? 0) ? undefined : page.count })
        from = page.offset ?? 0
        last = page.data?.at(-1)
      }
    } while (missing() > 0 && !isLast(pages.at(-1)!, pages.length * pageSize, pageSize))
    return succeeded(pages)
  }

  /** If the total has become smaller, rows have left the list, perhaps from before this page. */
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
    // The caller knows of the write and has changed the rows himself.
    upToDate.accept(gone > 0)
    // The request that is under way was sent before the change.
    if (loading.value === 'reload' && upToDate.isAhead()) {
      // Its answer is not heard any more.
      void newest(async () => succeeded(null))
      loading.value = undefined
      isStale.value = false
      upToDate.lookLater()
    } else if (loading.value) void ask(loading.value)
  }
}
