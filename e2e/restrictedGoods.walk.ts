/*
 * Plays a salesman's work with special drugs through the app's screens: choosing a customer,
 * filling an intention order, handing in letters, receipts and filings, and looking up a trace
 * code. `phone` taps and reads the screen, while `platform` injects faults and delays and lists
 * the requests it received. A fault is set before the step that runs into it, so that the same
 * walk sees both the failure and the recovery. Request lists are compared whole, so a surplus
 * request from a double tap fails a walk just as a missing one does.
 */
import { expect } from 'vitest'
import { customerId } from '../platform/stores/customers'
import { goodsNamed } from '../platform/stores/goods'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { PIXEL } from './phone'
import { pickPhoto } from './steps'
import { walk, type Phone } from './walk'

const ORDERS = '/query/order/order/customer-specialdrugs-orders'
const QUANTITY = '/usecase/order/salesman-shoppingcart/special-drugs-shopping-carts'
const LETTER = '/usecase/person/customer-proxy-statement/submit-audit'
const FILING = '/usecase/commodity/customer-commodity-purchase/submit-audit'
const TRACE = '/query/order/TraceCode/find-by-captcha'

/**
 * `exact` matters because `getByText` otherwise matches any text that contains the entry's words,
 * and a tap on two matches throws.
 */
async function enter(phone: Phone, entry: string) {
  await phone.login()
  await phone.top.getByText(entry, { exact: true }).tap()
}

/**
 * Ends on the list of found customers and returns a locator, not an element. It is looked up
 * afresh at each use, so a walk can leave the list, come back and go on using it.
 */
async function findCustomer(phone: Phone, name: string) {
  await enter(phone, '含特制剂业务')
  await phone.button('立即填报').tap()
  await phone.top.getByRole('searchbox').fill(name)
  await phone.top.getByRole('searchbox').press('Enter')
  return phone.card(name).first()
}

walk('overdue receipts keep a customer from the cart, as does a check that fails', async ({ phone, platform }) => {
  const order = phone.button('提交意向单', await findCustomer(phone, '杭州明德医院'))
  // One failure only: the first tap ends in the connection message, and the second gets a real
  // answer, which brings up the question about overdue receipts.
  await platform.fault({ path: '/query/order/order/is-no-receipt', status: 500, times: 1 })
  await order.tap()
  await phone.page.getByText('连接失败').waitFor()
  await order.tap()
  await phone.answer('去查看')
  await phone.button('已筛选').waitFor()
  await phone.button('修改回执单').waitFor()
  expect(await platform.requests(ORDERS)).toMatchObject([{ query: { ReturnReceiptStatus: ['4', '1', '3'] } }])
  // Read after both taps, this shows that neither the failed check nor the overdue receipts let
  // the cart load its goods.
  expect(await platform.requests('/query/commodity/psychiatric-anesthesia-commodities')).toEqual([])
})

walk('an intention order goes from the minimum to the list, and counts against the cap', async ({ phone, platform }) => {
  const { page, top, button, card } = phone
  await button('提交意向单', await findCustomer(phone, '康宁诊所')).tap()
  const drug = card('氨酚待因片')
  // The delay keeps the first request open while the second tap of the pair arrives, which is when
  // a doubled order could slip through.
  await platform.fault({ path: QUANTITY, delay: 500, times: 1 })
  await phone.tapTwice(drug.getByLabel('增加'))
  await drug.getByLabel('减少').tap()
  // At zero the quantity field disappears. Waiting for that makes sure the minus has taken effect
  // before the plus is tapped again.
  await drug.getByLabel('数量').waitFor({ state: 'detached' })
  await drug.getByLabel('增加').tap()
  await drug.getByLabel('数量').tap()
  // `countNew` is the resulting quantity, not the difference: the double tap gives one '10', the
  // minus gives '0', and the next plus gives '10' again. A second request from the double tap
  // would make four entries.
  expect(await platform.requests(QUANTITY)).toMatchObject(['10', '0', '10'].map(countNew => ({ body: { countNew, isStep: 'true', operation: '10' } })))
  await top.getByPlaceholder('请输入数量').fill('40')
  await button('确定').tap()
  await drug.getByText('该药品已达到当日拟采上限').waitFor()
  expect(await drug.getByLabel('增加').isDisabled()).toBe(true)

  await drug.getByRole('checkbox').check()
  await button('结算(40)').tap()
  // The invoice row may still read 请选择 at first. The order is confirmed once something else stands
  // there.
  await button(/^发票/).filter({ hasNotText: '请选择' }).waitFor()
  await button('确认订单').tap()
  await top.getByText('意向单已提交成功，请尽快让客户转帐').waitFor()
  await page.goBack()
  // The subtotal of zero shows that the 40 ordered have left the cart, while the cap message below
  // shows that they still count for the day.
  await drug.getByText('小计：¥0.00').waitFor()
  await drug.getByText('该药品已达到当日拟采上限').waitFor()
  await top.getByLabel('返回').tap()
  await top.getByText('选择的客户').waitFor()
  await top.getByLabel('返回').tap()
  await button('查看意向单').tap()
  await card('康宁诊所').getByText('待认款').waitFor()
})

