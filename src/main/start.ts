import '@/kit/tokens.css'
import { createApp } from 'vue'
import { edition } from '@/core/edition'
import { forgetJustOpened, leaveForLogin, newPage, registerScreens } from '@/core/pages/mainPages'
import { applySafeArea } from '@/core/phone/safeArea'
import { auth, storageKeys } from '@/core/session/session'
import { whenSessionEnds } from '@/core/session/sessionEnd'
import { followSoftKeyboard } from '@/core/phone/softKeyboard'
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
  whenSessionEnds(leaveForLogin)
  document.addEventListener('pointerup', forgetJustOpened)
  if (!auth.getIsFristInstallKey()) auth.setIsFristInstallKey('installed')
  // A login that was cut off half way is none.
  if (!auth.getUserId()) auth.forget(storageKeys.TokenKey)
  newPage(auth.getToken() ? 'Home' : edition.loginPage, {}, { anim: 'fade' })
  createApp(App).mount('#app')

  listenToBackButton()
  if (shell().present) listenToShell()
}
