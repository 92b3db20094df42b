/*
 * Walks through the orders of goods: filters, details, cancelling, guarantee agreements, payment,
 * receipt and refunds. Orders come from seeds, and orderId or cardIn turns a seed's number into
 * the order's id or its card. The same pages appear in a frame when opened by openInFrame and at
 * the top level when opened by _go, so each walk picks topInFrame or top to match. Held, aborted
 * and failing requests test what is shown between a step and its answer.
 */
import dayjs from 'dayjs'
import type { Locator, Route } from 'playwright-core'
import { expect } from 'vitest'
import { orderId } from '../platform/orders/seeds'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { payByAlipay } from './paying'
import { isDead, typeInVain } from './steps'
import { walk, type Phone } from './walk'

const LIST = '/query/order/orderapp/order-bus-list'
const DETAIL = '/query/order/orderapp/order-app-detail'
const REFUND = '/usecase/pay/order/apply-refund'
const CLOSE = '/usecase/pay/order/close'
const AGREEMENT = '/query/order/guaranteeorder/guarantee-order-protocol'
const BANK_REFUND = '/usecase/order/orderbankrefund/create-return-bank'
const RECEIVING = '/usecase/order/order-receiving'

const heading = (within: Locator, name: string) => within.getByRole('heading', { name, exact: true })

/** The card of a seeded order, whose number ends in the seed's. */
const cardIn = (within: Locator, seed: number) => within.getByRole('article').filter({ hasText: new RegExp(`DD\\d{8}${String(seed).padStart(6, '0')}`) })

/** Scrolls until it is drawn. */
async function reach(within: Locator, seed: number) {
  const card = cardIn(within, seed)
  // Scrolling to the last card makes more of them load. The tab that holds the order must be open
  // already, or this ends in a timeout; a card that is drawn twice fails as well.
  await expect.poll(async () => {
    await within.getByRole('article').last().scrollIntoViewIfNeeded()
    return card.count()
  }).toBe(1)
  return card
}

async function openInFrame(phone: Phone, path: string, params: Record<string, unknown>, account?: string) {
  await phone.login(account)
  // The function runs in the page and can't see the variables here, so path and params are passed
  // as its argument.
  await phone.page.evaluate(({ path, params }) => window.$openNewSys(path, params), { path, params })
}

walk('a filter holds on every tab, and a detail leaves tab and place as they were', async ({ phone, platform }) => {
  const list = phone.topInFrame
  const lastAsked = async () => (await platform.requests(LIST)).at(-1)?.query
  // The whole current month, up to its true last day: in April it ends on the 30th.
  const month = { payStartTime: dayjs().format('YYYY-MM-01'), payEndTime: dayjs().endOf('month').format('YYYY-MM-DD') }
  await openInFrame(phone, '/MyOrder', { tabActive: 'awaitingShipment' })
  for (const name of ['筛选', '付款时间', '本月', '确定']) await list.getByText(name, { exact: true }).tap()
  await phone.button('已筛选', list).waitFor()
  await expect.poll(lastAsked).toMatchObject({ ...month, orderState: '2', pageIndex: '1' })
  await list.getByRole('tab', { name: '已完成' }).tap()
  // Only orderState may change with the tab, here from 2 to 4; the dates must stay.
  await expect.poll(lastAsked).toMatchObject({ ...month, orderState: '4' })
  for (const name of ['已筛选', '重置', '确定']) await phone.button(name, list).tap()
  await expect.poll(lastAsked).not.toHaveProperty('payStartTime')

  const card = await reach(list, 10)
  // A trial tap scrolls the card into view without tapping it. Measured before that, the place
  // could still shift through the real tap.
  await card.getByText('实付金额').tap({ trial: true })
  const place = await card.boundingBox()
  await card.getByText('实付金额').tap()
  await list.getByText('您的订单已完成～').waitFor()
  await phone.button('返回', list).tap()
  await list.getByRole('tab', { name: '已完成', selected: true }).waitFor()
  // The box is relative to the viewport, so equality means that the scroll position came back too.
  await expect.poll(() => card.boundingBox()).toEqual(place)
})

