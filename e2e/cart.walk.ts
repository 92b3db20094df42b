/*
 * Walks from the cart of a customer to the confirmation and the cashier, and back. The walks open
 * the cart of a demo customer, act on it, and check sums on the screen against the requests that
 * the platform got. Faults, delays and lost answers are set just before the step that they should
 * hit, since an earlier request to the same path could use them up. The sums follow from the demo
 * data, so a change there shows here.
 */
import { expect } from 'vitest'
import { customerId } from '../platform/stores/customers'
import { fillCart, KINDS } from './fullCart'
import { payByAlipay } from './paying'
import { walk, type Phone } from './walk'

const CART = '/query/order/shopping-cart/salesman-info'
const QUANTITY = '/usecase/order/salesman-shoppingcart/cart-quantity'
const CLEAR = '/usecase/order/salesman-shoppingcart/cart-clear'
const SETTLEMENT = '/query/order/confirm/settlement'
const RECOMPUTE = '/query/order/confirm'
const SUBMIT = '/usecase/order/submit'

const EVERYTHING = customerId(5)
const WITH_GIFT = customerId(7)
const BRANCH = customerId(9)

/**
 * With overDetail the customer's detail lies beneath the cart, so that a walk can see it renewed
 * later. The closing line of the list tells that the cart has loaded.
 */
async function openCart({ page, top, login }: Phone, customerId: string, { overDetail = false } = {}) {
  await login()
  if (overDetail) {
    await page.evaluate(Id => window._go('CustomerInfo', { Id }), customerId)
    await top.getByText('最近下单').waitFor()
  }
  await page.evaluate(customerId => window._go('Cart', { customerId }), customerId)
  await top.getByText('已经到底啦~').waitFor()
}

/**
 * Looks only within dialogs, as the screen beneath can have a button of the same name, such as
 * 去支付.
 */
const inDialog = ({ page }: Phone, name: string) => page.locator('[role=dialog], [role=alertdialog]').getByRole('button', { name, exact: true })
const settle = (phone: Phone) => phone.button(/^结算/).tap()

/** A chain's branch, from its cart to the confirmation, where it is asked which store is invoiced. */
async function confirmForBranch(phone: Phone) {
  await openCart(phone, BRANCH, { overDetail: true })
  await settle(phone)
  await phone.top.getByRole('dialog').getByText('文三路店').tap()
  await inDialog(phone, '确定').tap()
  await phone.top.getByText('平台直配').waitFor()
}

walk('a gift at 0.01 is told, claimed and ordered once, and the cart below is empty afterwards', async ({ phone, platform }) => {
  const { page, top } = phone
  await openCart(phone, WITH_GIFT)
  await top.getByText('已满300元可获赠【维生素C片】*6，加购50元可获赠【维生素C片】*2').waitFor()
  // 14 pieces at 25.00 make 350.00, and the 6 gifts at 0.01 add 0.06.
  await top.getByText('¥350.06').waitFor()
  await settle(phone)
  await top.getByText('系统自动为赠品增加0.01元').waitFor()
  await inDialog(phone, '继续购买').tap()
  await top.getByText('￥362.06').waitFor()
  // The settlement carries the cart's sum of 350.06, not the 362.06 that the confirmation shows,
  // and the gift with its count of 6.
  expect((await platform.requests(SETTLEMENT))[0]?.body)
    .toMatchObject({ orderAmountSum: '350.06', clientType: '0', activities: [{ freebies: [{ count: '6' }] }] })

  await top.getByText('顺丰速运').waitFor()
  // The invoice is filled in by a request of its own; until then its button says 请选择.
  await phone.button(/^发票/).filter({ hasNotText: '请选择' }).waitFor()
  // After a 502 nobody knows whether the order was taken, so the app must point to the unpaid
  // orders instead of calling it failed.
  await platform.fault({ path: SUBMIT, status: 502 })
  await phone.button('去支付').tap()
  await inDialog(phone, '去支付').tap()
  await page.getByText('订单可能已提交，可在“待付款”中查看').waitFor()

  // The delay keeps the request open while the second tap falls.
  await platform.fault({ path: SUBMIT, delay: 500 })
  await top.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.tapTwice(phone.button('去支付'))
  // Leaves the cashier twice. The second visit starts from 去支付 again and must lead to the order
  // that is there already.
  for (const isFirst of [true, false]) {
    await phone.topInFrame.getByText('362.06').waitFor()
    await phone.topInFrame.getByRole('button', { name: '返回' }).tap()
    await phone.frameIsGone()
    if (isFirst) await phone.button('去支付').tap()
  }
  // One request got the 502 and one succeeded; neither the double tap nor the return to the
  // cashier added a third.
  expect(await platform.requests(SUBMIT)).toHaveLength(2)
  // The cart beneath has to load anew after the order. When that fails, it must count nothing and
  // offer a retry, rather than show the goods that were ordered.
  await platform.fault({ path: CART, status: 502 })
  await page.goBack()
  await phone.button('结算(0)').waitFor()
  await top.getByRole('button', { name: /重试/ }).tap()
  await top.getByText('购物车空空如也～').waitFor()

  // The order that he has left unpaid is his to pay.
  await page.goBack()
  await top.getByRole('button', { name: /\d+ 待付款/ }).first().tap()
  await phone.topInFrame.getByRole('article').filter({ hasText: '362.06' }).getByRole('button', { name: '立即支付' }).waitFor()
})

