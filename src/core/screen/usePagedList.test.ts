/*
 * Drives `usePagedList` against a pretend server whose rows a test can add or remove between
 * requests. `server` cuts a page when it is asked for and holds it back until `answer` lets it go,
 * so a test decides which rows a request still sees and in what order the answers arrive. Unless
 * `immediate` is false, creating the list already asks for page 1, and `more` does nothing until
 * that is answered. Many tests then compare the ids shown with those that a user should have met
 * by scrolling on.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { byOffset, usePagedList, type PageRequest } from './usePagedList'
import { noteWrite } from './useUpToDate'
import { mapResult, succeeded, type ApiResult } from '../requests/results'
import { toast } from '../feedback/toast'

vi.mock('../feedback/toast')

interface Row {
  id: number
  name: string
}

const failure: ApiResult<Row[]> = { success: false, told: true, code: 500, msg: '连接失败', data: [] }

/** A server with its rows; each answer waits until the test lets it go. */
function server(size: number) {
  let rows = Array.from({ length: size }, (_, place): Row => ({ id: place + 1, name: `客户${place + 1}` }))
  const waiting: ((answer?: ApiResult<Row[]>) => void)[] = []
  const asked: string[] = []

  const load = ({ pageIndex, pageSize }: PageRequest, keyword = '') => {
    asked.push(`${keyword}${pageIndex}`)
    const found = rows.filter(row => row.name.includes(keyword))
    // Cut now, not when the answer goes out: a row removed while this request waits is still in
    // its page, and the total is from the same moment.
    const data = found.slice((pageIndex - 1) * pageSize, pageIndex * pageSize)
    return new Promise<ApiResult<Row[]>>(resolve => {
      waiting.push((answer = { success: true, code: 0, msg: '', data, count: found.length }) => resolve(answer))
    })
  }
  async function answer(place = 0, given?: ApiResult<Row[]>) {
    // An answered request leaves the queue and those behind it move up: after `answer(1)`, the
    // first one is still at 0.
    waiting.splice(place, 1)[0]!(given)
    // The timer fires after the pending promise steps, so by then the list has taken in the answer
    // and may have asked for its next page.
    await new Promise(resolve => setTimeout(resolve))
  }
  return {
    load,
    answer,
    asked,
    add: (...ids: number[]) => (rows = [...ids.map(id => ({ id, name: `客户${id}` })), ...rows]),
    remove: (id: number) => (rows = rows.filter(row => row.id !== id)),
  }
}

const ids = (list: { rows: readonly Row[] }) => list.rows.map(row => row.id)
const upTo = (last: number) => Array.from({ length: last }, (_, place) => place + 1)

