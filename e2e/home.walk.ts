/*
 * Drives the start screen in a real browser: menus by role, logout, retry after failures, the tabs
 * at the bottom, and the reminders that come after a login. Steps go through the phone, while the
 * platform is told beforehand to fail or delay a path, or page.route holds an answer back. Where a
 * walk proves that something does not happen, it first waits for a visible sign that the moment
 * has passed, because count() and isVisible() look once and do not wait. Waiters for a response or
 * popup are created before the step that causes it.
 */
import type { Route } from 'playwright-core'
import { expect } from 'vitest'
import { walk, type Phone } from './walk'

const SALESMAN = '/query/person/salesman/salesman-basic-info'
const MENU = '/query/system/business-menu'
const GUARANTEES = '/query/balance/whitebar/guarantee-list'
const MESSAGES = '/query/system/system-messages-person/salesman-message-page-list'

/**
 * A locator is looked up anew at each use, so these may be built before the element exists and
 * used again after a reload or another login.
 */
const buttonsOf = ({ top }: Phone) => top.getByRole('navigation').getByRole('button')
const panel = ({ top }: Phone, title: string) => top.getByRole('region', { name: title })
/**
 * The answer decides the outcome: 确认 ends the session, 取消 keeps it. The dialog is sought in the
 * whole page, not within top.
 */
const logOut = async ({ page, top }: Phone, answer: string) => {
  await top.getByRole('button', { name: '退出登录' }).tap()
  await page.getByRole('alertdialog').getByRole('button', { name: answer }).tap()
}

walk('each role has its own menus, and the bar the buttons that the server lists', async ({ phone }) => {
  await phone.login()
  await panel(phone, '业务服务').getByRole('button', { name: '注册客户' }).waitFor()
  await panel(phone, '订单跟踪').getByRole('button', { name: /\d+ 待付款/ }).waitFor()
  // The badge comes with an answer of its own. allInnerTexts() does not wait, so reading the bar
  // before the 5 is there could give 任务中心 without its count.
  await buttonsOf(phone).getByText('5').waitFor()
  expect(await buttonsOf(phone).allInnerTexts()).toEqual(['首页', '5\n任务中心', '我的客户'])

  await logOut(phone, '确认')
  await phone.login('13800000008')
  await panel(phone, '内部协同').getByRole('button', { name: '我的申请' }).waitFor()
  expect(await panel(phone, '业务服务').getByRole('button').allInnerTexts()).toEqual(['商品列表', '我的工单', '追溯查询'])
  expect(await phone.top.getByRole('button', { name: /客服$|^消息$/ }).count()).toBe(0)
  expect(await buttonsOf(phone).allInnerTexts()).toEqual(['首页'])
})

walk('a logout that is called off changes nothing; after a real one the next user has only his own messages', async ({ phone }) => {
  const { page, top } = phone
  await phone.login()
  await logOut(phone, '取消')
  await top.getByRole('button', { name: '消息' }).getByText('!').waitFor()

  await logOut(phone, '确认')
  await phone.login('13800000007')
  await top.getByText('对账单已生成', { exact: true }).waitFor()
  await top.getByRole('button', { name: '消息' }).tap()
  await top.getByRole('tab', { name: '服务消息 (1)' }).waitFor()
  // The count means something only because the tab with its (1) was awaited first; on a list still
  // loading, zero would prove nothing.
  expect(await page.getByText('客户下单提醒').count()).toBe(0)
})

walk('the workbench is there before its slowest part, and can be asked for again when it fails', async ({ phone, platform }) => {
  const { page, top } = phone
  // The menu gets three answers in turn: this one, a success without data, then the 500 from the
  // platform, then the real list. Hence the two taps on 点击重试 below.
  await page.route(`**${MENU}*`, route => route.fulfill({ json: { success: true, code: 0, msg: '', data: null } }), { times: 1 })
  // A handler that neither fulfils nor continues leaves the request pending for good, so the
  // messages are the part that never arrives.
  await page.route(`**${MESSAGES}*`, () => {})
  await phone.login()
  await platform.fault({ path: MENU, status: 500 })
  await top.getByRole('button', { name: '点击重试' }).tap()
  await page.getByText('连接失败，请检查你的网络设置。').first().waitFor()
  await top.getByRole('button', { name: '点击重试' }).tap()
  await panel(phone, '业务服务').getByRole('button', { name: '商品列表' }).waitFor()
  // While the messages are unanswered the screen must not claim that there are none.
  expect(await top.getByText('没有未读消息').count()).toBe(0)
})

