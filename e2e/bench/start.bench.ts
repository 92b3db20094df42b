import { kb, type BenchPhone, type Measure } from './tools'

const cold = { account: false, shipped: true } as const

export const measures: Measure[] = [
  { ...cold, what: 'Scripts until the login screen can be used (gzip)', aim: 90_000, unit: kb, tries: 1, take: phone => bytesAtStart(phone, '.js') },
  { ...cold, what: 'Styles until then (gzip)', aim: 15_000, unit: kb, tries: 1, take: phone => bytesAtStart(phone, '.css') },
  { ...cold, what: 'Time until it can be read, on the slow link', aim: 1_300, tries: 5, take: start },
]

async function start({ page, origin, slowDown }: BenchPhone) {
  await slowDown({ link: true })
  await page.addInitScript(sayWhenReadable)
  const readable = page.waitForEvent('console', message => message.text().startsWith('readable'))
  await page.goto(origin)
  return Number((await readable).text().split(' ')[1])
}

async function bytesAtStart(phone: BenchPhone, ending: string) {
  await start(phone)
  return phone.page.evaluate(ending => {
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    return files.filter(({ name }) => name.endsWith(ending)).reduce((bytes, file) => bytes + file.encodedBodySize, 0)
  }, ending)
}

function sayWhenReadable() {
  new MutationObserver((_, observer) => {
    if (!document.querySelector('.layer button[type=submit]')) return
    observer.disconnect()
    requestAnimationFrame(() => setTimeout(() => console.log('readable', performance.now())))
  }).observe(document, { childList: true, subtree: true })
}
