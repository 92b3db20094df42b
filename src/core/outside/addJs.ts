const scripts = new Map<string, Promise<void>>()

/** Loads an outside script into the page, once for each address. After a failure it may be asked for again. */
export function addJs(address: string): Promise<void> {
  const known = scripts.get(address)
  if (known) return known
  const script = document.createElement('script')
  const loaded = new Promise<void>((resolve, reject) => {
    script.onload = () => resolve()
    script.onerror = () => {
      script.remove()
      scripts.delete(address)
      reject(new Error('An outside script failed to load'))
    }
  })
  scripts.set(address, loaded)
  script.src = address
  document.body.append(script)
  return loaded
}
