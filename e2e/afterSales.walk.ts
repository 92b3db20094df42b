/*
 * Drives a phone through damage claims and recall returns, in the app's own screens and in the
 * sub-app's frame, and checks both what is shown and what the platform was sent. Small helpers
 * bring a walk to a step of the wizard and fill it in. They take the locator to work within, so
 * the same steps serve phone.top and phone.topInFrame. Faults, delays and lost answers are set up
 * before the tap that is to meet them. The paths tie both ends together: a walk disturbs a request
 * by its path and reads back the recorded bodies by the same path.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { isDead, photos, pickPhoto, text, toast, typeInVain } from './steps'
import { walk, type Phone } from './walk'

const APPLY = '/usecase/aftersale/damagecompensation/damage-compensation-apply'
const CLAIM = '/query/aftersale/damagecompensation/damage-compensation-detail'
const TRANSFER = '/query/aftersale/damagecompensation/order-isbanktransfer'
const ANSWER = '/usecase/aftersale/recallorder'
const RECALLS = '/query/aftersale/recallorder/list'
const RECALL = '/query/aftersale/recallorder/details'
const REFUNDS = '/query/aftersale/recallorder/app-refund-info'

/**
 * The order counts: the first walk expects each group's place plus 1 as its
 * damageClaimStatementType, so 产品破损图片 at place 2 must be sent as 3.
 */
const groups = ['外箱图片', '快递面单图片', '产品破损图片']

/**
 * Where a tab shows a count, the count is part of its name. Waiting for 待处理(1) therefore also
 * waits until the records are counted anew.
 */
const tab = (within: Locator, name: string) => within.getByRole('tab', { name, exact: true })
const group = (within: Locator, name: string) => within.getByRole('group', { name, exact: true })

/**
 * Counts the photos already held first, so it can be called on a group that has some: with 2 held
 * and times 2 it waits for places 2 and 3, as nth counts from 0. Each photo must appear before the
 * next tap, or two picks could run into each other.
 */
async function photograph(within: Locator, name: string, times = 1) {
  const held = await photos(group(within, name)).count()
  for (let taken = 0; taken < times; taken++) {
    await pickPhoto(group(within, name).getByRole('button', { name: '添加照片' }))
    await photos(group(within, name)).nth(held + taken).waitFor()
  }
}

/**
 * Expects the wizard at its goods step with nothing chosen yet, since the problem type is looked
 * up by its 请选择 text. The amount or a message about the quantity is left to the caller to await.
 */
async function chooseGoods(phone: Phone, wizard: Locator, name: string, pieces: number) {
  await phone.button('问题类型 请选择', wizard).tap()
  await wizard.getByLabel('品种破损、污染').check()
  await phone.button('关闭', wizard).tap()
  await phone.button('添加该订单破损商品', wizard).tap()
  await wizard.getByRole('dialog').getByLabel(name).check()
  await phone.button('确定', wizard.getByRole('dialog', { name: '选择商品' })).tap()
  await wizard.getByLabel('数量').fill(String(pieces))
  // fill leaves the focus in the field. The blur stands for the user going elsewhere, after which
  // a quantity such as 99 is answered with the limit.
  await wizard.getByLabel('数量').blur()
}

/**
 * Leaves one photo in each group, so three in all, which is the count a later walk expects to
 * survive a lost answer.
 */
async function giveEvidence(wizard: Locator) {
  for (const name of groups) await photograph(wizard, name)
  await wizard.getByPlaceholder('请简单描述商品售后的数量和情况').fill('瓶身破裂')
}

/**
 * The bank fields must be on the screen already. After a failed look-up of the way of payment that
 * is so only once 重试 has succeeded.
 */
async function giveAccount(wizard: Locator) {
  for (const [label, value] of Object.entries({ 开户行名称: '文三路支行', 户名: '王志明', 银行卡号: '6222021202000008812' })) await wizard.getByLabel(label).fill(value)
}

/** From the home screen to the orders of the customer whose newest was paid by bank transfer. */
async function openOrdersStep(phone: Phone) {
  await phone.login()
  await phone.button('破损赔付申请').tap()
  // Tapped with no customer chosen: this must bring the message and leave him on the same step,
  // where the customer is then ticked.
  await phone.button('下一步').tap()
  await text(phone.page, '请选择客户').waitFor()
  await phone.top.getByLabel('金桥诊所').check()
  await phone.button('下一步').tap()
}

