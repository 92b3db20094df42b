import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { usePagedList, type PageRequest } from './usePagedList'
import type { ApiResult } from '../requests/results'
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
    const data = found.slice((pageIndex - 1) * pageSize, pageIndex * pageSize)
    return new Promise<ApiResult<Row[]>>(resolve => {
      waiting.push((answer = { success: true, code: 0, msg: '', data, count: found.length }) => resolve(answer))
    })
  }
  async function answer(place = 0, given?: ApiResult<Row[]>) {
    waiting.splice(place, 1)[0]!(given)
    await new Promise(resolve => setTimeout(resolve))
  }
  return { load, answer, asked, remove: (id: number) => (rows = rows.filter(row => row.id !== id)) }
}

const ids = (list: { rows: readonly Row[] }) => list.rows.map(row => row.id)
const upTo = (last: number) => Array.from({ length: last }, (_, place) => place + 1)

describe('a list in pages of 10', () => {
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

  it('skips no row after some were taken out', async () => {
    const { load, answer, remove } = server(25)
    const list = usePagedList({ load, id: row => row.id })
    await answer()
    remove(3)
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
    void list.more()
    list.update(rows => rows.filter(row => row.id !== 3))
    while (!list.finished) {
      void list.more()
      await answer()
    }
    expect(ids(list)).toEqual(upTo(25).filter(id => id !== 3))
  })

  beforeEach(() => void vi.mocked(toast).mockClear())
  afterEach(() => vi.restoreAllMocks())
})
