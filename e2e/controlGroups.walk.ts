/*
 * Walks the groups of customers that hold 90 days of exclusive sale: forming them, settling
 * conflicts, merging, renaming, sharing varieties and getting changes approved. openChooser,
 * openGroups and openGroup build on one another and lead from sign-in to a group's detail. Some
 * screens also run in a sub-app inside a frame, where phone.topInFrame takes the place of
 * phone.top. Expected ids are looked up by name in the platform's stores.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { groupNamed } from '../platform/stores/controlGroups'
import { customerNamed } from '../platform/stores/customers'
import { goodsNamed } from '../platform/stores/goods'
import { openList, openRequest } from './approving'
import { walk, type Phone } from './walk'

const USECASE = '/usecase/commodity/controlgroup'
const REDESIGNATE = `${USECASE}/control-group-dissolve-reassigncustomer`
const HAS_GROUP = '/query/commodity/controlgroup/control-group-existcontrolgroup'
const [AREA_MANAGER, PROVINCIAL_MANAGER, WITHOUT_GROUP] = ['13800000002', '13800000003', '13800000011']

/**
 * Keeps the order of the names, which matters because the bodies are compared in order.
 */
const ids = (...names: string[]) => names.map(name => customerNamed(name).id)
const sees = (within: Pick<Locator, 'getByText'>, text: string | RegExp) => within.getByText(text).first().waitFor()
/**
 * The name must open the label and be followed by a space, so a longer name that begins alike is
 * left out. A chosen customer can have two boxes, of which the last is taken.
 */
const tick = (within: Locator, name: string) => within.getByRole('checkbox', { name: new RegExp(`^${name} `) }).last().tap()
const screens = ({ page }: Phone) => page.locator('section.layer').evaluateAll(layers => layers.map(layer => (layer as HTMLElement).dataset.screen))

/** Managers are greeted by a notice, which the back button closes. */
async function openChooser(phone: Phone, account?: string) {
  await phone.login(account)
  if (account === AREA_MANAGER || account === PROVINCIAL_MANAGER) {
    // Without this wait the back step could come before the notice and leave the page itself.
    await phone.top.getByRole('dialog').waitFor()
    await phone.page.goBack()
  }
  await phone.button('专销直供').tap()
  await sees(phone.top, '获得90天的专销权。')
}

async function openGroups(phone: Phone, account?: string) {
  await openChooser(phone, account)
  await phone.button(/^品种专销/).tap()
}

async function openGroup(phone: Phone, name: string) {
  await openGroups(phone)
  await phone.top.getByText(name).tap()
  await sees(phone.top, '累计下单')
}

/**
 * Also serves for renaming, where the text is the new name. The button is sought inside the
 * dialog, as the screen beneath may have a 确定 of its own.
 */
async function giveReason({ top, button }: Phone, reason: string) {
  await top.getByRole('dialog').getByRole('textbox').fill(reason)
  await button('确定', top.getByRole('dialog')).tap()
}

walk('the first group is formed once, of customers whom a search has hidden meanwhile', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await openGroups(phone, WITHOUT_GROUP)
  await sees(top, '3、添加专销后，将会获得90天的专销权')
  await button('+创建专销组').tap()
  // Taps the parent, because a tap on the button itself would wait for as long as it is disabled.
  await button('立即创建').locator('..').tap()
  await sees(page, '请选择专销组成员')
  await button('筛选').tap()
  await top.getByPlaceholder('请输入业务员名称').fill('没有确定')
  await page.goBack()
  await tick(top, '同德诊所')
  expect(await button('立即创建').isDisabled()).toBe(true)
  await tick(top, '望江诊所')
  // The search takes 同德诊所 out of view, yet it still counts among the two chosen and goes into the
  // request.
  await top.getByRole('searchbox').fill('紫阳')
  await top.getByText('同德诊所').waitFor({ state: 'detached' })
  await sees(top, '紫阳')
  await sees(top, '已选择：2个客户')

  await button('立即创建').tap()
  // The hyphen and the space are dropped from a new group's name: A-镇 专销组 becomes A镇专销组.
  await top.getByPlaceholder('如XXX镇—专销组').fill('A-镇 专销组')
  await platform.fault({ path: `${USECASE}/control-group-add`, delay: 500 })
  // A trial tap waits until the button can be tapped but does not tap it, so both real taps fall
  // into the 500 ms in which the first request is on its way.
  await button('确定').tap({ trial: true })
  await phone.tapTwice(button('确定'))
  await sees(top, 'A镇专销组(2)')
  expect(await platform.requests(`${USECASE}/control-group-add`)).toMatchObject([
    { body: { controlGroupName: 'A镇专销组', customerIds: ids('同德诊所', '望江诊所') } },
  ])
  await page.goBack()
  await sees(top, '选择专销类型')
})

