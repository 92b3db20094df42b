/*
 * Walks a salesman through his visits and what surrounds them: signing in and out at a customer,
 * claiming tasks, taking stock and choosing a place on the map. The helpers at the top lead up to
 * the moment before a sign, so that a walk can put a fault, a delay or a route in place and then
 * tap. Afterwards the walks look at the screen and often at the request bodies the platform has
 * noted. Where a case needs rows or hours of its own, a route answers in the platform's stead.
 */
import dayjs from 'dayjs'
import { expect } from 'vitest'
import { recordingShell } from '../src/shell/recording'
import { pickPhoto, toast } from './steps'
import { walk, type Phone } from './walk'

const SIGN = '/usecase/performance/visittask/signin'
const CONFIG = '/query/performance/visittask/sign/config'
const CUSTOMERS = '/query/performance/visittask/customer/list'
const POSITION = '/usecase/expandbusiness/medicalize/first-update-customer-longitude-latitude'
const CLAIM = '/usecase/performance/promote-task/get-promote-task'
const SAVE = '/usecase/expandbusiness/inventorycount/save'
const NEAR = '南湖街道卫生院'

/**
 * Found by the clock that ends its label, so the same locator serves for signing in and signing
 * out and goes on matching as the seconds change.
 */
const signButton = (phone: Phone) => phone.button(/\d\d:\d\d:\d\d$/)

async function openEntry(phone: Phone, entry: string) {
  await phone.login()
  await phone.top.getByText(entry, { exact: true }).tap()
}

/**
 * The wait for 60m means that a position is known and the distances are worked out before a walk
 * goes on.
 */
async function openCustomers(phone: Phone) {
  await openEntry(phone, '拜访')
  await phone.button('去拜访').tap()
  await phone.card(NEAR).getByText('60m').waitFor()
}

async function takePhoto({ button }: Phone) {
  await pickPhoto(button('拍照'), 'door.png')
  await button('查看现场照片').waitFor()
}

/**
 * Stops short of the sign itself, so a caller can still set a fault or a route for it.
 */
async function beginSign(phone: Phone, way = '去签到') {
  await phone.button(way, phone.card(NEAR)).tap()
  await takePhoto(phone)
}

walk('a first visit sets the position, signs in and out, and counts in the task below', async ({ phone, platform }) => {
  const { top, page, button, card } = phone
  const store = card('城东社区卫生服务站')
  await openEntry(phone, '拜访')
  await top.getByText('日常客户拜访').tap()
  await top.getByText('共拜访0家').waitFor()
  await button('去签到').tap()
  await store.getByText('80m').waitFor()
  await button('去签到', store).tap()
  // A customer without a position can't be signed at. The walk agrees to set one, confirms it on
  // the map and is then taken on to the sign.
  await page.getByText('由于您第一次在此门店拜访，请先设置签到位置').waitFor()
  await phone.answer('确认')
  await button('定位准确，确认定位').tap()
  await phone.answer('确认')
  await top.locator('[data-overlay=circle]').waitFor()
  // Standing in the circle is not enough: the button stays dead until there is a photo.
  expect(await signButton(phone).isDisabled()).toBe(true)
  await takePhoto(phone)
  await phone.tapTwice(signButton(phone))
  await button('去签退', store).waitFor()

  const customerId = '8200000000000000004'
  const fix = { longitude: '120.1303', latitude: '30.2794' }
  // The position goes out once, and the sign below repeats the same coordinates. The double tap on
  // the sign button must not add a second entry there.
  expect((await platform.requests(POSITION)).map(({ body }) => body)).toEqual([{ customerId, ...fix }])
  expect((await platform.requests(SIGN)).map(({ body }) => body)).toEqual([
    { medicalizeId: customerId, signType: '1', address: '浙江省杭州市西湖区文三路18号', ...fix, imgUrl: expect.stringContaining('door') },
  ])

  // Where he sees it: the list has loaded anew, and must not move under his finger.
  await phone.tapTwice(button('去签退', store))
  await takePhoto(phone)
  await signButton(phone).tap()
  await store.getByText('累计拜访1次').waitFor()
  await page.goBack()
  // The visit counts for the task once he has signed out, and the screen underneath has to show it
  // after the step back.
  await top.getByText('5 / 30').waitFor()
  await top.getByRole('button', { name: /已拜访/, pressed: true }).waitFor()
  for (const step of ['签到', '签退']) await button(`查看${step}照片`).waitFor()
})

