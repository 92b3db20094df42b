/*
 * Walks through the screens for customers' qualification files, and for the paper and electronic
 * first-order documents sent to them, acting as a salesman on a phone. The helpers at the top
 * find, unfold and fill the blocks of a file, while those further down open the list of mailings
 * and lead an application up to the cashier. A walk drives the screen through the phone and then
 * reads from the platform which requests arrived. Failures are staged either there, with a fault,
 * or in the browser, where a route holds or aborts the request before it gets that far.
 */
import type { Locator, Route } from 'playwright-core'
import { expect } from 'vitest'
import { customerId } from '../platform/stores/customers'
import { payByAlipay } from './paying'
import { isDead, pickPhoto } from './steps'
import { walk, type Phone } from './walk'

const SUBMIT = '/usecase/person/salesman-business-information'
const APPLY = '/usecase/aftersale/papertempfirstauth/apply-new'
const NEW_CLINIC = customerId(13)
const REFUSED_DRUGSTORE = customerId(14)

/**
 * The match is exact because one message can contain another: a looser search for 提交成功 would also
 * accept 首营提交成功.
 */
const said = ({ page }: Phone, text: string) => page.getByText(text, { exact: true }).waitFor()
/**
 * An inert screen may still be in the page, so being found there is not enough: this waits for the
 * named screen to be the live one.
 */
const shows = ({ page }: Phone, screen: string) => page.locator(`[data-screen=${screen}]:not([inert])`).waitFor()

async function openFile(phone: Phone, Id: string) {
  await phone.login()
  // The function runs in the browser and can't see variables of this process, which is why Id is
  // handed over as an argument.
  await phone.page.evaluate(Id => window._go('FirstOrderVerify', { Id, type: 20 }), Id)
}

/**
 * Taps the head only when the block says it is folded, so a call on an open block leaves it open.
 * What comes back is a locator, which looks the block up again at each use and therefore outlives
 * a redrawing of the form.
 */
async function unfold({ top }: Phone, name: string) {
  const block = top.getByRole('region', { name, exact: true })
  const head = block.getByRole('button').first()
  if ((await head.getAttribute('aria-expanded')) === 'false') await head.tap()
  return block
}

/**
 * Waits for 查看, the sign that the picture has arrived in the block. In a block that already holds
 * a picture that sign would be there from the start, so the old one has to be deleted first, as
 * the walk through the wizard does.
 */
async function photograph(block: Locator) {
  await pickPhoto(block.getByRole('button', { name: '点击上传' }).first(), 'paper.png')
  await block.getByRole('button', { name: '查看' }).waitFor()
}

async function fillIn(block: Locator, no: string) {
  await block.getByRole('textbox').fill(no)
  await block.getByLabel('长期').check()
  await photograph(block)
  await block.getByText('已填写').waitFor()
}

walk('a drugstore without a GSP certificate is told what is missing, and sent for review', async ({ phone, platform }) => {
  await openFile(phone, REFUSED_DRUGSTORE)
  for (const name of ['食品经营许可证', '第二类医疗器械经营备案凭证']) {
    const block = await unfold(phone, name)
    await block.getByLabel('有', { exact: true }).check()
    await fillIn(block, 'JY 133/01')
  }
  const drug = await unfold(phone, '药品经营许可证')
  await drug.getByLabel('非二证合一').check()
  const gsp = await unfold(phone, 'GSP证书')
  await gsp.getByLabel('GSP缺失，上传证明').check()
  // Two things are missing here, the proof for GSP and the whole drug licence, but one message
  // comes at a time. The order is part of the check: first the proof, then, once that is
  // photographed, the licence's picture.
  await phone.button('提交审核').tap()
  await said(phone, '请上传GSP证书证明')
  await photograph(gsp)
  await phone.button('提交审核').tap()
  await said(phone, '请上传药品经营许可证照片')
  await fillIn(drug, '浙DA5710001')
  await phone.button('提交审核').tap()

  await said(phone, '首营提交成功')
  await shows(phone, 'Home')
  const body = (await platform.requests(SUBMIT))[0]!.body as { zzInfos: { xtype: string; no: string }[]; stateCenter: object }
  // The order of the entries counts as well as their number. Index 3 below is the entry with xtype
  // 7; its number was typed as JY 133/01 and must arrive as JY13301, without the blank and the
  // slash.
  expect(body.zzInfos.map(({ xtype }) => xtype).join()).toBe('1,2,5,7,3')
  expect(body.zzInfos[3]!.no).toBe('JY13301')
  expect(body.stateCenter).not.toHaveProperty('customerSecondApparatusType')
})

