/*
 * Walks through the exclusive rights that customers hold on varieties by district: listing them,
 * applying for more and releasing them. Applications are followed from the salesman's choice of
 * customers, varieties and areas through the reason to the body that the platform receives. Where
 * the outcome depends on approval, further phones log in as the approvers and pass it in turn, and
 * the salesman's list is read after each pass. Most helpers take the part of the page to search
 * in, so that the same steps also work in the sub-app's frame.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { areaNamed } from '../platform/stores/areas'
import { customerNamed } from '../platform/stores/customers'
import { goodsNamed } from '../platform/stores/goods'
import { APPROVER, DECIDES, openPicker } from './approving'
import { otherPhone, text } from './steps'
import { walk, type Phone } from './walk'

const QUERY = '/query/commodity/exclusiveregionalsalescontrols'
const RIGHTS = `${QUERY}/exclusiveregionalsalescontrols`
const USECASE = '/usecase/commodity/exclusiveregionalsalescontrols'
const SUBMIT = `${USECASE}/submit`
const SUBMITTED = '申请已提交，如需查看审核进度，请到我的申请中查看'

const HELD = '咽炎片'
const WEST_LAKE = areaNamed('西湖区').id
const goodsId = (name: string) => goodsNamed(name).id
const customerId = (name: string) => customerNamed(name).id

const box = (within: Locator, name: string) => within.getByRole('checkbox', { name })
const panel = (within: Locator, county: string) => within.getByRole('region', { name: `浙江省-杭州市-${county}` })
const unfold = (within: Locator, county: string) => panel(within, county).getByRole('button').first().tap()
const tab = (within: Locator, name: string) => within.getByRole('tab', { name }).tap()
const openCard = (within: Locator, name: string) => within.getByRole('heading', { name, exact: true }).tap()

async function openList(phone: Phone, account?: string) {
  await phone.login(account)
  // The provincial manager is met by a notice.
  if (account === APPROVER) {
    await phone.page.getByRole('dialog').waitFor()
    // Going back closes the notice, which would otherwise lie over the home screen's buttons.
    await phone.page.goBack()
  }
  await phone.button('专销直供').tap()
  await phone.button(/^区域专销/).tap()
  await phone.button('申请区域专销').waitFor()
}

async function search(within: Locator, words: string) {
  await within.getByRole('searchbox').fill(words)
  await within.getByRole('searchbox').press('Enter')
}

async function pickVariety(within: Locator, name: string) {
  await search(within, name)
  await box(within, name).first().check()
}

/**
 * The button opens the dialog and 确定 sends it. The default reason is also the text that pass waits
 * for on the approver's phone, so the two must be changed together.
 */
async function giveReason(phone: Phone, button: string, within = phone.top, reason = '销量稳定') {
  await phone.button(button, within).tap()
  await within.getByPlaceholder('请输入原因（必填）').fill(reason)
  await phone.button('确定', within).tap()
}

/** An approver passes it, on a phone of his own. */
async function pass(phone: Phone, account: string, kind: string) {
  const approver = await otherPhone(phone)
  await approver.login(account)
  await openPicker(approver)
  await approver.top.getByRole('button', { name: /区域专销审批/ }).tap()
  await approver.card(kind).first().getByRole('heading').tap()
  await approver.top.getByText('销量稳定').waitFor()
  // The wait begins before the tap so that a quick answer isn't missed. It must end before the
  // context is closed, since closing could cut the decision off on its way.
  const decided = approver.page.waitForResponse(`**${DECIDES}/exclusiveregionalsalescontrols-audit`)
  await approver.button('通过审批').tap()
  await decided
  await approver.page.context().close()
}

