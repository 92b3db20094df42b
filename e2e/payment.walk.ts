/*
 * Takes orders through the cashier in a browser, from login to the screen where each walk ends.
 * The cashier is the sub-app's, inside its frame, in every walk but the last, which pays in the
 * main app's own. A fault is set on the platform before the tap that is to meet it, and a second
 * browser page plays the payer. Results are read from the text on the screen and from the requests
 * that the platform or the phone shell has recorded.
 */
import { expect } from 'vitest'
import { orderId } from '../platform/orders/seeds'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { payAndReturn, payByAlipay } from './paying'
import { walk, type Phone } from './walk'

const PLATFORM = '/usecase/pay/order/get-payment-platform'
const ALIPAY = '/usecase/pay/order/alipay-new'
const CHECK = '/query/pay/check-success'

/**
 * Some walks pay PLAIN and others need it unpaid, so every walk has to start with the orders as
 * they were seeded.
 */
const PLAIN = orderId(11)
const HALF_PAID = orderId(12)
const TRANSFER_ONLY = orderId(13)
const BY_MODULES = orderId(15)
const TOP_UP = '9900000000000000001'

/**
 * Returns once the amount due is on the page. The params go to evaluate as an argument because its
 * function runs in the browser and can't see variables of this process.
 */
async function openCashier(phone: Phone, params: Record<string, unknown>) {
  await phone.login()
  await phone.page.evaluate(params => window.$openNewSys('/SelectPay', params), params)
  await phone.topInFrame.getByText('应付金额').waitFor()
}

const button = (phone: Phone, name: string) => phone.button(name, phone.topInFrame)

walk('two taps on "立即支付" start one payment, and the third check finds it paid', async ({ phone, platform }) => {
  await openCashier(phone, { OrderId: PLAIN, isMaterialStoreCity: false })
  await phone.topInFrame.getByText('银行转账', { exact: false }).waitFor()
  await phone.topInFrame.getByLabel('支付宝支付').check()
  // The first two checks fail and the third gets through. Failed ones are recorded too, hence the
  // 3 below; a second payment from the double tap would turn the 1 for ALIPAY into 2.
  await platform.fault({ path: CHECK, status: 500, times: 2 })
  await payAndReturn(phone, () => phone.tapTwice(button(phone, '立即支付')))

  await phone.topInFrame.getByText('您的订单已经支付成功').waitFor()
  expect(await Promise.all([PLATFORM, ALIPAY, CHECK].map(async path => (await platform.requests(path)).length))).toEqual([1, 1, 3])
  expect((await platform.requests(ALIPAY))[0]?.body).toMatchObject({ OrderId: PLAIN, PayType: 1, sort: 0, AppId: '', openId: '11111' })

  await button(phone, '查看订单').tap()
  await phone.frameIsGone()
  await phone.top.getByText('待发货').first().waitFor()
  await phone.page.evaluate(OrderId => window.$openNewSys('/SelectPay', { OrderId }), PLAIN)
  // This text is awaited first because count() doesn't wait: it would also find no button on a
  // page that is still loading.
  await phone.topInFrame.getByText('订单支付完成').waitFor()
  expect(await button(phone, '立即支付').count()).toBe(0)
})

walk('a half paid order opens with its instalments, and ends after the last one', async ({ phone }) => {
  await openCashier(phone, { OrderId: HALF_PAID })
  // A locator is resolved anew at each use, so this is whichever open instalment comes first at
  // that moment.
  const next = button(phone, '立即支付').first()
  await next.tap()
  await phone.frame.getByText('请选择支付方式').waitFor()
  await phone.topInFrame.getByLabel('支付宝支付').check()

  for (let open = await button(phone, '立即支付').count(); open > 0; open--) {
    await payAndReturn(phone, async () => {
      await next.tap()
      await button(phone, '支付中').waitFor()
    })
    // Without this wait, the next round could take the 支付中 of this instalment for its own.
    await button(phone, '支付中').waitFor({ state: 'detached' })
  }
  await phone.topInFrame.getByText('您的订单已经支付成功').waitFor()
})

walk('a transfer ends on the account, whose arrow leaves as many pages as the opener said', async ({ phone, platform }) => {
  await phone.login()
  await phone.page.evaluate(() => window._go('Msg'))
  await phone.page.evaluate(OrderId => window.$openNewSys('/SelectPay', { OrderId, go: 3 }), TRANSFER_ONLY)
  await button(phone, '确认银行转账').tap()
  await phone.topInFrame.getByText('5105 0140 6137 0000 1286').waitFor()
  expect(await platform.requests('/usecase/pay/order/bank-transfery')).toHaveLength(1)

  await button(phone, '支付遇到问题 ?').tap()
  await button(phone, '支付宝银行卡额度').tap()
  await phone.topInFrame.getByText('单笔3万、单日5万、单月31万').waitFor()
  // From the top page down to the cashier, whose arrow has to leave three pages at once, Msg among
  // them. The names are exact because 支付 is also part of 支付限额处理办法, so a loose match would pass too
  // early.
  for (const title of ['银行卡限额', '支付限额处理办法', '支付']) {
    await phone.topInFrame.getByRole('heading', { name: title, exact: true }).waitFor()
    await button(phone, '返回').tap()
  }
  await phone.page.locator('[data-screen=Msg]').waitFor({ state: 'detached' })
})

