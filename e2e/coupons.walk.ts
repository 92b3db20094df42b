/*
 * Takes coupon packages from the mall through payment into the stock, and from there to a customer
 * as a gift. The helpers find cards, tabs and dialogs on the topmost screen, and openMall returns
 * only when the packages are drawn. Payment is played by a second browser page, or by a recording
 * shell that is put into the page before it loads. Next to what the screen says, walks read the
 * requests that reached the platform, which shows a purchase or gift that was sent twice.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { text } from './steps'
import { walk, type Phone } from './walk'

const PACKAGES = '/query/commodity/coupon-commodities'
const COUNT_CHECK = '/query/commodity/coupon-commodities-check-num'
const SUBMIT = '/usecase/order/submit/coupon'
const STOCK = '/query/coupon/coupons/my-coupon-list'
const GIVE = '/usecase/coupon/salesman-give-coupons'
const TERMS = '/query/coupon/coupon-issue-detail'

async function openMall(phone: Phone) {
  await phone.login()
  await phone.top.getByText('券商城').tap()
  await phone.card('全场通用券包').waitFor()
}

const openDetail = (phone: Phone, name: string, page = phone.top) => phone.button('详情', phone.card(name, page)).tap()
const tab = (phone: Phone, name: string) => phone.top.getByRole('tab', { name })
const dialog = (phone: Phone) => phone.top.getByRole('dialog')
/**
 * Runs of white space, line breaks included, become one space, so a text spread over several
 * elements can be compared as a single line.
 */
const textOf = async (place: Locator) => (await place.innerText()).replace(/\s+/g, ' ')
/**
 * Plays the return from another page by firing the event by hand; it does not change
 * document.visibilityState.
 */
const comeBack = ({ page }: Phone) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))

walk('a free package is received once, and shows in the stock that lay below the mall', async ({ phone, platform }) => {
  await openMall(phone)
  await phone.button('我的优惠券').tap()
  await tab(phone, '可赠送 (15)').waitFor()
  // The mall is opened a second time from the stock, which puts the stock below it with its count
  // of 15 already loaded. The 17 further down therefore needs a fresh read.
  await phone.button('券商城').tap()
  await phone.card('全场通用券包').waitFor()
  // Marks where the earlier reads end, so that slice(before) leaves just those that followed the
  // receipt.
  const before = (await platform.requests(PACKAGES)).length

  await phone.tapTwice(phone.button('立即领取', phone.card('新客开单礼包')))
  await phone.top.getByText('恭喜获得新客开单礼包').waitFor()
  await phone.button('查看优惠券').tap()
  await tab(phone, '可赠送 (17)').waitFor()
  // Matching against an array of one also checks its length, so a second submission from the
  // double tap would fail here.
  expect((await platform.requests(SUBMIT)).map(({ body }) => body)).toMatchObject([{ buyCount: '1' }])
  expect((await platform.requests(PACKAGES)).slice(before).map(({ query }) => query.Type)).toEqual(['2'])
})

walk('a list that fails offers a retry, and code 10001 closes the detail after its alert', async ({ phone, platform }) => {
  await platform.fault({ path: PACKAGES, status: 500, times: 2 })
  await phone.login()
  await phone.top.getByText('券商城').tap()
  await phone.button('点击重试').first().tap()
  await openDetail(phone, '新客开单礼包')

  await platform.fault({ path: SUBMIT, code: 10_001, msg: '活动已结束' })
  await phone.button('免费领取').tap()
  await phone.page.getByRole('alertdialog').waitFor()
  // A count of one also rules out that the message is shown a second time beside the alert.
  expect(await phone.page.getByText('活动已结束').count()).toBe(1)
  await phone.answer('确认')
  // No step goes back from the detail; confirming the alert has to close it, or this card never
  // comes into sight.
  await phone.card('全场通用券包').waitFor()
})

