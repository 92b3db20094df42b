/*
 * Checks how a quantity travels from a card or a detail sheet to the cart and back onto the
 * screen. The walks set up a state, often with a delay or failure for the next write, then compare
 * what is shown with the requests that the platform received. Goods are found by name on the
 * screen and by their seed number in the requests, and most walks order for a clinic whose cart
 * begins empty.
 */
import { expect } from 'vitest'
import { CLINIC, goodsId } from './goodsSeeds'
import { walk, type Phone } from './walk'

const CART = '/usecase/order/salesman-shoppingcart'
const QUANTITY = `${CART}/cart-quantity`

/**
 * Matches any card containing the text and takes the first, so a short name may stand for several
 * goods.
 */
const cardOf = ({ top }: Phone, name: string) => top.getByRole('article').filter({ hasText: name }).first()

/**
 * Returns a locator without waiting for the card; it is looked up afresh at each use, so it also
 * follows the card after a redraw.
 */
async function listForClinic(phone: Phone, keyword: string) {
  await phone.login()
  await phone.page.evaluate(params => window._go('ProductList', params), { keyword, CustomerId: CLINIC })
  return cardOf(phone, keyword)
}

/**
 * Leaves the field after typing, because the quantity is settled then: 13 becomes 15 in the walk
 * that checks the detail.
 */
async function typeInSheet({ top }: Phone, count: number) {
  await top.getByRole('dialog').getByLabel('数量').fill(String(count))
  await top.getByRole('dialog').getByLabel('数量').blur()
}

walk('plus asks for one step once and shows what the server made of it; minus takes the goods out', async ({ phone, platform }) => {
  const card = await listForClinic(phone, '感冒灵颗粒')
  // The delay keeps the first write under way while the second tap lands. Just one request may go
  // out, for 0 to 5, and the card must show the 10 that came back, not the 5 it asked for.
  await platform.fault({ path: QUANTITY, delay: 1_500 })
  await phone.tapTwice(card.getByLabel('增加'))
  await card.getByLabel('数量').getByText('10').waitFor()
  expect(await platform.requests(QUANTITY)).toMatchObject([
    { body: { countOld: '0', countNew: '5', isStep: 'true', isIncrease: 'true', price: '12.5', businessType: '0', customerId: CLINIC } },
  ])

  await card.getByLabel('数量').tap()
  await phone.top.getByPlaceholder('请输入数量').fill('25')
  await phone.top.getByRole('button', { name: '确定' }).tap()
  // Each round waits for the count before tapping, so no tap falls into a write under way. From 25
  // three taps lead to 10, and the fourth takes the goods out instead of going to 5.
  for (const count of ['25', '20', '15', '10']) {
    await card.getByLabel('数量').getByText(count).waitFor()
    await card.getByLabel('减少').tap()
  }
  await card.getByLabel('数量').waitFor({ state: 'detached' })
  expect(await platform.requests(`${CART}/cart-clear`)).toMatchObject([{ body: { commodityIds: [goodsId(1)] } }])
})

walk('in an area card and detail show the activity, for a customer the detail has the list price', async ({ phone }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('Category'))
  await cardOf(phone, '复方板蓝根颗粒').getByText('8.5折').waitFor()
  // 8.5折 means 85 percent of the list price: 20 × 0.85 = 17. Opened for a customer further down,
  // the same goods show 20.00 and no activity.
  await cardOf(phone, '复方板蓝根颗粒').getByText('¥17').tap()
  await top.getByText('¥17.00').waitFor()
  await top.getByText('享8.5折').waitFor()
  await top.getByLabel('返回').tap()

  await cardOf(phone, '小柴胡颗粒').getByText('已降至9.5元').waitFor()
  await cardOf(phone, '小柴胡颗粒').getByText('最低¥9起').tap()
  await top.getByText('已经销售60盒, 降至9.5元').waitFor()
  await top.getByText('库存充裕').waitFor()

  await page.evaluate(params => window._go('ProductDetails', params), { goodsId: goodsId(2), customerId: CLINIC })
  await top.getByText('￥20.00').waitFor()
  expect(await top.getByText('享8.5折').count()).toBe(0)
})

