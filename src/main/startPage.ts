import { settings } from '@/core/settings'
import { shell, shellReady } from '@/shell/current'

const TRY_EVERY_MS = 1_500
const LAST_TRY = 8

declare global {
  interface Window {
    /** Set by the remote start script, which then opens the main app itself. */
    apireadyInit?: (localVersion: string, appId: string, isDev: boolean) => void
  }
}

/** The phone's first page. If a remote start script is set up, it runs first; otherwise the packaged app opens. */
export async function startApp() {
  const { startScriptHost, startScriptIntegrity } = settings
  const isSetUp = startScriptHost.startsWith('https://') && startScriptIntegrity !== ''
  if (isSetUp) {
    const script = document.createElement('script')
    script.src = `${startScriptHost}/apiReadyInit/apiReadyInit.js`
    script.integrity = startScriptIntegrity
    script.crossOrigin = 'anonymous'
    document.head.append(script)
  }
  await shellReady()
  tryToOpen(isSetUp ? 1 : LAST_TRY)
}

function tryToOpen(turn: number) {
  if (window.apireadyInit) window.apireadyInit(settings.version, settings.appId, false)
  else if (turn === LAST_TRY) openMainApp()
  else setTimeout(tryToOpen, TRY_EVERY_MS, turn + 1)
}

function openMainApp() {
  if (!shell().present) return location.replace('index.html')
  shell().openWindow({ name: 'defaultSys', url: 'index.html', options: { background: '#fff' } })
}
