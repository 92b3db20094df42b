import { shell } from '@/shell/current'
import type { OpenHow, Params } from '../pages/screens'
import { shownToast } from '../feedback/toast'
import { writesSoFar } from '../screen/useUpToDate'

/** What the sub-app asks of the main app. Nothing comes back. */
export interface FrameworkMessage {
  action: 'close' | 'toOtherPage' | 'logOut' | 'emit'
  params: Params
  from: 'newframework.html'
  /** Something was written since the last message: what the main app has read may be out of date. */
  hasWritten?: boolean
  /** What the user is being told at this moment; the main app goes on telling it when the frame closes. */
  toast?: { text: string; leftMs: number }
}

export const FRAMEWORK_SENDER = 'newframework.html'
const LOG_OUT_PAUSE_MS = 800

let writesTold = 0

export function $sendMsgToOldSys(params: Params, action: FrameworkMessage['action']) {
  const hasWritten = writesSoFar() > writesTold || undefined
  writesTold = writesSoFar()
  const message: FrameworkMessage = { params, from: FRAMEWORK_SENDER, action, hasWritten, toast: shownToast() }
  // Only plain data crosses the border; what screens hold may be reactive.
  const plain: unknown = JSON.parse(JSON.stringify(message))
  if (shell().present) shell().send('framework', plain)
  else window.parent.postMessage(plain, location.origin)
}

/** Closes the frame and opens a screen of the main app. */
export const $toOldSys = (url: string, params?: Params, how?: Pick<OpenHow, 'closing' | 'fresh'> & { activeTab?: number }) =>
  $sendMsgToOldSys({ url, params, ...how }, 'toOtherPage')

let lastLogOut = -Infinity

/** A burst of failures asks once. */
export function sendLogOut() {
  if (performance.now() - lastLogOut < LOG_OUT_PAUSE_MS) return
  lastLogOut = performance.now()
  $sendMsgToOldSys({}, 'logOut')
}