walk('a release is of one district and of his own customers, and counts from the last pass', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone)
  await openCard(top, HELD)
  await phone.button('解除专销').tap()
  await text(page, '请选择需要解除专销的客户').waitFor()
  await box(panel(top, '西湖区'), '康宁诊所').check()
  expect(await box(top, '同德诊所').isDisabled()).toBe(true)
  await unfold(top, '余杭区')
  // This is a tap and not a check, because the box must stay empty: check would fail when the box
  // doesn't become ticked. The same clinic is listed in both districts, and the one in 西湖区 is
  // already chosen.
  await box(panel(top, '余杭区'), '康宁诊所').tap()
  await text(page, '只能选择同区域的客户').waitFor()
  expect(await top.getByRole('checkbox', { checked: true }).count()).toBe(1)

  await giveReason(phone, '解除专销')
  await text(page, SUBMITTED).waitFor()
  expect(await platform.requests(SUBMIT)).toMatchObject([{
    body: {
      type: '2', customerIds: [customerId('康宁诊所')], commodityIds: [goodsId(HELD)],
      areas: [{ areaId: WEST_LAKE, county: '西湖区', customerList: [{ isSelect: 'true' }, { isSelect: 'false' }, { isSelect: 'false' }] }],
    },
  }])

  // The first pass changes nothing yet, so three holders remain in the district; the second one
  // takes effect and leaves two. 惠民诊所 is awaited first so that the boxes aren't counted before the
  // card has loaded.
  for (const [account, holders] of [['13800000002', 3], [APPROVER, 2]] as const) {
    await pass(phone, account, '解除区域专销')
    await openCard(top, HELD)
    await box(top, '惠民诊所').waitFor()
    expect(await panel(top, '西湖区').getByRole('checkbox').count()).toBe(holders)
    await phone.button('返回').tap()
  }
})

walk('a provincial manager adds customers to a variety, and no back leads into what he has sent', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone, APPROVER)
  await openCard(top, HELD)
  await phone.button('增加客户').tap()
  await phone.button('选择专销区域').tap()
  await text(page, '请先选择客户').waitFor()
  expect(await box(top, '惠民诊所').isDisabled()).toBe(true)
  expect(await text(top, '选择品种').count()).toBe(0)
  expect((await platform.requests(`${RIGHTS}-selectcustomer`))[0]!.query).toEqual({
    commodityId: goodsId(HELD), searchPostType: '2', pageIndex: '1', pageSize: '10',
  })

  const listed = box(top.getByRole('listitem'), '南湖街道卫生院')
  // A trial tap scrolls the row into view without tapping it. The position is measured after that,
  // so a shift of two pixels or more can come only from the ticking, not from the scrolling.
  await listed.tap({ trial: true })
  const before = (await listed.boundingBox())!.y
  await listed.check()
  await expect.poll(async () => Math.abs((await listed.boundingBox())!.y - before)).toBeLessThan(2)
  await search(top, '南湖')
  // The walk ticked one box, yet both rows that the search brings must show as ticked.
  await expect.poll(() => top.getByRole('checkbox').evaluateAll(all => all.map(one => (one as HTMLInputElement).checked))).toEqual([true, true])
  await phone.button('选择专销区域').tap()
  await text(top, '已选择：1个区县').waitFor()
  await giveReason(phone, '提交申请')
  await phone.button('申请区域专销').waitFor()
  expect(await platform.requests(SUBMIT)).toMatchObject([{ body: { type: '1', searchPostType: '2', areas: [{ areaFullName: '浙江省-杭州市-余杭区' }] } }])

  // One step back from the list lands on the choice of type, not on the steps of the application
  // just sent.
  await page.goBack()
  await text(top, '选择专销类型').waitFor()
  await page.goBack()
  await phone.button('我的申请').tap()
  await phone.topInFrame.getByText('区域专销申请').tap()
  await phone.topInFrame.getByRole('tab', { name: '审批中(1)' }).waitFor()
})

walk('a variety that is added to a customer is his from the last pass', async ({ phone }) => {
  const { page, top } = phone
  await openList(phone)
  await tab(top, '按客户维度')
  await openCard(top, '康宁诊所')
  await phone.button('增加品种').tap()
  await pickVariety(top, '急支糖浆')
  await phone.button('选择专销区域').tap()
  await text(top, '已选择：1个区县').waitFor()
  await giveReason(phone, '提交申请')
  await text(page, SUBMITTED).waitFor()

  for (const [account, varieties] of [['13800000002', 1], [APPROVER, 2]] as const) {
    await pass(phone, account, '开通区域专销')
    await tab(top, '按客户维度')
    await text(phone.card('康宁诊所'), `专销品种 ${varieties}`).waitFor()
  }
})

