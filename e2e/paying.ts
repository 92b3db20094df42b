import type { FrameLocator, Page } from 'playwright-core'
import type { Phone } from './phone'

/** The tap brings up the payer's page; he does what its button says, and the salesman comes back and says "已支付". */
export async function payAndReturn({ page, frame }: Phone, tap: () => Promise<void>, outcome = '确认付款', app: Page | FrameLocator = frame) {
  const [payer] = await Promise.all([page.context().waitForEvent('page'), tap()])
  await payer.getByRole('button', { name: outcome }).click()
  await payer.getByText('请返回应用').waitFor()
  await payer.close()
  // A browser without a window tells no page that it is in front again.
  await app.locator('body').evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await app.getByRole('button', { name: '已支付' }).tap()
}

/** The whole sum, at the cashier that is open. */
export async function payByAlipay(phone: Phone, outcome?: string) {
  await phone.topInFrame.getByLabel('支付宝支付').check()
  await payAndReturn(phone, () => phone.button('立即支付', phone.topInFrame).tap(), outcome)
}
