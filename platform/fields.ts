import { Refusal, type Fields } from './service'

/** Queries and forms bring every value as a text, and a list of one as that one alone. */

export const textsOf = (value: unknown): string[] => [value ?? []].flat().map(String)

export function needTexts(fields: unknown, name: string): string[] {
  const texts = textsOf((fields as Fields | undefined)?.[name])
  if (!texts.length) throw new Refusal(`缺少参数：${name}`)
  return texts
}

export const isYes = (value: unknown) => String(value) === 'true'

/** Filters: one that isn't given lets all through. */
export const holdsWord = (word: unknown, ...texts: string[]) => texts.some(text => text.includes(String(word ?? '')))
export const isAmong = (wanted: unknown, value: unknown) => wanted === undefined || textsOf(wanted).includes(String(value))
