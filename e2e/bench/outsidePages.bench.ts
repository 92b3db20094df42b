/*
 * Makes two measures from one template, for the first and the last of 1,000 customers, so drawing
 * the start of the list and finishing it are judged apart.
 */
import { haveThousandCustomers } from './thousandCustomers'
import type { Measure } from './tools'

export const measures = Object.entries({ first: 'A0号诊所', last: 'X49号诊所' }).map(([which, name]): Measure => ({
  what: `From their answer to the ${which} of 1,000 customers to choose from for a price match`,
  aim: 500,
  async take(phone) {
    await haveThousandCustomers(phone.page)
    await phone.slowDown()
    return phone.timeUntil(name, phone.button('买贵就赔'), 'answer')
  },
}))
