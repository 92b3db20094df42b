/*
 * Plays managers of three ranks on a phone: they hand customers to other salesmen, close and open
 * accounts, work with medical assistants, filter the team by department and pass registrations.
 * The walks log in, reach a screen by taps or through the page's own _go, and wait for words or
 * screens to appear before they go on. What was sent is read back from the platform and compared
 * with ids looked up by name in its stores. A fault or a route has to be set before the tap it is
 * meant to hit.
 */
import dayjs from 'dayjs'
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { departmentNamed } from '../platform/stores/departments'
import { salesmanNamed } from '../platform/stores/salesmen'
import { typeInVain } from './steps'
import { walk, type Phone } from './walk'

const LIST = '/query/person/salesman/list'
const CLOSE = '/usecase/person/processaudit/close-salesman-apply'
const TRANSFER = '/usecase/person/processaudit/customer-transfer-apply'
const REGISTRATION_AUDIT = '/usecase/person/processaudit/registration-customers-audit'
const [AREA_MANAGER, PROVINCIAL_MANAGER, REGIONAL_MANAGER] = ['13800000002', '13800000003', '13800000004']
/**
 * These ids must stay strings. As numbers both would round to 8400000000000000000 and could no
 * longer be told apart.
 */
const [REGISTRATION, ACCOUNT_OPENING] = ['8400000000000000011', '8400000000000000012']

/** These two are greeted by a notice, which the back button closes. */
async function loginPastNotice(phone: Phone, account: string) {
  await phone.login(account)
  // Without this wait the step back could come before the notice and leave the screen instead of
  // closing the dialog.
  await phone.top.getByRole('dialog').waitFor()
  await phone.page.goBack()
}

/**
 * Ends with the tap on the search result and waits for nothing, so it also serves where the detail
 * is going to fail. Otherwise openSalesman is the one to use, as it waits for the detail.
 */
async function tapSalesman({ top, button }: Phone, name: string) {
  await button('我的团队').tap()
  await top.getByPlaceholder('请输入姓名或者电话').fill(name)
  await top.getByRole('searchbox').press('Enter')
  await button(new RegExp(name)).tap()
}

async function openSalesman(phone: Phone, name: string) {
  await tapSalesman(phone, name)
  await phone.top.getByText('成员信息').waitFor()
}

/**
 * The sheet is looked for within page, which is the main app's top unless a walk passes the
 * frame's top instead.
 */
async function chooseColleague({ top, button }: Phone, name: string, page = top) {
  await page.getByText('新业务员').tap()
  await page.getByRole('checkbox', { name: new RegExp(name) }).check()
  await button('确定', page).tap()
}

/**
 * Confirms the date picker as it opens, so the closing date is the one it offers first; the walk
 * of the second try expects that to be today. Submitting is left to the caller, who may want to
 * break the connection first.
 */
async function fillInClosing({ top, button }: Phone) {
  await button('关闭账号申请').tap()
  await top.getByPlaceholder('请输入账号关闭原因').fill('个人原因')
  await top.getByText('关闭账号时间').tap()
  await button('确认').tap()
}

walk('two customers of a salesman go to a colleague who is not leaving, with the reason typed before', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await phone.login(REGIONAL_MANAGER)
  await openSalesman(phone, '宋佳')
  await button('客户转移').tap()
  await top.getByRole('checkbox', { name: /月湖诊所/ }).check()
  await top.getByRole('checkbox', { name: /东钱湖诊所/ }).check()
  // The same label does two things: the first tap opened the ticking of customers, this one goes
  // on with those ticked.
  await button('客户转移').tap()
  await top.getByPlaceholder('请输入转移原因').fill('区域调整')
  await chooseColleague(phone, '钱志强')
  // The refusal leaves the sheet open, so another colleague can be ticked and confirmed without
  // opening it again.
  await page.getByText('此推广经理正在办理账号关闭，请重新选择').waitFor()
  await top.getByRole('checkbox', { name: /唐磊/ }).check()
  await button('确定').tap()
  await button('提交申请').waitFor()
  await phone.tapTwice(button('提交申请'))
  await page.getByText('申请成功').waitFor()
  await top.getByRole('heading', { name: /我的客户/ }).waitFor()
  // Strict equality on the whole list: a second request from the double tap, a lost reason or a
  // customer too many would all fail here.
  expect((await platform.requests(TRANSFER)).map(({ body }) => body)).toEqual([{
    remark: '区域调整',
    customerIds: ['月湖诊所', '东钱湖诊所'].map(name => customerNamed(name).id),
    afterSalesManId: salesmanNamed('唐磊').id,
    beforeSalesManId: salesmanNamed('宋佳').id,
  }])
})