walk('a friend gets amount and code, and sharing leads home; without a link nothing is checked', async ({ phone, platform }) => {
  await openCashier(phone, { OrderId: PLAIN })
  await button(phone, '更多支付方式').tap()
  await phone.topInFrame.getByLabel('找支付宝好友支付').check()
  // With no times given, the fault is used up by the first tap; the second tap on the same button
  // brings the code.
  await platform.fault({ path: '/usecase/pay/order/alipay-qrcode-new', code: 10_001, msg: '代付暂不可用' })
  await button(phone, '好友支付').tap()
  await phone.frame.getByText('代付暂不可用').waitFor()

  await button(phone, '好友支付').tap()
  await phone.frame.getByAltText('付款二维码').waitFor()
  await phone.frame.getByRole('button', { name: '分享给好友' }).tap()
  await phone.frameIsGone()
  expect(await platform.requests(CHECK)).toEqual([])
})

walk('a top-up that failed is paid again as a top-up, and ends on its own page', async ({ phone }) => {
  await openCashier(phone, { OrderId: TOP_UP, payType: 9 })
  // Runs for the first try and for the retry: a retry that lost payType 9 would give itself away
  // by offering the bank transfer, as a plain order does.
  const payInFull = async (outcome: string) => {
    await phone.topInFrame.getByLabel('分次支付').waitFor()
    expect(await phone.topInFrame.getByText('银行转账').count()).toBe(0)
    await payByAlipay(phone, outcome)
  }
  await payInFull('余额不足')
  await button(phone, '重新支付').tap()
  await payInFull('确认付款')
  await phone.topInFrame.getByText('您的订单已支付成功').waitFor()
})

/** A phone with WeChat and Alipay, of which only the sub-app knows: its frame opens and closes as in a browser. */
const phoneInFrame = `if (window !== top) {
  const agree = (_, answer) => answer({ status: true, installed: true })
  top.cashierPhone = window.phoneShell = Object.assign((${recordingShell})(), { send: (_, message) => parent.postMessage(message, origin) })
  Object.assign(phoneShell.modules, { wxPlus: { isInstalled: agree, launchMiniProgram: agree, shareWebpage: agree }, wxPayPlus: { payOrder: agree } })
}`

declare const cashierPhone: RecordingShell

walk("on a phone, WeChat gets the mini program's query, the server's order, or a friend's page", async ({ phone }) => {
  const { page, topInFrame } = phone
  const lastAsked = () => page.evaluate(() => cashierPhone.asked.filter(([name]) => name.startsWith('wx')).at(-1))
  async function start(OrderId: string, way: string) {
    await page.evaluate(OrderId => window.$openNewSys('/SelectPay', { OrderId }), OrderId)
    await button(phone, '更多支付方式').tap()
    await topInFrame.getByLabel(way).check()
    await topInFrame.getByRole('button', { name: /^(立即|好友)支付$/ }).tap()
  }
  // Init scripts run in documents loaded from now on, so this has to come before the first cashier
  // frame opens.
  await page.addInitScript(phoneInFrame)
  await phone.login()

  await start(PLAIN, '微信支付')
  await expect.poll(lastAsked).toMatchObject([
    'wxPlus.launchMiniProgram', { path: expect.stringMatching(/&token=[\w-]+&sort=0&PayType=1&apiCloudId=A\d+&phone=13800000001$/) },
  ])

  await start(BY_MODULES, '微信支付')
  await expect.poll(lastAsked).toMatchObject(['wxPayPlus.payOrder', { orderId: expect.stringMatching(/^MO/), sign: 'local' }])
  // Plays the return from WeChat, which brings up the question whether he has paid. 未支付 leaves the
  // order open, so that it can be shared next.
  await page.evaluate(() => cashierPhone.fire('resume'))
  await phone.frame.getByRole('button', { name: '未支付' }).tap()

  await start(BY_MODULES, '找微信好友支付')
  await phone.frame.getByRole('button', { name: '分享给好友' }).tap()
  await phone.frameIsGone()
  const contentUrl = expect.stringMatching(new RegExp(`#/pages/sharePay/index\\?divisionId=\\d+&payType=1&platformType=2&orderId=${BY_MODULES}&`))
  // The record hangs on the top window, so it can still be read after the frame has gone.
  expect(await lastAsked()).toMatchObject(['wxPlus.shareWebpage', { description: '我在Bexolin选了好商品，请您帮我付个款吧', contentUrl }])
})

walk('an open order shows as paid though the back key cuts the checks short', async ({ phone, platform }) => {
  await phone.login()
  await phone.page.evaluate(id => window._go('OrderDetails', { id }), PLAIN)
  await phone.button('立即支付').tap()
  // So many failures keep the checks going, and the progress bar is still there when the back key
  // comes. The order page then has to show the payment without a check that succeeded.
  await platform.fault({ path: CHECK, status: 500, times: 11 })
  await payByAlipay(phone)
  await phone.frame.getByRole('progressbar').waitFor()
  await phone.page.goBack()
  await phone.frameIsGone()
  await phone.top.getByText('待发货').first().waitFor()
})

walk("the main app's cashier pays in its own way, and shows banners after it", async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(OrderId => window._go('SelectPayNew', { OrderId }), PLAIN)
  await top.getByRole('button', { name: '请选择支付方式' }).waitFor()
  await top.getByLabel('支付宝支付').check()
  const [payer] = await Promise.all([page.context().waitForEvent('page'), top.getByRole('button', { name: '立即支付' }).tap()])
  await payer.getByRole('button', { name: '确认付款' }).click()
  await payer.close()
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByRole('button', { name: '已支付' }).tap()

  await top.getByText('您的订单已经支付成功').waitFor()
  await top.getByRole('button', { name: '活动 1' }).waitFor()
  expect((await platform.requests(ALIPAY))[0]?.headers['content-type']).toBe('application/x-www-form-urlencoded')
})