walk.for(['main', 'framework'])('two of five conflicts are settled in one request: %s', async (app, { phone, platform }) => {
  const [top, whole] = app === 'main' ? [phone.top, phone.page] : [phone.topInFrame, phone.frame]
  if (app === 'main') await openChooser(phone)
  else await phone.login().then(() => phone.page.evaluate(() => window.$openNewSys('/SelectControlType')))
  await phone.button(/^品种专销/, top).tap()
  await top.getByRole('tab', { name: '冲突品种待指定(5)' }).tap()
  await phone.card('感冒灵颗粒', top).getByText('和平里中医诊所').tap()
  await phone.button('筛选', top).tap()
  // The filter hides the variety chosen first. Its choice must survive, so that 5 - 2 = 3 are left
  // and one request carries both.
  await top.getByPlaceholder('请输入品种名称').fill('蒙脱石')
  await phone.button('搜索', top).tap()
  await phone.card('蒙脱石散', top).getByText('益民大药房').tap()
  await phone.button('确 认', top).tap()
  await sees(whole, '（当前还剩余3个品种未处理）')
  await phone.button('确定', whole.getByRole('alertdialog')).tap()

  await sees(top, '冲突品种待指定(3)')
  const settled = (group: string, goods: string, customer: string) =>
    ({ controlGroupId: groupNamed(group).id, commodityId: goodsNamed(goods).id, customerId: customerNamed(customer).id })
  expect((await platform.requests(`${USECASE}/conflict-control-reassigncustomer`)).map(({ body }) => body)).toEqual([
    { reassignInfos: [settled('文三路诊所组', '感冒灵颗粒', '和平里中医诊所'), settled('古墩路药店组', '蒙脱石散', '益民大药房')] },
  ])

  await top.getByRole('tab', { name: '专销组管理' }).tap()
  await top.getByText('古墩路药店组').tap()
  await sees(phone.card('益民大药房', top), '专销 4')
  await phone.button('冲突品种待指定（1）', top).tap()
  await sees(top, '布洛芬缓释胶囊')
  await phone.button('返回', top).tap()
  await phone.button('群设置', top).tap()
  // Looks in the main app in both runs, as the settings open there even when the group was shown
  // in the frame.
  await sees(phone.top, /创建时间\d{4}-/)
})

walk.for(['', '诊所'])('a conflict that was settled without an answer is not sent again, under the filter "%s"', async (words, { phone, platform }) => {
  const { top, button } = phone
  const SETTLE = `${USECASE}/conflict-control-reassigncustomer`
  async function settle(goods: string, customer: string) {
    await phone.card(goods).getByText(customer).tap()
    await button('确 认').tap()
    await phone.answer('确定')
  }
  await openGroups(phone)
  await top.getByRole('tab', { name: '冲突品种待指定(5)' }).tap()
  await button('筛选').tap()
  await top.getByPlaceholder('请输入客户名称').fill(words)
  await button('搜索').tap()
  // Only the first answer is lost. The first variety must still leave the list, and the second
  // request must hold a single entry, or the settled one was sent again.
  await phone.loseAnswers(SETTLE, { times: 1 })
  await settle('感冒灵颗粒', '和平里中医诊所')
  await phone.card('感冒灵颗粒').waitFor({ state: 'detached' })
  await expect.poll(() => button('确 认').isDisabled()).toBe(true)
  await settle('复方板蓝根颗粒', '永泰诊所')
  await sees(top, '冲突品种待指定(3)')
  expect((await platform.requests(SETTLE)).at(-1)).toMatchObject({ body: { reassignInfos: [{ commodityId: goodsNamed('复方板蓝根颗粒').id }] } })
})

