/*
 * Walks the goods catalogue by taps, drags and typed words, and checks both what the screen shows
 * and what the platform was asked. A walk gets a phone that drives the page and, where requests
 * matter, a platform that lists them by path and can delay or fail them. Most walks start with
 * openCategory, so their first check meets a list that has loaded. Faults and routes are set
 * before the step that sends the request they are meant for.
 */
import { expect } from 'vitest'
import { recordingShell } from '../src/shell/recording'
import { CLINIC } from './goodsSeeds'
import { pickPhoto, typeInVain } from './steps'
import { walk, type Phone } from './walk'

const AREA_GOODS = '/query/commodity/tabulation/area-lookup/lazy-loading/infos'
const CLINIC_GOODS = '/query/commodity/tabulation/buying-agent/lazy-loading/infos'
const REPORT = '/api_goods/EmployeeGoodsSku/addNewCollection'

const tab = ({ top }: Phone, name: string) => top.getByRole('tab', { name })
/**
 * Reads the headings at once without waiting, so a check that follows a change polls this or first
 * waits for something else.
 */
const names = ({ top }: Phone) => top.getByRole('article').getByRole('heading').allInnerTexts()
const shown = ({ top }: Phone, name: string) => top.getByRole('heading', { name }).waitFor()

async function openCategory(phone: Phone, customerId?: string) {
  await phone.login()
  await phone.page.evaluate(params => window._go('Category', params), { customerId })
  await shown(phone, '感冒灵颗粒')
}

/**
 * Moves through five points, by default from (240, 500): drag(phone, 0, 150) passes y = 500,
 * 537.5, 575, 612.5 and 650. Negative values go left and up.
 */
const drag = (phone: Phone, right: number, down: number, { x, y } = { x: 240, y: 500 }) =>
  phone.drag([0, 0.25, 0.5, 0.75, 1].map(part => ({ x: x + right * part, y: y + down * part })))

/**
 * Brings the last article into view on each poll, so a list that loads by pages grows until the
 * text stands there exactly once or 20 seconds have passed.
 */
const scrollTo = ({ top }: Phone, text: string) =>
  expect.poll(async () => {
    await top.getByRole('article').last().scrollIntoViewIfNeeded()
    return top.getByText(text).count()
  }, { timeout: 20_000 }).toBe(1)

walk('for a customer an empty category is passed over, the bubble counts, and coming back changes nothing', async ({ phone, platform }) => {
  const { page, top } = phone
  await openCategory(phone, CLINIC)
  expect(await page.getByText('当前分类暂无商品').count()).toBe(0)
  await tab(phone, '当季新品').tap()
  await page.getByText('当前分类暂无商品').waitFor()
  await tab(phone, '常用饮片').waitFor()
  await tab(phone, '中西成药').tap()
  await tab(phone, '感冒呼吸').tap()
  const card = phone.card('抗病毒口服液')
  await card.getByLabel('增加').tap()
  await top.getByLabel('购物车').getByText('1').waitFor()
  expect((await platform.requests(CLINIC_GOODS)).at(-1)!.query).toMatchObject({ CustomerId: CLINIC, IsInBusinessScope: 'true' })

  const place = await card.boundingBox()
  await card.getByRole('heading').tap()
  await top.getByText('规格参数').waitFor()
  await top.getByLabel('返回').tap()
  await expect.poll(() => card.boundingBox()).toEqual(place)
  expect(await tab(phone, '感冒呼吸').getAttribute('aria-selected')).toBe('true')
  expect(await platform.requests('/query/commodity/operation-classify/buying-agent/by-tree/all')).toHaveLength(1)
  expect(await platform.requests('/query/commodity/buying-agent/commodity-activity')).toEqual([])
})

walk('the bubble is dragged without closing the page, leads to the top, and counts a write whose answer was lost', async ({ phone }) => {
  const { top } = phone
  const bubble = top.getByLabel('购物车')
  await openCategory(phone, CLINIC)
  const { x, y } = (await bubble.boundingBox())!
  // The touch starts just inside the bubble's corner, so that the bubble moves and not the page. A
  // move this far to the right could also pass for a swipe that closes the page.
  await drag(phone, 200, -20, { x: x + 4, y: y + 24 })
  await expect.poll(() => bubble.boundingBox()).toMatchObject({ x: x + 200, y: y - 20 })

  // The answer to the write is lost, so the 1 in the bubble and the quantity must be reached
  // without it.
  await phone.loseAnswers('/cart-quantity')
  await top.getByLabel('增加').first().tap()
  await bubble.getByText('1').waitFor()
  await top.getByLabel('数量').waitFor()

  await scrollTo(phone, 'TOP')
  await top.getByText('TOP').tap()
  await top.getByText('TOP').waitFor({ state: 'detached' })
})

