/*
 * Times two steps around the prepaid account: opening it from home, and opening the calendar from
 * its filter.
 */
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'From the tap at home to the balance of the prepaid account',
    aim: 1_000,
    async take(phone) {
      const entry = phone.top.getByRole('button', { name: '账户余额' })
      // The button has to be there before the slowdown, or the loading of home would be slowed
      // too.
      await entry.waitFor()
      await phone.slowDown()
      return phone.timeUntil('账户余额（元）', entry)
    },
  },
  {
    what: 'From the tap on the days of its filter to the calendar of 90 years',
    aim: 300,
    async take(phone) {
      await phone.top.getByRole('button', { name: '账户余额' }).tap()
      await phone.topInFrame.getByRole('button', { name: '筛选' }).tap()
      await phone.slowDown()
      return phone.timeUntil('日期选择', phone.topInFrame.getByRole('button', { name: '选择日期' }))
    },
  },
]