walk('a file with a long address and a landline, left untouched, has nothing to submit', async ({ phone, platform }) => {
  // The keys are the names of the fields in the server's answer. The address is 18 characters
  // repeated four times, 72 in all, with blanks and slashes in it, and the telephone number has a
  // hyphen: values that a form might cut or tidy.
  const stored = { address: '浙江省杭州市西湖区 文三路/学院路口'.repeat(4), accountName: '0571-88881234' }
  await phone.page.route('**/customer-business-information/basic-information*', async route => {
    const answer = await (await route.fetch()).text()
    // The reviver visits each key at any depth, so the two fields are replaced wherever they sit
    // in the answer, and other values pass through unchanged.
    await route.fulfill({ json: JSON.parse(answer, (key, value: unknown) => stored[key as keyof typeof stored] ?? value) as object })
  })
  await openFile(phone, REFUSED_DRUGSTORE)
  for (const [label, value] of [['注册地址', stored.address], ['联系电话', stored.accountName]] as const) {
    // Focus alone must not rewrite the value. If it did, the untouched file would count as
    // changed, and the tap below would submit it instead of asking for a change.
    await phone.top.getByLabel(label).focus()
    expect(await phone.top.getByLabel(label).inputValue()).toBe(value)
  }
  await phone.button('提交审核').tap()
  await said(phone, '请修改信息后提交')
  expect(await platform.requests(SUBMIT)).toEqual([])
})

walk('a clinic has no form without its file, and keeps what was entered when its nature is chosen', async ({ phone, platform }) => {
  // The fault is used up by the first reading, so the retry gets the real file. Until then the
  // button to submit must be missing, not merely disabled.
  await platform.fault({ path: '/query/person/customer-business-information/basic-information', status: 500, times: 1 })
  await openFile(phone, NEW_CLINIC)
  await phone.button('点击重试').waitFor()
  expect(await phone.button('提交审核').count()).toBe(0)
  await phone.button('点击重试').tap()

  const licence = await unfold(phone, '医疗机构执业许可证')
  await fillIn(licence, 'PDY001')
  await (await unfold(phone, '采购人员')).getByLabel('法人或负责人').check()
  await phone.top.getByLabel('经营性质').tap()
  await phone.page.getByRole('button', { name: '营利性', exact: true }).tap()
  await phone.page.getByRole('button', { name: '确定' }).tap()
  await phone.button('提交审核').tap()
  await said(phone, '请上传营业执照照片')

  // Choosing the nature may have redrawn the form, so the block is unfolded again if need be. The
  // number and the picture entered before that choice must both still be there.
  await unfold(phone, '医疗机构执业许可证')
  expect(await licence.getByRole('textbox').inputValue()).toBe('PDY001')
  await licence.getByRole('button', { name: '查看' }).waitFor()
})

walk('two taps send a file once, and after a lost answer the next tap sends it again', async ({ phone, platform }) => {
  await openFile(phone, REFUSED_DRUGSTORE)
  await phone.top.getByLabel('联系人').fill('陈店长')
  // The delay keeps the first request under way while the second tap lands. The platform records
  // the faulted request too, so a length of one proves that the second tap sent nothing, and the
  // body of the failed attempt can be compared with the later one.
  await platform.fault({ path: SUBMIT, status: 502, delay: 600, times: 1 })
  await phone.tapTwice(phone.button('提交审核'))
  await said(phone, '连接失败，请检查你的网络设置。')
  expect(await platform.requests(SUBMIT)).toHaveLength(1)

  await phone.button('提交审核').tap()
  await said(phone, '首营提交成功')
  const [first, second] = await platform.requests(SUBMIT)
  expect(second!.body).toEqual({ ...(first!.body as object), contactsName: '陈店长' })
})

