/*
 * Serves a fresh build of the app, opens it in a phone-sized page and logs in once. Each sight
 * then acts on a newly loaded home screen, and the result is kept in memory as a base64 PNG. A
 * second, plain page lays these images out in a row, and its main element alone is what gets
 * written to path.
 */
import { chromium } from 'playwright-core'
import { customerId } from '../platform/stores/customers'
import { buildApp, serveApp } from './app'
import { browserPath } from './browser'
import { phoneOf, phoneScreen, type Phone } from './phone'

/** Each from the home screen. */
const sights: ((phone: Phone) => Promise<unknown>)[] = [
  ({ button }) => button('商品列表').waitFor(),
  ({ top }) => top.getByText('我的客户').tap(),
  ({ page }) => page.evaluate(customerId => window._go('Cart', { customerId }), customerId(5)),
  ({ top }) => top.getByText('待收货').first().tap(),
  ({ top }) => top.getByText('任务中心').tap(),
]

/** The README's picture: a few screens of the built app, side by side. */
export async function takePicture(path: string) {
  await buildApp({ trialScreens: true })
  const app = await serveApp()
  const browser = await chromium.launch({ executablePath: browserPath() })
  const phone = phoneOf(await browser.newPage({ ...phoneScreen, reducedMotion: 'reduce' }))
  await phone.page.goto(app.origin)
  await phone.login()

  const pictures: string[] = []
  for (const show of sights) {
    // Loading the origin anew keeps the sights independent of each other's screens; the login from
    // before the loop has to outlast this.
    await phone.page.goto(app.origin)
    await phone.atHome()
    await show(phone)
    // The banner and the ticker move on after three seconds.
    await phone.page.waitForTimeout(2_000)
    pictures.push(`<img src="data:image/png;base64,${(await phone.page.screenshot()).toString('base64')}">`)
  }

  const sheet = await browser.newPage()
  await sheet.setContent(`
    <style>main { display: flex; gap: 20px; width: max-content; padding: 20px; background: #dde3ec } img { border-radius: 20px }</style>
    <main>${pictures.join('')}</main>`)
  await sheet.locator('main').screenshot({ path })
  await browser.close()
  await app.close()
}
