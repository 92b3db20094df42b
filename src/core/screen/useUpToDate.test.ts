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
  await vi.advanceTimersByTimeAsync(550)
  expect([list.loading, detail.state, record.state]).toEqual([undefined, 'ready', 'ready'])
  await vi.advanceTimersByTimeAsync(60_000)
  expect([ids(list), ...[detail, record, form].map(({ data }) => data!.length)]).toEqual(['ab', 2, 2, 1])
  expect(looks).toEqual([false, false, false, false, true, true, true])
})

it('a row that is removed while a second look is under way stays away, and the next page does not end the look', async () => {
  known = [...'abcdefghijkl']
  noteWrite()
  const list = usePagedList({ load: async ({ pageIndex }) => {
    const { data, count } = await read()
    return succeeded(data.slice(pageIndex * 10 - 10, pageIndex * 10), count)
  }, id: ({ id }) => id })
  await vi.advanceTimersByTimeAsync(1_550)
  known = [...'cdefghijkl']
  noteWrite()
  list.update(rows => rows.filter(({ id }) => id !== 'a'))
  await vi.advanceTimersByTimeAsync(100)
  expect(ids(list)).toBe('bcdefghij')
  await vi.advanceTimersByTimeAsync(1_420)
  void list.more()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ids(list)).toBe('cdefghijkl')
})