walk('a file whose submission gets no answer can be sent again, with all its pictures', async ({ phone, platform }) => {
  const { page } = phone
  // The clock is replaced before the app is opened for this walk, so that the timer which gives up
  // on the submission can be skipped by fastForward instead of being waited for.
  await page.clock.install()
  await openFile(phone, REFUSED_DRUGSTORE)
  const food = await unfold(phone, '食品经营许可证')
  await food.getByLabel('有', { exact: true }).check()
  await fillIn(food, 'JY13301')
  const picture = await food.locator('img.image').getAttribute('src')

  // The route's handler is the promise's own resolve: it takes the request and neither continues
  // nor answers it, so the request hangs for as long as the walk wants. With times set to 1 the
  // next submission goes through untouched.
  const held = new Promise<Route>(resolve => void page.route(`**${SUBMIT}`, resolve, { times: 1 }))
  await phone.button('提交审核').tap()
  const unanswered = (await held).request().postData()
  await page.clock.fastForward(15_000)
  await said(phone, '连接失败，请检查你的网络设置。')

  // The listener has to be there before the tap, or the request could be gone before anyone waits
  // for it.
  const again = page.waitForRequest(`**${SUBMIT}`)
  await phone.button('提交审核').tap()
  await said(phone, '首营提交成功')
  expect((await again).postData()).toBe(unanswered)
  // The held request didn't reach the platform, so its first record is the second attempt. The
  // picture's src from the form must be found in that body.
  expect(JSON.stringify((await platform.requests(SUBMIT))[0]!.body)).toContain(picture)
})

walk('the refused file of a main store is mended from the wizard, and leaves the list of problems', async ({ phone }) => {
  const { top, page } = phone
  async function openRefused() {
    await top.getByText('待处理问题').tap()
    await top.getByRole('tab', { name: '认证失败' }).tap()
    // The name from the other list must go and 安康大药房 must come before the tab counts as loaded.
    // Without this, the final check that 绿洲诊所 is absent could pass on a list that is still empty.
    await top.getByText('春晖门诊部').waitFor({ state: 'detached' })
    await top.getByText('安康大药房').waitFor()
  }
  await phone.login()
  await openRefused()
  await top.getByText('绿洲诊所').waitFor()
  await phone.button('返回').tap()

  await page.evaluate(() => window._go('ReginsMoreRoom', { searchName: '绿洲诊所' }))
  await top.getByText('绿洲诊所').tap()
  await top.getByText('认证失败').waitFor()
  await phone.button('下一步').tap()
  await top.getByText('认证失败：许可证照片模糊，请重新拍摄后上传').waitFor()
  const licence = await unfold(phone, '医疗机构执业许可证')
  await licence.getByRole('button', { name: '删除' }).tap()
  await photograph(licence)
  await phone.button('提交审核').tap()
  await shows(phone, 'ReginsMoreRoom')
  await top.getByText('上传委托采购人证明材料').waitFor()
  // The last nine characters of the 18 are A20000032, so the text waited for is 浙A20000032.
  await top.getByText(`浙${'91330100MA20000032'.slice(-9)}`).waitFor()

  await phone.button('返回').tap()
  await shows(phone, 'FirstOrderVerify')
  await phone.button('返回').tap()
  await openRefused()
  expect(await top.getByText('绿洲诊所').count()).toBe(0)
})

walk('nothing is entered into a passed customer’s file that turns out to be fixed', async ({ phone }) => {
  const { page, top } = phone
  // With the status held back, the rest of the file can already be shown while it is unknown
  // whether it may be edited. No field may be offered in that time, nor after the reading has
  // failed.
  const held = new Promise<Route>(resolve => void page.route('**/isfirstauthstatus*', resolve))
  await openFile(phone, customerId(1))
  await top.getByText('基本信息').waitFor()
  const read = await held
  expect(await top.getByLabel('联系人').count()).toBe(0)
  await read.abort()
  await phone.button('点击重试').waitFor()
  expect(await top.getByLabel('联系人').count()).toBe(0)
})

