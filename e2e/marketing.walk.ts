/*
 * Walks through the marketing screens: academic meetings with their editor, attendees and detail,
 * the reports of marketing services, and stored cases. Most screens run inside a frame and are
 * reached through topInFrame; some open in the main app, where top is used. The checks join what
 * is seen with what the platform received, so a double tap, a late answer or a retry shows up as a
 * wrong number of requests. To fix the order of events, a route waits for a promise that the walk
 * resolves by calling release(). The order of steps therefore matters: a route or fault is set
 * before the step that asks for its path.
 */
import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { isDead, photos, pickPhoto, text } from './steps'
import { walk, type Phone } from './walk'

const READ = '/query/expandbusiness/academic-conference'
const WRITE = '/usecase/expandbusiness/academic-conference'
const SAVE = `${WRITE}/create-or-edit-academic-conference`
const DETAIL = `${READ}/academic-conference-detail`
const ATTENDEES = `${READ}/academic-conference-customers`
const DEPARTMENT = `${READ}/saleman-province-deparmentid`
const SIT_IN = '/usecase/expandbusiness/marketing-services/add-expert-consultation-activities'
const SAVE_CASE = '/usecase/expandbusiness/classiccase/edit'

const tab = (within: Locator, name: string | RegExp) => within.getByRole('tab', { name })
/**
 * Exact, so that a placeholder which is part of a longer one does not match both.
 */
const field = (within: Locator, placeholder: string) => within.getByPlaceholder(placeholder, { exact: true })

/** A reminder greets him. */
async function logInAsManager(phone: Phone) {
  await phone.login('13800000002')
  await phone.button('关闭', phone.top.getByRole('dialog')).tap()
}

async function enter(phone: Phone, entry: string) {
  await logInAsManager(phone)
  await phone.button(entry).tap()
}

async function search(within: Locator, words: string) {
  await within.getByRole('searchbox').fill(words)
  await within.getByRole('searchbox').press('Enter')
}

/**
 * Without a year the time that the picker proposes is confirmed as it stands.
 */
async function confirmTime(phone: Phone, page: Locator, placeholder: string, year?: number) {
  await field(page, placeholder).tap()
  if (year) await text(page, `${year}年`).tap()
  await phone.button('确认', page).tap()
}

walk('a meeting is filled in, created once by a double tap, and in sight whichever tab he came from', async ({ phone, platform }) => {
  const page = phone.topInFrame
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  // The comma expression waits first and then yields the continued route. The department stays
  // unknown until release(), after the speaker's picker has been opened.
  await phone.page.route(`**${DEPARTMENT}`, async route => (await released, route.continue()))
  await enter(phone, '学术会议')
  await tab(page, '已结束').tap()
  await phone.button('创建', page).tap()
  await field(page, '选择主讲人').tap()
  release()
  await phone.card('高志远', page).tap()
  // The list was asked for once and with a department, although the picker was open before the
  // department was known.
  expect(await platform.requests('/query/person/digestionmanager/list')).toMatchObject([{ query: { departmentId: expect.any(String) } }])

  // The placeholder alone is not specific enough, so the match is narrowed to the element that
  // also has a name attribute.
  await field(page, '请输入会议名称').and(page.locator('[name]')).fill('春季学术沙龙')
  await field(page, '选择推广经理').tap()
  // The managers can be chosen only when the time is set. The same field is tapped again below,
  // after both times, and then opens.
  await text(phone.frame, '请先选择会议时间！').waitFor()

  await field(page, '选择会议地址').tap()
  await page.locator('.place').first().tap()
  // Next year puts the meeting safely in the future, which the 未开始 on its card relies on.
  await confirmTime(phone, page, '选择会议开始时间', new Date().getFullYear() + 1)
  await confirmTime(phone, page, '选择会议结束时间')
  await field(page, '选择推广经理').tap()
  await page.getByLabel('李晓梅').check()
  // One tick makes two, so one person is already chosen when the picker opens. The request below
  // carries the same number.
  await text(page, '已选 2 人').waitFor()
  await phone.button('确定', page).tap()
  await field(page, '选择参会客户').tap()
  await page.getByLabel('南湖街道卫生院').check()
  await phone.button('确定', page).tap()
  // With the subject still missing the meeting cannot be sent; the next tap supplies it.
  expect(await phone.button('提交', page).isDisabled()).toBe(true)
  await phone.button('脾胃调理疗法', page).tap()
  await phone.tapTwice(phone.button('提交', page), 100)

  await text(phone.frame, '创建成功！').waitFor()
  // [^]* also runs over line breaks, which the card's text has between its parts.
  expect(await phone.card('春季学术沙龙', page).innerText()).toMatch(/未开始[^]*高志远[^]*1人/)
  const sent = await platform.requests(SAVE)
  expect(sent).toMatchObject([{ body: { peopleNum: '1 人', popuManagerNum: '2 人' } }])
  // The absence of an id is what makes this a creation; the next walk sends one when it edits.
  expect(sent[0]!.body).not.toHaveProperty('id')
})

