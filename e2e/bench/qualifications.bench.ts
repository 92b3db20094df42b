/*
 * Times a tap on one variety when 1,000 are loaded and 200 chosen. Most of the code brings the
 * screen into that state before the processor is slowed.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'From a tap on a variety to its count, with 1,000 loaded and 200 chosen',
    aim: 100,
    async take(phone) {
      const { page, top } = phone
      const datas = Array.from({ length: 1_000 }, (_, place) => ({
        id: String(place), name: `板蓝根颗粒${place}`, specifications: '10g×20袋', expiryDate: '2028-05-31', price: 12,
      }))
      await page.route('**/lazy-loading/infos*', route => route.fulfill({ json: { success: true, code: 0, data: { datas, hasNext: false, offset: 1_000 } } }))
      await page.evaluate(() => window._go('AddCampCommodity', { customerId: '1', customerName: '康宁诊所' }))
      const ticks = top.locator('input[type=checkbox]')
      // One answer holds all 1,000, but the rows are drawn by and by: scrolling to the last one
      // calls up more until the count is reached.
      while ((await ticks.count()) < datas.length) await ticks.last().evaluate(tick => tick.scrollIntoView())
      // Clicked within the page in one go, as 200 separate taps would take long.
      await ticks.evaluateAll(all => all.slice(0, 200).forEach(tick => (tick as HTMLElement).click()))
      await ticks.nth(100).scrollIntoViewIfNeeded()
      await phone.slowDown()
      // Place 100 is among the 200 chosen, so the tap removes it and leaves 199.
      return phone.timeUntil('已选中品种数（199）', ticks.nth(100))
    },
  },
]
