import { execSync } from 'node:child_process'
import { readFileSync } from 'node:fs'

/** Sees to it that the right packages are installed, also straight after a clone or a pull. */
export function ready() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`This needs Node 20.19 or newer; here is ${process.versions.node}.`)
    process.exit(1)
  }
  // Some containers set it to "production". Then npm would leave out what the two commands need.
  delete process.env.NODE_ENV
  if (packagesAreThere()) return
  console.log('Installing packages …')
  try {
    execSync('npm ci', { stdio: 'inherit' })
  } catch {
    console.error('The packages could not be installed. Look above for the reason, and start again.')
    process.exit(1)
  }
}

function packagesAreThere() {
  const wanted = packagesIn('package-lock.json')
  const there = packagesIn('node_modules/.package-lock.json')
  return Object.entries(wanted).every(([path, { version, optional }]) => !path || optional || there[path]?.version === version)
}

function packagesIn(lockFile) {
  try {
    return JSON.parse(readFileSync(lockFile, 'utf8')).packages
  } catch {
    return {}
  }
}
