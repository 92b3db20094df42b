import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { normalizePath, runnerImport, type Connect, type Plugin, type Rolldown } from 'vite'
import { defineConfig } from 'vitest/config'
import project from './package.json' with { type: 'json' }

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

/** Takes the place of the bundler's own helper around `import()`. */
const importHelper: Plugin = {
  name: 'import-helper',
  enforce: 'pre',
  apply: 'build',
  load(id) {
    if (id !== '\0vite/preload-helper.js') return
    return `
      import { fetchThenImport } from '@/core/pages/fetchThenImport'
      export const __vitePreload = fetchThenImport
      export const __vitePreloadThunk = (...given) => fetchThenImport(...given).then(next => next?.())`
  },
}

/** The two applications, and the phone shell's own pages beside them. */
const pages = readdirSync(at('./pages'), { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.html') && file !== 'showcase.html')
  .map(file => at(`./pages/${file}`))

/**
 * On a poor connection each further file costs more than some kilobytes too many. So what the main app starts with, and
 * what nearly every screen stands on, comes in one. The phone's own pages need little more than the shell.
 */
const shellFile: Rolldown.CodeSplittingGroup = {
  name: 'shell',
  test: /vite[\\/].*preload|src[\\/](shell[\\/]|core[\\/](settings|edition|pages[\\/]fetchThenImport))/,
  priority: 1,
}

function basicsFile(): Rolldown.CodeSplittingGroup {
  const [start, ...basics] = [
    'main/start.ts',
    'core/screen/useAction.ts', 'core/screen/usePagedList.ts', 'core/screen/useRecord.ts',
    'core/phone/webPages.ts', 'core/requests/endpoints.ts', 'core/values/checks.ts',
    'kit/InfoCard.vue', 'kit/InfoLines.vue', 'kit/KvnInput.vue', 'kit/PageFrame.vue',
  ].map(file => normalizePath(at(`./src/${file}`)))
  const reached = new Set<string>()

  return {
    debugName: 'basics',
    name(id, modules) {
      if (!reached.size) [start!, ...basics].forEach(reach)
      // The start acts when it is loaded: it stays with its own page.
      return reached.has(id) && id !== start ? 'basics' : null

      function reach(id: string) {
        if (reached.has(id)) return
        reached.add(id)
        modules.getModuleInfo(id)?.importedIds.forEach(reach)
      }
    },
  }
}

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
  build: {
    outDir: at('./dist'),
    emptyOutDir: true,
    target: ['chrome92', 'safari15.4'],
    rolldownOptions: { input: pages, output: { codeSplitting: { groups: [shellFile, basicsFile()] } } },
  },
  test: {
    root: at('.'),
    include: ['{src,platform}/**/*.test.ts'],
    environment: 'happy-dom',
  },
})
