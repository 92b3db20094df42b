/*
 * Measures the longest frame of a hard flick through at least 100 cards. They are loaded first, at
 * full speed.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'Longest frame while scrolling 100 zone goods that count down',
    aim: 50,
    async take(phone) {
      await phone.page.evaluate(() => window._go('PrefectureList', { Id: '3500000000000000007' }))
      const cards = phone.top.getByRole('article')
      // Showing the last card makes the list load more, until 100 are there.
      while ((await cards.count()) < 100) await cards.last().evaluate(card => card.scrollIntoView())
      await cards.first().evaluate(card => card.scrollIntoView())
      await phone.slowDown()
      return phone.longestFrameWhileScrolling()
    },
  },
]