walk('nothing can be chosen while a settlement is on its way', async ({ phone }) => {
  const { page, top, button } = phone
  await openGroups(phone)
  await top.getByRole('tab', { name: '冲突品种待指定(5)' }).tap()
  // The promise's body runs at once, so letThrough is the real resolver before the route can need
  // it; the empty function only gives it a value until then.
  let letThrough = () => {}
  const held = new Promise<void>(resolve => (letThrough = resolve))
  await page.route('**/conflict-control-reassigncustomer', route => held.then(() => route.continue()))
  await phone.card('感冒灵颗粒').getByText('和平里中医诊所').tap()
  await button('确 认').tap()
  await phone.answer('确定')
  const next = phone.card('复方板蓝根颗粒').getByRole('radio', { name: '永泰诊所' })
  // The tap is carried out but must not take, as the first settlement is still held.
  await next.tap()
  expect(await next.isChecked()).toBe(false)
  letThrough()
  await sees(top, '冲突品种待指定(4)')
})

walk("the sub-app's home starts over when it is uncovered", async ({ phone }) => {
  const { topInFrame: top } = phone
  await phone.login()
  await phone.page.evaluate(() => window.$openNewSys('/NoControl'))
  await top.getByRole('searchbox').fill('仁济连锁')
  // The $ is needed because a count of 12 would match as well. After the return, 12 shows that the
  // search was dropped.
  await sees(top, /当前专销组数量:1$/)
  await top.getByText('仁济连锁组').tap()
  await sees(top, '累计下单')
  await phone.button('返回', top).tap()
  await sees(top, '当前专销组数量:12')
})

walk('settings follow a merge behind the back key, a dissolution waits, and a rename closes the old detail', async ({ phone }) => {
  const { page, top, button } = phone
  await openGroup(phone, '仁济连锁组')
  await button('群设置').tap()
  await button('未设置').tap()
  await tick(top, '仁济连锁总部')
  expect(await button('合并专销').isDisabled()).toBe(true)
  await tick(top, '仁济大药房（人民路店）')
  await button('合并专销').tap()
  await button('解除合并').waitFor()
  await page.goBack()
  await sees(top, '已设置')

  await button('解散群组').tap()
  await giveReason(phone, '门店已转让')
  await sees(top, '合并专销：1')
  await button('群设置').tap()
  // Once asked for, the dissolution cannot be asked for again while it waits, but the name can
  // still be changed.
  await expect.poll(() => button('解散群组').isDisabled()).toBe(true)

  await button(/^群名称/).tap()
  await giveReason(phone, '仁济-新组')
  await sees(top, '仁济-新组(3)')
  // The rename ends in the list, and neither the settings nor the old detail may remain among the
  // layers.
  await expect.poll(() => screens(phone)).toEqual(['Home', 'SelectControlType', 'NoControlList'])
})

walk('the provincial manager sees his people\'s groups unasked, and removes nobody', async ({ phone, platform }) => {
  const { top, button } = phone
  await openGroups(phone, PROVINCIAL_MANAGER)
  await sees(top, '当前专销组数量:12')
  expect(await platform.requests(HAS_GROUP)).toEqual([])
  await button('筛选').tap()
  await button('上城区').tap()
  await button('确定').tap()
  await sees(top, '当前专销组数量:2')
  await top.getByText('仁济连锁组').tap()
  await sees(top, '李晓梅(杭州一片区)')
  // Counts disabled buttons only, so 3 means that no member of this group can be removed.
  await expect.poll(() => top.getByRole('button', { name: '删除', disabled: true }).count()).toBe(3)
  await button('返回').tap()
  await sees(top, '当前专销组数量:12')
})

walk('the area manager has no regional card, and the back key sends what he has watched', async ({ phone, platform }) => {
  await openChooser(phone, AREA_MANAGER)
  expect(await phone.top.getByText('区域专销').count()).toBe(0)
  await phone.top.locator('video').evaluate(async (film: HTMLVideoElement) => {
    // Browsers may refuse to play sound that no user gesture started, so the film is muted first.
    // The walk goes on after one second of film, which the check on durationtime relies on.
    film.muted = true
    await film.play()
    await new Promise(resolve => film.addEventListener('timeupdate', () => film.currentTime >= 1 && resolve(true)))
  })
  await phone.page.goBack()
  const sent = () => platform.requests('/api/log-record/video-related-event-tracking')
  await expect.poll(sent).toHaveLength(1)
  const watched = JSON.parse(((await sent())[0]!.body as { content: string }).content) as { durationtime: number; name: string }
  expect(watched.name).toBe('王建国')
  expect(Number(watched.durationtime)).toBeGreaterThanOrEqual(1)
})

