/*
 * Times how soon the goods of an order with 450 kinds show once their last answer is in.
 */
import { orderId } from '../../platform/orders/seeds'
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: "From the last answer to the first of an order's 450 goods, slow link",
    aim: 100,
    async take(phone) {
      await phone.page.evaluate(id => window.$openNewSys('/OrderDetails', { id }), orderId(33))
      const link = phone.topInFrame.getByText('共450种商品')
      // The order itself loads at full speed; only the step to its goods is slowed.
      await link.waitFor()
      await phone.slowDown({ link: true })
      return phone.timeUntil('最低零售价', link, 'answer')
    },
  },
]
