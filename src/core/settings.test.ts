import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

it('the README explains every setting, and no other', () => {
  const namesIn = (file: string) => new Set(readFileSync(file, 'utf8').match(/VITE_\w+/g))
  const settings = namesIn('src/core/settings.ts')
  // Comes from package.json.
  settings.delete('VITE_VERSION')
  expect([...namesIn('README.md')].sort()).toEqual([...settings].sort())
})
