import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright-core'
import { inject, test } from 'vitest'
import type { Fault } from '../platform/control'
import { serveApp } from './app'
import { phoneOf, phoneScreen } from './phone'

export type { Phone } from './phone'

/** A busy machine may be slow; a walk that passes never waits so long. */
const PATIENCE_MS = 20_000

/**
 * A walk through the built app, on a phone of its own. The platform is the file's own too, and as new for each walk.
 */
export const walk = test
  .extend('app', { scope: 'file' }, async ({}, { onCleanup }) => {
    const app = await serveApp()
    onCleanup(app.close)
    return app
  })
  .extend('browser', { scope: 'file' }, async ({}, { onCleanup }) => {
    const browser = await chromium.connect(inject('browser'))
    onCleanup(() => browser.close())
    return browser
  })
  .extend('platform', async ({ app }) => {
    const platform = platformAt(app.origin)
    await platform.reset()
    return platform
  })
  .extend('phone', async ({ app, browser, platform, task }, { onCleanup }) => {
    void platform
    const context = await browser.newContext({
      baseURL: app.origin,
      ...phoneScreen,
      // Pages are there at once; a walk about movement asks for it with `page.emulateMedia`.
      reducedMotion: 'reduce',
    })
    context.setDefaultTimeout(PATIENCE_MS)
    const page = await context.newPage()
    const crashes: Error[] = []
    page.on('pageerror', error => crashes.push(error))

    onCleanup(async () => {
      if (task.result?.state === 'fail') await page.screenshot({ path: pictureOf(task.name) })
      await page.unrouteAll({ behavior: 'ignoreErrors' })
      await context.close()
      if (crashes.length) throw new AggregateError(crashes, `The page threw: ${crashes.join('; ')}`)
    })
    await page.goto('/')
    return {
      ...phoneOf(page),
      /** For a walk that makes the page throw: what it has thrown so far, which then doesn't fail the walk. */
      takeThrown: () => crashes.splice(0).map(String),
    }
  })

/** Where pictures are kept, the last sight of a failed walk among them. */
export const pictureOf = (name: string) => fileURLToPath(new URL(`pictures/${name.replace(/[^\p{L}\d]+/gu, '-')}.png`, import.meta.url))

export interface PlatformRequest {
  method: string
  path: string
  query: Record<string, unknown>
  headers: Record<string, string>
  body: unknown
}

function platformAt(origin: string) {
  const post = (path: string, body?: object) =>
    fetch(`${origin}/__platform/${path}`, { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) })

  return {
    reset: () => post('reset'),
    /** What the next answers to these paths do instead of the usual. */
    fault: (...faults: Fault[]) => post('faults', faults),
    /** So long after each write, reads don't know of it yet. */
    lag: (ms: number) => post('lag', { ms }),
    /** What has arrived since the walk began, in order; with a path, only what came there. */
    async requests(path?: string): Promise<PlatformRequest[]> {
      const all = (await (await fetch(`${origin}/__platform/requests`)).json()) as PlatformRequest[]
      return path ? all.filter(request => request.path === path) : all
    },
  }
}
