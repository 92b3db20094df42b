/*
 * Works through the customer list and detail: searching, filtering, closing and enabling, areas,
 * unbinding and overall planning. openCustomers leads to the list and waits for its first card;
 * walks that need another account or screen log in by themselves. Many steps are about order in
 * time, so answers are delayed, held back or lost, and the late one is let in before the final
 * check. Ids are looked up by name in the platform's own stores, and the recorded requests are
 * compared with them.
 */
import type { Route } from 'playwright-core'
import { expect } from 'vitest'
import { areaNamed } from '../platform/stores/areas'
import { customerId, customerNamed } from '../platform/stores/customers'
import { walk, type Phone } from './walk'

const LIST = '/query/person/customer/customer-info'
const CLOSE = '/usecase/person/customer/enable-customer'
const AREAS = '/query/person/digestionmanager/area-by-parentid'

async function openCustomers(phone: Phone, account?: string) {
  await phone.login(account)
  await phone.button('我的客户').tap()
  await phone.top.getByRole('article').first().waitFor()
}

walk('a search in accounts marks its hits there, and a name from the filter is searched among names again', async ({ phone, platform }) => {
  const { top, button } = phone
  await openCustomers(phone)
  await top.getByLabel('搜索范围').selectOption({ label: '账号' })
  await top.getByRole('searchbox').fill('kh00005')
  await button('搜索').tap()
  await top.getByRole('heading', { name: '我的客户(1)' }).waitFor()
  expect(await top.locator('p', { hasText: '账号：' }).locator('.strong').allTextContents()).toEqual(['kh00005'])
  // The whole query is compared, so a leftover customerName or filter would fail. The same holds
  // further down, where accountName must be gone once a name comes from the filter.
  expect((await platform.requests(LIST)).at(-1)!.query).toEqual({ accountName: 'kh00005', pageIndex: '1', pageSize: '10' })

  await button('筛选').tap()
  await button('启用').tap()
  await top.getByRole('textbox', { name: '客户名称' }).fill('和平里')
  await button('确定').tap()
  await top.getByText('和平里中医诊所').waitFor()
  expect((await platform.requests(LIST)).at(-1)!.query).toEqual({ customerName: '和平里', IsValid: 'true', pageIndex: '1', pageSize: '10' })

  await button('已筛选').tap()
  await button('重置').tap()
  // The sheet is closed without 确定, so the reset must not count: on reopening, 启用 is still
  // pressed.
  await button('关闭').tap()
  await button('已筛选').tap()
  await top.getByRole('button', { name: '启用', pressed: true }).waitFor()
})

walk('a customer is closed once, and his card is grey where the list was left', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const card = phone.card('金桥诊所')
  await openCustomers(phone)
  // The card is not on the first page. Bringing the last card into sight makes the list load on,
  // and this is repeated until the wanted one is there.
  await expect.poll(async () => {
    await top.getByRole('article').last().scrollIntoViewIfNeeded()
    return card.count()
  }).toBe(1)
  await card.tap()
  await button('更多操作').tap()
  await button('关闭客户').tap()
  const sure = page.getByRole('alertdialog').getByRole('button', { name: '确定' })
  // A trial run waits until the button can be tapped but does not tap it, so both quick taps that
  // follow meet a button that is ready.
  await sure.tap({ trial: true })
  await phone.tapTwice(sure)
  await page.getByText('关闭客户成功').waitFor()
  expect(await platform.requests(CLOSE)).toMatchObject([{ method: 'PUT', body: { isEnable: false, customerIds: [customerNamed('金桥诊所').id] } }])

  await button('更多操作').tap()
  await button('启用客户').waitFor()
  await button('取消').tap()
  await page.goBack()
  // Both locators must match the same element, so this waits for the very card to turn grey, not
  // for just any closed one.
  await card.and(top.locator('.closed')).waitFor()
  // The card lay far down the list, so a position within the screen shows that the list did not
  // jump back to its top.
  expect((await card.boundingBox())!.y).toSatisfy((y: number) => y > 0 && y < 780)
})

