/*
 * Mounts a cart with its settlement against a host that answers from tables, and checks what is
 * sent, said and handed on. `settle` carries each case: the first load answers, a step runs before
 * the tap, another right after it, and then it waits until `start` is no longer busy. It returns
 * the dialogs, the requests by name and the `onSettled` spy. The toast is read from shared state
 * instead.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import { clearToast, shownToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey, type Host } from '@/core/screen/host'
import { textOf } from '@/core/values/segments'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import type { Owner } from '../owners'
import { activity, group, item, line } from '../rules/samples'
import { useCart, type Cart } from './useCart'
import { useSettlement } from './useSettlement'

// Toast and shell outlive a mounted screen. A shell left in place would turn on the version check
// for a customer's cart in the next test.
afterEach(() => [clearToast(), setShell()])

type Step = (cart: Cart, comeBack: () => void) => void

/** Taps "结算" and agrees to every dialog. The server answers by the last word of a path. */
async function settle(given: Record<string, (ApiResult | Promise<ApiResult>)[]>, owner: Owner = 'customer', beforeTap?: Step, afterTap?: Step) {
  const usual: Record<string, unknown> = {
    'salesman-info': [activity(3, 21, [{ limit: 100, productInfos: [item('甲', 5)] }], line('x', 120)), group(2, line('y', 30))],
    'salesman-total': { productCount: 1 },
    'check-order-commodity': { isOk: true },
  }
  const asked: [string, object?][] = []
  const dialogs: string[] = []
  // `push` returns the new length, at least 1, so each dialog is recorded and agreed to in one
  // step.
  const confirm: Host['confirm'] = async ({ message }) => !!dialogs.push(textOf(message))
  const host = fakeHost(async (path, input) => {
    const name = path.split('/').at(-1)!
    asked.push([name, input])
    // Holds the check back, so that a load begun just before the tap can answer while it runs.
    if (name === 'check-order-commodity') await flushPromises()
    // Given answers are used up in order, one for each request, then the usual one follows. That
    // is how a second settlement succeeds after a first that fell short.
    return given[name]?.shift() ?? succeeded(usual[name] ?? {})
  })
  const onSettled = vi.fn()
  const uncovers: (() => void)[] = []
  const comeBack = () => uncovers.forEach(step => step())
  let settlement!: ReturnType<typeof useSettlement>
  let cart!: Cart
  const setup = () => ((cart = useCart(owner, '7')), (settlement = useSettlement(cart, onSettled)), () => null)
  const agreeing = { ...host, confirm, alert: confirm, onUncover: (step: () => void) => uncovers.push(step) }
  const screen = mount({ setup }, { global: { provide: { [hostKey as symbol]: agreeing } } })
  await flushPromises()
  beforeTap?.(cart, comeBack)
  // Not awaited, because `afterTap` has to run while the goods check is still out.
  void settlement.start.run()
  afterTap?.(cart, comeBack)
  await vi.waitFor(() => expect(settlement.start.busy).toBe(false))
  await flushPromises()
  screen.unmount()
  return { dialogs, onSettled, sent: (name: string) => asked.filter(([other]) => other === name).map(([, input]) => input) }
}

const refusal = (code: number) => ({ settlement: [{ ...failed('原因'), code }] })