walk('taking all back under a filter leaves nobody chosen unseen', async ({ phone }) => {
  const { top, button } = phone
  await phone.login(REGIONAL_MANAGER)
  await openSalesman(phone, '宋佳')
  await button('客户转移').tap()
  await top.getByRole('checkbox', { name: '全选' }).check()
  await button('筛选').tap()
  await top.getByPlaceholder('请填写客户名称').fill('月湖')
  await button('确定').tap()
  await top.getByText('共 1 家客户').waitFor()
  // The filter shows one customer while all are ticked. Unticking must also clear the hidden ones,
  // or the count would stay above 0 with nobody in sight to untick.
  await top.getByRole('checkbox', { name: '全选' }).uncheck()
  await top.getByText('已选择0家').waitFor()
})

walk('a transfer whose check is late goes on with the ticks of the last tap, and nothing can be typed while it is on its way', async ({ phone, platform }) => {
  const { top, button } = phone
  await phone.login(REGIONAL_MANAGER)
  await openSalesman(phone, '宋佳')
  await button('客户转移').tap()
  await top.getByRole('checkbox', { name: /月湖诊所/ }).check()
  // Eight seconds leave room to change the ticks from 月湖诊所 to 东钱湖诊所 and tap again while the first
  // check is still out. The application must then carry the second customer alone.
  await platform.fault({ path: '/query/person/salesman/sale-transfer-customer-existsing-list', delay: 8_000 })
  await button('客户转移').tap()
  await top.getByRole('checkbox', { name: /月湖诊所/ }).uncheck()
  await top.getByRole('checkbox', { name: /东钱湖诊所/ }).check()
  await button('客户转移').tap()
  await top.getByPlaceholder('请输入转移原因').fill('区域调整')
  await chooseColleague(phone, '唐磊')
  // Holds the application back long enough for typeInVain to try the field while it is being sent.
  await platform.fault({ path: TRANSFER, delay: 2_000 })
  await button('提交申请').tap()
  await typeInVain(top.getByPlaceholder('请输入转移原因'))
  await expect.poll(() => platform.requests(TRANSFER)).toMatchObject([{ body: { customerIds: [customerNamed('东钱湖诊所').id] } }])
})

walk('a transfer from the list’s edit mode names no former salesman, ends that mode, and is not applied for twice', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await loginPastNotice(phone, PROVINCIAL_MANAGER)
  await button('我的客户').tap()
  await button('编辑').tap()
  await top.getByRole('checkbox', { name: /南湖街道卫生院/ }).check()
  await button('转移').tap()
  await top.getByText('新业务员').tap()
  await button(/宁波片区店小二/).tap()
  await top.getByPlaceholder('请输入转移原因').fill('暂时托管')
  await button('提交申请').tap()
  // The edit button is back in place of the mode's own buttons, which shows that the mode has
  // ended.
  await button('编辑').waitFor()
  await button('我的团队').waitFor()
  // The list is not opened from one salesman's detail, so the key must be absent altogether, not
  // merely empty.
  expect((await platform.requests(TRANSFER))[0]!.body).not.toHaveProperty('beforeSalesManId')

  await top.getByText('南湖街道卫生院').tap()
  await button('更多操作').tap()
  await button('客户转移').tap()
  await page.getByText('该客户已提交客户转移申请，不能重复提交！').waitFor()
})

