import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    name: 'walks',
    root: fileURLToPath(new URL('.', import.meta.url)),
    include: ['**/*.walk.ts'],
    environment: 'node',
    globalSetup: './setup.ts',
    // Each file has a server of its own, and waits for the browser most of the time.
    maxWorkers: '100%',
    expect: { poll: { timeout: 20_000 } },
    testTimeout: 120_000,
    // A toast can come and go while a busy machine looks elsewhere. At a developer's desk, every failure shows.
    retry: process.env.CI ? 1 : 0,
  },
})
