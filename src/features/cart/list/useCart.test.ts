/*
 * Mounts useCart on a fake host and checks which goods stay ticked, and what they come to, through
 * reloads, failed or lost answers, deletions and the end of flash sales. cartOf feeds loads and
 * writes from two separate queues; a test then acts on the cart, lets the promises settle and
 * reads groups or tally. Whether a step comes before or after an await matters, as it decides if
 * the user acts during a load or after it.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import { clearToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { bus } from '@/core/screen/bus'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { endSession } from '@/core/session/sessionEnd'
import { customerCart, setQuantity } from '@/features/goods/buying/quantities'
import type { CartGroup } from '../records'
import { idsOf } from '../rules/choice'
import { activity, group, item, line } from '../rules/samples'
import { linesOf } from '../rules/tally'
import CartGoodsItem from './CartGoodsItem.vue'
import { useCart, type Cart } from './useCart'

enableAutoUnmount(afterEach)
// Ending the session also drops a cart that leaveForGoods has put aside, which the next page with
// the same owner and customer would otherwise take over.
afterEach(() => [clearToast(), vi.useRealTimers(), endSession()])

/**
 * The prices differ so that a total tells which lines are ticked: y alone makes 20, x and y make
 * 30.
 */
const [x, y, z] = [line('x', 10), line('y', 20), line('z', 30)]
/**
 * A failure that leaves open whether the server has done the write, unlike a plain failed(), which
 * is a refusal.
 */
const lost = { ...failed(), lost: true }
/**
 * count is what the cart then holds of the goods; totalNumber becomes the stock of the line.
 */
const holds = (count: number) => succeeded({ count, totalNumber: 99 })

/** A cart whose loads bring these contents, the last one for good, or fail where there are none, and whose writes get these answers. */
async function cartOf(contents: (CartGroup[] | undefined)[], answers: ApiResult[]) {
  const sent: object[] = []
  const host = fakeHost((path, input) => {
    if (path.endsWith('salesman-info')) {
      // The last content is not shifted out, so a test needn't know how many more loads will
      // follow.
      const content = contents.length > 1 ? contents.shift() : contents[0]
      return content ? succeeded(content) : failed()
    }
    // Reads other than the cart fail, and are not recorded in sent.
    if (!path.startsWith('/usecase')) return failed()
    sent.push(input!)
    // Answers go out in the order of the writes, so a test must bring one for each write it
    // causes.
    return answers.shift()!
  })
  let cart!: Cart
  // useCart needs the setup of a component, for the injected host and for its cleanup. The first
  // load starts there, and the flush below lets it finish.
  mount({ setup: () => ((cart = useCart('customer', '7')), () => null) }, { global: { provide: { [hostKey as symbol]: host } } })
  await flushPromises()
  return { cart, sent }
}

it('a quantity names the activity of its line, and none for plain goods whose entry has one', async () => {
  // The entry comes from activity(), but commodityType 2 makes the group one of plain goods, and
  // activityIdOf passes over its entries.
  const plain = { ...activity(0, 0, [], y), activityCommodityInfo: { commodityType: 2 } }
  const { cart, sent } = await cartOf([[activity(1, 1, [], x), plain]], [holds(2), holds(2)])
  for (const one of [x, y]) await cart.changeQuantity.run(one, 2, true)
  expect(sent).toMatchObject([{ activityId: 'a1' }, { activityId: '' }])
})

it.each<[string, (cart: Cart) => unknown, CartGroup, total: number]>([
  ['deletion', cart => cart.cancelGoods(['x']), group(2, y, z), 20],
  ['new quantity', cart => cart.changeQuantity.run(z, 3, true), group(2, x, y, line('z', 30, 3)), 30],
])('after a %s whose answer was lost the cart is as the server has it, and the ticks stay', async (_, change, held, total) => {
  const { cart } = await cartOf([[group(2, x, y, z)], [held]], [lost])
  // With z off, deleting x leaves y, 20. In the other case three z at 30 add nothing, and x and y
  // still make 30.
  cart.tick(z, false)
  await change(cart)
  await flushPromises()
  expect([idsOf(cart.groups), cart.tally.totalAmount]).toEqual([idsOf([held]), total])
})

