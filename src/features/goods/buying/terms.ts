import type { PurchaseFields } from '../purchaseFields'
import type { Goods } from '../records'

/** So many kinds of goods fit into a customer's cart. */
export const cartLimitGoodsCount = 450

/** Their number, as a badge has room for it. */
export const varietiesText = (count: number) => (count > 99 ? '99+' : String(count))

/** On what terms goods are sold, with nothing left open: where there is no limit, it is infinite. */
export interface Terms {
  start: number
  step: number
  /** For one order. */
  max: number
  stock: number
}

export const termsOf = ({ purchaseNumber, stepNumber, maxNumber, stock }: PurchaseFields): Terms =>
  ({ start: purchaseNumber || 1, step: stepNumber || 1, max: maxNumber || Infinity, stock: stock ?? Infinity })

export const unitOf = ({ unit }: Pick<Goods, 'unit'>) => unit || '盒'

export const limitText = (max: number, unit: string) => `单笔订单限购（${max}${unit}）`

/** The most that can be ordered. */
export const checkMaxNumberOrStock = ({ max, stock }: Terms) => Math.min(max, stock)

/** Holds a quantity at the maximum itself. */
export const toAddCarCheckLimit = (count: number, { max }: Pick<Terms, 'max'>) => Math.min(count, max)

/** The highest step that the maximum allows; the maximum itself where it lies below the start. */
export const checkLimitPerOrder = ({ start, step, max }: Omit<Terms, 'stock'>) =>
  max < start ? max : start + step * Math.floor((max - start) / step)

/** Brings a quantity above the maximum down to the highest step. */
export const _toAddCarCheckLimit = (count: number, terms: Omit<Terms, 'stock'>) => (count > terms.max ? checkLimitPerOrder(terms) : count)

/** The nearest step, a half going up. The maximum stays, on a step or not. */
export const snapToStep = (count: number, { start, step, max }: Terms) =>
  count > start && count !== max ? start + step * Math.round((count - start) / step) : count

/** A step up, a step down or a typed quantity. */
export type ChangeKind = 'add' | '' | 'update'

export const Held = { not: 1, atMaximum: 2, atStock: 3, removed: 4 } as const

/** What becomes of a wanted quantity under the terms, and why. No screen uses it. */
export function changStepper(kind: ChangeKind, wanted: number, terms: Terms): { type: (typeof Held)[keyof typeof Held]; cartNum: number } {
  if (kind === '' ? wanted < terms.start : kind === 'update' && wanted === 0) return { type: Held.removed, cartNum: 0 }
  const snapped = Math.max(snapToStep(wanted, terms), terms.start)
  const inStock = Math.min(snapped, terms.stock)
  if (Math.max(wanted, inStock) > terms.max) return { type: Held.atMaximum, cartNum: toAddCarCheckLimit(inStock, terms) }
  return { type: inStock < snapped ? Held.atStock : Held.not, cartNum: inStock }
}