walk('the editor waits for all of a stored meeting, and its pickers leave it as it was', async ({ phone, platform }) => {
  const page = phone.topInFrame
  // Either part failing must hold the editor back: a form without its attendees could otherwise be
  // saved over the stored meeting.
  await platform.fault({ path: ATTENDEES, status: 500 }, { path: DEPARTMENT, status: 500 })
  await enter(phone, '学术会议')
  await phone.button('编辑', page).tap()
  await phone.button(/重试/, page).waitFor()
  expect(await phone.button('提交', page).count()).toBe(0)
  await phone.button(/重试/, page).tap()
  await field(page, '选择推广经理').waitFor()
  await platform.fault({ path: DETAIL, delay: 1_500 })
  await phone.pullDown()
  // While the detail is read again the mask must block touches, not merely lie there. Only when
  // the refresh has ended are the pickers used.
  await phone.frame.locator('.loading-mask:not(.passable)').waitFor()
  await text(page, '正在刷新…').waitFor({ state: 'detached' })

  await field(page, '选择推广经理').tap()
  await page.getByLabel('刘洋').uncheck()
  // The locked box is that of the manager who is logged in.
  expect(await page.getByLabel('王建国').isDisabled()).toBe(true)
  await phone.page.goBack()
  await text(page, '编辑学术会议').waitFor()
  // Leaving the picker by back drops the tick that was taken away, so the form still counts three.
  expect(await field(page, '选择推广经理').inputValue()).toBe('3人')

  await field(page, '选择主讲人').tap()
  await phone.card('马春兰', page).tap()
  await field(page, '选择参会客户').tap()
  // The picker opens with the three stored attendees, and confirming without a change must send
  // the same three.
  await text(page, '已选 3 家').waitFor()
  await phone.button('确定', page).tap()
  await phone.button('提交', page).tap()
  await text(phone.frame, '编辑成功！').waitFor()
  await phone.card('马春兰', page).waitFor()
  expect(await platform.requests(SAVE)).toMatchObject([{ body: { id: expect.any(String), creatorId: expect.any(String), peopleNum: '3 人' } }])
})

walk('attendees of two searches are added at once, and a double tap removes one', async ({ phone, platform }) => {
  const page = phone.topInFrame
  await enter(phone, '学术会议')
  await tab(page, '进行中').tap()
  await phone.button('管理参会客户', page).tap()
  await phone.button('新增', page).tap()
  await text(page, '选择客户').waitFor()
  // The second search replaces the first list, yet the first tick has to survive it; both
  // customers then go out in one request.
  for (const name of ['金桥诊所', '长青药店']) {
    await search(page, name)
    await page.getByLabel(name).check()
  }
  await phone.button('确定', page).tap()
  await phone.button(/确[定认]/, phone.frame.getByRole('alertdialog')).tap()
  await text(page, '共 6 家客户').waitFor()
  expect(await platform.requests(`${WRITE}/add-academic-conference-customer`)).toMatchObject([{ body: { customerIds: { length: 2 } } }])

  // When the first tap is answered, the next row moves up under the finger. The count falls from 6
  // to 5 and not to 4, and the neighbour is still there.
  await phone.tapTwice(phone.button('移除', phone.card('金桥诊所', page)), 250)
  await text(page, '共 5 家客户').waitFor()
  await phone.card('长青药店', page).waitFor()

  await phone.button('筛选', page).tap()
  await phone.button('禁用', page).tap()
  await phone.button('确定', page).tap()
  await text(page, '共 1 家客户').waitFor()
  await phone.button('已筛选', page).tap()
  await phone.button('重置', page).tap()
  await text(page, '共 5 家客户').waitFor()
  const asked = (await platform.requests(ATTENDEES)).map(({ body }) => (body as { enable?: unknown }).enable)
  // The first request asks without a filter as an empty string, the filter for disabled ones as
  // false, and after the reset the field is left out. Only the first and the last two are
  // compared, as the adding and removing in between also read the list.
  expect([asked[0], ...asked.slice(-2)]).toEqual(['', false, undefined])
  expect(await platform.requests(`${WRITE}/remove-academic-conference-customer`)).toMatchObject([{ body: { ids: [expect.stringMatching(/^27/)] } }])
})