walk('who has paid a part of his order cancels it once, by a double tap too; a colleague can’t', async ({ phone, platform }) => {
  const detail = phone.topInFrame
  await openInFrame(phone, '/OrderDetails', { id: orderId(12) })
  await phone.button('取消订单', detail).tap()
  // Waits until the button can be tapped, so that both taps of the pair land on it.
  await phone.button('确认', phone.frame).tap({ trial: true })
  await phone.tapTwice(phone.button('确认', phone.frame))
  await phone.frame.getByText('操作成功').waitFor()
  expect(await phone.button('退款中', detail).isDisabled()).toBe(true)
  expect((await platform.requests(REFUND)).map(({ body }) => body)).toEqual([{ id: orderId(12), isMulitPay: false }])
  // Read once on opening and once after the refund, in spite of the two taps.
  expect(await platform.requests(DETAIL)).toHaveLength(2)

  await phone.button('返回', detail).tap()
  await phone.page.evaluate(id => window._go('OrderDetails', { id }), orderId(39))
  // allInnerTexts doesn't wait, so the footer has to be there first.
  await phone.button('资料下载').waitFor()
  expect(await phone.top.locator('footer').getByRole('button').allInnerTexts()).toEqual(['资料下载'])
})

walk('each guarantee order is shared with a PDF of its own, which is made once', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  // Must come before goto, as it takes effect on the next load. It runs again on the reload below,
  // so the record of calls then starts empty.
  await page.addInitScript(`window.phoneShell = (${recordingShell})(); window.phoneShell.modules.wxPlus = {}`)
  await page.goto('/framework.html#/MyOrder')

  async function share(seed: number) {
    await phone.button('查看担保协议', await reach(top, seed)).tap()
    await phone.button('分享协议', top).tap()
    await top.getByRole('dialog').waitFor({ state: 'detached' })
    // The last call is the one just made, because earlier shares in the same load are recorded
    // too.
    const [, card] = await page.evaluate(() => (window.phoneShell as RecordingShell).asked.filter(([name]) => name === 'wxPlus.shareWebpage').at(-1)!)
    return card as { description: string; contentUrl: string }
  }

  const shared = [await share(15), await share(19)]
  const heights = []
  for (const { description, contentUrl } of shared) {
    // A description of X-担保协议 belongs to an address that ends in X_担保单.pdf, once its escapes are
    // decoded.
    expect(decodeURI(contentUrl).endsWith(description.replace('-担保协议', '_担保单.pdf'))).toBe(true)
    // Takes the first height written in the PDF. Without a match it becomes NaN, and the
    // comparison below fails.
    heights.push(Number((await (await fetch(contentUrl)).text()).match(/\/Height (\d+)/)?.[1]))
  }
  // The second has four more goods in its table.
  expect(heights[1]! - heights[0]!).toBeGreaterThan(150)

  await page.reload()
  expect(await share(15)).toEqual(shared[0])
  // The third share, after the reload, must reuse the stored PDF: two orders, two uploads.
  expect(await platform.requests('/storage')).toHaveLength(2)
})

walk('an order that was paid from its card shows so in its place, and the home screen counts one less', async ({ phone }) => {
  const { page, top, topInFrame } = phone
  await phone.login()
  const waiting = top.getByRole('button', { name: /\d+ 待付款/ }).first()
  // parseInt stops at the first character that is no digit, so the label behind the number doesn't
  // matter.
  const before = parseInt(await waiting.innerText())
  await waiting.tap()
  const card = cardIn(topInFrame, 11)
  await phone.button('立即支付', card).tap()
  await payByAlipay(phone)
  await topInFrame.getByText('您的订单已经支付成功').waitFor()

  await page.goBack()
  // The card stays on the tab for unpaid orders with its new state and isn't removed from it.
  await card.getByText('待发货').waitFor()
  expect(await phone.button('立即支付', card).count()).toBe(0)
  await phone.button('返回', topInFrame).tap()
  await top.getByRole('button', { name: `${before - 1} 待付款` }).first().waitFor()
})

