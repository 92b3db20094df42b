/*
 * Finds the browser that the walks run in, and installs one if there is none. It looks at
 * CHROMIUM, then on the PATH, then where Playwright keeps its own; after an installation it looks
 * once more, and throws if that was in vain.
 */
import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { createRequire } from 'node:module'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { chromium } from 'playwright-core'

/** The first has no windows to draw, and takes half the time. */
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome', 'chrome.exe']

/** The browser's program: the one that CHROMIUM names, the first on the PATH, or one that is installed now. */
export function browserPath(): string {
  const named = process.env.CHROMIUM
  // A wrong path is an error, not a reason to take another browser unnoticed.
  if (named) {
    if (existsSync(named)) return named
    throw new Error(`CHROMIUM names ${named}, which is not there.`)
  }
  const found = find() ?? (install(), find())
  if (found) return found
  throw new Error(
    'The browser walks need Chromium or Chrome, and none could be installed. Install one so that it is on the PATH, ' +
      'or set CHROMIUM to its program, and start again.',
  )
}

function find(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter)
  // The name counts before the folder: with a PATH of /a:/b, /b/chromium-headless-shell wins over
  // /a/chromium.
  const programs = names.flatMap(name => folders.map(folder => join(folder, name)))
  return [...programs, chromium.executablePath()].find(program => existsSync(program))
}

function install() {
  console.log('No Chromium or Chrome found; installing one …')
  // Windows has no getuid, hence the optional call.
  const isDebianRoot = process.getuid?.() === 0 && existsSync('/etc/debian_version')
  const driver = createRequire(import.meta.url).resolve('playwright-core/package.json').replace('package.json', 'cli.js')
  try {
    if (isDebianRoot) run('bash', fileURLToPath(new URL('../scripts/installChromium.sh', import.meta.url)))
    else run(process.execPath, driver, 'install', 'chromium')
  } catch (error) {
    // Only printed, as browserPath looks again and then throws with its advice.
    console.error(String(error))
  }
}

const run = (program: string, ...args: string[]) => execFileSync(program, args, { stdio: 'inherit' })
