import { spawn } from 'node:child_process'
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ready } from './ready.mjs'

ready()
const folder = mkdtempSync(join(tmpdir(), 'tests-'))
// The walks have the machine to themselves: a browser that must wait for a processor misses its timings.
const counts = [...(await Promise.all([check('types'), check('lint'), tests('unit')])), await tests('walk')]
rmSync(folder, { recursive: true })

const sum = key => counts.reduce((total, count) => total + count[key], 0)
console.log(`\n${sum('passed')} passed, ${sum('failed')} failed`)
process.exitCode = sum('failed') ? 1 : 0

/** A script that passes or fails as a whole. What it says is printed in one piece when it ends. */
async function check(script, ...args) {
  const run = spawn('npm', ['run', '--silent', script, '--', ...args], { shell: process.platform === 'win32' })
  const said = []
  for (const stream of [run.stdout, run.stderr]) stream.on('data', chunk => said.push(chunk))
  const status = await new Promise(resolve => run.on('close', resolve))
  console.log(`\n${script}\n${Buffer.concat(said)}`)
  return status === 0 ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 }
}

/** A script whose tests count one by one. A run that ends badly without a failed test counts as one. */
async function tests(script) {
  const report = join(folder, `${script}.json`)
  const { failed } = await check(script, '--reporter=default', '--reporter=json', `--outputFile.json=${report}`)
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(report, 'utf8'))
    return { passed: numPassedTests, failed: Math.max(numFailedTests, failed) }
  } catch {
    return { passed: 0, failed: 1 }
  }
}
