import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import project from './package.json' with { type: 'json' }
import { codeFiles, importHelper } from './scripts/codeFiles.ts'
import { homeAhead } from './scripts/homeAhead.ts'
import { paintFirst } from './scripts/paintFirst.ts'
import { platformServer } from './scripts/platformServer.ts'
import { steadyClock } from './scripts/steadyClock.ts'
import { trialCalls } from './scripts/trialCalls.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The two applications, and the phone shell's own pages beside them. */
const pages = readdirSync(at('./pages'), { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.html') && file !== 'showcase.html')
  .map(file => at(`./pages/${file}`))

/** By itself, Vite sees new files in the pages' folder alone. So a new room or service is there without a restart. */
const watchSources: Plugin = {
  name: 'watch-sources',
  apply: 'serve',
  configureServer: ({ watcher }) => void watcher.add([at('./src'), at('./platform')]),
}

/** All that web views 88 to 91 lack of what the app uses. Without it, the app would never start there. */
const olderPhones: Plugin = {
  name: 'older-phones',
  transformIndexHtml: () => [{ tag: 'script', injectTo: 'head', children: `for (const { prototype } of [Array, String]) {
    if (!prototype.at) Object.defineProperty(prototype, 'at', { value(place) { return this[place < 0 ? this.length + place : place] } })
  }` }],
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
  // No component is written with options, ours or the UI library's: the start file does without their code.
  plugins: [
    vue({ features: { optionsAPI: false } }), importHelper, steadyClock, olderPhones, homeAhead, paintFirst, platformServer(), watchSources,
    { ...trialCalls, apply: 'serve' },
  ],
  // The development server makes ready-made copies of the packages, without the plugins above.
  optimizeDeps: { rolldownOptions: { plugins: [steadyClock] } },
  server: { fs: { allow: [at('.')] } },
  build: {
    outDir: at('./dist'),
    emptyOutDir: true,
    target: ['chrome88', 'safari15.4'],
    rolldownOptions: { input: pages, output: { codeSplitting: { groups: codeFiles() } } },
  },
  test: {
    root: at('.'),
    include: ['{src,platform}/**/*.test.ts'],
    environment: 'happy-dom',
    pool: 'threads',
  },
})
