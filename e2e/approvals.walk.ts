/*
 * Plays an approver who passes requests singly or in batches, and an applicant who follows his
 * own. A walk opens a list, makes a decision and then compares the rows, the counts on list,
 * picker or home screen, and the recorded request bodies. Several walks disturb the moment around
 * a decision with a fault, a delay, an aborted request or a second phone, set up before the tap
 * that meets it. The expected numbers rest on fixed starting data, such as 12 waiting
 * registrations, so a change there touches several walks.
 */
import { setTimeout as pause } from 'node:timers/promises'
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { departmentNamed } from '../platform/stores/departments'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { APPROVER, DECIDES, openList, openPicker } from './approving'
import { otherPhone, toast } from './steps'
import { walk, type Phone } from './walk'

const REGISTRATION = `${DECIDES}/registration-customers-audit`

const passButton = (phone: Phone, text: string) => phone.card(text).getByRole('button', { name: '通过审批' })

walk('a card passes its request once, the others all stay, and the picker counts anew', async ({ phone, platform }) => {
  const { page, top } = phone
  const cards = top.getByRole('article')
  await openList(phone, '客户注册审批')
  await top.getByText('共12条').waitFor()
  await platform.fault({ path: REGISTRATION, status: 500 })
  await passButton(phone, '九莲药店').tap()
  await page.getByText('连接失败，请检查你的网络设置。').waitFor()
  await top.getByText('共12条').waitFor()

  // A trial tap waits until the button could be tapped but does not tap. The two real taps then
  // follow each other closely, with no waiting before the first.
  await passButton(phone, '九莲药店').tap({ trial: true })
  await phone.tapTwice(passButton(phone, '九莲药店'))
  await page.getByText('审核已通过').waitFor()
  await top.getByText('共11条').waitFor()
  await expect.poll(async () => {
    await cards.last().scrollIntoViewIfNeeded()
    return top.getByText('没有更多了').count()
  }).toBe(1)
  const texts = await cards.allInnerTexts()
  // 11 cards with 11 different texts: the row that left did not make the later pages skip a row or
  // bring one twice.
  expect([texts.length, new Set(texts).size]).toEqual([11, 11])
  // slice drops the attempt that was answered with 500. Of the double tap, one request may remain.
  expect((await platform.requests(REGISTRATION)).slice(1).map(({ body }) => body)).toEqual([
    { auditRecordId: expect.any(String), moveToSalesManId: '', moveRemark: '', isPass: 'true', remark: '' },
  ])

  await page.goBack()
  await top.getByRole('button', { name: /^11 ?客户注册审批/ }).waitFor()
})

walk.for([0, 1_000])("after the phone's back key, the picker and the home screen count one less, with reads %i ms late", async (lag, { phone, platform }) => {
  await platform.lag(lag)
  const { page, top } = phone
  const pressKey = () => page.evaluate(() => (window.phoneShell as RecordingShell).fire('keyback'))
  // Reads the number at the start of the button's text. Scoped to the home screen, as the picker
  // may lie over it.
  const waiting = async () => parseInt(await page.locator('[data-screen=Home] button', { hasText: /^\s*\d+\s*我的审批/ }).first().innerText())
  await phone.login(APPROVER)
  // Only pages loaded from here on get the recorded shell, which is what lets the walk fire
  // keyback. The login has to survive the reload.
  await page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await page.reload()
  await phone.atHome()
  const before = await waiting()
  await openPicker(phone)
  await phone.button(/^2 ?客户转移审批/).tap()
  await passButton(phone, '王建国').tap()
  await top.getByText('共1条').waitFor()
  await pressKey()
  await phone.button(/^1 ?客户转移审批/).waitFor()
  await pressKey()
  // Polled, since with reads 1 second late the old number may still stand when the home screen
  // comes back.
  await expect.poll(waiting).toBe(before - 1)
})

walk('a slow pass takes no row from the handled tab', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone, '客户转移审批')
  // Holds the answer back long enough to change tabs. When it comes, the row must leave the
  // waiting tab, from 2 to 1, and not the handled one now in view.
  await platform.fault({ path: `${DECIDES}/customer-transfer-audit`, delay: 1_500 })
  await passButton(phone, '王建国').tap()
  await top.getByRole('tab', { name: '我已审批的' }).tap()
  await top.getByRole('img', { name: '审核失败' }).waitFor()
  const handled = await top.getByRole('article').count()
  await page.getByText('审核已通过').waitFor()
  expect(await top.getByRole('article').count()).toBe(handled)
  await top.getByRole('tab', { name: '待我审批的' }).tap()
  await top.getByText('共1条').waitFor()
})