walk('a second tap that is still down when the first is answered does not remove the row that moves up', async ({ phone, platform }) => {
  const page = phone.topInFrame
  const REMOVE = `${WRITE}/remove-academic-conference-customer`
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  // Holding the removal back keeps the row in place until the second finger is down on it.
  await phone.page.route(`**${REMOVE}`, async route => (await released, route.continue()))
  await enter(phone, '学术会议')
  await tab(page, '进行中').tap()
  await phone.button('管理参会客户', page).tap()
  const remove = phone.button('移除', phone.card('益民大药房', page))
  await remove.tap()

  // The place is measured while the row still exists; after the answer another row lies at these
  // coordinates.
  const { x, y, width, height } = (await remove.boundingBox())!
  // tap() sends touch and release together. The raw protocol lets the release come after the list
  // has changed.
  const touch = await phone.page.context().newCDPSession(phone.page)
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + width / 2, y: y + height / 2 }] })
  release()
  // Of four attendees three are left, so the row under the finger is now a different one.
  await text(page, '共 3 家客户').waitFor()
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  // Opening the filter is an ordinary next step and gives a wrong second removal time to show up
  // before the requests are counted.
  await phone.button('筛选', page).tap()
  await phone.button('禁用', page).waitFor()
  expect(await platform.requests(REMOVE)).toHaveLength(1)
})

walk('an ended meeting whose detail is slow has each attendee once, and its orders less their refunds', async ({ phone, platform }) => {
  const page = phone.topInFrame
  // 100.3 paid less 30.1 refunded has to be shown as 70.2.
  const order = { id: '1', customerName: '益民大药房', orderNo: 'DD1', paidAmount: 100.3, refundAmount: 30.1, paymentTime: '2024-05-20 09:00:00' }
  await phone.page.route(/academic-conference-orders/, route => route.fulfill({ json: { success: true, code: 0, data: [order], count: 1 } }))
  // The attendees can arrive before the detail. When the detail follows, they must not be listed a
  // second time.
  await platform.fault({ path: DETAIL, delay: 1_000 })
  await enter(phone, '学术会议')
  await tab(page, '已结束').tap()
  await phone.card('脾胃调理经验交流会', page).tap()
  await tab(page, '参会客户(12)').waitFor()
  await expect.poll(async () => {
    await page.getByRole('article').last().scrollIntoViewIfNeeded()
    return text(page, '没有更多了').count()
  }, { timeout: 20_000 }).toBe(1)
  // The number of rows at the end of the list has to equal the 12 in the tab's label.
  expect(await page.getByRole('article').count()).toBe(12)
  await tab(page, '下单信息(1)').tap()
  await text(page, '¥70.2').waitFor()
})

// Run without and with a second's delay, as a slow read could bring back the old name or the
// deleted meeting.
walk.for([0, 1_000])('in the main app the list posts forms, and follows what is done in a detail, with reads %i ms late', async (lag, { phone, platform }) => {
  await platform.lag(lag)
  await logInAsManager(phone)
  await phone.page.evaluate(() => window._go('MeetingList'))
  await text(phone.top, '儿童咳喘贴敷研讨会').tap()
  await phone.top.getByText('| 主讲内容').waitFor()
  await phone.button('编辑').tap()
  await field(phone.top, '请输入会议名称').fill('贴敷研讨会')
  await phone.button('提交').tap()
  await text(phone.top, '贴敷研讨会').waitFor()

  await phone.button('删除').tap()
  await text(phone.page, '是否删除该会议?').waitFor()
  await phone.button(/确[定认]/, phone.page.getByRole('alertdialog')).tap()
  // The deletion leads back from the detail to the list, and the list has already dropped the
  // meeting.
  await text(phone.top, '暂无数据～').waitFor()
  await text(phone.top, '学术会议').waitFor()
  const [listing] = await platform.requests(`${READ}/academic-conferences`)
  expect(listing!.headers['content-type']).toContain('x-www-form-urlencoded')
})

