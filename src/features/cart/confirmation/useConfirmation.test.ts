/*
 * Runs `useConfirmation` in a mounted component against a fake host, from the choice of a store to
 * the placed order. The tests queue the server's answers, then compare the requests sent, the
 * pages opened and the state left behind. Many of them are about answers that come late, never, or
 * after the user has left, where an order must neither be doubled nor lost from sight.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import { clearToast, shownToast } from '@/core/feedback/toast'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import type { ReceivingEntry } from '../records'
import { forCustomer } from './orderings'
import { useConfirmation } from './useConfirmation'

// Toasts and storage outlive a test, and would otherwise reach the next one.
afterEach(() => {
  clearToast()
  localStorage.clear()
})

/**
 * The area repeats the id, so that a delivery shows which store it was asked for.
 */
const store = (customerId: string) => ({ customerId, customerName: '', areaId: customerId })
const activities = [{ id: 'a', subActivityId: 's', goodIds: ['x'], freebies: [] }]
/**
 * A shortage that the user can accept: 2 wanted, 1 to be had. Its amount of 90 and its activities
 * must come back in the repeated request.
 */
const short = { id: 'S2', orderAmountSum: 90, activities, isExchangeCommodityUnderstock: true, exchangeCommodities: [{ name: '甲', count: 2, validCount: 1 }] }

/** A confirmation for store A, whose user agrees to every dialog. The answers are those to recomputations and submissions. */
async function confirmation(answers: (ApiResult | Promise<ApiResult>)[], isJm = false, ordering = forCustomer) {
  const sent: object[] = []
  const host = fakeHost((path, input) => {
    // Deliveries and cart counts are answered here, so they neither use up an answer nor appear in
    // `sent`.
    if (path.endsWith('docment')) return succeeded({ id: `to ${(input as { areaId: string }).areaId}` })
    if (path.endsWith('total')) return succeeded({ productCount: 0 })
    sent.push(input!)
    // Answers are used strictly in turn, so a test must list them in the order of its requests.
    return answers.shift()!
  })
  const order = { id: 'S1', orderAmountSum: 108, commodities: [{ id: 'x', name: '', count: 2 }] }
  // The two amounts differ on purpose: a new pricing sends the cart's 100, a submission the
  // order's 108.
  const given = { order, orderAmountSum: 100, customerId: '7', isJm, backToCart: vi.fn(), onInvoiceRefused: vi.fn() }
  let draft!: ReturnType<typeof useConfirmation<ReceivingEntry>>
  const setup = () => ((draft = useConfirmation(ordering, given)), () => null)
  // The composable finds its host by injection, hence the component around it.
  const screen = mount({ setup }, { global: { provide: { [hostKey as symbol]: { ...host, confirm: async () => true } } } })
  // With `forCustomer` this sends no pricing, as the cart's figures hold for the first store. An
  // ordering without that uses up the first answer here.
  await draft.sendTo.run(store('A'))
  return { draft, sent, host, screen, ...given }
}

// The amounts tell the steps apart: 100 from the cart, 90 after the shortage, 91 for the order.
// `Count` keeps its capital in the submission too, because the pricing came first and its spelling
// is kept.
it('another store is priced again after a shortage, and the order is that of the last answer', async () => {
  const { draft, sent } = await confirmation([succeeded(short), succeeded({ id: 'S3', orderAmountSum: 91 }), succeeded({ id: 'O' })])
  await draft.sendTo.run(store('B'))
  await draft.submit.run({ invoiceType: 0 })
  const toB = { receivingCustomerId: 'B', logisticsDocmentId: 'to B', commodities: [{ id: 'x', Count: 2 }] }
  expect(sent).toMatchObject([
    { ...toB, orderAmountSum: 100 }, { ...toB, orderAmountSum: 90, activities }, { ...toB, orderAmountSum: 91, id: 'S3', invoiceType: undefined },
  ])
})

// Here even store A is priced, so S2 is for A and S3 for B.
it('where no delivery can be had for anybody, the order goes to whom he chooses without one', async () => {
  const undelivered = { ...forCustomer, isPricedByCart: false, askDelivery: async () => failed('暂无配送') }
  const { draft, sent } = await confirmation(['S2', 'S3', 'O'].map(id => succeeded({ id, orderAmountSum: 60 })), false, undelivered)
  await draft.sendTo.run(store('B'))
  await draft.submit.run({})
  const toB = { receivingCustomerId: 'B', logisticsDocmentId: undefined }
  expect(sent).toMatchObject([{ receivingCustomerId: 'A' }, toB, { ...toB, id: 'S3' }])
})

// Only a refusal counts as an answer. When it is lost, nothing is priced, and the submission takes
// the first queued answer; that is why the last request is compared.
it.each([
  ['is refused: the order goes there without one', failed('暂无配送'), { receivingCustomerId: 'B', logisticsDocmentId: undefined, id: 'S2' }],
  ['has no answer: the order stays with the former store', { ...failed(), lost: true }, { receivingCustomerId: 'A', logisticsDocmentId: 'to A', id: 'S1' }],
])('the delivery to another store %s', async (_, answer, ordered) => {
  const askDelivery: typeof forCustomer.askDelivery = async (_, { areaId }) => (areaId === 'A' ? succeeded({ id: 'to A', logistics: '', code: '' }) : answer)
  const { draft, sent } = await confirmation([succeeded({ id: 'S2' }), succeeded({ id: 'O' })], false, { ...forCustomer, askDelivery })
  await draft.sendTo.run(store('B'))
  await draft.submit.run({})
  expect(sent.at(-1)).toMatchObject(ordered)
})

