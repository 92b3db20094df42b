/*
 * Zones with special prices are walked here from the list to the goods, the cart and back: limits
 * on quantity, conditions, passwords, and clocks that open a zone while someone watches. The short
 * helpers jump into a zone through the page's `window._go`, which needs a login first, and move
 * between list and detail. What a tap does is checked twice, on the screen and in the requests
 * that the platform has kept. Cart, collected goods and a zone's start live on the platform, which
 * is reset before each walk, so steps build on each other within a walk but not across walks.
 */
import { expect } from 'vitest'
import { walk, type Phone } from './walk'

/**
 * These paths serve both to plant faults and to pick out requests. `platform.requests` compares
 * the whole path, so a query must not be part of them.
 */
const PROMOTION = '/api_promotions/SalesPromotion'
const ZONE = `${PROMOTION}/GetCustomerActivitySpecialZoneDto`
const ZONE_GOODS = `${PROMOTION}/GetCustomerActivitySpecialZoneGoods`
const ACTIVITY_GOODS = `${PROMOTION}/GetCustomerActivityGoodsList`
const PUT = '/api_order/ShoppingCarts/AddOrUpdateCart'
const QUANTITY = '/usecase/order/salesman-shoppingcart/cart-quantity'
const COLLECT = '/api_customer/CustomerCollect'

const zones = { running: 1, locked: 2, unmet: 3, early: 4, coming: 5, ended: 6 }
/**
 * For `locked` this gives '3500000000000000002'. It has to stay a string: a number of 19 digits is
 * beyond what JavaScript holds exactly, and the last digit is what tells the zones apart.
 */
const idOf = (zone: keyof typeof zones) => `350000000000000000${zones[zone]}`
const openZone = ({ page }: Phone, zone: keyof typeof zones) => page.evaluate(Id => window._go('PrefectureList', { Id }), idOf(zone))
const openGoods = ({ top }: Phone, name: string) => top.getByRole('heading', { name, level: 3 }).tap()
const leave = ({ button }: Phone) => button('返回').tap()
/**
 * One field of each body, in order of arrival: for two writes with Count 8 and 5, `sent(requests,
 * 'Count')` gives ['8', '5'].
 */
const sent = (requests: { body: unknown }[], field: string) => requests.map(({ body }) => (body as Record<string, unknown>)[field])

async function inZone(phone: Phone, zone: keyof typeof zones) {
  await phone.login()
  await openZone(phone, zone)
}

walk('from home to a zone goods, to the goods of its activity and back', async ({ phone, platform }) => {
  const { page, top, button, card } = phone
  await phone.login()
  await button('商品列表').tap()
  await openGoods(phone, '感冒灵颗粒')
  await openGoods(phone, '阿莫西林胶囊')
  await top.getByText('指定商品满100元减10').waitFor()
  // The clock is running, so what follows these figures is left open.
  expect(await top.getByRole('timer').innerText()).toMatch(/距结束剩余3天\s+04:59/)

  await platform.fault({ path: `${PROMOTION}/GetActivityInfoByActivityId`, status: 500 })
  await button('查看活动').first().tap()
  await button('点击重试').tap()
  await top.getByText('以下商品可参加:').waitFor()
  await top.getByText('满100元减10', { exact: true }).waitFor()
  await card('最低零售').first().waitFor()
  await button('筛选').tap()
  await button('青禾').tap()
  await button('确认').tap()
  await button('筛选').tap()
  // The reset is closed without being confirmed, so it must not count: the last request below
  // still carries the brand.
  await button('重置').tap()
  await button('关闭').tap()
  await button('价格').tap()
  await button('销量').tap()
  // Polled, as the request follows the tap in its own time. Both orders are in the last one: the
  // tap on sales has not undone the price.
  await expect.poll(async () => (await platform.requests(ACTIVITY_GOODS)).at(-1)?.body)
    .toMatchObject({ PageNo: '1', IsPirceSort: '1', SalesVolumeSort: '2', BrandIds: ['7300000000000000001'] })

  await page.goBack()
  await top.getByText('......').tap()
  await top.getByRole('dialog').getByText('满500元减60').waitFor()
})

