/*
 * Drives the reprinting and mailing of outbound bills, the tracking of deliveries and the keeping
 * of addresses through the screens, as a user would tap them. Most of the reprint walks start in
 * the hub inside the sub-app's frame, which openHub reaches, and go on through chooseOrder to the
 * form; others open the main app's own screens by window._go. A walk then compares what the screen
 * shows with the requests the platform recorded, which is how a double or missing submission is
 * noticed. Faults, lost answers and held requests are set up before the tap that meets them.
 */
import { expect } from 'vitest'
import { orderId } from '../platform/orders/seeds'
import { payAndReturn, payByAlipay } from './paying'
import { isDead, typeInVain } from './steps'
import { walk, type Phone } from './walk'

const REPRINTS = '/query/aftersale/supplement-outbound/list'
const MAIL_ORDERS = '/query/aftersale/replenishpostapplyorder/list'
const CREATE = '/usecase/aftersale/supplemental-print-delivery-order/create'
const GENERATE = '/usecase/aftersale/supplemental-print-delivery-order/generate'
const CHECK = '/query/aftersale/supplement-outbound/not-replenishment'
const MAIL = '/usecase/aftersale/replenishpostapplyorder/create'
const CANCEL_MAIL = '/usecase/aftersale/replenishpostapplyorder/close'
const ADDRESS = '/usecase/person/salesman/receiving'

/**
 * Looks in the frame's top page, so the walks through the main app's screens call phone.button
 * directly instead.
 */
const button = (phone: Phone, name: string) => phone.button(name, phone.topInFrame)
/**
 * Locators are looked up anew at each use, so a card found by its amount can still be followed
 * after its status has changed.
 */
const cardOf = ({ topInFrame }: Phone, text: string) => topInFrame.getByRole('article').filter({ hasText: text }).first()

/**
 * The entry is tapped in the main app, while the card is awaited in the frame. Waiting for an
 * unpaid application means that the list has been read, so the account must have one.
 */
async function openHub(phone: Phone) {
  await phone.login()
  await phone.top.getByText('补打出库单').tap()
  await cardOf(phone, '待支付').waitFor()
}

/** For the order that has ten boxes at 12, a price of three decimals and goods that came back. */
async function beginReprint(phone: Phone, kind: string) {
  await openHub(phone)
  await chooseOrder(phone, kind)
}

/**
 * Expects the hub to be open already. It is apart from beginReprint so that a walk which has come
 * back to the hub by itself can choose again without a second login. The search takes the last six
 * characters of the order's id, and the order is then known by its 59 pieces.
 */
async function chooseOrder(phone: Phone, kind: string) {
  await button(phone, '补打申请').tap()
  await button(phone, kind).tap()
  await button(phone, '三个月内').tap()
  await phone.topInFrame.getByRole('searchbox').fill(orderId(45).slice(-6))
  await phone.topInFrame.getByRole('searchbox').press('Enter')
  await phone.topInFrame.getByText('共59件').tap()
}

/**
 * Fills one field after the other in the order of the record. A placeholder also matches by a part
 * of its text, so each key must fit a single field of the form.
 */
async function fillIn(top: Phone['top'], fields: Record<string, string>) {
  for (const [placeholder, text] of Object.entries(fields)) await top.getByPlaceholder(placeholder).fill(text)
}

walk("the platform's own delivery names driver and plate, a carrier's shows its map and each waybill", async ({ phone }) => {
  const { page, top, topInFrame } = phone
  await phone.login()
  await page.evaluate(id => window._go('ViewLogistics', { id }), orderId(6))
  await top.getByText('司机：周师傅 13800001234').waitFor()
  await top.getByText('车牌：浙A·8K216').waitFor()
  // Counting does not wait, so both zeros mean something only because the driver and the plate
  // have been awaited first.
  expect([await top.locator('iframe').count(), await top.getByText('物流公司').count()]).toEqual([0, 0])

  await page.evaluate(id => window.$openNewSys('/viewLogistics', { id, from: 'OrderLogistics' }), orderId(2))
  await topInFrame.getByTitle('物流轨迹').waitFor()
  await topInFrame.getByRole('tab', { name: '运单2' }).tap()
  await topInFrame.getByText(/SF\d+-2/).waitFor()
  // The finger moves from x 60 to x 240, thus to the right, which leads from the second waybill
  // back to the first.
  await phone.drag([60, 120, 180, 240].map(x => ({ x, y: 600 })))
  await topInFrame.getByRole('tab', { name: '运单1', selected: true }).waitFor()
})

