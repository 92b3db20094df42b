/** The plain rule, which looks at nothing but the length: 15 digits, or 17 and a check character. */
export const looksLikeIdCard = (card: string) => /^(\d{15}|\d{17}[\dX])$/i.test(card)

/** A mainland card with 18 or 15 characters, whose birthday is a real date. */
export function isMainlandIdCard(card: string): boolean {
  const [, year, month, day] = /^\d{6}((?:19|20)\d\d)(\d\d)(\d\d)\d{3}[\dx]$/i.exec(card) ?? /^\d{6}(\d\d)(\d\d)(\d\d)\d\d[\dx]$/i.exec(card) ?? []
  if (!year) return false
  // A year with two digits counts as a leap year if it can be divided by four.
  const birthday = new Date(Number(year.padStart(4, '20')), Number(month) - 1, Number(day))
  return birthday.getMonth() === Number(month) - 1 && birthday.getDate() === Number(day)
}

const otherCards = [/^[a-z]\d{9}$/i, /^[a-z]\d{6}\([\da]\)$/i, /^[157]\d{6}\(\d\)$/]

/** A mainland card, or one of Taiwan, Hong Kong or Macau. */
export const validateIdCard = (card: string) => isMainlandIdCard(card) || otherCards.some(form => form.test(card))