walk("what is left out of an intention order stays out after a look at it, and what is added on a drug's own page is ticked", async ({ phone }) => {
  const { page, button, card } = phone
  // The function's source text is put into the page and called there, so it cannot use anything
  // from this module's scope. An init script takes effect from the next load on, hence the reload.
  await page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await page.reload()
  await button('提交意向单', await findCustomer(phone, '康宁诊所')).tap()
  const [kept, added] = [card('氨酚待因片'), card('洛芬待因缓释片')]
  await kept.getByLabel('增加').tap()
  await kept.getByRole('checkbox').check()
  await kept.getByRole('checkbox').uncheck()
  await kept.getByRole('link').tap()
  await phone.top.getByLabel('返回').tap()
  // The drug still has its quantity, but opening its page and returning must not tick it again.
  await button('结算(0)').waitFor()

  await added.getByRole('link').tap()
  await button('加入意向单').tap()
  await button('确定').tap()
  // The back key is fired after the dialog has closed, so that it acts on the drug's page and not
  // on the dialog.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.evaluate(() => (window.phoneShell as RecordingShell).fire('keyback'))
  // 5 is the added drug alone. Had the unticked one come back with its 10, the button would read
  // 15.
  await button('结算(5)').waitFor()
  expect(await kept.getByRole('checkbox').isChecked()).toBe(false)
})

walk("a large sum leaves the cart's foot as high as it was on a narrow phone", async ({ phone }) => {
  const { page, top, button, card } = phone
  await page.setViewportSize({ width: 360, height: 640 })
  await page.route('**/psychiatric-anesthesia-commodities*', async route => {
    // The reviver visits each field at any depth, so every `buyCount` becomes 9,000 and the rest
    // of the platform's real answer stays as it was.
    const answer = await (await route.fetch()).text()
    await route.fulfill({ json: JSON.parse(answer, (field, value: unknown) => (field === 'buyCount' ? 9_000 : value)) })
  })
  await button('提交意向单', await findCustomer(phone, '康宁诊所')).tap()
  await card('氨酚待因片').waitFor()
  // A function, so that the foot is measured anew at each call. The box holds position as well as
  // size, so a shift fails the comparison too.
  const foot = () => top.locator('footer', { hasText: '全选' }).boundingBox()
  const large = await foot()
  // The goods arrive ticked here, so this tap unticks them: the foot is measured once with the
  // large sum and once with 结算(0).
  await top.getByText('全选').tap()
  await button('结算(0)').waitFor()
  expect(await foot()).toEqual(large)
})

walk('a refused intention order leads back to the cart, and leaves no confirmation behind it', async ({ phone, platform }) => {
  const { top, button, card } = phone
  await button('提交意向单', await findCustomer(phone, '康宁诊所')).tap()
  await card('氨酚待因片').getByLabel('增加').tap()
  // The field shows that the drug has its quantity. Tapping 全选 earlier could find nothing to
  // select.
  await card('氨酚待因片').getByLabel('数量').waitFor()
  await top.getByText('全选').tap()
  await button('结算(10)').waitFor()
  // The tap has selected the 10 pieces, yet the box for all goods stays unticked.
  expect(await top.getByLabel('全选').isChecked()).toBe(false)
  await button('结算(10)').tap()
  await button(/^发票/).filter({ hasNotText: '请选择' }).waitFor()
  await platform.fault({ path: '/usecase/order/submit', code: 80020 })
  await button('确认订单').tap()
  await phone.answer('返回购物车')
  await button('结算(10)').waitFor()
  // A single step back from the cart must reach the choice of customer. A confirmation left in the
  // history would turn up here instead.
  await top.getByLabel('返回').tap()
  await top.getByText('选择的客户').waitFor()
})