walk('a line is repriced in two parts, and the application waits in the hub until it is paid or taken back', async ({ phone, platform }) => {
  const top = phone.topInFrame
  await beginReprint(phone, '补打出库单和发票')
  await top.getByText('藿香正气水').waitFor()
  // Read only after another of the order's goods is on screen; on a page that is still loading,
  // the count would be 0 as well.
  expect(await top.getByText('开塞露').count()).toBe(0)
  await button(phone, '按部分品种').tap()
  // The same goods are added twice, and each pass fills its own line by place. Both ask for 6
  // boxes at 14, but the order has ten: the first line takes 6, and the second is cut to the 4
  // that are left.
  for (const place of [0, 1]) {
    await button(phone, '添加补打商品').tap()
    await top.getByRole('checkbox', { name: '感冒灵颗粒' }).tap()
    await button(phone, '确定').tap()
    await top.getByLabel('补打单价').nth(place).fill('14')
    await top.getByLabel('补打数量').nth(place).fill('6')
  }
  expect(await top.getByLabel('补打数量').nth(1).inputValue()).toBe('4')
  // The price rises from 12 to 14, so 6 boxes make 12 and 4 boxes make 8, together 20. The sum to
  // pay is 5 more than that difference, and the 20 splits into 18.8 to be returned and 1.2 of tax.
  await top.getByText('合计：¥25.00').waitFor()
  await top.getByText('(预计退还：¥18.8，退还时需扣除税费¥1.2)').waitFor()

  await button(phone, '去支付').tap()
  // The first try to pay stops at the missing payee and must send nothing; the list of requests
  // further down has room for one alone.
  await phone.frame.getByRole('status').getByText('请填写收款人姓名').waitFor()
  await fillIn(top, {
    收款人名称: '王志明', 银行账号: '6222 0212 0200 0008 812', 开户行明细: '工商银行文三路支行', 行号: '102331002061', 身份证号: '330106198503120018', 手机号: '13900000001',
  })
  // The number was filled in with spaces between its groups. The field drops them, and the request
  // must carry the bare digits too.
  expect(await top.getByLabel('银行账号').inputValue()).toBe('6222021202000008812')
  await top.getByLabel('电子普通发票').check()
  // A trial tap waits until the button can be tapped but does not tap it. The two real taps can
  // then follow each other quickly, which is what the guard against a second order has to
  // withstand.
  await button(phone, '去支付').tap({ trial: true })
  await phone.tapTwice(button(phone, '去支付'))
  await top.getByText('应付金额').waitFor()
  const items = [{ price: 14, buyCount: 6, total: 12 }, { price: 14, buyCount: 4, total: 8 }]
  // An array is matched with its length, so this also proves that two taps made one request. The
  // totals are the differences of each line, 12 and 8, not price times count.
  expect((await platform.requests(GENERATE)).map(({ body }) => body)).toMatchObject([{ detailDto: { replenishPrintMode: 3, diffAmount: 20, items } }])
  expect((await platform.requests(GENERATE))[0]!.body).toMatchObject({ detailDto: { bankAccount: '6222021202000008812' } })

  // Back from the cashier leads to the hub, where the application is found by its sum, still
  // unpaid.
  await phone.page.goBack()
  const card = cardOf(phone, '¥25.00')
  await card.getByText('待支付').waitFor()
  await card.getByRole('button', { name: '取消申请' }).tap()
  await phone.frame.getByRole('button', { name: '确认' }).tap()
  await card.getByText('已取消').waitFor()
})

