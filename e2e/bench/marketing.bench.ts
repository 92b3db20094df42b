/*
 * Times "全选" and a single tick in a list of 999 customers for a meeting. openPicker replaces the
 * customers' answer, waits until the screen is at rest and slows the processor last, so the
 * measures can time their tap straight away.
 */
import type { BenchPhone, Measure } from './tools'

const candidates = Array.from({ length: 999 }, (_, at) => ({
  customerId: String(at), customerName: `${at}号诊所`, enable: true, digestionManagerName: '孙丽华', address: '浙江省杭州市西湖区文三路18号',
}))

async function openPicker(phone: BenchPhone) {
  await phone.page.route(/select-customers/, route => route.fulfill({ json: { success: true, code: 0, data: candidates, count: candidates.length } }))
  await phone.page.evaluate(() => window._go('SelectMeetingCustomer', { id: '', type: 'add' }))
  await phone.top.getByText('共 999 家客户').waitFor()
  await phone.page.locator('.layers:not(.moving)').waitFor()
  await phone.slowDown()
}

export const measures: Measure[] = [
  {
    what: '"全选" of 999 customers for a meeting',
    aim: 100,
    async take(phone) {
      await openPicker(phone)
      return phone.timeUntil('已选 999 家', phone.top.getByLabel('全选'))
    },
  },
  {
    what: 'A tick among 999 customers for a meeting',
    aim: 100,
    async take(phone) {
      await openPicker(phone)
      // Chooses all 999 outside the timed part, so the tap that follows takes one away and leaves
      // 998.
      await phone.top.getByLabel('全选').check()
      return phone.timeUntil('已选 998 家', phone.top.getByRole('checkbox').nth(1))
    },
  },
]
