/*
 * Checks the watched time and both ratios for first and later rounds.
 */
import { expect, it } from 'vitest'
import { playStatistics } from './statistics'

// Round 2 at 10 of 40 s makes 40 + 10 = 50 s, which is 62.50% of 2 * 40.
it.each([
  [1, 40, 10, 10, '25.00%', '25.00%'],
  [1, 40, 40, 40, '100.00%', '100.00%'],
  [2, 40, 10, 50, '62.50%', '100%'],
  [3, 40, 40, 120, '100.00%', '100%'],
  // The length is not known yet.
  [1, NaN, 0, 0, '0.00%', '0.00%'],
  [2, 0, 0, 0, '0.00%', '0.00%'],
])('round %i of a video of %f s, at %f s', (rounds, duration, position, durationtime, playRatio, currentPlayRatio) =>
  expect(playStatistics(rounds, duration, position)).toEqual({ durationtime, playRatio, currentPlayRatio, clickNum: rounds }),
)
