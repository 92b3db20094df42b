import { fileURLToPath } from 'node:url'
import { runnerImport, type Connect, type Plugin } from 'vite'

export type Platform = typeof import('../platform/server')

export const platformEntry = fileURLToPath(new URL('../platform/server.ts', import.meta.url))

const fromSources = async () => (await runnerImport<Platform>(platformEntry)).module

const answer =
  (load: () => Promise<Platform>): Connect.NextHandleFunction =>
  (request, response, next) =>
    void load().then(({ platform }) => platform(request, response, next)).catch(next)

/** Answers for the platform on the page's own origin, in the development server and the built preview alike. */
export const platformServer = (loadForPreview = fromSources): Plugin => ({
  name: 'platform-server',
  // With CORS, answers vary by `Origin`, which an import sends and a fetch doesn't: each file of a screen would be asked for twice.
  config: () => ({ preview: { cors: false } }),
  configureServer: server => void server.middlewares.use(answer(() => server.ssrLoadModule(platformEntry) as Promise<Platform>)),
  configurePreviewServer(server) {
    const loaded = loadForPreview()
    // As a web server should: the names of these files change with their content.
    server.middlewares.use('/assets', (_, response, next) => {
      response.setHeader('Cache-Control', 'max-age=31536000, immutable')
      next()
    })
    server.middlewares.use(answer(() => loaded))
  },
})