walk('the sheet holds a quantity on its step and sends it once; badge and card follow', async ({ phone, platform }) => {
  const { page, top, button, card } = phone
  await inZone(phone, 'running')
  await openGoods(phone, '阿莫西林胶囊')
  await button('加入购物车').tap()
  const sheet = top.getByRole('dialog')
  // These goods go 2, 5, 8, 11. As 11 is over the limit of 10, the quantity falls back to 8, the
  // highest step within it.
  await sheet.getByLabel('数量').fill('11')
  await sheet.getByLabel('数量').blur()
  await page.getByText('单笔订单限购（10盒）').waitFor()
  // The delay keeps the first write open while the second tap lands; one request must come of
  // both.
  await platform.fault({ path: PUT, delay: 800 })
  await phone.tapTwice(button('加入购物车', sheet))
  // The badge says 1 although 8 boxes were put in: it counts goods, not pieces.
  await button(/^1\s*购物车$/).waitFor()
  expect((await platform.requests(PUT)).map(({ body }) => body)).toEqual([
    { ProductSKUId: '3600000000000001001', Count: '8', IsAdd: 'false', SourceGoodsSkuId: expect.stringMatching(/^72/), IsPrice: 'false' },
  ])

  await leave(phone)
  // Each number is awaited before the next tap, so that every tap starts from a settled quantity.
  // The one at 2, the least that can be bought, takes the goods out and folds the stepper.
  for (const count of ['8', '5', '2']) {
    await card('阿莫西林').getByLabel('数量').getByText(count).waitFor()
    await card('阿莫西林').getByLabel('减少').tap()
  }
  await card('阿莫西林').getByLabel('数量').waitFor({ state: 'detached' })
})

walk('after a lost answer, of the sheet or of a stepper, the card shows what the cart holds', async ({ phone, platform }) => {
  const { top, button, card } = phone
  const lose = (path: string) => phone.loseAnswers(path, { times: 1 })
  await inZone(phone, 'running')
  await platform.fault({ path: '/api_goods/GoodsSku/GetGoodsActivity', status: 500 })
  await openGoods(phone, '阿莫西林胶囊')
  await button('点击重试').tap()
  await top.getByText('指定商品满100元减10').waitFor()

  await button('加入购物车').tap()
  await lose(PUT)
  await button('加入购物车', top.getByRole('dialog')).tap()
  // The sheet is closed only after two reads of the detail, polled because they arrive in their
  // own time.
  await expect.poll(() => platform.requests('/api_goods/GoodsSku/GetActivityGoodsSkuDetail')).toHaveLength(2)
  await button('关闭').tap()
  await leave(phone)
  await card('阿莫西林').getByLabel('数量').getByText('2').waitFor()

  await lose(QUANTITY)
  await card('阿莫西林').getByLabel('增加').tap()
  // From 2 one step up is 5. It shows although the answer was lost, since the write itself had
  // reached the cart.
  await card('阿莫西林').getByLabel('数量').getByText('5').waitFor()
})

walk('on a narrow phone the plus stays where it is when the stepper unfolds', async ({ phone }) => {
  const card = phone.card('阿莫西林')
  // Measured from the card's top, as `boundingBox` counts from the viewport and scrolling would
  // shift it.
  const placeOfPlus = async () => (await card.getByLabel('增加').boundingBox())!.y - (await card.boundingBox())!.y
  await phone.page.setViewportSize({ width: 360, height: 640 })
  await inZone(phone, 'running')
  const before = await placeOfPlus()
  await card.getByLabel('增加').tap()
  await card.getByLabel('减少').waitFor()
  // With 0 digits, `toBeCloseTo` allows less than half a pixel.
  expect(await placeOfPlus()).toBeCloseTo(before, 0)
})

walk("the countdown's next second doesn't shield a sheet's button again", async ({ phone }) => {
  const { page, button } = phone
  await inZone(phone, 'unmet')
  await openGoods(phone, '蒙脱石散')
  // A trial waits until the button could be tapped but doesn't tap it, so the count starts on a
  // screen at rest.
  await button('加入购物车').tap({ trial: true })
  const shields = await phone.countShields()
  await button('加入购物车').tap()
  await page.waitForTimeout(2_000)
  // One shield may come with the tap. In two seconds the clock ticks on, and a second shield would
  // mean that a tick had brought it.
  expect(await shields()).toBeLessThan(2)
})

