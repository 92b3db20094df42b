/*
 * Starts the main app once the shell and the page styles are ready. It registers the login and
 * home screens, clears half a session, and then opens the first page according to whether a token
 * is left. Listeners for the session's end and other tabs are set before that page opens, those
 * for the back button and the phone after mounting.
 */
import '@/kit/tokens.css'
import { listenToFramework } from '@/core/bridge/frameworkBridge'
import { edition } from '@/core/edition'
import { pageStyles } from '@/core/pages/fetchThenImport'
import { forgetJustOpened, leaveForLogin, newPage, registerScreens } from '@/core/pages/mainPages'
import { applySafeArea } from '@/core/phone/safeArea'
import { followOtherTabs } from '@/core/session/otherTabs'
import { auth, hasStoredSession } from '@/core/session/session'
import { endSession, whenSessionEnds } from '@/core/session/sessionEnd'
import { followSoftKeyboard } from '@/core/phone/softKeyboard'
import { readAhead } from '@/features/home/firstReads'
import { rows as homeRows } from '@/features/home/screens'
import { rows as loginRows } from '@/features/login/screens'
import { mountApp } from '@/kit/pages/mountApp'
import { shell, shellReady } from '@/shell/current'
import App from './App.vue'
import { listenToBackButton } from './backButton'
import { createMainHost } from './host'
import { listenToShell } from './shellEvents'

void Promise.all([shellReady(), pageStyles()]).then(start)

function start() {
  applySafeArea()
  followSoftKeyboard()
  // The load set last wins over the row's own. Importing './home' also registers the other
  // screens, so their rows come only with the home screen's code.
  registerScreens([...loginRows, ...homeRows.map(row => ({ ...row, load: () => import('./home') }))])
  listenToFramework()
  // Removes everything that an expired or unfinished login has left.
  if (hasStoredSession() && !(auth.getToken() && auth.getUserId())) endSession()
  whenSessionEnds(leaveForLogin)
  followOtherTabs()
  document.addEventListener('pointerup', forgetJustOpened)
  if (!auth.getIsFristInstallKey()) auth.setIsFristInstallKey('installed')
  // The token is read after the clean-up above, so a token without a user id leads to the login
  // page.
  const page = newPage(auth.getToken() ? 'Home' : edition.loginPage, {}, { anim: 'fade' })
  // Asked for before the app is mounted, so the first answers are already on their way while it
  // renders.
  if (auth.getToken()) readAhead(createMainHost(page!).ask)
  mountApp(App)

  listenToBackButton()
  if (shell().present) listenToShell()
}