walk('a receipt whose answer is lost is told so, and can be confirmed again', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(id => window._go('OrderDetails', { id }), orderId(25))
  // The first request is stopped in the browser and doesn't reach the platform, which is why just
  // one is recorded at the end.
  await page.route(`**${RECEIVING}`, route => route.abort(), { times: 1 })
  for (const told of ['连接失败，请检查你的网络设置。', '收货成功']) {
    // The state must still be 待收货 in the second round, or there would be nothing to confirm again.
    await heading(top, '待收货').waitFor()
    await phone.button('确认收货', top).tap()
    await phone.button('确认', page).tap()
    await page.getByText(told).waitFor()
  }
  await top.getByText('订单跟踪').waitFor()
  expect(await platform.requests(RECEIVING)).toHaveLength(1)
})

walk('an answer that takes long holds up no other button, and shows wherever he is by then', async ({ phone, platform }) => {
  const { page, topInFrame: top } = phone
  // Resolves with the route of the next request to this path. That request then hangs until the
  // walk calls continue(), so hold must come before the tap that sends it.
  const hold = (path: string) => new Promise<Route>(held => void page.route(`**${path}*`, held, { times: 1 }))
  await platform.fault({ path: '/query/order/orderapp/isshow-refound', status: 500, times: 1 })
  await openInFrame(phone, '/MyOrder', { tabActive: 'pendingPayment' })

  const agreement = hold(AGREEMENT)
  await phone.button('查看担保协议', cardIn(top, 15)).tap()
  // Tapped while the agreement of the other card is still held; it must work all the same.
  await phone.button('资料下载', cardIn(top, 14)).tap()
  await (await agreement).continue()
  await phone.button('查看担保协议', cardIn(top, 15)).waitFor()
  await phone.button('关闭', top.getByRole('dialog', { name: '资料下载' })).tap()

  const closing = hold(CLOSE)
  await cardIn(top, 14).getByText('实付金额').tap()
  await phone.button('取消订单', top).tap()
  await top.getByRole('radio', { name: '取消订单' }).tap()
  await phone.button('确定', top).tap()
  const close = await closing
  // Leaves the page that sent the closing before its answer is there. The detail must still read
  // 待付款 now and turn to 已关闭 when the answer comes.
  await page.goBack()
  await heading(top, '待付款').waitFor()
  await close.continue()
  await heading(top, '已关闭').waitFor()
  await phone.button('返回', top).tap()
  await cardIn(top, 14).getByText('已关闭').waitFor()
  await top.getByRole('tab', { name: '退款/售后' }).waitFor()
})

walk('an unpaid intention order reads the same from a message and from the list, and is cancelled', async ({ phone, platform }) => {
  const { page, top, topInFrame } = phone
  const isUnpaidIntention = (within: Locator) => Promise.all([heading(within, '意向单详情').waitFor(), heading(within, '待认款').waitFor()])
  await openInFrame(phone, '/MyOrder', { tabActive: 'pendingPayment' })
  await (await reach(topInFrame, 5)).getByText('实付金额').tap()
  await isUnpaidIntention(topInFrame)
  // Waits for each title before tapping, so the second tap on 返回 can't hit the page that is just
  // leaving.
  for (const title of ['意向单详情', '我的订单']) await heading(topInFrame, title).waitFor().then(() => phone.button('返回', topInFrame).tap())

  await page.evaluate(() => window._go('Msg'))
  const message = phone.card('意向单还没有付款')
  await expect.poll(() => top.getByRole('article').last().scrollIntoViewIfNeeded().then(() => message.count())).toBe(1)
  await message.getByRole('button').tap()
  await isUnpaidIntention(top)

  await phone.button('取消报单', top).tap()
  await top.getByRole('radio', { name: '取消订单' }).tap()
  await phone.button('确定', top).tap()
  await heading(top, '已关闭').waitFor()
  // One closing with the id and nothing else, as toEqual accepts no further fields.
  expect((await platform.requests(CLOSE)).map(({ body }) => body)).toEqual([{ id: orderId(5) }])
  await phone.button('返回', top).tap()
  await message.waitFor()
})

