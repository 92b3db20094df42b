/*
 * Walks approvers through the requests that await them: list, details, pass or rejection, and back
 * to the list. Two walks follow the salesman's own application not to join a group, and the last
 * three use the older gateway, where the opinion has a screen of its own. Much of it concerns
 * decisions whose answer is late, lost or overtaken by another phone; a decided request must then
 * lose its buttons or its card. The text 共1条 serves as the sign that the list has been read again
 * with one request fewer. The platform's recorded requests show what was sent, and how often.
 */
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { departmentNamed } from '../platform/stores/departments'
import { APPROVER, DECIDES, openList, openRequest } from './approving'
import { phoneOf } from './phone'
import { otherPhone } from './steps'
import { walk, type Phone } from './walk'

const TRANSFER = `${DECIDES}/customer-transfer-audit`
/**
 * The steps of a request are read apart from its details, so they can be delayed or failed on
 * their own.
 */
const STEPS = '/query/person/processaudit/customeraudit-detail'
const NO_CONNECTION = '连接失败，请检查你的网络设置。'

walk('a transfer shows its customers, also when they fail to load, and its pass moves them', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone, '客户转移审批')
  await openRequest(phone, '王建国')
  await platform.fault({ path: '/query/person/processaudit/transfer-customer-list', status: 500 })
  await phone.button('申请客户转移数量：2').tap()
  await phone.button('点击重试').waitFor()
  // Both customers are shown although their list failed; the retry button above proves that the
  // failure has arrived.
  expect(await phone.card('原业务员').count()).toBe(2)
  await page.goBack()

  await phone.button('通过').tap()
  await top.getByText('共1条').waitFor()
  expect(await phone.card('王建国').count()).toBe(0)
  expect(await platform.requests(TRANSFER)).toMatchObject([{ body: { isPass: 'true', remark: '' } }])
  for (const name of ['良渚诊所', '瓶窑药店']) {
    await page.evaluate(Id => window._go('CustomerInfo', { Id }), customerNamed(name).id)
    await top.getByText('杨帆').first().waitFor()
    await page.goBack()
    // Waits for the list to be back in front before the next customer is opened on top of it.
    await top.getByText('共1条').waitFor()
  }
})

walk('a request that was decided on another phone leaves the list once it has been looked at', async ({ phone, app }) => {
  const { top } = phone
  // A context of its own shares no storage with the first phone, so it has its own login. It is
  // made by hand and therefore needs the base address for goto('/') and touch for tap.
  const context = await phone.page.context().browser()!.newContext({ baseURL: app.origin, hasTouch: true, reducedMotion: 'reduce' })
  const other = phoneOf(await context.newPage())
  await other.page.goto('/')
  // Both lists are read before either phone decides, so the first one keeps a card that is out of
  // date.
  for (const each of [phone, other]) await openList(each, '客户转移审批')
  await other.card('王建国').getByRole('button', { name: '通过审批' }).tap()
  await other.top.getByText('共1条').waitFor()
  await context.close()

  await openRequest(phone, '王建国')
  await phone.page.goBack()
  await top.getByText('共1条').waitFor()
  expect(await phone.card('王建国').count()).toBe(0)
})

walk('who decides after another phone sees that nothing is left to decide', async ({ phone }) => {
  const other = await otherPhone(phone)
  for (const each of [phone, other]) await openList(each, '客户转移审批')
  await openRequest(phone, '王建国')
  await other.card('王建国').getByRole('button', { name: '通过审批' }).tap()
  await other.top.getByText('共1条').waitFor()
  await other.page.context().close()
  // This phone still shows the buttons, but the request was decided meanwhile: it must say so and
  // take the buttons away.
  await phone.button('通过').tap()
  await phone.page.getByText('该申请已被处理').waitFor()
  await phone.button('驳回').waitFor({ state: 'detached' })
})

walk('a request for overall planning can be decided, and stays in the list, whatever its record says', async ({ phone }) => {
  // Passes on the platform's real answer with nothing but the status changed. The buttons and the
  // card must not depend on that field.
  await phone.page.route('**/overallplanningcustomer-audit-detail*', async route => {
    const answer = await (await route.fetch()).json()
    answer.data.overallPlanningCustomerAuditInfo.auditStatus = 2
    await route.fulfill({ json: answer })
  })
  await openList(phone, '统筹客户审批')
  await openRequest(phone, '统筹客户审批')
  await phone.button('驳回').waitFor()
  await phone.page.goBack()
  await phone.card('统筹客户审批').waitFor()
})

