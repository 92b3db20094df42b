/*
 * Times how fast the total of a bill with 999 lines follows a typed digit.
 */
import { orderId } from '../../platform/orders/seeds'
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'From a digit typed in a bill of 999 lines to the new total',
    aim: 50,
    async take(phone) {
      const order = { mode: 'edit', applyType: 'outboundBillAndInvoice', orderId: orderId(33), orderNo: 'DD33' }
      await phone.page.evaluate(order => window.$openNewSys('/reprintOutboundBillForm', order), order)
      const price = phone.topInFrame.getByLabel('补打单价').first()
      // The typed 0 turns 100 into 1,000. With an old price of 30, for example, the total has to
      // read 1,000 - 30 + 5 = 975.00.
      const old = Number(await price.inputValue())
      await price.fill('100')
      await phone.slowDown()
      // One box, and the service charge of 5.
      return phone.timeUntil(`合计：¥${(1_000 - old + 5).toFixed(2)}`, () => price.press('0'))
    },
  },
]
