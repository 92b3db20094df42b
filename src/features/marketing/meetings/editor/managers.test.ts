/*
 * Loads free managers behind the meeting's own through `usePagedList`, asking for a second page,
 * and checks that rows, order and total agree.
 */
import { expect, test } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { usePagedList } from '@/core/screen/usePagedList'
import { behindOwn, totalOf } from './managers'

const named = (ids: string[]) => ids.map(id => ({ id, salesmanName: id }))

// In the third case 21 are free and three are his own, but `free3` and `free20` stand in both
// groups, so only "a" adds to the count: 22.
test.each([
  ['none of his own', [], 20, 20],
  ['own ones that fill more than the last page', ['a', 'b', 'c', 'd', 'e', 'f'], 25, 31],
  ['own ones who are free too, on either page', ['free3', 'a', 'free20'], 21, 22],
  ['nobody free', ['a'], 0, 1],
])('with %s, every manager stands once and is counted once', async (_, own, freeCount, total) => {
  const free = named(Array.from({ length: freeCount }, (_, place) => `free${place}`))
  const list = usePagedList({
    async load(page) {
      // `start` is 0 on the first page alone, so the own managers are put in front just once.
      const start = (page.pageIndex - 1) * page.pageSize
      return behindOwn(named(start ? [] : own), succeeded(free.slice(start, start + page.pageSize), free.length), page)
    },
    id: manager => manager.id,
    pageSize: 20,
    immediate: false,
  })
  await list.search()
  await list.more()

  expect(list.finished).toBe(true)
  expect(list.rows.slice(0, own.length).map(list.id)).toEqual(own)
  expect([list.rows.length, totalOf(list)]).toEqual([total, total])
})
