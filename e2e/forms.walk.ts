/*
 * Walks one form from empty to accepted: an empty submit brings an error for each field, the
 * fields are then filled with a phone number left too short, and a corrected number lets the
 * values through. The steps build on one page state, so a value entered early must survive each
 * later submit. The accepted values are read back as JSON from the page's `pre` element.
 */
import { expect } from 'vitest'
import { pickPhoto } from './steps'
import { walk } from './walk'

walk('a form with a field of each kind refuses, says what is wrong at each, and then hands its values over', async ({ phone }) => {
  await phone.login()
  await phone.page.evaluate(() => window._go('TrialFields'))
  const { top } = phone
  const submit = top.getByRole('button', { name: '提交' })
  const messages = top.locator('.van-field__error-message')

  await submit.tap()
  await expect.poll(() => messages.allTextContents()).toEqual([
    '请输入门店', '请输入陪同人数', '请输入联系电话', '请输入金额，最多两位小数', '请输入6位签到密码', '请选择拜访日期', '请选择活动时间',
    '请选择拜访方式', '请选择沟通内容', '请上传门头照片', '请先取得客户同意', '请输入备注',
  ])
  // The rect is measured from the viewport, so a message scrolled off above has a top of zero or
  // less. It is polled because a scroll may take a moment.
  const isInSight = () => messages.first().evaluate(message => message.getBoundingClientRect().top > 0)
  await expect.poll(isInSight).toBe(true)

  await top.getByPlaceholder('门店').fill('康民诊所')
  // The unit must not survive: "2人" goes in and `visitors` comes out as "2".
  await top.getByPlaceholder('陪同人数').fill('2人')
  await top.getByPlaceholder('联系电话').fill('1380000')
  await top.getByPlaceholder('预计金额').fill('88.5')
  await top.getByPlaceholder('签到密码').fill('123456')
  await phone.tapTwice(top.getByPlaceholder('请选择拜访日期'))
  await top.getByRole('dialog').getByText('11', { exact: true }).last().tap()
  await top.getByRole('button', { name: '确认' }).tap()
  await top.getByPlaceholder('请选择活动时间').tap()
  for (const day of ['12', '14']) await top.locator('.van-calendar__day').getByText(day, { exact: true }).first().tap()
  await top.getByRole('button', { name: '确定' }).tap()
  await top.getByRole('radio', { name: '电话' }).tap()
  // Three topics are tapped, but the result holds just `service` and `goods`, so one of the taps
  // must leave no value.
  for (const topic of ['售后', '新品介绍', '对账']) await top.getByRole('checkbox', { name: topic }).tap()
  await pickPhoto(top.getByRole('button', { name: '添加照片' }), 'door.png')
  // The preview has to be there before submitting, as the result needs an http address for the
  // picture.
  await top.getByRole('button', { name: '查看第1张图片' }).waitFor()
  await top.getByRole('checkbox', { name: '客户已同意' }).tap()
  await top.getByPlaceholder('备注').fill('下周带样品再去')

  await submit.tap()
  await expect.poll(() => messages.allTextContents()).toEqual(['请输入正确的联系电话'])
  await top.getByPlaceholder('联系电话').fill('13800000009')
  await submit.tap()
  // `innerText` waits for the element, but the comparison runs once, so the values must be
  // complete when it appears.
  expect(JSON.parse(await top.locator('pre').innerText())).toEqual({
    storeName: '康民诊所',
    visitors: '2',
    phone: '13800000009',
    amount: '88.5',
    pin: '123456',
    visitDate: '2026-05-11',
    period: '2026-05-12 ~ 2026-05-14',
    way: 2,
    topics: ['service', 'goods'],
    pictures: [{ url: expect.stringMatching(/^http/) }],
    agreed: true,
    remark: '下周带样品再去',
  })
})
