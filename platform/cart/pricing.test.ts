/*
 * Prices a customer's carts and checks that cents are rounded only at the end. The cart is filled
 * first, because priceCart refuses counts that differ from it.
 */
import { expect, it } from 'vitest'
import { activityOf } from '../stores/activities'
import { cartOf } from '../stores/carts'
import { customerNamed } from '../stores/customers'
import { goodsNamed } from '../stores/goods'
import { priceCart } from './pricing'

const receiver = customerNamed('春晖门诊部')

it.each<[Record<string, number>, amount: number, reduction: number]>([
  // 507.5, of which 15 % are 76.125.
  [{ 铝碳酸镁咀嚼片: 35 }, 431.38, 76.12],
  // 768.5 and 40.625, less 115.275.
  [{ 铝碳酸镁咀嚼片: 53, 对乙酰氨基酚片: 13 }, 693.85, 115.28],
])('%o is rounded once', (held, amount, reduction) => {
  const commodities = Object.entries(held).map(([name, count]) => ({ goods: goodsNamed(name), id: goodsNamed(name).id, count }))
  const cart = cartOf(receiver.id)
  for (const { id, count } of commodities) cart.set(id, count)
  const activities = commodities.flatMap(({ goods }) => activityOf(goods) ?? [])
  // In the second case the goods come to 809.125, shown as 809.13. Less the amount of 693.85, that
  // leaves a reduction of 115.28.
  expect(priceCart({ ownerId: receiver.id, receiver }, { commodities, activities })).toMatchObject({ preview: amount, reduction })
})
