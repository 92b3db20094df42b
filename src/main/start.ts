import '@/kit/tokens.css'
import { createApp } from 'vue'
import { edition } from '@/core/edition'
import { frameworkIsOpen, passBackToFramework } from '@/core/frameworkBridge'
import { guardBrowserBack } from '@/core/pages/browserBack'
import { leaveForLogin, mainPages, newPage, registerScreens, resetPage } from '@/core/pages/mainPages'
import { applySafeArea } from '@/core/safeArea'
import { auth } from '@/core/session'
import { whenSessionEnds } from '@/core/sessionEnd'
import { screens } from '@/features/screens'
import { shell, shellReady } from '@/shell/current'
import App from './App.vue'
import { listenToShell } from './shellEvents'

void shellReady().then(start)

function start() {
  applySafeArea()
  registerScreens(screens)
  whenSessionEnds(leaveForLogin)
  if (!auth.getIsFristInstallKey()) auth.setIsFristInstallKey('installed')
  newPage(auth.getToken() ? 'Home' : edition.loginPage, {}, { anim: 'fade' })
  createApp(App).mount('#app')

  if (shell().present) listenToShell()
  else
    guardBrowserBack(
      () => frameworkIsOpen() || mainPages.entries.length > 1,
      () => (frameworkIsOpen() ? passBackToFramework() : resetPage(true)),
    )
}
