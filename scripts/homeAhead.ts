import { posix } from 'node:path'
import type { Plugin, Rolldown } from 'vite'

const HOME = '/src/main/home.ts'

/** While a login holds, the page asks for the home screen's files at once. Else the login screen needs the line for itself. */
export const homeAhead: Plugin = {
  name: 'home-ahead',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(_, { path, bundle = {}, chunk }) {
      if (path !== '/index.html' || !chunk) return
      const home = Object.values(bundle).find((file): file is Rolldown.OutputChunk => file.type === 'chunk' && !!file.facadeModuleId?.endsWith(HOME))
      if (!home) throw new Error(`No file holds ${HOME}`)
      const ofStart = filesOf(chunk)
      const ofHome = [...filesOf(home)].filter(file => !ofStart.has(file)).map(file => `./${file}`)
      // `fetchThenImport` goes on with these: a second request for the same file would wait behind one that has stalled, and so would a retry.
      const script = `if (localStorage.getItem('Access-Token_expire') > Date.now() / 1000) {
        filesAhead = Object.fromEntries(${JSON.stringify(ofHome)}.map(file => {
          const attempt = new AbortController()
          const answer = fetch(file, { signal: attempt.signal })
          answer.catch(() => {})
          return [new URL(file, location).href, { answer, attempt }]
        }))
      }`
      return [{ tag: 'script', children: script, injectTo: 'head' }]

      function filesOf(chunk: Rolldown.OutputChunk, found = new Set<string>()) {
        if (found.has(chunk.fileName)) return found
        found.add(chunk.fileName)
        chunk.viteMetadata?.importedCss.forEach(file => found.add(posix.normalize(file)))
        for (const name of chunk.imports) {
          const next = bundle[name]
          if (next?.type === 'chunk') filesOf(next, found)
        }
        return found
      }
    },
  },
}
