/*
 * Checks the confirmation's lines, joined into one string, along with its total.
 */
import { expect, test } from 'vitest'
import { figuresOf } from './figures'

/**
 * 12.349 tells cutting from rounding: the goods line shows 12.34, the total 12.35.
 */
const order = { id: '', commodityAmountSum: 12.349, payableFreight: 8, orderAmountSum: 20.5 }

// In the last row the salesman's 2 comes off both the goods and the total discount of 3.
test.each([
  [{}, true, '商品金额 ￥12.34, 运费 ￥8', 20.5],
  [{}, false, '商品金额 ￥12.34', 12.35],
  [{ payableFreight: 0, isFreeShipping: true, serviceAmount: 3 }, true, '商品金额 ￥12.34', 20.5],
  [{ couponPreferential: 1.005, totalPreferential: 3, salesmanPreferential: 2 }, true, '商品金额 ￥10.34, 优惠券 - ￥1.01, 总优惠金额 - ￥1, 运费 ￥8', 20.5],
])('%j, with an address: %s', (more, hasAddress, lines, due) => {
  const figures = figuresOf({ ...order, ...more }, hasAddress)
  expect([figures.lines.map(({ label, value }) => `${label} ${value}`).join(', '), figures.due]).toEqual([lines, due])
})
