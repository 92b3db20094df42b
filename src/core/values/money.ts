import Big from 'big.js'

/** An amount as the server sends it or a user types it; an absent one counts as 0. */
export type Amount = number | string | null | undefined

/** Exact sums of amounts and quantities, brought to the nearest value when `decimals` is given. */
export const add = (a: Amount, b: Amount, decimals?: number) => rounded(exact(a).plus(exact(b)), decimals)
export const sub = (a: Amount, b: Amount, decimals?: number) => rounded(exact(a).minus(exact(b)), decimals)
export const mul = (a: Amount, b: Amount, decimals?: number) => rounded(exact(a).times(exact(b)), decimals)
export const div = (a: Amount, b: Amount, decimals?: number) => rounded(exact(a).div(exact(b)), decimals)
export const sum = (amounts: readonly Amount[]) => amounts.reduce((total: number, amount) => add(total, amount), 0)

/** While he types, the text may not be a number yet, such as "-" or ".". */
const exact = (amount: Amount) => new Big(!amount || /^-?\.?$/.test(String(amount)) ? 0 : amount)
const rounded = (result: Big, decimals?: number) => (decimals === undefined ? result : result.round(decimals)).toNumber()

/** A price: `1234.50`, to the nearest cent. */
export function formatPriceText(price: Amount): string {
  const number = Number(price || 0)
  return Number.isNaN(number) ? String(price) : number.toFixed(2)
}

/** An amount of money that is owed or guaranteed: `1,234.50`. What lies below a cent is cut off. */
export function formatAmount(amount: Amount): string {
  const text = String(amount || 0).trim()
  if (Number.isNaN(Number(text))) return text
  const [yuan = '', cents = ''] = text.split('.')
  return `${yuan.replace(/\B(?=(\d{3})+$)/g, ',')}.${cents.padEnd(2, '0').slice(0, 2)}`
}

/** Cuts the amount off after so many decimals: 12.349 becomes 12.34. The result is a number, so it shows no zeros at its end. */
export const cut = (amount: Amount, decimals = 2) => exact(amount).round(decimals, Big.roundDown).toNumber()

/** The amount to the nearest cent, a half going up: 0.125 is 0.13. */
export const nearestCent = (amount: Amount) => rounded(exact(amount), 2)

/** A unit price or the sum of a line of goods: at most four decimals, without zeros at the end. */
export const formatNum = (amount: Amount) => String(cut(amount, 4))

/** A price with two decimals; a plain 0 where there is none. */
export const _moneyFormat = (price: Amount) => (Number(price) > 0 ? nearestCent(price).toFixed(2) : 0)

/** The yuan, and the digits after the point: "00" for whole yuan, otherwise without added zeros. */
export function _getPriceArray(price: Amount): [yuan: string, fraction: string] {
  const [yuan = '', fraction = '00'] = String(price || 0).split('.')
  return [yuan, fraction]
}

/** The gross margin in whole percent; 0 where a price is missing. */
export const _showProductProfit = (retail: Amount, price: Amount) =>
  Number(retail) && Number(price) ? div(mul(sub(retail, price), 100), retail, 0) || 0 : 0

export const _calcGoodsTotal = <K extends string>(list: readonly Partial<Record<K, Amount>>[], field: K) =>
  list.reduce((sum, one) => add(sum, one[field]), 0)
