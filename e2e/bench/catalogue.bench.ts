/*
 * Times how soon goods appear on the slow link, once from the home screen and once after a change
 * of category.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'The first goods after the tap on 商品列表, 6 s after coming home, slow link',
    aim: 1_500,
    async take(phone) {
      const entry = phone.top.getByRole('button', { name: '商品列表' })
      await entry.scrollIntoViewIfNeeded()
      await phone.slowDown({ link: true })
      // Part of the scenario, and already on the slow link: whatever the app loads ahead has these
      // 6 s to arrive.
      await phone.page.waitForTimeout(6_000)
      return phone.timeUntil('感冒灵颗粒', entry)
    },
  },
  {
    what: 'The goods of another category, slow link',
    aim: 1_000,
    async take(phone) {
      await phone.page.evaluate(() => window._go('Category'))
      await phone.top.getByRole('heading', { name: '感冒灵颗粒' }).waitFor()
      // Slowed only once the first category stands, so its loading does not compete with the
      // second.
      await phone.slowDown({ link: true })
      return phone.timeUntil('奥美拉唑', phone.top.getByRole('tab', { name: '肠胃消化' }))
    },
  },
]
