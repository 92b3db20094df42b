/** What an input lets through of an edit. A value that is only shown never comes this way. */
export interface Typing {
  clean: (text: string) => string
  /** Counted after the cleaning, so that the blanks of a pasted number take no digit's place. */
  maxlength?: number | string
}

/**
 * The text and the caret after an edit. What is too much goes from what has just been entered, never from what stood
 * there: a stored text that is over the limit can be shortened, and loses nothing else.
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

/** For an `input` event on its way down, so that whoever listens at the input reads the text as it is to be. */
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

/** What typing leaves of an amount: so many digits, a point, so many decimals. */
export function typedAmount(typed: string, decimals = 2, digits = 9): string {
  const [whole = '', part] = typed.replace(/[^\d.]/g, '').split('.')
  return whole.slice(0, digits) + (part === undefined ? '' : `.${part.slice(0, decimals)}`)
}

/** What typing leaves of a count. */
export const typedDigits = (typed: string) => typed.replace(/\D/g, '')
