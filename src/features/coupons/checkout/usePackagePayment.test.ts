/*
 * Drives the payment of a coupon package from the press to the result, against a fake server, a
 * recording shell and a fake clock. `checkout` mounts the composable with default answers that a
 * case can override, `pay` presses the button, and firing `resume` plays the return from the
 * payer's app. The tests then look at the screens opened, the toast shown and the mini programs
 * launched. A second `checkout` in one test stands for a new visit: it has a shell and host of its
 * own but shares the stored orders.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { clearToast, shownToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey, type Host } from '@/core/screen/host'
import { pause } from '@/core/screen/pause'
import { endSession } from '@/core/session/sessionEnd'
import { settings } from '@/core/settings'
import { variants } from '@/features/payment/variants'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import { usePackagePayment, type PackagePayWay } from './usePackagePayment'

/**
 * These are the fields the success screen receives. `order` adds what must stay out of its
 * parameters: the id and the signature.
 */
const shown = { actualAmount: 39.8, orderNo: 'QB1', orderTime: '2025-03-05 09:30:00', orderPayType: 1 }
const order = { ...shown, orderId: '7', paySign: 'PS' }
const result = [['CouponPaySuccess', shown, { replace: true }]]

beforeEach(() => void vi.useFakeTimers())
// Orders that are not settled outlive a checkout in local storage. Left there, one would make the
// next test's first press check an old payment.
afterEach(() => {
  clearToast()
  localStorage.clear()
  setShell()
  vi.useRealTimers()
})

/** The server answers by the last word of a path. */
function checkout(enumPaymentPlatform: number, given: Record<string, () => ApiResult | Promise<ApiResult>> = {}, app: Host['app'] = 'main') {
  const phone = recordingShell()
  phone.modules.wxPlus = { isInstalled: (_, answer) => answer({ installed: true }) }
  setShell(phone)
  const answers: typeof given = {
    'get-payment-platform': () => succeeded({ enumPaymentPlatform, weChatAppletId: 'gh' }),
    coupon: () => succeeded(order),
    'alipay-new': () => succeeded({ payParameter: 'javascript:alert(1)' }),
    'wechatpay-new': () => succeeded({ payParameter: '{}' }),
    ...given,
  }
  // A path without an entry throws here. As `check-success` has no default, a case that doesn't
  // list it also proves that no earlier payment was looked up.
  const host = fakeHost(path => answers[path.split('/').at(-1)!]!(), app)
  const startOver = vi.fn()
  let payment!: ReturnType<typeof usePackagePayment>
  // The composable injects its host, so it has to run in the setup of a mounted component. The
  // component renders nothing.
  mount({ setup: () => ((payment = usePackagePayment('1', startOver)), () => null) }, { global: { provide: { [hostKey as symbol]: host } } })

  // The payment is not awaited, since it pauses on the fake clock. The 1.1 seconds let a hand-over
  // finish, so that a second press is not turned away as busy.
  async function pay(way: PackagePayWay) {
    void payment.pay(way, 2)
    await vi.advanceTimersByTimeAsync(1_100)
  }
  const launched = () => phone.asked.filter(([name]) => name === 'wxPlus.launchMiniProgram').map(([, given]) => (given as { path: string }).path)
  return { phone, host, payment, pay, launched, startOver }
}

// Platform 5 alone adds to the end of the query. The accepted order is also stored whole under
// `testData`.
it.each([[1, ''], [3, ''], [5, '&baofu=true&customerId=']])('the query of the mini program on platform %i', async (platform, end) => {
  const { pay, launched } = checkout(platform)
  await pay('wxpay')
  expect(launched()).toEqual([`pages/pay/index?platformType=2&OrderId=7&Amount=39.8&merchantId=&paySign=PS&token=&apiCloudId=${settings.appId}&phone=${end}`])
  expect(JSON.parse(localStorage.getItem('testData')!)).toEqual(order)
})

// The variants take their numbers from the environment as they load, hence the fresh import under
// the stub. The composable still holds the module loaded before, so its `main` has to be mocked
// with the new value. Started from the sub-app, the program must still get the main app's number,
// 15 here.
it('in a "v2" environment the mini program knows a package by another number, also from the sub-app', async () => {
  vi.stubEnv('VITE_ENVIRONMENT_TYPE', 'v2').resetModules()
  const { variants: inV2 } = await import('@/features/payment/variants')
  vi.unstubAllEnvs()
  const told = vi.spyOn(variants, 'main', 'get').mockReturnValue(inV2.main)
  const { pay, launched } = checkout(1, {}, 'framework')
  await pay('wxpay')
  told.mockRestore()
  expect(launched()[0]).toMatch(/^pages\/pay\/index\?platformType=15&/)
})

// Once the listed answers are used up, the server keeps saying 1, still open. In the first case an
// open answer and a failed request are both followed by another check, and the text "2" counts as
// paid. In the last, confirming gives up within 10.1 seconds and frees the button.
it.each([
  ['paid, as a text', [succeeded(1), failed(), succeeded('2')], 2_100, result, undefined],
  ['failed', [succeeded(3)], 100, [], '支付失败'],
  ['never settled', [], 10_100, [], '请稍候查看支付状态'],
])('a payment that is %s', async (_, checks, afterMs, opened, said) => {
  const { pay, phone, payment, host } = checkout(1, { 'check-success': () => checks.shift() ?? succeeded(1) })
  await pay('wxpay')
  phone.fire('resume')
  payment.answerReturn(true)
  await vi.advanceTimersByTimeAsync(afterMs)
  expect([host.opened, shownToast()?.text, payment.isBusy]).toEqual([opened, said, false])
})

