/*
 * Walks through pages that the app shows but does not make itself: reports, the chat, a price
 * match and work orders. In a plain browser the walks read the iframe on the top screen. After
 * inShell the page has a recorded shell as well, whose events the walks fire and whose list of
 * calls they compare. The platform tells which requests the server got, and plays the faults.
 */
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import type { ShellPage } from '../src/shell/shell'
import { menuEntry } from './steps'
import { walk, type Phone } from './walk'

const LOOKUP = '/query/system/bi-configuration-division/current-login-pageinfo'
const LOGIN = '/outside/reports/webroot/decision/login/cross/domain'
const CAP = '/query/person/customer/check-apply-amount'
const CONFIG = '/query/system/config/dispose-by-code'
const LOGIN_ID = '6200000000000000001'

/**
 * Both names exist in the page, not in the test's own process, so they are used inside functions
 * given to evaluate. inShell sets the first, the walk that holds back the permission answer sets
 * the second.
 */
declare const outsidePhone: RecordingShell
declare const answerPermissions: (isGranted: boolean) => void

const inside = ({ top }: Phone) => top.frameLocator('iframe')
const addressOf = async ({ top }: Phone) => (await top.locator('iframe').getAttribute('src'))!
const backAtHome = ({ top }: Phone) => top.locator('.home').waitFor()
const openFrames = ({ page }: Phone) => page.evaluate(() => outsidePhone.frames())
/**
 * Also holds frames that have been closed since, in the order they were asked for, unlike
 * openFrames.
 */
const framesAsked = ({ page }: Phone) => page.evaluate(() => outsidePhone.asked.filter(([name]) => name === 'openFrame').map(([, frame]) => frame as ShellPage))

/** Logs in on a phone that refuses every permission. */
async function inShell(phone: Phone) {
  // The function travels as source text, so it can use nothing from its module. The script runs
  // before the app's own at the next load, hence the reload. Both names share one object, so a
  // walk fires events on the very shell the app uses.
  await phone.page.addInitScript(`window.outsidePhone = window.phoneShell = (${recordingShell})()`)
  await phone.page.reload()
  await phone.login()
}

/** From the left edge, at the height of the outside page. */
async function swipeBack({ page }: Phone) {
  const touch = await page.context().newCDPSession(page)
  await page.locator('.moving').waitFor({ state: 'detached' })
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 5, y: 500 }] })
  for (const x of [40, 120]) await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y: 500 }] })
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

async function twoStepsDown(phone: Phone) {
  await phone.button('按片区查看', inside(phone)).tap()
  await phone.button('按客户查看', inside(phone)).tap()
  await inside(phone).getByText('/按片区/按客户').waitFor()
}

walk("a report opens in his name; the arrow walks back through its steps, and the browser's back leaves at once", async ({ phone, platform }) => {
  await phone.login('13800000002')
  await phone.button('关闭', phone.top.getByRole('dialog').last()).tap()
  await menuEntry(phone, '出勤统计').tap()
  await phone.top.getByRole('heading', { name: '巡检数据统计' }).waitFor()
  const first = await addressOf(phone)
  // The name in viewlet is encoded twice: a byte E7 becomes %E7 and then %25E7.
  expect(first).toMatch(/\?token=[\w-]+&viewlet=(%25\w\w)+\.frm&op=h5&EmployeeID=6200000000000000002&DivisionId=\d{19}$/)
  expect((await platform.requests(LOOKUP)).map(({ query }) => query)).toEqual([{ pageName: '出勤统计' }])

  await twoStepsDown(phone)
  await phone.button('返回').tap()
  await inside(phone).getByText('片区经理/出勤统计/按片区.frm').waitFor()
  await phone.button('返回').tap()
  await inside(phone).getByText('片区经理/出勤统计.frm').waitFor()
  // The steps happen inside the frame, and its src attribute does not follow them. An equal value
  // shows that the app gave the frame no new address on the way back.
  expect(await addressOf(phone)).toBe(first)
  await phone.button('返回').tap()

  await menuEntry(phone, '数据统计').tap()
  await twoStepsDown(phone)
  await phone.page.evaluate(() => history.back())
  await backAtHome(phone)
})

