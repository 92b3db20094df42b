/*
 * Checks the amounts for both types of buyer, and when payments get a history of their own.
 */
import { expect, test } from 'vitest'
import type { OrderDetailRecord } from '@/features/orders/records'
import { materialSections } from './sections'

/**
 * The figures add up: 12 less 1.8 is 10.2, and 0.1 of freight makes 10.3.
 */
const fee = { amountCommodity: 12, payableAmount: 12, allDiscountAmount: 1.8, payableFreight: 0.1, actualAmount: 10.3 }
const order = (more: Partial<OrderDetailRecord>) => ({ orderVirtualStatus: '待发货', buyerType: 2, fee, ...more }) as OrderDetailRecord
const payment = { payMethodName: '微信', amount: 5, createTime: '' }

test.each([[2, '￥10.2', undefined], [1, '￥12', '¥ 12']])('buyer type %i has its goods at %s', (buyerType, goods, struck) => {
  expect(materialSections(order({ buyerType }), []).amounts).toMatchObject([{ value: goods }, { value: '￥0.1' }, { value: '¥ 10.3', struck }])
})

// A single payment is told among the 5 rows by the number. Pay status 2 gives even that one a
// history, and a closed order has none despite 3 payments.
test.each([
  ['待发货', 3, 1, 5, 0], ['待发货', 2, 1, 5, 1], ['待发货', 3, 3, 2, 3], ['已关闭', 2, 3, 2, 0],
])('%s, pay status %i, %i payments: %i rows by its number, %i in its history', (orderVirtualStatus, orderPayStatus, payments, rows, history) => {
  const sections = materialSections(order({ orderVirtualStatus, orderPayStatus }), Array(payments).fill(payment))
  expect([sections.numbers.length, sections.history.length]).toEqual([rows, history])
})
