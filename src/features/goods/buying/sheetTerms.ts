import { lang } from '@/core/texts'
import type { PurchaseFields } from '../purchaseFields'
import type { IntentionCaps } from '../records'
import { _toAddCarCheckLimit, checkMaxNumberOrStock, snapToStep, termsOf, type Terms } from './terms'

/** The terms in a sheet: its maximum is the least of all limits, and an activity's step and start go before the goods' own. */
export function sheetTerms(goods: PurchaseFields, activity?: PurchaseFields & { activityType?: number }): Terms {
  const own = termsOf(goods)
  const special = activity?.activityType ? activity : {}
  const max = Math.min(checkMaxNumberOrStock(own), checkMaxNumberOrStock(termsOf(special)) || Infinity)
  return { start: Math.min(special.purchaseNumber || own.start, max), step: special.stepNumber || own.step, max, stock: own.stock }
}

export interface Settled {
  count: number
  /** The limit that the quantity ran into, which the user is told. */
  limit?: number
}

/** What a stepped or typed quantity becomes. `left` is what the caps of an intention order still allow. */
export function settle(wanted: number, terms: Terms, left = Infinity): Settled {
  const snapped = wanted >= terms.max || wanted >= left ? wanted : snapToStep(wanted, terms)
  const count = Math.min(Math.max(snapped, terms.start), left)
  if (count < terms.max) return { count }
  return { count: _toAddCarCheckLimit(Math.min(count, terms.stock), terms), limit: terms.max }
}

const leftToday = ({ dayLimitBuyCount, dayBuyedCount }: IntentionCaps) => (dayLimitBuyCount ?? Infinity) - (dayBuyedCount ?? 0)
const leftThisMonth = ({ monthLimitBuyCount, monthBuyedCount }: IntentionCaps) => (monthLimitBuyCount ?? Infinity) - (monthBuyedCount ?? 0)

export const leftUnder = (caps: IntentionCaps) => Math.max(0, Math.min(leftToday(caps), leftThisMonth(caps)))

export const capText = (count: number, caps: IntentionCaps) =>
  count >= leftUnder(caps) ? `该药品已达到当${count >= leftToday(caps) ? '日' : '月'}拟采上限` : undefined

export interface StockLine {
  text: string
  isLow: boolean
}

export const stockLine = (stock: number | null | undefined, plenty: number): StockLine | undefined =>
  stock && stock > 0 ? { text: stock < plenty ? lang.Goods.SotckLess : lang.Goods.Sotck, isLow: stock < plenty } : undefined
