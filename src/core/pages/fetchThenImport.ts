/** A file that has not come by then may never come: the next try asks for it anew. */
const YOUNG_MS = 20_000

const fetched = new Map<string, { arrival: Promise<unknown>; joinUntil: number; attempt: AbortController }>()

/**
 * What the build puts around every `import()`. Many web views remember an import or a preload that failed until the page
 * starts anew, which would cost the user all that he has typed. So nothing is imported before each file is in the cache.
 */
export async function fetchThenImport<T>(load: () => Promise<T>, files: string[] = [], importer?: string): Promise<T> {
  await Promise.all(files.map(file => fetchOnce(new URL(file, importer).href)))
  return load()
}

function fetchOnce(href: string) {
  const earlier = fetched.get(href)
  if (earlier && Date.now() < earlier.joinUntil) return earlier.arrival
  const isOfThePage = !earlier && [...document.querySelectorAll('link')].some(link => link.href === href)
  if (isOfThePage) return

  // The browser would queue the new request behind the old one. That of a style sheet can't be ended, only passed by.
  earlier?.attempt.abort()
  const attempt = new AbortController()
  const arrival = href.endsWith('.css') ? addStyles(earlier ? `${href}?again=${Date.now()}` : href) : fetchScript(href, attempt.signal)
  const file = { arrival, attempt, joinUntil: Date.now() + YOUNG_MS }
  arrival.then(() => (file.joinUntil = Infinity), () => (file.joinUntil = 0))
  fetched.set(href, file)
  return arrival
}

async function fetchScript(href: string, signal: AbortSignal) {
  const answer = await fetch(href, { signal })
  if (!answer.ok) throw new Error(`Could not fetch ${href}`)
  await answer.arrayBuffer()
}

function addStyles(href: string) {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href })
  return new Promise((resolve, reject) => {
    link.onload = resolve
    link.onerror = () => {
      link.remove()
      reject(new Error(`Could not fetch ${href}`))
    }
    document.head.append(link)
  })
}