/**
 * Takes the first order, the newest, so walks that start here and go on to the evidence meet the
 * 公户 heading and its bank fields.
 */
async function openGoodsStep(phone: Phone) {
  await openOrdersStep(phone)
  await phone.top.getByRole('radio').first().check()
  await phone.button('下一步').tap()
}

/** From the home screen to that order's card in the sub-app. */
async function reachOrder(phone: Phone) {
  const list = phone.topInFrame
  await phone.login()
  await phone.button(/待收货/).first().tap()
  await tab(list, '已完成').tap()
  // A locator is looked up again at each use. The walk can thus leave for the records and come
  // back to the same card to see its button change, as long as that card stays the customer's
  // first.
  return phone.card('金桥诊所', list).first()
}

walk("a claim from an order's button is filed, found in the records and cancelled, and the button follows", async ({ phone, platform }) => {
  const page = phone.topInFrame
  const order = await reachOrder(phone)
  // Read before the wizard opens, as the number is needed later for the expected body and for the
  // filter of the records.
  const orderNo = /DD\d+/.exec(await order.innerText())![0]
  await phone.button('破损赔付', order).tap()
  await chooseGoods(phone, page, '感冒灵颗粒', 4)
  // The order already settles the customer, so two steps remain. The amount that follows is 4
  // pieces at 50, ¥200.
  expect(await page.locator('.steps li').allInnerTexts()).toEqual(['1\n选择商品', '2\n上传资料'])
  await text(page, '¥200').waitFor()
  await phone.button('下一步', page).tap()
  await page.getByRole('heading', { name: /请填写\s*公户\s*信息/ }).waitFor()
  await giveEvidence(page)
  await giveAccount(page)
  // The second tap must not file a second claim. toMatchObject compares the length of an array, so
  // two recorded requests would fail the check below.
  await phone.tapTwice(phone.button('提交申请', page), 100)
  await text(page, '请等待平台人员确认').waitFor()
  expect(await platform.requests(APPLY)).toMatchObject([{
    body: {
      damageCompensationId: '', orderNo, problemType: 1, isBankTransfer: true, damageCommodities: [{ quantity: 4, actualPrice: 50 }],
      claimStatementFiles: groups.map((fileName, at) => ({ fileName, damageClaimStatementType: at + 1, url: expect.any(String), fileUrl: expect.any(String) })),
    },
  }])

  await phone.button('返回', page).last().tap()
  await phone.button('问题类型 请选择', page).waitFor()
  await phone.button('破损赔付记录', page).tap()
  await phone.button('筛选', page).tap()
  // The customer has another claim waiting, so without the filter the tab would not come down to
  // the one just filed.
  await page.getByLabel('订单编号').fill(orderNo)
  await phone.button('确定', page).tap()
  await tab(page, '待处理(1)').waitFor()
  // Two pages lie over the order list by now. The records are on top and have to be closed before
  // the application under them.
  for (const title of ['破损赔付记录', '破损赔付申请']) await page.locator('header', { hasText: title }).getByLabel('返回').tap()
  await phone.button('赔付处理中', order).tap()
  await page.getByRole('heading', { name: '赔付详情' }).waitFor()
  await phone.button('取消申请', page).tap()
  await phone.button('确定', phone.frame.getByRole('alertdialog')).tap()
  await phone.button('破损赔付', order).waitFor()
})

walk('thirty photos are the most, and a look at the records loses none', async ({ phone }) => {
  const page = phone.topInFrame
  await phone.button('破损赔付', await reachOrder(phone)).tap()
  await chooseGoods(phone, page, '钙维生素D软胶囊', 1)
  await phone.button('下一步', page).tap()
  await page.getByRole('heading', { name: /请填写\s*私户\s*信息/ }).waitFor()
  await photograph(page, '外箱图片', 15)
  await photograph(page, '快递面单图片', 15)
  // The limit holds for the three groups together: 15 and 15 use it up, and even the empty third
  // group offers no button. Taking one away brings that button back and leaves 29.
  expect(await phone.button('添加照片', page).count()).toBe(0)
  await phone.button('删除第1张图片', page).first().tap()
  await phone.button('添加照片', group(page, '产品破损图片')).waitFor()
  await phone.button('破损赔付记录', page).tap()
  await tab(page, '待处理(1)').waitFor()
  await phone.button('返回', page).tap()
  await expect.poll(() => photos(page).count()).toBe(29)
})

