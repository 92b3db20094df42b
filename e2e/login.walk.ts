/*
 * Covers the ways into a session: password, SMS code, a forgotten password, an initial one, and
 * registration. A login takes two requests, first the credentials, then an upgrade of the token,
 * and only the token from the second is stored. The walks cut in between these steps or fail them,
 * and then look at localStorage and at what the platform received. Once a password has been
 * changed, a fresh login proves which one counts.
 */
import { expect } from 'vitest'
import { typeInVain } from './steps'
import { walk, type Phone } from './walk'

const PASSWORD_LOGIN = '/query/person/login/salesman-password-login'
const UPGRADE = '/query/person/login/salesman-upgrade-token'

/**
 * The match is exact because 验证码登录 contains the same two characters.
 */
const tapLogin = ({ top }: Phone) => top.getByRole('button', { name: '登录', exact: true }).tap()
const storedToken = ({ page }: Phone) => page.evaluate(() => localStorage.getItem('Access-Token'))

walk('only who agrees can log in; the session has a token of its own and outlives a reload', async ({ phone, platform }) => {
  await phone.top.getByLabel('手机号').fill('13800000001')
  await phone.top.getByLabel('登录密码').fill('abc12345')
  await tapLogin(phone)
  await phone.page.getByText('必须同意“用户协议及隐私政策”方可继续使用').waitFor()
  // Consent is checked before anything leaves the phone.
  expect(await platform.requests(PASSWORD_LOGIN)).toEqual([])

  await phone.loginByForm()
  const [upgrade] = await platform.requests(UPGRADE)
  expect(upgrade?.headers.authorization).toMatch(/^Bearer ./)
  // The upgrade is authorised with the token of the first step. The stored one has to differ from
  // it, or the exchange was skipped.
  expect(upgrade?.headers.authorization).not.toBe(`Bearer ${await storedToken(phone)}`)

  await phone.page.reload()
  await phone.atHome()
})

walk('a login that is cut off or refused half way leaves nothing behind but what was typed', async ({ phone, platform }) => {
  // The two faults are used up in order: the first upgrade is slow, the second is refused, and the
  // third, at the end of the walk, goes through.
  await platform.fault({ path: UPGRADE, delay: 3_000 }, { path: UPGRADE, code: 10001, msg: '账号已停用' })
  await phone.top.getByLabel('手机号').fill('13800000002')
  await phone.top.getByLabel('登录密码').fill('abc12345')
  await phone.top.getByLabel('已同意').check()
  await tapLogin(phone)
  // The reload has to fall between the two steps, so it waits until the upgrade is on its way.
  await expect.poll(() => platform.requests(UPGRADE)).toHaveLength(1)
  await phone.page.reload()

  await phone.top.getByLabel('手机号').fill('13800000002')
  await phone.top.getByLabel('登录密码').fill('abc12345')
  await phone.top.getByLabel('已同意').check()
  await tapLogin(phone)
  await phone.page.getByText('账号已停用').waitFor()
  expect(await storedToken(phone)).toBeNull()

  // Nothing is filled in again: after a refusal the form keeps number, password and consent. After
  // the reload above it had to be filled anew.
  await tapLogin(phone)
  await phone.atHome()
})

walk('a code from an SMS logs in too; a wrong one is marked until it is changed', async ({ phone, platform }) => {
  const code = phone.top.getByLabel('验证码')
  await phone.top.getByRole('button', { name: '验证码登录' }).tap()
  await phone.top.getByLabel('手机号').fill('13800000003')
  await phone.top.getByRole('button', { name: '发送验证码' }).tap()
  // The countdown shows that the sending was accepted, so the request can be read without polling.
  await phone.top.getByText('重新获取 59 s').waitFor()
  const [sent] = await platform.requests('/query/person/login/send-smsverify')
  expect(sent?.query).toEqual({ phone: '13800000003', enumUser: '2', institutionId: '10000' })

  await phone.top.getByLabel('已同意').check()
  await code.fill('000000')
  await tapLogin(phone)
  await phone.top.locator('[aria-invalid=true]').waitFor()
  await code.fill('123456')
  // The mark goes with the first change, before the server has judged the new code.
  expect(await code.getAttribute('aria-invalid')).toBe('false')
  await code.press('Enter')
  await phone.atHome()
})

