import { cartLimitGoodsCount, type ChangeKind, type Terms } from './terms'

/** What the user asks of a stepper: a step with its sign, or a typed quantity. */
export interface Change {
  type: ChangeKind
  step: number
}

interface Standing {
  terms: Terms
  inCart: number
  /** Undefined where the cart has no limit, or has not been counted. */
  varieties?: number
}

/** The quantity to send, or what happens in its place. A quantity off the terms is sent too: the server sets it right. */
export function outcomeOf({ type, step }: Change, { terms, inCart, varieties = 0 }: Standing): number | 'cartFull' | 'remove' | 'overLimit' {
  if (!inCart && varieties >= cartLimitGoodsCount) return 'cartFull'
  const count = type === 'update' ? step : inCart + step
  if (type === '' && count < terms.start) return 'remove'
  const isUnderLimit = type !== 'update' && (inCart < terms.max || inCart < terms.stock)
  return count > terms.max && !isUnderLimit ? 'overLimit' : count
}
