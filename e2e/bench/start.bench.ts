/*
 * Weighs and times a start of the shipped build, without a login and with one. Both kinds of
 * measure open the app over the slow link and wait until a given button is there; the weights are
 * then read from the browser's own list of loaded resources.
 */
import { kb, type BenchPhone, type Measure } from './tools'

const cold = { account: false, shipped: true } as const

export const measures: Measure[] = [
  { ...cold, what: 'Scripts until the login screen can be used (gzip)', aim: 65_000, unit: kb, tries: 1, take: phone => bytesAtStart(phone, '.js') },
  { ...cold, what: 'Styles until then (gzip)', aim: 15_000, unit: kb, tries: 1, take: phone => bytesAtStart(phone, '.css') },
  { ...cold, what: 'Time until it can be read, on the slow link', aim: 1_300, tries: 5, take: start },
  { shipped: true, what: 'From the start of a logged-in app to its readable home screen, slow link', aim: 1_500, tries: 5, take: startLoggedIn },
]

function start(phone: BenchPhone) {
  return timeUntilReadable(phone, '登录')
}

/** As after an update: the session is stored, and none of the code is. */
async function startLoggedIn(phone: BenchPhone) {
  await phone.button('商品列表').waitFor()
  // The app is left before the cache is cleared, so that the next visit has to fetch its code
  // again.
  await phone.page.goto('about:blank')
  await phone.session.send('Network.clearBrowserCache')
  return timeUntilReadable(phone, '商品列表')
}

async function timeUntilReadable({ page, origin, slowDown }: BenchPhone, button: string) {
  await slowDown({ link: true })
  // Both the script and the console listener precede the visit, or the message could come before
  // anyone waits for it.
  await page.addInitScript(sayWhenReadable, button)
  const readable = page.waitForEvent('console', message => message.text().startsWith('readable'))
  await page.goto(origin)
  return Number((await readable).text().split(' ')[1])
}

async function bytesAtStart(phone: BenchPhone, ending: string) {
  await start(phone)
  // Sums the compressed sizes, without headers, of what was loaded until the button could be read.
  return phone.page.evaluate(ending => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    return files.filter(({ name }) => name.endsWith(ending)).reduce((bytes, file) => bytes + file.encodedBodySize, 0)
  }, ending)
}

function sayWhenReadable(button: string) {
  new MutationObserver((_, observer) => {
    if (![...document.querySelectorAll('.layer button')].some(({ textContent }) => textContent.trim() === button)) return
    observer.disconnect()
    // The page's clock starts at its navigation, so this is the whole time since goto.
    requestAnimationFrame(() => setTimeout(() => console.log('readable', performance.now())))
  }).observe(document, { childList: true, subtree: true })
}
