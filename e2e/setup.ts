import { chromium } from 'playwright-core'
import type { TestProject } from 'vitest/node'
import { buildApp } from './app'
import { browserPath } from './browser'

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the run's one browser listens. */
    browser: string
  }
}

/** Once for a run: the production build and a browser. */
export default async function setup(project: TestProject) {
  await buildApp({ trialScreens: true })
  const browser = await chromium.launchServer({ executablePath: browserPath() })
  project.provide('browser', browser.wsEndpoint())
  return () => browser.close()
}