walk('who does not meet the conditions is asked first, in the sheet and on a card', async ({ phone, platform }) => {
  const { top, button, card } = phone
  await inZone(phone, 'unmet')
  await button('我要参与').tap()
  await top.getByText('2、且已完成首营资料审核。').waitFor()
  await button('知道啦~').tap()

  await openGoods(phone, '蒙脱石散')
  await button('加入购物车').tap()
  await button('加入购物车', top.getByRole('dialog')).tap()
  await button('以原价购买').tap()
  await button(/^1\s*购物车$/).waitFor()
  // Who agrees to the usual price sends 'true' here, where a purchase on the zone's terms sends
  // 'false'.
  expect(sent(await platform.requests(PUT), 'IsPrice')).toEqual(['true'])

  await leave(phone)
  await card('小柴胡').getByLabel('增加').tap()
  await button('以原价购买').tap()
  await card('小柴胡').getByLabel('数量').getByText('1').waitFor()
  expect([(await platform.requests(QUANTITY)).length, await button('我要参与').count()]).toEqual([1, 0])

  await leave(phone)
  // Leaving and coming back shows that the quantity outlives the screen. From 1, a single tap then
  // takes the goods out.
  await openZone(phone, 'unmet')
  await card('小柴胡').getByLabel('减少').tap()
  await card('小柴胡').getByLabel('数量').waitFor({ state: 'detached' })
})

walk("the cart's icon leads to the home screen, to a tab that his menu has", async ({ phone }) => {
  await inZone(phone, 'running')
  await phone.button('购物车').first().tap()
  await phone.button('商品列表').waitFor()
  expect(await phone.button('首页').getAttribute('aria-current')).toBe('page')
})

walk('a zone that is shown early hides its prices until its clock reaches zero', async ({ phone, platform }) => {
  const { page, top, button, card } = phone
  await inZone(phone, 'early')
  await card('蒙脱石散').getByText('?.??').tap()
  await button('即将开始').waitFor()
  await top.getByText('?.??').waitFor()
  await leave(phone)
  await card('蒙脱石散').waitFor()
  await leave(phone)

  // The start is moved while the zone is closed, so the next opening reads the new one. The
  // relative path works because `page.request` shares the context's `baseURL`.
  await page.request.post('/__platform/zone-start', { data: { id: idOf('early'), inMs: 4_000 } })
  await openZone(phone, 'early')
  await top.getByText('距活动开始仅剩').waitFor()
  await card('蒙脱石散').getByText('9.6').waitFor()
  await top.getByText('距活动结束仅剩').waitFor()
  // Three reads of each kind: two openings and one when the clock reaches zero. A clock that kept
  // asking at zero would show here.
  expect([(await platform.requests(ZONE)).length, (await platform.requests(ZONE_GOODS)).length]).toEqual([3, 3])

  // `as const` keeps the zones' names as literal types; as plain strings `openZone` would not take
  // them.
  for (const [zone, words] of [['coming', '该专区活动即将开始'], ['ended', '换一个专区专区看看吧']] as const) {
    await leave(phone)
    await openZone(phone, zone)
    await top.getByText(words).waitFor()
  }
})

walk('who waits on a detail for the start can buy when it has come, after a retry where the line failed just then', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await inZone(phone, 'early')
  await phone.card('蒙脱石散').waitFor()
  await page.request.post('/__platform/zone-start', { data: { id: idOf('early'), inMs: 5_000 } })
  await openGoods(phone, '蒙脱石散')
  await button('即将开始').waitFor()
  // The order matters: the detail has loaded by now, so the failure meets the read that the clock
  // sets off at the start. It must be planted before the 5 s are over.
  await platform.fault({ path: '/api_goods/GoodsSku/GetActivityGoodsSkuDetail', status: 500 })
  await button('点击重试').tap()
  await button('加入购物车').waitFor()
  await top.getByText('9.6', { exact: true }).waitFor()
  await top.getByText('距结束剩余').waitFor()
})

