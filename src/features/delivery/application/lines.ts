import { computed, markRaw, reactive, ref } from 'vue'
import { mul, sub } from '@/core/values/money'
import { typedDigits } from '@/kit/inputs/typing'
import type { DeliveryLine, ReprintItem } from './records'

/** A delivery line in the form. Price and boxes are what is typed. */
export interface ProductLine {
  /** Tells the copies of one delivery line apart. */
  readonly id: symbol
  readonly key: string
  readonly delivery: DeliveryLine
  /** The decimals of its money. */
  readonly digit: number
  price: string
  buyCount: string
  readonly priceDifference: number
  readonly total: number
}

export const keyOf = (line: DeliveryLine) => [line.erpCommodityId, line.erpBatchNo, line.erpDeliveryNo, line.orderRowIndex, line.erpDeliveryRowIndex].join('-')

/** What has all come back can't be billed again. */
export const stillDelivered = (lines: DeliveryLine[] | null) => (lines ?? []).filter(line => line.erpBuyCount > (line.salesReturnCount ?? 0))

/** The number in a text that is being typed. That may be only a point. */
export const numberIn = (typed: string) => Number(typed) || 0

/** Each line keeps its own figures, so that a typed digit has one of 999 reckoned anew. */
export function lineOf(delivery: DeliveryLine, boxes = delivery.erpBuyCount): ProductLine {
  const digit = Math.max(2, String(delivery.erpPrice).split('.')[1]?.length ?? 0)
  const price = ref(String(delivery.erpPrice ?? ''))
  const buyCount = ref(String(boxes))
  const priceDifference = computed(() => sub(numberIn(price.value), delivery.erpPrice, digit))
  const total = computed(() => mul(priceDifference.value, numberIn(buyCount.value), digit))
  return reactive({ id: Symbol(), key: keyOf(delivery), delivery: markRaw(delivery), digit, price, buyCount, priceDifference, total })
}

/** The boxes of a delivery line that none of these lines holds. */
export function boxesLeft(delivery: DeliveryLine, lines: readonly ProductLine[]): number {
  const key = keyOf(delivery)
  return lines.reduce((left, line) => (line.key === key ? left - numberIn(line.buyCount) : left), delivery.erpBuyCount)
}

/** A delivery line that is there already comes again behind its last copy, with what is left of it. */
export function withCopiesOf(chosen: readonly DeliveryLine[], lines: readonly ProductLine[]): ProductLine[] {
  const all = [...lines]
  const keys = lines.map(({ key }) => key)
  for (const delivery of chosen) {
    const last = lines[keys.lastIndexOf(keyOf(delivery))]
    if (last) all.splice(all.indexOf(last) + 1, 0, lineOf(delivery, boxesLeft(delivery, lines)))
    else all.push(lineOf(delivery))
  }
  return all
}

/** Just the chosen ones; those that were there keep their prices. */
export function narrowedTo(chosen: readonly DeliveryLine[], lines: readonly ProductLine[]): ProductLine[] {
  const held = new Map(lines.map(line => [line.key, line]))
  return chosen.map(delivery => held.get(keyOf(delivery)) ?? lineOf(delivery))
}

export function typedBoxes(typed: string, most: number): string {
  const digits = typedDigits(typed)
  return Number(digits) > most ? String(most) : digits
}

export function priceFault({ price, delivery }: ProductLine): string | undefined {
  if (!price) return '请输入补打单价'
  return numberIn(price) < (delivery.erpPrice ?? 0) ? '补打单价不可低于原单价' : undefined
}

export const boxesFault = ({ buyCount }: ProductLine) => (numberIn(buyCount) > 0 ? undefined : '请输入补打数量')

/** Only what makes a difference is sent. */
export const itemsOf = (lines: readonly ProductLine[]): ReprintItem[] =>
  lines.filter(({ total }) => total).map(({ delivery, price, buyCount, total }) => {
    const { erpDeliveryNo, erpBatchNo, orderRowIndex, erpDeliveryRowIndex, erpCommodityId } = delivery
    return { erpDeliveryNo, erpBatchNo, orderRowIndex, erpDeliveryRowIndex, erpCommodityId, price: numberIn(price), buyCount: numberIn(buyCount), total }
  })
