/*
 * Follows an invoice through its life: applying from an order, correcting a refused application,
 * asking for a wrong invoice again, and choosing title and unit while an order is confirmed. The
 * screens are driven as a user would, and then the bodies that reached the platform are compared,
 * which shows both what was sent and how often. Many walks lose, delay or fail one answer, since
 * the rule under test is that nothing typed is lost and nothing is sent twice unnoticed. A
 * toMatchObject on a list also checks its length, so one entry means one request.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { orderId } from '../platform/orders/seeds'
import { customerId } from '../platform/stores/customers'
import { isDead, typeInVain } from './steps'
import { walk, type Phone } from './walk'

const APPLY = '/usecase/aftersale/orderinvoice/apply-orderinvoice'
const INVOICES = '/query/aftersale/orderinvoice/search-for-order-invoice'
const TITLES = '/query/aftersale/orderinvoice/search-coustomer-orderinvoiceinfo'
const SAVE = '/usecase/aftersale/orderinvoice/set-coustomer-orderinvoiceinfo'
const SUBMIT = '/usecase/order/submit'
const REISSUE = '/api_aftersale/OrderInvoice/ReInvoice'

const MAY_BE_DONE = '连接失败，可能已经提交，请先确认结果'

const HEAD_OFFICE = customerId(8)
const BRANCH = customerId(9)

/**
 * Polled, because a field can be on the screen before its stored value has been filled in.
 */
const shows = (field: Locator, text: string) => expect.poll(() => field.inputValue()).toBe(text)

/**
 * Opens the invoice screen directly with the few fields of an order that it is given here. Without
 * invoiceCustomerId the order is invoiced to its own customer; with it, to another unit such as
 * the head office.
 */
async function showInvoices(phone: Phone, order: number, customer: number, invoiceCustomerId?: string) {
  await phone.login()
  await phone.page.evaluate(item => window._go('lookInvoiceInfo', { item }), { id: orderId(order), customerId: customerId(customer), invoiceCustomerId })
}

/**
 * fill() leaves the focus in the field. The blur is what a user does by moving on, and the notice
 * about a title that differs from the name is awaited after it.
 */
async function retype(field: Locator, text: string) {
  await field.fill(text)
  await field.blur()
}

walk('an order of 499.99 gets no VAT invoice, and its plain one is applied for once', async ({ phone, platform }) => {
  const { page, frame, topInFrame: top } = phone
  await phone.login()
  await page.evaluate(Id => window.$openNewSys('/MyOrder', { Id }), customerId(30))
  const card = phone.card('499.99', top)
  await phone.button('申请开票', card).tap()
  await top.getByRole('tab', { name: '增值税专用发票' }).tap()
  await phone.button('提交申请', top).tap()
  await phone.button('是', frame).tap()
  await frame.getByText('商品实付金额小于500，请申请普通发票').waitFor()
  await top.getByRole('tab', { name: '普通发票', selected: true }).waitFor()
  // The amount lies one cent below 500, so the refusal comes before anything is sent, and the
  // sheet turns to the plain invoice by itself.
  expect(await platform.requests(APPLY)).toEqual([])

  // The history lies over the sheet, and leaves it as it is.
  await phone.button('修改记录', top).tap()
  await top.getByText('提交人：李晓梅').waitFor()
  await phone.button('返回', top).tap()

  await phone.button('提交申请', top).tap()
  // A trial waits until the button can be tapped but does not tap, so that both taps of the next
  // line fall on a dialog that is ready.
  await phone.button('是', frame).tap({ trial: true })
  await phone.tapTwice(phone.button('是', frame))
  await phone.button('开票中', card).waitFor()
  expect((await platform.requests(APPLY)).map(({ body }) => body))
    .toMatchObject([{ orderId: orderId(28), invoiceType: 1, isUpdate: false, makeInvoiceType: 2 }])
})

