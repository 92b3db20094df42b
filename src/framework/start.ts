import '@/kit/tokens.css'
import { watch } from 'vue'
import { readRoute, writeRoute } from '@/core/bridge/frameworkAddress'
import { pageStyles } from '@/core/pages/fetchThenImport'
import { frameworkPages, goBack, openRoute, pressBack, registerRoutes } from '@/core/pages/frameworkPages'
import type { Params } from '@/core/pages/screens'
import { applySafeArea } from '@/core/phone/safeArea'
import { followSoftKeyboard } from '@/core/phone/softKeyboard'
import { screens } from '@/features/screens'
import { mountApp } from '@/kit/pages/mountApp'
import { shell, shellReady } from '@/shell/current'
import App from './App.vue'
import { frameworkScreens } from './screens'

void Promise.all([shellReady(), pageStyles()]).then(start)

function start() {
  applySafeArea()
  followSoftKeyboard()
  registerRoutes([...screens, ...frameworkScreens])
  openFirstPage()
  mountApp(App)

  // A reload comes back to the page that is shown. The browser's history stays the main app's.
  watch(frameworkPages.top, page => {
    if (page && !page.overlay) history.replaceState(null, '', writeRoute(page.href, page.attrs))
  })

  shell().on('keyback', pressBack)
  // Without pages, the frame is closing. If it is still there at the next touch, the main app has not heard of that, as when
  // the phone was just loading its page anew.
  document.addEventListener('pointerdown', () => frameworkPages.entries.length || goBack())
  // In a browser, the main page passes its back button on.
  window.addEventListener('keyback', press => {
    press.preventDefault()
    pressBack()
  })
}

/** The address names the first page; without one, the shell's frame parameters do. */
function openFirstPage() {
  const { path, params } = readRoute(location.hash)
  if (path && path !== '/') return openRoute(path, params)
  const frame = shell().pageParams()
  openRoute(String(frame.url ?? '/notfound'), frame.params as Params)
}