walk('customers ticked in two searches are closed together, and one of them is enabled again', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const sure = () => phone.answer('确定')
  const tick = async (name: string) => {
    await top.getByRole('searchbox').fill(name)
    await button('搜索').tap()
    // The heading may still show 1 from the search before; it is the checkbox found by its name
    // that makes sure the new result is in.
    await top.getByRole('heading', { name: '我的客户(1)' }).waitFor()
    await top.getByRole('checkbox', { name }).check()
  }
  const [first, second] = ['永泰诊所', '金桥诊所']
  await phone.login('13800000002')
  await button('关闭', top.getByRole('dialog')).tap()
  await button('我的客户').tap()
  await button('编辑').tap()
  await tick(first)
  await tick(second)
  // Only the second customer is in the list at this point, yet unticking 全选 must also drop the
  // first, who was ticked in an earlier search.
  await top.getByRole('checkbox', { name: '全选' }).uncheck()
  await button('已选择0家').waitFor()

  await tick(first)
  await tick(second)
  await button('关闭').tap()
  await sure()
  await top.locator('article.closed').waitFor()
  await button('已选择0家').waitFor()
  // Ids are expected in the order of ticking, first and second, in one request.
  expect(await platform.requests(CLOSE)).toMatchObject([{ body: { isEnable: false, customerIds: [first, second].map(name => customerNamed(name).id) } }])

  await button('取消编辑').tap()
  await top.getByRole('article').tap()
  await top.locator('h2.closed').waitFor()
  await button('更多操作').tap()
  await button('启用客户').tap()
  await sure()
  await page.getByText('重启客户成功').waitFor()
  await button('返回').tap()
  await top.locator('article:not(.closed)', { hasText: '账号：' }).waitFor()
  // Enabling from the detail goes to another path than closing, with a single id in place of
  // customerIds and a remark of its own.
  expect(await platform.requests('/usecase/person/customer/change-status')).toMatchObject([
    { method: 'PUT', body: { isEnable: true, id: customerNamed(second).id, remark: '业务端片区经理启用客户' } },
  ])
})

walk('a customer who is opened again before the success of his closing comes stays open in the list', async ({ phone }) => {
  const { page, button } = phone
  // Installed before the login, so that the page's timers run on a clock that can be moved
  // forward.
  await page.clock.install()
  await openCustomers(phone)
  const card = phone.card('康宁诊所').first()
  await card.getByRole('heading').tap()
  let answer = () => {}
  const isHeld = new Promise<void>(resolve => (answer = resolve))
  await page.route(`**${CLOSE}`, async route => {
    // The closing is carried out on the platform right away and only its answer is held back, so
    // the later enabling is the platform's last word.
    const response = await route.fetch()
    await isHeld
    await route.fulfill({ response })
  })
  const take = async (step: string) => {
    await button('更多操作').tap()
    await button(step).tap()
    await phone.answer('确定')
  }
  await take('关闭客户')
  // Lets timers in the page run out, so that the detail can be left and entered again while the
  // answer is still held.
  await page.clock.fastForward(15_000)
  await button('返回').tap()
  await card.getByRole('heading').tap()
  await take('启用客户')
  await page.getByText('重启客户成功').waitFor()
  answer()
  await page.getByText('关闭客户成功').waitFor()
  await button('返回').tap()
  // The late success of the closing must not paint the card grey, because the customer was enabled
  // in the meantime.
  await card.and(phone.top.locator('article:not(.closed)')).waitFor()
})

walk('a customer who is ticked while others are being closed stays ticked', async ({ phone }) => {
  const { page, top, button } = phone
  await page.clock.install()
  await phone.login('13800000002')
  await button('关闭', top.getByRole('dialog')).tap()
  await button('我的客户').tap()
  await button('编辑').tap()
  await top.getByRole('checkbox').nth(0).check()
  // The promise yields the route itself. The request stays open until continue is called on it,
  // and just this one is caught.
  const held = new Promise<Route>(resolve => void page.route(`**${CLOSE}`, resolve, { times: 1 }))
  await button('关闭').tap()
  await phone.answer('确定')
  const closing = await held
  // The mask goes before the answer comes.
  await page.clock.fastForward(5_000)
  await top.getByRole('checkbox').nth(1).check()
  await closing.continue()
  await page.getByText('关闭客户成功').waitFor()
  // Two were ticked in all; the first was closed and leaves the selection, so one remains.
  // Clearing the whole selection on success would give 0.
  await button('已选择1家').waitFor()
})

walk('of two areas tapped quickly only the second shows its children, and the chosen one narrows the list', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await openCustomers(phone, '13800000004')
  await button('区域筛选').tap()
  await button('江苏省').waitFor()
  // Set after the provinces are shown, so it slows the children of the first province tapped and
  // not the provinces themselves.
  await platform.fault({ path: AREAS, delay: 800 })
  const late = page.waitForResponse(response => response.url().includes(areaNamed('江苏省').id))
  await button('江苏省').tap()
  await button('浙江省').tap()
  await late
  await button('宁波市').tap()
  await button('海曙区').waitFor()
  // The late answer for 江苏省 has already come, so its cities would be visible now if it had been
  // let in.
  expect(await button('南京市').count()).toBe(0)
  await button('确定').tap()
  await top.getByText('月湖诊所').waitFor()
  expect((await platform.requests(LIST)).at(-1)!.query.areaId).toBe(areaNamed('宁波市').id)
})