describe('a list in pages of 10', () => {
  it.each([null, 0])('goes on where the total is %s, and so none', async count => {
    const { load, answer } = server(25)
    // A total below the 10 rows of the page counts as missing. The page is then judged by its
    // length, and a full one isn't the last.
    const list = usePagedList({ load: async page => ({ ...(await load(page)), count: count as never }), id: (row: Row) => row.id })
    await answer()
    expect(list).toMatchObject({ count: undefined, finished: false })
  })

  it('goes on after a page from which the server has left out a row that it counts, and brings all back when it loads anew', async () => {
    const { load, answer } = server(22)
    const list = usePagedList({ load: async page => {
      const found = await load(page)
      return found.success ? { ...found, data: found.data!.filter(({ id }) => id !== 5 && id !== 22) } : found
    }, id: (row: Row) => row.id })
    // It takes four pages for 22 rows: page 3 brings only row 21, which makes 21 reached of 22
    // counted, so it is the empty page 4 that ends the list.
    for (let page = 0; page < 4; page++) {
      expect(list.finished).toBe(false)
      await answer()
      void list.more()
    }
    const all = upTo(21).filter(id => id !== 5)
    expect([ids(list), list.finished]).toEqual([all, true])

    void list.reload()
    // Pages 1 and 2 are asked for together and bring 19 of the 20 rows shown, because row 5 is
    // left out. The list then sends for page 3.
    for (let page = 0; page < 3; page++) await answer()
    expect(ids(list)).toEqual(all)
  })

  it('keeps its rows when a page fails, and brings each row once', async () => {
    const { load, answer } = server(25)
    const list = usePagedList({ load, id: row => row.id })
    await answer()

    void list.more()
    await answer(0, failure)
    expect(list).toMatchObject({ failed: true, finished: false, loading: undefined })
    expect(ids(list)).toEqual(upTo(10))

    void list.more()
    void list.more()
    await answer()
    void list.more()
    await answer()
    expect(ids(list)).toEqual(upTo(25))
    expect(list).toMatchObject({ failed: false, finished: true, count: 25 })
  })

  it('shows only what was searched for last', async () => {
    const { load, answer } = server(25)
    let keyword = '客户1'
    const list = usePagedList({ load, id: row => row.id, query: () => keyword })
    keyword = '客户2'
    void list.search()
    await answer(1)
    await answer(0)
    expect(ids(list)).toEqual([2, 20, 21, 22, 23, 24, 25])
  })

  it('goes on with the query of its first page, whatever is typed meanwhile', async () => {
    const { load, answer, asked } = server(25)
    let keyword = '客'
    const list = usePagedList({ load, id: row => row.id, query: () => keyword })
    await answer()
    keyword = '户'
    void list.more()
    await answer()
    expect(asked).toEqual(['客1', '客2'])
  })

  it('says so only when a refresh has brought the rows anew', async () => {
    const { load, answer } = server(25)
    const list = usePagedList({ load, id: row => row.id })
    await answer()

    void list.refresh()
    await answer(0, failure)
    expect(toast).not.toHaveBeenCalled()
    expect(ids(list)).toEqual(upTo(10))
    expect(list.failed).toBe(false)

    void list.refresh()
    await answer()
    expect(toast).toHaveBeenCalledWith('刷新成功')
  })

  it('brings back the rows down to where he has scrolled while it loads anew', async () => {
    const { load, answer, asked } = server(45)
    const list = usePagedList({ load, id: row => row.id })
    for (let page = 0; page < 4; page++) {
      void list.more()
      await answer()
    }
    let seen = 15
    list.drawnBy(() => seen)
    asked.length = 0
    void list.reload()
    await answer()
    // For 15 rows, two pages were asked for side by side. Scrolling to 35 before the second
    // arrives leaves 15 rows to come, so pages 3 and 4 follow.
    seen = 35
    await answer()
    expect(ids(list)).toEqual(upTo(40))
    await answer()
    await answer()
    expect([asked, ids(list)]).toEqual([['1', '2', '3', '4'], upTo(40)])
  })

  it.each([
    ['however many have come in above it', []],
    ['also if as many have left below it', upTo(25).slice(18)],
  ])('brings back the row that he sees, %s', async (_, gone) => {
    const { load, answer, add, remove } = server(25)
    const list = usePagedList({ load, id: row => row.id })
    await answer()
    // Seven rows come in above, which moves row 10 to place 17. Page 1 then has seven new rows
    // above three old ones, so the reload reaches for 10 + 7 rows and asks for page 2. If rows 19
    // to 25 have left, the total is still 25, and only the new rows on the page tell of it.
    add(...upTo(32).slice(25))
    gone.forEach(remove)
    void list.reload()
    await answer()
    await answer()
    expect(ids(list)).toContain(10)
  })

  it.each([false, true])('looks again whether an empty list is still empty, and says so meanwhile unless something was written: %s', async isWritten => {
    const { load, answer, add } = server(0)
    const list = usePagedList({ load, id: row => row.id })
    await answer()
    add(1)
    if (isWritten) noteWrite()
    void list.reload()
    expect(list.finished).toBe(!isWritten)
    await answer(0, failure)
    expect(list.failed).toBe(true)
    void list.more()
    await answer()
    expect(ids(list)).toEqual([1])
  })

  it('skips no row after some were taken out', async () => {
    const { load, answer, remove } = server(25)
    const list = usePagedList({ load, id: row => row.id })
    await answer()
    remove(3)
    // `passed` falls from 10 to 9, so page 1 is asked for again and brings row 11, which has moved
    // up into it. Merging by id keeps the others from showing twice.
    list.update(rows => rows.filter(row => row.id !== 3))
    while (!list.finished) {
      void list.more()
      await answer()
    }
    expect(ids(list)).toEqual(upTo(25).filter(id => id !== 3))
  })

  it('skips no row when one is taken out while the next page is on its way', async () => {
    const { load, answer, remove } = server(25)
    const list = usePagedList({ load, id: row => row.id })
    await answer()
    remove(3)
    // Asked for after the removal, page 2 starts at row 12 and would skip 11. `update` replaces
    // this request by one for page 1; the first `answer` in the loop settles the old one, which
    // isn't heard.
    void list.more()
    list.update(rows => rows.filter(row => row.id !== 3))
    while (!list.finished) {
      void list.more()
      await answer()
    }
    expect(ids(list)).toEqual(upTo(25).filter(id => id !== 3))
  })

  const ways = {
    'its card is changed': { changes: true, hasTotal: true },
    'its card is changed, and the server names no total': { changes: true, hasTotal: false },
    'only the total tells': { changes: false, hasTotal: true },
  }
  describe.each(Object.entries(ways))('when a row leaves on the server and %s', (_, { changes, hasTotal }) => {
    // With 11 rows and row 2 gone, page 2 is empty and names a total of 10. That is one fewer than
    // before, so `passed` drops to 9 and page 1 brings row 11. A changed card lowers `passed`
    // before anything is asked. Rows that have left stay on show, so all ids are expected.
    it.each([[11, [2]], [25, upTo(10)], [20, [1, 10]], [40, [3, 4, 5]]])('shows all %i rows, though %j have left', async (size, left) => {
      const { load, answer, remove } = server(size)
      const list = usePagedList({ load: page => load(page).then(found => (hasTotal ? found : { ...found, count: undefined })), id: (row: Row) => row.id })
      await answer()
      left.forEach(remove)
      if (changes) list.update(rows => rows.map(row => (left.includes(row.id) ? { ...row, name: '已关闭' } : row)))
      while (!list.finished) {
        void list.more()
        await answer()
      }
      expect(ids(list)).toEqual(upTo(size))
    })
  })

  it('comes to an end with a server whose totals never agree', async () => {
    const first = upTo(10).map(id => ({ id }))
    const list = usePagedList({
      load: async ({ pageIndex }) => ({ ...succeeded(pageIndex === 1 ? first : []), count: pageIndex === 1 ? 25 : 0 }),
      id: row => row.id,
      immediate: false,
    })
    // The second turn gets a total of 0 after 25, goes back to page 1 and reads 25 again. The
    // third meets the same 0 at the same place, which isn't followed twice, so the empty page ends
    // the list.
    for (let turn = 0; turn < 3; turn++) await list.more()
    expect(list).toMatchObject({ finished: true, rows: first })
  })

  it("keeps the server's offset, whatever leaves", async () => {
    const offsets: number[] = []
    const list = usePagedList({
      async load(_, __, offset) {
        offsets.push(offset)
        return byOffset(succeeded({ datas: upTo(10).map(id => ({ id: id + offset })), hasNext: true, offset: offset + 12 }))
      },
      id: row => row.id,
      immediate: false,
    })
    await list.more()
    list.update(rows => rows.slice(1))
    await list.more()
    expect(offsets).toEqual([0, 12])
    expect(list.rows).toHaveLength(19)
  })

  it('holds rows that look alike, each under a key of its own, when they are known by their place', async () => {
    const { load, answer } = server(25)
    // Each row must be an object of its own, as its place is looked up by the object and not by
    // its contents.
    const list = usePagedList({ load: page => load(page).then(found => mapResult(found, rows => rows.map(() => ({ amount: 5 })))), id: 'place' })
    await answer()
    while (!list.finished) {
      void list.more()
      await answer()
    }
    expect(new Set(list.rows.map(list.id)).size).toBe(25)
  })

  beforeEach(() => void vi.mocked(toast).mockClear())
  afterEach(() => vi.restoreAllMocks())
})