it.each<[string, (cart: Cart) => unknown]>([
  ['a deletion', cart => cart.cancelGoods(['x'])],
  ['a load', cart => cart.load()],
])('a tick that was taken off while %s was under way stays off', async (_, start) => {
  const { cart } = await cartOf([[group(2, x, y, z)], [group(2, y, z)]], [succeeded(null)])
  // Not awaited, so that the tick below falls before the answer. Otherwise load() would tick
  // everything; the changed choice makes it keep the ticks.
  start(cart)
  cart.tick(z, false)
  await flushPromises()
  expect([idsOf(cart.groups), cart.tally.totalAmount]).toEqual([['y', 'z'], 20])
})

it('goods that he leaves out while they load anew stay out, though some were added elsewhere', async () => {
  const { cart } = await cartOf([[group(2, x, y)], [group(2, x, line('y', 20, 3))]], [])
  setQuantity(customerCart('7'), 'y', 3)
  bus.emit('cartOutdated', { customerId: '7' })
  // The known quantity is 3 already when y is left out, so the 3 that the load brings are no more
  // than he has seen.
  cart.tick(y, false)
  await flushPromises()
  expect(cart.tally.lines.map(({ commodityId }) => commodityId)).toEqual(['x'])
})

it.each(['during', 'after'])('goods that he leaves out %s a failed load stay out after the next one, and others that were added to are ticked', async when => {
  const { cart } = await cartOf([[group(2, x, y, z)], undefined, [group(2, x, line('y', 20, 3), line('z', 30, 3))]], [])
  cart.tick(z, false)
  // z was left out at 1, before this, and y is left out at 3, after it. The next load brings 3 of
  // both, which is more for z but not for y.
  for (const id of ['y', 'z']) setQuantity(customerCart('7'), id, 3)
  const failing = cart.reload({ keepsChoice: true })
  if (when === 'after') await failing
  cart.tick(y, false)
  await failing
  await cart.reload({ keepsChoice: true })
  expect(cart.tally.lines.map(({ commodityId }) => commodityId)).toEqual(['x', 'z'])
})

it('goods that have left the cart are ticked when they come in again, also after a quantity without an answer', async () => {
  const { cart } = await cartOf([[group(2, x, y)], [group(2, x, y)], [group(2, x)], [group(2, x, line('y', 20, 3))]], [lost])
  await cart.changeQuantity.run(y, 5, true)
  await flushPromises()
  // The first of these loads has no y, which also settles the open request for 5. The second
  // brings 3 of it as new goods, so the total is 1 + 3 = 4.
  for (let load = 0; load < 2; load++) await cart.reload({ keepsChoice: true })
  expect(cart.tally.totalNum).toBe(4)
})

it.each<[string, (CartGroup[] | undefined)[], counts: number[]]>([
  ['there were fewer of them meanwhile', [[group(2, x, line('y', 20, 3))], [group(2, x, line('y', 20, 4))]], [3, 4]],
  ['they were taken out before a load that has failed', [undefined, [group(2, x, line('y', 20, 2))]], [0, 2]],
])('goods that he has left out are ticked when he buys more, also if %s', async (_, loads, counts) => {
  const { cart } = await cartOf([[group(2, x, line('y', 20, 5))], ...loads], [])
  cart.tick(y, false)
  // y was left out at 5. In the first case a load shows 3, and the 4 after it is compared with
  // that. In the second the failed load still notes the 0, so 2 is more than he last saw.
  for (const count of counts) {
    setQuantity(customerCart('7'), 'y', count)
    await cart.reload({ keepsChoice: true })
  }
  expect(cart.tally.lines.map(({ commodityId }) => commodityId)).toEqual(['x', 'y'])
})

