/*
 * Checks an order's money lines and amount due, and the sorting of its receiving stores, against
 * tables of small cases.
 */
import { expect, it } from 'vitest'
import { amountDueOf, moneyLinesOf } from './figures'
import { receivingOf } from './receiving'

const order = { id: '1', orderAmountSum: 99.995, commodityAmountSum: 100.456, payableFreight: 8 }

it.each([
  [{}, '商品金额 ￥100.45, 运费 ￥8', 100],
  [{ salesmanPreferential: 0.2, totalPreferential: 0.2, isFreeShipping: true }, '商品金额 ￥100.25, 运费包邮 ￥0', 100],
  [
    { activityPreferential: 2.345, exchangePreferential: 2.345, totalPreferential: 4.69, serviceAmount: 1.505 },
    '商品金额 ￥100.45, 活动优惠 - ￥2.35, 换购优惠 - ￥2.34, 总优惠金额 - ￥4.69, 运费 ￥8, 服务费 ￥1.505',
    101.5,
  ],
])('the figures of an order with %o', (more, lines, due) => {
  expect(moneyLinesOf({ ...order, ...more }).map(({ label, tag = '', value }) => `${label}${tag} ${value}`).join(', ')).toBe(lines)
  expect(amountDueOf({ ...order, ...more })).toBe(due)
})

// The store of the last delivery leads, else the default one; the others keep their order. Several
// stores alone do not allow switching, as the first row shows.
it.each([
  [[{}, { isDefault: true, isMain: true }, { isLastLogistics: true }], 'CAB', false],
  [[{ isMain: true }, { isDefault: true, isMain: false }], 'BA', true],
  [[{}, {}], 'AB', true],
  [[{ isDefault: true }], 'A', false],
])('the stores %j', (stores, order, canSwitch) => {
  const receiving = receivingOf(stores.map((store, place) => ({ customerId: 'ABC'[place]!, customerName: '', areaId: '', ...store })))
  expect([receiving.addressList.map(({ customerId }) => customerId).join(''), receiving.canSwitch]).toEqual([order, canSwitch])
})