walk('after a sign at a customer further down, he stands where he stood', async ({ phone }) => {
  await openCustomers(phone)
  const customer = phone.card('和平里中医诊所')
  // Rows that have just come take no taps yet, and a tap that has to wait scrolls the list.
  await phone.button('去签到', customer).tap({ trial: true })
  // Measured after the trial tap has settled the list, as any scrolling by a later tap would spoil
  // the comparison.
  const { y } = (await customer.boundingBox())!
  await phone.button('去签到', customer).tap()
  await takePhoto(phone)
  await signButton(phone).tap()
  await phone.button('去签退', customer).waitFor()
  expect((await customer.boundingBox())!.y).toBe(y)
})

walk('a sign whose answer is lost keeps its photo, and the list shows what the server has', async ({ phone }) => {
  await openCustomers(phone)
  await beginSign(phone)
  // The server takes the sign but the phone hears nothing of it. So the screen may say no more
  // than that it was perhaps submitted, keeps the photo for another try, and leaves it to the list
  // to show the server's state.
  await phone.loseAnswers(SIGN)
  await signButton(phone).tap()
  await toast(phone, '可能已经提交')
  await phone.button('查看现场照片').waitFor()
  await phone.page.goBack()
  await phone.button('去签退', phone.card(NEAR)).waitFor()
})

walk('a sign that succeeds after he has left names its customer', async ({ phone, platform }) => {
  await openCustomers(phone)
  await beginSign(phone)
  // The two seconds let him step back before the answer comes. The toast then appears over another
  // screen, so it has to say which customer it means.
  await platform.fault({ path: SIGN, delay: 2_000 })
  await signButton(phone).tap()
  await phone.page.goBack()
  await toast(phone, `${NEAR}：签到成功`)
})

walk('after a sign that is refused, as it was made on another phone, the list offers the next step', async ({ phone }) => {
  await openCustomers(phone)
  await beginSign(phone)
  // Sends the request twice: fetch makes the sign as the other phone would, its answer is dropped,
  // and continue sends it again, so the page receives the refusal.
  await phone.page.route(`**${SIGN}`, async route => (await route.fetch(), route.continue()))
  await signButton(phone).tap()
  await toast(phone, '您已在该客户签到')
  await phone.page.goBack()
  await phone.button('去签退', phone.card(NEAR)).waitFor()
})

walk('after a sign, a list that cannot be renewed offers a retry, and not that sign again', async ({ phone, platform }) => {
  await openCustomers(phone)
  await beginSign(phone)
  // Set after the customers were first loaded, so it hits the renewal that follows the sign. The
  // sign itself succeeds, and the retry must lead to signing out.
  await platform.fault({ path: CUSTOMERS, status: 500 })
  await signButton(phone).tap()
  await phone.button('点击重试').tap()
  await phone.button('去签退', phone.card(NEAR)).waitFor()
})

walk.for([
  { entry: '拜访', record: '日常客户拜访', list: '/query/performance/visittask/list' },
  { entry: '库存盘点', record: '康宁诊所', list: '/query/expandbusiness/inventorycount/list' },
])('$entry: what another phone has changed shows in the list too, after the arrow', async ({ entry, record, list }, { phone }) => {
  await openEntry(phone, entry)
  await phone.card(record).getByText(record).tap()
  await phone.button('返回').waitFor()
  await phone.top.getByText('详情').first().waitFor()
  // Listening starts before the tap, since a request made at once would otherwise be missed and
  // the wait would never end.
  const asking = phone.page.waitForRequest(request => request.url().includes(list))
  await phone.button('返回').tap()
  await asking
})

