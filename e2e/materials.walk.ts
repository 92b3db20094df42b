/*
 * Walks a phone through the shop for materials: browsing and searching, the cart, an order with
 * its address and payment, buying again, receipts and refunds. Most walks start with openStore,
 * and those that order from the cart go on with settle, which needs the cart on screen. Screens
 * are driven by their roles and Chinese texts. What was sent is then read from the platform's
 * record of requests, and failures or delays are set on the platform or by page routes before the
 * step that should meet them.
 */
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { payByAlipay } from './paying'
import { walk, type Phone } from './walk'

const GOODS = '/query/commodity/tabulation/buying-agent/lazy-loading/infos'
const BRANDS = '/query/commodity/commodity-search-condition/buying-agent/brand'
const ADDRESSES = '/query/person/salesman/receivings'
const DELIVERY = '/query/aftersale/logistics/salesman/logistics-docment'
const SETTLEMENT = '/query/order/confirm/wl/settlement'
const SUBMIT = '/usecase/order/submit/wl-submit'
const ORDERS = '/query/order/orderapp/material-order-bus-list'
const COUNTS = '/query/order/orderapp/bus-order-app-total-statistics'

/**
 * The exact match concerns names given as strings; Playwright ignores it for a regular expression.
 */
const tab = ({ top }: Phone, name: string | RegExp) => top.getByRole('tab', { name, exact: true })
/**
 * A string name matches in part here, so 购物车 still finds its button when a count is shown in it.
 */
const foot = ({ top }: Phone, name: string) => top.getByRole('navigation').getByRole('button', { name })
/**
 * Five points on one vertical line from y 500, where a negative distance goes up: -160 gives 500,
 * 460, 420, 380 and 340.
 */
const drag = (phone: Phone, down: number) => phone.drag([0, 0.25, 0.5, 0.75, 1].map(part => ({ x: 240, y: 500 + down * part })))

async function openStore(phone: Phone, onTab?: string, account?: string) {
  await phone.login(account)
  await phone.top.getByRole('button', { name: '购买物料' }).tap()
  // The poster stands for a loaded list, so callers may look at goods or requests straight away.
  await phone.top.getByText('门店宣传海报').waitFor()
  if (onTab) await foot(phone, onTab).tap()
}

/**
 * Expects the cart on screen and leaves the order page open. Waiting for the sum first keeps the
 * tap from coming before the cart has been priced; a caller with other goods must pass its own
 * total.
 */
async function settle(phone: Phone, total = '¥42.00') {
  await phone.top.getByText(total).last().waitFor()
  await phone.button(/^结算/).tap()
  await phone.top.getByText('应付金额').waitFor()
}

walk('a drag leads from class to class, over an empty one without a word; a filter and a search lead to the list', async ({ phone, platform }) => {
  const { page, top } = phone
  await openStore(phone)
  const [first] = await platform.requests(GOODS)
  expect(first!.query).toMatchObject({ businessType: '1', commodityType: '6' })
  expect(first!.query).not.toHaveProperty('CustomerId')

  await tab(phone, '折页').tap()
  await top.getByText('上滑切换下一分类~').scrollIntoViewIfNeeded()
  // 80 pixels are too few to change the class and 160 are enough, so the threshold lies between
  // the two.
  await drag(phone, -80)
  expect(await tab(phone, '折页').getAttribute('aria-selected')).toBe('true')
  await drag(phone, -160)
  await top.getByText('环保购药袋').waitFor()
  // Goods of the next filled class are on screen by now, so a notice about the skipped class would
  // have had its chance to appear.
  expect(await page.getByText('当前分类暂无商品').count()).toBe(0)

  await phone.button('筛选').tap()
  await top.getByText('绿源', { exact: true }).tap()
  // count() doesn't wait. It means something only because the tap on a brand has shown that the
  // filter is drawn.
  expect(await top.getByText(/^(彩印坊|商品促销|医保类型)$/).count()).toBe(0)
  expect((await platform.requests(BRANDS))[0]!.query).toHaveProperty('operationalClassifyId')
  await phone.button('确定').tap()
  await top.getByText('用药指导折页').waitFor()

  await phone.button('物料名称').tap()
  await top.getByPlaceholder('商品名称/功效').fill('挂图')
  await phone.button('搜索').tap()
  await top.getByText('人体经络挂图').waitFor()
  await phone.button('价格').tap()
  // Polled because the tap returns before the request is recorded. The keyword and businessType
  // must survive the change of sorting.
  await expect.poll(async () => (await platform.requests(GOODS)).at(-1)!.query).toMatchObject({ Keywords: '挂图', SortField: '1', businessType: '1' })
})