// The second submission finds the order placed and only opens the cashier again: two pages, but no
// third request. The order then shows the 90 that was agreed to.
it('a shortage at the submission makes no order until it is agreed to, and then only one', async () => {
  const { draft, sent, host } = await confirmation([succeeded(short), succeeded({ id: 'O' })])
  await draft.submit.run({ invoiceType: 1 })
  await draft.submit.run({ invoiceType: 1 })
  expect(sent).toMatchObject([{ id: 'S1', orderAmountSum: 108 }, { id: 'S1', orderAmountSum: 90, activities }])
  expect(host.opened.map(([screen, params]) => [screen, params])).toEqual(Array(2).fill(['/SelectPay', { OrderId: 'O', isMaterialStoreCity: false }]))
  expect([draft.isFixed, draft.order.orderAmountSum]).toEqual([true, 90])
})

// The refusal of the second try frees the invoice, but not the store: the first try may still have
// placed the order, and another store would bring a new id.
it('an order without an answer keeps its store, and its late success counts once', async () => {
  let answerLate!: (answer: ApiResult) => void
  const overdue = { ...failed(), lost: true, late: new Promise<ApiResult>(resolve => (answerLate = resolve)) }
  const { draft, sent, host } = await confirmation([overdue, { ...failed('系统繁忙'), code: 500 }])
  await draft.submit.run({})
  expect([draft.submit.busy, draft.isFixed, draft.keepsStore]).toEqual([false, true, true])
  await draft.submit.run({})
  expect([draft.isFixed, draft.keepsStore]).toEqual([false, true])
  answerLate(succeeded({ id: 'O' }))
  await flushPromises()
  expect(sent).toMatchObject([{ id: 'S1' }, { id: 'S1' }])
  expect([draft.placedId, host.opened.length]).toEqual(['O', 1])
})

// `placed` returns early once there is an id, so the cashier opens once.
it('an order that went again says nothing more when its first answer comes', async () => {
  let answerLate!: (answer: ApiResult) => void
  const overdue = { ...failed(), lost: true, late: new Promise<ApiResult>(resolve => (answerLate = resolve)) }
  const { draft, host } = await confirmation([overdue, succeeded({ id: 'O' })])
  await draft.submit.run({})
  await draft.submit.run({})
  answerLate(succeeded({ id: 'O' }))
  await flushPromises()
  expect([host.opened.length, shownToast()?.text]).toEqual([1, undefined])
})

// Both confirmations are for the same cart of customer 7, and the first is never answered. The
// question comes in a real dialog, not through the host's `confirm`, which would agree by itself;
// so nothing may be sent before the click.
it('who orders from the same cart anew, and has not heard of the first order yet, is asked before there are two', async () => {
  const first = await confirmation([new Promise(() => {})])
  void first.draft.submit.run({})
  const { draft, sent } = await confirmation([succeeded({ id: 'O2' })])
  const submitted = draft.submit.run({})
  const yes = await vi.waitUntil(() => document.querySelector<HTMLElement>('.dialog-confirm'))
  expect(sent).toEqual([])
  yes.click()
  await submitted
  expect(sent).toHaveLength(1)
})

// Unmounting while the submission is busy is enough to mark the cart outdated.
it('who leaves before the answer finds the cart as the server has it', async () => {
  const { draft, host, screen } = await confirmation([new Promise(() => {})])
  void draft.submit.run({})
  screen.unmount()
  expect(host.announced).toEqual([['cartOutdated', { customerId: '7' }]])
})

// `host.back()` leaves the component mounted but no longer on top, so the news is named as that of
// the previous order.
it.each([
  ['has been placed', succeeded({ id: 'O' }), '上一笔订单：已提交，请到订单中支付'],
  ['has been refused', failed('库存不足'), '上一笔订单：库存不足'],
  ['has had no answer', { ...failed(), lost: true }, '上一笔订单：连接失败，订单可能已提交，可在“待付款”中查看'],
])('who has left hears which order %s', async (_, answer, told) => {
  let arrive!: (answer: ApiResult) => void
  const { draft, host } = await confirmation([new Promise(resolve => (arrive = resolve))])
  void draft.submit.run({})
  host.back()
  arrive(answer)
  await flushPromises()
  expect(shownToast()?.text).toBe(told)
})

// It replaces the confirmation, and no cashier opens.
it('an intention order ends on its own page', async () => {
  const { draft, host } = await confirmation([succeeded({ id: 'O' })], true)
  await draft.submit.run({})
  expect(host.opened).toEqual([['ApplySuccess', { id: 'O' }, { replace: true, fresh: true }]])
})

// 10,099 concerns the invoice and hands its reason to the page; 500 is merely explained. Neither
// leaves for the cart.
it.each([
  [10_001, true], [80_005, true], [80_020, true], [10_099, false], [500, false],
])('after refusal %i the way leads back to a cart that loads anew: %s', async (code, leaves) => {
  const { draft, host, backToCart, onInvoiceRefused } = await confirmation([{ ...failed('原因'), code }])
  await draft.submit.run({})
  // The invoice's callback waits in a timer of its own, set before this one, so it has run by the
  // time this resolves.
  await new Promise(resolve => setTimeout(resolve))
  expect([backToCart.mock.calls.length > 0, host.announced.length > 0, draft.isFixed]).toEqual([leaves, leaves, false])
  expect(onInvoiceRefused.mock.calls).toEqual(code === 10_099 ? [['原因']] : [])
})