walk('an order may be refused, and a tap on the chosen one empties what follows', async ({ phone }) => {
  const orders = phone.top.getByRole('radio')
  await openOrdersStep(phone)
  // The third order is too old for a claim. The message must leave him at the orders, where he can
  // still choose another.
  await orders.nth(2).check()
  await phone.button('下一步').tap()
  await text(phone.page, '订单已超过90天，不能申请破损赔付').waitFor()
  await orders.first().check()
  await phone.button('下一步').tap()
  // 99 is cut to the 10 that may be claimed, and the amount follows the cut quantity: 10 times 50
  // is ¥500.
  await chooseGoods(phone, phone.top, '感冒灵颗粒', 99)
  await text(phone.page, '当前商品最多可理赔10个').waitFor()
  await text(phone.top, '¥500').waitFor()
  await phone.button('添加该订单破损商品').tap()
  await phone.top.getByRole('dialog').getByLabel('感冒灵颗粒').uncheck()
  await phone.button('确定').tap()
  await phone.button('返回上一步').tap()
  // A tap, because check does nothing on a radio that is already chosen. The goods step must then
  // ask for the problem type afresh.
  await orders.first().tap()
  await phone.button('下一步').tap()
  await phone.button('问题类型 请选择').waitFor()
})

walk('a quantity that is still being typed counts, also on a phone that leaves no field for a button', async ({ phone }) => {
  await openGoodsStep(phone)
  await chooseGoods(phone, phone.top, '感冒灵颗粒', 0)
  // Selects the 0 so that the typed 4 replaces it and does not stand beside it.
  await phone.top.getByLabel('数量').selectText()
  await phone.page.keyboard.type('4')
  // A dispatched click moves no focus, so the quantity field gets no blur before the wizard goes
  // on. Reaching the next heading shows that the 4 was taken all the same.
  await phone.button('下一步').dispatchEvent('click')
  await phone.top.getByRole('heading', { name: /请填写\s*公户\s*信息/ }).waitFor()
})

walk('no claim goes without the way of payment, and after a lost answer only when he insists', async ({ phone, platform }) => {
  const { top, page } = phone
  // The walk counts on the fault hitting a single request, as 重试 has to get through.
  await platform.fault({ path: TRANSFER, status: 500 })
  await openGoodsStep(phone)
  await chooseGoods(phone, top, '感冒灵颗粒', 1)
  await phone.button('下一步').tap()
  await giveEvidence(top)
  await phone.button('提交申请').tap()
  await page.getByRole('status').getByText('未能确认订单的支付方式，请重试').waitFor()
  await phone.button('重试').tap()
  await giveAccount(top)
  expect(await platform.requests(APPLY)).toEqual([])

  // The claim reaches the platform and its answer is lost, so the app cannot know whether it was
  // filed. The next tap has to ask first; after 取消 the count of requests stays at 1.
  await phone.loseAnswers(APPLY, { times: 1 })
  await phone.button('提交申请').tap()
  await page.getByText('可能已经提交').waitFor()
  expect(await photos(top).count()).toBe(3)
  await phone.button('提交申请').tap()
  await phone.answer('取消')
  expect(await platform.requests(APPLY)).toHaveLength(1)

  await phone.button('破损赔付记录').tap()
  // Two waiting claims prove that the one with the lost answer did arrive. The filter narrows them
  // to his, and the cancel brings the count to 0.
  await tab(top, '待处理(2)').waitFor()
  await phone.button('筛选').tap()
  await top.getByLabel('门店名称').fill('金桥')
  await phone.button('确定').tap()
  await tab(top, '待处理(1)').waitFor()
  await phone.button('取消申请').tap()
  await phone.answer('确定')
  await tab(top, '待处理(0)').waitFor()
  await text(top, '当前没有记录～').waitFor()
})

