/*
 * Opens the sub-app over the main app and carries out what it asks. $openNewSys uses a frame of
 * the shell or, without one, an iframe; shell events and window messages both end in
 * handleFrameworkMessage. `isOpen` and `iframe` hold the state of the one open frame, and
 * closeFrame resets both.
 */
import { ref } from 'vue'
import { shell } from '@/shell/current'
import { encodeQuery } from './bodies'
import { bus, type AppEventName } from './bus'
import { BACK_PRESSED, FRAMEWORK_SENDER, type FrameworkMessage } from './frameworkMessages'
import { findScreen, openPage, resetPage } from './pages/mainPages'
import type { Params } from './pages/screens'
import { endSession } from './sessionEnd'

const FRAME = 'framework'

const isOpen = ref(false)
let iframe: HTMLIFrameElement | undefined
let listening = false

export const frameworkIsOpen = () => isOpen.value

/** Opens a screen of the sub-app over the main app. */
export function $openNewSys(route: string, params: Params = {}) {
  listenOnce()
  // Otherwise an earlier iframe would stay in the document with nothing left that refers to it.
  closeFrame()
  isOpen.value = true
  const url = `framework.html#${route}?${encodeQuery(params)}`
  if (shell().present) return shell().openFrame({ name: FRAME, url, params: { url: route, params } })

  iframe = document.createElement('iframe')
  iframe.id = 'newFrameWrap_id'
  iframe.src = url
  iframe.style.cssText = 'position:fixed;top:0;left:0;z-index:7000;width:100%;height:100%;border:0'
  document.body.append(iframe)
  iframe.focus()
}

/** Hands a press of the browser's back button to the open frame, which goes back in itself first. */
export function passBackToFramework() {
  iframe?.contentWindow?.postMessage(BACK_PRESSED, location.origin)
}

function closeFrame() {
  if (!isOpen.value) return
  isOpen.value = false
  if (shell().present) shell().closeFrame(FRAME)
  iframe?.remove()
  iframe = undefined
}

/**
 * The listeners stay for the life of the page; adding them at each opening would handle one
 * message several times.
 */
function listenOnce() {
  if (listening) return
  listening = true
  // A late shell event is dropped by `isOpen`. The window listener needs no such check, because
  // closeFrame clears `iframe`.
  shell().on(FRAME, message => {
    if (isOpen.value) handleFrameworkMessage(message)
  })
  window.addEventListener('message', event => {
    const isFromFrame = iframe && event.source === iframe.contentWindow && event.origin === location.origin
    if (isFromFrame) handleFrameworkMessage(event.data)
  })
}

function handleFrameworkMessage(message: unknown) {
  const { action, params = {}, from } = (message ?? {}) as Partial<FrameworkMessage>
  if (from !== FRAMEWORK_SENDER) return

  switch (action) {
    case 'emit':
      if (params.eventName) bus.emit(params.eventName as AppEventName, params)
      return
    case 'close': {
      closeFrame()
      // The frame itself counts as the first step back.
      const pages = Math.floor(Number(params._backIndex) || 0) - 1
      // `_backIndex` 3 passes on 2 pages; 1, a missing value or text that is no number gives 0 or
      // less and leaves the pages alone.
      if (pages > 0) resetPage(params.isRefresh === true, pages)
      return
    }
    case 'toOtherPage':
      closeFrame()
      // An unknown or missing url still closes the frame, but opens nothing.
      if (findScreen(String(params.url ?? ''))) openPage(String(params.url), params.params as Params | undefined)
      return
    case 'logOut':
      closeFrame()
      void endSession()
  }
}