walk('a rejected letter goes again only with a change, and the customer list follows by the back key', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const customer = await findCustomer(phone, '城东社区卫生服务站')
  await platform.fault({ path: '/query/person/customer-proxy-statement/details', status: 500, times: 1 })
  await customer.getByText('重新提交').tap()
  await button('点击重试').tap()
  // Nothing has been changed yet, so this submission is refused on the screen.
  await button('提交审核').tap()
  await page.getByText('请重新填写数据').waitFor()
  await top.getByLabel('身份证号').fill('110101 19900307 123X')
  await pickPhoto(button('添加照片'))
  // Two buttons bear this name in the end, and `waitFor` throws on a locator with two matches, so
  // the count is polled.
  await expect.poll(() => button('查看第2张图片').count()).toBe(2)
  await phone.tapTwice(button('提交审核'))
  await top.getByText('后台质管人员会尽快为您审核，请耐心等待').waitFor()
  // A single entry proves two things: the unchanged letter was not sent, and the double tap sent
  // the changed one once. The number typed with spaces arrives without them.
  expect(await platform.requests(LETTER)).toMatchObject([
    { body: { id: expect.any(String), idCard: '11010119900307123X', startDate: expect.stringMatching(/^[\d-]{10}$/) } },
  ])
  await page.goBack()
  await customer.getByText('委托书正在审核中').tap()
  await phone.card('委托效期').getByText('审核中').tap()
  await top.getByText('审批结果：审核中').waitFor()
  expect(await button('重新提交').count()).toBe(0)
})

walk('a receipt keeps its photos through a pull, goes once, and shows on list and order', async ({ phone, platform }) => {
  const { top, button } = phone
  await enter(phone, '含特制剂业务')
  await button('查看意向单').tap()
  await button('上传回执单').tap()
  for (const place of [1, 2]) {
    await pickPhoto(button('添加照片'))
    await button(`查看第${place}张图片`).waitFor()
  }
  await top.getByText('当前客户').scrollIntoViewIfNeeded()
  await phone.pullDown()
  // One read comes from opening the form and one from the pull. The photos picked before must
  // outlast the second.
  await expect.poll(() => platform.requests('/query/person/customer-return-receipt/detail')).toHaveLength(2)
  await phone.tapTwice(button('提交'))
  const order = phone.card('待发货')
  await button('回执单审核中', order).waitFor()
  expect(await platform.requests('/usecase/person/customer-return-receipt/create')).toMatchObject([{ body: { returnReceiptImages: { length: 2 } } }])
  await order.getByText('报单时间').tap()
  await top.getByText('意向单详情').waitFor()
  await button('回执单审核中').waitFor()

  // Another phone may have changed what was looked at.
  const asked = await platform.requests(ORDERS)
  await top.getByLabel('返回').tap()
  // The screen's earlier reads are counted first, so this asks for exactly one more after the
  // return.
  await expect.poll(() => platform.requests(ORDERS)).toHaveLength(asked.length + 1)
})

walk('a filing that begins in the frame takes further goods and a long-term licence along', async ({ phone, platform }) => {
  const { top, topInFrame, button, card } = phone
  const names = ['复方甘草片', '氨酚伪麻片', '消咳宁片']
  await enter(phone, '申购备案')
  await topInFrame.getByText('益民大药房').tap()
  for (const name of names.slice(0, 2)) await topInFrame.locator('label', { hasText: name }).tap()
  // The form outside the frame meets this failure on opening, which is why 点击重试 is tapped before
  // anything is filled in.
  await platform.fault({ path: '/query/person/customer/customer-by-id', status: 500, times: 1 })
  await button('提交审核', topInFrame).tap()
  await phone.frameIsGone()
  await button('点击重试').tap()

  await button('提交审核').tap()
  await phone.page.getByText('请上传门店门头照').waitFor()
  await pickPhoto(button('添加照片'))
  await button('查看第1张图片').waitFor()
  await card('药品经营许可证').getByLabel('长期').check()
  await top.locator('label', { hasText: names[2] }).tap()
  await button('提交审核').tap()
  await button('查看审核结果').tap()
  await card('已提交申请的商品').getByText(names[2]!).waitFor()
  // The goods keep the order of choice: two from the frame, then the third added outside it.
  // Ticking 长期 is sent as the expiry day 2999-12-31.
  expect(await platform.requests(FILING)).toMatchObject([{
    body: {
      commodityIds: names.map(name => goodsNamed(name).id),
      purchaseCertificates: [{ certificateType: '7' }, { certificateType: '6', certificateExpiryDay: '2999-12-31' }],
    },
  }])
})

