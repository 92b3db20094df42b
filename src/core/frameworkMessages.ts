import { shell } from '@/shell/current'
import type { Params } from './pages/screens'

/** What the sub-app asks of the main app. Nothing comes back. */
export interface FrameworkMessage {
  action: 'close' | 'toOtherPage' | 'logOut' | 'emit'
  params: Params
  from: 'newframework.html'
}

export const FRAMEWORK_SENDER = 'newframework.html'
/** The one message to the frame: in a browser, where no shell event reaches it, the back button was pressed. */
export const BACK_PRESSED = 'keyback'
const LOG_OUT_PAUSE_MS = 800

export function $sendMsgToOldSys(params: Params, action: FrameworkMessage['action']) {
  const message: FrameworkMessage = { params, from: FRAMEWORK_SENDER, action }
  if (shell().present) shell().send('framework', message)
  else window.parent.postMessage(message, location.origin)
}

/** Closes the frame and opens a screen of the main app. */
export const $toOldSys = (url: string, params?: Params) => $sendMsgToOldSys({ url, params }, 'toOtherPage')

let lastLogOut = -Infinity

/** A burst of failures asks once. */
export function sendLogOut() {
  if (performance.now() - lastLogOut < LOG_OUT_PAUSE_MS) return
  lastLogOut = performance.now()
  $sendMsgToOldSys({}, 'logOut')
}
