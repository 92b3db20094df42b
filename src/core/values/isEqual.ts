/**
 * True when two values mean the same to the user. Null, an empty text, 0, false and an empty list all count as nothing, and
 * a number equals its text. Members and rows are compared in the same way; one that is missing on one side counts as nothing.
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
