import { clearStoredSession } from './session'

type Step = () => void | Promise<void>

const farewells: Step[] = []
let leave: Step = () => {}
let ending = false

/** What must still happen under the old session's name, such as sending what is queued. */
export function beforeSessionEnds(step: Step) {
  farewells.push(step)
}

/** How the application leaves for the login screen. */
export function whenSessionEnds(step: Step) {
  leave = step
}

/** The one road out of a session: logout, expiry and a login elsewhere. A second call while it runs does nothing. */
export async function endSession() {
  if (ending) return
  ending = true
  try {
    for (const step of farewells) void Promise.resolve(step()).catch(() => {})
    clearStoredSession()
    await leave()
  } finally {
    ending = false
  }
}