walk('the cart icon of a detail shows the cart every time, and its arrow leads home, where the key offers to leave', async ({ phone }) => {
  const { page, top } = phone
  // An init script runs only on the next load, hence the reload before the login. Just the text of
  // recordingShell reaches the page, so it can't use anything from its module.
  await page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await page.reload()
  await openStore(phone)
  // The second round is the one that matters for "every time": the cart has been shown and left
  // once by then.
  for (const name of ['冬季养生海报', '门店宣传海报']) {
    await top.getByText(name).tap()
    await top.getByText('最小包装单位').waitFor()
    await phone.button(/购物车$/).first().tap()
    await top.getByText('购物车(2)').waitFor()
    await foot(phone, '商品列表').tap()
  }
  await foot(phone, '购物车').tap()
  await top.getByText('购物车(2)').waitFor()
  await phone.button('返回').tap()
  await top.getByRole('button', { name: '购买物料' }).waitFor()
  // Runs inside the page, where the imports of this module don't exist; RecordingShell is only a
  // type there. The key is fired and the toast looked up in one call, so the toast must be asked
  // for synchronously.
  const told = await page.evaluate(() => {
    const shell = window.phoneShell as RecordingShell
    shell.fire('keyback')
    return shell.asked.find(([name]) => name === 'toast')?.[1]
  })
  expect(told).toContain('再按一次返回键退出')
})

walk.for([0, 1_000])('an order needs an address, goes to it as it is written now, is placed once, and is paid, with reads %i ms late', async (lag, { phone, platform }) => {
  await platform.lag(lag)
  const { page, top, topInFrame } = phone
  // Has to listen before the store is opened, or the first answer would be missed. It is awaited
  // only at the end, to compare the counts before and after the order.
  const counted = page.waitForResponse(`**${COUNTS}*`).then(answer => answer.json())
  await openStore(phone, '购物车', '13800000010')
  await foot(phone, '商品列表').tap()
  await tab(phone, '包装耗材').tap()
  await top.getByText('环保购药袋').tap()
  await phone.button('加入购物车').tap()
  await top.getByRole('dialog').getByLabel('数量').fill('5')
  await phone.button('加入购物车', top.getByRole('dialog')).tap()
  // The number counts kinds and not pieces: five bags of one kind make 1.
  await phone.button(/^1\s*购物车$/).tap()
  await settle(phone, '¥49.50')
  await phone.button('新建收货信息').waitFor()
  // Without an address the tap may only bring the notice. The single submission expected further
  // down covers this tap too.
  await phone.button('去支付').tap()
  await page.getByText('请选择收货地址').waitFor()

  await phone.button('新建收货信息').tap()
  await phone.button('新建收货地址').tap()
  for (const [label, text] of Object.entries({ 收货人名字: '王建国', 手机号: '13800000010', 门牌号: '王府井大街1号' })) await top.getByPlaceholder(label).fill(text)
  await top.getByPlaceholder('请选择省市区').tap()
  await top.getByText('东城区').waitFor()
  await phone.button('确认').tap()
  await phone.button('保存并使用').tap()
  await phone.button(/王府井大街1号/).tap()
  // The full-width ￥ is another character than the ¥ of the cart, so the two sums can't be
  // mistaken for each other. With an address the order costs 12 more than the 49.50 of the cart.
  await top.getByText('￥61.5').waitFor()
  // Three settlements in all: only the one made for the chosen address carries its area.
  expect((await platform.requests(SETTLEMENT)).map(({ body }) => 'receivingAreaId' in (body as object))).toEqual([false, false, true])

  await phone.button('选择收货信息').tap()
  await phone.button('编辑').tap()
  await top.getByPlaceholder('门牌号').fill('王府井大街2号')
  await phone.button('保存并使用').tap()
  await phone.button(/王府井大街2号/).waitFor()
  // Goes back without choosing the corrected address again. The order must take over the new text
  // by itself.
  await page.goBack()
  await phone.button('选择收货信息').waitFor()
  await top.getByText('王府井大街2号').waitFor()

  await phone.tapTwice(phone.button('去支付'))
  await topInFrame.getByLabel('支付宝支付').waitFor()
  expect(await page.locator('#newFrameWrap_id').getAttribute('src')).toMatch(/OrderId=\d+&isMaterialStoreCity=true/)
  await phone.button('返回', topInFrame).tap()
  await phone.frameIsGone()
  // Paying after the payment page was left must use the order that is already there.
  await phone.button('去支付').tap()
  await payByAlipay(phone)
  const submitted = await platform.requests(SUBMIT)
  // toMatchObject also compares the length of an array, so the double tap and the later return to
  // 去支付 may leave just one submission. Count travels as a string.
  expect(submitted).toMatchObject([{ body: { receivingAddress: '王府井大街2号', commodities: [{ Count: '5' }] } }])
  // Filtering the names, rather than testing each, lets a failure show which of them was sent.
  expect(Object.keys(submitted[0]!.body as object).filter(name => /customerId|businessType|activities/.test(name))).toEqual([])

  await phone.button('查看订单', topInFrame).tap()
  await top.getByRole('heading', { name: '待发货' }).waitFor()
  // Two kinds although one was bought: the gift counts as well.
  await phone.button(/共2种商品/).tap()
  await top.getByRole('heading', { name: '赠品 1' }).waitFor()
  await phone.button('确定').tap()
  await phone.button('返回').tap()
  await top.getByText('购物车空空如也～').waitFor()
  expect((await foot(phone, '购物车').innerText()).trim()).toBe('购物车')
  // The wait is set up together with the tap so that a quick answer isn't missed. The order for
  // materials must leave these counts as they were.
  const [again] = await Promise.all([page.waitForResponse(`**${COUNTS}*`), phone.button('返回').tap()])
  expect((await again.json()).data).toEqual((await counted).data)
})

