/*
 * Checks which goods stay ticked in the intention cart when loads, quantity changes and the user's
 * own ticks overlap, and when a running settlement survives them. Each test mounts the cart on a
 * fake host and reads the outcome from the tally's number of pieces, or from the screens opened.
 * The order in which calls start and promises are flushed is what is being tested, so an added
 * await can change a case's meaning.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import { clearToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { bus } from '@/core/screen/bus'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { endSession } from '@/core/session/sessionEnd'
import { useIntentionCart, type IntentionCartState } from './useIntentionCart'

afterEach(() => [clearToast(), endSession(), vi.useRealTimers()])

/**
 * Opens a cart with 1 piece of x and 2 of y, everything ticked. Loads and settlements succeed by
 * themselves; any other call takes the next entry of answers, or fails if none is queued, so a
 * test must push its answer before it makes the call.
 */
async function openCart() {
  // One array answers each load, so a quantity written on a row can stand for one that was added
  // elsewhere.
  const goods = [{ id: 'x', buyCount: 1 }, { id: 'y', buyCount: 2 }].map(one => ({ ...one, price: 10, stock: 99 }))
  const answers: (ApiResult | Promise<ApiResult>)[] = []
  const host = fakeHost(path => (path.endsWith('commodities') ? succeeded(goods) : path.endsWith('settlement') ? succeeded({}) : (answers.shift() ?? failed())))
  let cart!: IntentionCartState
  // The composable runs inside a component's setup because it gets its host by injection; the
  // component itself renders nothing.
  mount({ setup: () => ((cart = useIntentionCart('7', undefined)), () => null) }, { global: { provide: { [hostKey as symbol]: host } } })
  await flushPromises()
  return { cart, host, answers }
}

it.each<[string, (cart: IntentionCartState) => unknown, pieces: number]>([
  ['after an order without an answer leaves out what he has', () => bus.emit('cartOutdated', { customerId: '7' }), 1],
  ['after more was added elsewhere ticks that too', cart => [cart.list.rows[1]!.buyCount = 5, bus.emit('cartOutdated', { customerId: '7' })], 6],
  ['that he asks for ticks everything', cart => cart.refresh(), 3],
  ['during which he ticks leaves that as it is', cart => [cart.refresh(), cart.tickAll(false)], 0],
])('a load %s', async (_, start, pieces) => {
  const { cart } = await openCart()
  // With y left out, only the 1 piece of x counts at the start. Raising y to 5 elsewhere ticks it
  // again, hence 1 + 5 = 6.
  cart.tick(cart.list.rows.slice(1), false)
  start(cart)
  await flushPromises()
  expect(cart.tally.totalNum).toBe(pieces)
})

it('a new quantity in the list leaves its tick as it is, also without an answer', async () => {
  // Only the performance clock is faked, so flushPromises still works on real timers.
  vi.useFakeTimers({ toFake: ['performance'] })
  const { cart, answers } = await openCart()
  const row = cart.list.rows[1]!
  const change = async (count: number, isLost = false) => {
    answers.push(isLost ? { ...failed(), lost: true } : succeeded({ count, totalNumber: 99 }))
    row.buyCount = count
    await cart.change.run(row, count, false)
    await flushPromises()
    return cart.tally.totalNum
  }
  cart.tickAll(false)
  // Neither the confirmed 4 nor the 6 whose answer is lost may tick the row again.
  expect([await change(4), await change(6, true)]).toEqual([0, 0])
  // Some are added elsewhere later, and then he lowers it here.
  vi.advanceTimersByTime(2_000)
  row.buyCount = 9
  bus.emit('cartOutdated', { customerId: '7' })
  await flushPromises()
  // Only y counts here, as x has been unticked since tickAll(false). The 9 found by the load ticks
  // y, and lowering it to 3 keeps that tick.
  expect([cart.tally.totalNum, await change(3)]).toEqual([9, 3])
})

it.each<[string, (cart: IntentionCartState, change: () => unknown) => unknown]>([
  ['leaves its tick as it is', (cart, change) => [cart.tickAll(false), change()]],
  ['keeps what he has left out meanwhile', (cart, change) => [change(), cart.tickAll(false)]],
])('a load that is quicker than the answer to a new quantity %s', async (_, start) => {
  const { cart, answers } = await openCart()
  // This promise never settles, so the change is still unanswered when the load comes back with 4.
  answers.push(new Promise(() => {}))
  start(cart, () => void cart.change.run(cart.list.rows[1]!, 4, false))
  cart.list.rows[1]!.buyCount = 4
  bus.emit('cartOutdated', { customerId: '7' })
  await flushPromises()
  expect(cart.tally.totalNum).toBe(0)
})

it('a load that changes nothing lets a settlement go on; another choice ends it', async () => {
  const { cart, host } = await openCart()
  // The settlement is started without waiting, so that each step falls in the middle of it. The
  // reload lets the first one open ConfirmOrder; the unticking stops the second, so the screen is
  // opened just once.
  for (const meanwhile of [cart.list.reload, () => cart.tickAll(false)]) {
    void cart.settle.run()
    await meanwhile()
    await flushPromises()
  }
  expect(host.opened.map(([screen]) => screen)).toEqual(['ConfirmOrder'])
})