walk('the detail keeps to the limit, shows the terms of the coupon last tapped, and lists the stores', async ({ phone, platform }) => {
  await openMall(phone)
  await openDetail(phone, '诊所专享券包')
  await phone.button('增加').tap()
  await phone.button('增加').tap()
  await phone.page.getByText('库存不足或已达购买上限').waitFor()
  // The three amounts hang together: 320 of value less 59.8 to pay leaves the 260.2 of subsidy.
  expect(await textOf(phone.top.locator('footer'))).toContain('应付：￥59.8 价值：￥320 平台补贴：￥260.2')
  expect(await phone.button('增加').isDisabled()).toBe(true)

  await platform.fault({ path: TERMS, delay: 2_000 })
  // The wait is set up before the tap and bound to the id of the first coupon, so it can't be met
  // by the answer for the second.
  const slowTerms = phone.page.waitForResponse(response => response.url().includes('couponIssueId=6100000000000000002'))
  await phone.card('非活动商品使用').tap()
  await phone.button('确定').tap()
  await phone.card('指定活动可用').tap()
  await dialog(phone).getByText('夏季用药节,慢病关爱月').waitFor()
  // The late terms must have arrived before the dialog is read again; otherwise the check would
  // pass without their having had a chance to replace the right ones.
  await slowTerms
  expect(await textOf(dialog(phone))).toContain('满500可用')
  await phone.button('确定').tap()

  // With an empty list of areas there is none to choose, and the stores are asked for with areaId
  // 0.
  await phone.page.route('**/current-areas-list*', route => route.fulfill({ json: { success: true, data: [] } }))
  await phone.button('查看可用门店').tap()
  // Rows have no text before the sheet has brought them into sight.
  await expect.poll(() => textOf(dialog(phone).getByRole('listitem').filter({ hasText: '益民大药房' }))).toBe('益民大药房 不可用')
  expect((await platform.requests('/query/person/customer/coupon-package-give-customer'))[0]?.query).toMatchObject({ areaId: '0' })
})

walk('two packages without a limit are paid in a browser, and stand in the records', async ({ phone, platform }) => {
  await openMall(phone)
  await openDetail(phone, '全场通用券包')
  await phone.button('增加').tap()
  await phone.button('立即购买').tap()
  await phone.top.getByText('小计:￥39.8').waitFor()
  // Waiting for the new page begins together with the tap; begun after it, the wait could miss a
  // page that opened at once.
  const [payer] = await Promise.all([phone.page.context().waitForEvent('page'), phone.button('立即支付').tap()])
  await payer.getByRole('button', { name: '确认付款' }).click()
  await payer.getByText('请返回应用').waitFor()
  await payer.close()
  await comeBack(phone)
  await phone.button('已支付').tap()

  await phone.button('查看优惠券').tap()
  await phone.card('剩余20张').waitFor()
  await phone.button('券记录').tap()
  await tab(phone, '购买记录').tap()
  expect(await textOf(phone.card('全场通用券包'))).toContain('购买价格: ￥ 39.8 购买数量: 2份')
  // A package without a limit has to be paid without asking the count check at all.
  expect(await platform.requests(COUNT_CHECK)).toEqual([])
  // The names of the fields are compared, not their values; their order is free and further fields
  // may be present.
  expect(Object.keys((await platform.requests('/usecase/pay/order/alipay-new'))[0]!.body as object)).toEqual(
    expect.arrayContaining(['orderId', 'amount', 'openId', 'paySign', 'payType']))
})

walk('WeChat on platform 5 pays in the mini program, and the third check finds it paid', async ({ phone, platform }) => {
  // recordingShell is turned into source text and run inside the page, so it must not use anything
  // from outside its own body. An init script takes effect at the next load, hence the reload
  // below.
  await phone.page.addInitScript(
    `window.phoneShell = (${recordingShell})(); phoneShell.modules.wxPlus = { isInstalled: (_, answer) => answer({ installed: true }) }`,
  )
  await phone.page.reload()
  await openMall(phone)
  // Each check takes the next entry from the front. The list being empty at the end, with the
  // success on screen, shows that the payment was asked about until the 2 came.
  const statuses = [1, 1, 2]
  await phone.page.route('**/check-success*', route => route.fulfill({ json: { success: true, data: statuses.shift() } }))
  await phone.page.route(
    '**/get-payment-platform*', route => route.fulfill({ json: { success: true, data: { enumPaymentPlatform: 5, weChatAppletId: 'gh' } } }),
  )
  await phone.button('立即购买', phone.card('限量大额券包')).tap()
  await phone.button('更多支付方式').tap()
  await phone.top.getByLabel('微信支付').check()
  await phone.button('立即支付').tap()

  // The recorded calls are pairs of a name and its argument. Until the mini program is launched
  // the result is undefined, which is why it is polled.
  const launched = () => phone.page.evaluate(() => (window.phoneShell as RecordingShell).asked.find(([name]) => name === 'wxPlus.launchMiniProgram')?.[1])
  // customerId may be empty, but it has to be there and come last.
  await expect.poll(launched).toMatchObject({ path: expect.stringMatching(/^pages\/pay\/index\?platformType=2&OrderId=.*&baofu=true&customerId=[^&]*$/) })
  await phone.page.evaluate(() => (window.phoneShell as RecordingShell).fire('resume'))
  await phone.button('已支付').tap()
  await phone.top.getByText('已放入您的【我的优惠券】中！').waitFor()
  expect([statuses, (await platform.requests(SUBMIT)).length]).toEqual([[], 1])

  await phone.button('返回券商城').tap()
  await phone.card('全场通用券包').waitFor()
  // One step back from the mall must reach the home screen, so no finished checkout may be left in
  // between.
  await phone.button('返回').tap()
  await phone.top.locator('.home').waitFor()
})