walk('a failed address list can be tried again, and an address whose settlement fails leaves the former one', async ({ phone, platform }) => {
  const { page, top } = phone
  await openStore(phone, '购物车')
  // Used up by one request, as the retry below succeeds without the fault being lifted. It must be
  // set before settle opens the order page.
  await platform.fault({ path: ADDRESSES, status: 500 })
  await settle(phone)
  await phone.button(/点击重试/).waitFor()
  // A list that failed must not pass for an empty one: no new address is offered, and payment
  // stays locked.
  expect([await phone.button('新建收货信息').count(), await phone.button('去支付').isDisabled()]).toEqual([0, true])
  await phone.button(/点击重试/).tap()
  await phone.button('选择收货信息').tap()

  await platform.fault({ path: SETTLEMENT, code: 500, msg: '结算繁忙' })
  await phone.button(/荆长路/).tap()
  await page.getByText('结算繁忙').waitFor()
  // The address, the delivery and the sum must all still be those of the former choice, since the
  // order is submitted with them.
  for (const text of ['文三路138号', '平台直配', '￥50']) await top.getByText(text).waitFor()
  await phone.button('去支付').tap()
  await expect.poll(() => platform.requests(SUBMIT)).toMatchObject([{ body: { orderAmountSum: '50', receivingAddress: '文三路138号东方通信大厦702室' } }])
})

walk('a delivery that could not be had is asked for again after a look at the addresses; the order goes without one too', async ({ phone, platform }) => {
  const { page, top } = phone
  await openStore(phone, '购物车')
  // Looks at the addresses and returns without choosing, so that only the return itself can cause
  // a new request for the delivery.
  const seeAddresses = async () => {
    await phone.button('选择收货信息').tap()
    await phone.button('新建收货地址').waitFor()
    await page.goBack()
  }
  await platform.fault({ path: DELIVERY, code: 500, msg: '暂无配送' })
  await settle(phone)
  await page.getByText('暂无配送').waitFor()
  await seeAddresses()
  await top.getByText('平台直配').waitFor()

  await page.goBack()
  await platform.fault({ path: DELIVERY, code: 500, msg: '暂无配送' })
  await settle(phone)
  await top.getByText('￥50').waitFor()
  await phone.button('去支付').tap()
  // The payment page comes after the submission, so the record can be read at once without
  // polling.
  await phone.topInFrame.getByLabel('支付宝支付').waitFor()
  expect((await platform.requests(SUBMIT))[0]!.body).not.toHaveProperty('logisticsDocmentId')
})

