/*
 * Checks what placing, cancelling and paying an order change elsewhere: the customer's last order
 * time and the invoice status. The orders go through the same addOrder, closeOrder and payBill
 * that the stores export.
 */
import { beforeEach, expect, it } from 'vitest'
import { lastOrderTimeOf } from '../customers/purchases'
import { lineOf } from '../orders/lines'
import { resetRecords } from '../records'
import { findBill, PaidBy, payBill, PayType } from './bills'
import { customerNamed } from './customers'
import { goodsNamed } from './goods'
import { ApplyStatus } from './invoices'
import { addOrder, closeOrder } from './orders'

// The tests add orders to shared records, so each has to start from fresh ones.
beforeEach(resetRecords)

const place = (name: string, invoiceType: number) => {
  const { id: customerId, salesmanId } = customerNamed(name)
  return addOrder({ customerId, salesmanId, invoiceType, lines: [lineOf(goodsNamed('感冒灵颗粒'), 10)] })
}

it("is its customer's last order until it is cancelled", () => {
  const customer = customerNamed('济世堂药店')
  const before = lastOrderTimeOf(customer)
  const order = place(customer.name, 0)
  expect([before, lastOrderTimeOf(customer)]).toEqual([customer.earlierOrderTime, order.createTime])
  closeOrder(order)
  expect(lastOrderTimeOf(customer)).toBe(before)
})

it('has the invoice that was chosen with it made out once it is paid, and no other', () => {
  const status = [0, 1, 2].map(invoiceType => {
    const order = place('康宁诊所', invoiceType)
    // Read before the payment, because settling changes this same order object.
    const atFirst = order.invoiceApplyStatus
    payBill(findBill(PayType.order, order.id)!, PaidBy.weChat)
    return [atFirst, order.invoiceApplyStatus]
  })
  const { none, pending } = ApplyStatus
  // Type 0 means that no invoice was chosen, so only types 1 and 2 move on to pending.
  expect(status).toEqual([[none, none], [none, pending], [none, pending]])
})
