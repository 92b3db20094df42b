import { replaceBlank } from '@/core/values/checks'

/** The rules for typing. They are never applied to a value that is only shown. */
export interface Typing {
  clean: (text: string) => string
  /** The limit counts after `clean`, so that blanks in a pasted number don't cost digits. */
  maxlength?: number | string
}

/**
 * The text and the caret after an edit. If the text is too long, the new characters are cut, never the old ones. So a stored
 * text that is longer than the limit can be shortened by the user, and isn't cut by itself.
 */
export function afterEdit(before: string, typed: string, caret: number, { clean, maxlength = Infinity }: Typing) {
  const [held, next] = [[...clean(before)], [...clean(typed)]]
  const head = next.slice(0, [...clean(typed.slice(0, caret))].length)
  const tail = next.slice(head.length)
  const differsAt = head.findIndex((character, at) => character !== held[at])
  const stood = Math.min(differsAt < 0 ? head.length : differsAt, held.length - tail.length)
  const left = head.slice(0, Math.max(0, stood, Number(maxlength) - tail.length)).join('')
  return { text: left + tail.join(''), caret: left.length }
}

/** Call this in the capture phase of an `input` event, so that listeners at the input read the corrected text. */
export function keepToRules({ target }: Event, before: string, typing: Typing) {
  const input = target as HTMLInputElement & { composing?: boolean }
  // Vue and the UI library mark an input while its characters are being composed, and send the event again at the end.
  if (input.composing) return
  const isFocused = document.activeElement === input
  const { text, caret } = afterEdit(before, input.value, (isFocused ? input.selectionEnd : null) ?? input.value.length, typing)
  if (text === input.value) return
  input.value = text
  if (isFocused) input.setSelectionRange(caret, caret)
}

/** Call this like `keepToRules` for a rule that judges the whole text. It runs only once, as it may tell the user something. */
export function correctWhole({ target }: Event, rule: (typed: string) => string) {
  const input = target as HTMLInputElement & { composing?: boolean }
  if (input.composing) return
  const left = rule(input.value)
  if (left !== input.value) input.value = left
}

/** The rule for a phone number or a code. A number that is copied from the contacts may begin with +86. */
export const typedNumber = (typed: string) => replaceBlank(typed).replace(/^\+86/, '')

/** Chinese keyboards also type wide digits, and a point of their own. */
const plain = (typed: string) => typed.replace(/[０-９]/g, digit => digit.normalize('NFKC')).replace(/[．。]/g, '.')

/** The rule for a typed amount: so many digits, a point, and so many decimals. */
export function typedAmount(typed: string, decimals = 2, digits = 9): string {
  const [whole = '', part] = plain(typed).replace(/[^\d.]/g, '').split('.')
  return whole.slice(0, digits) + (part === undefined ? '' : `.${part.slice(0, decimals)}`)
}

/** The rule for a typed count: digits only. */
export const typedDigits = (typed: string) => plain(typed).replace(/\D/g, '')
