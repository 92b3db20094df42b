/*
 * Tests the search in `fitTo` with a made-up encoder that only computes sizes, so no canvas is
 * needed.
 */
import { expect, it } from 'vitest'
import { fitTo } from './shrink'

/** A picture whose bytes grow with its pixels and with the quality. */
const picture = (bytes: number) => {
  const tried: { scale: number; quality: number }[] = []
  const encode = async (scale: number, quality: number) => {
    tried.push({ scale, quality })
    // At quality 0.6, a million bytes become 360,000: that fits into 600,000 at full scale, but
    // not into 100,000.
    return new Blob([new Uint8Array(Math.round(bytes * scale ** 2 * quality ** 2))])
  }
  return { tried, encode }
}

it.each([
  { bytes: 1_000_000, target: 600_000, shrinks: false },
  { bytes: 1_000_000, target: 100_000, shrinks: true },
])('comes close to $target bytes from below', async ({ bytes, target, shrinks }) => {
  const { tried, encode } = picture(bytes)
  const { size } = await fitTo(target, encode)
  expect(size).toBeLessThanOrEqual(target)
  expect(size).toBeGreaterThan(target * 0.85)
  expect(tried.some(({ scale }) => scale < 1)).toBe(shrinks)
  // Even the small target must be reached with fewer pixels, not with a lower quality.
  expect(Math.min(...tried.map(({ quality }) => quality))).toBe(0.6)
})