walk('a paid reprint waits for its review, also when the back key leaves the result', async ({ phone }) => {
  const { page, topInFrame: top } = phone
  await openHub(phone)
  await button(phone, '去支付').tap()
  await payByAlipay(phone)
  await top.getByText('你的申请已经提交成功').waitFor()
  // The back key is used here instead of the result's own button. It must end in the hub with the
  // new status, not in the cashier that was passed on the way.
  await page.goBack()
  await cardOf(phone, '¥105.00').getByText('待审核').waitFor()
})

walk('a lost bill is applied for under one id once an answer was lost, whatever is refused after it', async ({ phone, platform }) => {
  await beginReprint(phone, '补打出库单')
  // A 502 leaves open whether the application was made, so the form speaks of a possible
  // submission. The next try is refused with a clear message, yet that says nothing about the
  // first one, so the id must be kept for the third.
  await platform.fault({ path: CREATE, status: 502 })
  await button(phone, '提交审核').tap()
  await phone.frame.getByText('可能已经提交').waitFor()
  await platform.fault({ path: CREATE, code: 500, msg: '系统繁忙' })
  await button(phone, '提交审核').tap()
  await phone.frame.getByText('系统繁忙').waitFor()
  await button(phone, '提交审核').tap()
  // The form has to be gone before 返回 is tapped, or the tap could hit the form's own button.
  await phone.topInFrame.getByText('提交信息').first().waitFor({ state: 'detached' })
  await button(phone, '返回').last().tap()
  await cardOf(phone, '共59件').getByText('待审核').waitFor()
  const [lost, ...later] = (await platform.requests(CREATE)).map(({ body }) => body)
  // Three submissions with equal bodies, and so with one id, by which a repeat can be told from a
  // new application.
  expect(later).toEqual([lost, lost])
})

walk('a lost bill whose answer was lost is not applied for unasked, also after a way over the home screen', async ({ phone, platform }) => {
  await beginReprint(phone, '补打出库单')
  await phone.loseAnswers(CREATE)
  await button(phone, '提交审核').tap()
  await phone.frame.getByText('连接失败').waitFor()
  // Two steps back lead from the form to the order chooser and then to the hub. The third, below,
  // leaves the sub-app, so its frame is removed and nothing that lived only in that page can
  // remember the lost answer.
  for (const below of ['三个月内', '补打申请']) {
    await phone.page.goBack()
    await button(phone, below).waitFor()
  }
  await phone.page.goBack()
  await phone.frameIsGone()
  await phone.top.getByText('补打出库单').tap()
  // Entering the same order again must bring up the question about a possible repeat. Nobody
  // answers it here, so the platform has still received one request.
  await chooseOrder(phone, '补打出库单')
  await button(phone, '提交审核').tap()
  await phone.frame.getByText('再次提交可能重复').waitFor()
  expect(await platform.requests(CREATE)).toHaveLength(1)
})

walk('what was cancelled is not offered for payment while the hub can’t be read', async ({ phone, platform }) => {
  await openHub(phone)
  // Set after the hub was read, so that it hits the reading which follows the cancellation. The
  // card then still looks unpaid although it is cancelled, and its payment button must be dead
  // until a retry has brought the true status.
  await platform.fault({ path: REPRINTS, status: 500 })
  await button(phone, '取消申请').tap()
  await phone.frame.getByRole('button', { name: '确认' }).tap()
  await button(phone, '点击重试').waitFor()
  expect(await isDead(button(phone, '去支付'))).toBe(true)
  await button(phone, '点击重试').tap()
  await cardOf(phone, '¥105.00').getByText('已取消').waitFor()
})

walk("the hub's filter sends the sum of its statuses, and the mail orders are asked for without it", async ({ phone, platform }) => {
  const top = phone.topInFrame
  await openHub(phone)
  await button(phone, '筛选').tap()
  await button(phone, '待审核').tap()
  await button(phone, '审核通过').tap()
  await button(phone, '确定').tap()
  // Waits for the last unpaid card to leave, which shows that the filtered list has replaced the
  // old one before the query is read.
  await cardOf(phone, '待支付').waitFor({ state: 'detached' })
  await cardOf(phone, '审核通过').waitFor()
  // Both chosen statuses travel in one number, and the hub's latest request is the one that
  // carries the filter.
  expect((await platform.requests(REPRINTS)).at(-1)?.query).toMatchObject({ status: '6' })

  await top.getByRole('tab', { name: '邮寄出库单' }).tap()
  await button(phone, '查看物流').tap()
  await top.getByText('SF1400000000861').waitFor()
  // Compares the full set of names, so any additional parameter, the status above all, would fail
  // here.
  expect(Object.keys((await platform.requests(MAIL_ORDERS))[0]!.query).sort()).toEqual(['_time', 'divisionId', 'pageIndex', 'pageSize'])
})