walk('nothing can be added to a claim that is on its way', async ({ phone, platform }) => {
  await openGoodsStep(phone)
  await chooseGoods(phone, phone.top, '感冒灵颗粒', 1)
  await phone.button('下一步').tap()
  await giveEvidence(phone.top)
  await giveAccount(phone.top)
  await platform.fault({ path: APPLY, delay: 7_000 })
  await phone.button('提交申请').tap()
  // The mask ends before the answer.
  await phone.top.getByLabel('户名').tap()
  await toast(phone, '正在提交，请稍候')
  // What he typed now would not be in the claim already sent, so the field must refuse it until
  // the answer is there.
  await typeInVain(phone.top.getByLabel('户名'))
  await text(phone.top, '请等待平台人员确认').waitFor()
})

walk('a failed claim is corrected from its detail, once it could be loaded', async ({ phone, platform }) => {
  const { top } = phone
  await phone.login()
  await phone.button('破损赔付申请').tap()
  await phone.button('破损赔付记录').tap()
  await tab(top, '处理失败(2)').tap()
  await text(top, '绿洲诊所').tap()
  await text(top, '凭证照片').waitFor()
  // Set only after the detail has shown its photos. Earlier, the fault would hit the detail's own
  // read and not the one that 重新修改 starts.
  await platform.fault({ path: CLAIM, status: 500 })
  await phone.button('重新修改').tap()
  await phone.button('点击重试').waitFor()
  expect(await phone.button('下一步').count()).toBe(0)
  await phone.button('点击重试').tap()
  await phone.button('下一步').tap()
  // The goods of a failed claim come back with quantity 0, so he has to raise one before the
  // wizard goes on.
  await text(phone.page, '请选择理赔商品').waitFor()
  await phone.button('增加').tap()
  await phone.button('下一步').tap()
  await expect.poll(() => photos(top).count()).toBe(3)
  // inputValue fails when several elements match, so this also relies on the description being the
  // step's one text box, with no bank fields beside it.
  expect(await top.getByRole('textbox').inputValue()).toContain('外箱受压变形')
  await phone.button('提交申请').tap()
  await text(top, '提交成功').waitFor()
  await phone.button('返回').last().tap()
  await text(top, '待处理').waitFor()
  const { damageCompensationId } = (await platform.requests(CLAIM))[0]!.query
  // The corrected claim carries the id it was read with. Its quantity is the text '1', unlike the
  // number 4 in the first walk, and toMatchObject tells the two apart.
  expect(await platform.requests(APPLY)).toMatchObject([{ body: { damageCompensationId, damageCommodities: [{ quantity: '1' }] } }])
  await phone.button('返回').tap()
  await tab(top, '处理失败(1)').waitFor()
})

walk('a claim that is being entered gives way to another only when he says so', async ({ phone }) => {
  const quantity = phone.top.getByLabel('数量')
  // Starts from the wizard and ends in the records after 取消, so the caller has to go back, but in
  // the wizard with the failed claim after 确认. There the quantity turns from 2 to 0.
  const modifyFailed = async (answer: string) => {
    await phone.button('破损赔付记录').tap()
    await tab(phone.top, '处理失败(2)').tap()
    await phone.button('重新修改').first().tap()
    await phone.answer(answer)
  }
  await openGoodsStep(phone)
  await chooseGoods(phone, phone.top, '感冒灵颗粒', 2)
  await modifyFailed('取消')
  await phone.button('返回').tap()
  expect(await quantity.inputValue()).toBe('2')
  await modifyFailed('确认')
  await expect.poll(() => quantity.inputValue()).toBe('0')
})

walk('after a cancel whose answer is lost, the detail no longer shows the claim as waiting', async ({ phone }) => {
  await phone.login()
  await phone.button('破损赔付申请').tap()
  await phone.button('破损赔付记录').tap()
  await text(phone.top, '天和药店').tap()
  await text(phone.top, '凭证照片').waitFor()
  await phone.loseAnswers('/usecase/aftersale/damagecompensation/cancel-apply', { times: 1 })
  await phone.button('取消申请').tap()
  await phone.answer('确定')
  await text(phone.top, '赔付申请不存在或已取消').waitFor()
  expect(await isDead(phone.button('取消申请'))).toBe(true)
})

async function openRecalls(phone: Phone) {
  await phone.login()
  await phone.button('召回记录').tap()
}

/**
 * Opens the quantity button at the given place, counted from 0, and replaces what is there. An
 * empty text clears the field, which is not the same as 0.
 */
