/*
 * Checks that reloading a paged list asks again for the pages it had, one after another, while the
 * server's size may change.
 */
import { expect, it } from 'vitest'
import { byOffset, usePagedList } from './usePagedList'
import { succeeded } from '../requests/results'

it('reloads in turn', async () => {
  const asked: unknown[] = []
  const server = { size: 35 }
  const list = usePagedList({
    load: async (_, __, offset, last?: { id: number }) => {
      asked.push([offset, last?.id])
      const datas = Array.from({ length: Math.max(0, Math.min(10, server.size - offset)) }, (_, at) => ({ id: offset + at }))
      return byOffset(succeeded({ datas, hasNext: offset + 10 < server.size, offset: offset + 10 }))
    },
    id: row => row.id,
    immediate: false,
  })
  for (let turn = 0; turn < 3; turn++) await list.more()
  asked.length = 0
  await list.reload()
  // Each page is asked for with the last row of the page before it: id 9 for offset 10.
  expect([list.rows.length, list.finished, asked]).toEqual([30, false, [[0, undefined], [10, 9], [20, 19]]])
  await list.more()
  expect([list.rows.length, list.finished]).toEqual([35, true])
  // Now the second page brings 2 rows, and 10 + 10 < 12 is false, so the list ends at 12.
  server.size = 12
  await list.reload()
  expect([list.rows.length, list.finished]).toEqual([12, true])
})
