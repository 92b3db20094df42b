/*
 * Writes are followed here on a bad line: reads are cut off, answers come late, and the screens
 * must neither offer the same step again nor take typing that would be lost. Two tables run one
 * scenario each over several screens, a row bringing the way in, the write and the texts to look
 * for. Two longer walks stand alone. The `phone` fixture acts and sees, while `platform` delays
 * the answers and keeps what has arrived. A fault or route is set only after the screen has
 * loaded, so that it hits the write or the read after it and not the way there.
 */
import { expect } from 'vitest'
import { customerNamed } from '../platform/stores/customers'
import { planId } from '../platform/stores/plans'
import { pickTimes } from './fieldwork'
import { isDead, menuEntry, pickPhoto, text, toast, typeInVain } from './steps'
import { walk, type Phone } from './walk'

/** What follows a write on a bad line, in the rooms where a second one would do most harm. */

const GIVE = '/usecase/coupon/salesman-give-coupons'

/**
 * Ends only when a member can be removed, which shows that the list has loaded.
 */
const openGroup = async ({ top, button }: Phone) => {
  await button('专销直供').tap()
  await button(/^品种专销/).tap()
  await top.getByText('城东社区组').tap()
  await button('删除').first().waitFor()
}

// `open` leads to a list that offers `step`, and `take` carries that step out. `reads` is the
// list's own path, cut off meanwhile, and `becomes` is what the list says in place of the step
// once it can be read again.
walk.for<{ what: string; open(phone: Phone): Promise<unknown>; take(phone: Phone): Promise<unknown>; reads: string; step: string; becomes: string }>([
  {
    what: 'an entrust letter that was handed in',
    async open({ top, button }) {
      await top.getByText('含特制剂业务', { exact: true }).tap()
      await button('立即填报').tap()
      await top.getByRole('searchbox').fill('城东')
      await top.getByRole('searchbox').press('Enter')
    },
    // One photo is picked but the second picture is awaited, as the letter that is handed in again
    // has one already. Going back returns to the list, which can't be read by then.
    async take({ page, top, button }) {
      await text(top, '重新提交').tap()
      await pickPhoto(button('添加照片'))
      await button('查看第2张图片').waitFor()
      await button('提交审核').tap()
      await top.getByText('后台质管人员会尽快为您审核，请耐心等待').waitFor()
      await page.goBack()
    },
    reads: '/query/person/customer/specialdrugs-customers',
    step: '重新提交',
    becomes: '委托书正在审核中',
  },
  {
    what: "a member's removal",
    open: openGroup,
    // The dialog must be gone before the walk looks at the list behind it.
    async take(phone) {
      await phone.button('删除').first().tap()
      await phone.top.getByRole('dialog').getByRole('textbox').fill('加错了')
      await phone.button('确定').tap()
      await phone.top.getByRole('dialog').waitFor({ state: 'detached' })
    },
    reads: '/query/commodity/controlgroup/jointcontrolgroupcustomer-page-list',
    step: '删除',
    becomes: '删除流程审核中',
  },
  {
    what: 'the answer to a recall',
    open: ({ button }) => button('召回记录').tap(),
    async take(phone) {
      await phone.button('去处理', phone.card('康宁诊所')).tap()
      await phone.button('数量').first().tap()
      await phone.top.getByPlaceholder('请输入数量').fill('0')
      await phone.button('确定').tap()
      await phone.button('下一步').tap()
      await phone.answer('确定')
    },
    reads: '/query/aftersale/recallorder/list',
    step: '去处理',
    becomes: '已过期',
  },
])('$what is not offered again while what follows can’t be read', async ({ open, take, reads, step, becomes }, { phone }) => {
  const { page, top, button } = phone
  const offered = text(top, step)
  await phone.login()
  await open(phone)
  await offered.first().waitFor()
  // Only now, as the list had to load once to offer the step. The abort happens in the browser and
  // concerns this one path; the write goes its usual way.
  await page.route(`**${reads}?*`, route => route.abort())
  await take(phone)
  await button('点击重试').waitFor()
  // The step may be gone or may stand there dead. The count is asked first, because `isDead` needs
  // an element to look at.
  expect((await offered.count()) === 0 || (await isDead(offered.first()))).toBe(true)
  // The pattern must be the very one given to `route`, or the list would stay cut off and the
  // retry would fail.
  await page.unroute(`**${reads}?*`)
  await button('点击重试').tap()
  await top.getByText(becomes).first().waitFor()
})

walk('a gift to the next customer goes by itself while the first one has no answer, and each is told of', async ({ phone, platform }) => {
  const { page, top, button } = phone
  async function give(customer: string) {
    await button('赠送', phone.card(customer)).tap()
    await button('确定赠送').tap()
  }
  await phone.login()
  await top.getByText('券商城').tap()
  await button('我的优惠券').tap()
  await button('去赠送', phone.card('剩余5张').first()).tap()
  // For 18 s the first gift has no answer: long enough for the app to stop waiting and say so, yet
  // below the 20 s that the page's own waits last. With `times: 1` the second gift isn't delayed
  // by the platform.
  await platform.fault({ path: GIVE, delay: 18_000, times: 1 })
  await give('南湖街道卫生院')
  await toast(phone, '可能已经提交')
  // The first request has left already, so this holds back the second one only. Its 5 s keep both
  // gifts open together.
  await page.route(`**${GIVE}`, route => setTimeout(() => void route.continue(), 5_000))
  await give('康宁诊所')
  // The late answer names its customer, since the screen has moved on to another one; the second
  // gift's toast needs no name.
  await toast(phone, '南湖街道卫生院：赠送成功')
  await top.getByRole('tab', { name: /^已赠送/ }).waitFor()
  await toast(phone, '赠送成功')
  // One request for each gift: the one with the lost answer wasn't sent again.
  expect(await platform.requests(GIVE)).toHaveLength(2)
})