walk('an account is closed today at the second try, and can’t be closed again', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await phone.login(REGIONAL_MANAGER)
  await openSalesman(phone, '彭浩')
  await fillInClosing(phone)
  // Aborted in the browser, the first try never reaches the platform, which is why a single
  // request is expected below although the button was tapped twice.
  await page.route(`**${CLOSE}`, route => route.abort(), { times: 1 })
  await button('提交申请').tap()
  await page.getByText('连接失败').waitFor()
  await button('提交申请').tap()
  await phone.answer('确认')
  await page.getByText('申请成功').waitFor()
  // The day is taken from the page's clock and passed as plain date text. An ISO string would be
  // in UTC: one o'clock at night on the 5th in UTC+8 would come out as the 4th.
  const today = dayjs(await page.evaluate(() => new Date().toDateString())).format('YYYY-MM-DD')
  expect(await platform.requests(CLOSE)).toMatchObject([{ body: { remark: '个人原因', dimissionTime: today, salesManId: salesmanNamed('彭浩').id } }])

  await top.getByRole('heading', { name: /我的客户/ }).waitFor()
  await openSalesman(phone, '彭浩')
  await top.getByText('账号关闭中').waitFor()
  await button('关闭账号申请').tap()
  await page.getByText('该人员已处于账号关闭审核中，不能重复提交').waitFor()
})

walk('a closing whose answer was lost shows in the detail and on the card all the same', async ({ phone }) => {
  const { page, top, button } = phone
  await phone.login(REGIONAL_MANAGER)
  await openSalesman(phone, '彭浩')
  await fillInClosing(phone)
  // Set after the form is filled in and before it is submitted. The closing still takes effect, so
  // both the detail and the card have to learn of it by themselves.
  await phone.loseAnswers(CLOSE)
  await button('提交申请').tap()
  await page.getByText('连接失败').waitFor()
  await button('返回').tap()
  await top.getByText('账号关闭中').waitFor()
  await button('返回').tap()
  await phone.card('彭浩').getByText('关闭中').waitFor()
})

walk('one medical assistant is given a customer, and another is put forward for regularisation', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await loginPastNotice(phone, PROVINCIAL_MANAGER)
  await openSalesman(phone, '田晓雨')
  await button('新增绑定').tap()
  await top.getByRole('checkbox', { name: /南湖街道卫生院/ }).check()
  await button('确定绑定').tap()
  await phone.answer('确认')
  await top.getByText('申请成功').waitFor()
  await button('返回').last().tap()
  // One request came from opening the detail, the second shows that it is loaded anew after the
  // binding.
  await expect.poll(() => platform.requests('/query/person/salesman/details')).toHaveLength(2)
  expect(await platform.requests('/usecase/person/processaudit/medical-assistant-bind-apply')).toMatchObject([
    { body: { saleManId: salesmanNamed('田晓雨').id, customerId: customerNamed('南湖街道卫生院').id } },
  ])

  await top.getByText('成员信息').waitFor()
  await button('返回').tap()
  // Fails the first load of this information, so the detail offers a retry. That is why
  // tapSalesman is used next: openSalesman would wait for a heading that need not come.
  await page.route('**/become-success-info*', route => route.abort(), { times: 1 })
  await tapSalesman(phone, '周小燕')
  await button('点击重试').tap()
  await button('解除绑定').waitFor()
  await button('医护转正申请').tap()
  for (const label of ['患者回访人数', '患者建档数', '总计处方张数', '考试分数']) await top.getByPlaceholder(`请输入${label}`).fill('90')
  await button('确定申请').tap()
  await page.getByText('转正申请已提交').waitFor()
})

walk('the department changes with the picker’s answer alone, and outlives a change of tab', async ({ phone, platform }) => {
  const { top, button } = phone
  // Needs at least one list request to have been made. Query values are compared as strings, hence
  // '2' and '10' below.
  const lastQuery = async () => (await platform.requests(LIST)).at(-1)!.query
  await phone.login(REGIONAL_MANAGER)
  await button('我的团队').tap()
  await button('组织架构').tap()
  await button('华东大区').tap()
  await button('江苏省区').tap()
  await button('确定').tap()
  await top.getByText('魏长江').waitFor()

  await button('组织架构').tap()
  await button('华南大区').tap()
  await button('返回').tap()
  // Scrolls again at every poll until page 2 has been asked for. That request must still name
  // 江苏省区, since 华南大区 was tapped but left with the back button.
  await expect.poll(async () => {
    await top.getByRole('article').last().scrollIntoViewIfNeeded()
    return lastQuery()
  }).toEqual({ DepartmentId: departmentNamed('江苏省区').id, PageIndex: '2', PageSize: '10' })

  await button('我的客户').tap()
  await button('我的团队').tap()
  // Coming back to the tab starts again at page 1 but keeps the department.
  await expect.poll(lastQuery).toEqual({ DepartmentId: departmentNamed('江苏省区').id, PageIndex: '1', PageSize: '10' })
})