walk('ticked requests are passed at once', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone, '医护助理绑定客户')
  await phone.button('批量审核').tap()
  await phone.button('通过').tap()
  await page.getByText('请选中需要审批的申请').waitFor()
  for (const place of [0, 1]) await top.getByLabel('选择', { exact: true }).nth(place).check()
  // Set after the list has loaded, so it slows a read that comes later. The empty state is awaited
  // through that delay.
  await platform.fault({ path: '/query/person/processaudit/medical-assistant-bind-audit-info', delay: 3_000 })
  await phone.button('通过').tap()
  await page.getByText('审核已通过').waitFor()
  await top.getByText('暂时没有审批项～').waitFor()
  const [batch] = await platform.requests(`${DECIDES}/batch-audit`)
  expect(batch!.body).toMatchObject({ auditRecordIds: [expect.any(String), expect.any(String)], processAuditType: 'YHZLBD', enumProcessAuditType: '19' })
  // Ticked rows go by their ids. A filter beside them, as "全选" sends it, would leave open which of
  // the two counts.
  expect(batch!.body).not.toHaveProperty('query')
})

walk('a batch without a connection keeps its ticks, also those further down', async ({ phone, platform }) => {
  const { page, top } = phone
  const BATCH = `${DECIDES}/registration-customers-batch-audit`
  const tick = (text: string) => top.getByRole('listitem').filter({ hasText: text }).getByLabel('选择', { exact: true }).check()
  await openList(phone, '客户注册审批')
  await phone.button('批量审核').tap()
  await tick('九莲药店')
  // The second customer is further down, so the list is scrolled until his page is loaded and he
  // can be ticked.
  await expect.poll(() => top.getByRole('article').last().scrollIntoViewIfNeeded().then(() => phone.card('莲花街药店').count())).toBe(1)
  await tick('莲花街药店')
  // Aborted in the browser, so the platform does not see this attempt, and one recorded batch is
  // expected at the end.
  await page.route(`**${BATCH}`, route => route.abort(), { times: 1 })
  // Listens before the tap so as not to miss the reload. The end of the pattern keeps pageIndex=10
  // from passing for page 1. After that reload the count must still be 2, though one ticked row
  // was further down.
  const reloaded = page.waitForResponse(/my-customerregistration\?.*pageIndex=1(&|$)/)
  await phone.button('通过').tap()
  await reloaded
  await top.getByText('全选(2)').waitFor()
  await phone.button('通过').tap()
  await top.getByText('共10条').waitFor()
  expect(await platform.requests(BATCH)).toMatchObject([{ body: { isAll: 'false', auditRecordIds: [expect.any(String), expect.any(String)] } }])
})

walk('a batch that is refused, as one of its requests was decided on another phone, can be sent without that one', async ({ phone }) => {
  const other = await otherPhone(phone)
  // Both lists are loaded before either phone decides, so the first still shows and can tick the
  // request that the other is about to pass.
  for (const each of [phone, other]) await openList(each, '客户注册审批')
  await phone.button('批量审核').tap()
  for (const text of ['九莲药店', '云栖诊所']) await phone.top.getByRole('listitem').filter({ hasText: text }).getByLabel('选择', { exact: true }).check()
  await passButton(other, '九莲药店').tap()
  await other.top.getByText('共11条').waitFor()
  await other.page.context().close()
  await phone.button('通过').tap()
  await phone.page.getByText('该申请已被处理').waitFor()
  // The refusal takes the tick off the decided request and keeps the other. 12 waiting, less one
  // from each phone, makes 10.
  await phone.top.getByText('全选(1)').waitFor()
  await phone.button('通过').tap()
  await phone.top.getByText('共10条').waitFor()
})

walk('all under a filter are passed, those not loaded too, but none with similar customers', async ({ phone, platform }) => {
  const { top } = phone
  await openList(phone, '客户注册审批')
  await phone.button('筛选').tap()
  await top.getByLabel('推广经理').fill('杨帆')
  await phone.button('确定').tap()
  await top.getByText('共7条').waitFor()
  await phone.button('批量审核').tap()
  await top.getByLabel('全选').check()
  await phone.button('通过').tap()
  // Of the 7 under the filter, 5 are passed and 2 stay, and both that stay carry the hint about
  // similar customers.
  await top.getByText('共2条').waitFor()
  await expect.poll(() => top.getByText('有相似客户').count()).toBe(2)
  expect(await platform.requests(`${DECIDES}/registration-customers-batch-audit`)).toMatchObject([
    { body: { isAll: 'true', query: { salesManName: '杨帆', startDate: '', endDate: '', processAuditType: 'KHZC' } } },
  ])
})