walk("the sub-app's chooser sends its statistics when the main app takes over", async ({ phone, platform }) => {
  const { topInFrame: top, button } = phone
  await phone.login()
  await phone.page.evaluate(() => window.$openNewSys('/SelectControlType'))
  await button(/^品种专销/, top).tap()
  await top.getByText('仁济连锁组').tap()
  await button('群设置', top).tap()
  await sees(phone.top, '解散群组')
  // Opening the settings moves from the frame to the main app; that change must send the
  // statistics, and only once.
  await expect.poll(() => platform.requests('/api/log-record/video-related-event-tracking')).toHaveLength(1)
})

walk.for(['lost', 'late'])('the open detail follows a rename whose answer is %s', async (how, { phone }) => {
  const { page, top, button } = phone
  await openGroup(phone, '仁济连锁组')
  let letThrough = () => {}
  const held = new Promise<void>(resolve => (letThrough = resolve))
  await page.route('**/set-name*', async route => {
    // The request is passed on first, so the platform has the new name in both cases; only the
    // answer to the page is dropped or held back.
    const response = await route.fetch()
    await (how === 'lost' ? route.abort() : held.then(() => route.fulfill({ response })))
  })
  await button('群设置').tap()
  await button(/^群名称/).tap()
  await giveReason(phone, '仁济-新组')
  if (how === 'lost') await button(/^群名称.*仁济-新组/).waitFor()
  await page.goBack()
  // The first back closes the dialog and the second the settings. Waiting in between keeps the
  // second from meeting the dialog.
  await top.getByRole('dialog').waitFor({ state: 'hidden' })
  await page.goBack()
  await sees(top, '累计下单')
  // Released only now, so a late answer finds the detail already open and has to change its
  // heading.
  letThrough()
  await top.getByRole('heading', { name: '仁济-新组' }).waitFor()
})

walk('a shared variety gets another holder with the last pass', async ({ phone, platform }) => {
  const { page, top, button } = phone
  // Clearing the storage signs the user out, and loading the root starts the app afresh.
  const switchUser = () => page.evaluate(() => localStorage.clear()).then(() => page.goto('/'))
  const row = phone.card('健胃消食片')
  await openGroup(phone, '文三路诊所组')
  await button('共享专销品种').tap()
  await button('重新指定', row).tap()
  await sees(top, '已选择：2个客户')
  // Both holders are ticked at first, so this tick takes 永泰诊所 out and the next one adds 济世堂药店.
  await tick(top, '永泰诊所')
  await tick(top, '济世堂药店')
  await button('确定').tap()
  await giveReason(phone, '永泰不再进货')
  await button('共享专销品种').tap()
  await sees(row, '指定审核中')
  expect(await platform.requests(REDESIGNATE)).toMatchObject([
    { body: { productId: goodsNamed('健胃消食片').id, oldCustomerId: ids('康宁诊所', '永泰诊所'), customerIds: ids('康宁诊所', '济世堂药店') } },
  ])

  for (const approver of [AREA_MANAGER, PROVINCIAL_MANAGER]) {
    await switchUser()
    await openList(phone, '品种专销审批', approver)
    await openRequest(phone, '健胃消食片')
    await button('通过').tap()
    // The storage is cleared next, so the approval has to be through before that.
    await top.getByText('审批流程').waitFor({ state: 'detached' })
  }
  await switchUser()
  await openGroup(phone, '文三路诊所组')
  await button('共享专销品种').tap()
  await sees(row, '2、济世堂药店（90天后释放）')
})

