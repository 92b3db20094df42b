const fetched = new Map<string, Promise<unknown>>()

/**
 * What the build puts around every `import()`. Many web views remember an import or a preload that failed until the page
 * starts anew, which would cost the user all that he has typed. So nothing is imported before each file is in the cache.
 */
export async function fetchThenImport<T>(load: () => Promise<T>, files: string[] = [], importer?: string): Promise<T> {
  await Promise.all(files.map(file => fetchOnce(new URL(file, importer).href)))
  return load()
}

function fetchOnce(href: string) {
  const isOfThePage = () => [...document.querySelectorAll('link')].some(link => link.href === href)
  if (!fetched.has(href) && !isOfThePage()) {
    const arrival = href.endsWith('.css') ? addStyles(href) : fetchScript(href)
    arrival.catch(() => fetched.delete(href))
    fetched.set(href, arrival)
  }
  return fetched.get(href)
}

async function fetchScript(href: string) {
  const answer = await fetch(href)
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
