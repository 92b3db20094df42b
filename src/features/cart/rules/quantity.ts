import { checkMaxNumberOrStock, termsOf, toAddCarCheckLimit, unitOf } from '@/features/goods/buying/terms'
import type { CartLine } from '../records'

type Line = Pick<CartLine, 'purchaseNumber' | 'stepNumber' | 'maxNumber' | 'stock' | 'unit'>

/** A quantity after the line's terms, with what the salesman is told about it. */
export interface Held {
  count: number
  notice?: string
}

export const limitNotice = (line: Line, limit = line.maxNumber) => (limit ? `单笔订单限购（${limit} ${unitOf(line)}）` : undefined)

/** What is sent for a quantity that was asked for. Reaching the limit is told, and stops nothing. */
export function quantityToSend(line: Line, asked: number): Held {
  const terms = termsOf(line)
  const most = checkMaxNumberOrStock(terms)
  return { count: asked ? toAddCarCheckLimit(asked, terms) : terms.start, notice: line.maxNumber && asked >= most ? limitNotice(line, most) : undefined }
}

/** What the field holds while a number is typed. */
export function whileTyping(line: Line, typed: number): Held {
  const { max, stock } = termsOf(line)
  return typed > max ? { count: max, notice: limitNotice(line) } : { count: Math.min(typed, stock) }
}

/** What is asked for once it is confirmed. */
export function onceTyped(line: Line, typed: number): Held {
  const { start, stock } = termsOf(line)
  if (typed < start) return { count: start }
  return typed > stock ? { count: stock, notice: '不能大于最大库存！' } : { count: typed }
}
