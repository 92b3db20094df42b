/*
 * Drives `usePayment` inside a mounted component, with a fake host for the server, a recording
 * shell for the phone and fake timers for the pauses. A typical test starts a payment, fires
 * `resume` as if the payer had come back, answers the question and lets the checks run. What
 * counts is how often the server was asked, which page was opened and which toast is showing. The
 * order matters: without a payment that was handed over, `resume` raises no question and a yes
 * starts no check.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clearToast, shownToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { pause } from '@/core/screen/pause'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import type { PayBatch, PayWay } from '../records'
import { usePayment } from './usePayment'

const bill = { OrderId: '7', payType: 9, outboundType: 2, go: 3, isMaterialStoreCity: false }
/**
 * The `sort` other than 0 is what sends `confirm` to the instalment status instead of the check of
 * the whole bill.
 */
const instalment = { sort: 2, amount: 40, isComplete: false }

beforeEach(() => void vi.useFakeTimers())
// The toast and the shell outlive a mounted component, so what one test leaves there would reach
// the next.
afterEach(() => {
  clearToast()
  setShell()
  vi.useRealTimers()
})

/** A cashier on platform 3. The server answers by the last word of a path. */
function cashier(given: Record<string, () => ApiResult | Promise<ApiResult>> = {}) {
  const phone = recordingShell()
  setShell(phone)
  const answers: typeof given = {
    'get-payment-platform': () => succeeded({ enumPaymentPlatform: 3, weChatAppletId: 'gh' }),
    'alipay-new': () => succeeded({ payParameter: 'https://pay.example/1' }),
    ...given,
  }
  const asked: string[] = []
  const host = fakeHost(path => {
    asked.push(path.split('/').at(-1)!)
    // A path without an entry makes this call throw, so a test has to give an answer for every
    // further request it causes.
    return answers[asked.at(-1)!]!()
  }, 'framework')
  let payment!: ReturnType<typeof usePayment>
  // `usePayment` needs a component around it for the injected host and for its end at unmount. The
  // comma expression keeps the result and returns a render function that draws nothing.
  const setup = () => ((payment = usePayment(bill, () => {})), () => null)
  const screen = mount({ setup }, { global: { provide: { [hostKey as symbol]: host } } })

  // The promise is not awaited, because after a hand-over it rests on a pause that only the fake
  // clock can end. Running all timers also takes the attempt past that pause, so it is no longer
  // busy afterwards.
  async function pay(way: PayWay, part?: PayBatch) {
    void payment.pay(way, { amount: 100, paySign: 'PS' }, part)
    await vi.runAllTimersAsync()
  }
  async function sayPaid() {
    phone.fire('resume')
    payment.answerReturn(true)
    await vi.runAllTimersAsync()
  }
  return { phone, host, payment, screen, pay, sayPaid, times: (name: string) => asked.filter(other => other === name).length }
}

// Status 1 and a failed answer both leave the verdict open, so the first row needs its third
// answer, status 2. With no answers listed, status 1 repeats until all 11 checks are used up.
it.each([
  ['paid at the third check', [succeeded(1), failed(), succeeded(2)], 3, '/PayTopupResult', { PayWay: 'alipay' }],
  ['failed', [succeeded(3)], 1, 'PayFail', {}],
  ['never settled', [], 11, '/PayTopupResult', { PayWay: 'IsStateNotPay' }],
])('a payment that is %s', async (_, answers, checks, page, params) => {
  const { pay, sayPaid, times, host } = cashier({ 'check-success': () => answers.shift() ?? succeeded(1) })
  await pay('alipay')
  await sayPaid()
  expect(times('check-success')).toBe(checks)
  expect(host.opened).toEqual([[page, { ...bill, ...params }, { replace: true }]])
})

it.each<[string, PayWay, ApiResult, string, PayBatch?]>([
  ['check-success', 'alipay', succeeded(2), '支付成功'],
  ['check-success', 'alipay', succeeded(3), '支付失败'],
  ['pay-gradation-ledger-status', 'alipay', succeeded({ isComplete: true }), '支付成功', instalment],
  ['bank-transfery', 'bank', succeeded(null), '已选择银行转账，请及时打款'],
])('who has left before %s answers hears how it went', async (path, way, answer, told, part = undefined) => {
  // He goes back while the request is under way, so its answer finds the cashier no longer on top:
  // a toast has to tell the outcome, and no page may open.
  const { host, payment, phone } = cashier({ [path]: async () => (host.back(), answer) })
  void payment.pay(way, { amount: 100, paySign: 'PS' }, part)
  await vi.advanceTimersByTimeAsync(1_000)
  phone.fire('resume')
  payment.answerReturn(true)
  await vi.advanceTimersByTimeAsync(0)
  expect([shownToast()?.text, host.opened]).toEqual([told, []])
})

it('nobody starts a second payment while the first is being confirmed', async () => {
  const { pay, phone, payment, times } = cashier({ 'check-success': () => succeeded(1) })
  await pay('alipay')
  phone.fire('resume')
  payment.answerReturn(true)
  // After seven seconds the verdict is still open and `confirming` is busy, so the next `pay`
  // returns before it asks for anything.
  await vi.advanceTimersByTimeAsync(7_000)
  await pay('alipay')
  expect(times('alipay-new')).toBe(1)
})

