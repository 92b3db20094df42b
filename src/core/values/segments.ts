/** A stretch of a line that is drawn in one look. Its text is shown as it stands, never read as markup. */
export interface Segment {
  text: string
  /** Highlighted, struck through as a former price, or kept on one line; plain when absent. */
  look?: 'strong' | 'struck' | 'whole'
}

/** A line in one look, or put together. */
export type Line = string | readonly Segment[]

/** What the line says, without its looks. */
export const textOf = (line: Line) => (typeof line === 'string' ? line : line.map(({ text }) => text).join(''))

/** The line with every occurrence of the given words highlighted. An earlier word takes its place from a later one. */
export function highlight(content: string, strongs: readonly (string | undefined)[]): Segment[] {
  let line: Segment[] = [{ text: content }]
  for (const word of strongs) {
    if (word) line = line.flatMap(segment => (segment.look ? segment : claim(segment.text, word)))
  }
  return line.filter(({ text }) => text)
}

const claim = (text: string, word: string): Segment[] =>
  text.split(word).flatMap<Segment>((rest, place) => (place ? [{ text: word, look: 'strong' }, { text: rest }] : { text: rest }))
