import { spawnSync } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ready } from './ready.mjs'

ready()
const folder = mkdtempSync(join(tmpdir(), 'tests-'))
const counts = [check('types'), check('lint'), tests('unit'), tests('walk')]
rmSync(folder, { recursive: true })

const sum = key => counts.reduce((total, count) => total + count[key], 0)
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`)
process.exitCode = sum('failed') ? 1 : 0

/** A script that passes or fails as a whole. */
function check(script, ...args) {
  console.log(`\n${script}`)
  const { status } = spawnSync('npm', ['run', '--silent', script, '--', ...args], { stdio: 'inherit', shell: process.platform === 'win32' })
  return status === 0 ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 }
}

/** A script whose tests count one by one. A run that ends badly without a failed test counts as one. */
function tests(script) {
  const report = join(folder, `${script}.json`)
  const { failed } = check(script, '--reporter=default', '--reporter=json', `--outputFile.json=${report}`)
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'))
    return { passed: numPassedTests, failed: Math.max(numFailedTests, failed) }
  } catch {
    return { passed: 0, failed: 1 }
  }
}
