/*
 * Runs the ticks against a real paged list with a fake loader, so that the order in which pages
 * arrive and ticks change is tested too. The helper loads the first page and returns the list, the
 * ticks and a short summary: the ticked ids, whether all is on, and the count.
 */
import { expect, it } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { usePagedList } from '@/core/screen/usePagedList'
import type { ApprovalRecord } from '../records'
import { useTicks } from './useTicks'

/** Rows by how many similar customers each has, two to a page. */
async function listOf(similar: (number | undefined)[], totalOfAll?: number) {
  // The ids are letters by position, which allows at most four rows.
  const all = similar.map((similarCustomerCount, place): ApprovalRecord => ({ id: 'abcd'[place], similarCustomerCount }))
  // An object rather than a plain value, so that a test can cut the connection after the loader
  // was made.
  const line = { isDown: false }
  const list = usePagedList({
    query: () => ({}),
    // Pages start at 1: page 1 takes places 0 and 1, page 2 takes 2 and 3.
    load: async ({ pageIndex }) => (line.isDown ? failed('') : succeeded(all.slice(pageIndex * 2 - 2, pageIndex * 2), all.length)),
    id: row => row.id!,
    pageSize: 2,
    immediate: false,
  })
  await list.search()
  const ticks = useTicks(list, () => totalOfAll)
  const tap = (...places: number[]) => places.forEach(place => ticks.toggle(list.rows[place]!))
  // The ids follow the order of the list, so tapping 1 and then 0 still reads 'ab'.
  return { list, line, ticks, tap, state: () => [ticks.rows.map(({ id }) => id).join(''), ticks.isAll, ticks.count] }
}

it('takes ticks by hand for all only once no row is missing', async () => {
  const { list, tap, state } = await listOf([0, 0, 0], 9)
  tap(1, 0)
  expect(state()).toEqual(['ab', false, 2])
  await list.more()
  expect(state()).toEqual(['ab', false, 2])
  tap(2)
  expect(state()).toEqual(['abc', true, 3])
})

it('lets all stand for the pages to come, but for those with similar customers or without the number', async () => {
  const { list, ticks, tap, state } = await listOf([0, 2, 0, undefined], 9)
  ticks.toggleAll()
  // Row b has similar customers and stays unticked, yet the count is the given total of 9.
  expect(state()).toEqual(['a', true, 9])
  await list.more()
  expect(state()).toEqual(['ac', true, 9])
  tap(0)
  expect(state()).toEqual(['c', false, 1])
})

it('ends ticks by hand with a reload, and keeps all', async () => {
  const { list, ticks, tap, state } = await listOf([0, 0, 0])
  tap(0)
  await list.reload()
  expect(state()).toEqual(['', false, 0])
  ticks.toggleAll()
  await list.reload()
  // No total was given here, so the count falls back to the list's own 3.
  expect(state()).toEqual(['ab', true, 3])
  ticks.toggleAll()
  expect(state()).toEqual(['', false, 0])
})

it('keeps ticks by hand through a reload that fails, and through the one after a lost answer, also further down', async () => {
  const { list, line, ticks, tap, state } = await listOf([0, 0, 0, 0])
  await list.more()
  tap(1, 2)
  line.isDown = true
  await list.reload()
  await ticks.reloadList()
  expect(state()).toEqual(['bc', false, 2])
  line.isDown = false
  await Promise.all([ticks.reloadList(), ticks.reloadList()])
  expect(state()).toEqual(['bc', false, 2])
  tap(0)
  expect(state()).toEqual(['abc', false, 3])
  await list.reload()
  // An ordinary reload ends the ticks again, so the exception did not outlast its one use.
  expect(state()).toEqual(['', false, 0])
})

it('does not carry all over to what the next filter finds', async () => {
  const { list, tap, state } = await listOf([0])
  tap(0)
  expect(state()).toEqual(['a', true, 1])
  await list.search()
  expect(state()).toEqual(['', false, 0])
})