it('exchange goods of a tier that was reached elsewhere are taken after a failed load, also if he has ticked the line meanwhile', async () => {
  // b belongs to the tier that three x reach and one does not.
  const tiers = [{ limit: 1, productInfos: [item('a', 1)] }, { limit: 3, productInfos: [item('b', 1)] }]
  const { cart } = await cartOf([[activity(7, 43, tiers, x)], undefined, [activity(7, 43, tiers, line('x', 10, 3))]], [])
  setQuantity(customerCart('7'), 'x', 3)
  await cart.reload({ keepsChoice: true })
  // Off and on again notes 3 as the quantity he has seen, though no load has brought it yet. The
  // exchange goods must follow all the same.
  for (const isOn of [false, true]) cart.tick(x, isOn)
  await cart.reload({ keepsChoice: true })
  expect(cart.tally.entries[0]!.included).toMatchObject([{ commodityId: 'b' }])
})

it('goods that were left out are ticked when some are added elsewhere, also after a refused quantity', async () => {
  const { cart } = await cartOf([[group(2, x, y)], [group(2, x, line('y', 20, 3))]], [failed()])
  cart.tick(y, false)
  // A refusal settles the request, so the 5 is not kept as unanswered. The 3 of the next load then
  // count as added elsewhere: 1 + 3 = 4.
  await cart.changeQuantity.run(y, 5, true)
  bus.emit('cartOutdated', { customerId: '7' })
  await flushPromises()
  expect(cart.tally.totalNum).toBe(4)
})

it('goods that he has left out stay out after he has changed their quantity, though the next load does not know of that yet', async () => {
  const { cart } = await cartOf([[group(2, x, y)], [group(2, x, y)], [group(2, x, line('y', 20, 3))]], [holds(3)])
  cart.tick(y, false)
  await cart.changeQuantity.run(y, 3, true)
  // The first load still says 1, but he goes on seeing 3. The second load is compared with what he
  // sees, so its 3 are nothing new.
  for (let load = 0; load < 2; load++) await cart.reload({ keepsChoice: true })
  expect(cart.tally.lines.map(({ commodityId }) => commodityId)).toEqual(['x'])
})

it('goods that he has left out stay out when the answer to their second new quantity is lost', async () => {
  vi.useFakeTimers()
  // Its clock begins at 0, and no quantity may be older than those of the tests before.
  vi.advanceTimersByTime(60_000)
  const { cart } = await cartOf([[group(2, x, y)], [group(2, x, line('y', 20, 5))]], [holds(3), lost])
  cart.tick(y, false)
  for (const count of [3, 5]) await cart.changeQuantity.run(y, count, true)
  await vi.advanceTimersByTimeAsync(2_000)
  // The 5 has arrived, so y stays unticked because he asked for that many himself, and not because
  // the load is still due.
  expect(linesOf(cart.groups).map(({ buyCount }) => buyCount)).toEqual([1, 5])
  expect(cart.tally.lines.map(({ commodityId }) => commodityId)).toEqual(['x'])
})

/**
 * With 0 left awaitFlashEnd sets no timer, so the load after the end of a sale doesn't lead to
 * another one.
 */
const flash = (ms: number) => line('flash', 5, 1, { activityType: 5, totalMilliseconds: ms })

it.each<[string, (cart: Cart) => unknown, ticked: string]>([
  ['that nobody asked for ticks only what is new', () => bus.emit('cartOutdated', { customerId: '7' }), 'x,flash,z'],
  ['after a pull ticks everything', cart => cart.load(), 'x,y,flash,z'],
  ['at the end of a flash sale does too', () => vi.advanceTimersByTime(1_000), 'x,y,flash,z'],
  ['at the return of a phone that has slept over that end does too', () => {
    // Moves the clock without running timers, as when a phone sleeps past the end of the sale.
    vi.setSystemTime(Date.now() + 1_000)
    document.dispatchEvent(new Event('visibilitychange'))
    // On resume the delay is worked out anew from loadedAt and is 0 by now, so this runs the
    // timer.
    vi.advanceTimersByTime(0)
  }, 'x,y,flash,z'],
])('a load %s', async (_, start, ticked) => {
  // Date is faked along with setTimeout because the delay until the end of a sale is reckoned from
  // both loadedAt and the present time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  const { cart } = await cartOf([[group(2, x, y, flash(1_000))], [group(2, x, y, flash(0), z)]], [])
  cart.tick(y, false)
  start(cart)
  await flushPromises()
  expect(cart.tally.lines.map(({ commodityId }) => commodityId).join()).toBe(ticked)
})