walk('an opinion outlives a lost answer and the back key, and no pass sends it', async ({ phone, platform }) => {
  const { page, top } = phone
  const opinion = top.getByPlaceholder('请输入意见')
  await openList(phone, '客户转移审批')
  await openRequest(phone, '王建国')
  await phone.button('驳回').tap()
  // Without an opinion nothing is sent: the list of requests at the end holds just the two later
  // decisions.
  await phone.button('确认').tap()
  await page.getByText('请填写驳回意见').waitFor()

  // The delay leaves time to go back before the failure arrives. The opinion must still be there
  // when the sheet is opened again.
  await platform.fault({ path: TRANSFER, status: 500, delay: 1_000 })
  await opinion.fill('客户还有欠款')
  await phone.button('确认').tap()
  await page.goBack()
  await page.getByText(NO_CONNECTION).waitFor()
  await phone.button('驳回').tap()
  expect(await opinion.inputValue()).toBe('客户还有欠款')
  await page.goBack()

  // The user is back on the list before the answer: it stays open, and hears of the decision.
  await platform.fault({ path: TRANSFER, delay: 1_500 })
  await phone.button('通过').tap()
  // Reads the state at once, within the 1.5 seconds in which the pass is unanswered.
  expect(await phone.button('驳回').isDisabled()).toBe(true)
  await page.goBack()
  await top.getByText('共1条').waitFor()
  // The failed rejection is recorded as well, with its words. The pass after it has an empty
  // remark, though the opinion was still kept in the form.
  expect((await platform.requests(TRANSFER)).map(({ body }) => body)).toMatchObject([{ isPass: 'false', remark: '客户还有欠款' }, { isPass: 'true', remark: '' }])
})

walk('a rejection without an answer is put aside without a back key, and sent again with its words', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone, '客户转移审批')
  await openRequest(phone, '王建国')
  // A handler that does nothing leaves the request hanging: it neither reaches the platform nor
  // fails. The second rejection is let through.
  await page.route(`**${TRANSFER}`, () => {}, { times: 1 })
  await phone.button('驳回').tap()
  await top.getByPlaceholder('请输入意见').fill('客户还有欠款')
  await phone.button('确认').tap()
  await phone.button('提交中…').waitFor()
  // The words are locked while they are being sent, so the form can't differ from the request.
  expect(await top.getByPlaceholder('请输入意见').isEditable()).toBe(false)
  // Cancelling has to work while the request is still hanging, so the tap gets five seconds and no
  // more.
  await phone.button('取消').tap({ timeout: 5_000 })
  await top.getByRole('dialog').waitFor({ state: 'detached' })

  await page.getByText(NO_CONNECTION).waitFor()
  await phone.button('驳回').tap()
  // Nothing is typed again, so the remark checked below comes from the first try. That try never
  // reached the platform, hence a single request.
  await phone.button('确认').tap()
  await top.getByText('共1条').waitFor()
  expect(await platform.requests(TRANSFER)).toMatchObject([{ body: { isPass: 'false', remark: '客户还有欠款' } }])
})

walk('a pass whose answer was lost takes the buttons and the card all the same', async ({ phone }) => {
  await openList(phone, '客户转移审批')
  await openRequest(phone, '王建国')
  // The platform has decided, but the phone sees a failed call; the buttons must go nonetheless.
  await phone.loseAnswers(TRANSFER)
  await phone.button('通过').tap()
  await phone.button('驳回').waitFor({ state: 'detached' })
  await phone.page.goBack()
  await phone.top.getByText('共1条').waitFor()
})

walk('a pass that went on to the next post is not offered again, though only a retry shows it', async ({ phone, platform }) => {
  await openList(phone, '客户转移审批', '13800000002')
  await openRequest(phone, '刘洋')
  await phone.loseAnswers(TRANSFER)
  // Set once the request is open, so that it hits the reading after the pass. With the pass
  // unanswered too, the retry is the first to show the new state.
  await platform.fault({ path: '/query/person/processaudit/customertransfer-audit-detail', status: 500 })
  await phone.button('通过').tap()
  await phone.button('点击重试').tap()
  await phone.button('驳回').waitFor({ state: 'detached' })
})

walk('who leaves before his pass is answered hears of it', async ({ phone, platform }) => {
  await openList(phone, '客户转移审批')
  await openRequest(phone, '王建国')
  // Three seconds leave time to go back to the list before the answer; the message must then
  // appear there.
  await platform.fault({ path: TRANSFER, delay: 3_000 })
  await phone.button('通过').tap()
  await phone.page.goBack()
  await phone.page.getByText('审核成功').waitFor()
})

