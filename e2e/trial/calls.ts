import { $openNewSys } from '@/core/bridge/frameworkBridge'
import { goToNamed } from '@/core/pages/mainPages'
import { getAction, postAction } from '@/core/requests/mainRequests'

/** The rows of the screens may still be on their way. */
const _go: typeof goToNamed = (...given) => import('@/main/home').then(() => goToNamed(...given))

/** How a walk opens any screen of either application, and asks the platform as the main app does. */
const calls = { _go, $openNewSys, getAction, postAction }
Object.assign(window, calls)

declare global {
  interface Window extends Calls {}
}
type Calls = typeof calls
