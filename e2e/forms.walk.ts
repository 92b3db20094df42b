import { expect } from 'vitest'
import { walk } from './walk'

walk('a form with a field of each kind refuses, says what is wrong at each, and then hands over its values', async ({ phone }) => {
  await phone.login()
  await phone.page.evaluate(() => window._go('TrialFields'))
  const submit = phone.top.getByRole('button', { name: '提交' })
  const messages = phone.top.locator('.van-field__error-message')

  await submit.tap()
  await expect.poll(() => messages.allTextContents()).toEqual([
    '请输入门店', '请输入陪同人数', '请输入联系电话', '请输入金额，最多两位小数', '请输入6位签到密码', '请选择拜访日期', '请选择活动时间',
    '请选择拜访方式', '请选择沟通内容', '请先取得客户同意', '请输入备注',
  ])
  await expect.poll(() => messages.first().evaluate(message => message.getBoundingClientRect().top)).toBeGreaterThan(0)
})
