/*
 * Provokes what should not break the app: answers with null, code that throws, double taps, and a
 * phone without `inert`. Most walks type or open something first and then check that it outlived
 * the trouble. Errors thrown in the page are collected by `takeThrown`, and walks that cause one
 * on purpose fetch it from there. The double taps are judged by what they must not do, such as
 * send a refund or delete a second row.
 */
import type { Page } from 'playwright-core'
import { expect } from 'vitest'
import { orderId } from '../platform/orders/seeds'
import { answerTrials } from './trial/answers'
import { walk, type Phone } from './walk'

const DETAIL = '/query/order/orderapp/order-app-detail'
const BANK_REFUND = '/usecase/order/orderbankrefund/create-return-bank'
const ERROR_BLOCK = '当前资源加载异常。。。'

/** The platform's answers, with null wherever they have one of these fields. */
const answerNull = (page: Page, path: string, ...fields: string[]) =>
  page.route(`**${path}*`, async route => {
    // Takes the real answer and changes it while parsing. The reviver is called for every key at
    // every depth, so a named field becomes null wherever it is nested.
    const answer = await (await route.fetch()).text()
    await route.fulfill({ json: JSON.parse(answer, (field, value: unknown) => (fields.includes(field) ? null : value)) })
  })

async function openTrial({ page, top, login }: Phone) {
  await login()
  await answerTrials(page)
  await page.evaluate(() => window._go('TrialPage', { id: '1' }))
  await top.getByText('记录 1').waitFor()
}

walk('a page that cannot be drawn offers a way back and a retry, which brings it', async ({ phone }) => {
  const { page, top, button } = phone
  await phone.login()
  await answerTrials(page)
  // Playwright asks the route added last first, and `times: 1` uses this one up. The retry
  // therefore gets the trial answer set up before it.
  await page.route('**/system/trial*', route => route.fulfill({ json: { success: true, code: 0, msg: '', data: null } }), { times: 1 })
  await page.evaluate(() => window._go('TrialPage', { id: '1' }))
  await top.getByText(ERROR_BLOCK).waitFor()
  expect(await top.getByRole('button').allInnerTexts()).toEqual(['重试', '返回'])

  await button('重试').tap()
  await top.getByText('记录 1').waitFor()
  expect(phone.takeThrown()[0]).toContain('TypeError')
})

walk('an order whose goods and coupons are null has none', async ({ phone }) => {
  await phone.login()
  // Must stand before the page opens, as the order is fetched on opening.
  await answerNull(phone.page, DETAIL, 'productList', 'orderReturnCouponList', 'givesCouponList')
  await phone.page.evaluate(id => window._go('OrderDetails', { id }), orderId(12))
  await phone.top.getByText('订单编号').waitFor()
})

walk('a throw at a tap is told, and what was typed stays', async ({ phone }) => {
  await openTrial(phone)
  await phone.top.getByLabel('备注').fill('写了一半')
  await phone.button('出错').tap()
  await phone.page.getByText('出了点问题').waitFor()
  expect(await phone.top.getByLabel('备注').inputValue()).toBe('写了一半')
  // The list must hold exactly one error, so a throw that is reported twice would fail here.
  await expect.poll(phone.takeThrown).toEqual([expect.stringContaining('on trial')])
})

walk('a sheet that throws leaves the form under it', async ({ phone }) => {
  await openTrial(phone)
  await phone.top.getByLabel('备注').fill('写了一半')
  await phone.button('弹层').tap()
  // The error block is looked for inside the dialog: the failure may replace the sheet's content
  // but not the form below.
  await phone.top.getByRole('dialog').getByText(ERROR_BLOCK).waitFor()
  await phone.button('关闭').tap()
  await phone.top.getByRole('dialog').waitFor({ state: 'detached' })
  expect(await phone.top.getByLabel('备注').inputValue()).toBe('写了一半')
  expect(phone.takeThrown()[0]).toContain('on trial')
})

