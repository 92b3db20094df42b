/*
 * Measures the app in a slowed Chromium and prints six figures beside their aims. One browser
 * serves two rounds: measureStart times the login screen of one build, then measureUse drives the
 * example screens of another, and bench prints what both return. Both get their pages from
 * openPhone and steer them over the page's DevTools session. The functions at the end are sent to
 * the page as source, so they can use only their arguments and what the browser offers, not this
 * module's constants.
 */
import { chromium, type Browser, type CDPSession } from 'playwright-core'
import { buildApp, serveApp } from './app'
import { browserPath } from './browser'
import { phoneOf, phoneScreen } from './phone'

/** A middling phone on a poor connection. */
const CPU_SLOWDOWN = 4
/**
 * The protocol takes bytes per second, hence the division by 8: 1,600,000 bits become 200,000
 * bytes. Latency is in milliseconds.
 */
const LINK = { offline: false, latency: 150, downloadThroughput: 1_600_000 / 8, uploadThroughput: 1_600_000 / 8 }
const TRIES = 5
/** A hard flick. */
const SCROLL_PX_PER_S = 5_000
const SCROLL_MS = 2_500
const PATIENCE_MS = 300_000

const kb = (bytes: number) => `${(bytes / 1_000).toFixed(1)} KB`
const mb = (bytes: number) => `${(bytes / 1_000_000).toFixed(1)} MB`
const ms = (time: number) => `${Math.round(time)} ms`

/** Prints how the app does on a middling phone, beside what it aims at. */
export async function bench() {
  // An error thrown from a timer is outside the promises awaited below, so it ends the process
  // even while one of them hangs. The timer must be cleared at the end, or it would keep the
  // process alive and then throw.
  const limit = setTimeout(() => {
    throw new Error('The browser does not answer any more')
  }, PATIENCE_MS)
  const browser = await chromium.launch({ executablePath: browserPath() })
  const start = await measureStart(browser)
  const use = await measureUse(browser)
  await browser.close()
  clearTimeout(limit)

  const rows: [what: string, measured: number, aim: number, unit: (value: number) => string][] = [
    ['Scripts until the login screen can be used (gzip)', start.scripts, 90_000, kb],
    ['Styles until then (gzip)', start.styles, 15_000, kb],
    ['Time until it can be read', start.time, 1_600, ms],
    ["Time from a tap to the next screen's first content", use.tap, 100, ms],
    ['Heap growth after 100 screens opened and closed', use.heap, 3_000_000, mb],
    ['Longest frame while scrolling a list of 5,000 rows', use.frame, 50, ms],
  ]
  console.log(`\n${''.padEnd(52)}${'measured'.padStart(10)}${'aim'.padStart(10)}`)
  for (const [what, measured, aim, unit] of rows) {
    // Rounded before it is compared: 100.4 ms still meets an aim of 100, 100.5 ms misses it.
    console.log(`${what.padEnd(52)}${unit(measured).padStart(10)}${unit(aim).padStart(10)}${Math.round(measured) > aim ? '  missed' : ''}`)
  }
  console.log(`
Times are the best of ${TRIES} tries, with the processor slowed ${CPU_SLOWDOWN} times; the first is on a link of 1.6 Mbit/s and 150 ms.
`)
}

/** The login screen of the shipped build, with nothing in the browser's cache. */
async function measureStart(browser: Browser) {
  await buildApp()
  const app = await serveApp()
  const times: number[] = []
  let bytes = { scripts: 0, styles: 0 }
  for (let count = 0; count < TRIES; count++) {
    // A new context for each try starts with an empty cache, so every load fetches its files
    // again.
    const { page, session } = await openPhone(browser)
    await session.send('Network.enable')
    await session.send('Network.emulateNetworkConditions', LINK)
    await slowDown(session)
    await page.addInitScript(sayWhenReadable)
    // Listening starts before goto, as the message may come before goto has returned.
    const readable = page.waitForEvent('console', message => message.text().startsWith('readable'))
    await page.goto(app.origin)
    // The message reads like "readable 1234.5"; the second word is the time in milliseconds since
    // the navigation began.
    times.push(Number((await readable).text().split(' ')[1]))
    bytes = await page.evaluate(bytesFetched)
    await page.context().close()
  }
  await app.close()
  return { ...bytes, time: Math.min(...times) }
}

