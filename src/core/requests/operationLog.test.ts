/*
 * Checks when the operation log is sent, what its items contain and under whose token they go.
 * Tests mostly call `recordRequest` directly, move the fake clock past the quiet time and read the
 * batches from the stubbed `fetch`. The queue belongs to the module and outlives a test, so
 * `afterEach` ends the session to flush it before the stub is reset.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { auth } from '../session/session'
import { endSession } from '../session/sessionEnd'
import { recordRequest } from './operationLog'

interface Item {
  apiurl: string
  actionType?: number
  params?: string
}

const sent = vi.fn<typeof fetch>()
/** The log's requests: who sent them, and what was in them. */
const batches = () =>
  sent.mock.calls.map(([, request]) => ({
    token: (request!.headers as Record<string, string>).Authorization,
    items: JSON.parse(request!.body as string) as Item[],
  }))
const answer = (success: boolean) => sent.mockImplementation(async () => new Response(JSON.stringify({ success })))
const write = (path = '/usecase/order/submit', payload?: object) => recordRequest({ method: 'post', path, payload }, { token: auth.getToken() })

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', sent)
  auth.setToken('t1')
  answer(true)
})
afterEach(() => {
  // Has to come before the reset: what is left is sent now, and the reset then forgets that call,
  // so the next test counts from zero.
  endSession()
  sent.mockReset()
  vi.useRealTimers()
})

it('sends a burst of writes together, five seconds after the last', async () => {
  write()
  await vi.advanceTimersByTimeAsync(1_000)
  write('/api/coupon-mall/give')
  // The second write started the five seconds anew. This is 5,999 ms after the first write but
  // only 4,999 after the second, so nothing has gone out yet.
  await vi.advanceTimersByTimeAsync(4_999)
  expect(batches()).toEqual([])
  await vi.advanceTimersByTimeAsync(1)
  expect(batches()[0]!.items).toMatchObject([
    { apiurl: '/usecase/order/submit', actionType: 1 },
    { apiurl: '/coupon-mall/give', actionType: 1 },
  ])
})

it('sends what could not be sent with the next write', async () => {
  answer(false)
  write()
  // The refused item goes back to the queue, but no timer is set for it. Even a minute brings no
  // second attempt; the next write takes it along, which makes a batch of two.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(sent).toHaveBeenCalledOnce()
  answer(true)
  write()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(batches().map(({ items }) => items.length)).toEqual([1, 2])
})

it('sends ten at once, and no item twice while they are on their way', async () => {
  let finish = (_: Response) => {}
  sent.mockImplementationOnce(() => new Promise(resolve => (finish = resolve)))
  // The tenth write sends at once, without a timer. The eleventh and twelfth start a new queue
  // while that batch is unanswered, and follow five seconds later as a batch of two.
  for (let count = 0; count < 12; count++) write()
  expect(sent).toHaveBeenCalledOnce()
  finish(new Response('{"success":true}'))
  await vi.advanceTimersByTimeAsync(5_000)
  expect(batches().map(({ items }) => items.length)).toEqual([10, 2])
})

it('logs reads only when they are a login, without the password', async () => {
  // Leaves no item, since an ordinary read is neither a write nor a login path.
  recordRequest({ method: 'get', path: '/query/order/list', payload: { page: 1 } }, {})
  recordRequest({ method: 'get', path: '/query/person/login/salesman-password-login', payload: { phone: '138', password: 'abc12345' } }, {})
  await vi.advanceTimersByTimeAsync(5_000)
  expect(batches()[0]!.items).toEqual([
    { id: expect.any(String), apiurl: '/query/person/login/salesman-password-login', params: '{"phone":"138"}' },
  ])
})

it('masks what is nobody’s business', async () => {
  write('/usecase/x', {
    name: '李晓梅',
    verifycode: '123456',
    payee: { payeeIdCard: '11010119900307771X', bankAccount: '6222020200112233' },
    remark: '11010119900307771X',
    idCode: 'E1234567',
    card: '123456789012345',
    reCheckCardId: '69001',
    note: '110101900307771',
    code: '8a3456',
    token: 't1',
    Pwd: 'abc12345',
    CommandCode: 'open sesame',
  })
  await vi.advanceTimersByTimeAsync(5_000)
  // Some values are masked by name and some by form. `remark` and `note` look like identity
  // numbers of 18 and 15 characters; `card` doesn't, as its month would be 90, but its name is
  // enough. `code` has six characters with a digit. `reCheckCardId` matches neither way and stays.
  // `token`, `Pwd` and `CommandCode` are left out altogether.
  expect(JSON.parse(batches()[0]!.items[0]!.params!)).toEqual({
    name: '李晓梅',
    verifycode: '***',
    payee: { payeeIdCard: '***', bankAccount: '***' },
    remark: '***',
    idCode: '***',
    card: '***',
    reCheckCardId: '69001',
    note: '***',
    code: '***',
  })
})

it('sends what is left under the name of the session that ends', async () => {
  write()
  // Flushes while `t1` is still the current token. Nothing may be left over for `t2` in the minute
  // that follows.
  endSession()
  auth.setToken('t2')
  await vi.advanceTimersByTimeAsync(60_000)
  expect(batches()).toMatchObject([{ token: 'Bearer t1', items: [{ apiurl: '/usecase/order/submit' }] }])
})

it('logs under the next user’s name neither a write that is answered after the logout, nor a login that was refused', async () => {
  const login = { method: 'get', path: '/query/person/login/salesman-password-login' } as const
  endSession()
  recordRequest({ ...login, payload: { phone: 'refused' } }, { body: { success: false, data: null } })
  // Recorded before the new id and token are set. The token of a login item is looked up only at
  // the flush, when `u2` is the current user, so it goes under `t2`. The refused login has no user
  // id and goes without a token.
  recordRequest({ ...login, payload: { phone: 'next' } }, { body: { success: true, data: { userId: 'u2' } } })
  auth.setUserId('u2')
  auth.setToken('t2')
  // A write keeps the token its answer came with, so this one still goes under `t1`. Three
  // different tokens make three batches.
  recordRequest({ method: 'put', path: 'usecase/order/late', payload: { by: 'first' } }, { token: 't1' })
  await vi.advanceTimersByTimeAsync(5_000)
  expect(batches().map(({ token, items }) => [token, ...items.map(({ params }) => params)])).toEqual([
    [undefined, '{"phone":"refused"}'],
    ['Bearer t2', '{"phone":"next"}'],
    ['Bearer t1', '{"by":"first"}'],
  ])
})

it('goes on while the log service leaves a batch unanswered', async () => {
  // The first batch never settles. Each flush takes its own entries and waits for no earlier one,
  // so the second write still goes out, and without the first beside it.
  sent.mockImplementationOnce(() => new Promise(() => {}))
  for (const path of ['/usecase/first', '/usecase/second']) {
    write(path)
    await vi.advanceTimersByTimeAsync(5_000)
  }
  expect(batches()[1]!.items).toMatchObject([{ apiurl: '/usecase/second' }])
})
