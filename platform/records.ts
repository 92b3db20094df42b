const seeds: (() => void)[] = []

/** Records that live in memory and are put back by a reset. */
export function records<T>(seed: () => T): { current: T } {
  const kept = { current: seed() }
  seeds.push(() => (kept.current = seed()))
  return kept
}

export const resetRecords = () => seeds.forEach(seed => seed())
