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

/** The short name of goods, or else their name. */
export const _showProductTitle = (name?: string, shortName?: string, over = 10) => shorten(shortName || name, { over })

/** How many characters are only half as wide: the Latin letters, and those of the first number. */
export const getCharNumCount = (text: string) => (text.match(/[a-z]/gi)?.length ?? 0) + (/\d+(\.\d+)?/.exec(text)?.[0].length ?? 0)

/** Cuts a text that is wider than so many Chinese characters. */
export const _truncature = (text: string, width: number) =>
  width && text.length - getCharNumCount(text) / 2 > width ? shorten(text, { over: width }) : text
