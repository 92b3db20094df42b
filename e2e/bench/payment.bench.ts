/*
 * Times how soon the cashier shows the amount due when an unpaid order is paid again.
 */
import { orderId } from '../../platform/orders/seeds'
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'From the tap that opens the cashier to the amount due',
    aim: 1_000,
    async take(phone) {
      await phone.page.evaluate(OrderId => window._go('PayFail', { OrderId }), orderId(11))
      const payAgain = phone.top.getByRole('button', { name: '重新支付' })
      // The slowdown begins only once the button stands.
      await payAgain.waitFor()
      await phone.slowDown()
      return phone.timeUntil('应付金额', payAgain)
    },
  },
]
