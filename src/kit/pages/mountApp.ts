import { createApp, type Component } from 'vue'
import { tellRejections, tellThrown } from '@/core/feedback/thrown'
import { guardSecondTaps } from './secondTap'

/** Starts an application, with the protection against errors and double taps that all its screens rely on. */
export function mountApp(root: Component) {
  const app = createApp(root)
  app.config.errorHandler = tellThrown
  tellRejections()
  guardSecondTaps()
  app.mount('#app')
}
