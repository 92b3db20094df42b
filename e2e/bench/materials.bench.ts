/*
 * Times how soon materials appear on the slow link, from the home screen and after a change of
 * class.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'The first materials after the tap on 购买物料, 6 s after coming home, slow link',
    aim: 1_500,
    async take(phone) {
      const entry = phone.top.getByRole('button', { name: '购买物料' })
      await entry.scrollIntoViewIfNeeded()
      await phone.slowDown({ link: true })
      // The 6 s pass on the slow link, so whatever loads ahead does so under the same conditions
      // as the tap.
      await phone.page.waitForTimeout(6_000)
      return phone.timeUntil('门店宣传海报', entry)
    },
  },
  {
    what: 'The materials of another class, slow link',
    aim: 1_000,
    async take(phone) {
      await phone.page.evaluate(() => window._go('MaterialStoreCity'))
      await phone.top.getByRole('heading', { name: '门店宣传海报' }).waitFor()
      // Slowed after the first class has come, which keeps its loading out of the figure.
      await phone.slowDown({ link: true })
      return phone.timeUntil('环保购药袋', phone.top.getByRole('tab', { name: '包装耗材' }))
    },
  },
]