walk('a scanned code finds goods that the customer can buy, also after a write that is never answered', async ({ phone }) => {
  const { page, top } = phone
  // The clock is replaced before the reload, so the timers that the app sets from then on obey
  // fastForward below.
  await page.clock.install()
  // The script takes effect on the next load, hence the reload. The function travels as source
  // text, so it can use nothing from outside its own body.
  await page.addInitScript(`window.phoneShell = (${recordingShell})(); window.phoneShell.grantedPermissions = async kinds => kinds`)
  await page.reload()
  await openCategory(phone, CLINIC)
  await top.getByLabel('扫一扫').tap()
  await page.waitForFunction(() => window.phoneShell!.windows().length)
  // The value is stored before the window closes, so it is there when the page learns that
  // scanning has ended.
  await page.evaluate(() => {
    window.phoneShell!.setGlobal('scanValue', '6900000000031')
    window.phoneShell!.closeWindow()
  })
  await expect.poll(() => names(phone)).toEqual(['蒙脱石散'])

  // This handler neither answers nor passes on the first write. The clock then jumps 31 seconds so
  // that the app's wait can run out, and the second tap must lead to 1, not 2.
  await page.route('**/cart-quantity', () => {}, { times: 1 })
  await top.getByLabel('增加').tap()
  await page.clock.fastForward(31_000)
  await top.getByLabel('增加').tap()
  await top.getByLabel('数量').getByText('1').waitFor()
})

walk('a slow category that was left never shows, and a drag moves on by exactly one', async ({ phone, platform }) => {
  await openCategory(phone, CLINIC)
  await tab(phone, '感冒呼吸').tap()
  await shown(phone, '感冒灵颗粒')
  await platform.fault({ path: CLINIC_GOODS, delay: 1_000 })
  // The wait is set up before the tap, since it sees only later responses. Awaiting it below
  // ensures that the late answer had its chance to overwrite the list.
  const late = phone.page.waitForResponse(async response => response.url().includes(CLINIC_GOODS) && (await response.text()).includes('急支糖浆'))
  await tab(phone, '止咳化痰').tap()
  await tab(phone, '咽喉用药').tap()
  await late
  await phone.top.getByText('继续滑动切换到下一个分类').waitFor()
  expect(await names(phone)).toEqual(['咽炎片', '复方草珊瑚含片'])

  // Goes 120 sideways but only 60 down, so it must not change the category. Otherwise the downward
  // drag after it, which leads to the previous category, would start from the wrong one.
  await drag(phone, -120, 60)
  await drag(phone, 0, 150)
  await shown(phone, '急支糖浆')
  await tab(phone, '肠胃消化').tap()
  await tab(phone, '胃炎胃痛').tap()
  await phone.top.getByText('继续滑动切换到下一个分类').waitFor()
  await drag(phone, 0, -150)
  await expect.poll(() => names(phone)).toEqual(['蒙脱石散', '开塞露'])
})

walk("a category's filter opens the list of that category with it", async ({ phone, platform }) => {
  const { top } = phone
  await openCategory(phone)
  await top.getByRole('button', { name: '筛选' }).tap()
  for (const name of ['云杉', '货源充足', '确定']) await top.getByRole('button', { name }).tap()
  await top.getByRole('button', { name: '中西成药' }).waitFor()
  await shown(phone, '感冒灵颗粒')
  expect((await platform.requests(AREA_GOODS)).at(-1)!.query).toMatchObject({
    OperationalClassifyId: expect.stringMatching(/^71/), BrandIds: expect.stringMatching(/^73/), InventoryIsEnough: 'true',
  })

  await top.getByRole('button', { name: '中西成药' }).tap()
  await tab(phone, '抗菌消炎 3').tap()
  await top.getByRole('button', { name: '确定' }).tap()
  await expect.poll(() => names(phone)).toEqual(['阿莫西林胶囊', '头孢克肟分散片', '阿奇霉素片'])
})

walk('another district has its own tree, goods and activities', async ({ phone, platform }) => {
  const { top } = phone
  await openCategory(phone)
  for (const name of ['切换区域', '浙江省', '杭州市', '滨江区']) await top.getByRole('button', { name }).tap()
  await top.getByText('浙江省杭州市滨江区').waitFor()
  await top.getByRole('tablist', { name: '分类', exact: true }).getByText('中西成药').waitFor()
  await shown(phone, '感冒灵颗粒')
  const paths = [AREA_GOODS, '/query/commodity/operation-classify/area-lookup/by-tree/all', '/query/activity/salesman-area-activity-infos']
  for (const path of paths) {
    const { query } = (await platform.requests(path)).at(-1)!
    expect(query.AreaId ?? query.areaId).toMatch(/330108$/)
  }
})

walk('a tree that failed is asked for again, and comes without the activities', async ({ phone, platform }) => {
  await phone.login('13800000002')
  // The tree has recovered by the retry, while the activities can fail twice, so the goods must
  // appear without them.
  await platform.fault(
    { path: '/query/commodity/operation-classify/area-lookup/by-tree/all', status: 500 },
    { path: '/query/activity/salesman-area-activity-infos', status: 500, times: 2 },
  )
  await phone.page.evaluate(() => window._go('Category'))
  await phone.top.getByRole('button', { name: /重/ }).tap()
  await shown(phone, '感冒灵颗粒')
  expect(await phone.top.getByText('切换区域').count()).toBe(0)
})

