import { haveThousandCustomers } from './thousandCustomers'
import type { Measure } from './tools'

export const measures: Measure[] = [
  {
    what: 'From their answer to 1,000 customers to choose from for a price match',
    aim: 500,
    async take(phone) {
      await haveThousandCustomers(phone.page)
      await phone.slowDown()
      return phone.timeUntil('A0号诊所', phone.button('买贵就赔'), 'answer')
    },
  },
]
