/*
 * Runs the sub-app's requests against a stubbed `fetch` and a recording shell, and checks the
 * result, the toast, the logout and the mask. Each test sets what the server does, then asks
 * through `$get`, `$post`, `$put` or `$del`. Shell, token and stubs are set once and shared by the
 * tests, so `afterEach` has to move the fake clock on and clear the recorded calls and the toast.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import { auth } from '../session/session'
import { clearToast, shownToast } from '../feedback/toast'
import { read, write, type Endpoint } from './endpoints'
import { askFromFramework } from './frameworkRequests'

const $get = (path: Endpoint['path'], query?: object) => askFromFramework(read(path), query)
const writeBy = (by: 'post' | 'put' | 'delete') => (path: Endpoint['path'], body?: object) => askFromFramework(write(path, { by }), body)
const [$post, $put, $del] = [writeBy('post'), writeBy('put'), writeBy('delete')]

const phone = recordingShell()
const logOuts = vi.fn()
const server = vi.fn<(address: string, init: RequestInit) => Promise<Response>>()
/**
 * Every call gets a new `Response`, as a body can be read only once. Without a body it is built
 * from null, because a `Response` with status 204 accepts no other.
 */
const answer = (status: number, body?: unknown) =>
  server.mockImplementation(async () => new Response(body === undefined ? null : JSON.stringify(body), { status }))

setShell(phone)
phone.on('framework', logOuts)

// Only these four are faked. The clock stands still until a test moves it, while promises go on
// settling by themselves.
vi.useFakeTimers({ toFake: ['Date', 'performance', 'setTimeout', 'clearTimeout'] })
vi.stubGlobal('fetch', server)
auth.setToken('token')

afterEach(() => {
  // Long enough for the next logout to count.
  vi.advanceTimersByTime(1_000)
  vi.clearAllMocks()
  clearToast()
})

const lost = '登录过期,请重新登录'

test.each([
  [200, { success: true, code: 0, data: 5 }, { success: true, data: 5 }, undefined, 0],
  [200, { count: 3 }, { success: true, code: 200, count: 3 }, undefined, 0],
  [200, { success: false, code: 10030, msg: '不能下单' }, { success: false, code: 10030 }, '不能下单', 0],
  [200, { success: false, title: '标题' }, { success: false }, '标题', 0],
  [200, { success: false, code: 10005, msg: 'x' }, { success: false, code: 10005 }, lost, 1],
  [200, '<html>', { success: false }, '请求失败', 0],
  [200, { IsSuccess: false, Msg: '余额不足' }, { success: false, msg: '余额不足', IsSuccess: false }, undefined, 0],
  [204, undefined, { success: false, code: 204 }, '请求失败', 0],
  [500, { msg: 'x' }, { success: false, code: 500, data: null }, '请求失败', 0],
  [401, undefined, { success: false, code: 401 }, lost, 1],
  [407, undefined, { success: false, code: 407 }, lost, 1],
])('status %d with %j', async (status, body, result, told, loggedOut) => {
  answer(status, body)
  // Only the listed members are compared. `{ count: 3 }` brings neither `success` nor `code`, so
  // both come from the status: 200 gives `success: true` and `code: 200`.
  expect(await $get('/query/order/list')).toMatchObject(result)
  expect(shownToast()?.text).toBe(told)
  expect(logOuts).toHaveBeenCalledTimes(loggedOut)
})

test('no answer, or none within the time limit, is a failure', async () => {
  server.mockImplementation(
    (_, { signal }) => new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new DOMException('', 'AbortError')))),
  )
  const slow = $get('/query/order/list')
  // The stub settles only by the abort signal, so the result below proves that the read was
  // aborted at its 15-second limit. The clock is moved without waiting first, so the timer has to
  // be set within the call of `$get`.
  vi.advanceTimersByTime(15_000)
  expect(await slow).toMatchObject({ success: false, code: 0, msg: '' })
  expect(shownToast()?.text).toBe('请求失败')
})

test('several lost answers ask for one logout', async () => {
  answer(401)
  // All three are on their way together and each is answered with 401, the write as well as the
  // reads.
  await Promise.all([$get('/query/order/a'), $get('/query/order/b'), $post('/usecase/order/c')])
  expect(logOuts).toHaveBeenCalledOnce()
})

test('reads are pruned, stamped and shared; writes go as JSON to the endpoint of this application', async () => {
  answer(200, {})
  const query = { a: '', b: 0, c: false, d: null, e: [1, '', 2] }
  const endpoint = { main: '/query/order/old', framework: '/query/order/new' }
  const [one, other] = await Promise.all([$get(endpoint, query), $get(endpoint, query)])
  // The very same object, not an equal one: the second read joined the first.
  expect(other).toBe(one)
  expect(query).toEqual({ a: '', b: 0, c: false, d: null, e: [1, '', 2] })

  const lines = [{ id: 1, note: '' }]
  await $post('/usecase/order/submit', { lines })
  await $put('/usecase/order/submit', { lines })
  await $del('/usecase/order/submit', { id: 1 })
  // The reads make one call between them. Its query lost `a`, `d` and the empty entry of `e`, but
  // kept 0 and false. `note: ''` stays in the written bodies, since only a GET is pruned.
  // `Date.now()` can be compared exactly because the clock hasn't moved since the read.
  expect(server.mock.calls.map(([address, { method, body }]) => [method, address, body])).toEqual([
    ['GET', `/query/order/new?b=0&c=false&e=1&e=2&_time=${Date.now()}`, undefined],
    ['POST', '/usecase/order/submit', '{"lines":[{"id":1,"note":""}]}'],
    ['PUT', '/usecase/order/submit', '{"lines":[{"id":1,"note":""}]}'],
    ['DELETE', '/usecase/order/submit?id=1', undefined],
  ])
  expect(server.mock.calls[0]![1].headers).toEqual({ Authorization: 'Bearer token' })
})

test('the mask stays while any request runs, and lets the user through while only reads do', async () => {
  // The resolvers stand in the order of the requests: `ends[0]` answers the read, `ends[1]` the
  // write.
  const ends: (() => void)[] = []
  server.mockImplementation(() => new Promise(resolve => ends.push(() => resolve(new Response('{}')))))
  const mask = () => document.querySelector('.loading-mask')?.className

  const read = $get('/query/order/list')
  expect(mask()).toContain('passable')
  const write = $post('/usecase/order/submit')
  expect(mask()).not.toContain('passable')
  ends[0]!()
  await read
  // The read is done but the write still runs, so the mask must not go with the first answer.
  expect(mask()).toBeDefined()
  ends[1]!()
  await write
  expect(mask()).toBeUndefined()
})