walk('members whose adding lost its answer stand in the detail, and a refused removal keeps its reason', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await openGroup(phone, '城东社区组')
  await button('添加客户').tap()
  const listed = top.getByRole('checkbox', { name: /^长青药店 / }).last()
  await listed.evaluate(box => box.scrollIntoView({ block: 'center' }))
  // The trial tap waits until the box has stopped moving, so that before is its resting place.
  // Choosing it may then shift the row by less than 2 pixels.
  await listed.tap({ trial: true })
  const before = (await listed.boundingBox())!.y
  await listed.tap()
  await sees(top, '已选择：1个客户')
  await expect.poll(async () => Math.abs((await listed.boundingBox())!.y - before)).toBeLessThan(2)
  await top.getByRole('searchbox').fill('长青')
  await expect.poll(() => top.getByRole('checkbox').evaluateAll(boxes => boxes.map(box => (box as HTMLInputElement).checked))).toEqual([true, true])
  await phone.loseAnswers('/control-group-add-customer')
  await button('添加').tap()
  await sees(page, '连接失败')
  expect(await page.getByText('创建群失败').count()).toBe(0)
  await page.goBack()
  await sees(top, '客户数：2家')

  await platform.fault({ path: `${USECASE}/control-group-dissolve-customer`, code: 10_001, msg: '系统繁忙' })
  await button('删除').first().tap()
  await giveReason(phone, '加错了')
  await sees(page, '系统繁忙')
  // The reason is not typed again: the dialog has kept it, and this attempt is accepted.
  await button('确定').tap()
  await sees(phone.card('长青药店'), '删除流程审核中')
  await sees(page, '刷新成功')
})

walk('what runs out is listed by customer, and a filter counts only once it is confirmed', async ({ phone }) => {
  const { page, top, button } = phone
  await openGroups(phone)
  await top.getByRole('tab', { name: '即将释放(3)' }).tap()
  await button(/^即将释放产品数量/, phone.card('康宁诊所')).tap()
  await sees(phone.card('小柴胡颗粒'), '距专销释放还剩：4天')
  await button('筛选').tap()
  await button('补货中').tap()
  await page.goBack()
  // The refresh loads the list anew, so a filter applied without being confirmed would show here
  // as fewer than 2 articles.
  await phone.pullDown()
  await sees(page, '刷新成功')
  expect(await top.getByRole('article').count()).toBe(2)
  await button('筛选').tap()
  // Had the dismissed choice been kept, this tap would undo it and the list would not shrink to
  // one article.
  await button('补货中').tap()
  await button('确定').tap()
  await expect.poll(() => top.getByRole('article').allTextContents()).toEqual([expect.stringContaining('产品补货中')])
})

walk('the older screens show the real group, and keep a choice through a search', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const group = { Id: groupNamed('文三路诊所组').id, ControlGroupName: '文三路诊所组' }
  const open = (name: string, params: object) => page.evaluate(([name, params]) => window._go(name as never, params as never), [name, params] as const)
  await phone.login()
  await open('ControlGroupCustomers', { Id: group.Id })
  await sees(phone.card('永泰诊所'), '联系电话（13900000024）')

  // Only the id and the name are handed over, so the 11 customers must come from the platform.
  await open('ManagerControlInfo', { group })
  await sees(top, '客户数：11家')
  await button('共享专销品种（2）').tap()
  await button('重新指定').tap()
  await top.getByLabel('永泰诊所').check()
  await button('确定').tap()
  await sees(top, '专销组管理')
  // The older screen sends ProductId and GroupId to the same path to which the newer one sends
  // productId.
  expect(await platform.requests(REDESIGNATE)).toMatchObject([{ body: { ProductId: goodsNamed('健胃消食片').id, GroupId: group.Id } }])

  await open('ReSubGroupCustomer', { item: { ProductId: goodsNamed('咽炎片').id }, groupInfo: group })
  await sees(top, '已选择：1个客户')
  await button('筛选').tap()
  await button('西湖区').tap()
  await top.getByRole('tab', { name: '请选择镇' }).tap()
  await button('和平里街道').tap()
  await button('确定', top.getByRole('dialog')).tap()
  // The filter narrows the list, but the holder ticked from the start stays chosen: 康宁诊所 comes
  // first in the body, then 永泰诊所.
  await tick(top, '永泰诊所')
  await button('确定').tap()
  await giveReason(phone, '两家共享')
  await sees(top, '客户数：11家')
  expect(await platform.requests('/api_customers/EmployeeCustomer/ResubCustomerGoods')).toMatchObject([{ body: { CustomerIds: ids('康宁诊所', '永泰诊所') } }])
})
