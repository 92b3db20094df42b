import { ref } from 'vue'
import { shell } from '@/shell/current'
import { bus, type AppEventName } from '../screen/bus'
import { noteWrite } from '../screen/useUpToDate'
import { writeRoute } from './frameworkAddress'
import { FRAMEWORK_SENDER, type FrameworkMessage } from './frameworkMessages'
import { _back, _goHome, goToNamed } from '../pages/mainPages'
import type { OpenHow, Params } from '../pages/screens'
import { TRANSITION_MS } from '../pages/stack'
import { beforeSessionEnds, endSession } from '../session/sessionEnd'
import { toast } from '../feedback/toast'
import { FAILURE_SHOWN_MS, noConnection } from '../requests/failures'
import { PATIENCE_MS } from '../requests/patience'

const FRAME = 'framework'

const isOpen = ref(false)
/** In a browser, in place of the shell's frame. */
let iframe: HTMLIFrameElement | undefined
/** Runs while the frame's last page slides away. */
let leaving: ReturnType<typeof setTimeout> | undefined

export const frameworkIsOpen = () => isOpen.value

/** Opens a screen of the sub-app over the main app. */
export function $openNewSys(route: string, params: Params = {}) {
  if (leaving || iframe) removeFrame()
  isOpen.value = true
  const url = `framework.html${writeRoute(route, params)}`
  if (shell().present) return shell().openFrame({ name: FRAME, url, params: { url: route, params } })

  iframe = document.createElement('iframe')
  iframe.id = 'newFrameWrap_id'
  iframe.src = url
  iframe.style.cssText = 'position:fixed;top:0;left:0;z-index:7000;width:100%;height:100%;border:0'
  document.body.append(iframe)
  iframe.focus()
  closeUnlessItLoads(iframe)
}

/** Without a connection, the browser's own error page comes, which lets nobody in. On a silent line nothing comes, and the empty frame takes all taps. */
function closeUnlessItLoads(frame: HTMLIFrameElement) {
  const giveUp = () => {
    if (frame !== iframe) return
    removeFrame()
    toast(noConnection, FAILURE_SHOWN_MS)
  }
  frame.onload = () => void (frame.contentDocument || giveUp())
  setTimeout(() => frame.contentDocument?.URL === 'about:blank' && giveUp(), PATIENCE_MS)
}

/** The browser's back button belongs to the open frame. One that doesn't listen, because it is still loading, closes. */
export function passBackToFramework() {
  const press = new Event('keyback', { cancelable: true })
  try {
    iframe?.contentWindow?.dispatchEvent(press)
  } catch {
    // The browser's own error page lets nobody in.
  }
  if (!press.defaultPrevented) removeFrame()
}

function removeFrame() {
  isOpen.value = false
  clearTimeout(leaving)
  leaving = undefined
  if (shell().present) shell().closeFrame(FRAME)
  iframe?.remove()
  iframe = undefined
}

/** To be called when the main page starts. If the phone had to load it anew under the open sub-app, the sub-app goes on. */
export function listenToFramework() {
  isOpen.value = shell().frames().includes(FRAME)
  beforeSessionEnds(removeFrame)
  shell().on(FRAME, handleFrameworkMessage)
  window.addEventListener('message', event => {
    const isFromFrame = iframe && event.source === iframe.contentWindow && event.origin === location.origin
    if (isFromFrame) handleFrameworkMessage(event.data)
  })
}

function handleFrameworkMessage(message: unknown) {
  const { action, params = {}, from, toast: told, hasWritten } = (message ?? {}) as Partial<FrameworkMessage>
  if (!isOpen.value || from !== FRAMEWORK_SENDER) return

  if (hasWritten) noteWrite()
  switch (action) {
    case 'emit':
      if (params.eventName) bus.emit(params.eventName as AppEventName, params)
      return
    case 'close': {
      isOpen.value = false
      leaving = setTimeout(removeFrame, TRANSITION_MS)
      // The frame itself counts as the first step back.
      const pages = Math.floor(Number(params._backIndex) || 0) - 1
      if (pages > 0) _back(params.isRefresh === true, pages)
      break
    }
    case 'toOtherPage':
      removeFrame()
      openInMain(params)
      break
    case 'logOut':
      endSession()
      break
    default:
      return
  }
  if (told) toast(told.text, told.leftMs)
}

function openInMain({ url, params, activeTab, closing, fresh }: { url?: string; params?: Params; activeTab?: number } & OpenHow) {
  if (activeTab !== undefined) void _goHome(activeTab, params)
  else if (url) void goToNamed(String(url), params, { closing, fresh })
}
