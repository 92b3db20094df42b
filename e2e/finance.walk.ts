/*
 * Walks through the money side of the app: top-ups and refunds of the balance, screenings for
 * credit, the signing of guarantees, guarantee codes and orders, rebates and commissions. Most
 * walks start with enter, which logs in, opens a menu entry and hands back a tap for the sub-app's
 * page; where the entry opens a screen of the main app, that tap is left unused. The recurring
 * question is what happens when an answer is late, lost or refused, so requests are held on a
 * route or spoiled by the platform, then counted to show that nothing was sent twice.
 */
import type { Locator, Route } from 'playwright-core'
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { payByAlipay } from './paying'
import { isDead, menuEntry, toast } from './steps'
import { walk, type Phone } from './walk'

const ACCOUNT = '/query/balance/salesman-account-amount/get-salesman-account-amount-details'
const TOP_UP = '/usecase/balance/salesma-account-amount-orders/insert-salesman-account-amount-order'
const CANCEL = '/usecase/pay/order/apply-refund-salesman-account-order'
const REFUND = '/usecase/balance/salesman-account-refund/insert-salesman-account-refund'
const SCREENING = '/query/person/customer-screen-data/customer-screen-data'
const SAVE_SCREENING = '/usecase/person/customer-screen-data/save'
const COLLECT = '/usecase/coupon/confirm-receipt?*'
const REBATE = '/usecase/person/customer/appoint'
const COMMISSIONS = '/api_order/EmployeeOrders/GetOrderPercentageList'

/**
 * Sheets can lie above one another; the last in the page is taken as the one on top.
 */
const sheet = (within: Locator) => within.getByRole('dialog').last()

/** Answers the way to tap a button of the sub-app's page on top. */
async function enter(phone: Phone, name: string, account?: string) {
  await phone.login(account)
  // This account is met by a dialog after the login, which has to be closed before the menu can be
  // tapped.
  if (account === '13800000002') await phone.button('关闭', sheet(phone.top)).tap()
  await menuEntry(phone, name).tap()
  // The page on top is looked up at each tap, so one such function serves through all the pages of
  // the sub-app, even after its frame has been closed and opened again.
  return (button: string | RegExp) => phone.button(button, phone.topInFrame).tap()
}

walk('an amount of his own is ordered once, paid, and stands among the movements', async ({ phone, platform }) => {
  const { topInFrame, frame } = phone
  const tap = await enter(phone, '账户余额', '13800000002')
  await tap('充值')
  // A fixed amount is chosen first, so that the walk can show that an own amount replaces it. The
  // first tap into the field brings a reminder; the second must not bring it again.
  await tap(/¥1000 /)
  const amount = topInFrame.getByPlaceholder('请输入自定义充值金额')
  await amount.tap()
  await phone.button('确认', frame.getByRole('alertdialog', { name: '充值提醒' })).tap()
  await amount.tap()
  await amount.fill('200.5')
  expect(await frame.getByRole('alertdialog').count()).toBe(0)
  await phone.tapTwice(phone.button('支付', topInFrame))
  await payByAlipay(phone)
  await topInFrame.getByText('您的订单已支付成功').waitFor()
  await phone.button('返回', topInFrame).last().tap()
  await topInFrame.getByText('+¥200.5').waitFor()
  // The principal of 800 and the 200.5 paid in make 1000.5.
  await topInFrame.getByText('1000.5').first().waitFor()

  const sent = await platform.requests(TOP_UP)
  expect(sent).toMatchObject([{ body: { rechargeAmount: '200.5', orderPayType: 0 } }])
  // The rule belongs to the fixed amount that was chosen before. It must not be sent along with an
  // amount of his own.
  expect(sent[0]?.body).not.toHaveProperty('salesmanRechargeRuleId')
})