walk('a filing from a card goes without a location, and the card is under review', async ({ phone, platform }) => {
  const { page, top, button } = phone
  // The overrides follow the shell's creation, as they replace two of its methods: any request
  // that includes location is refused, and the camera returns one small picture at once.
  await page.addInitScript(`window.phoneShell = (${recordingShell})()
    phoneShell.requestPermissions = async kinds => !kinds.includes('location')
    phoneShell.takePicture = async () => 'data:image/png;base64,${PIXEL.toString('base64')}'`)
  await page.reload()
  await phone.login()
  // The id is passed as an argument because a function given to `evaluate` runs in the page and
  // cannot see this module's variables.
  await page.evaluate(CustomerId => window._go('ProductList', { CustomerId, keyword: '复方甘草片' }), customerId(1))
  const card = phone.card('复方甘草片')
  await button('备案申请', card).tap()
  await button('添加照片').tap()
  await button('查看第1张图片').waitFor()
  await button('提交审核').tap()
  await top.getByText('平台会尽快为您审核，请耐心等待').waitFor()
  await top.getByLabel('返回').tap()
  await button('审核中', card).waitFor()
  expect(await platform.requests(FILING)).toMatchObject([{ body: { gpsAddress: '' } }])
})

walk('a trace code is looked up behind a captcha that the server has really accepted', async ({ phone, platform }) => {
  const { frame, topInFrame } = phone
  const code = topInFrame.getByPlaceholder('手动输入药盒上的20位追溯码')
  const confirm = () => phone.button('确认', frame).tap()
  await enter(phone, '追溯查询')
  await frame.getByAltText('验证码').waitFor()
  await frame.getByPlaceholder('输入验证码').fill('2468')
  await platform.fault({ path: TRACE, status: 503, times: 1 })
  await confirm()
  await frame.getByText('连接失败').waitFor()
  // A captcha whose check ended in an error must not be stored as accepted.
  expect(await phone.page.evaluate(() => localStorage.getItem('symCaptcha'))).toBeNull()
  await confirm()
  await frame.getByText('验证成功，请继续查询').waitFor()

  await code.fill('8100000690000000000')
  await phone.button('查询', topInFrame).tap()
  await frame.getByText('追溯码位数不够').waitFor()
  // Both requests come from the two confirmations. The code of 19 digits is turned down without
  // asking the server.
  expect(await platform.requests(TRACE)).toHaveLength(2)

  await code.focus()
  await code.press('End')
  // Typed key by key, so that the field handles each digit. The '1' completes the 20 digits, the
  // '9' is dropped, and the value is shown in groups of five.
  await code.pressSequentially('19')
  expect(await code.inputValue()).toBe('81000 00690 00000 00001')
  // This 412 makes the app ask for a new captcha, the second. The wrong entry that follows brings
  // the third.
  await platform.fault({ path: TRACE, status: 412, times: 1 })
  await phone.button('查询', topInFrame).tap()
  await expect.poll(() => platform.requests('/query/person/customer-register/captcha')).toHaveLength(2)
  await frame.getByPlaceholder('输入验证码').fill('1357')
  await confirm()
  await frame.getByText('验证码有误，请重新输入').waitFor()
  await expect.poll(() => platform.requests('/query/person/customer-register/captcha')).toHaveLength(3)
  await frame.getByPlaceholder('输入验证码').fill('2468')
  await platform.fault({ path: TRACE, status: 503, times: 1 })
  await confirm()
  await frame.getByText('连接失败').waitFor()
  // The query is tapped without confirming the captcha again, although the last confirmation ended
  // in a connection error.
  await phone.button('查询', topInFrame).tap()
  await topInFrame.getByText('感冒灵颗粒').waitFor()
  await topInFrame.locator('.bars rect').first().waitFor({ state: 'attached' })

  expect(await phone.page.evaluate(() => localStorage.getItem('symCaptcha'))).toContain('2468')
  // `frames()[0]` is the page itself, so this reloads the frame alone.
  await phone.page.frames()[1]!.evaluate(() => location.reload())
  await code.waitFor()
})
