import { browserShell } from './browser'
import type { Shell } from './shell'

/** How the phone shell names itself in the user agent of its pages. */
const SHELL_MARK = /apicloud/i

let standIn: Shell | undefined

/** The shell of this page. It is looked up at each call: the phone may inject it after the first scripts have run. */
export function shell(): Shell {
  return standIn ?? window.phoneShell ?? browserShell
}

/** Puts another shell in place, for tests; without one, the page's own is back. */
export function setShell(other?: Shell) {
  standIn = other
}

/** Resolves when the phone shell is ready; at once in a plain browser. */
export function shellReady(): Promise<void> {
  const hosted = SHELL_MARK.test(navigator.userAgent)
  if (!hosted || shell().present) return Promise.resolve()
  return new Promise(resolve => document.addEventListener('apiIsReady', () => resolve(), { once: true }))
}
