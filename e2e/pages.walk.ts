/*
 * Walks through the stack of open pages: how they are opened, uncovered and left by button,
 * browser, swipe or phone key, and what happens when their code comes late, fails or belongs to a
 * replaced build. Most walks log in and pile up trial pages with open, whose record text tells
 * which page is on top. Home stays in the document beneath them and is inert while covered, so its
 * lack of that attribute shows that the stack is empty.
 */
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { answerTrials } from './trial/answers'
import { walk, type Phone } from './walk'

/** Opens trial pages by their names, one over the other. */
async function open({ page, top }: Phone, ...names: string[]) {
  await answerTrials(page)
  for (const name of names) {
    // The name serves as the record's id too, so the awaited text belongs to this very page.
    // Waiting for it before the next turn keeps the pages in the order given.
    await page.evaluate(name => window._go(name, { id: name }), name)
    await top.getByText(`记录 ${name}`).waitFor()
  }
}

walk('an open page comes back with what was typed, and each back uncovers the next', async ({ phone }) => {
  await phone.login()
  await open(phone, 'TrialPage')
  await phone.top.getByLabel('备注').fill('写了一半')
  // TrialPage is open already and moves to the top instead of opening twice. The backs below
  // therefore meet TrialForm, TrialList and then Home, with no TrialPage left in its old place.
  await open(phone, 'TrialList', 'TrialForm', 'TrialPage')
  expect(await phone.top.getByLabel('备注').inputValue()).toBe('写了一半')

  await phone.top.getByRole('button', { name: '返回' }).tap()
  await phone.top.getByText('记录 TrialForm').waitFor()
  await phone.page.goBack()
  await phone.top.getByText('记录 TrialList').waitFor()
  await phone.page.goBack()
  await phone.page.locator('[data-screen=Home]:not([inert])').waitFor()
})

walk("the browser's back button works at the first press after a reload, and after an outside page has moved in its frame", async ({ phone }) => {
  const { page, top } = phone
  async function openAndGoBack() {
    // Going back through history finishes after the call that asked for it. Opening a page before
    // the state is null again would mix the two.
    await page.waitForFunction(() => history.state === null)
    await open(phone, 'TrialList')
    await page.evaluate(() => history.back())
    await page.locator('[data-screen=Home]:not([inert])').waitFor()
  }
  await phone.login()
  await open(phone, 'TrialPage')
  await page.reload()
  await phone.atHome()
  await openAndGoBack()

  await open(phone, 'TrialPage')
  await top.evaluate(async layer => {
    // Steps of a frame join the history of the whole tab, so these two lie between the page and
    // Home. The load is awaited because the frame first holds a blank document, which is no place
    // for them.
    const frame = layer.appendChild(Object.assign(document.createElement('iframe'), { src: '/UserAgreement.html' }))
    await new Promise(resolve => (frame.onload = resolve))
    for (const step of ['#a', '#b']) frame.contentWindow!.history.pushState(null, '', step)
  })
  await top.getByRole('button', { name: '返回' }).tap()
  await openAndGoBack()
})

walk('a double tap closes one page and answers one question', async ({ phone }) => {
  await phone.login()
  await open(phone, 'TrialList', 'TrialPage')
  await phone.top.getByRole('button', { name: '返回' }).dblclick()
  await phone.top.getByText('记录 TrialList').waitFor()
  await phone.top.getByRole('button', { name: '返回' }).tap()

  await phone.top.getByRole('button', { name: '退出登录' }).tap()
  const under = phone.page.locator('[data-screen=Home]')
  // A click that falls through the closing dialog would bubble up to Home and leave this mark.
  await under.evaluate(home => home.addEventListener('click', () => home.toggleAttribute('data-hit', true)))
  await phone.page.getByRole('alertdialog').getByRole('button', { name: '取消' }).dblclick()
  expect(await under.getAttribute('data-hit')).toBeNull()
})