/** The example screens of the walked build: a list of customers, and one that is opened from it. */
async function measureUse(browser: Browser) {
  await buildApp({ trialScreens: true })
  const app = await serveApp()
  const { page, session } = await openPhone(browser)
  const { top, login } = phoneOf(page)
  const customer = top.getByText('1号店').first()
  const back = top.getByRole('button', { name: '返回' })
  await page.goto(app.origin)
  await login()
  await page.evaluate(() => window._go('ExampleList'))

  const taps: number[] = []
  await slowDown(session)
  for (let count = 0; count < TRIES; count++) {
    await customer.waitFor()
    // Not awaited yet: the observer and the click listener have to be in the page before the tap.
    const arrival = page.evaluate(timeToNextScreen)
    await customer.tap()
    taps.push(await arrival)
    await back.tap()
  }

  // A rate of 1 lifts the slowdown, since the heap figure does not depend on speed and 100 rounds
  // would take long.
  await slowDown(session, 1)
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const openAndClose = async (times: number) => {
    for (let count = 0; count < times; count++) {
      await customer.tap()
      await back.tap()
    }
  }
  // Some rounds go first, so that what is made once and then kept does not count as growth.
  await openAndClose(5)
  const before = await heapOf(session)
  await openAndClose(100)
  const heap = (await heapOf(session)) - before

  // Leaves the list, so that the next opening asks for the customers again and gets the 5,000 from
  // the route.
  await back.tap()
  await page.route('**/anonymous/customers*', route => route.fulfill({ json: { success: true, code: 0, data: manyCustomers, count: manyCustomers.length } }))
  await page.evaluate(() => window._go('ExampleList'))
  await customer.waitFor()
  await slowDown(session)
  const frames: number[] = []
  for (let count = 0; count < TRIES; count++) {
    const longest = page.evaluate(longestFrame, SCROLL_MS)
    // A negative distance moves the content up. 5,000 px/s over 2,500 ms makes 12,500 px, so the
    // gesture lasts about as long as longestFrame watches.
    await session.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: (-SCROLL_PX_PER_S * SCROLL_MS) / 1_000, speed: SCROLL_PX_PER_S })
    frames.push(await longest)
  }
  await app.close()
  return { tap: Math.min(...taps), frame: Math.min(...frames), heap }
}

const manyCustomers = Array.from({ length: 5_000 }, (_, place) => ({
  id: String(place), name: `康宁诊所（人民路${place + 1}号店）`, kind: '诊所', contact: '王医生', phone: '13900000000', enabled: true,
}))

async function openPhone(browser: Browser) {
  const context = await browser.newContext(phoneScreen)
  const page = await context.newPage()
  return { page, session: await context.newCDPSession(page) }
}

const slowDown = (session: CDPSession, rate = CPU_SLOWDOWN) => session.send('Emulation.setCPUThrottlingRate', { rate })

/**
 * Garbage is collected first, so the size, in bytes, covers what is still held and not what merely
 * awaits collection.
 */
async function heapOf(session: CDPSession) {
  await session.send('HeapProfiler.collectGarbage')
  return (await session.send('Runtime.getHeapUsage')).usedSize
}

// What follows runs in the page. A frame is on the screen once the task after it runs.

function sayWhenReadable() {
  new MutationObserver((_, observer) => {
    if (!document.querySelector('.layer button[type=submit]')) return
    observer.disconnect()
    requestAnimationFrame(() => setTimeout(() => console.log('readable', performance.now())))
  }).observe(document, { childList: true, subtree: true })
}

function bytesFetched() {
  const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
  // encodedBodySize is the size before decompression. Only names that end in the extension count,
  // so a file with a query behind it would be left out.
  const sum = (ending: string) => files.filter(({ name }) => name.endsWith(ending)).reduce((bytes, file) => bytes + file.encodedBodySize, 0)
  return { scripts: sum('.js'), styles: sum('.css') }
}

function timeToNextScreen() {
  // Layers beneath the top one are inert. That is an attribute, which is why the observer below
  // watches attributes too.
  const topLayer = () => document.querySelector('.layer:not([inert])')
  const before = topLayer()
  let tapped = 0
  // Caught in the capture phase, before handlers further down can hold it up. The event's
  // timeStamp runs on the same clock as performance.now().
  window.addEventListener('click', event => (tapped = event.timeStamp), { capture: true, once: true })
  return new Promise<number>(resolve => {
    new MutationObserver((_, observer) => {
      if (topLayer() === before || !topLayer()?.textContent.trim()) return
      observer.disconnect()
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - tapped)))
    }).observe(document, { childList: true, subtree: true, attributes: true })
  })
}

function longestFrame(duringMs: number) {
  return new Promise<number>(resolve => {
    const start = performance.now()
    let last = start
    let longest = 0
    requestAnimationFrame(function next(now) {
      // The gap between two callbacks is the length of a frame: callbacks at 0, 16, 80 and 96 ms
      // give 64.
      longest = Math.max(longest, now - last)
      last = now
      if (now - start < duringMs) requestAnimationFrame(next)
      else resolve(longest)
    })
  })
}
