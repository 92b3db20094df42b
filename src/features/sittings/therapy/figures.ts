import type { Line } from '@/core/values/segments'

/** "3/20 天", with what was reached standing out. */
export const reachedOf = (actual: number | null | undefined, planned: number | null | undefined, unit: string): Line => [
  { text: String(actual ?? 0), look: 'strong' },
  { text: `/${planned ?? 0}${unit}` },
]
