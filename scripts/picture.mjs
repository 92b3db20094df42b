/*
 * Takes the picture `screens.png` by way of Vite's module runner.
 */
import { ready } from './ready.mjs'

ready()
const { runnerImport } = await import('vite')
const { module } = await runnerImport('./e2e/picture.ts')
await module.takePicture('screens.png')
