import '@/kit/tokens.css'
import { createApp } from 'vue'
import { edition } from '@/core/edition'
import { forgetJustOpened, leaveForLogin, newPage, registerScreens } from '@/core/pages/mainPages'
import { applySafeArea } from '@/core/phone/safeArea'
import { followOtherTabs } from '@/core/session/otherTabs'
import { askFromMain } from '@/core/requests/mainRequests'
import type { Host } from '@/core/screen/host'
import { auth, hasStoredSession } from '@/core/session/session'
import { endSession, whenSessionEnds } from '@/core/session/sessionEnd'
import { followSoftKeyboard } from '@/core/phone/softKeyboard'
import { offerActivityLookups } from '@/features/goods/activities/lookups'
import { screens } from '@/features/screens'
import { shell, shellReady } from '@/shell/current'
import App from './App.vue'
import { listenToBackButton } from './backButton'
import { listenToShell } from './shellEvents'

void shellReady().then(start)

function start() {
  applySafeArea()
  followSoftKeyboard()
  registerScreens(screens)
  // Of a login that has run out, or was cut off half way, nothing stays.
  if (hasStoredSession() && !(auth.getToken() && auth.getUserId())) endSession()
  whenSessionEnds(leaveForLogin)
  followOtherTabs()
  document.addEventListener('pointerup', forgetJustOpened)
  if (!auth.getIsFristInstallKey()) auth.setIsFristInstallKey('installed')
  newPage(auth.getToken() ? 'Home' : edition.loginPage, {}, { anim: 'fade' })
  createApp(App).mount('#app')

  offerActivityLookups(askFromMain as Host['ask'])
  listenToBackButton()
  if (shell().present) listenToShell()
}
