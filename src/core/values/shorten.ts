/** How a screen cuts a long name: one of more than `over` characters shows its first `keep`, and the dots. */
export interface Cut {
  over: number
  keep?: number
  dots?: string
}

export function shorten(text: string | null | undefined, { over, keep = over, dots = '...' }: Cut): string {
  const characters = [...(text ?? '')]
  return characters.length > over ? characters.slice(0, keep).join('') + dots : characters.join('')
}