walk('a swipe from the left edge moves the page and closes it, a short one lets it spring back', async ({ phone }) => {
  await phone.login()
  await phone.page.emulateMedia({ reducedMotion: 'no-preference' })
  await open(phone, 'TrialList', 'TrialPage')
  const fingers = await phone.page.context().newCDPSession(phone.page)
  const touch = (type: string, ...touchPoints: { x: number; y: number }[]) =>
    fingers.send('Input.dispatchTouchEvent', { type: type as 'touchStart', touchPoints })

  const pageIsAt = (x: number) => expect.poll(async () => (await phone.page.locator('[data-screen=TrialPage]').boundingBox())?.x).toBe(x)

  async function swipe(from: number, to: number, moved: number) {
    await touch('touchStart', { x: from, y: 400 })
    for (const x of [from, (from + to) / 2, to]) await touch('touchMove', { x, y: 400 })
    // Checked while the finger is still down, since lifting it closes the page or sends it back.
    await pageIsAt(moved)
    await touch('touchEnd')
    // The browser mixes up touches that follow each other faster than fingers can.
    await phone.page.waitForTimeout(250)
  }

  // A start at 32 is too far from the edge and moves nothing, however long the way; 29 still
  // counts. From there 17 pixels shift the page by 6 and it returns, while the 50 pixels of the
  // third swipe shift it by 20 and close it.
  await swipe(32, 200, 0)
  await swipe(29, 46, 6)
  await pageIsAt(0)
  await phone.top.getByText('记录 TrialPage').waitFor()
  await swipe(10, 60, 20)
  await phone.top.getByText('记录 TrialList').waitFor()

  // The record replaces the skeleton on which the finger lies.
  let arrive = () => {}
  // Holds the one request until arrive is called; fallback then passes it on to the answers that
  // open has set up.
  await phone.page.route('**/system/trial*', route => (arrive = () => void route.fallback()), { times: 1 })
  await phone.page.evaluate(() => void window._go('TrialPage', { id: 'TrialPage' }))
  await phone.top.locator('.skeleton').first().waitFor()
  await phone.page.locator('.layers:not(.moving)').waitFor()
  await touch('touchStart', { x: 20, y: 200 })
  for (const x of [20, 70]) await touch('touchMove', { x, y: 200 })
  // A touch keeps sending its events to the element it began on, even after that has left the
  // document, and from there they no longer bubble up to the page. The swipe must close the page
  // all the same.
  arrive()
  await phone.top.getByText('记录 TrialPage').waitFor()
  await touch('touchEnd')
  await phone.top.getByText('记录 TrialList').waitFor()

  // The page goes by itself while the finger is still on it.
  await open(phone, 'TrialPage')
  await touch('touchStart', { x: 10, y: 400 })
  for (const x of [10, 60]) await touch('touchMove', { x, y: 400 })
  await pageIsAt(20)
  await phone.page.goBack()
  await phone.top.getByText('记录 TrialList').waitFor()
  // The end of a touch whose page is gone must not close the one beneath. The pause gives a wrong
  // closing time to show.
  await touch('touchEnd')
  await phone.page.waitForTimeout(250)
  expect(await phone.top.getByText('记录 TrialList').isVisible()).toBe(true)
})

walk('a screen whose code cannot be had offers another try, and leaves the other pages alone', async ({ phone }) => {
  await phone.login()
  await open(phone, 'TrialPage')
  await phone.top.getByLabel('备注').fill('写了一半')

  await phone.page.context().setOffline(true)
  await phone.page.evaluate(() => window._go('TrialPicker'))
  await phone.top.getByText('当前资源加载异常。。。').waitFor()
  await phone.page.context().setOffline(false)
  // The phone counts as online, and one file fails all the same.
  let failures = 0
  await phone.page.route(/TrialPicker.*\.js/, route => (++failures, route.abort()), { times: 2 })
  await phone.top.getByRole('button', { name: '重试' }).tap()
  // One tap makes two failing requests, so the app has tried again by itself before it offers the
  // button. The route is then used up and the next tap gets the file.
  await expect.poll(() => failures).toBe(2)
  await phone.top.getByRole('button', { name: '重试' }).tap()
  await phone.top.getByText('请选择').waitFor()
  await phone.page.goBack()
  expect(await phone.top.getByLabel('备注').inputValue()).toBe('写了一半')
})

walk('a screen whose code is slow to come can be left without a back key', async ({ phone }) => {
  await phone.login()
  // A handler that does nothing leaves the request hanging: the code neither comes nor fails.
  await phone.page.route(/TrialPicker.*\.js/, () => {})
  await phone.page.evaluate(() => void window._go('TrialPicker'))
  await phone.button('返回', phone.top.locator('[aria-busy]')).tap()
  await phone.atHome()
})