walk("after the phone's clock was set back, a quantity changes by one request at a time, and stays when it is refused", async ({ phone, platform }) => {
  await openCart(phone, WITH_GIFT)
  // The clock goes back by ten minutes while the cart is open. A lock that compares Date.now()
  // with an earlier time would then see a negative span.
  await phone.page.evaluate(() => {
    const rightTime = Date.now
    Date.now = () => rightTime() - 600_000
  })
  const quantity = phone.button('数量')
  await platform.fault({ path: QUANTITY, code: 10_001, msg: '该商品库存不足', delay: 400 })
  await phone.tapTwice(phone.button('增加'))
  await phone.page.getByText('该商品库存不足').waitFor()
  // The refused step leaves the 14 as they were, and the second tap within the 400 ms has sent
  // nothing.
  expect([await quantity.textContent(), (await platform.requests(QUANTITY)).length]).toEqual(['14', 1])

  await quantity.tap()
  await phone.top.getByPlaceholder('请输入数量').fill('3')
  await inDialog(phone, '确定').tap()
  // 3 pieces at 25.00 make 75.00, which is 25.00 short of the 100.00 needed for delivery.
  await phone.top.getByText('再买25.00元可发货～').waitFor()
  expect((await platform.requests(QUANTITY))[1]?.body).toMatchObject({ countOld: '14', countNew: '3', isStep: 'false', price: '25', operation: '1' })
  await settle(phone)
  await phone.page.getByText('总价低于起购价不能下单').waitFor()
})

walk('exchange goods are taken by a new quantity, not by a single tick', async ({ phone, platform }) => {
  await openCart(phone, EVERYTHING)
  // Goes to the confirmation and back, and counts the activities in the newest settlement request,
  // so each call tells what the cart claims at that moment.
  const claimed = async () => {
    await settle(phone)
    await phone.top.getByText('应付金额').waitFor()
    await phone.button('返回').tap()
    return ((await platform.requests(SETTLEMENT)).at(-1)?.body as { activities: unknown[] }).activities.length
  }
  const all = await claimed()
  await phone.top.getByLabel('保和丸').uncheck()
  await phone.top.getByText('已满60元可换购【复合维生素B片】*1').waitFor()
  // Without 保和丸 the cart falls below what one activity asks for, and its goods are no longer
  // claimed.
  expect(await claimed()).toBe(all - 1)

  // A tap would scroll the button into the middle, sideways too, which swipes its row open.
  await phone.card('健胃消食片').getByRole('button', { name: '增加' }).dispatchEvent('click')
  await phone.top.getByText('小计：¥96.00').waitFor()
  // The higher quantity of another line reaches the threshold again, and the exchange goods are
  // claimed without a tick of their own.
  expect(await claimed()).toBe(all)
})

