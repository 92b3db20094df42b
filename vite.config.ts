import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { runnerImport, type Connect, type Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import project from './package.json' with { type: 'json' }
import { codeFiles, importHelper } from './scripts/codeFiles.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

type Platform = typeof import('./platform/server')

/** Answers for the platform on the page's own origin, in the development server and the built preview alike. */
function platformServer(): Plugin {
  const entry = at('./platform/server.ts')
  const answer =
    (load: () => Promise<Platform>): Connect.NextHandleFunction =>
    (request, response, next) =>
      void load().then(({ platform }) => platform(request, response, next)).catch(next)

  return {
    name: 'platform-server',
    configureServer: server => void server.middlewares.use(answer(() => server.ssrLoadModule(entry) as Promise<Platform>)),
    configurePreviewServer(server) {
      const loaded = runnerImport<Platform>(entry)
      // As a web server should: the names of these files change with their content.
      server.middlewares.use('/assets', (_, response, next) => {
        response.setHeader('Cache-Control', 'max-age=31536000, immutable')
        next()
      })
      server.middlewares.use(answer(async () => (await loaded).module))
    },
  }
}

/** The two applications, and the phone shell's own pages beside them. */
const pages = readdirSync(at('./pages'), { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.html') && file !== 'showcase.html')
  .map(file => at(`./pages/${file}`))

export default defineConfig({
  root: at('./pages'),
  // The phone shell opens the pages from its package, wherever that lies.
  base: './',
  envDir: at('.'),
  cacheDir: at('./.vite'),
  publicDir: at('./pages/public'),
  define: { 'import.meta.env.VITE_VERSION': JSON.stringify(project.version) },
  resolve: { alias: { '@': at('./src') } },
  plugins: [vue(), importHelper, platformServer()],
  server: { fs: { allow: [at('.')] } },
  // With CORS, answers vary by `Origin`, which an import sends and a fetch doesn't: each file of a screen would be asked for twice.
  preview: { cors: false },
  build: {
    outDir: at('./dist'),
    emptyOutDir: true,
    target: ['chrome92', 'safari15.4'],
    rolldownOptions: { input: pages, output: { codeSplitting: { groups: codeFiles() } } },
  },
  test: {
    root: at('.'),
    include: ['{src,platform}/**/*.test.ts'],
    environment: 'happy-dom',
    pool: 'threads',
  },
})