walk('the second half of a double tap on "确定" asks for no refund', async ({ phone, platform }) => {
  const { page, top, button } = phone
  await phone.login()
  await page.evaluate(id => window._go('OrderDetails', { id }), orderId(13))
  await button('取消订单').tap()
  // The second time its code is there, and the form comes at once.
  for (let visit = 0; visit < 2; visit++) {
    await top.getByRole('radio', { name: '申请退款' }).tap()
    // With 250 ms between the halves, the refund form may already be under the finger when the
    // second one lands.
    await phone.tapTwice(button('确定'), 250)
    // The payee's name shows that the first half did open the form, so the missing refund is not
    // due to a tap that went nowhere.
    await expect.poll(() => top.getByLabel('收款人').inputValue()).toBe('王志明')
    await button('返回').tap()
  }
  expect(await platform.requests(BANK_REFUND)).toEqual([])
})

walk('a stepper takes both halves of a double tap; the row that moves up and the page under a frame take none', async ({ phone }) => {
  const { page, top, button } = phone
  await openTrial(phone)
  await phone.tapTwice(button('增加'))
  expect(await top.getByLabel('数量').inputValue()).toBe('3')

  // Once the first row is gone, the next one moves to where the finger is. The second half must
  // not delete it, while the separate tap after it must work again.
  await phone.tapTwice(button('删除').first())
  expect(await top.getByRole('listitem').allInnerTexts()).toEqual(['乙删除', '丙删除'])
  await button('删除').first().tap()
  expect(await top.getByRole('listitem').allInnerTexts()).toEqual(['丙删除'])

  await page.evaluate(() => window.$openNewSys('/TrialPage', { id: '2' }))
  await phone.topInFrame.getByText('记录 2').waitFor()
  // Counting starts before the tap, because the shield may be gone again by the time the frame has
  // closed.
  const shields = await phone.countShields()
  await button('返回', phone.topInFrame).tap()
  await expect.poll(shields).toBeGreaterThan(0)
  await phone.frameIsGone()
})

walk('the second half of a double tap is not taken later, when a busy phone gets round to it', async ({ phone }) => {
  const { page, top, button } = phone
  await openTrial(phone)
  await page.evaluate(() => {
    // Spins for 700 ms without yielding, so the page can handle no input and the second tap, 200
    // ms after the first, has to wait.
    const block = () => { for (const until = performance.now() + 700; performance.now() < until;); }
    // Once the shield is up. It is lowered in the same breath, as by a timer that goes before the waiting tap.
    new MutationObserver((_, changes) => {
      // Without `subtree` the observer hears only of direct children of the root element, so the
      // shield is noticed when it is added there.
      const shield = document.querySelector('.tap-shield')
      if (!shield) return
      changes.disconnect()
      block()
      // When the waiting tap is handled at last, no shield covers the button any more. The row
      // survives only if the tap is refused for another reason.
      shield.remove()
    }).observe(document.documentElement, { childList: true })
  })
  await phone.tapTwice(button('删除').first(), 200)
  expect(await top.getByRole('listitem').allInnerTexts()).toEqual(['乙删除', '丙删除'])
})

walk('on a phone that knows no `inert`, back closes the sheet and leaves its page', async ({ phone }) => {
  const { page, top } = phone
  await page.addInitScript(() => Reflect.deleteProperty(HTMLElement.prototype, 'inert'))
  // An init script touches only documents loaded after it, so the page must load again to start
  // without `inert`.
  await page.reload()
  await phone.login()
  await page.evaluate(() => window._go('TrialFields'))
  await top.getByPlaceholder('请选择拜访日期').tap()
  await top.getByRole('dialog').waitFor()
  await page.goBack()
  await top.getByRole('dialog').waitFor({ state: 'detached' })
  // Read once the sheet is gone: the one step back must have been spent on the sheet, with the
  // screen still the same.
  expect(await top.getAttribute('data-screen')).toBe('TrialFields')
})