walk('goods are ordered and narrowed, and only the newest search counts', async ({ phone, platform }) => {
  const { page, top, button, card } = phone
  await inZone(phone, 'running')
  for (const first of ['阿胶补血', '炉甘石', '阿莫西林']) {
    await button('价格').tap()
    await top.getByRole('article').first().filter({ hasText: first }).waitFor()
  }
  // Later pages repeat the order of the first, so only first pages tell the orders asked for: none
  // on opening, then one for each of the three taps.
  const firstPages = (await platform.requests(ZONE_GOODS)).filter(({ body }) => (body as { PageNo: string }).PageNo === '1')
  expect(sent(firstPages, 'IsPirceSort')).toEqual(['', '2', '1', '0'])

  // Keys are pressed one by one, so a search for '阿' may be under way when '阿胶' is asked for. The
  // wait of 1.2 s outlasts the delay of 1 s: a late answer would have added its goods by the time
  // they are counted.
  await platform.fault({ path: ZONE_GOODS, delay: 1_000 })
  await top.getByRole('searchbox').pressSequentially('阿胶')
  await card('阿胶补血').waitFor()
  await page.waitForTimeout(1_200)
  expect(await top.getByRole('article').count()).toBe(1)

  await button('清空').tap()
  await button('分类').tap()
  await button(/^肠胃消化/).tap()
  await expect.poll(() => top.getByRole('article').allInnerTexts()).toEqual([expect.stringContaining('保和丸')])
})

walk('goods are collected once and stay so; those without stock are subscribed to', async ({ phone, platform }) => {
  const { page, button } = phone
  await inZone(phone, 'running')
  await openGoods(phone, '阿莫西林胶囊')
  await button('收藏').waitFor()
  // The second tap comes 200 ms after the first and must neither collect again nor undo it: one
  // Create, no delete.
  await phone.tapTwice(button('收藏'), 200)
  await page.getByText('收藏成功', { exact: true }).waitFor()
  expect([(await platform.requests(`${COLLECT}/Create`)).length, (await platform.requests(`${COLLECT}/PhysicalDeleteBatch`)).length]).toEqual([1, 0])

  await leave(phone)
  await openGoods(phone, '阿莫西林胶囊')
  // `pressed: true` finds the button only if the reopened detail knows that the goods are
  // collected.
  await phone.top.getByRole('button', { name: '收藏', pressed: true }).tap()
  await page.getByText('取消收藏成功').waitFor()

  await leave(phone)
  await openGoods(phone, '风寒感冒颗粒')
  await phone.top.getByText(/^预计到货 \d+天\/\d\d时\d\d分\d\d秒$/).waitFor()
  await button('到货通知').tap()
  await button('已订阅').waitFor()
})

walk('a zone stays covered until the server has told of its password, and that is given', async ({ phone, platform }) => {
  const { page, top, button, card } = phone
  // While it is unknown whether the zone has a password, it counts as covered: a retry is offered
  // and no goods are shown.
  await platform.fault({ path: `${PROMOTION}/ActivityIsPwd`, status: 500 })
  await inZone(phone, 'locked')
  await button('点击重试').waitFor()
  expect(await top.getByRole('article').count()).toBe(0)
  await button('点击重试').tap()
  await top.getByPlaceholder('请输入专区口令').waitFor()
  // Going back from the question leads home and not to the zone behind it.
  await page.goBack()
  await button('商品列表').waitFor()

  await openZone(phone, 'locked')
  await top.getByPlaceholder('请输入专区口令').fill('1234')
  await button('确定').tap()
  await page.getByText('专区口令输入错误').waitFor()
  expect(await top.getByRole('article').count()).toBe(0)
  await top.getByPlaceholder('请输入专区口令').fill('8888')
  await button('确定').tap()
  await card('蒙脱石散').waitFor()
})

walk('a video plays once it is granted, and a coupon of the panel can be given', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await inZone(phone, 'running')
  await openGoods(phone, '阿莫西林胶囊')
  // The answer arrives but carries a failure of its own, whose words the toast has to show. The
  // second tap asks anew and is granted.
  await platform.fault({ path: '/api_basedata/Aliplay/GetPlayauth', code: 1, msg: '没有播放权限' })
  await button('播放视频').tap()
  await page.getByText('没有播放权限').waitFor()
  await button('播放视频').tap()
  await top.getByRole('listitem').locator('video').waitFor()

  await button(/去领券/).tap()
  // `textContent` joins the text of all elements inside, so the amount is found even if it is
  // drawn in pieces.
  await expect.poll(() => top.getByRole('dialog').textContent()).toContain('8.05')
  await button('去赠送').first().tap()
  await top.getByText('康宁诊所').waitFor()
})