walk('a full cart counts all its lines, and draws those that are looked at', async ({ phone }) => {
  const { page, top } = phone
  await fillCart(page)
  await openCart(phone, BRANCH)
  // Each line counts 20 pieces, and all must be in the total before most of them have been drawn.
  await phone.button(`结算(${KINDS * 20})`).waitFor()

  await top.getByText('已经到底啦~').scrollIntoViewIfNeeded()
  await top.locator(`[data-sketch="1-${KINDS / 2 - 1}"]`).waitFor({ state: 'detached' })
  await top.getByRole('article').last().getByRole('checkbox').uncheck()
  await phone.button(`结算(${(KINDS - 1) * 20})`).waitFor()
  // Even at the end of the list, the lines above are not all kept in the page.
  expect(await top.getByRole('article').count()).toBeLessThan(40)

  // Read upwards in a browser that doesn't keep the place by itself, as the iPhone's.
  await page.addStyleTag({ content: '* { overflow-anchor: none } [data-sketch] { height: 150px !important }' })
  // Scrolls up 100 times by 8px and watches the distance to the end, which should grow by 8 each
  // time. If a sketch of 150px becomes a line of 170px above, the distance grows by 28 and the
  // walk fails, unless scrollTop is raised by the same 20. The 2px allow for rounding.
  await top.locator('.box').evaluate(async box => {
    box.scrollTop = box.scrollHeight
    await new Promise(resolve => setTimeout(resolve, 300))
    const below = () => box.scrollHeight - box.scrollTop
    for (let step = 0; step < 100; step++) {
      const before = below()
      box.scrollTop -= 8
      await new Promise(resolve => setTimeout(resolve, 20))
      if (Math.abs(below() - before - 8) > 2) throw new Error('what is being read has jumped')
    }
  })
})

walk('the end of a flash sale in edit mode marks nothing for deletion, and a failed load loses no line', async ({ phone, platform }) => {
  const { page, top } = phone
  // The lines have delete buttons of their own; the last one belongs to the bar below.
  const remove = phone.button('删除').last()
  // Installed before the cart opens, so that its countdown runs on the clock that is moved below.
  await page.clock.install()
  await openCart(phone, EVERYTHING)
  await phone.button('编辑').tap()
  await top.getByLabel('咽炎片').check()
  await top.getByLabel('柴黄片').check()
  await page.clock.fastForward('46:00')
  // The end of the sale takes the ticks off both goods. If one stayed, the next tap would delete a
  // line that nobody means any more.
  await expect.poll(() => top.getByRole('checkbox', { checked: true }).count()).toBe(0)
  await remove.tap()
  await page.getByText('请选择需要删除的商品').waitFor()
  expect(await platform.requests(CLEAR)).toEqual([])

  await top.getByLabel('柴黄片').check()
  await platform.fault({ path: CART, status: 500 })
  await remove.tap()
  await phone.button('点击重试').waitFor()
  // The deletion worked and only the new load failed, so the deleted line is gone and the other
  // one is still shown.
  expect([await phone.card('柴黄片').count(), await phone.card('咽炎片').count()]).toEqual([0, 1])
})

