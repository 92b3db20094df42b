/*
 * Gives the back key and the browser's back button one order of steps: close what lies on top,
 * then go back a page or return to the first tab. Only the key can also leave the app, at a second
 * press in time.
 */
import { backClosesFirst, somethingLiesOver } from '@/core/pages/backFirst'
import { bus } from '@/core/screen/bus'
import { edition } from '@/core/edition'
import { frameworkIsOpen, passBackToFramework } from '@/core/bridge/frameworkBridge'
import { loading } from '@/core/feedback/loading'
import { guardBrowserBack } from '@/core/pages/browserBack'
import { $APP, _back, canGoBack, mainPages } from '@/core/pages/mainPages'
import { settings } from '@/core/settings'
import { shell } from '@/shell/current'

const LEAVE_TOAST_MS = 2_000
const LEAVE_WITHIN_MS = 2_500

/** The phone's back key, or the browser's back button in its place. */
export function listenToBackButton() {
  if (shell().present) shell().on('keyback', pressKey)
  else guardBrowserBack(() => frameworkIsOpen() || somethingLiesOver() || canGoBack.value || isOnLaterTab(), pressButton)
}

/**
 * homeIndex keeps its value while another page covers Home, so the page on top is checked too.
 */
const isOnLaterTab = () => $APP.homeIndex !== 0 && mainPages.top.value?.href === 'Home'
const showFirstTab = () => bus.emit('homeChangeTab', { activeTab: 0 })

/**
 * The conditions given to guardBrowserBack name the cases handled here, so a new case belongs in
 * both places.
 */
function pressButton() {
  if (frameworkIsOpen()) return passBackToFramework()
  if (backClosesFirst()) return
  if (isOnLaterTab()) showFirstTab()
  else _back(true)
}

/**
 * With 0 the first press can only warn.
 */
let mayLeaveUntil = 0

function pressKey() {
  // An open frame goes back in itself.
  if (shell().frames().length || backClosesFirst()) return
  if (canGoBack.value) return _back()
  if (isOnLaterTab()) {
    loading.hide()
    return showFirstTab()
  }
  // performance.now() doesn't jump when the phone's clock is set.
  if (performance.now() < mayLeaveUntil) return shell().closeApp(settings.appId, { name: 'closeWidget' })
  mayLeaveUntil = performance.now() + LEAVE_WITHIN_MS
  shell().toast(`再按一次返回键退出${edition.appName}`, LEAVE_TOAST_MS)
}