walk('a checkout that was left asks nothing on the return, and the next one finds its payment instead of taking another', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const buy = () => button('立即购买', phone.card('全场通用券包')).tap()
  await openMall(phone)
  await buy()
  const [payer] = await Promise.all([page.context().waitForEvent('page'), button('立即支付').tap()])
  // The checkout is left while the payment page stays open and unpaid; that same page is paid
  // further down, after the second checkout has begun.
  await button('返回').tap()
  await phone.card('限量大额券包').waitFor()
  await comeBack(phone)
  expect(await page.getByText('是否已完成支付？').count()).toBe(0)

  await buy()
  await button('立即支付').tap()
  await page.getByText('上次支付尚未确认').waitFor()
  await phone.answer('取消')
  await payer.getByRole('button', { name: '确认付款' }).click()
  await payer.getByText('请返回应用').waitFor()
  // By now the first order is paid. Pressing again must find that payment, so the success appears
  // although a single order was submitted over both checkouts.
  await button('立即支付').tap()
  await text(top, '支付成功').first().waitFor()
  expect(await platform.requests(SUBMIT)).toHaveLength(1)
})

// The second entry of each pair is the text that must be in sight after going back from the
// success: what covered the checkout is gone in one case, and the home screen is reached in the
// other.
walk.for([['covered', '已放入您的【我的优惠券】中！'], ['left', '专销直供']])('a payment that is confirmed while the checkout is %s is told', async ([how, then], { phone }) => {
  const { page, top, button } = phone
  // payOrder answers nothing by itself; it keeps its callback as window.pay, so the walk decides
  // when the payment is confirmed.
  await page.addInitScript(`window.phoneShell = (${recordingShell})(); phoneShell.modules.aliPayPlus = { payOrder: (_, answer) => (window.pay = answer) }`)
  await page.reload()
  await page.route('**/get-payment-platform*', route => route.fulfill({ json: { success: true, data: { enumPaymentPlatform: 2 } } }))
  await openMall(phone)
  await button('立即购买', phone.card('全场通用券包')).tap()
  await button('立即支付').tap()
  // The callback exists only once the payment has been asked for; covering or leaving the checkout
  // earlier would not test a payment under way.
  await page.waitForFunction('window.pay')
  await (how === 'covered' ? page.evaluate(() => window._go('MyCoupon')) : button('返回').tap())
  await text(top, how === 'covered' ? '券记录' : '购券列表').waitFor()
  await page.evaluate(`pay({ code: '9000' })`)
  await text(page, '支付成功').waitFor()
  await button('返回').tap()
  await text(top, then!).waitFor()
})

walk('a free package on its way holds up no purchase, and is told of wherever he is', async ({ phone }) => {
  const { page, button } = phone
  await openMall(phone)
  let letThrough = () => {}
  // A promise runs its function at once, so letThrough is the real resolver before the route is
  // set. Until it is called, the submission does not go on to the platform.
  const held = new Promise<void>(resolve => (letThrough = resolve))
  await page.route(`**${SUBMIT}`, route => held.then(() => route.continue()))
  await button('立即领取', phone.card('新客开单礼包')).tap()
  expect(await button('立即购买', phone.card('全场通用券包')).isDisabled()).toBe(false)
  await page.goBack()
  await button('专销直供').waitFor()
  letThrough()
  await page.getByText('恭喜获得新客开单礼包').waitFor()
})

walk("a given coupon comes off the customer's next order", async ({ phone }) => {
  const { page, top, button } = phone
  await openMall(phone)
  await button('我的优惠券').tap()
  await button('去赠送', phone.card('剩余5张').first()).tap()
  await button('赠送', phone.card('惠民诊所')).tap()
  await button('确定赠送').tap()
  await tab(phone, '已赠送 (3)').waitFor()

  await page.evaluate(customerId => window._go('Cart', { customerId }), customerNamed('惠民诊所').id)
  await top.getByText('¥350.06').waitFor()
  await button(/^结算/).tap()
  await button('继续购买').tap()
  await top.getByText(/^优惠券\s*- ￥10$/).waitFor()
  await top.getByText('顺丰速运').waitFor()
  // The invoice button first has to lose its 请选择, so that paying starts with a choice already
  // filled in.
  await button(/^发票/).filter({ hasNotText: '请选择' }).waitFor()
  await button('去支付').tap()
  // The sheet or alert has a button with the same words as the page below, so the search is
  // limited to dialogs.
  await button('去支付', page.locator('[role=dialog], [role=alertdialog]')).tap()
  await phone.topInFrame.getByText('352.06').waitFor()
  await button('返回', phone.topInFrame).tap()
  await phone.frameIsGone()

  await page.evaluate(() => window._go('MyCoupon'))
  await tab(phone, '已赠送').tap()
  await phone.card('惠民诊所').getByText('已使用/1').waitFor()
})

