/*
 * Times the checklist for a new group with 1,000 customers: how soon the first and the last of
 * them appear, and how fast a tick shows. beforeChecklist replaces the customers' answer and stops
 * one tap short of the checklist.
 */
import type { BenchPhone, Measure } from './tools'

/** At the groups' home, with a thousand customers to choose from. */
async function beforeChecklist(phone: BenchPhone) {
  // 20 letters with 50 customers each make the 1,000, from 药店A0号 to 药店Y49号.
  const customerList = [...'ABCDFGHJKLMNPQRSTWXY'].map(pinYinTitle => ({
    pinYinTitle,
    customerInfoPinYinOutList: Array.from({ length: 50 }, (_, place) => ({
      id: pinYinTitle + place, customerName: `药店${pinYinTitle}${place}号`, contact: '王志明', phone: '13900000000', address: '浙江省杭州市西湖区文三路18号', isEnable: true,
    })),
  }))
  await phone.page.route('**/control-group-customercontrolpinyin*', route => route.fulfill({ json: { success: true, code: 0, data: { customerList } } }))
  await phone.page.evaluate(() => window._go('NoControlList'))
  await phone.top.getByText('文三路诊所组').waitFor()
}

export const measures: Measure[] = [
  ...Object.entries({ first: '药店A9号', last: '药店Y49号' }).map(([which, name]): Measure => ({
    what: `From their answer until the ${which} of 1,000 customers stand in the checklist`,
    aim: 500,
    async take(phone) {
      await beforeChecklist(phone)
      await phone.slowDown()
      return phone.timeUntil(name, phone.button('创建群组'), 'answer')
    },
  })),
  {
    what: 'A tick among 1,000 customers',
    aim: 100,
    async take(phone) {
      await beforeChecklist(phone)
      await phone.button('创建群组').tap()
      // Attached is enough: the last customer only has to be in the document, which shows that the
      // whole list is there.
      await phone.top.getByText('药店Y49号').waitFor({ state: 'attached' })
      // Ticked before the clock starts, so the timed tick brings the count to 2. The 号 in the name
      // keeps A2 from matching A20 as well.
      await phone.top.getByRole('checkbox', { name: '药店A0号' }).tap()
      await phone.slowDown()
      return phone.timeUntil('已选择：2个客户', phone.top.getByRole('checkbox', { name: '药店A2号' }))
    },
  },
]