walk('a refused application is corrected, and what was typed outlives a lost answer', async ({ phone, platform }) => {
  const { page, top } = phone
  await showInvoices(phone, 9, 21)
  await phone.button('立即修改').tap()
  await top.getByText('驳回意见:纳税人识别号与营业执照不一致').waitFor()
  await top.getByLabel('纳税人识别号').fill('91330106MA27X0AB1C')
  // The blank is dropped on the way: 0571 8800-1234 is sent as 05718800-1234, with its hyphen.
  await top.getByLabel('电话').fill('0571 8800-1234')

  // After a 502 nobody knows whether the application was taken. The form therefore has to keep its
  // values and must not report a plain failure.
  await platform.fault({ path: APPLY, status: 502 })
  await phone.button('提交申请').tap()
  await phone.answer('是')
  await page.getByText(MAY_BE_DONE).waitFor()
  await shows(top.getByLabel('纳税人识别号'), '91330106MA27X0AB1C')

  await phone.button('提交申请').tap()
  await phone.answer('是')
  // A second attempt after an unclear one asks first, and goes out only when that is confirmed.
  // The request compared below is the second, hence the index 1.
  await page.getByText('上次提交可能已经成功').waitFor()
  await phone.answer('确认')
  await page.getByText('开票申请已提交,请耐心等待平台审核').waitFor()
  await top.getByText('开票信息').waitFor({ state: 'detached' })
  expect((await platform.requests(APPLY))[1]?.body).toMatchObject({ taxpayerNo: '91330106MA27X0AB1C', phone: '05718800-1234', isUpdate: 'true' })
})

walk('a pasted number loses its blanks, and nothing can be typed while it is on its way', async ({ phone, platform }) => {
  const { page, top } = phone
  await showInvoices(phone, 9, 21)
  await phone.button('立即修改').tap()
  await top.getByLabel('纳税人识别号').fill('91330106 MA27X0AB1C ')
  await platform.fault({ path: APPLY, delay: 7_000 })
  await phone.button('提交申请').tap()
  await phone.answer('是')
  // The mask ends before the answer.
  await top.getByLabel('电话').tap()
  await page.getByText('正在提交，请稍候').waitFor()
  await typeInVain(top.getByLabel('电话'))
  await top.getByText('开票信息').waitFor({ state: 'detached' })
  // The phone is still the stored one, so what was typed during the wait got neither into the
  // field's value nor into the request.
  expect((await platform.requests(APPLY)).map(({ body }) => body)).toMatchObject([{ taxpayerNo: '91330106MA27X0AB1C', phone: '13900000021' }])
})

walk('a refused application is corrected though its invoices can’t be read, and the order’s button follows', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(id => window._go('OrderDetails', { id }), orderId(9))
  // Only the list of invoices fails. The reason for the refusal and the way to the form must not
  // depend on it.
  await platform.fault({ path: INVOICES, status: 500, times: 1 })
  await phone.button('驳回修改').tap()
  await phone.button('点击重试').waitFor()
  await top.getByText('纳税人识别号与营业执照不一致').waitFor()
  await phone.button('立即修改').tap()
  await top.getByText('驳回意见:纳税人识别号与营业执照不一致').waitFor()
  await top.getByLabel('纳税人识别号').fill('91330106MA27X0AB1C')
  await phone.button('提交申请').tap()
  await phone.answer('是')
  // This button belongs to the order below, which was opened before the application: it has to
  // change from 驳回修改 without being opened anew.
  await phone.button('开票中').waitFor()
})

walk('a stored phone that is longer than what may be typed is sent whole', async ({ phone, platform }) => {
  const stored = '0571-88001234-801'
  await phone.page.route('**/query/aftersale/orderinvoice/**', async route => {
    const answer = await (await route.fetch()).text()
    // The reviver visits each key at any depth, so a phone is replaced wherever the answers of
    // these queries carry one. The number has 17 characters and must come back uncut.
    await route.fulfill({ json: JSON.parse(answer, (key, value: unknown) => (key === 'phone' ? stored : value)) as object })
  })
  await showInvoices(phone, 9, 21)
  await phone.button('立即修改').tap()
  await shows(phone.top.getByLabel('电话'), stored)
  await phone.button('提交申请').tap()
  await phone.answer('是')
  await expect.poll(async () => (await platform.requests(APPLY))[0]?.body).toMatchObject({ phone: stored })
})

walk("an order that is invoiced to its head office is applied for with that one's title, locked", async ({ phone }) => {
  const { page, top } = phone
  // The order belongs to customer 2 but is invoiced to the head office, so the title has to come
  // from the latter.
  await showInvoices(phone, 44, 2, HEAD_OFFICE)
  await phone.button('立即修改').tap()
  await shows(top.getByLabel('发票抬头'), '仁济连锁总部')
  expect(await top.getByLabel('发票抬头').isDisabled()).toBe(true)

  // The server takes the application, and its answer is lost.
  await phone.loseAnswers(APPLY)
  await phone.button('提交申请').tap()
  await phone.answer('是')
  await page.getByText(MAY_BE_DONE).waitFor()
  await phone.button('关闭').tap()
  // The form only knew of a lost answer. The status behind it shows what the server really holds.
  await top.getByText('申请中').waitFor()
})