walk('approved bills are mailed to an address that is entered on the way', async ({ phone, platform }) => {
  const top = phone.topInFrame
  await openHub(phone)
  await top.getByRole('tab', { name: '邮寄出库单' }).tap()
  await button(phone, '邮寄补打出库单').tap()
  for (const name of ['康宁诊所', '长青药店']) await top.getByRole('checkbox', { name }).tap()
  await button(phone, '确定').tap()
  await top.getByText('东方通信大厦').tap()
  await button(phone, '新建收货地址').tap()
  // The phone number is wrong on purpose: it passes the check that enables the save button, and is
  // refused only when saving is tried.
  await fillIn(top, { 收货人名字: '李晓梅', 手机号: '128-00000001', 门牌号: '王府井大街1号' })
  await top.getByPlaceholder('请选择省市区').tap()
  await top.getByText('东城区').waitFor()
  await button(phone, '确认').tap()
  // Clearing the region must disable saving again, though the other fields are still filled. The
  // region is then picked a second time.
  await button(phone, '清除').tap()
  expect(await button(phone, '保存').isDisabled()).toBe(true)
  await top.getByPlaceholder('请选择省市区').tap()
  await button(phone, '确认').tap()
  await button(phone, '保存').tap()
  await phone.frame.getByText('手机号码有误!').waitFor()
  await fillIn(top, { 手机号: '13800000001' })
  await button(phone, '保存').tap()
  await top.getByRole('button', { name: '王府井大街1号' }).tap()

  await top.getByText('北京市东城区王府井大街1号').waitFor()
  await button(phone, '提交').tap({ trial: true })
  await phone.tapTwice(button(phone, '提交'))
  await top.getByText('应付金额').waitFor()
  // Two taps, one order. The bills' ids come in the order in which they were ticked, the one
  // ending in 5 before the one ending in 6.
  expect((await platform.requests(MAIL)).map(({ body }) => body)).toMatchObject([
    { actualAmount: 12, address: '王府井大街1号', replenishPrintOutboundOrderIdList: [expect.stringMatching(/5$/), expect.stringMatching(/6$/)] },
  ])
  await button(phone, '返回').tap()
  const card = cardOf(phone, '¥12.00')
  await card.getByText('2笔').waitFor()

  // The server cancels it, and its answer is lost.
  await phone.loseAnswers(CANCEL_MAIL)
  await card.getByRole('button', { name: '取消申请' }).tap()
  await phone.frame.getByRole('button', { name: '确认' }).tap()
  // The hub must show what the server did, even though the answer to the cancellation never
  // arrived.
  await card.getByText('已取消').waitFor()
})

