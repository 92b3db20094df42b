interface Asked {
  answer: Promise<Response>
  attempt: AbortController
}

declare global {
  interface Window {
    /** What the page's head has asked for already (`scripts/homeAhead.ts`). */
    filesAhead?: Partial<Record<string, Asked>>
  }
}

/** A file that has not come by then may never come: the next try asks for it anew. */
const YOUNG_MS = 20_000
/** If nothing of a file has come for so long, the request counts as lost and is sent again. A file that is arriving slowly may go on. */
const STALLED_AFTER_MS = 15_000

/** A file of code couldn't be fetched. */
export class MissingCode extends Error {}

/** For a `catch` with a message of its own: an error about missing code goes on, and the app tells the user the reason. */
export function passMissingCode(error: unknown): undefined {
  if (error instanceof MissingCode) throw error
}

const fetched = new Map<string, { arrival: Promise<unknown>; joinUntil: number; attempt?: AbortController }>()

/**
 * What the build puts around every `import()`. Many web views remember an import or a preload that failed until the page
 * starts anew, which would cost the user all that he has typed. So nothing is imported before each file is in the cache.
 */
export async function fetchThenImport<T>(load: () => Promise<T>, files: string[] = [], importer?: string): Promise<T> {
  await Promise.all(files.map(file => fetchTwice(new URL(file, importer).href))).catch(reason => {
    throw new MissingCode(String(reason))
  })
  return load()
}

/** Each lost file gets its own second try, as a broken connection loses several files, one after the other. */
const fetchTwice = (href: string) => fetchOnce(href)?.catch(() => fetchOnce(href))

function fetchOnce(href: string) {
  const earlier = fetched.get(href)
  if (earlier && Date.now() < earlier.joinUntil) return earlier.arrival
  const isOfThePage = !earlier && [...document.querySelectorAll('link')].some(link => link.href === href)
  if (isOfThePage) return

  // The browser would let the new request wait for the old one, even for one that was ended just now, unless it passes by the cache.
  earlier?.attempt?.abort()
  const script = href.endsWith('.css') ? undefined : earlier ? ask(href, 'reload') : (window.filesAhead?.[href] ?? ask(href))
  const arrival = script ? arrivalOf(script, href) : addStyles(earlier ? `${href}?again=${Date.now()}` : href)
  const file = { arrival, attempt: script?.attempt, joinUntil: Date.now() + YOUNG_MS }
  arrival.then(() => (file.joinUntil = Infinity), () => (file.joinUntil = 0))
  fetched.set(href, file)
  return arrival
}

function ask(href: string, cache?: RequestCache): Asked {
  const attempt = new AbortController()
  return { answer: fetch(href, { signal: attempt.signal, cache }), attempt }
}

async function arrivalOf({ answer, attempt }: Asked, href: string) {
  let stalled: ReturnType<typeof setTimeout> | undefined
  const startLimit = () => {
    clearTimeout(stalled)
    stalled = setTimeout(() => attempt.abort(), STALLED_AFTER_MS)
  }
  try {
    startLimit()
    const file = await answer
    // Some web servers answer with their start page in place of a missing file.
    if (!file.ok || file.headers.get('content-type')?.includes('html')) throw new Error(`Could not fetch ${href}`)
    const pieces = file.body?.getReader()
    do startLimit()
    while (pieces && !(await pieces.read()).done)
  } finally {
    clearTimeout(stalled)
  }
}

/** The page's own styles, before the app is drawn: those that have stalled, or that `scripts/paintFirst.ts` has marked as lost, get a second try. */
export const pageStyles = () => Promise.all([...document.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]')].map(async link => {
  // The iPhone's engine starts the scripts without waiting for these styles, but paints nothing until they are there.
  const isLost = link.matches('.lost') || (!link.sheet && !(await hasLoaded(link)))
  if (isLost) await addStyles(`${link.href}?again=${Date.now()}`, link)
}))

const hasLoaded = (link: HTMLLinkElement) => new Promise<boolean>(resolve => {
  link.addEventListener('load', () => resolve(true))
  link.addEventListener('error', () => resolve(false))
  setTimeout(resolve, STALLED_AFTER_MS, false)
})

/** Adds the styles after all others, or in the place of a lost link. The order matters: of two equal rules, the later one counts. */
function addStyles(href: string, lost?: Element) {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href })
  return new Promise<void>((resolve, reject) => {
    const stalled = setTimeout(giveUp, STALLED_AFTER_MS)
    link.onload = () => {
      clearTimeout(stalled)
      resolve()
    }
    link.onerror = giveUp

    function giveUp() {
      clearTimeout(stalled)
      link.remove()
      reject(new Error(`Could not fetch ${href}`))
    }
    if (lost) lost.replaceWith(link)
    else document.body.append(link)
  })
}
