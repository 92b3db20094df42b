import '@/kit/tokens.css'
import { createApp } from 'vue'
import { decodeForm } from '@/core/bodies'
import { BACK_PRESSED } from '@/core/frameworkMessages'
import { pressBack, push, registerRoutes, type Location } from '@/core/pages/frameworkPages'
import type { Params } from '@/core/pages/screens'
import { applySafeArea } from '@/core/safeArea'
import { screens } from '@/features/screens'
import { shell, shellReady } from '@/shell/current'
import App from './App.vue'

void shellReady().then(start)

function start() {
  applySafeArea()
  registerRoutes(screens)
  push(firstLocation())
  createApp(App).mount('#app')

  shell().on('keyback', pressBack)
  window.addEventListener('message', event => {
    if (event.source === window.parent && event.origin === location.origin && event.data === BACK_PRESSED) pressBack()
  })
}

/** The address names the first page; without one, the shell's frame parameters do. */
function firstLocation(): Location {
  const [path = '', query = ''] = location.hash.slice(1).split(/\?(.*)/s)
  if (path && path !== '/') return { path, query: decodeForm(query) }
  const { url, params } = shell().pageParams()
  return { path: String(url ?? '/notfound'), query: params as Params }
}