walk('an address whose correction is saved only while the order is read anew is still the one that it goes to', async ({ phone, platform }) => {
  const { page, top } = phone
  await openStore(phone, '购物车')
  await settle(phone)
  await phone.button('选择收货信息').tap()
  await phone.button('编辑').first().tap()
  await top.getByPlaceholder('门牌号').fill('文三路1号')

  // The correction reaches the server after the list has left it, and is answered before that arrives.
  let save = () => {}
  // The promise runs its function at once, so save is already the real resolver when a route calls
  // it.
  const listed = new Promise<void>(resolve => (save = resolve))
  const saved = page.waitForResponse(response => response.request().method() === 'PUT')
  await page.route('**/usecase/person/salesman/receiving', route => listed.then(() => route.continue()))
  // Fetches the list while it still holds the old address, lets the correction through, and hands
  // over the outdated list only after the correction was answered. Later reads pass untouched, as
  // this applies once.
  await page.route(`**${ADDRESSES}?customerId=*`, async route => {
    const response = await route.fetch()
    save()
    await (await saved).finished()
    // Gives the page time to handle the saved correction before the outdated list arrives.
    await page.waitForTimeout(300)
    await route.fulfill({ response })
  }, { times: 1 })
  // Nothing here waits for the answer, because the save is held until the address list has been
  // fetched.
  await phone.button('保存并使用').tap()
  await page.goBack()
  await phone.button('新建收货地址').waitFor()
  await page.goBack()

  await top.getByText('文三路1号').waitFor()
  await phone.button('去支付').tap()
  await expect.poll(() => platform.requests(SUBMIT)).toMatchObject([{ body: { receivingAddress: '文三路1号' } }])
})

walk('goods are bought again, as far as they are still sold', async ({ phone }) => {
  const { page, top } = phone
  await openStore(phone, '订单')
  await tab(phone, '已完成').tap()
  await phone.button('再次购买', phone.card('共2种')).tap()
  await page.getByText('订单中有已失效或过期商品，是否继续？').waitFor()
  await phone.answer('确认')
  await page.getByText('部分商品已加入购物车').waitFor()
  // The counts build on each other: 3 after this order, 7 after one with four kinds, 8 after the
  // last.
  await foot(phone, '购物车').getByText('3').waitFor()

  await tab(phone, '待收货').tap()
  await phone.button('再次购买', phone.card('共4种')).tap()
  await page.getByText('加购成功').waitFor()
  await top.getByText('购物车(7)').waitFor()

  // The complete purchase has led to the cart, so the walk must return to the orders itself.
  await foot(phone, '订单').tap()
  await phone.card('￥74').getByText('物料订单').tap()
  await top.getByText('已关闭交易！').waitFor()
  await phone.button('再次购买').tap()
  await top.getByText('购物车(8)').waitFor()
})

walk('the list follows a receipt, a payment and a refund, and a refund leads to its order', async ({ phone, platform }) => {
  const { page, top } = phone
  await openStore(phone, '订单')
  await phone.button('立即支付').tap()
  await payByAlipay(phone)
  await phone.button('查看订单', phone.topInFrame).tap()
  await phone.button('申请退款').tap()
  await phone.answer('确认')
  await phone.button('退款中').waitFor()
  await page.goBack()
  await phone.card('￥152').getByText('待发货').waitFor()

  await tab(phone, '待收货').tap()
  await phone.card('共4种').getByText('物料订单').tap()
  await phone.button('确认收货').tap()
  await phone.answer('确认')
  await top.getByText('还没有待收货订单哦～').waitFor()
  // The last read asks for the same tab from its first page, so the emptied list comes from the
  // server.
  expect((await platform.requests(ORDERS)).at(-1)!.query).toMatchObject({ orderState: '3', Pageindex: '1' })

  await tab(phone, '退款/售后').tap()
  // Refund cards write the sum as ¥152.00, order cards as ￥152, which keeps the two apart.
  await phone.card('¥152.00').waitFor()
  await top.getByText('已退款').tap()
  await top.getByText('退款详情1').waitFor()
  await top.getByText('开户行名称').waitFor()
  await phone.button(/共1种商品/).tap()
  await top.getByRole('heading', { name: '物料 1' }).waitFor()
  await phone.button('确定').tap()
  await phone.button('查看原订单').tap()
  await phone.button('再次购买').waitFor()
  await page.goBack()
  await top.getByText('退款详情1').waitFor()
  await page.goBack()
  // Once for opening the tab and once for coming back from the refund.
  await expect.poll(() => platform.requests('/query/pay/order-sub/material-return-list')).toHaveLength(2)
})

walk.for([0, 1_000])('an unpaid order is cancelled on its own page, with reads %i ms late', async (lag, { phone, platform }) => {
  await platform.lag(lag)
  await openStore(phone, '订单')
  await phone.card('待付款').getByText('物料订单').tap()
  await phone.button('取消订单').tap()
  await phone.answer('确认')
  await phone.top.getByText('已关闭交易！').waitFor()
  await phone.page.goBack()
  // Found by its sum, since 待付款 no longer stands on the card.
  await phone.card('￥152').getByText('已关闭').waitFor()
})
