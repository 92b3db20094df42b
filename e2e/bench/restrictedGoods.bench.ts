/*
 * Times a tick among 200 special preparations until the total follows.
 */
import { customerId } from '../../platform/stores/customers'
import type { Measure } from './tools'

const KINDS = 200

export const measures: Measure[] = [
  {
    what: `From a tick among ${KINDS} special preparations to its new total`,
    aim: 100,
    async take(phone) {
      const { page, top } = phone
      await page.route('**/psychiatric-anesthesia-commodities*', async route => {
        // Takes the platform's own answer and repeats its first row 200 times, so the rows keep
        // their real fields. Each gets its own id and a count of 2.
        const json = (await (await route.fetch()).json()) as { data: object[] }
        json.data = Array.from({ length: KINDS }, (_, place) => ({ ...json.data[0], id: String(place), buyCount: 2 }))
        await route.fulfill({ json })
      })
      await page.evaluate(customerId => window._go('JmProductList', { customerId }), customerId(1))
      await top.getByText(`结算(${KINDS * 2})`).waitFor()
      await page.locator('.layers:not(.moving)').waitFor()
      await phone.slowDown()
      // The boxes start ticked with 200 x 2 = 400 in total; clearing the first leaves 398.
      return phone.timeUntil(`结算(${(KINDS - 1) * 2})`, top.getByRole('article').getByRole('checkbox').first())
    },
  },
]