walk('further customers come at a tap', async ({ phone }) => {
  await phone.page.route(`**${CUSTOMERS}*`, route => {
    // The count of 21 is split into 20 rows on the first page and 1 on the next, so exactly one
    // further page is left to ask for.
    const isFirst = route.request().url().includes('pageIndex=1')
    const data = Array.from({ length: isFirst ? 20 : 1 }, (_, place) => ({ id: `${isFirst} ${place}`, customerName: isFirst ? '近处' : '远处', length: 60 }))
    return route.fulfill({ json: { success: true, code: 0, count: 21, data } })
  })
  await openEntry(phone, '拜访')
  await phone.button('去拜访').tap()
  await phone.top.getByText('60m').first().waitFor()
  // Scrolling to the end brings up the button but must not load the second page, hence no 远处 until
  // the tap.
  await expect.poll(async () => {
    await phone.top.getByRole('article').last().scrollIntoViewIfNeeded()
    return phone.button('加载更多').count()
  }, { timeout: 10_000 }).toBe(1)
  expect(await phone.card('远处').count()).toBe(0)
  await phone.button('加载更多').tap()
  await phone.card('远处').waitFor()
  await phone.top.getByText('没有更多了～').waitFor()
})

walk('a fix that comes late brings the nearest customers into sight, also to who has scrolled', async ({ phone }) => {
  const { page, top, button } = phone
  // Calling release lets the held request for his position go on, so the walk decides when the fix
  // arrives.
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  await page.setViewportSize({ width: 360, height: 560 })
  await page.route('**/outside/map/here', async route => (await released, route.continue()))
  await page.route(`**${CUSTOMERS}*`, route => {
    const rows = Array.from({ length: 20 }, (_, place) => ({ id: `${place}`, customerName: `${place}号店`, length: place * 100 + 50 }))
    // A request with longitude 0 gets the rows the other way round, so 19号店 at 1950m leads. Once
    // the fix is in, 0号店 at 50m comes first.
    return route.fulfill({ json: { success: true, code: 0, count: 20, data: route.request().url().includes('longitude=0') ? rows.reverse() : rows } })
  })
  await openEntry(phone, '拜访')
  await button('去拜访').tap()
  await phone.card('19号店').waitFor()
  // The finger moves up from 500 to 100 pixels, which scrolls the list down.
  await phone.drag([500, 400, 300, 200, 100].map(y => ({ x: 180, y })))
  // A flick glides on.
  const first = top.getByRole('article').first()
  let last = 0
  // The old value of last is read before the assignment replaces it, so this turns true when two
  // readings in a row are equal and the list has come to rest.
  await expect.poll(async () => last === (last = (await first.boundingBox())!.y), { interval: 200 }).toBe(true)
  // A negative top means the first card has left the screen, without which the check at the end
  // would prove nothing.
  expect(last).toBeLessThan(0)
  release()
  await top.getByText('50m', { exact: true }).waitFor()
  await expect.poll(async () => (await phone.card(/^0号店/).boundingBox())!.y).toBeGreaterThan(0)
})

walk('no sign goes without the store, without an address or from too far; another day leads back', async ({ phone, platform }) => {
  const { page, top, button } = phone
  const move = (east: number) => page.request.post('/__platform/position', { data: { east } })
  await openCustomers(phone)
  // Without the store's position the distance can't be checked, so the button stays dead, photo or
  // not, until the retry has fetched it.
  await platform.fault({ path: '/query/expandbusiness/medicalize/get-longitude-latitude', status: 500 })
  await beginSign(phone)
  await top.getByText('文三路18号').waitFor()
  expect(await signButton(phone).isDisabled()).toBe(true)
  await button('点击重试').tap()

  await platform.fault({ path: '/outside/map/address', status: 500 })
  await signButton(phone).tap()
  await toast(phone, '位置获取失败，请检查网络后重试')
  // The clock in the button makes it no other button: it can be tapped again at any second.
  const shields = await phone.countShields()
  // Longer than a second, so the clock in the label changes at least once while shields are being
  // counted.
  await new Promise(resolve => setTimeout(resolve, 1_500))
  expect(await shields()).toBe(0)
  await move(400)
  await signButton(phone).tap()
  await toast(phone, '已超出签到范围，需距离门店200米内')
  // Neither the missing address nor the distance let a request out.
  expect(await platform.requests(SIGN)).toEqual([])

  await move(0)
  // The platform's own message is one that must not show: the screen has its own words for this
  // code and offers the way back to the list.
  await platform.fault({ path: SIGN, code: 10030, msg: '不该看到' })
  await signButton(phone).tap()
  await page.getByRole('alertdialog').getByText('当前时间已跨天，无法继续拜访。').waitFor()
  expect(await page.getByText('不该看到').count()).toBe(0)
  await phone.answer('返回到列表')
  await top.getByText('附近可拜访').waitFor()
})

