import type { Browser, Locator } from 'playwright-core'
import { phoneOf, phoneScreen } from '../phone'

/** A middling phone on a poor connection. */
export const CPU_SLOWDOWN = 4
const LINK = { offline: false, latency: 150, downloadThroughput: 1_600_000 / 8, uploadThroughput: 1_600_000 / 8 }
/** A hard flick. */
const SCROLL_PX_PER_S = 5_000
const SCROLL_MS = 2_500

export const kb = (bytes: number) => `${(bytes / 1_000).toFixed(1)} KB`
export const mb = (bytes: number) => `${(bytes / 1_000_000).toFixed(1)} MB`
export const ms = (time: number) => `${Math.round(time)} ms`

/** One row of the bench. Each try has a new phone with an empty cache, and the platform's records as they are at its start. */
export interface Measure {
  what: string
  aim: number
  /** Milliseconds, when absent. */
  unit?: (value: number) => string
  tries?: number
  /** Who is logged in and at home when it begins; the first demo account when absent. With false the app isn't even open. */
  account?: string | false
  /** On the shipped build, without the walks' own screens. */
  shipped?: boolean
  take(phone: BenchPhone): Promise<number>
}

export type BenchPhone = Awaited<ReturnType<typeof openPhone>>

export async function openPhone(browser: Browser, origin: string) {
  const context = await browser.newContext(phoneScreen)
  await context.addInitScript(noteTouches)
  const page = await context.newPage()
  const session = await context.newCDPSession(page)
  return {
    ...phoneOf(page),
    origin,
    session,

    /** From now on the processor is slow, and the link too where asked. */
    async slowDown({ link = false } = {}) {
      await session.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN })
      if (!link) return
      await session.send('Network.enable')
      await session.send('Network.emulateNetworkConditions', LINK)
    },

    /** Until the page on top shows a text that it lacked: from the last tap or key, or from the last answer of the server. */
    async timeUntil(text: string, step: Locator | (() => Promise<unknown>), since: 'touch' | 'answer' = 'touch') {
      if (typeof step !== 'function') await step.waitFor()
      const shown = page.evaluate(timeUntilShown, { text, since })
      await (typeof step === 'function' ? step() : step.tap())
      return shown
    },

    async longestFrameWhileScrolling(speed = SCROLL_PX_PER_S) {
      const longest = page.evaluate(longestFrame, SCROLL_MS)
      await session.send('Input.synthesizeScrollGesture', { x: 195, y: 600, yDistance: (-speed * SCROLL_MS) / 1_000, speed })
      return longest
    },
  }
}

// What follows runs in the page. A frame is on the screen once the task after it runs.

declare global {
  interface Window {
    touchedAt: number
  }
}

function noteTouches() {
  for (const kind of ['click', 'keydown', 'beforeinput']) {
    window.addEventListener(kind, event => (window.top!.touchedAt = performance.timeOrigin + event.timeStamp), true)
  }
}

function timeUntilShown({ text, since }: { text: string; since: 'touch' | 'answer' }) {
  const inFront = () => document.querySelector<HTMLIFrameElement>('#newFrameWrap_id')?.contentWindow ?? window
  const lastAnswer = ({ performance }: Window) => {
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[]
    return performance.timeOrigin + Math.max(...loaded.filter(file => file.initiatorType === 'fetch' && !file.name.includes('/assets/'))
      .map(file => file.responseEnd))
  }
  const isShown = () => !!inFront().document.querySelector('.layer:not([inert])')?.textContent.includes(text)
  if (isShown()) throw new Error(`"${text}" is there already`)
  return new Promise<number>(resolve => {
    requestAnimationFrame(function look() {
      if (!isShown()) return requestAnimationFrame(look)
      setTimeout(() => resolve(performance.timeOrigin + performance.now() - (since === 'touch' ? window.touchedAt : lastAnswer(inFront()))))
    })
  })
}

function longestFrame(duringMs: number) {
  return new Promise<number>(resolve => {
    const start = performance.now()
    let last = start
    let longest = 0
    requestAnimationFrame(function next(now) {
      longest = Math.max(longest, now - last)
      last = now
      if (now - start < duringMs) requestAnimationFrame(next)
      else resolve(longest)
    })
  })
}