walk("on a phone the speaker is called, and the address comes from the map's own window", async ({ phone, platform }) => {
  const { page, top } = phone
  const asked = () => page.evaluate(() => (window.phoneShell as RecordingShell).asked)
  await logInAsManager(phone)
  // The function is put into the page as its source text and called there, so it may use nothing
  // from outside its own body. Setting the shell and opening the screen in one expression makes
  // sure that the shell is there first.
  await page.evaluate(`window.phoneShell = (${recordingShell})(); _go('MeetingList')`)
  await text(top, '儿童咳喘贴敷研讨会').tap()
  await top.locator('.speaker').getByRole('button').tap()
  await expect.poll(async () => (await asked()).find(([name]) => name === 'call')).toContain('13800000005')

  await phone.button('编辑').tap()
  await field(top, '选择会议地址').tap()
  // The map opens at the stored address, with the coordinates as numbers.
  const params = { city: '杭州市', search: '浙江省杭州市西湖区文三路259号', lon: 120.135, lat: 30.282 }
  await expect.poll(asked).toContainEqual(['openWindow', expect.objectContaining({ name: 'mo_bmapaddress', params })])
  const place = { name: '会议中心', address: '宁波市中山路1号', city: '宁波市', lat: 29.87, lon: 121.55 }
  // Plays the answer of the map's window, which reaches the page as an event of the shell.
  await page.evaluate(add_info => (window.phoneShell as RecordingShell).fire('bmpaddressBack', { add_info }), place)
  await phone.button('提交').tap()
  await text(top, place.address).waitFor()
  // Address and city are taken over from the map, and the coordinates go out as strings under
  // their long names.
  expect(await platform.requests(SAVE)).toMatchObject([{ body: { address: place.address, city: '宁波市', latitude: '29.87', longitude: '121.55' } }])
})

walk('a pull succeeds only with the whole detail, and a deletion whose answer is lost leaves nothing to edit', async ({ phone, platform }) => {
  const page = phone.topInFrame
  await phone.page.route(`**${ATTENDEES}`, route => route.fulfill({ json: { success: true, code: 0, data: [{ id: '1', customerName: '康宁诊所' }] } }))
  await enter(phone, '学术会议')
  await text(page, '儿童咳喘贴敷研讨会').tap()
  // This attendee comes without any order, so the card must leave out the line for an order
  // number.
  expect(await phone.card('康宁诊所', page).innerText()).not.toContain('订单编号')

  // The attendees still load while the detail is refused, so half of the refresh succeeds. That
  // half must not be reported as 刷新成功.
  await platform.fault({ path: DETAIL, code: 10_001, msg: '服务繁忙' })
  await phone.pullDown()
  await text(page, '正在刷新…').waitFor({ state: 'detached' })
  await text(phone.frame, '服务繁忙').waitFor()
  expect(await text(phone.frame, '刷新成功').count()).toBe(0)

  // fetch() lets the platform carry out the deletion, and the abort then drops its answer. The
  // question mark in the pattern keeps the removal of attendees out of it.
  await phone.page.route(/remove-academic-conference\?/, route => route.fetch().then(() => route.abort()))
  await phone.button('删除', page).tap()
  await phone.button(/确[定认]/, phone.frame.getByRole('alertdialog')).tap()
  // After the lost answer the detail is read again, and the server says that the meeting is gone.
  // From then on editing must do nothing.
  await text(page, '会议不存在').waitFor()
  expect(await isDead(phone.button('编辑', page))).toBe(true)
})