walk('an account opening is passed once with its department, and back does not lead to it', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await loginPastNotice(phone, AREA_MANAGER)
  await page.evaluate(id => window._go('ManagerJoinDetails', { id }), ACCOUNT_OPENING)
  await button('通过审批').tap()
  await button('华东大区').tap()
  await button('浙江省区').tap()
  // Takes the whole region although one of its provinces was opened just before, so the id sent
  // must be that of 华东大区 and not of 浙江省区.
  await button('全部', top.getByRole('group', { name: '华东大区' })).tap()
  await phone.tapTwice(button('确定'))
  await page.getByText('审核成功').waitFor()
  await page.locator('[data-screen=MyApproval]').waitFor()
  // With first() the wait ends when neither screen is left in the page, so nothing remains for
  // back to return to.
  await page.locator('[data-screen=ManagerJoinDetails], [data-screen=Group]').first().waitFor({ state: 'detached' })
  expect(await platform.requests('/usecase/person/processaudit/open-account-audit')).toMatchObject([
    { body: { auditRecordId: ACCOUNT_OPENING, isPass: 'true', departmentId: departmentNamed('华东大区').id } },
  ])
})

walk('an account opened from its card in the approvals appears in the chosen department', async ({ phone }) => {
  const { page, top, button } = phone
  await loginPastNotice(phone, PROVINCIAL_MANAGER)
  await page.evaluate(() => window._go('MyApproval', { data: 'KTZH' }))
  await button('通过审批', phone.card('程思远')).tap()
  for (const name of ['华东大区', '浙江省区', '宁波片区', '确定']) await button(name).tap()
  await top.getByText('待我审批的').waitFor()
  await phone.card('程思远').waitFor({ state: 'detached' })
  await button('返回').tap()
  await openSalesman(phone, '程思远')
  await top.getByText('宁波片区').waitFor()
})

for (const app of ['main', 'framework']) {
  walk(`a registration is passed to another salesman once, in the ${app} app`, async ({ phone, platform }) => {
    const { page, button } = phone
    // The framework app is shown in a frame, so its elements have to be looked for under another
    // root.
    const top = app === 'main' ? phone.top : phone.topInFrame
    await loginPastNotice(phone, AREA_MANAGER)
    await page.evaluate(() => window._go('MyApproval', { data: 'KHZC' }))
    if (app === 'main') await page.evaluate(id => window._go('ApprovalDetails', { id }), REGISTRATION)
    else await page.evaluate(id => window.$openNewSys('/ApprovalDetails', { id }), REGISTRATION)
    await button('更改业务员', top).tap()
    await chooseColleague(phone, '唐磊', top)
    // The sheet closes for the reason that is chosen already too.
    for (let time = 0; time < 2; time++) {
      await top.getByText('更改原因').first().tap()
      await top.getByRole('radio', { name: '业务员负责的区域调整' }).tap()
      await top.getByRole('dialog').waitFor({ state: 'detached' })
    }
    await phone.tapTwice(button('确定', top))
    // The main app returns to the approvals, while the framework app is expected on the details,
    // with the new salesman named there.
    await expect.poll(() => top.getAttribute('data-screen')).toContain(app === 'main' ? 'MyApproval' : 'ApprovalDetails')
    if (app !== 'main') await top.getByText(/唐磊/).waitFor()
    expect(await platform.requests(REGISTRATION_AUDIT)).toMatchObject([
      { body: { auditRecordId: REGISTRATION, moveToSalesManId: salesmanNamed('唐磊').id, moveRemark: '业务员负责的区域调整' } },
    ])
  })
}
