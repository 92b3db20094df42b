const seeds: (() => void)[] = []

/** Records that live in memory and are put back by a reset. */
export function records<T>(seed: () => T): { current: T } {
  const kept = { current: seed() }
  seeds.push(() => (kept.current = seed()))
  return kept
}

/** An id as the server's are: 19 digits, more than a number holds. The first two tell the kinds of record apart. */
export const longId = (kind: number, number: number | string) => `${kind}${String(number).padStart(17, '0')}`

export const resetRecords = () => seeds.forEach(seed => seed())
