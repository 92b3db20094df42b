import { $openNewSys } from '@/core/bridge/frameworkBridge'
import { goToNamed } from '@/core/pages/mainPages'
import { askFromMain, getAction, postAction } from '@/core/requests/mainRequests'
import type { Host } from '@/core/screen/host'
import { logIn as openSession } from '@/features/login/logIn'
import type { LoginForm } from '@/features/login/records'

/** The rows of the screens may still be on their way. */
const _go: typeof goToNamed = (...given) => import('@/main/home').then(() => goToNamed(...given))

/** What the login screen does with its form. */
async function logIn(form: LoginForm) {
  const { success, msg } = await openSession({ ask: askFromMain as Host['ask'] }, form, true)
  if (!success) throw new Error(msg)
  await goToNamed('Home', { fromPage: 'login' }, { replace: true })
}

/** How a walk logs in, opens any screen of either application, and asks the platform as the main app does. */
const calls = { logIn, _go, $openNewSys, getAction, postAction }
Object.assign(window, calls)

declare global {
  interface Window extends Calls {}
}
type Calls = typeof calls