walk('an unbinding that found no connection keeps its reason for the second try, and for the one whom it is about', async ({ phone, platform }) => {
  const UNBIND = '/usecase/person/digestionmanager/un-bind'
  const { page, top, button } = phone
  await openCustomers(phone, '13800000004')
  await top.getByText('康宁诊所', { exact: true }).tap()
  await top.getByRole('region', { name: '消化经理' }).getByRole('button', { name: '解绑' }).tap()
  await top.getByPlaceholder('请输入解绑理由').fill('库存已清')
  // Aborted in the page, so this try never reaches the platform and the recorded requests hold the
  // second one alone.
  await page.route(`**${UNBIND}`, route => route.abort(), { times: 1 })
  await button('确认').tap()
  await page.getByText('连接失败').waitFor()
  await page.goBack()
  await top.getByRole('region', { name: '医护助理' }).getByRole('button', { name: '解绑' }).tap()
  // The reason belongs to the person it was written for: another one's dialog starts empty, and
  // the first one's, opened again, is confirmed without typing.
  expect(await top.getByPlaceholder('请输入解绑理由').inputValue()).toBe('')
  await page.goBack()
  await top.getByRole('region', { name: '消化经理' }).getByRole('button', { name: '解绑' }).tap()
  await button('确认').tap()
  await phone.answer('确认')
  await top.getByText('申请成功').waitFor()
  expect(await platform.requests(UNBIND)).toMatchObject([{ body: { customerIds: [customerId(1)], reason: '库存已清' } }])
})

walk('customers for overall planning are ticked in the list and in a search, and one is taken out again', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await phone.login()
  await button('统筹客户').tap()
  await button('添加').tap()
  await top.getByRole('checkbox', { name: /安康大药房/ }).check()
  // The tick set in the list has to survive the way through the search screen, as both customers
  // are sent in one application.
  await button('搜索客户').tap()
  await top.getByRole('heading', { name: '搜索客户' }).waitFor()
  await top.getByRole('searchbox').fill('永泰')
  await button('搜索').tap()
  await top.getByRole('checkbox', { name: /永泰诊所/ }).check()
  await button('确认').tap()
  await button('提交审核').tap()
  await top.getByPlaceholder('请输入...').fill('已纳入统筹')
  await button('确定').tap()
  await page.getByRole('alertdialog').getByRole('button').tap()
  expect(await platform.requests('/usecase/person/processaudit/overall-planning-customer-apply')).toMatchObject([
    { body: { customerIds: ['安康大药房', '永泰诊所'].map(name => customerNamed(name).id), remake: '已纳入统筹' } },
  ])

  const row = top.getByRole('listitem').filter({ hasText: '康宁诊所' })
  await row.getByRole('button', { name: '移除' }).tap()
  await phone.answer('确定')
  await row.waitFor({ state: 'detached' })
})

walk('one retry in a customer’s detail asks again for every read that failed', async ({ phone, platform }) => {
  const paths = ['/query/person/customer-first-sale/details', '/query/person/commercial-binding/customer-commercial-binding-info']
  await openCustomers(phone)
  // Both reads fail, but a single retry is tapped. Two requests for each path are then the failed
  // one and its repetition.
  await platform.fault(...paths.map(path => ({ path, status: 500 })))
  await phone.top.getByText('康宁诊所', { exact: true }).tap()
  await phone.button('点击重试').tap()
  await phone.top.getByText('客户信息', { exact: true }).waitFor()
  for (const path of paths) await expect.poll(() => platform.requests(path)).toHaveLength(2)
})

walk('without his record a customer still shows his rejected papers and his chain, each from its head', async ({ phone, platform }) => {
  const { page, top, button } = phone
  // A low screen makes the detail long enough to scroll, without which the position checked at the
  // end would mean nothing.
  await page.setViewportSize({ width: 360, height: 420 })
  await phone.login()
  await platform.fault({ path: '/query/person/customer-first-sale/details', status: 500 })
  await page.evaluate(Id => window._go('CustomerInfo', { Id, IsChain: true }), customerNamed('安康大药房').id)
  // Scrolls down before the tab is changed, so that a new tab that kept the old position would
  // start with its head under the tab bar.
  await button('点击重试').scrollIntoViewIfNeeded()
  await top.getByRole('tab', { name: '首营信息' }).tap()
  await top.getByText('首营资质审核不通过').waitFor()
  const [bar, tip] = [await top.getByRole('tablist').boundingBox(), await button(/^审核不通过的首营资料/).boundingBox()]
  expect(tip!.y).toBeGreaterThanOrEqual(bar!.y + bar!.height)
})

