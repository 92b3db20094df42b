/*
 * Runs lists and records against a fake server that may learn of a write late, and checks what
 * they show before and after reads catch up. The usual course is to load, call noteWrite, change
 * the rows or what the server knows, and move the fake clock past the 1,500 ms. noteWrite has to
 * come first: a read or an accepted change is up to date only with the writes noted before it. The
 * write count and the catch-up instant are module state that the tests share.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { succeeded } from '../requests/results'
import { usePagedList } from './usePagedList'
import { useRecord } from './useRecord'
import { isSecondLook, noteWrite } from './useUpToDate'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** What the reads know; the answers take 100 ms. */
let known: string[] = []
const looks: boolean[] = []
/**
 * The answer is made from `known` when the read is sent, not when it arrives. A read that is sent
 * too early brings the old rows, even if `known` has changed meanwhile.
 */
const read = () => {
  looks.push(isSecondLook())
  const answer = succeeded(known.map(id => ({ id })), known.length)
  return new Promise<typeof answer>(resolve => setTimeout(resolve, 100, answer))
}
const listOf = () => usePagedList({ load: read, id: ({ id }) => id })
const ids = ({ rows }: ReturnType<typeof listOf>) => rows.map(({ id }) => id).join('')

it('what was read too soon after a write is read once more, and nobody hears of it; what may have filled a form is not', async () => {
  known = ['a']
  const record = useRecord(read)
  await vi.advanceTimersByTimeAsync(100)
  noteWrite()
  looks.length = 0
  const [list, detail, form] = [listOf(), useRecord(read, 'detail'), useRecord(read)]
  void record.reload()
  await vi.advanceTimersByTimeAsync(1_000)
  known = ['a', 'b']
  // 1,550 ms after the write: the second looks went out at 1,500 and are answered at 1,600. They
  // are under way here, and nothing may show it.
  await vi.advanceTimersByTimeAsync(550)
  expect([list.loading, detail.state, record.state]).toEqual([undefined, 'ready', 'ready'])
  await vi.advanceTimersByTimeAsync(60_000)
  expect([ids(list), ...[detail, record, form].map(({ data }) => data!.length)]).toEqual(['ab', 2, 2, 1])
  // Four reads right after the write, then three second looks. The form has none, so it keeps its
  // one row while the others have two.
  expect(looks).toEqual([false, false, false, false, true, true, true])
})

it('a row that is removed while a second look is under way stays away, and the next page does not end the look', async () => {
  known = [...'abcdefghijkl']
  noteWrite()
  const list = usePagedList({ load: async ({ pageIndex }) => {
    const { data, count } = await read()
    return succeeded(data.slice(pageIndex * 10 - 10, pageIndex * 10), count)
  }, id: ({ id }) => id })
  // The look goes out at 1,500 ms and is answered at 1,600, but row a is removed at 1,550. Its
  // answer still holds a and must not be shown.
  await vi.advanceTimersByTimeAsync(1_550)
  known = [...'cdefghijkl']
  noteWrite()
  list.update(rows => rows.filter(({ id }) => id !== 'a'))
  await vi.advanceTimersByTimeAsync(100)
  expect(ids(list)).toBe('bcdefghij')
  // The second write, at 1,550 ms, is caught up at 3,050. With 1,550 + 100 + 1,420 = 3,070, the
  // next page is asked for 20 ms after the new look is due.
  await vi.advanceTimersByTimeAsync(1_420)
  void list.more()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ids(list)).toBe('cdefghijkl')
})

it('a second look sees that the last row has gone, also where the server gives no total', async () => {
  known = ['a', 'b']
  noteWrite()
  const list = usePagedList({ load: async () => succeeded((await read()).data), id: ({ id }) => id, isLast: () => true })
  // In each round the read right after the write still finds the old rows; the server changes at
  // 1,000 ms, and the look at 1,500 finds that.
  for (const left of [['a'], []]) {
    await vi.advanceTimersByTimeAsync(1_000)
    known = left
    await vi.advanceTimersByTimeAsync(2_000)
    expect(ids(list)).toBe(left.join(''))
    noteWrite()
    void list.reload()
  }
})

it('a row that was removed on the spot does not come back for a moment, whenever the list is told to reload', async () => {
  known = [...'abc']
  const list = listOf()
  await vi.advanceTimersByTimeAsync(100)
  for (const reloads of ['before', 'after']) {
    const [removed] = ids(list)
    noteWrite()
    if (reloads === 'before') void list.reload()
    list.update(rows => rows.filter(({ id }) => id !== removed))
    if (reloads === 'after') void list.reload()
    // Collects what is shown every 50 ms. A single entry at the end proves that no row came back
    // and the list was not marked stale in between: `bcfalse` in the first round, `cfalse` in the
    // second.
    const seen = new Set<string>()
    for (let passed = 0; passed < 3_000; passed += 50) {
      if (passed === 1_000) known = known.filter(id => id !== removed)
      await vi.advanceTimersByTimeAsync(50)
      seen.add(ids(list) + String(list.isStale))
    }
    expect([...seen]).toEqual([`${known.join('')}false`])
  }
})

