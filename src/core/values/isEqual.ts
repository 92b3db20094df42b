/**
 * True when two values say the same to the user: nothing, an empty text, 0, false and an empty list are all absent, and a
 * number equals its text. Members and rows are compared alike; one that only a single side has must be absent.
 */
export function isEqual(first: unknown, second: unknown): boolean {
  const a = presentOrNot(first)
  const b = presentOrNot(second)
  if (a === undefined || b === undefined) return a === b
  if (typeof a === 'string') return a === String(b)
  if (typeof a !== 'object' || a instanceof Date) return Object.is(Number(a), Number(b))
  if (typeof b !== 'object') return false
  const members = Object.keys({ ...a, ...b }) as never[]
  return members.every(member => isEqual(a[member], b[member]))
}

// The loose comparison is meant: it finds every kind of emptiness.
const presentOrNot = (value: unknown) => (value == null || value == '' ? undefined : value)
