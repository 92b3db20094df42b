import { customerId } from '../../platform/stores/customers'
import type { BenchPhone, Measure } from './tools'

const KINDS = 450

export const measures: Measure[] = [
  {
    what: `From a tick in a cart of ${KINDS} kinds to its new total`,
    aim: 100,
    async take(phone) {
      await fullCart(phone)
      await phone.slowDown()
      return phone.timeUntil(`结算(${(KINDS - 1) * 20})`, phone.top.getByRole('article').getByRole('checkbox').first())
    },
  },
  {
    what: `Longest frame while scrolling a cart of ${KINDS} kinds`,
    aim: 50,
    async take(phone) {
      await fullCart(phone)
      await phone.slowDown()
      return phone.longestFrameWhileScrolling()
    },
  },
]

interface Group {
  activityInfos: { commodityInfos: object[] }[]
}

/** The platform has fewer goods than a cart holds: each of a small cart's two lines stands in it many times. */
async function fullCart({ page, top }: BenchPhone) {
  await page.route('**/salesman-info*', async route => {
    const json = (await (await route.fetch()).json()) as { data: Group[] }
    json.data.forEach(({ activityInfos: [entry] }, group) => {
      entry!.commodityInfos = Array.from({ length: KINDS / 2 }, (_, place) => ({ ...entry!.commodityInfos[0], commodityId: `${group}-${place}`, buyCount: 20 }))
    })
    await route.fulfill({ json })
  })
  await page.evaluate(customerId => window._go('Cart', { customerId }), customerId(9))
  await top.getByText(`结算(${KINDS * 20})`).waitFor()
  await page.locator('.layers:not(.moving)').waitFor()
}
