/*
 * Compares the signed link with an MD5 that Node works out separately, and checks that an empty
 * key gives none.
 */
import { createHash } from 'node:crypto'
import { expect, it } from 'vitest'
import { signedTicketAddress } from './ticketPage'

// Months count from 0, so 11 is December. The 999 ms are cut off, not rounded up.
it.each([
  [new Date(2025, 0, 2, 3, 4, 5, 999), '20250102030405'],
  [new Date(2025, 11, 31, 23, 59, 59), '20251231235959'],
])('signs the key and the local time %s', async (now, timestamp) => {
  const sign = createHash('md5').update(`key${timestamp}`).digest('hex').toUpperCase()
  expect(await signedTicketAddress('62', 'key', now)).toBe(`/app/ticket?UserId=62&Timestamp=${timestamp}&Sign=${sign}`)
})

it('has no link without a key', async () => {
  expect(await signedTicketAddress('62', '', new Date())).toBeUndefined()
})
