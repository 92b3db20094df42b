/*
 * Pins the quantity rules and the money totals of the special goods.
 */
import { expect, it } from 'vitest'
import type { SpecialDrugGoods } from './records'
import { calcMoney, limitNotice, mostOf, quantityToSend } from './rules'

const drug = (terms: Partial<SpecialDrugGoods>): SpecialDrugGoods => ({ id: '1', stock: 100, ...terms })

// With a minimum of 5, going up from 0 to 2 sends 5, but going down from 5 to 3 sends 0. The
// notice depends on maxNumber: stock alone, as in the last row, caps without a word.
it.each<[Partial<SpecialDrugGoods>, held: number, wanted: number, sent: number, notice?: string]>([
  [{ purchaseNumber: 5 }, 0, 2, 5],
  [{ purchaseNumber: 5 }, 5, 3, 0],
  [{ purchaseNumber: 5 }, 5, -5, 0],
  [{ purchaseNumber: 5 }, 9, 5, 5],
  [{ maxNumber: 12 }, 3, 4, 4],
  [{ maxNumber: 12 }, 10, 12, 12, '单笔订单限购（12 盒）'],
  [{ maxNumber: 12, unit: '瓶' }, 11, 13, 12, '单笔订单限购（12 瓶）'],
  [{ maxNumber: 12, stock: 8 }, 7, 8, 8, '单笔订单限购（8 盒）'],
  [{ stock: 8 }, 7, 8, 8],
])('of %j, going from %i to %i sends %i', (terms, held, wanted, sent, notice = undefined) => {
  expect([quantityToSend(drug(terms), held, wanted), limitNotice(drug(terms), wanted)]).toEqual([sent, notice])
})

// The tightest limit counts: 28 of 30 bought this month leaves 2, though the day would allow 10. A
// maxNumber of 0 is no limit, so the stock of 100 decides.
it.each<[Partial<SpecialDrugGoods>, number]>([
  [{ dayLimitBuyCount: null, monthLimitBuyCount: null, maxNumber: 0 }, 100],
  [{ dayLimitBuyCount: 10, dayBuyedCount: 7 }, 3],
  [{ dayLimitBuyCount: 10, monthLimitBuyCount: 30, monthBuyedCount: 28 }, 2],
  [{ isMonthLimit: true }, 0],
])('of %j the plus is off from %i', (terms, most) => expect(mostOf(drug(terms))).toBe(most))

// Rounding each line first would give 3 × 3.13 = 9.39 and not 9.38, and a profit of 3 × 1.88 =
// 5.64 and not 5.63.
it('adds up before it rounds', () => {
  const line = { ...drug({ price: 3.125, retailPrice: 5 }), buyCount: 1 }
  expect(calcMoney([line, line, line])).toEqual({ totalOriginAmount: 9.375, totalAmount: 9.38, profit: 5.63, totalNum: 3 })
})