it('goods that he leaves out after the load at the end of a flash sale has failed stay out when he returns to the app', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'Date'] })
  const { cart } = await cartOf([[group(2, x, y, flash(1_000))], undefined, [group(2, x, y, flash(0))]], [])
  vi.advanceTimersByTime(1_000)
  await flushPromises()
  cart.tick(y, false)
  // whenFlashEnds has cleared flashEnd before its load, so coming back doesn't run the end of the
  // sale a second time, which would tick y again.
  document.dispatchEvent(new Event('visibilitychange'))
  vi.advanceTimersByTime(0)
  await flushPromises()
  expect(cart.tally.lines.map(({ commodityId }) => commodityId).join()).toBe('x,flash')
})

it('a new page of a cart that was left for one of its goods goes on with what was chosen; the next one begins anew', async () => {
  const { cart } = await cartOf([[group(2, x, y)]], [lost])
  cart.tick(y, false)
  // The load after the lost answer doesn't bring it yet.
  await cart.changeQuantity.run(y, 3, true)
  cart.leaveForGoods()
  // The first page takes over the choice and the open request for 3, so y stays out and z is
  // ticked as new. Taking the left cart also clears it, so the second page ticks everything.
  const chosen = async () => (await cartOf([[group(2, x, line('y', 20, 3), z)]], [])).cart.tally.lines.map(({ commodityId }) => commodityId).join()
  expect([await chosen(), await chosen()]).toEqual(['x,z', 'x,y,z'])
})

it.each([
  ['counts', [], 5],
  ['does not undo a newer one', [8], 8],
])('the late answer to a quantity %s', async (_, newer, count) => {
  let answerLate!: (answer: ApiResult) => void
  // The first write counts as lost at once, while its late promise stays open until the test
  // settles it after the newer writes.
  const { cart } = await cartOf([[group(2, x)]], [{ ...lost, late: new Promise(resolve => (answerLate = resolve)) }, ...newer.map(holds)])
  for (const asked of [5, ...newer]) await cart.changeQuantity.run(x, asked, false)
  await flushPromises()
  answerLate(holds(5))
  await flushPromises()
  expect(cart.tally.totalNum).toBe(count)
})

it('a flash sale counts down from the load, however late its line is drawn', async () => {
  const flash = line('x', 10, 1, { activityType: 5, totalMilliseconds: 600_000 })
  vi.useFakeTimers({ toFake: ['Date'] })
  const { cart } = await cartOf([[activity(5, 1, [], flash)]], [])
  // Of 600,000 ms, ten minutes, four have passed before the line is mounted. Counting from the
  // mount would show ten minutes instead of six.
  vi.setSystemTime(Date.now() + 240_000)
  const props = { goodsInfo: flash, loadedAt: cart.loadedAt, checked: true, isEdit: false, isOverdue: false, hasDrugMarks: true }
  expect(mount(CartGoodsItem, { props }).text()).toContain('失效倒计时00:06:00')
})

it('what a write without an answer has changed shows after the second look, though it came right after another one', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'performance'] })
  vi.advanceTimersByTime(60_000)
  const { cart } = await cartOf([[group(2, x)], [group(2, line('x', 10, 3))]], [holds(2), lost])
  // The 2 is confirmed, but the answer to the 3 is lost, so the 3 can come from nowhere but a
  // load.
  for (const asked of [2, 3]) await cart.changeQuantity.run(x, asked, true)
  await vi.advanceTimersByTimeAsync(3_000)
  expect(cart.tally.totalNum).toBe(3)
})
