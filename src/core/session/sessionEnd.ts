import { clearStoredSession } from './session'

const farewells: (() => void)[] = []
let leave = () => {}
let ended = 0

/** Whoever has noted the number knows later whether his session is over. */
export const sessionsEnded = () => ended

/** What must still happen under the old session's name, such as sending what is queued. */
export function beforeSessionEnds(step: () => void) {
  farewells.push(step)
}

/** How the application leaves for the login screen. */
export function whenSessionEnds(step: () => void) {
  leave = step
}

/** The one road out of a session: logout, expiry and a login elsewhere. */
export function endSession() {
  for (const step of farewells) step()
  ended++
  clearStoredSession()
  leave()
}