it('a row that was removed on the spot does not come back with the next page', async () => {
  known = [...'abcdefghijkl']
  const list = usePagedList({ load: async ({ pageIndex }) => {
    const { data, count } = await read()
    return succeeded(data.slice(pageIndex * 10 - 10, pageIndex * 10), count)
  }, id: ({ id }) => id })
  await vi.advanceTimersByTimeAsync(100)
  noteWrite()
  list.update(rows => rows.filter(({ id }) => id !== 'a'))
  void list.more()
  await vi.advanceTimersByTimeAsync(1_000)
  // An answer takes 100 ms, yet the page is still awaited after 1,000, as a read would bring a
  // back. Without a, the second page holds only l, so k has to come from the first page.
  expect([list.loading, ids(list)]).toEqual(['more', 'bcdefghij'])
  known = [...'bcdefghijkl']
  await vi.advanceTimersByTimeAsync(1_000)
  expect([list.loading, ids(list)]).toEqual([undefined, 'bcdefghijk'])
})

it('a row that was changed on the spot stays as it is when the next page does not know of that yet', async () => {
  const all = Array.from({ length: 12 }, (_, id) => ({ id, isOpen: true }))
  const list = usePagedList({ load: async ({ pageIndex }) => succeeded(all.slice(pageIndex * 10 - 10, pageIndex * 10), all.length), id: ({ id }) => id })
  await vi.advanceTimersByTimeAsync(100)
  noteWrite()
  // The server's rows stay open to the end, so only this change can account for row 9. The clock
  // stands still from here, which keeps reads behind the write.
  list.update(rows => rows.map(row => ({ ...row, isOpen: row.id !== 9 })))
  while (!list.finished) await list.more()
  expect(list.rows.filter(({ isOpen }) => !isOpen).map(({ id }) => id)).toEqual([9])
})

it.each([['a reload', 20], ['the next page', 10]])('a row that %s has read too soon is up to date, also if he has scrolled up since', async (_, place) => {
  let isKnown = false
  const all = () => Array.from({ length: 30 }, (_, id) => ({ id, isOpen: !isKnown || id !== 15 }))
  const list = usePagedList({ load: async ({ pageIndex }) => succeeded(all().slice(pageIndex * 10 - 10, pageIndex * 10), 30), id: ({ id }) => id })
  let reach = place
  list.drawnBy(() => reach)
  await vi.advanceTimersByTimeAsync(100)
  noteWrite()
  await list.reload()
  while (list.rows.length < 20) await list.more()
  // Row 15 is on the second page. A look that went only as far as row 3 needs would leave it out
  // of date.
  reach = 3
  isKnown = true
  await vi.advanceTimersByTimeAsync(2_000)
  expect(list.rows).toEqual(all().slice(0, 20))
})

it('a next page that is still under way when a second look is due comes, and then the look', async () => {
  const all = Array.from({ length: 25 }, (_, id) => ({ id }))
  let delay = 100
  const asked: (number | 'look')[] = []
  const list = usePagedList({ load: ({ pageIndex }) => {
    asked.push(isSecondLook() ? 'look' : pageIndex)
    return new Promise<ReturnType<typeof succeeded<typeof all>>>(resolve =>
      setTimeout(resolve, delay, succeeded(all.slice(pageIndex * 10 - 10, pageIndex * 10), all.length)))
  }, id: ({ id }) => id })
  await vi.advanceTimersByTimeAsync(100)
  noteWrite()
  all.shift()
  list.update(rows => rows.slice(1))
  delay = 5_000
  void list.more()
  void list.reload()
  // The look was due 1,500 ms after the write, but the page takes 5,000 to answer, so at 4,000 the
  // look must still be waiting.
  await vi.advanceTimersByTimeAsync(4_000)
  // The rows have moved up by one, so the first page is asked for again.
  expect([list.loading, asked]).toEqual(['more', [1, 1]])
  await vi.advanceTimersByTimeAsync(10_000)
  expect([list.loading, list.rows.length, asked]).toEqual([undefined, 10, [1, 1, 'look']])
})

it('a reload after a write goes on when another row is renewed meanwhile', async () => {
  known = [...'ab']
  const list = listOf()
  await vi.advanceTimersByTimeAsync(100)
  known = ['b']
  noteWrite()
  void list.reload()
  list.update(rows => rows.map(row => ({ ...row })))
  // The update only copies the rows. If it made the reload's answer void, row a would stay.
  expect(list.isStale).toBe(true)
  await vi.advanceTimersByTimeAsync(100)
  expect(ids(list) + String(list.isStale)).toBe('bfalse')
})