walk('only its cancel button cancels an unfinished top-up, and a lost one is found by the same check', async ({ phone, platform }) => {
  const { topInFrame, page } = phone
  const question = topInFrame.getByText('您有未完成的充值单，是否继续？')
  const tap = await enter(phone, '账户余额')
  await tap('充值')
  await question.waitFor()
  // Back closes the question without deciding it, so the next tap on 充值 asks again. Neither this
  // nor going on with the order may cancel anything, which the empty list below confirms.
  await page.goBack()
  await question.waitFor({ state: 'hidden' })
  await tap('充值')
  await tap('继续')
  await topInFrame.getByText('30,000.00').waitFor()
  expect(await platform.requests(CANCEL)).toEqual([])
  await page.goBack()
  await phone.frameIsGone()

  await menuEntry(phone, '账户余额').tap()
  await tap('充值')
  await tap('取消')
  await tap(/¥5000 /)
  // The order is made, but its answer is lost. The second tap on 支付 checks for unfinished orders
  // before making one, finds it, and 继续 leads to its cashier. So one cancellation and one order
  // are all the platform has seen.
  await phone.loseAnswers(TOP_UP, { times: 1 })
  await tap('支付')
  await tap('支付')
  await tap('继续')
  await topInFrame.getByText('应付金额').waitFor()
  expect([(await platform.requests(CANCEL)).length, (await platform.requests(TOP_UP)).length]).toEqual([1, 1])
})

walk('an account that failed to load is asked for again, and its movements are filtered', async ({ phone, platform }) => {
  await platform.fault({ path: ACCOUNT, status: 500, times: 1 })
  const tap = await enter(phone, '账户余额')
  await tap('点击重试')
  await tap('筛选')
  // Confirming without any choice must be refused with a hint, and the sheet stays open for the
  // choices that follow.
  await tap('确定')
  await phone.frame.getByText('请选择筛选条件').waitFor()
  await tap('充值-返还')
  // A second tap on the chosen type leaves it chosen; the type is still in the query at the end.
  await tap('充值-返还')
  await tap('确定')
  await phone.topInFrame.getByText('+¥400').waitFor()
  await tap('筛选')
  await tap('选择日期')
  await phone.button('确定', phone.topInFrame.getByRole('dialog', { name: '日期选择' })).tap()
  // Both the date picker and the filter have a button 确定, so the picker must be gone before the
  // filter is confirmed.
  await phone.topInFrame.getByText('日期选择').waitFor({ state: 'hidden' })
  await tap('确定')
  await phone.topInFrame.getByText('暂无数据～').waitFor()
  // The last query holds both filters, the date added to the type. Month and day come without a
  // leading zero: 2024-3-5 fits the pattern, 2024-03-05 does not.
  expect((await platform.requests(`${ACCOUNT}-list`)).at(-1)?.query)
    .toMatchObject({ type: '2', createTimeEnd: expect.stringMatching(/^\d{4}-[1-9]\d?-[1-9]\d?$/) })
  await tap('筛选')
  await tap('重置')
  await phone.topInFrame.getByText('-¥500').first().waitFor()
})

walk("a narrow phone shows the whole principal in the refund's hint", async ({ phone }) => {
  await phone.page.setViewportSize({ width: 360, height: 640 })
  const tap = await enter(phone, '账户余额')
  await tap('更多')
  await tap('申请退款')
  // Measures the text on a canvas in the placeholder's own font, because a placeholder that is cut
  // off has no size of its own to read. The inner width includes the padding, which is therefore
  // taken off. The text measured has a longer sum than the 6550 on screen, so that large balances
  // fit as well.
  const spare = await phone.topInFrame.getByPlaceholder('当前本金余额6550元').evaluate(input => {
    const pen = document.createElement('canvas').getContext('2d')!
    const { fontSize, fontFamily } = getComputedStyle(input, '::placeholder')
    const { paddingLeft, paddingRight } = getComputedStyle(input)
    pen.font = `${fontSize} ${fontFamily}`
    return input.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight) - pen.measureText('当前本金余额136550.55元').width
  })
  expect(spare).toBeGreaterThan(0)
})

