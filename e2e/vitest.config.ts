import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    name: 'walks',
    root: fileURLToPath(new URL('.', import.meta.url)),
    include: ['**/*.walk.ts'],
    environment: 'node',
    globalSetup: './setup.ts',
    // Each file has a server of its own; the one browser they share wants processors too.
    maxWorkers: '50%',
    expect: { poll: { timeout: 20_000 } },
    testTimeout: 120_000,
  },
})
