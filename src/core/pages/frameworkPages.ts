import { backClosesFirst } from './backFirst'
import { $sendMsgToOldSys, sendLogOut } from '../bridge/frameworkMessages'
import { toast, toastWithdrawal } from '../feedback/toast'
import { FAILURE_SHOWN_MS, loginExpired } from '../requests/failures'
import { isWriting, writesEnd } from '../requests/sharing'
import { loading } from '../feedback/loading'
import { PATIENCE_MS } from '../requests/patience'
import { pause } from '../screen/pause'
import { auth } from '../session/session'
import { screenRegistry, type OpenHow, type Params, type ScreenRow } from './screens'
import { createPageStack } from './stack'

/** The sub-app's pages. Every open makes a page of its own; pickers lie over the page that asked. */
export const frameworkPages = createPageStack()

const STILL_SENDING = '正在提交，请稍候'

let registry = screenRegistry([])

/** The rows must have one for "/notfound", which stands in for every screen that isn't there. */
export function registerRoutes(rows: readonly ScreenRow[]) {
  registry = screenRegistry(rows)
}

/** The row behind a path, or behind the name that the main app uses. */
export const findRoute = (target: string) => registry.at(target) ?? registry.named(target)

const screenAt = (target: string) => findRoute(target) ?? registry.at('/notfound')!

export function openRoute(target: string, attrs: Params = {}, { anim, replace, closing = [] }: OpenHow = {}) {
  closeOverlays()
  // Without a session there is nothing to show: the main app leaves for the login.
  if (!auth.getToken()) {
    toast(loginExpired, FAILURE_SHOWN_MS)
    return sendLogOut()
  }
  const screen = screenAt(target)
  const wanted = { href: target, screen, attrs, anim, kept: screen.keepAlive ?? false }
  const page = replace ? frameworkPages.replaceTop(wanted) : frameworkPages.push(wanted)
  const closed = closing.map(findRoute)
  frameworkPages.remove(...frameworkPages.entries.filter(other => other !== page && closed.includes(other.screen)))
}

/** Steps back; beyond the first page, the main app closes the frame and goes on among its own pages. */
export function goBack(pages = 1, refresh = false) {
  closeOverlays()
  const open = frameworkPages.entries.length
  if (pages < open) return frameworkPages.back(pages, refresh)
  void leaveFrame(() => {
    $sendMsgToOldSys({ _backIndex: pages - open, isRefresh: refresh }, 'close')
    frameworkPages.clear()
  })
}

/** Closing the frame would hide how a write has ended. So it closes after the answer, which counts as lost after the time limit. */
export async function leaveFrame(leave: () => void) {
  if (!isWriting()) return leave()
  const page = frameworkPages.top.value
  toast(STILL_SENDING, PATIENCE_MS)
  const unsay = toastWithdrawal()
  loading.show({ duration: PATIENCE_MS })
  await writesEnd()
  // The toast about the answer must be there by now: the main app goes on showing it.
  await pause(0)
  unsay()
  loading.hide()
  if (page === frameworkPages.top.value) leave()
}

/** The phone's or the browser's back button, and the swipe. Closes what lies over the page, else a picker, else the page. */
export function pressBack() {
  if (backClosesFirst()) return
  const top = frameworkPages.top.value
  if (top?.overlay) frameworkPages.remove(top)
  // The form stays until its answer is there, as it may be refused.
  else if (frameworkPages.entries.length > 1 || !isWriting()) goBack()
  else toast(STILL_SENDING)
}

/** Opens a picker over the current page. Going back never returns to it. */
export function openOverlay(target: string, attrs: Params, settle: (answer: unknown) => void) {
  frameworkPages.push({ href: target, screen: screenAt(target), attrs, overlay: true, anim: 'rightIn', settle })
}

const closeOverlays = () => frameworkPages.remove(...frameworkPages.entries.filter(page => page.overlay))