walk('who picks another address once the mail order has been made reads that it came too late', async ({ phone }) => {
  const { page, topInFrame: top } = phone
  // The clock has to be replaced before the app starts its timers. The wait for an answer can then
  // be skipped by 16 seconds instead of being sat through.
  await page.clock.install()
  await openHub(phone)
  await top.getByRole('tab', { name: '邮寄出库单' }).tap()
  await button(phone, '邮寄补打出库单').tap()
  await top.getByRole('checkbox', { name: '康宁诊所' }).tap()
  await button(phone, '确定').tap()
  await top.getByText('东方通信大厦').waitFor()
  // The promise runs its function at once, so letThrough is the real resolver before anything can
  // call it. Until then the order waits on the route and has not reached the platform.
  let letThrough = () => {}
  const held = new Promise<void>(resolve => (letThrough = resolve))
  await page.route(`**${MAIL}`, route => held.then(() => route.continue()))
  // Listening starts before the tap, or a quick request could be missed. The clock moves only once
  // the request has left, so that it is this request's wait that runs out.
  const sent = page.waitForRequest(`**${MAIL}`)
  await button(phone, '提交').tap()
  await sent
  await page.clock.fastForward(16_000)
  await phone.frame.getByText('可能已经提交').waitFor()
  await top.getByText('东方通信大厦').tap()
  await button(phone, '新建收货地址').waitFor()
  // The order now goes through while the address list is on top. The address picked afterwards can
  // no longer be part of it, which the message says, and the cashier for the order already made
  // follows.
  letThrough()
  await phone.frame.getByText('提交成功').waitFor()
  await top.getByRole('button', { name: '荆长路56号' }).tap()
  await phone.frame.getByText('之后如有修改，尚未提交').waitFor()
  await top.getByText('应付金额').waitFor()
})

walk('in the main app an address is changed, whatever else its record leaves empty', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('AddrManage'))
  await top.getByRole('button', { name: '编辑' }).last().tap()
  await fillIn(top, { 门牌号: '荆长路58号' })
  await top.getByRole('switch').tap()
  await top.getByRole('button', { name: '保存并使用' }).tap()
  await top.getByRole('button', { name: /荆长路58号.*默认/ }).waitFor()
  // An empty remark is sent as an empty string, and the address is changed by a single request.
  expect(await platform.requests(ADDRESS)).toMatchObject([{ method: 'PUT', body: { remark: '' } }])
})

walk('a second correction of an address begins with the first, though reads are a second late', async ({ phone, platform }) => {
  const { top, button } = phone
  await platform.lag(1_000)
  await phone.login()
  await phone.page.evaluate(() => window._go('AddrManage', {}))
  const street = top.getByPlaceholder('门牌号')
  for (const end of ['1号', '2号']) {
    await button('编辑').first().tap()
    // The first pass takes any text, as it only has to wait until the late record has filled the
    // form; typing earlier could be overwritten. The second pass needs the ending 1号, so a form
    // filled from an outdated record fails.
    await expect.poll(() => street.inputValue()).toMatch(end === '1号' ? /./ : /1号$/)
    await street.fill(`文三路${end}`)
    await button('保存并使用').tap()
    await street.waitFor({ state: 'detached' })
  }
  await top.getByText('文三路2号').waitFor()
})

walk('nothing can be typed into an address that is being saved, and the list does not go on showing the old one', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('AddrManage'))
  await top.getByRole('button', { name: '编辑' }).last().tap()
  await fillIn(top, { 门牌号: '荆长路58号' })
  // The delay of three seconds leaves time to try typing while the save is under way. The failing
  // list reads make sure that the list cannot refresh, so it must offer a retry instead of the old
  // address.
  await platform.fault({ path: ADDRESS, delay: 3_000 })
  await platform.fault({ path: '/query/person/salesman/receivings', status: 500, times: 9 })
  await phone.button('保存并使用').tap()
  await typeInVain(top.getByPlaceholder('门牌号'))
  await phone.button('点击重试').waitFor()
  expect((await platform.requests(ADDRESS)).at(-1)).toMatchObject({ body: { address: '荆长路58号' } })
})

walk('of two orders that are tapped while the check is late, the last one opens', async ({ phone, platform }) => {
  await openHub(phone)
  await button(phone, '补打申请').tap()
  await button(phone, '补打出库单和发票').tap()
  await button(phone, '三个月内').tap()
  await phone.topInFrame.getByText('共59件').waitFor({ state: 'attached' })
  // The other order is tapped first and its check is under way when the order of 59 pieces is
  // tapped. The goods of the latter must show, although two checks were sent and an answer may
  // come out of turn.
  await platform.fault({ path: CHECK, delay: 8_000 })
  await phone.topInFrame.getByRole('article').filter({ hasNotText: '共59件' }).first().tap()
  await phone.topInFrame.getByText('共59件').tap()
  await phone.topInFrame.getByText('藿香正气水').waitFor()
  expect(await platform.requests(CHECK)).toHaveLength(2)
})