walk('a registration is decided only once its similar customers were seen', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone, '客户注册审批')
  await openRequest(phone, '康宁中医诊所')
  // This press decides nothing yet: it leads to the similar customers, whose list is then waited
  // for down to its end.
  await phone.button('通过').tap()
  await top.getByText('当前注册客户').waitFor()
  await top.getByText('没有更多啦～').waitFor()
  // Slows the steps that are read again on return, which makes it possible to catch the button
  // while it is disabled.
  await platform.fault({ path: STEPS, delay: 1_500 })
  await page.goBack()
  await phone.button('通过').and(top.locator(':disabled')).waitFor()

  // tap waits until the button is enabled, so this press comes after the steps have been read.
  await phone.button('通过').tap()
  await page.getByText('存在2个相似客户').waitFor()
  await page.getByRole('button', { name: '继续' }).tap()
  await top.getByText('共11条').waitFor()
  // One request for two presses, as the first one only opened the comparison.
  expect(await platform.requests(`${DECIDES}/registration-customers-audit`)).toHaveLength(1)
})

walk('the first pass of an account opening chooses a department, and no pass leaves its request behind the list', async ({ phone, platform }) => {
  const { page, top } = phone
  const path = `${DECIDES}/open-account-audit`
  await openList(phone, '开通账号审批')
  await openRequest(phone, '程思远')
  await phone.button('通过审批').tap()
  await top.getByText('华东大区').first().tap()
  await top.getByText('浙江省区').waitFor()
  // Opening a department sends nothing; the pass goes out with the confirmation.
  expect(await platform.requests(path)).toEqual([])
  // 全部 in the last column stands for the department opened before it, so the request carries the
  // id of 华东大区 itself.
  await top.getByText('全部', { exact: true }).last().tap()
  await phone.button('确定').tap()
  await top.getByText('共1条').waitFor()

  await openRequest(phone, '陶文静')
  await phone.button('通过审批').tap()
  await top.getByText('暂时没有审批项～').waitFor()
  // The second request was passed without a choice of department, so its body has none.
  expect((await platform.requests(path)).map(({ body }) => (body as { departmentId?: string }).departmentId)).toEqual([departmentNamed('华东大区').id, undefined])
  // One step back from the empty list must reach the choice of types, with no decided request in
  // between.
  await page.goBack()
  await top.getByText('选择审批类型').waitFor()
})

walk('a purchase authorisation goes by its own id, and has no buttons when a message opens it', async ({ phone, platform }) => {
  const { page, top } = phone
  const id = '8700000000000000002'
  await openList(phone, '采购授权审批')
  await page.evaluate(id => window._go('AuthApprovalDetails', { id, approvaled: true }), id)
  await top.getByText('审批流程').waitFor()
  // Read after the steps have appeared, when the page is there; a count taken earlier would be
  // zero in either case.
  expect(await phone.button('通过').count()).toBe(0)
  await page.goBack()

  await openRequest(phone, '金桥诊所')
  await phone.button('通过').tap()
  await top.getByText('共1条').waitFor()
  // toEqual allows no further fields, so this settles the whole body as well as the method and the
  // id.
  expect((await platform.requests(`${DECIDES}/purchaser-audit`)).map(({ method, body }) => [method, body]))
    .toEqual([['PUT', { id, remark: '', isPassed: true }]])
})

walk("a dealer discount can't be decided until its order is there, and can without its steps", async ({ phone, platform }) => {
  await openList(phone, '经销商优惠审批')
  await platform.fault({ path: '/query/order/orderapp/order-app-detail', status: 500 })
  await phone.card('福康药店').getByRole('heading').tap()
  await phone.button('点击重试').waitFor()
  expect(await phone.button('通过').count()).toBe(0)
  // The steps fail this time while the order loads: the order is required for a decision, the
  // steps are not.
  await platform.fault({ path: STEPS, status: 500 })
  await phone.button('点击重试').tap()
  await phone.top.getByText('麝香壮骨膏').waitFor()
  expect([await phone.button('驳回').count(), await phone.button('通过').count()]).toEqual([1, 1])
})

/**
 * Leads to the details of a failed application, which open inside a frame. The button for filing
 * again is therefore looked for in topInFrame.
 */
async function openFailedNotJoining({ login, button, topInFrame: top }: Phone) {
  await login()
  await button('我的申请').tap()
  await top.getByText('暂不加入专销组申请').tap()
  await top.getByRole('tab', { name: '审批失败' }).tap()
  await top.getByText('金桥诊所').tap()
  await button('重新提交申请', top).waitFor()
}