walk('a sit-in is reported twice for one store, and both can be read', async ({ phone, platform }) => {
  const page = phone.topInFrame
  await enter(phone, '市场推广')
  // The remark is optional on the first tab and marked 未填写 on the other, so each wait also tells
  // which form is in front.
  await page.getByRole('button', { name: '备注', exact: true }).waitFor()
  await tab(page, '专家坐诊活动').tap()
  await page.getByRole('button', { name: /备注.*未填写/ }).waitFor()
  await phone.button('提交', page).tap()
  await text(page, '请上传处方图片').waitFor()

  // Store and form are the same both times; only the doctor differs, so neither report may replace
  // the other.
  for (const doctor of ['陈医生', '林医生']) {
    await field(page, '请选择门店').tap()
    await text(page.getByRole('dialog'), '南湖街道卫生院').tap()
    await field(page, '坐诊医生').fill(doctor)
    await confirmTime(phone, page, '收集日期')
    await text(page, '线下收集').tap()
    await pickPhoto(phone.button('添加照片', page))
    await photos(page).waitFor()
    // A look at the records leaves the form as it is.
    await phone.button('上传记录', page).tap()
    await text(page, '市场推广服务记录').waitFor()
    await phone.button('返回', page).tap()
    await phone.button('提交', page).tap()
    // The photo disappears when the form is emptied after a success, so the next round starts on a
    // blank form.
    await photos(page).waitFor({ state: 'detached' })
  }
  // Each round is sent once and in order; 线下收集 goes out as 2, and a remark that was not filled in
  // as an empty string.
  expect(await platform.requests(SIT_IN)).toMatchObject(['陈医生', '林医生'].map(medicalizeName => ({ body: { medicalizeName, collectShape: 2, remark: '' } })))

  await phone.button('上传记录', page).tap()
  // The records show the latest first, so the doctor who was sent last stands at place 0.
  for (const [place, doctor] of ['林医生', '陈医生'].entries()) {
    await text(page, '市场推广服务记录').waitFor()
    await tab(page, '专家坐诊活动').tap()
    await phone.card('南湖街道卫生院', page).nth(place).tap()
    expect(await field(page, '坐诊医生').inputValue()).toBe(doctor)
    expect(await field(page, '坐诊医生').isDisabled()).toBe(true)
    await phone.button('返回', page).tap()
  }
})

walk.for(['病例处方收集', '专家坐诊活动'])('a late success of “%s” empties only the form that was sent', async (sent, { phone }) => {
  const page = phone.topInFrame
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  await phone.page.route('**/marketing-services/add-*', async route => (await released, route.continue()))
  // The clock has to be replaced before the screen starts its timers, or fastForward() would not
  // move them.
  await phone.page.clock.install()
  await enter(phone, '市场推广')
  await tab(page, sent).tap()
  if (sent === '专家坐诊活动') await field(page, '坐诊医生').fill('林医生')
  await field(page, '请选择门店').tap()
  await text(page.getByRole('dialog'), '南湖街道卫生院').tap()
  await confirmTime(phone, page, '收集日期')
  await text(page, '线下收集').tap()
  await pickPhoto(phone.button('添加照片', page))
  await photos(page).waitFor()
  await phone.button('提交', page).tap()
  // Sixteen seconds pass at once and the page gives up waiting, although the request is still held
  // and will succeed later.
  await phone.page.clock.fastForward(16_000)
  await phone.frame.getByText('可能已经提交').waitFor()
  await tab(page, '专家坐诊活动').tap()
  // If the sit-in was sent, this changes that very form after sending; otherwise it fills the
  // other form. In both cases the late success must leave the new text alone.
  await field(page, '坐诊医生').fill('陈医生')
  release()
  await phone.frame.getByText('上次提交已经成功').waitFor()
  expect(await field(page, '坐诊医生').inputValue()).toBe('陈医生')
})

walk('a stored case is edited only once it is there, and loses its pictures', async ({ phone, platform }) => {
  // With the case unread there are no values to edit, so only the retry may be offered.
  await platform.fault({ path: '/query/expandbusiness/classiccase/detail', status: 500 })
  await enter(phone, '经典病例')
  await phone.button('编辑').tap()
  await phone.button(/重试/).waitFor()
  expect(await phone.button('编辑').count()).toBe(0)
  await phone.button(/重试/).tap()
  // A stored case opens for reading; its fields can be changed only after 编辑.
  expect(await field(phone.top, '患者年龄').isDisabled()).toBe(true)
  await phone.button('编辑').tap()

  // Two decimals are one too many, so this is refused before the valid age is sent.
  await field(phone.top, '患者年龄').fill('1.55')
  await phone.button('提交').tap()
  await text(phone.top, '请输入合法数据(最多支持一位小数)').waitFor()
  await field(phone.top, '患者年龄').fill('7')
  // The second goes first: removing the first would make the second picture number 1, and 删除第2张图片
  // would no longer be found.
  for (const place of [2, 1]) await phone.button(`删除第${place}张图片`).tap()
  await phone.button('提交').tap()
  await phone.card('女 / 7').waitFor()
  expect(await phone.card('张小雨').count()).toBe(1)
  // The id shows that the stored case was changed, and the single card above that no second one
  // was made.
  expect(await platform.requests(SAVE_CASE)).toMatchObject([{ body: { id: expect.stringMatching(/^29/) } }])

  await phone.button('编辑').tap()
  await text(phone.top, '上传原始处方').waitFor()
  // Opened again from the server, the case has no pictures left, so their removal was saved and
  // not only hidden in the form.
  expect(await photos(phone.top).count()).toBe(0)
})