walk('a search that is begun before the area is known waits for it', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await platform.fault({ path: '/query/commodity/commodity-search-condition/current-areas-list', delay: 2_000 })
  await page.evaluate(() => window._go('Category'))
  await top.getByRole('button', { name: '商品名称/功效' }).tap()
  await top.getByRole('searchbox').fill('蒙脱石散')
  await top.getByRole('button', { name: '搜索' }).tap()
  await expect.poll(() => names(phone)).toEqual(['蒙脱石散'])
  // Takes the first request with a keyword, so a search sent too early, without its area, is
  // caught even if a right one followed.
  expect((await platform.requests(AREA_GOODS)).find(({ query }) => query.Keywords)!.query.AreaId).toBeTruthy()
})

walk('a search keeps its keyword when it is sorted, a failed page is asked for again, and back finds the search line open', async ({ phone, platform }) => {
  const { page, top } = phone
  async function search(keyword: string) {
    // The search line bears the last keyword once there is one, so the first search finds it by
    // its prompt and the second as 感冒.
    await top.getByRole('button', { name: /^(商品名称\/功效|感冒)$/ }).tap()
    await top.getByRole('searchbox').fill(keyword)
    // The keyboard's key starts no search.
    await top.getByRole('searchbox').press('Enter')
    await top.getByRole('button', { name: '搜索' }).tap()
  }
  await openCategory(phone, CLINIC)
  await search('感冒')
  await shown(phone, '感冒灵颗粒')
  // Fails the second page of the list sorted by price, once. The ten goods of the first page must
  // stay, and the tap on the retry line gets through.
  await page.route(url => url.searchParams.get('Offset') === '10' && url.searchParams.get('SortField') === '1', route => route.abort(), { times: 1 })
  await top.getByRole('button', { name: '价格' }).tap()
  await scrollTo(phone, '加载失败，点击重试')
  expect(await names(phone)).toHaveLength(10)
  await top.getByText('加载失败，点击重试').tap()
  await scrollTo(phone, '已经到底啦～')
  const all = await names(phone)
  // More than 20 names means that a third page came, and a set of equal size shows that the retry
  // brought no goods twice.
  expect([all.length > 20, new Set(all).size]).toEqual([true, all.length])
  expect((await platform.requests(CLINIC_GOODS)).at(-1)!.query).toMatchObject({ Keywords: '感冒', IsInBusinessScope: 'true', SortField: '1', OrderBy: '0' })

  await search('没有的药')
  await top.getByText('抱歉！暂无相关搜索结果').waitFor()
  await top.getByLabel('返回').tap()
  await top.getByRole('searchbox').waitFor()
})

walk('missing goods are reported once, and a report whose answer is lost stays as it was', async ({ phone, platform }) => {
  const { page, top } = phone
  // Without exact, the name would also match 去提交.
  const submit = top.getByRole('button', { name: '提交', exact: true })
  await phone.login()
  await page.evaluate(() => window._go('ProductList', { keyword: '没有的药' }))
  await top.getByRole('button', { name: '去提交' }).tap()
  // A price of 0 is refused with a message, while sales of 2.7 are cut to 2 in the body below.
  for (const [label, text] of Object.entries({ 药品名称: '没有的药', 药品规格: '10片', 药品供货价: '0', 药品月销量: '2.7' })) await top.getByPlaceholder(label).fill(text)
  await submit.tap()
  await top.getByText('请输入大于0的数值').waitFor()

  await top.getByPlaceholder('药品供货价').fill('12')
  await pickPhoto(top.getByLabel('添加照片'), 'box.png')
  await top.getByLabel('查看第1张图片').waitFor()
  // The delay keeps the first report on its way during the second tap, so a single request shows
  // that this tap was ignored.
  await platform.fault({ path: REPORT, status: 502, delay: 1_500 })
  await phone.tapTwice(submit)
  await page.getByText('连接失败').waitFor()
  expect(await platform.requests(REPORT)).toHaveLength(1)
  await submit.tap()
  await page.getByRole('alertdialog').getByRole('button').last().tap()
  await page.getByText('提交成功~').waitFor()
  // Both attempts must carry this same body: the price 12 becomes 12.00, and fields left blank go
  // out as empty text.
  const body = {
    Name: '没有的药', Specification: '10片', SupplyPrice: '12.00', MonthlySales: '2', Manufacturer: '', RetailPrice: '',
    ImgList: [expect.stringMatching(/box\.png$/)], CommitBodyType: 2,
  }
  expect(await platform.requests(REPORT)).toMatchObject([{ body }, { body }])
})

walk('nothing can be typed into a report that is on its way', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('NewGoodsCollect'))
  for (const [label, text] of Object.entries({ 药品名称: '没有的药', 药品规格: '10片', 药品供货价: '5', 药品月销量: '2' })) await top.getByPlaceholder(label).fill(text)
  await platform.fault({ path: REPORT, delay: 2_000 })
  // The wait starts together with the tap so that it cannot miss the request, and typing is tried
  // only once the report is on its way.
  await Promise.all([page.waitForRequest(`**${REPORT}`), phone.button('提交').tap()])
  await typeInVain(top.getByPlaceholder('药品名称'))
  await page.getByText('提交成功~').waitFor()
})
