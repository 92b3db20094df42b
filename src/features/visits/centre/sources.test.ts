/*
 * Drives the task centre's loading, claim search and counting against a fake host that answers
 * from made-up rows. A shared helper hands the returned offset back until there is no next page,
 * as a list would, and keeps a log of the requests. The cases then compare which source was asked
 * for which page, in what order and with what parameters.
 */
import { expect, it } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { countOwn, isClaimedInHall, loadTasks, noFilter, type TaskView } from './sources'

const hall: TaskView = { tab: 'missionCenter', status: 2, filter: noFilter, hasOrderTasks: true }

/** Reads the list to its end. Order pages come one row short. */
async function readAll(view: TaskView, orders: number, failures = 0) {
  const asked: [path: string, query: { pageIndex: number }][] = []
  const host = fakeHost((path, query) => {
    asked.push([path.replace('/query/performance/', ''), query as never])
    const isOrder = !path.includes('promote-task')
    const total = isOrder ? orders : 12
    // The page index comes from the entry just pushed, so the push has to stand first. With 23
    // orders the pages hold 9, 9 and 3 rows: the full ones are short, and only the total says that
    // more follows.
    const length = Math.min(isOrder ? 9 : 10, total - (asked.at(-1)![1].pageIndex - 1) * 10)
    // The short circuit keeps order requests from using up a failure, so only attendance requests
    // fail, the first ones.
    return !isOrder && failures-- > 0 ? failed() : succeeded(Array.from({ length }, () => ({ id: '1' })), total)
  })
  let rows = 0
  for (let offset = 0, hasNext = true; hasNext; ) {
    const page = await loadTasks(host, view, offset)
    if (!page.success) throw new Error('A page has failed')
    rows += page.data.datas!.length
    ;({ offset, hasNext } = page.data)
  }
  return { asked, rows, pages: asked.map(([path, { pageIndex }]) => `${path.includes('promote') ? 'A' : 'O'}${pageIndex}`).join(' ') }
}

// The last order page and the first attendance page come from one load. An empty order page ends
// that source at once, and a filter on one kind drops the other.
it.each<[Partial<TaskView>, number, string]>([
  [{}, 23, 'O1 O2 O3 A1 A2'],
  [{}, 0, 'O1 A1 A2'],
  [{ hasOrderTasks: false }, 23, 'A1 A2'],
  [{ filter: { order: [1], attendance: [] } }, 13, 'O1 O2'],
  [{ filter: { order: [], attendance: [3] } }, 13, 'A1 A2'],
])('%j with %i order tasks asks %s', async (view, orders, pages) => {
  expect((await readAll({ ...hall, ...view }, orders)).pages).toBe(pages)
})

it('keeps the order tasks when the first attendance page fails, and asks for that again', async () => {
  // The failed load still gives its 3 orders, with offset -1. That makes attendance page 1 due
  // again, and its 12 rows bring the sum to 15.
  expect(await readAll(hall, 3, 1)).toMatchObject({ pages: 'O1 A1 A1 A2', rows: 15 })
})

it('names type and status as each service does, and the status only among his own', async () => {
  const filter = { order: [5, 1], attendance: [3, 2] }
  const page = { pageIndex: 1, pageSize: 10 }
  // A single order ends its source on page 1, so the first load asks both services. Orders take
  // the types as joined text, attendance as an array, both in the chosen order.
  expect((await readAll({ ...hall, filter, tab: 'myMission' }, 1)).asked.slice(0, 2)).toEqual([
    ['get-task/my-task-list', { ...page, missionRewardTypes: '5,1', myTaskStatus: 2 }],
    ['promote-task/my-task', { ...page, types: [3, 2], status: 2 }],
  ])
  expect((await readAll({ ...hall, filter }, 1)).asked[0]).toEqual(['task-info', { ...page, missionRewardTypes: '5,1' }])
})

it.each([[23], [undefined]])('looks for a claim on all pages of a hall whose total is %s', async total => {
  // Place 21 is on the third page. Without a total, the two full pages lead on to it and its 3
  // rows end the search, which is how an unknown id comes to false.
  const tasks = Array.from({ length: 23 }, (_, place) => ({ id: `${place}`, isGetTask: place === 21 }))
  const host = fakeHost((_, query) => succeeded(tasks.slice(((query as { pageIndex: number }).pageIndex - 1) * 10).slice(0, 10), total))
  expect(await Promise.all(['21', '22', 'gone'].map(id => isClaimedInHall(host, 'order', id)))).toEqual([true, false, false])
})

it('adds nothing for a count that fails', async () => {
  const host = fakeHost(path => (path.includes('promote') ? succeeded({ onGoingQty: 2, completeQty: null, unfinishedQty: 1 }) : failed()))
  expect((await countOwn(host, hall)).data).toEqual([2, 0, 1])
})