walk('what a poor connection has kept back comes with a pull', async ({ phone, platform }) => {
  const { page, top } = phone
  // Two failures bring up the message and call for a pull. The next walk fails the same path once
  // and gets by without one.
  await platform.fault({ path: SALESMAN, status: 500, times: 2 })
  await phone.login()
  await panel(phone, '业务服务').waitFor()
  await top.getByText('您的个人信息加载失败').waitFor()
  await phone.pullDown()
  await page.getByText('刷新成功').waitFor()
  await top.getByRole('heading', { name: '李晓梅' }).waitFor()
})

walk('the menu waits until it is known who the salesman is, as what it opens names him', async ({ phone, platform }) => {
  await platform.fault({ path: SALESMAN, status: 500 })
  await phone.login()
  await panel(phone, '报表统计').getByRole('button', { name: '数据统计' }).tap()
  const address = await phone.top.locator('iframe').getAttribute('src')
  // Both numbers must have their 19 digits, so an address built before the salesman was known,
  // with an empty id, would not match.
  expect(address).toMatch(/EmployeeID=\d{19}&DivisionId=\d{19}$/)
})

walk('who the last user was, heard only after his logout, is not taken for the next one', async ({ phone }) => {
  const { page, top } = phone
  const salesmanId = () => page.evaluate(() => localStorage.getItem('setSalesmanID'))
  const held: Route[] = []
  await phone.login()
  await panel(phone, '业务服务').waitFor()
  // Only the first request is held, the one the reload sends for the old user. Later ones, among
  // them that of the next user, pass, since held is no longer empty.
  await page.route(`**${SALESMAN}*`, route => (held.length ? route.continue() : void held.push(route)))
  await page.reload()
  await logOut(phone, '确认')
  await phone.loginByForm('13800000002')
  await top.getByRole('heading', { name: '王建国' }).waitFor()
  const own = await salesmanId()
  // Compared by identity, because the next user's request goes to the same path. The waiter must
  // exist before the held request is let go, or the event could be missed.
  const answered = page.waitForEvent('requestfinished', request => request === held[0]!.request())
  await held[0]!.continue()
  await answered
  // Nothing visible marks an answer that is ignored, so the page gets a moment to act on it before
  // the id is read again.
  await page.waitForTimeout(300)
  expect(await salesmanId()).toBe(own)
})

walk('back leads from a later tab to the first one, which is as it was', async ({ phone, platform }) => {
  await phone.login()
  await panel(phone, '业务服务').waitFor()
  await buttonsOf(phone).filter({ hasText: '我的客户' }).tap()
  await panel(phone, '业务服务').waitFor({ state: 'detached' })
  // A menu fetched anew would take three seconds. isVisible() looks at once, so a panel seen now
  // was kept and not loaded again.
  await platform.fault({ path: MENU, delay: 3_000 })
  await phone.page.goBack()
  expect(await panel(phone, '业务服务').isVisible()).toBe(true)
})

walk('without banners nothing moves when the first tab loads anew', async ({ phone }) => {
  const { page } = phone
  // The handler reads this at each request, so raising it later slows only the second load: the
  // position is then measured while the banners are still unanswered.
  let waitMs = 0
  await page.route('**/query/content/advertisement/list*', async route => {
    await new Promise(resolve => setTimeout(resolve, waitMs))
    await route.fulfill({ json: { success: true, code: 0, data: [] } })
  })
  await phone.login()
  const place = async () => (await panel(phone, '业务服务').boundingBox())!.y
  await panel(phone, '业务服务').waitFor()
  const before = await place()
  await buttonsOf(phone).filter({ hasText: '任务中心' }).tap()
  await phone.button('领取任务').first().tap()
  await phone.button('已领取').waitFor()
  waitMs = 2_000
  await buttonsOf(phone).filter({ hasText: '首页' }).tap()
  expect(await place()).toBe(before)
})

