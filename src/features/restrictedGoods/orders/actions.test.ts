/*
 * Pins the row of button labels an intention order gets for its status, invoice type and receipt
 * fields.
 */
import { expect, it } from 'vitest'
import { actionsOf } from './actions'
import type { IntentionOrder } from './records'

it.each<[number, Partial<IntentionOrder>, string]>([
  [1, { isUploadReturnReceipt: true }, '取消报单'],
  [2, {}, '申请开票'],
  [2, { isUploadReturnReceipt: true, returnReceiptStatus: null }, '申请开票 上传回执单'],
  [2, { returnReceiptStatus: 3 }, '申请开票 修改回执单'],
  [3, { invoiceType: 2, returnReceiptStatus: 1 }, '查看物流 查看发票 回执单审核中'],
  [4, { returnReceiptStatus: 2, isUploadReturnReceipt: true }, '查看物流 申请开票 查看回执单'],
  [5, { returnReceiptStatus: 2 }, ''],
  [9, {}, ''],
])('an order at %i with %j offers: %s', (specialDrugsOrderStatus, more, labels) => {
  // `more` is spread last, so a case can replace the default `invoiceType` of 0, as the one at
  // status 3 does.
  const order = { specialDrugsOrderStatus, invoiceType: 0, ...more } as IntentionOrder
  expect(actionsOf(order).map(({ label }) => label).join(' ')).toBe(labels)
})