walk('on a phone a report is no frame of the shell, so the back key and the swipe leave it', async ({ phone }) => {
  await inShell(phone)
  await menuEntry(phone, '我的提成').tap()
  await twoStepsDown(phone)
  await phone.page.evaluate(() => outsidePhone.fire('keyback'))
  await backAtHome(phone)

  await menuEntry(phone, '我的提成').tap()
  await twoStepsDown(phone)
  await swipeBack(phone)
  await backAtHome(phone)
})

walk("a failed lookup or login is tried again; neither the login's script nor a stranger's message reaches the app", async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  // The first try stops at the lookup, the second passes it and stops at the login, the third
  // opens the report. The login's text is awaited in between because both failures offer a button
  // of the same name.
  await platform.fault({ path: LOOKUP, status: 500 }, { path: LOGIN, status: 503 })
  await menuEntry(phone, '我的奖励').tap()
  await phone.button('点击重试').tap()
  await top.getByText('报表服务连接失败').waitFor()
  await phone.button('点击重试').tap()
  await inside(phone).getByText('推广经理/我的奖励.frm').waitFor()

  const before = await addressOf(phone)
  // Listeners on one window run in the order they were added, so when this one hears the message,
  // those the app added earlier have had it too. The address can then be compared at once.
  await page.evaluate(() => new Promise(heard => {
    addEventListener('message', heard)
    const srcdoc = `<script>parent.postMessage({ params: { EmployeeID: '1', viewlet: 'other' } }, '*')</script>`
    document.body.append(Object.assign(document.createElement('iframe'), { sandbox: 'allow-scripts', hidden: true, srcdoc }))
  }))
  expect(await addressOf(phone)).toBe(before)

  await phone.button('返回').tap()
  // Stands in for the login's script and tries its own storage and the parent's. What it finds
  // becomes the token, so the report's address carries the result out: a readable storage would
  // give "read" in place of one "barred".
  const prying = `const may = look => { try { look(); return 'read' } catch { return 'barred' } }
    loggedIn({ accessToken: [() => localStorage.length, () => parent.localStorage.length].map(may).join('-') })`
  await page.route(`**${LOGIN}*`, route => route.fulfill({ contentType: 'text/javascript', body: prying }))
  await menuEntry(phone, '我的奖励').tap()
  expect(await addressOf(phone)).toContain('?token=barred-barred&')
})

walk('the chat knows who writes, and what he has read there counts no more', async ({ phone }) => {
  await phone.login()
  const badge = menuEntry(phone, '在线客服').getByText('1', { exact: true })
  await badge.tap()
  await inside(phone).getByText('基层医疗事业部李晓梅，您好！').waitFor()
  await swipeBack(phone)
  await backAtHome(phone)
  await badge.waitFor({ state: 'detached' })
})

walk("on a phone the chat's frame lies under the title bar whatever he permits, and never outlives its screen", async ({ phone }) => {
  const { page, top } = phone
  await inShell(phone)
  await menuEntry(phone, '在线客服').tap()
  await expect.poll(() => openFrames(phone)).toEqual(['在线客服'])
  const bar = (await top.locator('header').boundingBox())!
  const y = bar.y + bar.height
  // The frame gets what the bar leaves of 780: under a bar that ends at 64 it would be 716 high.
  expect(await framesAsked(phone)).toMatchObject([{ rect: { x: 0, y, width: 'auto', height: 780 - y }, options: { allowEdit: true } }])
  await phone.button('返回').tap()
  await backAtHome(phone)
  expect(await openFrames(phone)).toEqual([])

  // Leaves the question open and puts its resolve function on window, so that the answer can come
  // after the screen has been left.
  await page.evaluate(() => void (outsidePhone.requestPermissions = () => new Promise(answerPermissions => Object.assign(window, { answerPermissions }))))
  await menuEntry(phone, '在线客服').tap()
  await page.getByText('相机权限用于图片上传').waitFor()
  await page.evaluate(() => outsidePhone.fire('keyback'))
  await backAtHome(phone)
  await page.evaluate(() => answerPermissions(true))
  await page.getByText('相机权限用于图片上传').waitFor({ state: 'hidden' })
  // The one frame is that of the first visit; the late yes has opened no second.
  expect(await framesAsked(phone)).toHaveLength(1)
})