walk('who has forgotten his password sets a new one, and the old one is worth nothing', async ({ phone }) => {
  const { page, top } = phone
  await top.getByRole('button', { name: '忘记密码?' }).tap()
  // Both screens have a field 手机号, so typing must wait until the right one is there.
  await page.locator('[data-screen=UpdatePassword]').waitFor()
  await top.getByLabel('手机号').fill('13800000004')
  await top.getByRole('button', { name: '发送验证码' }).tap()
  await top.getByText('重新获取 59 s').waitFor()
  await top.getByLabel('验证码').fill('123456')

  const sendTwice = async (password: string) => {
    await top.getByLabel('登录密码').fill(password)
    await top.getByLabel('确认密码').fill(password)
    await top.getByRole('button', { name: '确认' }).tap()
  }
  // Eight characters are long enough; it is the underscore that the rule of digits and letters
  // refuses.
  await sendTwice('abc_1234')
  await page.getByText('请输入8-16位数字或字母组成的密码').waitFor()
  await sendTwice('NewPass1')
  await page.getByText('密码修改成功！').waitFor()
  await page.locator('[data-screen=UpdatePassword]').waitFor({ state: 'detached' })

  await top.getByLabel('手机号').fill('13800000004')
  await top.getByLabel('登录密码').fill('abc12345')
  await top.getByLabel('已同意').check()
  await tapLogin(phone)
  await page.getByText('账号或密码错误').waitFor()
  await phone.loginByForm('13800000004', 'NewPass1')
})

walk('who still has his initial password is asked for one of his own, until he has set it', async ({ phone, platform }) => {
  const { page } = phone
  await phone.loginByForm('13800000009')
  const dialog = page.getByRole('dialog', { name: '检测到您还未设置登录密码' })
  await dialog.getByLabel('登录密码').fill('NewPass1')
  await dialog.getByLabel('确认密码').fill('NewPass1')

  // The 502 leaves open whether the password was changed. The dialog must stay, the session must
  // survive, and a second attempt has to be possible.
  await platform.fault({ path: '/usecase/person/salesman/salesman-change-password', status: 502 })
  await dialog.getByRole('button', { name: '确认' }).tap()
  await page.getByText('连接失败，可能已经提交，请先确认结果').waitFor()
  expect(await storedToken(phone)).not.toBeNull()
  await dialog.getByRole('button', { name: '确认' }).tap()
  await dialog.waitFor({ state: 'detached' })

  // Emptying the storage ends the session on this phone, so the login that follows rests on the
  // new password alone.
  await page.evaluate(() => localStorage.clear())
  await page.reload()
  await phone.loginByForm('13800000009', 'NewPass1')
  expect(await page.evaluate(() => localStorage.getItem('IsResetPassword'))).toBe('1')
})

walk('a new employee registers himself and logs in; a phone that is known is refused', async ({ phone, platform }) => {
  const { page, top } = phone
  await page.evaluate(() => window._go('Register'))
  await page.locator('[data-screen=Register]').waitFor()
  await top.getByLabel('手机号').fill('13800000001')
  await top.getByLabel('验证码').fill('123456')
  // Registration takes a blank and a Chinese character here, unlike the change of a password
  // above. The login at the end shows that the password was stored exactly as typed.
  await top.getByLabel('登录密码').fill('新 pass!')
  await top.getByLabel('确认密码').fill('新 pass!')
  await top.getByLabel('用户名').fill('马玉兰')
  await top.getByRole('button', { name: '注册' }).tap()
  await page.getByText('该手机号已注册').waitFor()

  // The account has the password that was sent.
  await top.getByLabel('手机号').fill('13900000001')
  // The delay keeps the request open long enough to try typing into the password while it is under
  // way.
  await platform.fault({ path: '/api_employeefield/Employee/AddEmployee', delay: 1_500 })
  await top.getByRole('button', { name: '注册' }).tap()
  await typeInVain(top.getByLabel('登录密码'))
  await page.locator('[data-screen=Register]').waitFor({ state: 'detached' })
  await phone.loginByForm('13900000001', '新 pass!')
})