// Ticked ids name their rows, but "全选" stands for whatever the filter matches when it arrives. A
// repeat could reach other requests, so the app has to ask first, even after scrolling has loaded
// more rows.
walk('"全选" does not go again unasked after a lost answer, whichever rows are loaded by then', async ({ phone }) => {
  const { page, top } = phone
  await openList(phone, '客户注册审批')
  await phone.button('批量审核').tap()
  await top.getByLabel('全选').check()
  await page.route(`**${DECIDES}/registration-customers-batch-audit`, route => route.abort(), { times: 1 })
  await phone.button('通过').tap()
  await toast(phone, '可能已经提交')
  await expect.poll(() => top.getByRole('article').last().scrollIntoViewIfNeeded().then(() => phone.card('莲花街药店').count())).toBe(1)
  await phone.button('通过').tap()
  await page.getByText('再次提交可能重复').waitFor()
})

walk('the card of an account opening leads to the departments at the first level', async ({ phone, platform }) => {
  const { top } = phone
  await openList(phone, '开通账号审批')
  await passButton(phone, '程思远').tap()
  await top.getByText('财务中心').tap()
  await phone.button('确定').tap()
  await top.getByText('共1条').waitFor()
  // The id is looked up in the platform's own store by the name that was tapped, so the check does
  // not depend on a fixed number.
  expect(await platform.requests(`${DECIDES}/open-account-audit`)).toMatchObject([{ body: { departmentId: departmentNamed('财务中心').id } }])
})

walk("a customer's chain tab leads to his requests on a phone that never chose a kind, and one decided in the sub-app leaves the list", async ({ phone }) => {
  const { page, top, topInFrame } = phone
  await phone.login()
  await top.getByRole('button', { name: '2 我的审批' }).waitFor()
  // The id is handed over as an argument, because the function runs in the page and cannot see
  // this module's imports.
  await page.evaluate(Id => window._go('CustomerInfo', { Id, IsChain: true }), customerNamed('瑞丰药店').id)
  await phone.button('查看详情').tap()
  await top.getByText('共2条').waitFor()
  await phone.card('瑞丰药店').first().getByRole('heading').tap()
  await phone.button('通过审批', topInFrame).waitFor()
  // approvaled=false says that the request is still open, in line with the 通过审批 button the frame
  // shows.
  expect(await page.locator('#newFrameWrap_id').getAttribute('src')).toMatch(/ChainStoreBindDetails\?id=\d+&approvaled=false$/)
  await phone.button('通过审批', topInFrame).tap()
  await top.getByText('共1条').waitFor()
})

walk('an applicant follows his requests by state, and reads them without buttons', async ({ phone, platform }) => {
  const { page, topInFrame: top } = phone
  await phone.login()
  await phone.top.getByRole('button', { name: '我的申请' }).tap()
  await top.getByText('区域专销申请').tap()
  await top.getByRole('tab', { name: '审批中(2)' }).waitFor()
  expect(await platform.requests('/query/person/salesman/my-apply-infos')).toMatchObject([{ method: 'POST', body: { code: [12, 13, 26, 27], auditStatus: 1 } }])
  await top.getByText('解除区域专销申请').tap()
  await top.getByText('解除专销门店：').waitFor()
  expect(await phone.button('通过审批', top).count()).toBe(0)
  await page.goBack()

  await top.getByRole('tab', { name: '审批失败(1)' }).tap()
  await top.getByText('失败原因：').tap()
  await top.getByText('审批流程').waitFor()
  await page.goBack()
  await top.getByRole('tab', { name: '审批失败(1)', selected: true }).waitFor()
  // One read for each of the two tabs opened. Coming back from a detail must keep the tab and its
  // rows without asking again.
  expect(await platform.requests('/query/person/salesman/my-apply-infos')).toHaveLength(2)

  await page.goBack()
  await platform.fault(...['my-apply-infos', 'my-apply-info-statistics'].map(name => ({ path: `/query/person/salesman/${name}`, status: 500 })))
  // Waits until the statistics have failed as well. The retry then has to fetch the counts as well
  // as the list, or the tab could not show its number.
  const counted = page.waitForResponse(/my-apply-info-statistics/).then(answer => answer.finished())
  await top.getByText('客户转移申请').tap()
  await counted
  await phone.button('点击重试', top).tap()
  await top.getByRole('tab', { name: '审批通过(1)' }).waitFor()
})