walk('a start that a bad line has cut short gets its styles at a second try, and offers one for its scripts', async ({ phone }) => {
  const { page, top } = phone
  await page.route(/basics.*\.css/, route => route.abort(), { times: 1 })
  await page.reload()
  await top.getByLabel('手机号').waitFor()
  expect(await page.evaluate(() => getComputedStyle(document.documentElement).getPropertyValue('--brand'))).not.toBe('')

  let isStalled = true
  // Requests caught while stalled are never answered, so the page would not finish loading; that
  // is why the reload below waits for the commit alone. The second try sends new requests, which
  // pass.
  await page.route(/basics.*\.js/, route => (isStalled ? undefined : route.continue()))
  await page.reload({ waitUntil: 'commit' })
  const retry = page.getByRole('button', { name: '点击重试' })
  await retry.waitFor()
  isStalled = false
  await retry.tap()

  // Of two equal rules the later one counts, so the screens' styles stand after those of the page.
  await phone.login()
  const sheets = await page.evaluate(() => [...document.styleSheets].flatMap(({ href }) => href ?? []))
  expect(sheets.findIndex(href => href.includes('basics'))).toBe(0)
  expect(sheets.length).toBeGreaterThan(1)
})

/** The server now has another build, without these files of the open one. */
async function replaceBuild({ page }: Phone, files: RegExp) {
  const newBuild = '<script type="module" src="new.js">'
  // A navigation still gets the open build, while a fetch of the same address reads a page that
  // names another script. That difference is what the app can notice.
  await page.route('/', route => (route.request().isNavigationRequest() ? route.continue() : route.fulfill({ body: newBuild })))
  await page.route(files, route => route.fulfill({ status: 404 }))
}

walk('where a new build has taken the place of this one, the app starts again: by itself after the login, over a form when asked to', async ({ phone }) => {
  const { page, top } = phone
  const failure = top.getByText('当前资源加载异常。。。')
  const starts: string[] = []
  page.on('load', () => void starts.push(page.url()))
  await replaceBuild(phone, /home.*\.js/)
  await page.evaluate(form => void window.logIn(form).catch(() => {}), { phonenumber: '13800000009', password: 'abc12345', verifycode: '' })
  // The app has reloaded by itself once. The file is still missing after that, so the failure must
  // appear now instead of one reload after another.
  await expect.poll(() => starts).toHaveLength(1)
  await failure.waitFor()
  await page.unroute(/home.*\.js/)
  await phone.button('重试').tap()
  await top.getByText('您还未设置登录密码').waitFor()

  await open(phone, 'TrialPage')
  await top.getByLabel('备注').fill('写了一半')
  await page.route(/TrialPicker.*\.js/, route => route.fulfill({ status: 404 }))
  const openReplaced = async () => {
    await page.evaluate(() => void window._go('TrialPicker'))
    await top.getByText('应用已更新').waitFor()
  }
  await openReplaced()
  await phone.button('返回').tap()
  expect(await top.getByLabel('备注').inputValue()).toBe('写了一半')
  // The second start came from the retry after the login; declining here has added none.
  expect(starts).toHaveLength(2)
  await openReplaced()
  await phone.button('重试').tap()
  await expect.poll(() => starts).toHaveLength(3)
})

walk('a tap that lacks a part of its screen after a new build tells the reason', async ({ phone }) => {
  const { page } = phone
  await phone.login()
  await replaceBuild(phone, /IApprovalPopup.*\.js/)
  await page.evaluate(() => window._go('MyApproval', { data: 'KHZC' }))
  await phone.button('筛选').first().tap()
  await page.getByText('应用已更新').waitFor()
  expect(phone.takeThrown()).toHaveLength(1)
})

walk("the phone's back key leaves the app only from the first tab, and only when pressed twice", async ({ phone }) => {
  await phone.login()
  await phone.page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await phone.page.reload()
  await phone.atHome()
  await open(phone, 'TrialPage')

  /** Presses the key; answers what the phone has been asked for since the app started. */
  const press = (frame?: string) =>
    phone.page.evaluate(frame => {
      const shell = window.phoneShell as RecordingShell
      // Opening the frame, pressing and closing happen in one call, so the key meets the app while
      // an outside frame is open.
      if (frame) shell.openFrame({ name: frame, url: '' })
      shell.fire('keyback')
      if (frame) shell.closeFrame(frame)
      return shell.asked.filter(([name]) => name === 'toast' || name === 'closeApp')
    }, frame)

  await press('outside')
  await phone.top.getByText('记录 TrialPage').waitFor()
  expect(await press()).toEqual([])
  await phone.page.locator('[data-screen=Home]:not([inert])').waitFor()
  // The record grows over the presses: nothing while a page was there to close, one entry at the
  // first press on Home, two after the next.
  expect(await press()).toEqual([['toast', '再按一次返回键退出Bexolin业务端', 2000]])
  expect(await press()).toHaveLength(2)
})