walk("the button waits for the day's window, and frees itself", async ({ phone }) => {
  const data = { customerName: NEAR, signStartDateTime: '08:00:00', signEndDateTime: '18:00:00' }
  // Sets the page's clock to an hour of yesterday without stopping it, so time runs on from there.
  const setClock = (time: string) => phone.page.clock.setSystemTime(new Date(`${dayjs().subtract(1, 'day').format('YYYY-MM-DD')}T${time}`))
  await phone.page.route(`**${CONFIG}*`, route => route.fulfill({ json: { success: true, code: 0, data } }))
  await openCustomers(phone)
  await setClock('07:50:00')
  await beginSign(phone)
  expect(await phone.button(/^未到签到时间/).isDisabled()).toBe(true)
  // One second before the window opens. Nothing is reloaded, so the tap below can succeed only if
  // the button notices eight o'clock by itself.
  await setClock('07:59:59')
  await phone.button(/^去签到 08:00/).tap()
  await toast(phone, '签到成功')
})

walk('a day that fails offers a retry, and customers have no distance before the first fix', async ({ phone, platform }) => {
  const { top, page, button } = phone
  await platform.fault({ path: '/query/performance/visittask/sign/detail', status: 500 })
  await openEntry(phone, '拜访')
  await top.getByText('日常客户拜访').tap()
  await button('点击重试').waitFor()
  // A day that could not be loaded must not pass for a day without a sign.
  expect(await top.getByText('未签到').count()).toBe(0)
  await button('点击重试').tap()
  await top.getByText('未签到').waitFor()

  // The handler neither answers nor passes the request on, so the position stays unknown for the
  // rest of the walk.
  await page.route('**/outside/map/here', () => {})
  await button('去签到').tap()
  await button('去签到', top.getByRole('article')).first().waitFor()
  // Matches distances in metres and in kilometres, such as 60m or 1.2km.
  expect(await top.getByText(/\dk?m$/).count()).toBe(0)
})

