/*
 * Times the opening of the area picker over 3,300 districts, with the areas of each level made up
 * by areasOf.
 */
import type { Measure } from './tools'

/** 33 provinces of 10 cities, each with 10 districts. */
function areasOf(level: number) {
  // Level 1 gives 33 areas, level 2 gives 330 and level 3 gives 3,300.
  return Array.from({ length: 33 * 10 ** (level - 1) }, (_, at) => {
    // Splits the running number into places: at level 3, 1234 becomes 12, 3 and 4, that is 第13省,
    // 第4市 and 第5区.
    const places = [Math.floor(at / 10 ** (level - 1)), Math.floor(at / 10 ** (level - 2)) % 10, at % 10].slice(0, level)
    const [province, city, county] = places.map((place, depth) => `第${place + 1}${'省市区'[depth]}`)
    // Adding 11 keeps each place at two digits, so codes of one level have one length: 12, 3, 4
    // gives 10231415.
    const areaCode = `10${places.map(place => place + 11).join('')}`
    return { id: areaCode, areaCode, province, city, county }
  })
}

export const measures: Measure[] = [
  {
    what: 'Opening the picker over 3,300 areas',
    aim: 100,
    async take(phone) {
      const { page, top } = phone
      await page.route('**/areas/list*', route => {
        const data = areasOf(Number(new URL(route.request().url()).searchParams.get('level')))
        return route.fulfill({ json: { success: true, code: 0, data } })
      })
      await page.evaluate(() => window._go('ReginsMoreRoom', { step: 'TwoStep', id: '8200000000000000001' }))
      await top.getByText('中医类诊疗科目').waitFor()
      // Lets the requests under way finish, so they do not run into the timed tap.
      await page.waitForLoadState('networkidle')
      await phone.slowDown()
      return phone.timeUntil('第1区', top.getByRole('button', { name: '收货地址' }))
    },
  },
]
