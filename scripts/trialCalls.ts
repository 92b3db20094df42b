import { fileURLToPath } from 'node:url'
import type { Plugin } from 'vite'

const calls = fileURLToPath(new URL('../e2e/trial/calls.ts', import.meta.url))

/** Puts `_go` and its like on the window, for walks and for the browser's console. The build for shipping has none of them. */
export const trialCalls: Plugin = {
  name: 'trial-calls',
  transform: (code, id) => (id.endsWith('/src/main/start.ts') ? `${code}\nimport ${JSON.stringify(calls)}` : undefined),
}
