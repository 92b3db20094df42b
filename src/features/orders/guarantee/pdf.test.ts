/*
 * Checks how paginate scales a picture and splits it. At 1080 wide a page holds about 1535.15
 * pixels, so 1535 fits and 1536 needs a second.
 */
import { expect, it } from 'vitest'
import { paginate } from './pdf'

it.each([
  [750, 200, 157.94, [0]],
  [592.28, 841.89, 841.89, [0]],
  [1080, 1535, 841.81, [0]],
  [1080, 1536, 842.35, [0, -841.89]],
  [750, 3000, 2369.12, [0, -841.89, -1683.78]],
])('lays a picture of %d by %d over pages', (width, height, imageHeight, positions) => {
  expect(paginate(width, height)).toEqual({ imageWidth: 595.28, imageHeight: expect.closeTo(imageHeight), positions })
})