// Serves a list of 60 from the walk's own array, so that rows move up while he aims. Taps go to
// screen coordinates, because a locator would follow its row and hide a wrong hit.
walk('whoever aims at a row soon after a decision in a long list acts on that row or on none, and stands where he stood', async ({ phone }) => {
  const { page, top } = phone
  const waiting = Array.from({ length: 60 }, (_, place) => `${place + 1}`)
  const decided: string[] = []
  await page.route('**/my-customerregistration?*', async route => {
    const { searchParams } = new URL(route.request().url())
    // Pages are cut from what is waiting at that moment: with a size of 20, page 2 holds places 20
    // to 39, which are other rows after a decision. A real row from page 1 lends the remaining
    // fields.
    const [index, size] = ['pageIndex', 'pageSize'].map(name => Number(searchParams.get(name)))
    const { data: [row] } = await (await route.fetch({ url: route.request().url().replace(/pageIndex=\d+/, 'pageIndex=1') })).json() as { data: object[] }
    const data = waiting.slice((index! - 1) * size!, index! * size!).map(id => ({ ...row, auditRecordId: id, customerName: `第${id}号诊所` }))
    // The rows were cut before this pause, so a decision made meanwhile leaves the answer outdated
    // by the time it arrives.
    await pause(150)
    await route.fulfill({ json: { success: true, data, count: waiting.length } })
  })
  await page.route(`**${REGISTRATION}`, async route => {
    const id = new URLSearchParams(route.request().postData()!).get('auditRecordId')!
    decided.push(id)
    waiting.splice(waiting.indexOf(id), 1)
    await route.fulfill({ json: { success: true, data: true } })
  })
  await openList(phone, '客户注册审批')
  const cards = top.getByRole('article')
  await expect.poll(() => cards.last().scrollIntoViewIfNeeded().then(() => cards.count())).toBe(60)
  await phone.card('第23号').scrollIntoViewIfNeeded()
  await passButton(phone, '第23号').tap()

  for (const afterMs of [400, 700, 1_200]) {
    await pause(afterMs)
    // The row in the middle of the screen, where the finger goes next.
    const { id, x, y } = await cards.evaluateAll(all => {
      const buttons = all.flatMap(card => [...card.querySelectorAll('button')].filter(({ textContent }) => textContent.includes('通过审批')))
      // The first button below the middle of the screen. Its row's number and its centre are taken
      // together, so both describe the same moment.
      const inSight = buttons.map(button => ({ button, spot: button.getBoundingClientRect() })).find(({ spot }) => spot.top > innerHeight / 2)!
      const { x, y, width, height } = inSight.spot
      return { id: /第(\d+)号/.exec(inSight.button.closest('article')!.textContent)![1]!, x: x + width / 2, y: y + height / 2 }
    })
    // After a decision around row 23 he must still be there; a number up to 20 would mean that the
    // list had jumped towards its start.
    expect(Number(id)).toBeGreaterThan(20)
    const before = decided.length
    await pause(150)
    await page.touchscreen.tap(x, y)
    await pause(300)
    // The tap may hit the row aimed at or nothing at all. Any other id means that a row slid under
    // the finger.
    expect(decided.slice(before).filter(one => one !== id)).toEqual([])
  }
  // Guards against a list that just ignores every tap: besides 第23号, at least one more must have
  // gone through.
  expect(decided.length).toBeGreaterThan(1)

  // At the end of the list, the rows that are left move down. None of them is under the finger at once.
  const end = passButton(phone, '第60号')
  await expect.poll(() => cards.last().scrollIntoViewIfNeeded().then(() => end.isVisible())).toBe(true)
  // Started before the tap and awaited after it. It notes where the button of the last row but one
  // stands, waits frame by frame until the last card is out of the document, and then looks
  // whether a card lies at that spot.
  const hit = cards.last().evaluate(async last => {
    const button = [...last.closest('li')!.previousElementSibling!.querySelectorAll('button')].find(({ textContent }) => textContent.includes('通过审批'))!
    const { x, y, width, height } = button.getBoundingClientRect()
    while (last.isConnected) await new Promise(requestAnimationFrame)
    return !!document.elementFromPoint(x + width / 2, y + height / 2)?.closest('article')
  })
  await end.tap()
  expect(await hit).toBe(false)
})
