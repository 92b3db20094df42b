import { getCurrentScope, onScopeDispose } from 'vue'

/** True until the component is gone; late answers ask it before they touch anything. */
export function useIsThere(): () => boolean {
  let there = true
  if (getCurrentScope()) onScopeDispose(() => (there = false))
  return () => there
}
