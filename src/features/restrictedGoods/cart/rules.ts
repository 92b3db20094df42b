import { mul, nearestCent, sub, sum } from '@/core/values/money'
import { leftUnder } from '@/features/goods/buying/sheetTerms'
import { checkMaxNumberOrStock, limitText, termsOf, unitOf } from '@/features/goods/buying/terms'
import type { SpecialDrugGoods } from './records'

/** It is being restocked. */
export const isOverdue = ({ stock, isSoldOut }: SpecialDrugGoods) => !stock || !!isSoldOut

export const canBeOrdered = (goods: SpecialDrugGoods) => !isOverdue(goods) && !goods.isOutBusinessScope

/** From this quantity on, the plus is off. */
export const mostOf = (goods: SpecialDrugGoods) =>
  goods.isDayLimit || goods.isMonthLimit ? 0 : Math.min(checkMaxNumberOrStock(termsOf(goods)), leftUnder(goods))

export const perOrderText = (goods: SpecialDrugGoods, most: number) => limitText(most, ` ${unitOf(goods)}`)

/** What is said of a quantity that reaches the limit for one order. It is sent all the same. */
export function limitNotice(goods: SpecialDrugGoods, wanted: number): string | undefined {
  const most = checkMaxNumberOrStock(termsOf(goods))
  return goods.maxNumber && wanted >= most ? perOrderText(goods, most) : undefined
}

/** What is sent for a wanted quantity. Falling below the minimum, the goods leave the order. */
export function quantityToSend(goods: SpecialDrugGoods, held: number, wanted: number): number {
  const { start, max } = termsOf(goods)
  if (wanted < start) return wanted > held ? start : 0
  return wanted === start ? wanted : Math.min(wanted, max)
}

export type OrderedGoods = SpecialDrugGoods & { buyCount: number }

export function calcMoney(lines: readonly OrderedGoods[]) {
  const totalOriginAmount = sum(lines.map(({ price, buyCount }) => mul(price, buyCount, 4)))
  return {
    totalOriginAmount,
    totalAmount: nearestCent(totalOriginAmount),
    profit: nearestCent(sum(lines.map(({ retailPrice, price, buyCount }) => mul(sub(retailPrice, price), buyCount)))),
    totalNum: lines.reduce((count, { buyCount }) => count + buyCount, 0),
  }
}
