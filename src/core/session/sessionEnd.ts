import { clearStoredSession } from './session'

const farewells: (() => void)[] = []
let leave = () => {}
let ended = 0

/** How many sessions have ended. Keep the number, and compare it later to see whether the session is still the same. */
export const sessionsEnded = () => ended

/** What must still happen under the old session's name, such as sending what is queued. */
export function beforeSessionEnds(step: () => void) {
  farewells.push(step)
}

/** How the application leaves for the login screen. */
export function whenSessionEnds(step: () => void) {
  leave = step
}

/** Every session ends here: by a logout, by expiry, or by a login elsewhere. */
export function endSession() {
  for (const step of farewells) step()
  ended++
  clearStoredSession()
  leave()
}
