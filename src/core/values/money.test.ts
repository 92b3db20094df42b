/*
 * Pins how amounts are shown and calculated. The same amount goes through several functions side
 * by side, because they differ in what they do below a cent and with an absent value.
 */
import { describe, expect, it } from 'vitest'
import {
  _getPriceArray, _moneyFormat, _showProductProfit, add, cut, div, formatAmount, formatNum, formatPriceText, mul, nearestCent, sub, type Amount,
} from './money'

describe('the display forms of an amount', () => {
  // 3.456 separates the two forms: a price is rounded to 3.46, while money is cut to 3.45. A text
  // that isn't a number passes through both unchanged.
  it.each<[amount: Amount, price: string, money: string]>([
    [0, '0.00', '0.00'],
    [7, '7.00', '7.00'],
    [999, '999.00', '999.00'],
    [1234.5, '1234.50', '1,234.50'],
    [-1234.5, '-1234.50', '-1,234.50'],
    [-123456, '-123456.00', '-123,456.00'],
    [1234567.891, '1234567.89', '1,234,567.89'],
    [3.456, '3.46', '3.45'],
    ['2.5', '2.50', '2.50'],
    ['面议', '面议', '面议'],
    ['', '0.00', '0.00'],
    [null, '0.00', '0.00'],
    [undefined, '0.00', '0.00'],
  ])('%s: price %s, money %s', (amount, price, money) => {
    expect(formatPriceText(amount)).toBe(price)
    expect(formatAmount(amount)).toBe(money)
  })

  // Cutting goes towards zero, so -2.345 gives -2.34, while the nearest cent takes a half away
  // from zero and gives -2.35.
  it.each<[amount: Amount, cutOff: number, nearest: number, fourDecimals: string]>([
    [12.349, 12.34, 12.35, '12.349'],
    [3.14159, 3.14, 3.14, '3.1415'],
    [1.005, 1, 1.01, '1.005'],
    [99.995, 99.99, 100, '99.995'],
    [0.29, 0.29, 0.29, '0.29'],
    [-2.345, -2.34, -2.35, '-2.345'],
    ['12.50', 12.5, 12.5, '12.5'],
    [undefined, 0, 0, '0'],
  ])('%s: cut %s, nearest cent %s, in a line of goods %s', (amount, cutOff, nearest, fourDecimals) => {
    expect([cut(amount), nearestCent(amount), formatNum(amount)]).toEqual([cutOff, nearest, fourDecimals])
  })
})

describe('exact sums', () => {
  it('hold no binary fractions', () => {
    expect(add(0.1, 0.2)).toBe(0.3)
    expect(sub(1, 0.9)).toBe(0.1)
    expect(mul(1.005, 100)).toBe(100.5)
    expect(div(0.3, 0.1)).toBe(3)
  })

  it('are brought to the nearest value with as many decimals as asked for', () => {
    expect(mul(1.005, 1, 2)).toBe(1.01)
    expect(div(2, 3, 2)).toBe(0.67)
  })

  // A lone point or minus sign would make `Big` throw, so `exact` turns it into 0 first; "1." is
  // already a number.
  it('take an absent amount as 0, and so one whose typing has only begun', () => {
    expect(['.', '-', '-.', '1.'].map(typed => mul(typed, 3))).toEqual([0, 0, 0, 3])
    expect(add(null, '2.5')).toBe(2.5)
    expect(mul(undefined, 3)).toBe(0)
  })
})

it('gives a price in its parts, a plain 0 for none, and the margin in whole percent', () => {
  expect([12, 12.5, null].map(_getPriceArray)).toEqual([['12', '00'], ['12', '5'], ['0', '00']])
  // 1.005 needs the exact rounding before `toFixed`, which alone would give 1.00, as the binary
  // number lies just below the half.
  expect([3.456, 1.005, 0, -1, ''].map(_moneyFormat)).toEqual(['3.46', '1.01', 0, 0, 0])
  // (10 - 7.5) * 100 / 10 is 25; a retail price of 0 never reaches the division.
  expect([_showProductProfit(10, 7.5), _showProductProfit(0, 7.5), _showProductProfit(10, undefined)]).toEqual([25, 0, 0])
})
