/*
 * Times two steps of an after-sales claim: the arrival of 1,000 customers in its first step, and a
 * tick in the dialog with an order's goods. Both prepare at full speed and slow the processor just
 * before timing.
 */
import { orderId } from '../../platform/orders/seeds'
import { haveThousandCustomers } from './thousandCustomers'
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: "From their answer to 1,000 customers in a claim's first step",
    aim: 500,
    async take(phone) {
      await haveThousandCustomers(phone.page)
      await phone.slowDown()
      return phone.timeUntil('A0号诊所', phone.button('破损赔付申请'), 'answer')
    },
  },
  {
    what: "A tick among the 450 lines of a claim's order",
    aim: 100,
    async take(phone) {
      await phone.page.evaluate(id => window._go('OrderAfterSales', { isJump: true, checkOrder: { orderId: id, orderNo: '' } }), orderId(33))
      await phone.button('添加该订单破损商品').tap()
      const ticks = phone.top.getByRole('dialog').getByRole('checkbox')
      // One line is ticked beforehand, so the timed tick takes the count from 1 to 2.
      await ticks.nth(2).check()
      await phone.slowDown()
      return phone.timeUntil('已选中2件商品', ticks.nth(1))
    },
  },
]
