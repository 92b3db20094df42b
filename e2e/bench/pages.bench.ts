/*
 * Times the example screens: a tap to the next screen, the heap after 100 openings, and scrolling
 * through 5,000 rows. exampleList opens the list and hands back its first customer and a way to
 * open and close him.
 */
import { mb, type BenchPhone, type Measure } from './tools'

export const measures: Measure[] = [
  {
    what: "From a tap to the next screen's first content",
    aim: 100,
    async take(phone) {
      const { customer, openAndClose } = await exampleList(phone)
      // Two rounds go first, so the timed tap does not include what only a first opening costs.
      await openAndClose(2)
      await phone.slowDown()
      return phone.timeUntil('客户详情', customer)
    },
  },
  {
    what: 'Heap growth after 100 screens opened and closed',
    aim: 3_000_000,
    unit: mb,
    tries: 1,
    async take(phone) {
      // Less motion means no waiting for transitions in over 100 rounds.
      await phone.page.emulateMedia({ reducedMotion: 'reduce' })
      const { openAndClose } = await exampleList(phone)
      // Lets what is created once and kept settle before the first reading, so the difference
      // shows growth per opening.
      await openAndClose(5)
      const before = await heapOf(phone)
      await openAndClose(100)
      return (await heapOf(phone)) - before
    },
  },
  {
    what: 'Longest frame while scrolling a list of 5,000 rows',
    aim: 50,
    async take(phone) {
      const data = Array.from({ length: 5_000 }, (_, place) => ({
        id: String(place), name: `康宁诊所（人民路${place + 1}号店）`, kind: '诊所', contact: '王医生', phone: '13900000000', enabled: true,
      }))
      // Has to stand before exampleList opens the screen, which is when the customers are asked
      // for.
      await phone.page.route('**/anonymous/customers*', route => route.fulfill({ json: { success: true, code: 0, data, count: data.length } }))
      await exampleList(phone)
      await phone.slowDown()
      return phone.longestFrameWhileScrolling()
    },
  },
]

async function exampleList({ page, top }: BenchPhone) {
  await page.evaluate(() => window._go('ExampleList'))
  // The text also matches 11号店, 21号店 and so on, hence the first.
  const customer = top.getByText('1号店').first()
  await customer.waitFor()
  return {
    customer,
    async openAndClose(times: number) {
      for (let count = 0; count < times; count++) {
        await customer.tap()
        await top.getByRole('button', { name: '返回' }).tap()
      }
    },
  }
}

async function heapOf({ session }: BenchPhone) {
  // Without a collection the size would include garbage and change from run to run.
  await session.send('HeapProfiler.collectGarbage')
  return (await session.send('Runtime.getHeapUsage')).usedSize
}