walk('a slow tab does not land under the next, and a failed pull keeps the rows', async ({ phone, platform }) => {
  await openMall(phone)
  await platform.fault({ path: STOCK, delay: 2_000 })
  // Status=1 belongs to the tab that opens first. Its delayed answer is awaited after the switch,
  // so that it could land under the wrong tab if nothing held it off.
  const slowTab = phone.page.waitForResponse(/Status=1/)
  await phone.button('我的优惠券').tap()
  await tab(phone, '已过期').tap()
  await slowTab
  await phone.card('过期数量/4').waitFor()

  await phone.page.route(`**${STOCK}*`, route => route.abort())
  await phone.pullDown()
  await phone.page.getByText('连接失败').waitFor()
  // The row loaded before the failed pull must still be there, and no success may be announced.
  expect([await phone.top.getByRole('article').count(), await phone.page.getByText('刷新成功').count()]).toEqual([1, 0])
})

walk('without the totals, a tab keeps the count of its list when it is left', async ({ phone, platform }) => {
  await openMall(phone)
  await platform.fault({ path: '/query/coupon/coupons/my-coupon-statistics-of-bus', status: 500 })
  await phone.button('我的优惠券').tap()
  await tab(phone, '可赠送 (15)').waitFor()
  await tab(phone, '已赠送').tap()
  await tab(phone, '已赠送 (2)').waitFor()
  // The statistics failed, so the 15 can come from the list alone and has to be remembered when
  // another tab is shown.
  expect(await tab(phone, '可赠送 (15)').count()).toBe(1)
})

walk('a gift whose answer is lost is asked about before it goes again, and the stock shows what the server has', async ({ phone, platform }) => {
  await openMall(phone)
  await phone.button('我的优惠券').tap()
  await phone.button('去赠送', phone.card('剩余5张').first()).tap()
  await phone.loseAnswers(GIVE, { times: 1 })
  await phone.button('赠送', phone.card('南湖街道卫生院')).tap()
  const number = phone.top.getByRole('textbox', { name: '数量' })
  await number.fill('99')
  // 99 is cut down to the five coupons that are left, and 5 - 5 gives 0; the 2 filled in next
  // leaves 3.
  expect([await number.inputValue(), await phone.top.getByText('赠送后剩0张').count()]).toEqual(['5', 1])
  await number.fill('2')
  await phone.top.getByText('赠送后剩3张').waitFor()
  await phone.button('确定赠送').tap()
  await phone.page.getByText('可能已经提交').waitFor()

  await phone.button('赠送', phone.card('南湖街道卫生院')).tap()
  await phone.button('确定赠送').tap()
  // The second attempt has to ask first, since the outcome of the first is unknown. Declining it
  // keeps the number of gifts sent at one, while the stock already shows 3 left.
  await phone.answer('取消')
  await phone.button('返回').tap()
  await tab(phone, '已赠送 (3)').waitFor()
  await phone.top.getByRole('article').first().getByText('剩余3张').waitFor()
  expect(await platform.requests(GIVE)).toHaveLength(1)
})

walk('the sub-app leads from the mall to a gift, with JSON bodies and no name in its address', async ({ phone, platform }) => {
  const { topInFrame: page } = phone
  await phone.login()
  await phone.page.evaluate(() => window.$openNewSys('/CouponMallNew', {}))
  await openDetail(phone, '新客开单礼包', page)
  await phone.button('免费领取', page).tap()
  await phone.button('查看优惠券', page).tap()
  await phone.button('去赠送', phone.card('剩余2张', page).first()).tap()
  await phone.button('赠送', phone.card('南湖街道卫生院', page)).tap()
  // The pattern reaches to the end of the address, so a customer's or coupon's name as a further
  // parameter would fail it.
  expect(await page.evaluate(() => location.href)).toMatch(/GiveMyCustomersNew\?id=\d+&count=2&packageId=\d+$/)
  await phone.button('确定赠送', page).tap()
  await page.getByRole('tab', { name: '已赠送 (3)' }).waitFor()
  const writes = [...(await platform.requests(SUBMIT)), ...(await platform.requests(GIVE))]
  // Numbers here, where the mall outside the frame sends buyCount as the string '1'; the
  // comparison tells the two apart.
  expect(writes.map(({ body }) => body)).toMatchObject([{ buyCount: 1 }, { Number: 1 }])
})
