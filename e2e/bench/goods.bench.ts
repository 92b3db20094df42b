/*
 * Times the first opening of goods from the list on the slow link.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'Name and price of goods after the first tap on a card, 2 s after the list came, slow link',
    aim: 1_000,
    async take(phone) {
      await phone.slowDown({ link: true })
      await phone.page.evaluate(() => window._go('Category'))
      const card = phone.top.getByRole('heading', { name: '复方板蓝根颗粒' })
      await card.waitFor()
      // Stands for the user reading the list; what loads meanwhile is not counted.
      await phone.page.waitForTimeout(2_000)
      return phone.timeUntil('¥17.00', card)
    },
  },
]