walk('what is on its way can’t be changed, and what is changed after a lost answer isn’t taken for sent', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await phone.login('13800000005')
  await button('疗法打透').tap()
  await button('创建').tap()
  await top.getByPlaceholder('请选择客户').tap()
  await top.getByRole('checkbox', { name: /康宁诊所/ }).check()
  await button('确定').tap()
  await pickTimes(phone, '计划开始时间', '计划结束时间')
  await top.getByPlaceholder('请输入拜访天数').fill('7')
  await top.getByPlaceholder('请输入处方总数').fill('3')
  await platform.fault({ path: '/usecase/person/therapy-penetration/set', delay: 18_000, times: 1 })
  await button('提交申请').tap()
  await toast(phone, '可能已经提交')
  // The 3 is on its way or has arrived; the 33 exists on this screen alone, and the toast has to
  // say so.
  await top.getByPlaceholder('请输入处方总数').fill('33')
  await toast(phone, '之后如有修改，尚未提交')
  await phone.card('3 张').getByText('待审核').waitFor()

  // The next part needs another account. Clearing the storage before the load keeps the first
  // account's leftovers out of it.
  await page.evaluate(() => localStorage.clear())
  await page.goto('/')
  await phone.login()
  await menuEntry(phone, '库存盘点').tap()
  await button('库存盘点', phone.card('康宁诊所')).tap()
  await button('添加').tap()
  await top.getByRole('checkbox').first().tap()
  await button('确认选择').tap()
  const count = top.getByRole('table').getByRole('textbox')
  await count.fill('1')
  await platform.fault({ path: '/usecase/expandbusiness/inventorycount/save', delay: 7_000, times: 1 })
  await button('保存').tap()
  // The mask ends before the answer.
  await count.tap()
  await toast(phone, '正在提交，请稍候')
  await typeInVain(count)
  // The form leaves when the answer comes, so typing was in vain right up to a save that
  // succeeded.
  await count.waitFor({ state: 'detached' })
})

// `fill` brings a form to where `send` can be tapped, `path` is the write to be delayed, and
// `field` is the placeholder of the input that must then refuse typing.
walk.for<{ what: string; account: string; path: string; fill(phone: Phone): Promise<unknown>; send: string; field: string }>([
  {
    what: 'a daily report',
    account: '13800000002',
    path: '/usecase/expandbusiness/taskplanning/daily',
    async fill({ top, page, button }) {
      // The function runs in the page, where this file's imports don't exist. So the id is worked
      // out here and handed over, and the inner `planId` is that value, not the import.
      await page.evaluate(planId => window._go('PatrolDailyReport', { planId, type: 1 }), planId(14))
      // The screen fills in the 4 by itself, some time after it opens; `inputValue` reads only
      // once, hence the poll.
      await expect.poll(() => top.getByLabel('巡检患者总数').inputValue()).toBe('4')
      await pickPhoto(button('添加照片'))
      await button('查看第1张图片').waitFor()
    },
    send: '提交报告',
    field: '请输入患者初步诊断结果',
  },
  {
    what: 'a digestion report',
    account: '13800000005',
    path: '/usecase/expandbusiness/therapy-penetration/digestion-filling',
    async fill({ top, page, button }) {
      await page.evaluate(given => window._go('DigestiveReportPage', given), { planId: planId(3), customerId: customerNamed('康宁诊所').id, time: '03月05日' })
      await top.getByText('幽门螺杆菌四联疗法').tap()
      await button('选择商品').tap()
      await top.getByRole('checkbox').first().check()
      await button('确认选择').tap()
      await pickPhoto(button('添加照片'))
      await button('查看第1张图片').waitFor()
    },
    send: '提交',
    field: '请填写',
  },
  {
    what: 'a verdict',
    account: '13800000003',
    path: '/usecase/expandbusiness/therapy-penetration/store-verification/set-pass-status',
    async fill(phone) {
      await phone.page.evaluate(() => window._go('StoreCheck'))
      await phone.button('到店核查').first().tap()
      await phone.top.getByPlaceholder('请填写').fill('6')
    },
    send: '提交核查结果',
    field: '请填写',
  },
])('nothing can be typed while $what is on its way', async ({ account, path, fill, send, field }, { phone, platform }) => {
  await phone.login(account)
  await fill(phone)
  // Set after `fill`, so the form loads at full speed. The typing below has to fall within these 2
  // s.
  await platform.fault({ path, delay: 2_000, times: 1 })
  await phone.button(send).tap()
  await typeInVain(phone.top.getByPlaceholder(field).first())
  await phone.button(send).waitFor({ state: 'detached' })
})