walk('a wrong invoice is asked for again, after a notice about a title that is not the name', async ({ phone, platform }) => {
  const { page, top } = phone
  await showInvoices(phone, 30, 9, HEAD_OFFICE)
  await phone.button('发票有误，重开发票').tap()
  await retype(top.getByLabel('开票抬头'), '仁济大药房（文二路店）')
  await top.getByText('检测到您发票抬头与门店名称不一致').waitFor()
  await phone.button('取消修改').tap()
  // Calling off the change puts back the name of the branch; the two titles differ in a single
  // character.
  await shows(top.getByLabel('开票抬头'), '仁济大药房（文三路店）')

  await top.getByLabel('纳税人识别号').fill('0000000')
  await phone.button('提交').tap()
  await page.getByText('请完善或正确填写纳税人识别号').waitFor()
  await top.getByLabel('纳税人识别号').fill('91330106MA27X0AB1C')
  // The request for a new invoice goes through, but the list read after it fails. Until it is read
  // again the old state is on the screen, and the button must not start a second request.
  await platform.fault({ path: INVOICES, status: 500 })
  await phone.button('提交').tap()
  await phone.button('点击重试').waitFor()
  expect(await isDead(phone.button('发票有误，重开发票'))).toBe(true)
  await phone.button('点击重试').tap()
  await phone.button('审核中').waitFor()
  expect(await phone.button('发票有误，重开发票').isDisabled()).toBe(true)
  // One entry only: the number of seven zeros was stopped in the form and never reached the
  // platform.
  expect((await platform.requests(REISSUE)).map(({ body }) => body))
    .toMatchObject([{ OrderId: orderId(30), IdentificationNo: '91330106MA27X0AB1C', OrderInvoiceTitleType: '1' }])
})

walk("in the confirmation, the titles of a unit that was left never show under the next", async ({ phone, platform }) => {
  const { page, top } = phone
  // Runs from the choice of a unit to its plain invoice sheet, where the titles are asked for.
  const chooseUnit = async (name: string) => {
    await top.getByRole('radio', { name }).tap()
    await phone.button('确定').tap()
    await phone.button(/^发票/).tap()
    await top.getByRole('tab', { name: '普通发票' }).tap()
  }
  await phone.login()
  await page.evaluate(customerId => window._go('Cart', { customerId }), BRANCH)
  await top.getByText('感冒灵颗粒').first().waitFor()
  await phone.button(/^结算/).tap()

  // The resolver is taken out of the promise so that the walk can choose the moment. It starts as
  // an empty function because TypeScript does not see that the callback assigns it at once.
  let release = () => {}
  const held = new Promise<void>(resolve => (release = resolve))
  // The unit's id is part of the pattern, so only the head office's titles are held; those of the
  // branch arrive meanwhile.
  await page.route(`**${TITLES}?*${HEAD_OFFICE}*`, route => held.then(() => route.continue()))
  await chooseUnit('仁济连锁总部')
  // Without the titles there is nothing to save yet.
  expect(await phone.button('保存').isDisabled()).toBe(true)
  await phone.button('关闭').tap()
  await phone.button(/^开票单位/).tap()
  await chooseUnit('文三路店')
  const title = top.getByLabel('发票抬头')
  await shows(title, '仁济大药房（文三路店）')
  const late = page.waitForResponse(`**${TITLES}?*${HEAD_OFFICE}*`)
  release()
  // finished() waits for the whole body, so the late titles have arrived before the field is
  // touched again.
  await (await late).finished()

  await retype(title, '仁济大药房（文二路店）')
  await top.getByText('检测到您发票抬头与门店名称不一致').waitFor()
  await phone.button('取消修改').tap()
  // Were the late titles taken for the current unit, calling off would bring back the head
  // office's name here.
  await shows(title, '仁济大药房（文三路店）')
  await top.getByLabel('开户银行').fill('杭州银行')
  // "去支付" lies under it.
  await phone.tapTwice(phone.button('保存'), 300)
  await phone.button(/^发票\s*普通发票/).waitFor()
  expect(await platform.requests(SUBMIT)).toEqual([])
  expect((await platform.requests(SAVE)).map(({ body }) => body)).toMatchObject([
    { customerId: BRANCH, companyName: '仁济大药房（文三路店）', bankOfDeposit: '杭州银行', isUpdate: 'true' },
  ])

  // Set only now, after the check that the double tap on 保存 did not also submit the order.
  await page.route('**/order/submit', route => route.fulfill({ json: { success: false, code: 10099, msg: '税号与抬头不符' } }))
  await phone.button('去支付').tap()
  await top.getByText('错误原因：税号与抬头不符').waitFor()
})