walk('what the detail puts in stands in its sheet and on the card, also after a write that failed', async ({ phone, platform }) => {
  const { page, top } = phone
  const sheet = top.getByRole('dialog')
  const card = await listForClinic(phone, '感冒灵颗粒')
  await card.getByRole('heading').tap()
  await top.getByRole('button', { name: '加入购物车' }).tap()
  await typeInSheet(phone, 13)
  // The typed 13 has been raised to 15, and 15 × 12.5 = 187.50.
  await sheet.getByText('￥187.50').waitFor()

  // The fault hits one write. The sheet must stay open after it so that the same button can send
  // again.
  await platform.fault({ path: QUANTITY, code: 10_001, msg: '系统繁忙' })
  await sheet.getByRole('button', { name: '加入购物车' }).tap()
  await page.getByText('系统繁忙').waitFor()
  await sheet.getByRole('button', { name: '加入购物车' }).tap()
  await sheet.waitFor({ state: 'detached' })
  await top.getByRole('button', { name: '1 购物车' }).waitFor()
  // Index 1 is the repeated write. Its `countOld` is still '0', since the failed one put nothing
  // into the cart.
  expect((await platform.requests(QUANTITY))[1]!.body).toEqual({
    commodityId: goodsId(1), countOld: '0', countNew: '15', isIncrease: 'false', isStep: 'false', price: '12.5', customerId: CLINIC,
  })

  await top.getByRole('button', { name: '加入购物车' }).tap()
  expect(await sheet.getByLabel('数量').inputValue()).toBe('15')
  await sheet.getByLabel('关闭').tap()
  await top.getByLabel('返回').tap()
  await card.getByLabel('数量').getByText('15').waitFor()
  // One list request in the whole walk: the card learned of the 15 without the list being loaded
  // again.
  expect(await platform.requests('/query/commodity/tabulation/buying-agent/lazy-loading/infos')).toHaveLength(1)

  await platform.fault({ path: QUANTITY, status: 500 })
  await card.getByLabel('增加').tap()
  await page.getByText('连接失败').waitFor()
  // The failed step must not count, so this tap leads from 15 to 20 and not to 25.
  await card.getByLabel('增加').tap()
  await card.getByLabel('数量').getByText('20').waitFor()
})

walk('the subtotal follows each key, and a tap that has to correct the quantity sends nothing', async ({ phone, platform }) => {
  const sheet = phone.top.getByRole('dialog')
  const [field, add] = [sheet.getByLabel('数量'), sheet.getByRole('button', { name: '加入购物车' })]
  await (await listForClinic(phone, '感冒灵颗粒')).getByRole('heading').tap()
  await phone.button('加入购物车').tap()
  // `fill` leaves the focus in the field, so the subtotal is seen before any correction: 20000 ×
  // 12.5 = 250000.
  await field.fill('20000')
  await sheet.getByText('￥250000.00').waitFor()
  await phone.tapTwice(add)
  await phone.page.getByText('单笔订单限购').waitFor()
  expect(Number(await field.inputValue())).toBeLessThan(20_000)

  await field.fill('20')
  await add.tap()
  await sheet.waitFor({ state: 'detached' })
  // A single write with 20 also proves that neither half of the double tap above sent anything.
  expect(await platform.requests(QUANTITY)).toMatchObject([{ body: { countNew: '20' } }])
})

walk("an intention order is held at what is left of the day's cap, and leaves the cart alone", async ({ phone, platform }) => {
  const { page, top } = phone
  const sheet = top.getByRole('dialog')
  const card = await listForClinic(phone, '复方地芬诺酯片')
  await card.waitFor()
  await page.evaluate(params => window._go('ProductDetails', params), { goodsId: goodsId(54), customerId: CLINIC, isJm: true })
  await top.getByRole('button', { name: '加入意向单' }).tap()
  // Nine is more than the day allows; the write below must carry 5.
  await typeInSheet(phone, 9)
  await sheet.getByText('该药品已达到当日拟采上限').waitFor()
  expect(await sheet.getByLabel('增加').isDisabled()).toBe(true)
  await sheet.getByRole('button', { name: '确定' }).tap()
  await sheet.waitFor({ state: 'detached' })
  expect(await platform.requests(`${CART}/special-drugs-shopping-carts`)).toMatchObject([{ body: { countNew: '5' } }])
  await top.getByLabel('返回').tap()
  await card.getByLabel('增加').waitFor()
  // The intention order went to a path of its own, so the card must still show no quantity.
  expect(await card.getByLabel('数量').count()).toBe(0)
})

walk('a full cart takes no new goods, but more of those that it holds', async ({ phone, platform }) => {
  const { page, top } = phone
  const card = await listForClinic(phone, '感冒')
  await card.getByLabel('增加').waitFor()
  // Set only after the list is up, so the cart counts as full from the next total that is read,
  // the one after the first goods go in.
  await page.route('**/salesman-total*', route => route.fulfill({ json: { success: true, code: 0, data: { productCount: 450 } } }))
  await card.getByLabel('增加').tap()
  await top.getByText('99+').waitFor()

  await cardOf(phone, '复方板蓝根颗粒').getByLabel('增加').tap()
  await page.getByText('购物车容量不足').waitFor()
  await page.getByRole('button', { name: '好的' }).tap()
  await card.getByLabel('增加').tap()
  await card.getByLabel('数量').getByText('15').waitFor()
  // The first goods were written twice, to 10 and then to 15. The refused goods in between must
  // not have sent a write.
  expect(await platform.requests(QUANTITY)).toHaveLength(2)
})

walk('goods that may be bought once without a filing say so, and go into the cart', async ({ phone }) => {
  const card = await listForClinic(phone, '美敏伪麻溶液')
  await card.getByLabel('增加').tap()
  await phone.top.getByRole('button', { name: '继续加购' }).tap()
  await card.getByLabel('数量').getByText('1').waitFor()
})

walk('goods that are not there say so and close', async ({ phone }) => {
  await phone.login()
  await phone.page.evaluate(() => window._go('ProductDetails', { goodsId: '404' }))
  await phone.top.getByText('商品不存在').waitFor()
  // Nothing is tapped here: the screen has to go away by itself.
  await phone.page.locator('[data-screen=ProductDetails]').waitFor({ state: 'detached' })
})
