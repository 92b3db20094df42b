import { PATIENCE_MS } from '../requests/patience'

const scripts = new Map<string, Promise<void>>()
let failures = 0

/** Loads an outside script into the page, once for each address. After a failure it may be asked for again. */
export function addJs(address: string): Promise<void> {
  const known = scripts.get(address)
  if (known) return known
  const script = document.createElement('script')
  const loaded = new Promise<void>((resolve, reject) => {
    const giveUp = () => {
      clearTimeout(timer)
      // An error that comes after this belongs to the old try, not to the next one.
      script.onerror = null
      script.remove()
      scripts.delete(address)
      failures++
      reject(new Error('An outside script failed to load'))
    }
    const timer = setTimeout(giveUp, PATIENCE_MS)
    script.onload = () => {
      clearTimeout(timer)
      resolve()
    }
    script.onerror = giveUp
  })
  scripts.set(address, loaded)
  // With the same address, the browser would wait for the old request, which may hang.
  script.src = failures ? `${address}${address.includes('?') ? '&' : '?'}again=${failures}` : address
  document.body.append(script)
  return loaded
}
