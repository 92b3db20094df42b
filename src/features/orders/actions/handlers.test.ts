/*
 * Runs the button handlers against a fake host and compares what they did with a written-out list
 * of steps. The helper below puts requests, questions, reloads and popups into one array in the
 * order they happen, then adds the pages that were opened, so an opened page stands last whatever
 * its moment. The table covers the choice of path for each button. The later tests build their own
 * host, because they look at announcements, the toast and the closing of the page, which that list
 * does not hold.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { shownToast } from '@/core/feedback/toast'
import { closesFirstOnBack } from '@/core/pages/backFirst'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import type { Host } from '@/core/screen/host'
import type { AnyOrder } from '../records'
import type { OrderButtonKey } from './getOperatingButton'
import { handlers } from './handlers'

/** What a tap leads to, when every question is answered with yes. */
async function tap(key: OrderButtonKey, more: Partial<AnyOrder>, app: Host['app'], answer: ApiResult = succeeded(true)) {
  // Shared by the host and the place below, so the order of entries is the order of calls across
  // both.
  const steps: unknown[] = []
  // Every request gets the same answer and is logged under the last segment of its path, which is
  // what the table names.
  const host = fakeHost((path, input) => (steps.push([path.split('/').at(-1), input]), answer), app)
  // `push` returns the new length, at least 1, so every question is answered with yes. The last
  // seven characters are enough to tell the questions apart: "订单，共1个。" is the end of the group
  // warning.
  host.confirm = async ({ message }) => !!steps.push(String(message).slice(-7))
  const place = { host, update: vi.fn(async () => steps.push('update')), showPopup: ({ kind }: { kind: string }) => steps.push(kind) }
  await handlers[key]({ id: '1', customerId: 'c', ...more } as AnyOrder, place)
  return [...steps, ...host.opened]
}

const partPaid = { completedAmount: 5, payMethodName: '微信' }
const group = { isMulitPay: true, mulitCustomerOrderRelateOrderBaseInfo: [{ customerName: '甲', orderNo: '2' }] }
/**
 * The request itself succeeds and only its data refuses, so the invoice check must look at both.
 * No popup may follow.
 */
const refused = succeeded({ success: false, errorMsg: '不能开票' })

// The columns are button, order fields, app, expected steps and the server's answer; a row without
// an answer falls back to `succeeded(true)`. The rows with a failed or empty answer still expect
// "update", since the order is loaded anew in those cases too.
it.each<[OrderButtonKey, Partial<AnyOrder>, Host['app'], unknown[], ApiResult?]>([
  ['ImmediatePayment', { orderPayType: 3 }, 'framework', [['BankPay', { OrderId: '1', payType: 1, go: 1 }]]],
  ['ImmediatePayment', { orderPayType: 1 }, 'main', [['/SelectPay', { OrderId: '1', isMaterialStoreCity: false }]]],
  ['CancelOrder', partPaid, 'framework', ['是否取消订单？', ['apply-refund', { id: '1', isMulitPay: false }], 'update']],
  ['CancelOrder', { ...partPaid, ...group }, 'main', ['是否取消订单？', ['apply-refund', { id: '1' }], 'update']],
  ['CancelOrder', { ...partPaid, payMethodName: '余额支付' }, 'main', [['CancelOrder', { id: '1' }]]],
  ['CancelOrder', group, 'framework', ['订单，共1个。', ['CancelOrder', { id: '1', isMulitPay: true }]]],
  ['RequestRefund', {}, 'main', ['额将原路返回）', ['apply-refund', { id: '1' }], 'update'], succeeded(null)],
  ['RequestRefund', {}, 'main', ['额将原路返回）', ['apply-refund', { id: '1' }], 'update'], { ...failed(), data: true }],
  ['RequestRefund', {}, 'main', ['额将原路返回）', ['apply-refund', { id: '1' }], 'update'], { ...failed(), lost: true }],
  ['DealersOffer', {}, 'framework', ['确认是否继续？', ['apply-for-dealer-discount', { orderId: '1' }], 'update'], { ...failed(), lost: true }],
  ['Invoice', { invoiceType: 0 }, 'main', ['invoice']],
  ['Invoice', { invoiceType: 0 }, 'framework', [['invoicing-foundation-verify', { orderId: '1' }]], refused],
  [
    'Invoice',
    { invoiceType: 0, invoiceApplyStatus: 4, invoiceCustomerId: '', orderInvoiceCustomerId: 'i' },
    'framework',
    [['LookInvoiceInfo', { id: '1', customerId: 'c', invoiceCustomerId: 'i' }]],
  ],
  ['CompensationDamages', { processingStatus: 3, damageCompensationId: 'd' }, 'framework', [['CompensationDetails', { id: 'd' }]]],
  ['CompensationDamages', { processingStatus: 2 }, 'framework', [['OrderAfterSales', expect.objectContaining({ isJump: true })]]],
])('%s of %j in %s', async (key, order, app, steps, answer = undefined) => expect(await tap(key, order, app, answer)).toEqual(steps))

it('tells the other screens of a refund whose page was left before the answer', async () => {
  // The page goes back while the request is being answered, so it is no longer on top when the
  // write reports its change.
  const host = fakeHost(() => (host.back(), succeeded(true)))
  host.confirm = async () => true
  await handlers.RequestRefund({ id: '1' } as AnyOrder, { host, update: vi.fn(), showPopup: vi.fn() })
  expect(host.announced).toEqual([['orderChanged', { id: '1' }]])
})

it('does not call a refund done that the server has only heard of', async () => {
  // The request succeeds but its data is false, so the server's own message has to appear instead
  // of "操作成功".
  await tap('RequestRefund', {}, 'main', { ...succeeded(false), msg: '订单已出库' })
  expect(shownToast()?.text).toBe('订单已出库')
})

it.each([
  ['closes an order after its receipt', true, false, 1],
  ['leaves it open under another page', false, false, 0],
  ['leaves it open under a sheet, such as that of its invoice', true, true, 0],
])('%s', async (_, isOnTop, hasSheet, times) => {
  // Holds a sheet open for this case only; the function returned by the registration runs when the
  // test ends, so the next test starts without it.
  if (hasSheet) onTestFinished(closesFirstOnBack(() => {}))
  vi.useFakeTimers()
  const host = { ...fakeHost(() => succeeded(true)), confirm: async () => true, isOnTop: () => isOnTop, back: vi.fn() }
  // Not awaited, because the handler sits in its pause until the fake clock is moved on the next
  // line.
  void handlers.ConfirmReceipt({ id: '1' } as AnyOrder, { host, update: vi.fn(), showPopup: vi.fn() })
  await vi.runAllTimersAsync()
  vi.useRealTimers()
  expect(host.back).toHaveBeenCalledTimes(times)
})