async function typeQuantity(phone: Phone, place: number, quantity: string) {
  await phone.button('数量').nth(place).tap()
  await phone.top.getByPlaceholder('请输入数量').fill(quantity)
  await phone.button('确定').tap()
}

walk('a recall of which nothing goes back ends at once; an empty quantity is no 0', async ({ phone, platform }) => {
  await openRecalls(phone)
  await phone.button('去处理', phone.card('康宁诊所')).tap()
  await typeQuantity(phone, 0, '')
  await phone.button('下一步').tap()
  await text(phone.page, '请输入数量').waitFor()
  await typeQuantity(phone, 0, '0')
  await phone.button('下一步').tap()
  await phone.page.getByText('您提交的召回数量为0，无须退货，').waitFor()
  // The refused attempt with the empty quantity sent nothing, so one request is expected. The
  // second product was never filled in and goes as '', not as '0'.
  expect(await platform.requests(ANSWER)).toMatchObject([
    { body: { isSave: 'true', logisticsNo: '', recallOrderDetail: [{ quantity: '0' }, { quantity: '' }] } },
  ])
  expect(await platform.requests(RECALL)).toHaveLength(1)
  await phone.answer('确定')
  await tab(phone.top, '已完成').tap()
  await text(phone.top, '康宁诊所').tap()
  await expect.poll(() => phone.top.locator('.steps li').count()).toBe(2)
})

walk('a return is saved and then submitted; a card that is outdated or expired opens nothing', async ({ phone, platform }) => {
  const { top, page } = phone
  // The wait for the response is started together with the navigation; started afterwards, it
  // could miss a list that has already come. Its text is replayed later as the outdated list.
  const [listed] = await Promise.all([page.waitForResponse(`**${RECALLS}?*`), openRecalls(phone)])
  expect(await phone.button('已过期', phone.card('惠民诊所')).isDisabled()).toBe(true)
  await phone.button('去处理', phone.card('康宁诊所')).tap()
  await typeQuantity(phone, 0, '50')
  await phone.button('下一步').tap()
  await text(top, '12盒').waitFor()
  await top.getByLabel('快递单号', { exact: true }).fill('SF-1234 5678-9012 3456-7890')
  // The platform's read side may lag behind, and so still have the card.
  const lagging = await listed.text()
  // Replays once the list from before the saving, so the card still offers 去处理. The tap must bring
  // the hint and not open the recall again.
  await page.route(`**${RECALLS}?*`, route => route.fulfill({ body: lagging }), { times: 1 })
  await phone.button('保存').tap()
  await phone.button('去处理', phone.card('康宁诊所')).tap()
  await text(page, '该产品有一条待提交数据，请前往“待提交”界面提交申请！').waitFor()

  await tab(top, '待提交').tap()
  await phone.button('去提交', phone.card('康宁诊所')).tap()
  await phone.button('下一步').tap()
  await top.getByLabel('快递公司').fill('顺丰速运')
  await phone.button('提交').tap()
  await text(page, '请上传快递面单').waitFor()
  await pickPhoto(top.getByText('点击上传'))
  await phone.button('查看快递面单').waitFor()
  await phone.button('提交').tap()
  await text(page, '提交成功').waitFor()
  // Exactly two requests: the attempt without a waybill photo sent nothing. The number typed with
  // dashes and spaces arrives bare and 20 characters long.
  expect(await platform.requests(ANSWER)).toMatchObject([{ body: { isSave: 'true' } }, { body: { isSave: 'false', logisticsNo: 'SF123456789012345678' } }])
  await expect.poll(() => phone.card('康宁诊所').count()).toBe(0)
})

walk('a saved answer that comes late takes nothing away that was entered since', async ({ phone, platform }) => {
  const courier = phone.top.getByLabel('快递公司')
  await openRecalls(phone)
  await phone.button('去处理', phone.card('康宁诊所')).tap()
  await typeQuantity(phone, 0, '1')
  await phone.button('下一步').tap()
  // Longer than the app waits: it reports a failed connection first, and the answer arrives after
  // the courier has been entered. The second save must still send that courier.
  await platform.fault({ path: ANSWER, delay: 16_500 })
  await phone.button('保存').tap()
  await toast(phone, '连接失败')
  await courier.fill('顺丰速运')
  await toast(phone, '之后如有修改，尚未提交')
  await phone.button('保存').tap()
  await tab(phone.top, '待提交').waitFor()
  expect(await platform.requests(ANSWER)).toMatchObject([{ body: { logisticsName: '' } }, { body: { logisticsName: '顺丰速运' } }])
})