walk('a store whose joining is answered after he has left is no longer asked about', async ({ phone, platform }) => {
  const { page, top } = phone
  await openFailedNotJoining(phone)
  // The page doesn't show this id, so it is taken from the request that the opened details have
  // sent.
  const id = String((await platform.requests('/query/person/processaudit/notcontrol-customer-audit-detail'))[0]!.query.auditRecordId)
  await page.reload()
  await phone.atHome()
  await page.evaluate(id => window._go('NotJoiningDetail', { id }), id)
  await phone.button('选择专销组加入').tap()
  await top.getByText('杏林中医组').tap()
  await platform.fault({ path: '/usecase/commodity/variety-control/controlgroup', delay: 1_500 })
  await phone.button('确认加入').tap()
  await page.goBack()
  // The button is still there before the answer, so its disappearance afterwards is due to the
  // joining.
  await phone.button('重新提交申请').waitFor()
  await page.getByText('加入成功').waitFor()
  await phone.button('重新提交申请').waitFor({ state: 'detached' })
})

walk('a failed application not to join is filed again, once', async ({ phone, platform }) => {
  const { page, topInFrame: top } = phone
  await openFailedNotJoining(phone)
  await phone.button('重新提交申请', top).tap()
  await top.getByPlaceholder('请填写暂不加入专销组的原因').fill('下月再定')
  await platform.fault({ path: `${DECIDES}/notin-controlgroup-apply`, delay: 1_000 })
  // A trial tap makes the checks of a tap without tapping. It waits until the button is ready, so
  // that both quick taps meet it in that state.
  await phone.button('确认', top).tap({ trial: true })
  await phone.tapTwice(phone.button('确认', top))
  await page.getByText('申请成功').waitFor()
  await phone.frameIsGone()
  expect((await platform.requests(`${DECIDES}/notin-controlgroup-apply`)).map(({ body }) => body))
    .toEqual([{ customerId: customerNamed('金桥诊所').id, remake: '下月再定' }])
})

walk('the older gateway lists the same requests, and takes the opinion on a screen of its own', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login(APPROVER)
  await page.evaluate(() => window._go('BossApproval'))
  // His department is longer than the narrowest phone is wide.
  await page.setViewportSize({ width: 320, height: 640 })
  // Content that is too wide makes scrollWidth exceed clientWidth, even where the overflow is
  // hidden.
  expect(await phone.card('张伟').evaluate(card => card.scrollWidth <= card.clientWidth)).toBe(true)
  await openRequest(phone, '张伟')
  await phone.button('驳回').tap()
  await phone.button('提交').tap()
  await page.getByText('请填写审批意见').waitFor()
  await top.getByLabel('审核意见').fill('不同意')
  await phone.button('提交').tap()
  // Home stays in the document beneath other screens; without inert it is the one in use again.
  await page.locator('[data-screen=Home]:not([inert])').waitFor()
  // Here the decision travels in the query, so its values are strings. The attempt without an
  // opinion has left no request.
  expect(await platform.requests('/api_employeefield/EmployeeQuit/SetApprovalDetails'))
    .toMatchObject([{ query: { Opinion: '不同意', Dealstatus: 'false', Level: '1' } }])
})

walk('an older pass that is answered after its page was left is told, and not offered again during the reload', async ({ phone, platform }) => {
  const { page, button } = phone
  await phone.login(APPROVER)
  await page.evaluate(() => window._go('BossApproval'))
  await openRequest(phone, '张伟')
  await button('通过').tap()
  await platform.fault({ path: '/api_employeefield/EmployeeQuit/SetApprovalDetails', delay: 3_000 })
  // The details are never answered again, which keeps the page in its reload. What it shows
  // meanwhile must not offer the decision a second time.
  await page.route('**/GetEmployeeApprovalDetails*', () => {})
  await button('提交').tap()
  await page.goBack()
  await page.getByText('审核成功').waitFor()
  expect(await button('驳回').count()).toBe(0)
})

walk('an older request whose pass has lost its answer offers no second decision', async ({ phone }) => {
  const { page, top, button } = phone
  await phone.login(APPROVER)
  await page.evaluate(() => window._go('BossApproval'))
  await openRequest(phone, '张伟')
  await button('通过').tap()
  // The star covers the query that follows the path, where this call carries its values.
  await phone.loseAnswers('/SetApprovalDetails*')
  await button('提交').tap()
  await page.getByText('连接失败').waitFor()
  await page.goBack()
  // Makes sure the details are in view before the missing button is taken as a result.
  await top.getByText('转移原因').waitFor()
  await button('驳回').waitFor({ state: 'detached' })
})