it('a second attempt that is still being prepared is not handed over once he is asked about the first', async () => {
  // The second platform answer comes at 8 s, while the first payment is being checked until 10 s.
  // The return has dropped that second attempt, so `alipay-new` stays at one request.
  const waits = [0, 8_000]
  const { pay, sayPaid, payment, times, host } = cashier({
    'get-payment-platform': () => pause(waits.shift()!).then(() => succeeded({ enumPaymentPlatform: 3 })),
    'check-success': () => pause(10_000).then(() => succeeded(2)),
  })
  await pay('alipay')
  void payment.pay('alipay', { amount: 100, paySign: 'PS' })
  await sayPaid()
  expect([times('get-payment-platform'), times('alipay-new'), host.opened.length]).toEqual([2, 1, 1])
})

// The first check ends at 15 s and the second runs from 16 s to 31 s. At 32 s the limit of 30 s is
// passed, so no third one begins.
it('checks that get no answer end within a minute, unconfirmed', async () => {
  const { pay, sayPaid, host } = cashier({ 'check-success': () => pause(15_000).then(() => ({ ...failed(), lost: true })) })
  await pay('alipay')
  const since = Date.now()
  await sayPaid()
  expect(Date.now() - since).toBeLessThan(60_000)
  expect(host.opened[0]?.[1]).toMatchObject({ PayWay: 'IsStateNotPay' })
})

it('a phone that sleeps between two checks goes on with them', async () => {
  const answers = [succeeded(1), succeeded(2)]
  // This moves `Date` on by ten minutes but not `performance.now()`. If the checks were timed by
  // `Date`, they would stop after the first, unconfirmed.
  const { pay, sayPaid, host } = cashier({ 'check-success': () => (vi.setSystemTime(Date.now() + 600_000), answers.shift()!) })
  await pay('alipay')
  await sayPaid()
  expect(host.opened[0]?.[1]).toMatchObject({ PayWay: 'alipay' })
})

it('each attempt at an instalment has all its checks, and a failed check frees it', async () => {
  let status: ApiResult = succeeded(instalment)
  const { pay, sayPaid, times, payment } = cashier({ 'pay-gradation-ledger-status': () => status })
  // The numbers are running totals: two open rounds of 11 checks make 22, and the failed answer
  // adds one, since "unknown" is not asked again.
  for (const checks of [11, 22, 23]) {
    if (checks === 23) status = failed()
    await pay('alipay', instalment)
    expect(payment.payingSort).toBe(2)
    await sayPaid()
    expect([times('pay-gradation-ledger-status'), payment.payingSort]).toEqual([checks, 0])
  }
})

it('only the newest attempt waits for the return, once, and not beyond its screen', async () => {
  const { pay, phone, payment, screen } = cashier()
  phone.modules.wxPlus = { isInstalled: (_, answer) => answer({ installed: false }) }
  void payment.pay('wxpay', { amount: 100, paySign: 'PS' })
  await vi.advanceTimersByTimeAsync(0)
  expect(shownToast()?.text).toBe('当前设备未安装微信客户端')

  await pay('alipay')
  const isAskedOnReturn = () => (phone.fire('resume'), payment.isAsking)
  expect(isAskedOnReturn()).toBe(true)
  payment.answerReturn(false)
  expect(isAskedOnReturn()).toBe(false)

  // Preparing the card for a friend clears whatever attempt was waiting, and a card itself waits
  // for no return.
  await pay('wxpay')
  await pay('sharewxpay')
  expect(isAskedOnReturn()).toBe(false)

  await pay('alipay')
  screen.unmount()
  expect(isAskedOnReturn()).toBe(false)
})

// Platform 2 pays through the module, whose answer raises the question without any `resume`.
// Answering it clears the waiting attempt, so the later `resume` finds nothing to ask about.
it.each([9000, 8000])('after the module has answered %i inside the app he is asked at once, and only once', async code => {
  const { pay, phone, payment } = cashier({ 'get-payment-platform': () => succeeded({ enumPaymentPlatform: 2 }) })
  phone.modules.aliPayPlus = { payOrder: (_, answer) => answer({ code }) }
  await pay('alipay')
  expect(payment.isAsking).toBe(true)
  payment.answerReturn(false)
  phone.fire('resume')
  expect(payment.isAsking).toBe(false)
})

it.each([
  ['no platform', { 'get-payment-platform': () => succeeded({}) }, '支付方式查询失败,请稍后再试'],
  ['a refusal', { 'alipay-new': () => failed('订单已关闭') }, '订单已关闭'],
  ['a script for a link', { 'alipay-new': () => succeeded({ payParameter: 'javascript:alert(1)' }) }, '支付链接无法打开'],
])('after %s nothing is opened, and the instalment is free', async (_, answers, told) => {
  const { phone, payment } = cashier(answers)
  // This can be awaited under fake timers because an attempt that hands nothing over skips the
  // pause at its end.
  await payment.pay('alipay', { amount: 100, paySign: 'PS' }, instalment)
  expect([shownToast()?.text, payment.payingSort, payment.isBusy]).toEqual([told, 0, false])
  expect(phone.asked.map(([name]) => name)).not.toContain('openInSystem')
})

it("a refused link for a friend is checked only where there was one before", async () => {
  // Only the second answer leaves a `merOrderId`. The first refusal thus has nothing to check,
  // while the third has the money checked under `MO1`; the wording of the refusal plays no part in
  // that.
  const links = [failed('暂不可用'), succeeded({ merOrderId: 'MO1', url: 'https://pay.example/1' }), failed('订单支付完成')]
  const { pay, times, host } = cashier({ 'alipay-qrcode-new': () => links.shift()!, 'check-success': () => succeeded(2) })
  await pay('sharealipay')
  await pay('sharealipay')
  expect([times('check-success'), host.opened]).toEqual([0, []])
  await pay('sharealipay')
  expect(host.opened[0]?.[1]).toMatchObject({ PayWay: 'sharealipay' })
})
