/*
 * Checks how `decide` moves a request along its posts and what its end does to customers, orders
 * and accounts. The first two tests file requests of their own, while the last one runs through
 * the seeded ones. They work on the real in-memory stores, so they depend on the seeds' names and
 * on a reset before each test.
 */
import { beforeEach, expect, it } from 'vitest'
import { discount } from '../orders/dealerDiscount'
import { amountOf } from '../orders/lines'
import { BuyerType, OrderStatus } from '../orders/order'
import { resetRecords } from '../records'
import { findBill, PaidBy, payBill, PayType } from '../stores/bills'
import { customerNamed } from '../stores/customers'
import { orders } from '../stores/orders'
import { awaiting, fileRequest, holderOf, requests, Status, turnOf } from '../stores/requests'
import { salesmanById, salesmanNamed } from '../stores/salesmen'
import { decide } from './deciding'
import { applicationRowOf, approvalRowOf } from './rows'

// A reset puts new data into `current`, so records must be looked up inside a test; one fetched
// outside would no longer belong to the store.
beforeEach(resetRecords)

it('hands a request from post to post, and only the last pass takes effect', () => {
  const [from, to] = [salesmanNamed('李晓梅'), salesmanNamed('刘洋')]
  const customer = customerNamed('康宁诊所')
  const request = fileRequest('MDZY', from, { customerIds: [customer.id], fromId: from.id, toId: to.id })

  // The second post can't act before the first has passed.
  expect(() => decide(request, holderOf('省区经理'), true)).toThrow()
  decide(request, holderOf('片区经理'), true)
  // After the first pass the request is still pending and the customer has not moved, but the next
  // post now finds it in its list.
  expect([request.status, customer.salesmanId, awaiting(holderOf('省区经理')).includes(request)]).toEqual([Status.pending, from.id, true])
  decide(request, holderOf('省区经理'), true)
  expect([request.status, customer.salesmanId]).toEqual([Status.passed, to.id])
  // Once the last post has passed it, the same person can't reject it afterwards.
  expect(() => decide(request, holderOf('省区经理'), false)).toThrow()
})

it('gives an order back its price when its dealer discount is refused, so that it can be asked for again', () => {
  const order = orders.current.find(({ status, buyerType }) => status === OrderStatus.unpaid && buyerType === BuyerType.customer)!
  const billOf = () => findBill(PayType.order, order.id)!
  // Takes the figures as plain values, so a later comparison isn't fooled by the order being
  // changed in place.
  const standing = () => [order.fee.actualAmount, amountOf(order.lines), order.buyerType, !!order.isApplyDealerDiscount, billOf().amount]
  const atFirst = standing()
  // The unpaid round has to come first: it ends with the order at its old price, ready for a
  // second discount. After the paid round the discount stays.
  for (const isPaidMeanwhile of [false, true]) {
    discount(order)
    const discounted = standing()
    expect(discounted[0]).toBeLessThan(order.beforeDiscount!.fee.actualAmount)
    const request = fileRequest('JXSYH', salesmanNamed('李晓梅'), { orderId: order.id })
    if (isPaidMeanwhile) payBill(billOf(), PaidBy.alipay)
    decide(request, holderOf('片区经理'), false)
    expect(standing()).toEqual(isPaidMeanwhile ? discounted : atFirst)
  }
})

it('has seeds that name what the other stores hold: each can be listed, and passed to its end', () => {
  for (const request of requests.current) {
    expect([approvalRowOf(request).auditStatus, applicationRowOf(request).auditStatus]).toEqual([request.status, request.status])
    // Each pass settles one step, so the loop ends when no post is left to act.
    while (turnOf(request)) decide(request, salesmanById(turnOf(request)!.approverId)!, true)
  }
  expect(customerNamed('云栖诊所').salesmanId).toBe(salesmanNamed('李晓梅').id)
  expect(salesmanNamed('钱志强').closedAt).toBeTruthy()
})