walk('only a scanned text replaces the waybill number, cleaned and then cut', async ({ phone }) => {
  const { page, top } = phone
  // The function goes to the page as source text, so it can use nothing from its module. An init
  // script runs at the next load, hence the reload. The override grants every permission asked
  // for, so the scan is not held up.
  await page.addInitScript(`window.phoneShell = (${recordingShell})(); phoneShell.grantedPermissions = async kinds => kinds`)
  await page.reload()
  await openRecalls(phone)
  await phone.button('去处理', phone.card('康宁诊所')).tap()
  await typeQuantity(phone, 0, '1')
  await phone.button('下一步').tap()
  const waybill = top.getByLabel('快递单号', { exact: true })
  await waybill.fill('YT1')

  // false stands for a scan without a text and must leave YT1 alone. The other is cleaned to 22
  // characters and then cut to 20. Cut first, it would keep 'SF-1234 5678-9012 34' and end up as
  // SF12345678901234.
  for (const [left, shown] of [[false, 'YT1'], ['SF-1234 5678-9012 3456-7890', 'SF123456789012345678']] as const) {
    await phone.button('扫描快递单号').tap()
    await page.waitForFunction(() => window.phoneShell!.windows().includes('fnscanner_delivery'))
    await page.evaluate(code => {
      window.phoneShell!.setGlobal('scanValue', code)
      window.phoneShell!.closeWindow('fnscanner_delivery')
    }, left)
    // Waits until the app has fetched the scanned value; without this, the round that expects no
    // change would pass before anything happened. splice empties the record, so the second round
    // cannot be satisfied by the first one's call.
    await page.waitForFunction(() => (window.phoneShell as RecordingShell).asked.splice(0).some(([name]) => name === 'getGlobal'))
    await expect.poll(() => waybill.inputValue()).toBe(shown)
  }
})

walk('a slow tab leaves no card in the next, and a refund shows once it is paid out', async ({ phone, platform }) => {
  const { top } = phone
  await platform.fault({ path: RECALLS, delay: 1_500 })
  const slow = phone.page.waitForResponse(response => response.url().includes('status=-1'))
  await openRecalls(phone)
  await tab(top, '已完成').tap()
  // The first tab's late answer is in by now. Had its rows been put into the chosen tab, more than
  // 2 cards would be counted.
  await slow
  await platform.fault({ path: REFUNDS, status: 500 })
  await phone.card('百姓缘').waitFor()
  expect(await top.getByRole('article').count()).toBe(2)
  await phone.card('百姓缘').tap()
  await phone.button('点击重试').tap()
  await text(top, '48元').waitFor()
  await text(top, '原路退回').waitFor()
  await phone.button('返回').tap()
  await tab(top, '待退款').tap()
  await phone.card('益民大药房').tap()
  await text(top, '原订单号').waitFor()
  // count does not wait, so it means something only after 原订单号 has shown that the detail is there.
  expect(await text(top, '退款金额').count()).toBe(0)
})

walk("the sub-app's return keeps names out of its address, and reads its case itself after a reload", async ({ phone, platform }) => {
  const page = phone.topInFrame
  await phone.login()
  await phone.page.evaluate(() => window.$openNewSys('/callBackGoods', {}))
  await tab(page, '待提交').tap()
  await phone.button('去提交', page).tap()
  await phone.button('下一步', page).waitFor()
  // The first frame is the page itself, the second the sub-app.
  const frame = phone.page.frames()[1]!
  // toEqual pins the keys and their order, so a name added to the address would fail here. Taking
  // the part after the last question mark leaves out any earlier query in the address.
  expect([...new URLSearchParams(frame.url().split('?').at(-1)).keys()]).toEqual(['customerId', 'recallAnnouncementId', 'id', 'displayType'])
  await frame.evaluate(() => location.reload())
  // The second read comes from the reloaded frame, which has lost all it was handed when it was
  // opened. The saved quantity then has to show as 3盒.
  await expect.poll(() => platform.requests(RECALL)).toHaveLength(2)
  await phone.button('下一步', page).tap()
  await text(page, '3盒').waitFor()
})
