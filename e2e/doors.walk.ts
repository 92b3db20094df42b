import type { Locator } from 'playwright-core'
import { expect } from 'vitest'
import { walk, type Phone } from './walk'

/** The demo accounts of the different roles. */
const accounts = [1, 2, 3, 4, 5, 6, 7, 8].map(number => `1380000000${number}`)
const DEAD_END = /页面不存在|当前页面未找到|点击重试|当前资源加载异常|未配置|链接无法打开/
const SHEETS = '[role=dialog]:visible, [role=alertdialog]:visible'
const OFTEN = { interval: 20 }
/** The first account has some seventy doors, and the machine may be busy. */
const LONGEST_MS = 360_000

/** The screens that the entries open: a path is the sub-app's, a name the main app's. Any other entry opens none. */
const entriesByScreen = {
  '/AccountBalance': '账户余额', '/ChainChoose': '门店连锁', '/ApplyBuyGoods': '申购备案', '/SearchSym': '追溯查询', '/meeting': '学术会议',
  '/supplementOutboundOrder': '补打出库单', '/XSLoanCustomer': '白条资料补充(个人)', '/xsLoanCustomerApplyList': '白条开通查询', '/BusinessBind': '商业绑定',
  '/MyApply': '我的申请', '/MarketingServices': '市场推广', '/MyOrder': '商城订单 待付款 待发货 待收货 退款售后',
  Category: '商品列表', AnesthesiaPick: '含特制剂业务', OrderCustomer: '我要下单', CouponMall: '券商城', SelectControlType: '专销直供',
  MaterialStoreCity: '购买物料', OrderAfterSales: '破损赔付申请', AgreedCustomerRebate: '客户约定返利', ExpensiveCustomer: '买贵就赔',
  StockTaking: '库存盘点', StoreCheck: '到店核查', TherapyPunchThoughList: '疗法打透', CodeList: '担保码', OverallCustomers: '统筹客户',
  PaperFirstCamp: '纸质首营管理', CreditGuarantee: '授信担保', CallBackGoodsList: '召回记录', SignVisitList: '拜访', PatrolScheme: '巡检管理',
  MyVisit: '消化坐诊', FirstCampProblem: '待处理问题', MyApprovalPick: '我的审批', OnlineService: '在线客服', UpdatePassword: '修改密码',
  ClassicCasesList: '经典病例', GuaranteeOrderList: '担保收款',
  StatementView: '客户维护跟进 数据统计 我的提成 我的奖励 订单查询 出勤统计 中药配方颗粒',
}
const screenBehind = (entry: string) => Object.entries(entriesByScreen).find(([, entries]) => entries.split(' ').includes(entry))?.[0] ?? 'Home'
/** Of all messages it alone opens the sub-app. */
const CHAIN_MESSAGE = '连锁门店绑定成功'

/** Most entries are in several menus. One that has opened is not tried again. */
const opened = new Set<string>()

/**
 * Goes through a door, comes back, and tells which screen was on top there. It fails by the door's name if nothing opens,
 * a failure shows, or the platform refuses what is asked there.
 */
function doorsOf(phone: Phone) {
  const { page, top } = phone
  const underWay = new Set<unknown>()
  const refusals: string[] = []
  page.on('request', request => request.resourceType() === 'fetch' && underWay.add(request))
  page.on('requestfailed', request => underWay.delete(request))
  page.on('response', async response => {
    if (!underWay.has(response.request())) return
    const answer = (await response.json().catch(() => undefined)) as { success?: boolean; msg?: string } | undefined
    if (!response.ok() || answer?.success === false) refusals.push(`${response.url()}: ${answer?.msg}`)
    underWay.delete(response.request())
  })

  const sheets = page.locator(SHEETS)
  const toasts = page.locator('.toast')
  const windows = () => page.context().pages().slice(1)
  const isInFrame = async () => (await page.locator('#newFrameWrap_id').count()) > 0
  const screen = () => top.getAttribute('data-screen')
  const isAwayFrom = async (from: string | null) => (await isInFrame()) || (await screen()) !== from || (await sheets.count()) > 0

  async function deadEnds(shown: Locator) {
    await shown.waitFor()
    await expect.poll(async () => (await shown.locator('[aria-busy=true]:visible').count()) + underWay.size, OFTEN).toBe(0)
    return [...(DEAD_END.exec([await shown.innerText(), ...(await toasts.allInnerTexts())].join()) ?? []), ...refusals.splice(0)]
  }

  async function backTo(from: string | null) {
    for (const window of windows()) await window.close()
    await toasts.evaluateAll(all => all.forEach(toast => toast.remove()))
    while (await isAwayFrom(from)) {
      const wasInFrame = await isInFrame()
      const [sheet] = await (wasInFrame ? phone.frame.locator(SHEETS) : sheets).elementHandles()
      const left = await screen()
      await page.goBack()
      if (sheet) await sheet.waitForElementState('hidden')
      else if (wasInFrame) await phone.frameIsGone()
      else await expect.poll(async () => (await screen()) !== left, OFTEN).toBe(true)
    }
  }

  return async function goThrough(door: Locator, name: string) {
    const from = await screen()
    await backTo(from)
    // No tap, which would wait for the guard against double taps at every door.
    await door.dispatchEvent('click')
    const hasOpened = async () => (await isAwayFrom(from)) || windows().length > 0 || (await toasts.count()) > 0
    await expect.poll(hasOpened, { ...OFTEN, message: `${name} opens nothing` }).toBe(true)
    const shown = (await isInFrame()) ? phone.topInFrame : top
    expect.soft(await deadEnds(shown), name).toEqual([])
    const reached = (await shown.getAttribute('data-screen'))!
    await backTo(from)
    return reached
  }
}

for (const account of accounts) {
  walk(`every entry, banner and message of ${account} leads somewhere`, async ({ phone }) => {
    const { page, top } = phone
    const goThrough = doorsOf(phone)
    await phone.login(account)
    await top.getByRole('region', { name: '业务服务' }).waitFor()
    await page.waitForLoadState('networkidle')

    // The last banner is a picture alone.
    const banners = (await top.getByLabel(/^活动 \d$/).all()).slice(0, -1)
    for (const door of [...banners, ...(await top.locator('.panel .entry').all())]) {
      const name = (await door.getAttribute('aria-label')) ?? (await door.evaluate(entry => entry.lastChild!.textContent!.trim()))
      if (!opened.has(name)) expect.soft(await goThrough(door, name), name).toBe(screenBehind(name))
      opened.add(name)
    }

    await page.evaluate(() => window._go('Msg'))
    const count = Number(/\d+/.exec(await top.getByRole('tab', { name: /服务消息/ }).innerText()))
    for (let place = 0; place < count; place++) {
      const card = top.getByRole('article').nth(place).getByRole('button')
      await card.scrollIntoViewIfNeeded()
      // A purchase authorisation opens without saying so.
      if (!/去看看|采购授权/.test(await card.innerText())) continue
      const title = await card.locator('strong').innerText()
      expect.soft(await goThrough(card, title), title).toMatch(title === CHAIN_MESSAGE ? /^\/ChainStoreBindDetails$/ : /^[A-Z]/)
    }
  }, LONGEST_MS)
}
