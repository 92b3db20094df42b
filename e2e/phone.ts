import { setTimeout as pause } from 'node:timers/promises'
import type { BrowserContextOptions, Locator, Page } from 'playwright-core'

export const phoneScreen: BrowserContextOptions = {
  viewport: { width: 390, height: 780 },
  isMobile: true,
  hasTouch: true,
  locale: 'zh-CN',
  // In the last hour before midnight in China, Japan is already past it. So no walk has its records on two days.
  timezoneId: new Date().getUTCHours() === 15 ? 'Asia/Tokyo' : 'Asia/Shanghai',
}

/** The smallest picture that can be uploaded. */
export const PIXEL = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64')

const DEMO_ACCOUNT = '13800000001'
const DEMO_PASSWORD = 'abc12345'

export type Phone = ReturnType<typeof phoneOf>

/** The app as its user sees it and touches it. */
export function phoneOf(page: Page) {
  const top = page.locator('section.layer:not([inert])')
  const frame = page.frameLocator('#newFrameWrap_id')
  const button = (name: string | RegExp, within: Pick<Locator, 'getByRole'> = top) => within.getByRole('button', { name, exact: true })
  /** Pages on their way take no touch, nor does what the last tap has just brought. */
  async function standStill() {
    await page.locator('.layers:not(.moving)').waitFor()
    for (const one of page.frames()) await one.locator('.tap-shield').waitFor({ state: 'detached' }).catch(() => {})
  }
  /** From here on, every screen can be opened. The home screen of the session before may still be leaving. */
  const atHome = () => page.locator('[data-screen=Home] .home').last().waitFor({ state: 'attached' })

  /** One finger, from the first point through the others. */
  async function drag(points: { x: number; y: number }[]) {
    await standStill()
    const touch = await page.context().newCDPSession(page)
    for (const [place, point] of points.entries()) {
      await touch.send('Input.dispatchTouchEvent', { type: place ? 'touchMove' : 'touchStart', touchPoints: [point] })
    }
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  return {
    page,
    atHome,
    /** By its name, on the page on top unless a place is given. */
    button,
    /** The card that has this text. */
    card: (hasText: string | RegExp, within = top) => within.getByRole('article').filter({ hasText }),
    /** Taps a button of the main app's question. */
    answer: (name: string) => button(name, page.getByRole('alertdialog')).tap(),
    /** The page on top: what the user sees and can touch. */
    top,
    /** The same inside the sub-app's frame. */
    topInFrame: frame.locator('section.layer:not([inert])'),
    /** All of the sub-app, with its toasts and dialogs. */
    frame,
    frameIsGone: () => page.locator('#newFrameWrap_id').waitFor({ state: 'detached' }),

    /** From the login screen to the home screen, with one of the demo accounts and without typing. */
    async login(account = DEMO_ACCOUNT) {
      await top.getByLabel('手机号').waitFor()
      await page.evaluate(form => window.logIn(form), { phonenumber: account, password: DEMO_PASSWORD, verifycode: '' })
      await atHome()
    },

    /** The same as the user does it; the build for shipping has no other way. */
    async loginByForm(account = DEMO_ACCOUNT, password = DEMO_PASSWORD) {
      await top.getByLabel('手机号').fill(account)
      await top.getByLabel('登录密码').fill(password)
      await top.getByLabel('已同意').check()
      await top.getByRole('button', { name: '登录', exact: true }).tap()
      await atHome()
    },

    /** Twice in one place, whatever the first tap has put there. */
    async tapTwice(target: Locator, apartMs = 0) {
      await standStill()
      const { x, y, width, height } = (await target.boundingBox())!
      const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2)
      const first = tap()
      // A finger doesn't wait for a busy page.
      await (apartMs ? pause(apartMs) : first)
      await Promise.all([first, tap()])
    },

    /** Tells how often the main app has shielded a spot from now on. A shield may come and go between two looks. */
    async countShields() {
      await standStill()
      const raised = await page.evaluateHandle(() => {
        const added: Node[] = []
        const changes = new MutationObserver(found => added.push(...found.flatMap(change => [...change.addedNodes])))
        changes.observe(document.documentElement, { childList: true })
        return added
      })
      return () => raised.evaluate(added => added.length)
    },

    /** The platform does what is sent to this path, and its answer never arrives: every time, or so many `times`. */
    loseAnswers: (path: string, how?: { times: number }) => page.route(`**${path}`, route => route.fetch().then(() => route.abort()), how),

    drag,
    pullDown: () => drag([200, 260, 320, 380, 440].map(y => ({ x: 195, y }))),
  }
}