walk('a price match is applied for once, for the chosen customer, and not over the cap', async ({ phone, platform }) => {
  const { page, top } = phone
  const him = { account: '13800000001', salerId: '6100000000000000001' }
  async function closeSisterPage() {
    await expect.poll(() => openFrames(phone)).toEqual(['ploxH5'])
    await page.evaluate(() => outsidePhone.fire('shopClose'))
    expect(await openFrames(phone)).toEqual([])
  }
  await inShell(phone)
  await menuEntry(phone, '买贵就赔').tap()
  expect(await phone.button('下一步').isDisabled()).toBe(true)
  await top.getByRole('radio', { name: '康宁诊所 王志明' }).check()
  await top.getByPlaceholder('请输入门店名称/客户姓名/电话搜索').fill('益民')
  // The chosen customer is filtered out of the list, yet the choice must hold: the next button
  // still works, and for him.
  await top.getByRole('radio', { name: '康宁诊所 王志明' }).waitFor({ state: 'detached' })
  await top.getByRole('radio', { name: '益民大药房' }).waitFor()
  await phone.tapTwice(phone.button('下一步'), 100)
  await closeSisterPage()
  const checks = await platform.requests(CAP)
  expect(checks).toHaveLength(1)

  await top.getByRole('radio', { name: '益民大药房' }).check()
  await phone.button('下一步').tap()
  await page.getByRole('alertdialog', { name: '系统提醒' }).getByText('差额补偿累计超过4000元').waitFor()
  await phone.answer('确认')
  for (const name of ['申请记录', '活动规则', '查询']) {
    await phone.button(name).tap()
    await closeSisterPage()
  }
  // Four frames in all. The second customer met the cap's alert, so he has added no apply. The
  // clientId is compared with the id sent to the cap check, which ties both to the same customer.
  const asked = await framesAsked(phone)
  expect(asked[0]!.url).toBe('/outside/priceMatch?ApiCloud=true')
  expect(asked.map(({ params }) => params)).toEqual([
    { ...him, path: 'apply', clientId: checks[0]!.query.customerId },
    ...['view', 'rule', 'search'].map(path => ({ ...him, path })),
  ])
})

walk('the sister page opens neither without its address nor in a browser', async ({ phone }) => {
  const { page } = phone
  await phone.login()
  await page.route(/LMRH5JumpAddress/, route => route.fulfill({ json: { success: true, code: 0, data: null } }))
  await menuEntry(phone, '买贵就赔').tap()
  await phone.button('申请记录').tap()
  await page.getByText('该功能尚未开通，请联系管理员').waitFor()
  await page.unrouteAll()
  await phone.button('查询').tap()
  await page.getByText('请在手机端打开').waitFor()
  expect(page.context().pages()).toHaveLength(1)
})

walk('work orders open by either signature, and the screens that no entry leads to by their names', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await menuEntry(phone, '我的工单').tap()
  await inside(phone).getByText('暂无未处理的工单').waitFor()
  await phone.button('关闭', top.getByRole('dialog')).tap()

  await page.evaluate(() => window._go('Electric'))
  await top.and(page.locator('[data-screen=Electric]')).waitFor()
  await inside(phone).getByText('暂无未处理的工单').waitFor()
  expect(await addressOf(phone)).toMatch(new RegExp(`\\?UserId=${LOGIN_ID}&Timestamp=\\d{14}&Sign=[\\dA-F]{32}$`))

  await page.evaluate(() => window._go('OrderRecord'))
  await inside(phone).getByText('推广经理/客户近100天控销商品购买数据.cpt').waitFor()

  await platform.fault({ path: CONFIG, status: 500 })
  await page.evaluate(() => window._go('ExpensivePage', { customerId: '7&8' }))
  await phone.button('点击重试').tap()
  // The & in the id is written as %26, so 7&8 stays one value instead of starting another
  // parameter.
  expect(await addressOf(phone)).toBe(`/outside/priceMatch?customerId=7%268&employeeId=${LOGIN_ID}`)
})
