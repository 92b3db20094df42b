/** 1 when the first version is the newer one, -1 when it is the older one, 0 when they are the same: 2.9 is older than 2.10. */
export function compareVersion(first: string, second: string): 1 | 0 | -1 {
  const a = numbersOf(first)
  const b = numbersOf(second)
  for (let place = 0; place < Math.max(a.length, b.length); place++) {
    const difference = (a[place] ?? 0) - (b[place] ?? 0)
    if (difference) return difference > 0 ? 1 : -1
  }
  return 0
}

const numbersOf = (version: string) => version.split('.').map(part => parseInt(part, 10))