// The module's success ends the waiting, so the return brings no question. After a failure or a
// cancellation the order is still awaited, and he is asked all the same.
it.each([
  ['wxpay', [{ status: true }], result, undefined],
  ['wxpay', [{ status: false }, { code: -2, msg: 'cancel' }], [], '您取消了支付'],
  ['wxpay', [{ status: false }, { code: -1 }], [], '内部错误'],
  ['alipay', [{ code: '9000' }], result, undefined],
  ['alipay', [{ code: '1' }], [], '未知错误'],
] as const)('the module of %s answers %j', async (way, [outcome, error], opened, said) => {
  const { pay, phone, host, payment } = checkout(2)
  phone.modules[way === 'wxpay' ? 'wxPayPlus' : 'aliPayPlus'] = { payOrder: (_, answer) => answer(outcome, error) }
  await pay(way)
  phone.fire('resume')
  expect([host.opened, shownToast()?.text, payment.isAsking]).toEqual([opened, said, !opened.length])
})

// Only a refusal by the server calls `startOver`. The mini program is missing in the last case
// because the platform answer has an id for WeChat but none for Alipay.
it.each([
  ['no platform', 0, {}, '支付方式查询失败,请稍后再试', 0],
  ['an order without an id', 3, { coupon: () => succeeded({}) }, '订单数据异常', 0],
  ['a refused order', 3, { coupon: () => failed('已抢光') }, '已抢光', 1],
  ['a link that is no payment page', 3, {}, '支付链接无法打开', 0],
  ['no mini program', 1, {}, '未获取到支付小程序ID', 0],
])('%s frees the button and says why', async (_, platform, answers, said, startsOver) => {
  const { pay, payment, startOver } = checkout(platform, answers)
  await pay('alipay')
  expect([shownToast()?.text, payment.isBusy, startOver.mock.calls.length]).toEqual([said, false, startsOver])
})

// The order takes 2 seconds, but he leaves after 1.1. It is accepted at a time when its screen is
// gone, and that must stay silent.
it('who leaves before he has paid is told of no success', async () => {
  const { pay, host } = checkout(1, { coupon: () => pause(2_000).then(() => succeeded(order)) })
  await pay('wxpay')
  host.back()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(shownToast()).toBeUndefined()
})

// Status 3 says the first payment failed, so the second press goes on without a question. Its
// order needs 5 seconds, and the return at about 1.1 drops it, because the first order is still
// awaited.
it('a second order that is still being made is not handed over once he is asked about the first', async () => {
  const waits = [0, 5_000]
  const { pay, phone, launched } = checkout(1, { coupon: () => pause(waits.shift()!).then(() => succeeded(order)), 'check-success': () => succeeded(3) })
  await pay('wxpay')
  await pay('wxpay')
  phone.fire('resume')
  await vi.runAllTimersAsync()
  expect(launched()).toHaveLength(1)
})

// After the name come his answer in the old checkout, the status the server gives in the new one,
// the button he presses in the dialog, the launches and the screens opened. An undefined button
// means that no question may appear: he has denied the payment, or the server has settled it.
it.each([
  ['"已支付", and lets it be', true, 1, 'cancel', 0, []],
  ['"已支付", and insists', true, 1, 'confirm', 1, []],
  ['nothing, as he presses the back key', undefined, 1, 'cancel', 0, []],
  ['"未支付"', false, 1, undefined, 1, []],
  ['"未支付", but has paid', false, 2, undefined, 0, result],
  ['"已支付", but it has failed', true, 3, undefined, 1, []],
] as const)('who has said %s finds the last payment again in a new checkout', async (_, said, status, answer, launches, opened) => {
  const before = checkout(1, { 'check-success': () => succeeded(1) })
  await before.pay('wxpay')
  before.phone.fire('resume')
  before.payment.answerReturn(said)
  // Lets the checks of the first checkout run out, so that its order stays behind unsettled.
  await vi.runAllTimersAsync()

  const after = checkout(1, { 'check-success': () => succeeded(status) })
  await after.pay('wxpay')
  const question = document.querySelector('[role=alertdialog]')
  // Without a dialog the left side is undefined, and so is `answer && true`. One assertion thus
  // covers both cases.
  expect(question?.textContent.includes('上次支付尚未确认，再次支付可能重复，是否继续？')).toBe(answer && true)
  question?.querySelector<HTMLElement>(`.dialog-${answer}`)!.click()
  await vi.runAllTimersAsync()
  expect([after.launched().length, after.host.opened]).toEqual([launches, opened])
})

// The shell has no Alipay module here, so the payment can't begin and its order is forgotten at
// once. The second checkout lists no `check-success`: both of its launches show that nothing was
// looked up, first after that failure and then after the session's end.
it('what never reached the payer is not asked about, nor is what another user has paid', async () => {
  const missing = checkout(2)
  await missing.pay('alipay')
  expect(shownToast()?.text).toContain('加载失败')
  const { pay, launched } = checkout(1)
  await pay('wxpay')
  endSession()
  await pay('wxpay')
  expect(launched()).toHaveLength(2)
})