walk('a refund whose answer was lost is not filed again unasked', async ({ phone, platform }) => {
  const { topInFrame, frame, page } = phone
  const tap = await enter(phone, '账户余额', '13800000002')
  await tap('更多')
  await tap('申请退款')
  await tap('全部转出')
  // The field already holds 800. A point typed at its end gives the unfinished number 800., which
  // must stay as typed in the field but leave as 800 in the request.
  await topInFrame.getByPlaceholder('当前本金余额800元').press('End')
  await page.keyboard.type('.')
  await topInFrame.getByLabel('退款原因').fill('暂时用不上')
  await phone.loseAnswers(REFUND, { times: 1 })
  await tap('提交申请')
  await frame.getByText('可能已经提交').waitFor()
  expect(await topInFrame.getByPlaceholder('当前本金余额800元').inputValue()).toBe('800.')
  // After the lost answer, the same button asks first. Declining leaves the platform with the one
  // refund it had received.
  await tap('提交申请')
  await phone.button('取消', frame.getByRole('alertdialog')).tap()
  expect(await platform.requests(REFUND)).toMatchObject([{ body: { applyAmount: '800', refundReason: '暂时用不上' } }])

  await tap('返回')
  await topInFrame.getByText('账户余额明细').waitFor()
  await page.goBack()
  await phone.frameIsGone()
  await menuEntry(phone, '我的申请').tap()
  await topInFrame.getByText('业务员申请退款').tap()
  // The refund stands among his applications, so the first request did arrive although no answer
  // came back.
  await phone.card('业务员申请退款申请', topInFrame).filter({ hasText: '审核中' }).waitFor()
})

/**
 * Opens one question after the other and takes the second choice of each. The sheet is confirmed
 * before the next question is opened, since each has its own 确定. The labels match only the
 * beginning of a button's name, which may go on after it.
 */
async function answerAll({ topInFrame, button }: Phone) {
  for (const label of ['从业年数', '经营时长', '医保门店', '场地性质', '场地面积', '员工人数', '去年营业额', '预计今年营业额', '平台采购占比']) {
    await button(new RegExp(`^${label}`), topInFrame).tap()
    await sheet(topInFrame).getByRole('group').getByRole('button').nth(1).tap()
    await button('确定', topInFrame).tap()
  }
}

walk('a screening is saved with all ten answers, and never over a record that did not load', async ({ phone, platform }) => {
  const { topInFrame, frame } = phone
  const tap = await enter(phone, '白条资料补充(个人)')
  await phone.button('去完善', phone.card('康宁诊所', topInFrame).first()).tap()
  await tap('提交')
  await frame.getByRole('alert').or(frame.getByRole('status')).getByText('请选择从业年数').waitFor()
  // The customer's name must not be in the address of the page, not even in encoded form, hence
  // the decoding before the comparison.
  expect(await topInFrame.evaluate(() => decodeURIComponent(location.href))).not.toContain('康宁')
  await answerAll(phone)
  await tap('提交')
  await frame.getByText('新增成功').waitFor()
  // One request in all: the first, empty try ended at the missing answer. The second choice for
  // the insurance question arrives as false, not as a missing field.
  expect(await platform.requests(SAVE_SCREENING)).toMatchObject([{ body: { customerType: 1, isMedicalInsuranceStore: false } }])

  await platform.fault({ path: SCREENING, status: 500, times: 1 })
  await topInFrame.getByText('已完善').tap()
  await phone.button('去修改', phone.card('康宁诊所', topInFrame)).tap()
  await phone.button('点击重试', topInFrame).waitFor()
  // With the record not loaded there must be no way to submit, or an empty form could replace the
  // saved answers. The count is read once the retry button shows that loading has failed.
  expect(await phone.button('提交', topInFrame).count()).toBe(0)
  await tap('点击重试')
  await tap('提交')
  await frame.getByText('编辑成功').waitFor()
})