// `loads` includes the first load, so 2 means that the cart was reloaded. Code 40000 opens a
// dialog only where `canBeBarred` is set, hence none for materials. Code 80020 returns before
// `explain`, hence no toast. In the last row the shortage names no goods, so its text is empty and
// a toast replaces the dialog.
it.each<[string, Record<string, ApiResult[]>, Owner, dialog: string | undefined, toast: string | undefined, loads: number]>([
  ['a barred customer', refusal(40_000), 'customer', '禁止下单', '原因', 1],
  ['the same code for materials', refusal(40_000), 'material', undefined, '原因', 1],
  ['invalid goods', refusal(80_005), 'customer', '部分商品', '原因', 2],
  ['changed goods', refusal(80_020), 'material', '购物车中', undefined, 2],
  ['a failed check', { 'check-order-commodity': [succeeded({ isOk: false, code: 1 })] }, 'customer', '部分商品', undefined, 2],
  ['a shortage of nothing', { settlement: [succeeded({ isFreebieCommodityUnderstock: true })] }, 'customer', undefined, '赠品或换购品库存不足，请稍后再试', 1],
])('%s is told, and opens nothing', async (_, answers, owner, dialog, toast, loads) => {
  const { dialogs, sent, onSettled } = await settle(answers, owner)
  expect([dialogs[0]?.slice(0, 4), shownToast()?.text, sent('salesman-info').length]).toEqual([dialog, toast, loads])
  expect(onSettled).not.toHaveBeenCalled()
})

it("after a shortage the settlement goes again with the server's figures", async () => {
  const activities = [{ id: 'a3', freebies: [{ id: '甲', count: 3 }] }]
  // The first request carries the cart's own 120 + 30 = 150, the second 100 + 5 + 3 - 10 = 98 from
  // these figures.
  const figures = { orderAmountSum: 100, couponPreferential: 5, customerPreferential: 3, payableFreight: 10 }
  const short = { isFreebieCommodityUnderstock: true, freebieCommodities: [{ name: '<b>甲', count: 5, validCount: 3 }], activities, ...figures }
  const { dialogs, sent, onSettled } = await settle({ settlement: [succeeded(short)] })
  expect(dialogs).toEqual(['赠品<b>甲,应送5个,当前剩余3个\n下单前请仔细确认'])
  expect(sent('settlement')).toMatchObject([{ orderAmountSum: 150 }, { orderAmountSum: 98, activities }])
  expect(onSettled).toHaveBeenCalledOnce()
})

it('the lines are there before a slow freight read, whose minimum holds all the same', async () => {
  let answer!: (fee: ApiResult) => void
  const fee = new Promise<ApiResult>(resolve => (answer = resolve))
  // The tally is 150 while the fee is still unanswered. The answer comes 100 ms after the tap, and
  // its minimum of 200 stops the order.
  const { onSettled } = await settle({ 'salesman-cost': [fee] }, 'customer', cart => expect(cart.tally.totalAmount).toBe(150), () => {
    setTimeout(() => answer(succeeded({ startingPrice: 200 })), 100)
  })
  expect([shownToast()?.text, onSettled.mock.calls]).toEqual(['总价低于起购价不能下单', []])
})

it('a load that answers during the checks adds nothing to what was ticked', async () => {
  // Without y, 150 - 30 = 120 is chosen at the tap. The settlement must keep that tally, since the
  // load ticks y again.
  const { sent } = await settle({}, 'customer', cart => {
    cart.tick(line('y', 30), false)
    void cart.load()
  })
  expect(sent('settlement')).toMatchObject([{ orderAmountSum: 120, commodities: [{ id: 'x' }] }])
})

it.each<[string, Step]>([
  ['a tick', cart => cart.tick(line('y', 30), false)],
  ['a look at another page', (_, comeBack) => comeBack()],
])('%s during a slow check ends it: nothing is settled as it was before', async (_, step) => {
  // One check has already gone out when the step runs. The settlement after it is what must not
  // follow.
  const { sent, onSettled } = await settle({}, 'customer', undefined, step)
  expect([sent('check-order-commodity').length, sent('settlement'), onSettled.mock.calls]).toEqual([1, [], []])
})

it('an app that is too old looks for its update, says so where there is none, and settles nothing', async () => {
  const phone = recordingShell()
  setShell(phone)
  // The goods check comes after the version check, so a version below 99.0 ends the run before any
  // goods are asked about.
  const { sent } = await settle({ clientversion: [succeeded({ minVersion: '99.0' })] })
  expect(phone.asked.map(([name]) => name)).toContain('get')
  expect([shownToast()?.text, sent('check-order-commodity')]).toEqual(['当前版本过低，请更新后再下单', []])
})
