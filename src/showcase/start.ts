import '@/kit/tokens.css'
import { newPage, registerScreens } from '@/core/pages/mainPages'
import { applySafeArea } from '@/core/phone/safeArea'
import { auth } from '@/core/session/session'
import { mountApp } from '@/kit/pages/mountApp'
import App from '@/main/App.vue'
import { listenToBackButton } from '@/main/backButton'
import { showcaseScreens } from './screens'

/** Every control in its states, in the main app's own frame. The development server alone has this page. */
applySafeArea()
if (!auth.getUserId()) await borrowSession()
registerScreens(showcaseScreens)
newPage('Showcase')
mountApp(App)
listenToBackButton()

/** Pictures and videos need one. */
async function borrowSession() {
  const answer = await fetch('/__platform/session', { method: 'POST' })
  auth.setToken(((await answer.json()) as { token: string }).token)
}