walk('who leaves before the answer hears of his refund, and sees his screening in the list', async ({ phone, platform }) => {
  const { topInFrame, frame, page } = phone
  // Holds the request on the route, leaves the page while it is under way, and lets it go only
  // when the page below is visible. The answer therefore always finds its form closed. It uses
  // tap, which is assigned further down but before the first call.
  async function sendAndLeave(path: string, button: string, below: string) {
    let leave = () => {}
    const hasLeft = new Promise<void>(resolve => (leave = resolve))
    await page.route(`**${path}`, route => hasLeft.then(() => route.continue()))
    await tap(button)
    await page.goBack()
    await topInFrame.getByText(below).first().waitFor()
    leave()
  }

  const tap = await enter(phone, '账户余额')
  await tap('更多')
  await tap('申请退款')
  await topInFrame.getByPlaceholder('当前本金余额').fill('1')
  await topInFrame.getByLabel('退款原因').fill('暂时用不上')
  await sendAndLeave(REFUND, '提交申请', '账户余额明细')
  // The form is gone, so the news of the refund has to appear over whatever page is on top.
  await frame.getByText('退款申请已提交').waitFor()
  await page.goBack()
  await phone.frameIsGone()

  await menuEntry(phone, '白条资料补充(个人)').tap()
  await phone.button('去完善', phone.card('康宁诊所', topInFrame).first()).tap()
  await answerAll(phone)
  await sendAndLeave(SAVE_SCREENING, '提交', '去完善')
  // Polled, because the late answer has to take the customer off the list of those still to be
  // completed without anyone reloading it.
  await expect.poll(() => topInFrame.getByText('康宁诊所', { exact: true }).count()).toBe(0)
  expect(await platform.requests(SAVE_SCREENING)).toHaveLength(1)
})

walk("the lender's verdicts are filtered, and lead to the screening", async ({ phone, platform }) => {
  const tap = await enter(phone, '白条开通查询')
  // A refusal with a message must be shown in its own words and leave the button usable; the
  // second tap gets through.
  await platform.fault({ path: '/query/person/customer-screen-data/screen-data', code: 10_001, msg: '查询繁忙', times: 1 })
  await tap('补充场景资料')
  await phone.frame.getByText('查询繁忙').waitFor()
  await tap('补充场景资料')
  await phone.topInFrame.getByText('基本信息').waitFor()
  await phone.card('康宁诊所', phone.topInFrame).waitFor()
  await tap('返回')
  await tap('筛选')
  await tap('不准入')
  await tap('确定')
  // Compares the whole list, so exactly one verdict may be left by the filter.
  await expect.poll(() => phone.topInFrame.getByRole('article').allTextContents()).toEqual([expect.stringContaining('第三方机构评估该客户不准入')])
})

/**
 * The function is put into the script as source text and runs in the page, so it must not use
 * anything from outside its own body. The one object goes by two names: the app finds it as
 * phoneShell, the walk reads it as signingPhone. Every permission that is asked for is granted.
 */
const phoneShell = `window.signingPhone = window.phoneShell = Object.assign((${recordingShell})(), { grantedPermissions: async kinds => kinds })`
declare const signingPhone: RecordingShell