walk.for([0, 1_000])('goods added by "去凑单" lie in the cart after the arrow and the floating cart, and are in the total; what was left out of it stays out, with reads %i ms late', async (lag, { phone, platform }) => {
  await platform.lag(lag)
  const { page, top } = phone
  // The quantity appears on the card once the goods are added, so only then does the walk go back,
  // by the way that it was given.
  const addOn = async (name: string, goBack: () => Promise<unknown>) => {
    await phone.button(/去凑单/).tap()
    const card = phone.card(name)
    await card.getByRole('button', { name: '增加' }).tap()
    await card.getByRole('button', { name: '数量' }).waitFor()
    await goBack()
  }
  await openCart(phone, WITH_GIFT)
  await addOn('感冒灵颗粒', () => page.goBack())
  // The goods add 125.00 to the 350.06.
  await top.getByText('¥475.06').waitFor()
  await top.getByText('购物车(2)').waitFor()

  await top.getByLabel('感冒灵颗粒').uncheck()
  // On a busy machine, the second look takes the first.
  await platform.fault({ path: CART, delay: 1_000, times: 2 })
  await addOn('小柴胡颗粒', () => phone.button('购物车').tap())
  // Nothing is ordered without them.
  await top.locator('[aria-busy=true]', { hasText: '结算' }).waitFor()
  await top.getByText('购物车(3)').waitFor()
  // The 350.06 and 10.00 for the new goods. The 125.00 that were unticked stay out, though the
  // cart has been loaded anew.
  await top.getByText('¥360.06').waitFor()
})

walk('the types and activities of a cart lead to the goods on promotion for its customer, which show their own', async ({ phone, platform }) => {
  const { page, top } = phone
  await openCart(phone, EVERYTHING)
  expect(await phone.button('更多秒杀').count()).toBe(0)
  for (const way of [phone.button('更多满减'), phone.button('去加购').first(), top.getByText('今日秒杀，已优惠')]) {
    await way.tap()
    await phone.card('复方板蓝根颗粒').getByText('8.5折').waitFor()
    await page.goBack()
    // The next way is tapped only when the cart stands again, or the tap could hit the screen that
    // is leaving.
    await top.getByText('已经到底啦~').waitFor()
  }
  const onPromotion = { query: { CustomerId: EVERYTHING, IsPromotion: 'true' } }
  // Exactly three requests, one for each way, and each names the customer of the cart.
  expect(await platform.requests('/query/commodity/tabulation/buying-agent/lazy-loading/infos')).toMatchObject(Array(3).fill(onPromotion))
})

walk('another store is priced with its own delivery, and "去支付" waits for that', async ({ phone, platform }) => {
  const { top } = phone
  await confirmForBranch(phone)
  // Sought in the detail beneath the cart, whose text is kept to tell later that it has changed.
  const lastOrder = phone.page.locator('[data-screen=CustomerInfo]').getByText('最近下单')
  const before = await lastOrder.textContent()
  await top.getByText('￥311.8').waitFor()
  // They are used up in turn: the first switch fails, and the second takes a second.
  await platform.fault({ path: RECOMPUTE, status: 500 }, { path: RECOMPUTE, delay: 1_000 })
  await phone.button('切换收货信息').tap()
  await phone.page.getByText('连接失败，请检查你的网络设置。').waitFor()
  // After the failure the former store stays, and so does its price.
  await top.getByRole('heading', { name: '文三路店' }).waitFor()

  await phone.button('切换收货信息').tap()
  // Asked within the delay, while the price on the screen is still that of the former store.
  expect(await phone.button('去支付').isDisabled()).toBe(true)
  await top.getByText('￥322').waitFor()
  await top.getByText('顺丰速运').waitFor()
  await phone.button('去支付').tap()
  await inDialog(phone, '去支付').tap()
  await phone.topInFrame.getByText('322.00').waitFor()
  const [[, recomputed], [submitted]] = await Promise.all([platform.requests(RECOMPUTE), platform.requests(SUBMIT)])
  const { logisticsDocmentId } = recomputed?.body as Record<string, string>
  // The order must carry the delivery of the second recomputation, which belongs to the new store.
  // That of the first store would be wrong for its address.
  expect(submitted?.body).toMatchObject({ receivingCustomerId: customerId(8), logisticsDocmentId })

  // Once it is paid, back leads past the confirmation.
  await payByAlipay(phone)
  await phone.topInFrame.getByText('您的订单已经支付成功').waitFor()
  await phone.page.goBack()
  await top.getByText('购物车空空如也～').waitFor()
  await phone.button('返回').tap()
  // The payment also reaches the detail two screens below, whose last order is a new one.
  await expect.poll(() => lastOrder.textContent()).not.toBe(before)
})

