/*
 * Walks through the message list: paging, read marks, failed connections and a change of user on
 * one phone. openMessages jumps to the list through the page's own _go, mostly after a login.
 * Faults on LIST decide whether messages can come from the server, so a walk can tell stored ones
 * from fresh ones.
 */
import { expect } from 'vitest'
import { walk, type Phone } from './walk'

const LIST = '/query/system/system-messages-person/salesman-message-page-list'

const openMessages = ({ page }: Phone) => page.evaluate(() => window._go('Msg'))

walk('25 messages come in pages, and one that was opened is still read after a reload and a refresh', async ({ phone }) => {
  const { page, top } = phone
  const cards = top.getByRole('article')
  await phone.login()
  await openMessages(phone)
  await top.getByRole('tab', { name: '服务消息 (25)' }).waitFor()

  // A locator is looked up anew at each use, so this one still works after the reload.
  const first = cards.first()
  await first.getByRole('button').tap()
  await top.getByText('订单编号').waitFor()
  await top.getByRole('button', { name: '返回' }).tap()
  await first.getByLabel('未读').waitFor({ state: 'detached' })
  // Each round brings the last card into view, which makes the next page load, until the end is
  // announced.
  await expect.poll(async () => {
    await cards.last().scrollIntoViewIfNeeded()
    return top.getByText('没有更多消息啦~').count()
  }).toBe(1)
  expect(await cards.count()).toBe(25)

  await page.reload()
  await openMessages(phone)
  await first.waitFor()
  await phone.pullDown()
  await page.getByText('刷新成功').waitFor()
  await top.getByRole('tab', { name: '服务消息 (25)' }).waitFor()
  // The second card must still be unread, or a refresh that marks everything as read would pass.
  expect([await first.getByLabel('未读').count(), await cards.nth(1).getByLabel('未读').count()]).toEqual([0, 1])
})

walk('without a connection the stored messages stay, and a phone without any offers to try again', async ({ phone, platform }) => {
  const { page, top } = phone
  // One failure is for the login and one for opening the list, so the retry is the first to
  // succeed.
  await platform.fault({ path: LIST, status: 500, times: 2 })
  await phone.login()
  await top.getByText('暂时收不到新消息').waitFor()
  await openMessages(phone)
  await top.getByRole('button', { name: '点击重试' }).tap()
  await top.getByRole('tab', { name: '服务消息 (25)' }).waitFor()

  await platform.fault({ path: LIST, status: 500 })
  await phone.pullDown()
  await page.getByText('连接失败，请检查你的网络设置。').waitFor()
  await top.getByRole('article').first().waitFor()
  expect(await page.getByText('刷新成功').count()).toBe(0)

  // A list that doesn't fill the screen is always at its end.
  await top.getByRole('tab', { name: '政策消息' }).tap()
  await platform.fault({ path: LIST, status: 500, times: 1_000 })
  const before = (await platform.requests(LIST)).length
  await phone.pullDown()
  // Leaves time for a short list to ask again and again while all its requests fail; one request
  // is allowed.
  await page.waitForTimeout(500)
  expect((await platform.requests(LIST)).length - before).toBe(1)
  expect(await page.getByText('刷新成功').count()).toBe(0)
})

walk('the next user sees his own messages, and the first one finds his as he left them', async ({ phone, platform }) => {
  const { page, top } = phone
  const luckyDraw = phone.card('开单抽好礼')
  // The 401 on the list ends the session after a reload, and the caller must log in next.
  const loseSession = async () => {
    await platform.fault({ path: LIST, status: 401 })
    await page.reload()
    await openMessages(phone)
  }
  await phone.login()
  await openMessages(phone)
  await luckyDraw.getByRole('button').tap()
  await top.frameLocator('iframe').getByRole('heading', { name: '开单抽好礼' }).waitFor()

  await loseSession()
  await phone.login('13800000003')
  await openMessages(phone)
  await top.getByRole('tab', { name: '服务消息 (2)' }).waitFor()
  expect(await top.getByRole('article').count()).toBe(2)

  await loseSession()
  await phone.login()
  // With the server failing, the card and its read mark can only come from what the phone stored
  // for this user.
  await platform.fault({ path: LIST, status: 500 })
  await openMessages(phone)
  await luckyDraw.waitFor()
  expect(await luckyDraw.getByLabel('未读').count()).toBe(0)
})