walk('a manager signs at his second try, and the guarantee goes on to the next', async ({ phone, platform }) => {
  const { page, top } = phone
  const reminder = top.getByRole('dialog', { name: '订单担保提醒' })
  // Plays the signing page that a phone would open in a frame. The address is taken from the app's
  // last openFrame call and opened in a second page, whose events are passed back to the app's
  // shell. It is done when the app has closed the frame by itself.
  async function sign(end: string) {
    await phone.button('立即签约').tap()
    await page.waitForFunction(() => signingPhone.frames().includes('CreditDetail'))
    const [, opened] = await page.evaluate(() => signingPhone.asked.filter(([name]) => name === 'openFrame').at(-1)!)
    const outside = await page.context().newPage()
    // Both the function and the script that uses it have to be in place before the page is opened,
    // because it may look for the shell while loading.
    await outside.exposeFunction('tellApp', (event: string) => page.evaluate(event => signingPhone.fire(event), event))
    await outside.addInitScript('window.phoneShell = { send: tellApp }')
    await outside.goto((opened as { params: { url: string } }).params.url)
    await outside.getByRole('button', { name: end, exact: true }).click()
    // Asks every 50 milliseconds instead of at each animation frame, as the app's page lies behind
    // the signing page and a page in the background may draw no frames.
    await page.waitForFunction(() => !signingPhone.frames().length, undefined, { polling: 50 })
    await outside.close()
  }

  await phone.login('13800000003')
  await reminder.waitFor()
  // Such a script takes effect only from the next load, so the page is reloaded. The flag is
  // removed before that, to have the reminder come up a second time in the same session.
  await page.addInitScript(phoneShell)
  await page.evaluate(() => sessionStorage.removeItem('credit_popup_flag'))
  await page.reload()
  await reminder.getByText('康宁诊所').tap()
  await sign('暂不签署')
  // The details are read once on opening and once more after the signing page has closed, even
  // though nothing was signed.
  await expect.poll(async () => (await platform.requests('/query/balance/whitebar/guarantee-detail')).length, { timeout: 5_000 }).toBe(2)
  await page.setViewportSize({ width: 360, height: 640 })
  await sign('签署')
  const outcome = top.getByText('你已担保。请等待剩余人员完成担保签约。')
  // On the small screen the outcome must begin above the footer, so that it can be read without
  // scrolling.
  await expect.poll(async () => (await outcome.boundingBox())!.y < (await top.locator('footer').boundingBox())!.y).toBe(true)
  expect(await phone.button('立即签约').count()).toBe(0)
  // The return address names the same frame that the app opened, CreditDetail, by which the
  // signing page's end can be matched to it.
  expect((await platform.requests('/usecase/balance/e-sign/security-agreement-doc'))[0]?.body).toMatchObject({
    level: '2',
    route: expect.stringMatching(/^http.*\/website\/callbackRiDudovIze\.html\?closeXSD=CreditDetail$/),
    appScheme: expect.stringMatching(/%3A%2F%2F%3FisFinishSign%3Dtrue$/),
  })

  await phone.button('返回').tap()
  await phone.button('退出登录').tap()
  await phone.answer('确认')
  await phone.login('13800000004')
  // The next guarantor is reminded of the same customer, so the first signature has passed the
  // guarantee on.
  await reminder.getByText('康宁诊所').waitFor()
})

walk('a signing stops at the real names, at an address that is no page, and in a browser', async ({ phone }) => {
  const { page, top } = phone
  await phone.login('13800000003')
  await phone.button('关闭', sheet(top)).tap()
  await menuEntry(phone, '授信担保').tap()
  await phone.card('惠民诊所').tap()
  await phone.button('立即签约').tap()
  await top.getByText('手机号码与身份证不是同一人').waitFor()
  await phone.button('好的').tap()
  await phone.button('返回').tap()

  await phone.card('康宁诊所').tap()
  // Only the first answer is replaced, by an address that is no web page. The second try gets the
  // platform's own address and then stops for another reason: a plain browser has no shell to open
  // it.
  await page.route(
    '**/security-agreement-url*', route => route.fulfill({ json: { success: true, code: 0, data: { shortUrl: 'javascript:alert(1)' } } }), { times: 1 },
  )
  for (const told of ['链接无法打开', '请在手机端打开']) {
    await phone.button('立即签约').tap()
    await page.getByText(told).waitFor()
  }
})

walk('two taps make one code, and one that comes late shows on a list that was opened anew', async ({ phone, platform }) => {
  const { page, top } = phone
  await enter(phone, '担保码')
  await phone.card('已失效').first().waitFor()
  await phone.card('已使用').last().scrollIntoViewIfNeeded()
  await phone.tapTwice(phone.button('创建担保码'), 200)
  // The list had been scrolled down to a used code. The heading being inside the screen again
  // shows that making a code brings the list back to its top.
  expect((await top.getByText('有效担保码').boundingBox())!.y).toBeGreaterThan(0)
  await phone.button('清空失效码').tap()
  await expect.poll(() => phone.card('已失效').count()).toBe(0)
  expect(await platform.requests('/usecase/coupon/make-guarantee')).toHaveLength(1)

  // Keeps the request itself in hand, so that it can be sent on after the list has been left and
  // opened anew. The new list starts with one valid code and must grow to two when the late one
  // arrives.
  const held = new Promise<Route>(resolve => void page.route('**/make-guarantee*', resolve))
  await phone.button('创建担保码').tap()
  await page.goBack()
  await menuEntry(phone, '担保码').tap()
  const copy = phone.button('复制')
  await copy.waitFor()
  await (await held).continue()
  await expect.poll(() => copy.count()).toBe(2)
})

