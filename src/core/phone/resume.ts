import { onScopeDispose } from 'vue'
import { shell } from '@/shell/current'

/** Runs whenever the app comes back to the front, until the screen is gone. In a browser, that is when its tab does. */
export function onResume(handler: () => void) {
  if (shell().present) return onScopeDispose(shell().on('resume', handler))
  const whenSeen = () => document.visibilityState === 'visible' && handler()
  document.addEventListener('visibilitychange', whenSeen)
  onScopeDispose(() => document.removeEventListener('visibilitychange', whenSeen))
}
