import { inject } from 'vue'
import { hostKey, type Host } from './host'

/** The host of the page that the component stands in. */
export function useHost(): Host {
  const host = inject(hostKey)
  if (!host) throw new Error('useHost() is for components inside a page')
  return host
}