walk('goods that changed meanwhile bring the dialog, and then the cart as the server has it', async ({ phone, platform }) => {
  await openCart(phone, BRANCH)
  // The app's own first request lends its headers and query, so that the walk can ask and write as
  // the same salesman.
  const { headers, query } = (await platform.requests(CART))[0]!
  const { data } = await (await phone.page.request.get(CART, { headers, params: query as Record<string, string> })).json()
  const { commodityId } = data[0].activityInfos[0].commodityInfos[0]
  // Changes the quantity past the page, which goes on showing the old one until it is settled.
  await phone.page.request.post(QUANTITY, {
    headers: { authorization: headers.authorization! }, data: { commodityId, countNew: 6, price: 12, customerId: BRANCH },
  })

  await settle(phone)
  await phone.page.getByText('购物车中有商品信息变更').waitFor()
  await inDialog(phone, '确定').tap()
  await phone.top.getByText('¥322.00').waitFor()
})

walk('the cart of materials is settled on its own path, and an intention order is confirmed without a cashier', async ({ phone, platform }) => {
  const { page, top } = phone
  await phone.login()
  await page.evaluate(() => window._go('MaterialNewShoppingCar'))
  await top.getByText('¥42.00').waitFor()
  await settle(phone)
  // Once by the cart's check, and once by the confirmation as it opens.
  const settled = { body: { businessType: '1', orderAmountSum: '42' } }
  await expect.poll(() => platform.requests('/query/order/confirm/wl/settlement')).toMatchObject([settled, settled])

  await page.evaluate(customerId => window._go('Cart', { customerId }), WITH_GIFT)
  await top.getByText('¥350.06').waitFor()
  await settle(phone)
  // The wait starts together with the tap, as the answer could come before a wait that follows it.
  const [answer] = await Promise.all([page.waitForResponse(`**${SETTLEMENT}`), inDialog(phone, '继续购买').tap()])
  await top.getByText('应付金额').waitFor()
  // The intention order is opened by hand, with the settlement just received; isJm makes the
  // difference to the usual confirmation.
  const params = { order: (await answer.json()).data, orderAmountSum: 350.06, customerId: WITH_GIFT, isJm: true }
  await page.evaluate(params => window._go('ConfirmOrder', params), params)
  await top.getByText('拟采金额').waitFor()
  await phone.button(/^发票/).filter({ hasNotText: '请选择' }).waitFor()
  await phone.button('确认订单').tap()
  const [submitted] = await Promise.all([page.waitForResponse(`**${SUBMIT}`), inDialog(phone, '确认订单').tap()])
  expect((await submitted.json()).success).toBe(true)
  // Waits until the invoice can't be changed any more, be it that its button is disabled or gone.
  await phone.button(/^发票/).and(top.locator(':enabled')).waitFor({ state: 'detached' })
  // An order that has to be paid would open the cashier in this frame.
  expect(await page.locator('#newFrameWrap_id').count()).toBe(0)
})

walk.for([0, 1_000])('a line is swiped open and deleted, and is gone though the answer is lost, with reads %i ms late', async (lag, { phone, platform }) => {
  await platform.lag(lag)
  await openCart(phone, BRANCH)
  const lines = phone.top.getByRole('article')
  const { x, y } = (await lines.first().boundingBox())!
  // The finger moves 55px to the left, 40px below the top of the line. The line then opens further
  // by itself and rests at 72px, the place for its button.
  await phone.drag([300, 285, 270, 255, 245].map(x => ({ x, y: y + 40 })))
  await expect.poll(async () => (await lines.first().boundingBox())!.x).toBe(x - 72)
  await phone.loseAnswers('/cart-clear')
  await phone.button('删除').first().tap()
  // The cart had two lines. The platform has deleted one although its answer never came, so the
  // cart must ask again instead of putting the line back.
  await phone.top.getByText('购物车(1)').waitFor()
  await expect.poll(() => lines.count()).toBe(1)
})