walk('the wizard keeps what was chosen through a refusal, and asks before it sends again after a lost answer', async ({ phone, platform }) => {
  const { page, top } = phone
  await openList(phone)
  await phone.button('申请区域专销').tap()
  await phone.button('请添加区域专销品种').tap()
  await pickVariety(top, '急支糖浆')
  await phone.button('确定').tap()
  await phone.button('增加品种').tap()
  await pickVariety(top, '强力枇杷露')
  await phone.button('确定').tap()
  await phone.button('增加品种').tap()
  await pickVariety(top, HELD)
  // The third variety is ticked but left without 确定, so it must not count: the number stays at 2,
  // and the body at the end names two varieties.
  await phone.button('返回').tap()
  await text(top, '当前已选择商品：2').waitFor()
  await phone.button('选择专销客户').tap()
  await box(top, '益民大药房').check()

  await platform.fault({ path: `${QUERY}/exclusiveregionalarea-capsule`, status: 500 })
  await phone.button('选择专销区域').tap()
  await phone.button('点击重试').tap()
  await phone.button('滨江区').tap()
  await platform.fault({ path: SUBMIT, code: 10_001, msg: '该区域已被占用' })
  await giveReason(phone, '提交申请')
  await text(page, '该区域已被占用').waitFor()
  // A refusal leaves the dialog open with its reason, which is why the next attempt taps 确定
  // straight away.
  expect(await top.getByRole('textbox').inputValue()).toBe('销量稳定')

  await platform.fault({ path: SUBMIT, status: 502, delay: 300 })
  await phone.tapTwice(phone.button('确定'))
  await page.getByText('可能已经提交').waitFor()
  await phone.button('确定').tap()
  await phone.answer('取消')
  // The first 取消 answered the question about sending again; this one closes the dialog with the
  // reason.
  await phone.button('取消', top.getByRole('dialog')).tap()
  await phone.button('返回').tap()
  await phone.button('选择专销区域').tap()
  await phone.button('滨江区').tap()
  await giveReason(phone, '提交申请')
  await page.getByText('再次提交可能重复').waitFor()
  // Two requests so far, the refused one and the one whose answer was lost. The double tap, the
  // declined question and the new one have added none, so the confirmed request is at index 2.
  expect(await platform.requests(SUBMIT)).toHaveLength(2)
  await phone.answer('确认')
  await phone.button('申请区域专销').waitFor()
  expect((await platform.requests(SUBMIT))[2]!.body).toMatchObject({
    remark: '销量稳定', commodityIds: ['急支糖浆', '强力枇杷露'].map(goodsId), areas: [{ areaId: WEST_LAKE }, { areaFullName: '浙江省-杭州市-滨江区' }],
  })
})

walk('in the sub-app every application starts empty, and its steps close after it', async ({ phone, platform }) => {
  const { page, topInFrame: top } = phone
  await phone.login()
  await page.evaluate(() => window.$openNewSys('/ExclusiveeRgionalControl', {}))
  await phone.button('申请区域专销', top).tap()
  await phone.button('增加品种', top).tap()
  await pickVariety(top, '急支糖浆')
  await phone.button('确定', top).tap()
  await text(top, '当前已选择商品：1').waitFor()
  // Leaves an application with 急支糖浆 chosen. The next one must ask for a variety, and its body must
  // name 强力枇杷露 alone.
  await phone.button('返回', top).tap()

  await tab(top, '按客户维度')
  await openCard(top, '康宁诊所')
  await phone.button('增加品种', top).tap()
  await phone.button('选择专销区域', top).tap()
  await text(phone.frame, '请选择需要添加的专销商品').waitFor()
  await pickVariety(top, '强力枇杷露')
  await phone.button('选择专销区域', top).tap()
  await text(top, '已选择：1个区县').waitFor()
  await giveReason(phone, '提交申请', top)
  await top.getByText('区域专销品种数').waitFor()
  expect(await platform.requests(SUBMIT)).toMatchObject([{ body: { type: 1, commodityIds: [goodsId('强力枇杷露')], customerIds: [customerId('康宁诊所')] } }])
  await page.goBack()
  await phone.frameIsGone()
})

