import { getCurrentScope, onScopeDispose } from 'vue'
import { pause } from './pause'

/** The platform reads and writes through services of their own. For so long after a write, a read may not know of it yet. */
const CATCHING_UP_MS = 1_500

let writes = 0
let caughtUpAt = 0

/** To be called after something was written: everything that was read before may be out of date. */
export function noteWrite() {
  writes++
  caughtUpAt = performance.now() + CATCHING_UP_MS
}
export const writesSoFar = () => writes
/** From then on, reads know of all that was written. */
export const readsCatchUpAt = () => caughtUpAt
/** For a read that must not miss what was written last, as it fills a form. */
export const readsCatchUp = () => pause(Math.ceil(caughtUpAt - performance.now()))

/**
 * Whether anything was written since something was read. What was read too soon after a write, `lookAgain` reads once more:
 * the user neither sees nor hears of that, unless it brings something new.
 */
export function useUpToDate(lookAgain: () => unknown) {
  let readAfter = 0
  let isEarly = false
  let isAhead = false
  let nextLook: ReturnType<typeof setTimeout> | undefined
  if (getCurrentScope()) onScopeDispose(() => clearTimeout(nextLook))
  return {
    holds: () => writes === readAfter,
    /** Call this when a read is sent, and the returned function when its answer is there; with false if it was only the next page. */
    begin() {
      const before = writes
      const beginsEarly = performance.now() < caughtUpAt
      clearTimeout(nextLook)
      return (isAnew = true) => {
        if (isAnew) [readAfter, isAhead, isEarly] = [before, false, beginsEarly]
        awaitNextLook()
      }
    },
    /** What is shown was changed on the spot. It may be `ahead` of what reads know. */
    accept(ahead: boolean) {
      readAfter = writes
      isAhead = ahead
      awaitNextLook()
    },
    /** After that, a read that doesn't know of the write yet would undo the change. */
    isAhead: () => isAhead && writes === readAfter && performance.now() < caughtUpAt,
    lookLater() {
      isEarly = true
      awaitNextLook()
    },
  }

  function awaitNextLook() {
    clearTimeout(nextLook)
    if (isEarly) nextLook = setTimeout(() => (performance.now() < caughtUpAt ? awaitNextLook() : unseen(lookAgain)), caughtUpAt - performance.now())
  }
}

let isLooking = false

/** True while a second look sends its requests. After its first answer, it sends the next ones by `unseen`. */
export const isSecondLook = () => isLooking

export function unseen<T>(ask: () => T): T {
  isLooking = true
  try {
    return ask()
  } finally {
    isLooking = false
  }
}
