/** Chinese keyboards also type wide digits, and a point of their own. */
const plain = (typed: string) => typed.replace(/[０-９]/g, digit => digit.normalize('NFKC')).replace(/[．。]/g, '.')

/** The rule for a typed amount: so many digits, a point, and so many decimals. */
export function typedAmount(typed: string, decimals = 2, digits = 9): string {
  const [whole = '', part] = plain(typed).replace(/[^\d.]/g, '').split('.')
  return whole.slice(0, digits) + (part === undefined ? '' : `.${part.slice(0, decimals)}`)
}

/** The rule for a typed count: digits only. */
export const typedDigits = (typed: string) => plain(typed).replace(/\D/g, '')
