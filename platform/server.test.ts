/*
 * Loading the module is the test: an error thrown meanwhile rejects the import.
 */
import { expect, it } from 'vitest'

it('starts: all seeds hold, and no two services answer one path', async () => {
  await expect(import('./server')).resolves.toHaveProperty('platform')
}, 60_000)