walk('with the check 8 s late, the catalogue is that of the customer who was tapped last', async ({ phone, platform }) => {
  const CHECK = '/query/commodity/variety/control/is-join-controlgroup'
  const { page, top } = phone
  await phone.login()
  await phone.button('我要下单').tap()
  // Covers the checks of both customers, so the second is tapped while the first is still being
  // waited for.
  await platform.fault({ path: CHECK, delay: 8_000, times: 2 })
  await top.getByText('康宁诊所', { exact: true }).tap()
  await top.getByText('和平里中医诊所').tap()
  await page.locator('[data-screen=Category]').waitFor()
  // The check itself is left out, since it is asked for both customers; what remains must name the
  // second and never the first.
  const askedFor = async () => JSON.stringify((await platform.requests()).filter(({ path }) => path !== CHECK))
  await expect.poll(askedFor).toContain(customerNamed('和平里中医诊所').id)
  expect(await askedFor()).not.toContain(customerNamed('康宁诊所').id)
})

walk('an unanswered check holds no other action, and a closing whose answer was lost shows all the same', async ({ phone }) => {
  const { page, top, button } = phone
  await openCustomers(phone)
  await top.getByText('康宁诊所', { exact: true }).tap()
  // A handler that does nothing leaves the request unanswered for good.
  await page.route('**/sale-transfer-customer-existsing-list', () => {})
  await phone.loseAnswers(CLOSE)
  await button('更多操作').tap()
  await button('客户转移').tap()
  await button('更多操作').tap()
  // The short timeout makes a menu that is blocked by the open check fail soon.
  await button('关闭客户').tap({ timeout: 5_000 })
  await phone.answer('确定')
  await top.locator('h2.closed').waitFor()
  await button('返回').tap()
  await phone.card('康宁诊所').and(top.locator('.closed')).waitFor()
})

walk('a planning customer leaves the list when the answer to his removal is lost', async ({ phone }) => {
  const row = phone.top.getByRole('listitem').filter({ hasText: '康宁诊所' })
  await phone.login()
  await phone.button('统筹客户').tap()
  await phone.loseAnswers('/usecase/person/overall-planning-customer*')
  await row.getByRole('button', { name: '移除' }).tap()
  await phone.answer('确定')
  await row.waitFor({ state: 'detached' })
})

walk('the list stays where it was left when a customer’s papers are refused', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const card = phone.card('绿洲诊所')
  await openCustomers(phone)
  await expect.poll(async () => {
    await top.getByRole('article').last().scrollIntoViewIfNeeded()
    return card.count()
  }).toBe(1)
  await page.evaluate(Id => window._go('FirstOrderVerify', { Id }), customerNamed('绿洲诊所').id)
  await top.getByLabel('联系人').fill('张医生')
  await platform.fault({ path: '/usecase/person/salesman-business-information', code: 10_001, msg: '系统繁忙' })
  // The wait begins before the submission, so that the list's new read can't slip by unseen.
  const again = page.waitForResponse(`**${LIST}*`)
  await button('提交审核').tap()
  await page.getByText('系统繁忙').waitFor()
  await again
  await button('返回').tap()
  await top.getByRole('heading', { name: /^我的客户/ }).waitFor()
  // The card was reached by loading further pages, so it is present only if the new read of the
  // list brought back as many as before.
  expect(await card.count()).toBe(1)
})

walk('the list goes on past its first page without a total', async ({ phone }) => {
  // Everything in the real answer is kept except the count, so the list has to judge from the rows
  // whether there is more.
  await phone.page.route(`**${LIST}?*`, async route => route.fulfill({ json: { ...(await (await route.fetch()).json()) as object, count: null } }))
  await openCustomers(phone)
  const cards = phone.top.getByRole('article')
  await expect.poll(() => cards.last().scrollIntoViewIfNeeded().then(() => cards.count())).toBeGreaterThan(10)
})

walk('no customer can be ticked while an application for overall planning is under way', async ({ phone }) => {
  const { page, top, button } = phone
  await phone.login()
  await button('统筹客户').tap()
  await button('添加').tap()
  await top.getByRole('checkbox', { name: /安康大药房/ }).check()
  await button('提交审核').tap()
  await top.getByPlaceholder('请输入...').fill('已纳入统筹')
  const held = new Promise<Route>(resolve => void page.route('**/overall-planning-customer-apply', resolve))
  await button('确定').tap()
  await button('关闭').tap()
  const next = top.getByRole('checkbox', { name: /博爱口腔诊所/ })
  // A plain tap, because check would itself fail when the box stays empty, and staying empty is
  // what is expected here.
  await next.tap()
  await page.getByText('正在提交，请稍候').waitFor()
  expect(await next.isChecked()).toBe(false)
  // The application is let go in the end, and its alert is confirmed and awaited until it is
  // hidden, so nothing is left open.
  await (await held).continue()
  await page.getByRole('alertdialog').getByRole('button').tap()
  await page.getByRole('alertdialog').waitFor({ state: 'hidden' })
})