async function openMailings(phone: Phone) {
  await phone.login()
  await phone.top.getByText('纸质首营管理').tap()
  await phone.button('编辑信息').first().waitFor()
}

walk('"全选" means the mailings on the server, until one is unticked; a mailing is then added', async ({ phone, platform }) => {
  const { top } = phone
  await openMailings(phone)
  // Without the second page just ten mailings are loaded. 全选 still counts the 23 on the server,
  // but unticking one turns the choice into a list of ids, which can hold loaded mailings alone:
  // 10 - 1 = 9, sent with isAll as 'false'.
  await phone.page.route('**/paper-first-auth-manage/infos?pageIndex=2*', route => route.abort())
  await phone.button('管理').tap()
  await top.getByLabel('全选').check()
  await top.getByText('已选23位顾客').waitFor()
  await top.getByRole('checkbox').first().uncheck()
  await top.getByText('已选9位顾客').waitFor()
  await phone.button('删除').tap()
  await phone.answer('是')
  await said(phone, '删除成功')
  const [deleted] = await platform.requests('/usecase/aftersale/paper-first-auth-manage/del-customer')
  expect(deleted!.body).toEqual({ isAll: 'false', ids: Array(9).fill(expect.any(String)) })

  // The customer's own address needs no districts.
  await platform.fault({ path: '/query/basics/areas/list', status: 500 })
  await phone.button('取消').tap()
  await phone.button('添加客户').tap()
  await top.getByText('康宁诊所', { exact: true }).tap()
  await top.getByLabel('订单销售合同', { exact: true }).check()
  await phone.button('下一步').tap()
  await top.getByLabel('客户收货地址').check()
  await phone.button('确认').tap()
  await shows(phone, 'PaperFirstCamp')
  await top.getByRole('article').first().getByText('康宁诊所', { exact: true }).waitFor()
  await phone.button('返回').tap()
  await shows(phone, 'Home')
})

walk('a deletion whose answer was lost keeps its ticks, also on mailings that came while he was back at the top', async ({ phone }) => {
  const { top, page, button } = phone
  await openMailings(phone)
  let lastPage: Route | undefined
  await page.route('**/paper-first-auth-manage/infos?pageIndex=3*', route => void (lastPage = route), { times: 1 })
  // Each page that loads puts a new article last, so the scrolling is repeated until the request
  // for page 3 has been caught. That page is then let in only after the list is back at its top.
  await expect.poll(async () => {
    await top.getByRole('article').last().scrollIntoViewIfNeeded()
    return lastPage
  }).toBeDefined()
  await top.getByRole('article').first().scrollIntoViewIfNeeded()
  await lastPage!.continue()
  await button('管理').tap()
  await top.getByLabel('全选').check()
  await top.getByRole('checkbox').first().uncheck()
  // All three pages are loaded this time, so unticking one of 23 leaves 22, including mailings
  // that were never scrolled to.
  await top.getByText('已选22位顾客').waitFor()
  await page.route('**/paper-first-auth-manage/del-customer', route => route.abort())
  // Listens for the list being read again after the failed deletion. The count is checked only
  // after that answer, because a fresh list is what could wipe the ticks.
  const again = page.waitForResponse(/infos/)
  await button('删除').tap()
  await phone.answer('是')
  await again
  await page.getByText('连接失败').waitFor()
  await top.getByText('已选22位顾客').waitFor()
})

walk('a mailing is changed, and the list shows it though the answer comes after the steps were left', async ({ phone, platform }) => {
  const { top, page } = phone
  const SET = '/usecase/aftersale/paper-first-auth-manage/set'
  await openMailings(phone)
  await phone.card('南湖街道卫生院').getByRole('button', { name: '编辑信息' }).tap()
  await phone.button('下一步').tap()
  await top.getByLabel('收 货 人').fill('林出纳')
  const held = new Promise<Route>(resolve => void page.route(`**${SET}`, resolve))
  await phone.button('确认').tap()
  const request = await held
  // Leaves the steps one by one while the change is still unanswered. The list is therefore
  // already on show when the request is let go, and has to take up the new name from the late
  // answer.
  for (const screen of ['SetPaperPackageDataType', 'PaperFirstCamp']) {
    await page.goBack()
    await shows(phone, screen)
  }
  await request.continue()
  await top.getByText('林出纳').waitFor()
  expect((await platform.requests(SET))[0]!.body)
    .toMatchObject({ id: expect.any(String), receivingAddressType: '1', receiverPhone: '13700001234', dataType: '2' })
})