walk('no card moves when an order is collected, however its answer comes, and the count at home falls', async ({ phone }) => {
  const { page, top, button, card } = phone
  const sums = top.locator('.sums')
  await phone.login()
  await menuEntry(phone, '担保收款').getByText('3').tap()
  const next = button('确认收款', card('康宁诊所'))
  await next.waitFor()
  // A tap that has to wait would scroll the list.
  await page.locator('.tap-shield').waitFor({ state: 'detached' })
  // Position and sums are noted before anything is collected. The first comparison shows that the
  // sums follow, the later one that the next button has not moved by a pixel, so a quick second
  // tap cannot hit another order.
  const [spot, figures] = [await next.boundingBox(), await sums.textContent()]
  await button('确认收款', card('永泰诊所')).tap()
  await expect.poll(() => sums.textContent()).not.toBe(figures)
  expect(await isDead(button('已收款', card('永泰诊所')))).toBe(true)

  // Two things fail at once: the order is collected but its answer is lost, and the sums cannot be
  // read. The card stays where it is with its button alive, and a second tap finds the order
  // collected.
  await phone.loseAnswers(COLLECT, { times: 1 })
  await page.route('**/guarantee-order-statistics*', route => route.abort(), { times: 1 })
  await next.tap()
  await toast(phone, '连接失败')
  await phone.button('金额未更新，重试').waitFor()
  expect(await next.boundingBox()).toEqual(spot)
  await next.tap()
  await button('已收款', card('康宁诊所')).waitFor()

  // Collected orders keep their place until the list is refreshed; only then do they move to the
  // other tab.
  await phone.pullDown()
  await card('康宁诊所').waitFor({ state: 'detached' })
  await top.getByRole('tab', { name: '已收款' }).tap()
  await card('康宁诊所').waitFor()
  await page.goBack()

  const held = new Promise<Route>(resolve => void page.route(`**${COLLECT}`, resolve))
  // Of the 3 orders at the start two have been collected, so the entry at home counts 1.
  await menuEntry(phone, '担保收款').getByText('1').tap()
  await button('确认收款').tap()
  await page.goBack()
  await menuEntry(phone, '担保收款').tap()
  await button('确认收款').waitFor()
  await (await held).continue()
  // The answer belongs to a list that was closed, yet the card in the newly opened one must
  // change.
  await button('已收款').waitFor()
})

walk('rebates are released, changed and added', async ({ phone, platform }) => {
  const { page, top } = phone
  const tick = (place: number) => top.getByRole('checkbox').nth(place).tap()
  await enter(phone, '客户约定返利')
  await phone.button('解除约定').tap()
  await tick(2)
  // A tap that had to wait has scrolled the list, which is pulled only at its top.
  await phone.card('康宁诊所').evaluate(card => card.scrollIntoView({ block: 'end' }))
  await phone.pullDown()
  await page.getByText('刷新成功').waitFor()
  // Refreshing drops the tick that was set before, so there is nothing to release and the hint
  // appears.
  await phone.button('确定解除').tap()
  await page.getByText('请选择需要操作的配置').waitFor()
  await tick(0)
  await tick(1)
  await phone.tapTwice(phone.button('确定解除'))
  await page.getByText('解除客户约定返利成功').waitFor()
  await top.getByText('去查看').waitFor()
  await phone.card('康宁诊所').waitFor({ state: 'detached' })
  // Two ids for the two ticks made after the refresh, and one request for two taps.
  expect(await platform.requests(`${REBATE}/relieve`)).toMatchObject([{ method: 'PUT', body: { ids: [expect.any(String), expect.any(String)] } }])

  await phone.button('更改配置').tap()
  await tick(0)
  await phone.button('更改配置').tap()
  await phone.button('确定').tap()
  await page.getByText('请输入约定返利比例').waitFor()
  // One step up from the empty rate gives 0.1%. The refused save must keep the sheet and its
  // value, since the second 确定 sends it without any new entry.
  await phone.button('增加').tap()
  await platform.fault({ path: REBATE, code: 10_001, msg: '系统繁忙', times: 1 })
  await phone.button('确定').tap()
  await page.getByText('系统繁忙').waitFor()
  await phone.button('确定').tap()
  await phone.card('0.1%').filter({ hasNotText: '永久' }).waitFor()

  await phone.button('添加').tap()
  await top.getByLabel(/^康宁诊所/).first().tap()
  await top.getByPlaceholder('请输入客户名称').fill('没有这家')
  await top.getByText('暂无数据').waitFor()
  // The customer was ticked before the search emptied the list. The choice must outlive the
  // search, or there would be nobody to set a rate for.
  await phone.button('下一步，设置约定返利比例').tap()
  await phone.button('0%').tap()
  await top.getByPlaceholder('请输入约定比例').fill('3.456')
  await phone.button('确认').tap()
  await top.getByLabel('永久').tap()
  await phone.button('保存').tap()
  // A rate keeps one decimal and is cut, not rounded: 3.456 becomes 3.4, where rounding would give
  // 3.5.
  await phone.card(/康宁诊所.*3\.4%.*永久/).waitFor()
})