walk("a late tab shows nowhere, a district is asked for until it has come, and a colleague's customer is only shown", async ({ phone, platform }) => {
  const { page, top } = phone
  await platform.fault({ path: `${RIGHTS}-commodity`, delay: 1_500 })
  // Waiting starts before the list is opened, because the slow request goes out on the way there.
  // Its answer comes after the tab was changed, and the variety in it must not turn up under the
  // customers.
  const late = page.waitForResponse(/controls-commodity/)
  await openList(phone)
  await tab(top, '按客户维度')
  await late
  await text(top, '区域专销客户数5个').waitFor()
  expect(await top.getByText(HELD).count()).toBe(0)

  const ROWS = `${RIGHTS}customer-area-commoditys`
  await platform.fault({ path: ROWS, status: 500 })
  await openCard(top, '同德诊所')
  await phone.button('点击重试').tap()
  await text(top, HELD).waitFor()
  await unfold(top, '西湖区')
  await text(top, HELD).waitFor({ state: 'hidden' })
  await unfold(top, '西湖区')
  await text(top, HELD).waitFor()
  // The failed reading and the retry make two; folding the district and opening it again must not
  // read the rows a third time.
  expect(await platform.requests(ROWS)).toHaveLength(2)
  expect(await top.getByRole('checkbox').or(phone.button(/增加品种|解除专销/)).count()).toBe(0)
})

walk('whoever has no rights can only apply', async ({ phone }) => {
  await openList(phone, '13800000010')
  await text(phone.top, '未创建区域专销').waitFor()
  expect(await phone.top.getByRole('tab').count()).toBe(0)
})

walk('the older screens release by their record, and apply from an area', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  const params = { customerId: customerId('康宁诊所'), controlId: WEST_LAKE }
  await page.evaluate(params => window._go('ExclusiveControlledGoodsDetail', params), params)
  expect(await phone.button('解除专销').isDisabled()).toBe(true)
  await box(top, HELD).check()
  await giveReason(phone, '解除专销', top, '因'.repeat(150))
  await text(page, SUBMITTED).waitFor()
  // The comparison is exact: this body carries the controlId, and no areas.
  expect((await platform.requests(`${USECASE}/exclusiveregionalsalescontrols-submit`))[0]!.body).toEqual({
    controlId: WEST_LAKE, type: '2', remark: '因'.repeat(150), customerIds: [params.customerId], commodityIds: [goodsId(HELD)],
  })

  await page.evaluate(() => window._go('ApplyExclusiveControl'))
  await text(top, '专销区域：浙江省杭州市西湖区').waitFor()
  await phone.button('选择区域').tap()
  await phone.button('浙江省杭州市余杭区').tap()
  await phone.answer('确定')
  await phone.button('增加品种').tap()
  await pickVariety(top, '急支糖浆')
  await phone.button('确定').tap()
  // Opens the picker a second time and confirms it unchanged. The district added before and the
  // chosen variety must both survive, as the two areas and the one commodityId in the body show.
  await phone.button('选择区域').tap()
  await phone.button('确定').tap()
  await phone.button('下一步，选择专销客户').tap()
  await box(top, '益民大药房').check()
  await phone.button('选择专销区域').tap()
  await text(top, '已选择：2个区县').waitFor()
  await giveReason(phone, '提交申请')
  await phone.button('申请区域专销').waitFor()
  expect(await platform.requests(SUBMIT)).toMatchObject([
    { body: { commodityIds: [goodsId('急支糖浆')], areas: [{ areaId: WEST_LAKE }, { areaId: areaNamed('余杭区').id }] } },
  ])
  await page.goBack()
  await phone.button('专销直供').waitFor()
})
