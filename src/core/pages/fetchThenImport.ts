const fetched = new Map<string, Promise<void>>()

/**
 * What the build puts around every `import()`. Many web views remember an import that failed until the page starts anew,
 * which would cost the user all that he has typed. So nothing is imported before each of its files is here.
 */
export async function fetchThenImport<T>(load: () => Promise<T>, files: string[] = [], importer?: string): Promise<T> {
  await Promise.all(files.map(file => fetchOnce(new URL(file, importer).href)))
  return load()
}

function fetchOnce(href: string) {
  const isOfThePage = () => [...document.querySelectorAll('link')].some(link => link.href === href)
  if (!fetched.has(href) && !isOfThePage()) fetched.set(href, fetchFile(href))
  return fetched.get(href)
}

function fetchFile(href: string) {
  const kind = href.endsWith('.css') ? { rel: 'stylesheet' } : { rel: 'preload', as: 'script' }
  const link = Object.assign(document.createElement('link'), kind, { href, crossOrigin: '' })
  return new Promise<void>((resolve, reject) => {
    link.onload = () => resolve()
    link.onerror = () => {
      link.remove()
      fetched.delete(href)
      reject(new Error(`Could not fetch ${href}`))
    }
    document.head.append(link)
  })
}
