/*
 * Runs the bench, handing it the first command-line argument.
 */
import { ready } from './ready.mjs'

ready()
const { runnerImport } = await import('vite')
const { module } = await runnerImport('./e2e/bench/run.ts')
await module.bench(process.argv[2])