walk('an entry without an answer asks once, can be tapped again when it has given up, and opens over no other tab', async ({ phone }) => {
  const { page } = phone
  const entry = panel(phone, '业务服务').getByRole('button', { name: '注册客户' })
  const held: Route[] = []
  const opened: string[] = []
  await page.route('**/GetPlatformSignature*', route => void held.push(route))
  // Takes the place of window.open in the page, so that addresses are collected here and no window
  // appears.
  await page.exposeFunction('open', (address: string) => void opened.push(address))
  await phone.login()
  await entry.tap()
  await entry.tap()
  await page.getByText('获取签名失败，无法跳转页面').waitFor({ timeout: 20_000 })
  // Two taps, one request. splice(0) also empties the list, so the next poll for a length of 1
  // counts only the new request.
  expect(held.splice(0)).toHaveLength(1)
  await entry.tap()
  await expect.poll(() => held.length).toBe(1)
  await buttonsOf(phone).filter({ hasText: '我的客户' }).tap()
  // The answer comes while another tab is in front. Had it opened anything, opened would hold two
  // addresses at the end and the last check could not pass.
  for (const route of held.splice(0)) await route.fulfill({ json: { signature: 'late' } })

  await buttonsOf(phone).filter({ hasText: '首页' }).tap()
  await entry.tap()
  await expect.poll(() => held.length).toBe(1)
  await held[0]!.fulfill({ json: { signature: 'wanted' } })
  await expect.poll(() => opened).toEqual([expect.stringContaining('token=wanted')])
})

walk('a manager is told once of the orders that wait for his guarantee, and on the first tab', async ({ phone, platform }) => {
  const { page, top } = phone
  const notice = top.getByRole('dialog', { name: '订单担保提醒' })
  // The delay makes sure that he has left the first tab before the orders are known.
  await platform.fault({ path: GUARANTEES, delay: 1_000 })
  const answered = page.waitForResponse(answer => answer.url().includes(GUARANTEES))
  await phone.login('13800000003')
  await buttonsOf(phone).filter({ hasText: '我的客户' }).tap()
  await answered
  await page.waitForTimeout(300)
  expect(await notice.count()).toBe(0)
  await buttonsOf(phone).filter({ hasText: '首页' }).tap()
  await notice.getByText('￥12,345.67').waitFor()
  await notice.getByRole('button', { name: '关闭' }).tap()
  await page.reload()
  await panel(phone, '业务服务').waitFor()
  // After a reload the same session is not told again; the new login below is.
  expect(await notice.count()).toBe(0)

  await logOut(phone, '确认')
  await phone.login('13800000003')
  await notice.waitFor()
})

walk('a reminder comes also where a bad line has lost its code', async ({ phone }) => {
  // Only the first request for the script is cut off, so the dialog can appear only if the page
  // asks for it a second time.
  await phone.page.route(/HomeNotices.*\.js/, route => route.abort(), { times: 1 })
  await phone.login('13800000003')
  await phone.top.getByRole('dialog', { name: '订单担保提醒' }).waitFor()
})

walk('after a login, customers with missing documents are listed to their end', async ({ phone }) => {
  const list = phone.top.getByRole('dialog', { name: '首营资料提醒' })
  const customers = list.getByRole('button', { name: /去提交|去修改/ })
  await phone.login('13800000002')
  // Each round scrolls to the last customer, which brings on the next part of the list, until the
  // closing line stands there once.
  await expect.poll(async () => {
    await customers.last().scrollIntoViewIfNeeded()
    return list.getByText('没有更多了').count()
  }).toBe(1)
  expect(await customers.count()).toBeGreaterThan(20)

  const outside = phone.page.waitForEvent('popup')
  await customers.last().tap()
  await (await outside).getByText('首营系统').first().waitFor()
  await list.waitFor({ state: 'detached' })
})