async function chooseThreeVarieties(phone: Phone, kind: string) {
  await openMailings(phone)
  await phone.button('+ 临时首营').tap()
  await phone.button(kind).tap()
  await shows(phone, 'AddCustomCamp')
  await phone.top.getByText('惠民诊所').tap()
  for (const place of [0, 1, 2]) await phone.top.getByRole('checkbox').nth(place).check()
  await phone.top.getByText('已选中品种数（3）').waitFor()
  await phone.button('下一步').tap()
}

async function applyOnPaper(phone: Phone) {
  const { top, page } = phone
  await chooseThreeVarieties(phone, '申请纸质首营')
  await top.getByText('¥27.00').waitFor()
  await top.getByLabel('收 货 人').fill('何会计')
  await top.getByLabel('手机号码').fill('13700001234')
  await top.getByLabel('详细地址').fill('东单北大街 3号')
  await top.getByLabel('选择地区').tap()
  // The districts have to be there before the picker is confirmed, since the confirmation takes
  // what it shows.
  await page.getByText('东城区').waitFor()
  await page.getByRole('button', { name: '确认', exact: true }).tap()
  await phone.button('去提交').tap()
  await phone.topInFrame.getByText('应付金额').waitFor()
}

/**
 * One step back from the list must lead to the mailings. This proves that neither the steps of the
 * application nor the cashier are left in the history behind it.
 */
async function endsOnTheList(phone: Phone, status: string) {
  await shows(phone, 'TemporaryFirstCamp')
  await phone.card('惠民诊所').getByText(status, { exact: true }).waitFor()
  await phone.button('返回').tap()
  await shows(phone, 'PaperFirstCamp')
}

walk('paper documents are applied for and paid', async ({ phone, platform }) => {
  const { topInFrame } = phone
  await applyOnPaper(phone)
  // The address was typed with a blank before 3号 and must be sent without it.
  expect((await platform.requests(APPLY))[0]!.body).toMatchObject({ amount: '27.00', applyType: '0', areaFullName: '东单北大街3号' })

  await payByAlipay(phone)
  await topInFrame.getByRole('button', { name: '返回临时首营列表' }).tap()
  await endsOnTheList(phone, '待处理')
})

walk('an application whose answer was lost goes again only when the salesman insists', async ({ phone, platform }) => {
  await chooseThreeVarieties(phone, '申请电子首营')
  await phone.button('按商品打包').tap()
  await phone.top.getByLabel('生产厂家资料').check()
  await platform.fault({ path: APPLY, status: 502 })
  await phone.button('资料下载').tap()
  await phone.page.getByText('可能已经提交').waitFor()
  // Each tap raises the question again. 取消 must send nothing and 确认 must send once, so two
  // requests are recorded in the end: the one whose answer was lost and the one he insisted on.
  for (const answer of ['取消', '确认']) {
    await phone.button('资料下载').tap()
    await phone.answer(answer)
  }
  await said(phone, '提交成功')
  expect(await platform.requests(APPLY)).toHaveLength(2)
})

walk.for(['key', 'arrow'])('the cashier that is left by its back %s leads to the list too', async (way, { phone }) => {
  await applyOnPaper(phone)
  // The key is the browser's own history; the arrow is a button inside the cashier's frame.
  // Nothing has been paid on either way, so the application must be listed as 待支付.
  await (way === 'key' ? phone.page.goBack() : phone.topInFrame.getByRole('button', { name: '返回' }).tap())
  await endsOnTheList(phone, '待支付')
})

