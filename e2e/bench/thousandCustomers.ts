import type { Page } from 'playwright-core'

const thousand = [...'ABCDEFGHJKLMNPQRSTWX'].map(pinYinTitle => ({
  pinYinTitle,
  myCustomerInfoPinYinOutList: Array.from({ length: 50 }, (_, at) => ({
    customerId: pinYinTitle + at, customerName: `${pinYinTitle}${at}号诊所`, contact: '王志明', phone: '13900000000', areaName: '浙江省杭州市西湖区',
  })),
}))

/** Lets the salesman have 1,000 customers by their initials. The first is "A0号诊所". */
export const haveThousandCustomers = (page: Page) =>
  page.route(/get-my-customer-pinyin/, route => route.fulfill({ json: { success: true, code: 0, data: thousand } }))
