import { createApp, type Component } from 'vue'
import { tellRejections, tellThrown } from '@/core/feedback/thrown'
import { guardSecondTaps } from './secondTap'

/** Starts an application, with the protection against errors and double taps that all its screens rely on. */
export function mountApp(root: Component) {
  const app = createApp(root)
  app.config.errorHandler = tellThrown
  tellRejections()
  guardSecondTaps()
  outliveClockChanges()
  app.mount('#app')
}

/**
 * Vue drops an event that seems older than its listener. After the phone's clock was set back, all events seem so, and many
 * buttons would be dead until the clock has caught up. Vue reads the time of an event from `_vts`.
 */
function outliveClockChanges() {
  let latest = 0
  const mark = (event: Event & { _vts?: number }) => {
    if (Date.now() < latest) event._vts = Infinity
    else latest = Date.now()
  }
  const types = ['click', 'touchstart', 'touchmove', 'touchend', 'input', 'change', 'keydown']
  for (const type of types) window.addEventListener(type, mark, { capture: true, passive: true })
}