walk('a new address whose answer is lost shows in the list, and is not sent again unasked', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('AddrManage'))
  await phone.button('新建收货地址').tap()
  await fillIn(top, { 收货人名字: '李晓梅', 手机号: '13800000001', 门牌号: '王府井大街1号' })
  await top.getByPlaceholder('请选择省市区').tap()
  await top.getByText('东城区').waitFor()
  await phone.button('确认').tap()
  await phone.loseAnswers(ADDRESS)
  await phone.button('保存并使用').tap()
  await page.getByText('可能已经提交').waitFor()
  await phone.button('保存并使用').tap()
  await phone.answer('取消')
  // Back closes an open dialog before it leaves a screen, so the question has to be gone first.
  await page.getByRole('alertdialog').waitFor({ state: 'hidden' })
  await page.goBack()
  await top.getByRole('button', { name: '王府井大街1号' }).waitFor()
  // The address in the list comes from the one save whose answer was lost; declining the question
  // sent no second one.
  expect(await platform.requests(ADDRESS)).toHaveLength(1)
})

walk("the main app's own list leads through its chooser and form to its cashier, which returns to it", async ({ phone }) => {
  const { page, top } = phone
  // Looks in the main app's page, where cardOf would search the sub-app's frame.
  const card = (text: string) => top.getByRole('article').filter({ hasText: text }).first()
  await phone.login()
  await page.evaluate(() => window._go('ReprintOutboundBill'))
  await phone.button('补打申请').tap()
  await phone.button('补打出库单').tap()
  await top.getByText('支付运费').waitFor()
  await phone.button('三个月内').tap()
  await top.getByRole('searchbox').fill(orderId(45).slice(-6))
  await top.getByRole('searchbox').press('Enter')
  await top.getByText('共59件').tap()
  await top.getByText('合计：¥8.00').waitFor()
  await phone.button('提交审核').tap()
  await top.getByText('应付金额').waitFor()
  await phone.button('返回').tap()

  await phone.button('立即付款', card('共59件')).tap()
  await top.getByText('应付金额').waitFor()
  await phone.button('返回').tap()
  await phone.button('取消申请', card('共59件')).tap()
  await card('共59件').getByText('已取消').waitFor()

  await phone.button('筛选').tap()
  await phone.button('已处理').tap()
  await phone.button('确定').tap()
  await card('共59件').waitFor({ state: 'detached' })
  await phone.button('查看物流').tap()
  await top.getByText('SF1400000000861').waitFor()
  // Each step back is checked by itself: from the tracking to the list, then from the list to the
  // home screen.
  await page.goBack()
  await top.getByText('补打出库单列表').waitFor()
  await page.goBack()
  await top.locator('.home').waitFor()
})

walk("a reprint that is paid from the main app's list waits there for its review", async ({ phone }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('ReprintOutboundBill'))
  await phone.button('立即付款', phone.card('¥105.00')).tap()
  await top.getByLabel('支付宝支付').check()
  await payAndReturn(phone, () => phone.button('立即支付').tap(), undefined, page)
  await top.getByText('你的申请已经提交成功').waitFor()
  await phone.button('返回').tap()
  await phone.card('¥105.00').getByText('待审核').waitFor()
})

walk("a reprint whose transfer was chosen leads from the main app's list straight to the account", async ({ phone }) => {
  const { page, top } = phone
  // Used twice, since the same tap leads to two places: first to the choice of payment, and once a
  // transfer has been confirmed, directly to the account to pay into. From there 返回 must lead to
  // the list and not to the choice.
  const pay = async () => {
    await page.evaluate(() => window._go('ReprintOutboundBill'))
    await phone.button('立即付款', phone.card('¥105.00')).tap()
  }
  await phone.login()
  await pay()
  await top.getByLabel('银行转账').check()
  await phone.button('确认银行转账').tap()
  await top.getByText('收款银行').waitFor()
  await phone.button('返回').tap()
  await pay()
  await top.getByText('收款银行').waitFor()
  await phone.button('返回').tap()
  await top.getByText('补打出库单列表').waitFor()
})
