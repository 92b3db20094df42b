/*
 * Checks how a login begins, lapses and ends, and how requests are sent while it holds. The walks
 * bring a state about by writing to `localStorage`, by injecting 401 answers or by acting in a
 * second tab, and then look at the screen, the storage left over and the requests received.
 * Several call the app's own functions on `window`, such as `getAction`, `postAction` and `_go`,
 * to reach a case without tapping there.
 */
import { expect } from 'vitest'
import { recordingShell } from '../src/shell/recording'
import { answerTrials } from './trial/answers'
import { phoneOf } from './phone'
import { walk } from './walk'

const LOG = '/api/log-record/add-burial-log'

walk('a login lasts a day; the next one shares the line with nothing', async ({ phone }) => {
  await phone.login()
  await phone.page.reload()
  expect(await phone.page.evaluate(() => window.filesAhead)).toBeDefined()
  // Overwriting the stored expiry ends the login at the next load, with no need to wait a day.
  await phone.page.evaluate(() => localStorage.setItem('Access-Token_expire', '1700000000'))
  await phone.page.reload()
  await phone.page.locator('[data-screen=Login]').waitFor()
  expect(await phone.page.evaluate(() => window.filesAhead)).toBeUndefined()
  // Lists the keys that are still stored, so a failure names the one that was left behind.
  expect(await phone.page.evaluate(() => ['UserId', 'setSalesmanID', 'Division-Id'].filter(key => key in localStorage))).toEqual([])
})

walk('a login that runs out while the app is open says so, in either application', async ({ phone }) => {
  const { page, top } = phone
  // The two entries end in differently worded messages. Each round logs in again because the one
  // before ended on the login screen.
  for (const [entry, words] of [['消息', '当前账号登录已过期，请重新登录'], ['待付款', '登录过期,请重新登录']]) {
    await phone.login()
    await page.reload()
    await top.getByRole('button', { name: '待付款' }).first().waitFor()
    // Requests from loading must be through first, so that the tap, and not a late answer, is what
    // meets the expired login.
    await page.waitForLoadState('networkidle')
    await page.evaluate(() => localStorage.setItem('Access-Token_expire', '1700000000'))
    await top.getByRole('button', { name: entry }).first().tap()
    // Both waits start together, since the message may be gone by the time the login screen has
    // been seen.
    await Promise.all([page.getByText(words!).waitFor(), page.locator('[data-screen=Login]').waitFor()])
  }
})

walk('a login holds in both applications also where the storage is full', async ({ phone }) => {
  const { page, top, topInFrame } = phone
  await page.evaluate(() => {
    // Fills the storage from large pieces to small: up to eight of 4,194,304 characters, then of
    // half that, down to single characters. A refused piece ends just its own size, so the gaps
    // are filled by the next ones. Names differ by size and part, so no piece overwrites another.
    for (let size = 2 ** 22; size; size >>= 1) {
      try {
        for (let part = 1; part < 9; part++) localStorage.setItem(`photo${size}-${part}`, '0'.repeat(size))
      } catch {
        // Smaller ones may still fit.
      }
    }
  })
  await phone.login()
  await top.getByRole('button', { name: '待付款' }).first().tap()
  await topInFrame.getByRole('article').first().waitFor()
})

walk('a tab follows the logout and the login in another one', async ({ phone }) => {
  await phone.login()
  // A page of the same context shares its storage with the first one, as two tabs of a browser do.
  const other = phoneOf(await phone.page.context().newPage())
  await other.page.goto('/')
  await other.top.getByRole('button', { name: '退出登录' }).tap()
  await other.page.getByRole('button', { name: /^确[认定]$/ }).tap()
  await phone.page.locator('[data-screen=Login]').waitFor()
  await other.login('13800000003')
  await phone.top.getByText('省区经理').waitFor()
})

walk('a lost session says so, closes all pages, outside ones too, and remembers who was there', async ({ phone, platform }) => {
  await phone.page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await phone.page.reload()
  await phone.login()
  await phone.button('中药颗粒').tap()
  const frames = () => phone.page.evaluate(() => window.phoneShell!.frames())
  await expect.poll(frames).toHaveLength(1)
  await answerTrials(phone.page)
  await phone.page.evaluate(() => window._go('TrialPage', { id: 1 }))
  await phone.top.getByText('记录 1').waitFor()
  // Two requests fail at once, so the logout is set off twice, yet it must end with one login
  // screen.
  await platform.fault({ path: '/query/order/list', status: 401 }, { path: '/query/order/count', status: 401 })
  // `void` makes the callback return nothing, so `evaluate` does not wait for requests whose
  // promises may fail or stay open.
  await phone.page.evaluate(() => void Promise.all([window.getAction('/query/order/list'), window.getAction('/query/order/count')]))
  await phone.page.getByText('当前账号登录已过期，请重新登录').waitFor()
  await phone.page.locator('[data-screen=Login]').waitFor()
  // The login screen must be the one layer left, and the outside page opened earlier must be
  // closed as well.
  expect(await phone.page.locator('section.layer').count()).toBe(1)
  expect(await frames()).toEqual([])
  expect(await phone.top.getByLabel('手机号').inputValue()).toBe('13800000001')
})

walk('the same question asked twice at once is one request', async ({ phone, platform }) => {
  await phone.login()
  const { answers, params } = await phone.page.evaluate(async () => {
    const params = { name: '', page: 0, ids: [1, 2] }
    // The address already has a query of its own, to which the parameters have to be added.
    const ask = () => window.getAction('/query/system/config/dispose-by-code?code=MsgMaxSize', params)
    return { answers: await Promise.all([ask(), ask()]), params }
  })
  expect(answers).toMatchObject([{ data: '1' }, { data: '1' }])
  // The caller's object must come back unchanged, empty name included.
  expect(params).toEqual({ name: '', page: 0, ids: [1, 2] })
  const requests = await platform.requests('/query/system/config/dispose-by-code')
  // Filtering by `page` leaves out other requests for the same path. An array goes out as a
  // repeated key, so the ids arrive as a list of strings.
  expect(requests.filter(({ query }) => query.page))
    .toMatchObject([{ query: { page: '0', ids: ['1', '2'] }, headers: { authorization: expect.stringMatching(/^Bearer ./) } }])
})

walk('what the user has written is logged together, without secrets', async ({ phone, platform }) => {
  await phone.login()
  await answerTrials(phone.page)
  await phone.page.evaluate(async () => {
    // Each write waits for the one before, which fixes the order expected in the log.
    for (const count of [1, 2, 3]) await window.postAction('/usecase/system/trial', { count, password: 'abc12345' })
  })
  const logs = async () => (await platform.requests(LOG)).map(({ body }) => body as { apiurl: string; params: string }[])
  // Takes the writes found in the latest log request. All three must be there together; if they
  // were spread over several requests, the poll would never succeed.
  const writes = async () => (await logs()).map(items => items.filter(({ apiurl }) => apiurl === '/usecase/system/trial')).at(-1)
  await expect.poll(writes).toMatchObject([{ params: '{"count":1}' }, { params: '{"count":2}' }, { params: '{"count":3}' }])
  // Searches everything logged, not just the three writes, so a password or token in any other
  // entry fails too.
  expect(JSON.stringify(await logs())).not.toMatch(/abc12345|token/i)
})
