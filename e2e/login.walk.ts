import { expect } from 'vitest'
import { walk } from './walk'

walk('a login leads home, and a reload stays there', async ({ phone, platform }) => {
  await phone.login()
  await phone.top.getByText('首页').waitFor()

  await phone.page.reload()
  await phone.top.getByText('首页').waitFor()
  const [login] = await platform.requests('/query/person/login/salesman-password-login')
  expect(login?.query).toMatchObject({ phone: '13800000001' })
})
