import { lang } from '@/core/texts'
import { _getPriceArray, _showProductProfit, formatPriceText, nearestCent, sub, type Amount } from '@/core/values/money'
import type { Segment } from '@/core/values/segments'

const sign = lang.Basic.Price

const priceLine = (price: Amount, former?: Amount): Segment[] => [
  { text: sign },
  { text: _getPriceArray(price).join('.'), look: 'strong' },
  ...(former ? [{ text: sign + formatPriceText(former), look: 'struck' as const }] : []),
]

/** The activity price before the list price, struck through; the list price alone where the other is not lower. */
export const _showProductPrice = (activityPrice: Amount, listPrice: Amount, isListOnly = false) =>
  activityPrice && !isListOnly && Number(activityPrice) < Number(listPrice) ? priceLine(activityPrice, listPrice) : priceLine(listPrice || activityPrice)

/** The second price before the first, struck through; one alone where they are the same, or it is to be plain. */
export const _showProductPrice2 = (first: Amount, second: Amount, isPlain = false) =>
  first && second && first !== second && !isPlain ? priceLine(second, first) : priceLine(first || second)

/** "毛利率25%", with a gap after the word where a screen has one. */
export const marginText = (retail: Amount, price: Amount, gap = '') => `${lang.Goods.Profit}${gap}${_showProductProfit(retail, price)}%`

/** What the customer earns with one piece. */
export const earning = (retail: Amount, price: Amount) => formatPriceText(nearestCent(sub(retail, price)))