walk('electronic documents end with their link, and a paid application is cancelled on its detail', async ({ phone, platform }) => {
  const { top, page } = phone
  await chooseThreeVarieties(phone, '申请电子首营')
  await phone.button('按商品打包').tap()
  await top.getByLabel('生产厂家资料').check()
  await phone.button('资料下载').tap()
  await page.getByRole('button', { name: '分享链接到微信' }).tap()
  await said(phone, '请在手机上分享')
  await page.getByRole('button', { name: '关闭' }).tap()
  await shows(phone, 'TemporaryFirstCamp')
  await top.getByText('惠民诊所').waitFor()
  expect((await platform.requests(APPLY))[0]!.body).toMatchObject({ applyType: '1', amount: '0', areaId: '0', packageWay: '1', packageDataTypes: ['生产厂家资料'] })

  await top.getByText('待处理', { exact: true }).tap()
  await top.getByText('支付信息').waitFor()
  await phone.button('取消申请').tap()
  await phone.answer('确认')
  await top.getByText('退款处理中').waitFor()
  await page.goBack()
  await shows(phone, 'TemporaryFirstCamp')
  await top.getByText('待处理', { exact: true }).waitFor({ state: 'detached' })
})

walk.for(['list', 'detail'])('an application that is cancelled on its %s can’t be paid while it is read anew', async (place, { phone }) => {
  const { top, page, button } = phone
  await openMailings(phone)
  await button('+ 临时首营').tap()
  await button('去支付').first().waitFor()
  if (place === 'detail') {
    await top.getByText('待支付', { exact: true }).first().tap()
    await top.getByText('费用信息').waitFor()
  }
  // A handler that does nothing leaves the readings unanswered for good. It is set after the
  // screen has loaded, so the walk stays in the moment between the cancellation and the fresh
  // data, when the old buttons must be dead.
  await page.route('**/query/aftersale/papertempfirstauth/**', () => {})
  await button('取消申请').first().tap()
  await phone.answer('确认')
  await expect.poll(() => isDead(button(/去支付|取消申请/).first())).toBe(true)
})

walk('a deleted mailing leaves at once, however slow the list is', async ({ phone }) => {
  await openMailings(phone)
  await phone.button('管理').tap()
  await phone.top.getByRole('checkbox', { name: /南湖街道卫生院/ }).check()
  // The list gets no answer from here on, so the card can disappear only through the deletion's
  // own success.
  await phone.page.route('**/paper-first-auth-manage/infos*', () => {})
  await phone.button('删除').tap()
  await phone.answer('是')
  await said(phone, '删除成功')
  expect(await phone.card('南湖街道卫生院').count()).toBe(0)
})

/** Changes what was sent after its answer was lost; the form stays at the late success, and sends that too at the next tap. */
async function typesOn(phone: Phone, { path, label, send }: { path: string; label: string; send: string }) {
  await phone.top.getByLabel(label).fill('林出')
  const held = new Promise<Route>(resolve => void phone.page.route(`**${path}`, resolve, { times: 1 }))
  await phone.button(send).tap()
  const request = await held
  // No clock is moved forward here: the app has to give up on the held request by itself. The
  // field is changed only after that, and before the request is let go, so the success that
  // follows belongs to the older text.
  await phone.page.getByText('连接失败').waitFor()
  await phone.top.getByLabel(label).fill('林出纳')
  await request.continue()
  await phone.page.getByText('之后如有修改，尚未提交').waitFor()
  await phone.button(send).tap()
}

walk('a late success keeps the file that he has changed since', async ({ phone, platform }) => {
  await openFile(phone, REFUSED_DRUGSTORE)
  await typesOn(phone, { path: SUBMIT, label: '联系人', send: '提交审核' })
  await shows(phone, 'Home')
  // Index 0 is the held request, which did arrive in the end; index 1 is the tap after it, with
  // the name as changed.
  expect((await platform.requests(SUBMIT))[1]!.body).toMatchObject({ contactsName: '林出纳' })
})

walk('a late success keeps the mailing address that he has changed since', async ({ phone }) => {
  await openMailings(phone)
  await phone.card('南湖街道卫生院').getByRole('button', { name: '编辑信息' }).tap()
  await phone.button('下一步').tap()
  await typesOn(phone, { path: '/paper-first-auth-manage/set', label: '收 货 人', send: '确认' })
  await shows(phone, 'PaperFirstCamp')
  await phone.top.getByText('林出纳').waitFor()
})