walk('no rebate can be ticked while a release is on its way', async ({ phone, platform }) => {
  const { page, top } = phone
  const ticked = top.getByRole('checkbox', { checked: true })
  await enter(phone, '客户约定返利')
  await phone.button('解除约定').tap()
  await top.getByRole('checkbox').nth(0).tap()
  let letThrough = () => {}
  const held = new Promise<void>(resolve => (letThrough = resolve))
  await page.route(`**${REBATE}/relieve`, route => held.then(() => route.continue()), { times: 1 })
  await phone.button('确定解除').tap()
  // The release is held on the route at this moment. The tap must be answered by a hint and change
  // nothing, so that the ticks on screen stay the ones that were sent.
  await top.getByRole('checkbox').nth(1).tap()
  await page.getByText('正在提交，请稍候').waitFor()
  expect(await ticked.count()).toBe(1)
  letThrough()
  await page.getByText('解除客户约定返利成功').waitFor()
  expect(await platform.requests(`${REBATE}/relieve`)).toMatchObject([{ body: { ids: [expect.anything()] } }])
})

walk('a closed order is a refund where it had earned commission, and opens only there', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  // The 31st is chosen because the month before is shorter. Merely lowering the month would give
  // 31 February, which a Date turns into 2 March. The period must be all of February, with its 29
  // days in a leap year.
  await page.clock.setSystemTime(new Date('2024-03-31T12:00:00+08:00'))
  await page.evaluate(() => window._go('MyCommission'))
  await phone.button('筛选').tap()
  await phone.button('上月').tap()
  await phone.button('确定').tap()
  await top.getByText('计提周期：2024-02-01 ~ 2024-02-29').waitFor()
  await expect.poll(async () => (await platform.requests(COMMISSIONS)).at(-1)?.query).toMatchObject({ StartTime: '2024-02-01', EndTime: '2024-02-29' })

  // The month of the closed orders, which were placed 500 hours ago and more.
  await page.clock.setSystemTime(Date.now() - 500 * 3_600_000)
  await phone.button('已筛选').tap()
  await phone.button('本月').tap()
  await phone.button('确定').tap()
  // The list loads more as it is scrolled, so the box is moved by 600 pixels at a time until a
  // matching card exists. Its limit of ten seconds leaves time for several pages.
  async function scrollTo(card: Locator) {
    await expect.poll(() => top.locator('.box').evaluate(box => box.scrollBy(0, 600)).then(() => card.count()), { timeout: 10_000, interval: 100 }).toBeTruthy()
    return card.first()
  }
  await (await scrollTo(phone.card(/退款.*杏林中医诊所/))).tap()
  await top.getByText('退货数量：').first().waitFor()
  await phone.button('返回').tap()

  // A hundred hours further back than before, counted from the real time and not from the clock
  // set above.
  await page.clock.setSystemTime(Date.now() - 600 * 3_600_000)
  // On a month's last day, "本月" is what the list shows without a filter, and the button says so.
  await phone.button(/筛选$/).tap()
  await phone.button('确定').tap()
  await top.getByText(/^未计提订单/).tap()
  const closed = await scrollTo(phone.card('已关闭'))
  // In the list without commission the closed order has no button, so there is nothing to open it
  // by, unlike the refund above.
  expect(await closed.getByRole('button').count()).toBe(0)
})
