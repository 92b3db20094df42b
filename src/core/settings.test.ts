/*
 * Compares the VITE_ names in the text of the settings source with those in the example file, so
 * that neither gains one alone.
 */
import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

it('.env.example explains every setting, and no other', () => {
  const namesIn = (file: string) => new Set(readFileSync(file, 'utf8').match(/VITE_\w+/g))
  const settings = namesIn('src/core/settings.ts')
  // Comes from package.json.
  settings.delete('VITE_VERSION')
  expect([...namesIn('.env.example')].sort()).toEqual([...settings].sort())
})