walk('a task is claimed once, on its card or its detail, and then stands among his own', async ({ phone, platform }) => {
  const { top, button, card } = phone
  await openEntry(phone, '拜访')
  await button('任务中心').tap()
  await top.getByRole('tab', { name: '任务大厅(5)' }).waitFor()
  await button('筛选').tap()
  await top.getByRole('dialog').getByText('拜访任务').tap()
  await button('确定').tap()
  await top.getByRole('tab', { name: '任务大厅(2)' }).waitFor()

  // One claim from the card, tapped twice but sent once; the other claim follows from the detail.
  await phone.tapTwice(button('领取任务', card('重点门店深度拜访')))
  await button('已领取', card('重点门店深度拜访')).waitFor()
  expect((await platform.requests(CLAIM)).map(({ body }) => body)).toEqual([{ callableTaskId: '5300000000000000002' }])

  await top.getByText('核心客户周回访').tap()
  await top.getByText('待领取').waitFor()
  await button('领取任务').tap()
  await top.getByText('进行中').waitFor()
  await button('返回').tap()
  await top.getByRole('tab', { name: '任务大厅(0)' }).waitFor()
  await button('返回').tap()
  for (const name of ['重点门店深度拜访', '核心客户周回访']) await button('去拜访', card(name).filter({ hasText: /拜访次数：0 \// })).waitFor()
  await button('返回').tap()
  // Of the 5 tasks first in the hall 2 have been claimed, so the entry must now show 3.
  await button(/3\s*任务中心/).tap()
  await top.getByRole('tab', { name: '我的任务' }).tap()
  await top.getByText('进行中(5)').waitFor()
})

walk('a claim without an answer shows as made once the hall says so, also when only the second try finds that out', async ({ phone }) => {
  const { top, button, card } = phone
  await phone.login()
  await button(/任务中心/).tap()
  // Two claims lose their answers. After the first the screen finds out for itself that the task
  // is his; for the second that look-up is made to fail as well.
  await phone.loseAnswers('/usecase/performance/get-task', { times: 2 })
  await top.getByText('复购二单奖励', { exact: true }).tap()
  await top.getByText('待领取').waitFor()
  await button('领取任务').tap()
  await top.getByText('进行中').waitFor()
  await button('返回').tap()
  await button('已领取', card('复购二单奖励')).waitFor()

  await phone.page.route('**/query/performance/task-info?*', route => route.abort(), { times: 1 })
  // Waiting for the look-up to fail makes sure that the next tap is a second try, which the
  // platform answers with the task being his already.
  const lookedUp = phone.page.waitForEvent('requestfailed', request => request.url().includes('task-info?'))
  await button('领取任务', card('活跃客户奖励')).tap()
  await lookedUp
  await button('领取任务', card('活跃客户奖励')).tap()
  await toast(phone, '您已领取过该任务')
  await button('已领取', card('活跃客户奖励')).waitFor()
})

walk('another tab of a scrolled list begins at its first row', async ({ phone }) => {
  const { page, top } = phone
  await page.setViewportSize({ width: 360, height: 640 })
  await phone.login()
  await phone.button(/任务中心/).tap()
  await top.getByText('重点门店深度拜访').waitFor()
  const first = top.getByRole('article').first()
  const start = (await first.boundingBox())!.y
  await top.getByRole('article').last().scrollIntoViewIfNeeded()
  await top.getByRole('tab', { name: '我的任务' }).tap()
  await top.getByText('日常客户拜访').waitFor()
  // Had the scroll position been carried over to the other tab, its first card would lie above
  // where the first tab's began.
  expect((await first.boundingBox())!.y).toBeGreaterThanOrEqual(start)
})

walk("a task's message opens it, and its rewards are cut to the cent", async ({ phone }) => {
  const { top, button, card } = phone
  await phone.login()
  await top.getByRole('button', { name: /^消息/ }).tap()
  await card('任务奖励到账').getByRole('button').tap()
  await top.getByText('每增加 1000 奖励：¥ 50').waitFor()
  await button('查看详情').tap()
  // Matched exactly, so an amount with further decimals, or 6.1 without its zero, would not be
  // found.
  for (const reward of ['1.99', '6.10']) await top.getByText(reward, { exact: true }).waitFor()
})

walk('a stock taking keeps its counts when goods are added, wants all of them, and sends a 0', async ({ phone, platform }) => {
  const { top, button, card } = phone
  // Looked up anew at each use, so it covers the rows that are added later. Filling it directly
  // works while there is a single row; after that one has to be picked.
  const counts = top.getByRole('table').getByRole('textbox')
  async function add(place: number) {
    await button('添加').tap()
    await top.getByRole('checkbox').nth(place).tap()
    await button('确认选择').tap()
  }
  await openEntry(phone, '库存盘点')
  await top.getByText('已库存盘点3家客户').waitFor()
  await button('查看更多', card('康宁诊所')).tap()
  await card('康宁诊所').getByRole('row').nth(6).waitFor()
  await top.getByRole('searchbox').fill('南湖')
  await top.getByRole('searchbox').press('Enter')
  await top.getByText(NEAR).tap()
  await top.getByText('您没有进行过库存盘点').waitFor()
  await button('库存盘点').tap()
  await add(0)
  // The letter is dropped, leaving 12, and that count must outlast the adding of the second
  // article.
  await counts.fill('1a2')
  await add(1)
  await button('保存').tap()
  await toast(phone, '请完成库存填写')
  expect(await platform.requests(SAVE)).toEqual([])

  // A zero is a count like any other, whereas the empty field stopped the saving just before.
  await counts.last().fill('0')
  await button('保存').tap()
  await toast(phone, '保存成功')
  await top.getByRole('cell', { name: '12', exact: true }).waitFor()
  expect((await platform.requests(SAVE)).map(({ body }) => body)).toMatchObject([{ commodities: [{ count: '12' }, { count: '0' }] }])
  await phone.page.goBack()
  await card(NEAR).getByText('上一次盘点时间').waitFor()
})

walk("of a found place and a nearby one, the last choice is the store's position", async ({ phone, platform }) => {
  const { top, page, button } = phone
  const customerId = '8200000000000000005'
  await phone.login()
  await page.evaluate(id => window._go('VisitSetMap', { customerItem: { type: 'bf', customerId: id, medicalizeId: id, signType: 1 } }), customerId)
  await button('杭州市').waitFor()
  await button('提交').tap()
  await toast(phone, '请选择地点')
  await top.getByRole('searchbox').fill('广场')
  await top.getByRole('searchbox').press('Enter')
  await top.getByText('西湖大药房').waitFor({ state: 'detached' })
  // Set up before the tap that causes the request, so that a quick answer is not missed.
  const around = page.waitForResponse(/outside\/map\/address/)
  await top.getByText('西湖文化广场').tap()
  // The places around it take over the rows.
  await (await around).finished()
  await top.getByText('西湖大药房').tap()
  // Declining leaves the place chosen, so the submit that follows needs no new choice. The
  // coordinates sent must belong to 西湖大药房, the later of the two.
  await phone.answer('取消')
  await button('提交').tap()
  await phone.answer('确定')
  await top.getByText('我的位置').waitFor()
  expect((await platform.requests(POSITION)).map(({ body }) => body)).toEqual([{ customerId, longitude: '120.129988', latitude: '30.278411' }])
})

walk("in the phone's window the picker sends the place that was found, and closes", async ({ phone: { page } }) => {
  // The function's source text is pasted into the script, so it can't use anything from outside
  // itself. The script runs before the page's own on every load, which gives the city list below a
  // fresh recorder too.
  await page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await page.goto('/bMapAddress/mo_bmapaddress.html')
  await page.getByText('西湖会议中心').waitFor()
  await page.getByRole('button', { name: '杭州市', exact: true }).tap()
  // Plays the part of the city list's window, which reports its choice under this name.
  await page.evaluate(() => window.phoneShell!.send('choosemapCity', { city: '成都市' }))
  await page.getByText('武侯会议中心').waitFor()
  await page.getByRole('searchbox').fill('商务酒店')
  await page.getByText('武侯会议中心').waitFor({ state: 'detached' })
  await page.getByText('武侯商务酒店').tap()

  // The round trip through JSON reduces the recorded calls to plain data that can be handed out of
  // the page.
  const asked = (await page.evaluate('JSON.parse(JSON.stringify(phoneShell.asked))')) as unknown[][]
  const add_info = expect.objectContaining({ name: '武侯商务酒店', province: '四川省', city: '成都市', county: '武侯区' })
  expect(asked).toContainEqual(['send', 'bmpaddressBack', { add_info }])
  expect(asked).toContainEqual(['closeWindow'])

  await page.goto('/bMapAddress/mo_bmapaddress_citylist.html')
  await page.locator('section', { hasText: '您的当前城市' }).getByText('杭州市').waitFor()
  await page.getByText('北京市').first().tap()
  // The order matters here: the city has to be sent before the window closes.
  expect(await page.evaluate('phoneShell.asked.slice(-2)')).toEqual([['send', 'choosemapCity', { city: '北京市' }], ['closeWindow']])
})

walk.for(['main', 'framework'])('in a browser the %s app gets a place of another city from the picker, and nothing after a back', async (app, { phone }) => {
  const top = app === 'main' ? phone.top : phone.topInFrame
  await phone.login()
  // With void the evaluation returns nothing, so the walk doesn't wait for whatever opening the
  // screen gives back.
  await phone.page.evaluate(app => void (app === 'main' ? window._go('TrialAddress') : window.$openNewSys('/TrialAddress')), app)
  await phone.button('选择地址', top).tap()
  await top.getByText('西湖会议中心').waitFor()
  // Leaving the picker by the back button must count as no choice, and the picker must open again
  // afterwards.
  await phone.button('返回', top).tap()
  await top.getByText('没有选择').waitFor()

  await phone.button('选择地址', top).tap()
  await phone.button('杭州市', top).tap()
  await phone.button('广州市', top).first().tap()
  await top.getByText('天河会议中心').waitFor()
  await top.getByRole('searchbox').fill('酒店')
  // The old rows have to be gone before the tap, so that the choice is made from the search
  // results.
  await top.getByText('天河会议中心').waitFor({ state: 'detached' })
  await top.getByText('天河商务酒店').tap()
  await top.getByText('选了广州市的天河商务酒店').waitFor()
})
