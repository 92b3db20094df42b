import { createRequire } from 'node:module'
import { fileURLToPath } from 'node:url'
import { build, mergeConfig, preview, type InlineConfig } from 'vite'
import { platformEntry, platformServer, type Platform } from '../scripts/platformServer'
import { trialCalls } from '../scripts/trialCalls'
import { phoneScreen } from './phone'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

// The platform writes its times as the phone reads them.
process.env.TZ = phoneScreen.timezoneId

const APP = at('../.vite/app')
const PLATFORM = at('../.vite/platform')

// Beside the build for shipping, and without its settings: only the local platform is ever asked.
const config: InlineConfig = {
  configFile: at('../vite.config.ts'),
  envDir: false,
  logLevel: 'warn',
  // Customers are registered in the outside page, as in an edition that has one; the app's own screens are opened by name.
  define: { 'import.meta.env.VITE_FIRST_CAMP_URL': JSON.stringify('/outside/firstCamp') },
  build: { outDir: APP },
}

/** The production build, as walks and measurements see it; with the walks' own screens on demand. */
export async function buildApp({ trialScreens = false } = {}) {
  const { NODE_ENV } = process.env
  process.env.NODE_ENV = 'production'
  const alias = [{ find: '@/features/screens', replacement: at('./trial/screens.ts') }]
  await build(trialScreens ? mergeConfig(config, { resolve: { alias }, plugins: [trialCalls] }) : config)
  // As one file, the platform starts in a tenth of the time.
  await build({ configFile: false, logLevel: 'warn', build: { ssr: platformEntry, outDir: PLATFORM } })
  process.env.NODE_ENV = NODE_ENV
}

/** Serves it with a platform of its own, on a free port. */
export async function serveApp() {
  const platform = platformServer(async () => createRequire(import.meta.url)(`${PLATFORM}/server.js`) as Platform)
  const server = await preview({ configFile: false, plugins: [platform], build: { outDir: APP }, preview: { host: '127.0.0.1', port: 0 } })
  return { origin: server.resolvedUrls!.local[0]!.replace(/\/$/, ''), close: () => server.close() }
}