walk('after a cancel on 待付款, scrolling shows every other unpaid order', async ({ phone, platform }) => {
  const { topInFrame: top } = phone
  const cards = top.getByRole('article')
  const firstPage = phone.page.waitForResponse(`**${LIST}*`)
  await openInFrame(phone, '/MyOrder', { tabActive: 'pendingPayment' })
  // The total of the tab, taken before the cancel. The closed order is part of it and keeps its
  // card, so the same number must be drawn at the end.
  const { count } = (await (await firstPage).json()) as { count: number }
  expect(count).toBeGreaterThan(10)

  await cardIn(top, 11).getByText('实付金额').tap()
  await phone.button('取消订单', top).tap()
  await top.getByRole('radio', { name: '取消订单' }).tap()
  await phone.button('确定', top).tap()
  await heading(top, '已关闭').waitFor()
  await phone.button('返回', top).tap()
  await cardIn(top, 11).getByText('已关闭').waitFor()
  // No second page may have been read yet, as the cancel shifts the orders behind it. With ten to
  // a page, the eleventh would move up to the first page, and a plain read of the second would
  // miss it.
  expect((await platform.requests(LIST)).map(({ query }) => query.pageIndex)).not.toContain('2')

  await expect.poll(() => cards.last().scrollIntoViewIfNeeded().then(() => top.getByText('没有更多了').count())).toBe(1)
  expect(await cards.count()).toBe(count)
})

walk('packages stand in blocks, and each line tells what one holds', async ({ phone }) => {
  const detail = phone.topInFrame
  await openInFrame(phone, '/OrderDetails', { id: orderId(3) })
  await detail.getByText('签到奖品优惠').waitFor()
  await detail.getByText(/^共\d+种商品$/).tap()
  const blocks = detail.getByRole('dialog').getByRole('listitem')
  const packages = blocks.filter({ hasText: '套餐说明' })
  await expect.poll(() => blocks.last().scrollIntoViewIfNeeded().then(() => packages.count())).toBe(2)
  await heading(packages, '套餐 6').waitFor()
  const holds = packages.first().getByText('套餐说明：感冒灵颗粒2盒;咽炎片1盒;维生素C片3瓶;')
  // The package's contents are repeated on three lines of its block, and tapping one opens them in
  // full.
  expect(await holds.count()).toBe(3)
  await holds.first().tap()
  await detail.getByRole('dialog', { name: '套餐说明' }).getByText('咽炎片1盒').waitFor()
})

walk('a transfer is asked back with the payee’s account, and stands among the refunds', async ({ phone, platform }) => {
  const top = phone.topInFrame
  await openInFrame(phone, '/MyOrder', { tabActive: 'pendingPayment' })
  await (await reach(top, 13)).getByText('实付金额').tap()
  await phone.button('取消订单', top).tap()
  await top.getByRole('radio', { name: '申请退款' }).tap()
  await phone.button('确定', top).tap()
  // The account is filled in after the form appears. Emptying the bank earlier could be undone by
  // that.
  await expect.poll(() => top.getByLabel('收款人').inputValue()).not.toBe('')
  await top.getByLabel('收款银行').fill('')
  // Without its blanks and its x the second entry has the same ten digits as the first, so the
  // field must end up with just those.
  for (const typed of ['6222021299', '6222 0212 x99']) await top.getByLabel('银行卡号').fill(typed)
  expect(await top.getByLabel('银行卡号').inputValue()).toBe('6222021299')
  await phone.button('申请退款', top).tap()
  await phone.button('退款中', top).waitFor()
  const [sent] = await platform.requests(BANK_REFUND)
  // The bank was emptied, so any string will do for its name, while the other fields must match
  // exactly.
  expect(sent?.body).toEqual({ orderId: orderId(13), RefunderType: 2, receiver: '王志明', bankName: expect.any(String), cardNo: '6222021299' })

  await phone.button('返回', top).tap()
  await top.getByRole('tab', { name: '退款/售后' }).tap()
  await cardIn(top, 13).getByText('退款中').tap()
  await top.getByText('6222021299').waitFor()
  await phone.button('查看原订单', top).tap()
  await heading(top, '订单详情').waitFor()
})

