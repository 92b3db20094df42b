/*
 * Times the choice of sales districts among 3,000: their first appearance, and a tap until the
 * count shows it. openDistricts delays the answer and opens the screen.
 */
import type { BenchPhone, Measure } from './tools'

/**
 * 280 cities with 9 districts and 60 with 8 make 2,520 + 480 = 3,000.
 */
const cities = Array.from({ length: 340 }, (_, city) => ({
  province: '浙江省',
  city: `第${city}市`,
  list: Array.from({ length: city < 280 ? 9 : 8 }, (_, at) => ({ areaId: `${city}-${at}`, areaFullName: `${city}之${at}区`, isSelected: false })),
}))

/** The answer comes once the page stands. */
async function openDistricts({ page }: BenchPhone) {
  await page.route(/exclusiveregionalarea-capsule/, async route => {
    await page.waitForTimeout(1_000)
    await route.fulfill({ json: { success: true, code: 0, data: cities } })
  })
  await page.evaluate(() => window._go('ChooseSpecializeSalesArea', { customerIds: ['1'], commodityIds: ['1'], queryType: 1 }))
}

export const measures: Measure[] = [
  {
    what: 'From their answer to the first of 340 cities with 3,000 districts',
    aim: 300,
    async take(phone) {
      await phone.slowDown()
      // Opening is passed as a function, so timeUntil is the one to start it and can watch for the
      // answer.
      return phone.timeUntil('0之0区', () => openDistricts(phone), 'answer')
    },
  },
  {
    what: 'A tap among 3,000 districts until the count shows it',
    aim: 100,
    async take(phone) {
      await openDistricts(phone)
      // The first choice is made unslowed; the timed one then takes the count from 1 to 2.
      await phone.button('0之0区').tap()
      await phone.slowDown()
      return phone.timeUntil('已选择：2个区县', phone.button('0之4区'))
    },
  },
]
