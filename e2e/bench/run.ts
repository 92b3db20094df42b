/*
 * Runs the measures that the bench files beside it export and prints the best try of each next to
 * its aim. Measures are sorted into two rounds, one per build, so the app is built at most twice.
 * Within a round they run one after another in the same browser, since parallel ones would slow
 * each other down. The inner take gives each try a reset platform and a phone of its own.
 */
import { chromium } from 'playwright-core'
import { buildApp, serveApp } from '../app'
import { browserPath } from '../browser'
import { CPU_SLOWDOWN, ms, openPhone, type Measure } from './tools'

const TRIES = 3
const PATIENCE_MS = 90_000

/**
 * Resolved at build time by Vite: a new file that ends in .bench.ts and exports measures joins in
 * without being listed. The keys are the paths that the word is matched against.
 */
const files = import.meta.glob<Measure[]>('./*.bench.ts', { eager: true, import: 'measures' })

/** Prints how the app does on a middling phone, beside what it aims at; with a word, only of the files that have it in their name. */
export async function bench(word = '') {
  const measures = Object.entries(files).flatMap(([name, measures]) => (name.includes(word) ? measures : []))
  const browser = await chromium.launch({ executablePath: browserPath() })
  console.log(`\n${'measured'.padStart(10)}${'aim'.padStart(10)}`)
  for (const shipped of [true, false]) {
    // A measure that does not set shipped counts as false and runs on the build with trial
    // screens.
    const due = measures.filter(measure => !!measure.shipped === shipped)
    if (!due.length) continue
    await buildApp({ trialScreens: !shipped })
    const app = await serveApp()
    for (const measure of due) {
      const { what, aim, unit = ms, tries = TRIES } = measure
      let best = Infinity
      for (let count = 0; count < tries; count++) best = Math.min(best, await take(measure, app.origin))
      console.log(`${unit(best).padStart(10)}${unit(aim).padStart(10)}  ${what}${Math.round(best) > aim ? '  MISSED' : ''}`)
    }
    await app.close()
  }
  await browser.close()
  console.log(`\nTimes are the best of their tries, with the processor slowed ${CPU_SLOWDOWN} times. The slow link has 1.6 Mbit/s and 150 ms.\n`)

  async function take({ what, account, take }: Measure, origin: string) {
    // Thrown outside the awaited promises, so it ends the whole run even if the try itself hangs.
    const limit = setTimeout(() => {
      throw new Error(`No end to: ${what}`)
    }, PATIENCE_MS)
    // Undoes on the platform what an earlier try has changed there, such as a filled cart.
    await fetch(`${origin}/__platform/reset`, { method: 'POST' })
    const phone = await openPhone(browser, origin)
    // Only false skips the login; an account left out is handed on as undefined.
    if (account !== false) {
      await phone.page.goto(origin)
      await phone.loginByForm(account)
    }
    const measured = await take(phone)
    await phone.page.context().close()
    clearTimeout(limit)
    return measured
  }
}