walk('a bank refund whose answer is lost is not called failed, goes again only on demand, and shows on the order', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(id => window._go('OrderDetails', { id }), orderId(13))
  await phone.button('取消订单').tap()
  await top.getByRole('radio', { name: '申请退款' }).tap()
  await phone.button('确定').tap({ trial: true })
  await phone.tapTwice(phone.button('确定'), 250)
  await expect.poll(() => top.getByLabel('收款人').inputValue()).toBe('王志明')
  // The double tap on 确定 may open the form but not send it: no refund has been asked for yet.
  expect(await platform.requests(BANK_REFUND)).toEqual([])

  await phone.loseAnswers(BANK_REFUND)
  await phone.button('申请退款').tap()
  await page.getByText('连接失败，可能已经提交，请先确认结果').waitFor()
  // After a lost answer a second tap only brings a question. Answering 取消 must send nothing and
  // keep the form filled in.
  await phone.button('申请退款').tap()
  await page.getByText('上次提交可能已经成功').waitFor()
  await phone.answer('取消')
  expect(await top.getByLabel('收款人').inputValue()).toBe('王志明')

  for (const title of ['申请退款', '取消订单']) await heading(top, title).waitFor().then(() => phone.button('返回').tap())
  await phone.button('退款中').waitFor()
  // The first request did arrive although its answer was lost, so the order shows 退款中 and there is
  // exactly one refund.
  expect((await platform.requests(BANK_REFUND)).map(({ body }) => body)).toEqual([expect.objectContaining({ cardNo: '6222021202000008812' })])
})

walk('a step that was taken is not offered again while the order is slow to come, or fails to', async ({ phone, platform }) => {
  const top = phone.topInFrame
  const RETRY = '订单状态更新失败，点击重试'
  await openInFrame(phone, '/MyOrder', { tabActive: 'pendingPayment' })
  await (await reach(top, 12)).getByText('实付金额').tap()
  await phone.button('取消订单', top).tap()
  // Set after the detail has been opened, so that it hits the read that follows the cancel. The
  // delay leaves time to look at the page while the new state is still unknown.
  await platform.fault({ path: DETAIL, status: 500, delay: 1_500, times: 1 })
  await phone.button('确认', phone.frame).tap()
  await phone.frame.getByText('操作成功').waitFor()
  // Payment must be dead already between the successful cancel and the late, failing read.
  expect(await isDead(phone.button('立即支付', top))).toBe(true)
  await phone.button('点击重试', top).tap()
  await phone.button('退款中', top).waitFor()
  await phone.button('返回', top).tap()

  const card = cardIn(top, 11)
  await phone.button('立即支付', card).tap()
  await top.getByLabel('支付宝支付').waitFor()
  // Aborts each read of the list until unroute, which has to name the same pattern. The payment
  // itself isn't touched.
  await phone.page.route(`**${LIST}*`, route => route.abort())
  await payByAlipay(phone)
  await top.getByText('您的订单已经支付成功').waitFor()
  await phone.page.goBack()
  await phone.button(RETRY, card).waitFor()
  // The card knows that it was paid even though the list can't be read, so it offers a retry and
  // no second payment.
  expect(await phone.button('立即支付', card).count()).toBe(0)
  await phone.page.unroute(`**${LIST}*`)
  await phone.button(RETRY, card).tap()
  await card.getByText('待发货').waitFor()
})

walk('the account of a bank refund that is on its way can’t be changed', async ({ phone }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(id => window._go('CancelOrder', { id }), orderId(13))
  await top.getByRole('radio', { name: '申请退款' }).tap()
  await phone.button('确定').tap()
  await expect.poll(() => top.getByLabel('收款人').inputValue()).toBe('王志明')
  // The request is caught and left hanging, which keeps the form in its sending state for as long
  // as the walk needs.
  const held = new Promise<Route>(hold => void page.route(`**${BANK_REFUND}`, hold))
  await phone.button('申请退款').tap()
  const sending = await held
  // Has to happen before continue(), while the refund is still unanswered.
  await typeInVain(top.getByLabel('银行卡号'))
  await sending.continue()
  await page.getByText('提交成功').waitFor()
})
