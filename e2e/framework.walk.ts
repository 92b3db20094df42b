/*
 * Follows the main app and the sub-app, which runs in a frame or as a page of its own, through
 * opening, saving, going back and closing. Most walks log in, put trial answers in place of the
 * platform's, and open screens through the functions that the app hangs on `window`. What crosses
 * between the two is judged by the requests that reach the platform and by the calls that a
 * recording phone shell has noted. The shell has to be installed before a page loads, so those
 * walks navigate or reload after setting it up.
 */
import { expect } from 'vitest'
import { recordingShell, type RecordingShell } from '../src/shell/recording'
import { answerTrials } from './trial/answers'
import { walk } from './walk'

const READ = '/query/system/trial'
const WRITE = '/usecase/system/trial'

walk('the sub-app gets its params whole, and closing it reloads the list under two more pages', async ({ phone, platform }) => {
  await phone.login()
  await answerTrials(phone.page)
  // Each screen gets its own name as id, so both its text and its read request tell which one it
  // is. Waiting for the text makes sure that its read is done before the next opens.
  for (const name of ['TrialList', 'TrialPage', 'TrialForm']) {
    await phone.page.evaluate(name => window._go(name, { id: name }), name)
    await phone.top.getByText(`记录 ${name}`).waitFor()
  }

  // These characters all have a meaning in a URL. Without proper encoding the id would be cut at
  // `&` or `#`, or fail to decode at `%`.
  await phone.page.evaluate(() => window.$openNewSys('trialpage', { id: 'a&b=c#1%' }))
  await phone.topInFrame.getByText('记录 a&b=c#1%').waitFor()
  await phone.topInFrame.getByRole('button', { name: '保存' }).tap()
  await phone.frame.getByText('保存成功').waitFor()
  await phone.topInFrame.getByRole('button', { name: '完成' }).tap()

  await phone.top.getByText('记录 TrialList').waitFor()
  // Locators on the page look in the main frame only, so this is the main app's own message, not
  // the one seen in the frame before.
  await phone.page.getByText('保存成功').waitFor()
  await phone.frameIsGone()
  // Three reads for the three screens, one for the page in the frame and one for the reload make
  // five. The last must be for TrialList, the screen left on top.
  await expect.poll(() => platform.requests(READ)).toHaveLength(5)
  expect((await platform.requests(READ)).at(-1)?.query).toMatchObject({ id: 'TrialList' })
})

walk('a screen sends the same fields from either application, as a form and as JSON', async ({ phone, platform }) => {
  await phone.login()
  await answerTrials(phone.page)
  await phone.page.evaluate(() => window._go('TrialPage', { id: '7' }))
  await phone.top.getByLabel('备注').fill('两盒&一袋')
  await phone.top.getByRole('button', { name: '保存' }).tap()
  await phone.page.evaluate(() => window.$openNewSys('/TrialPage', { id: '7' }))
  await phone.topInFrame.getByLabel('备注').fill('两盒&一袋')
  await phone.topInFrame.getByRole('button', { name: '保存' }).tap()

  await expect.poll(() => platform.requests(WRITE)).toHaveLength(2)
  // The main app saved first, so its request comes first. A form carries text only, hence '7' and
  // '2' there, while JSON keeps the numbers 7 and 2 in the lines.
  const [form, json] = await platform.requests(WRITE)
  expect(form?.headers['content-type']).toBe('application/x-www-form-urlencoded')
  expect(form?.body).toEqual({ id: '7', note: '两盒&一袋', lines: [{ goods: '7', count: '2' }] })
  expect(json?.headers['content-type']).toBe('application/json;charset=utf-8')
  expect(json?.body).toEqual({ id: '7', note: '两盒&一袋', lines: [{ goods: 7, count: 2 }] })
})

walk('back leaves the picker, each page of the sub-app and then the frame, one at a time', async ({ phone }) => {
  await phone.login()
  await answerTrials(phone.page)
  await phone.page.evaluate(() => window._go('TrialList', { id: '底下' }))
  await phone.top.getByText('记录 底下').waitFor()
  await phone.page.evaluate(() => window.$openNewSys('/TrialPage', { id: '1' }))
  // Found again after going back, this text shows that the first page was kept and not built anew.
  await phone.topInFrame.getByLabel('备注').fill('写了一半')
  await phone.topInFrame.getByRole('button', { name: '下一条' }).tap()
  await phone.topInFrame.getByText('记录 1+').waitFor()

  await phone.topInFrame.getByRole('button', { name: '选择' }).tap()
  await phone.topInFrame.getByRole('button', { name: '甲' }).tap()
  await phone.topInFrame.getByText('选了甲').waitFor()
  // Opened a second time after a choice was made: leaving by back must count as no choice, not as
  // the earlier one.
  await phone.topInFrame.getByRole('button', { name: '选择' }).tap()
  await phone.topInFrame.getByRole('button', { name: '甲' }).waitFor()
  await phone.page.goBack()
  await phone.topInFrame.getByText('没有选择').waitFor()

  // What another window says is none of the sub-app's business.
  await phone.page.evaluate(() => window.postMessage({ from: 'newframework.html', action: 'close', params: { _backIndex: 2 } }, '*'))
  // Had the message above been obeyed, the frame would be closing and its first page could not be
  // found here.
  await phone.page.goBack()
  await phone.topInFrame.getByText('记录 1', { exact: true }).waitFor()
  expect(await phone.topInFrame.getByLabel('备注').inputValue()).toBe('写了一半')

  await phone.page.goBack()
  await phone.frameIsGone()
  await phone.top.getByText('记录 底下').waitFor()
  await phone.page.goBack()
  // `and` requires the top screen itself to be Home. A Home that merely lies under another screen
  // would not match.
  await phone.top.and(phone.page.locator('[data-screen=Home]')).waitFor()
})

walk("the phone's back key goes back in the frame first and closes it on its first page", async ({ phone }) => {
  await phone.login()
  await answerTrials(phone.page)
  // The function goes into the page as source text and is called there, so it can use nothing from
  // outside its own body. Init scripts run before the page's own, so the shell is there when the
  // app starts.
  await phone.page.addInitScript(`window.phoneShell = (${recordingShell})()`)
  await phone.page.goto('/framework.html#/TrialPage?id=1')
  await phone.top.getByRole('button', { name: '下一条' }).tap()
  await phone.top.getByText('记录 1+').waitFor()

  const sent = () => phone.page.evaluate(() => (window.phoneShell as RecordingShell).asked.filter(([name]) => name === 'send'))
  // Returns everything sent so far, not just what this press caused. The first press moves within
  // the page's history and sends nothing; the second has nowhere to go and asks to be closed.
  async function pressBack() {
    await phone.page.evaluate(() => (window.phoneShell as RecordingShell).fire('keyback'))
    return sent()
  }
  expect(await pressBack()).toEqual([])
  await phone.top.getByText('记录 1', { exact: true }).waitFor()
  const close = ['send', 'framework', { action: 'close', params: { _backIndex: 0, isRefresh: false }, from: 'newframework.html' }]
  expect(await pressBack()).toEqual([close])
  // The main app was just starting and has not heard it.
  await phone.page.touchscreen.tap(195, 400)
  // The tap makes the page ask once more, so the list grows from one close to two.
  expect(await sent()).toEqual([close, ['send', 'framework', expect.objectContaining({ action: 'close' })]])
})

walk('the phone may load the main page anew under open frames: those that can still end go on', async ({ phone }) => {
  await phone.login()
  const frames = () => phone.page.evaluate(() => window.phoneShell!.frames())
  async function reloadUnder(...names: string[]) {
    // The script stays installed and runs at each later load too, so the reload without a token
    // below also begins with frames open.
    await phone.page.addInitScript(`window.phoneShell = (${recordingShell})(); for (const name of ${JSON.stringify(names)}) phoneShell.openFrame({ name })`)
    await phone.page.reload()
    await phone.atHome()
    return frames()
  }
  expect(await reloadUnder('LinkAi', 'firstCampInfoSys')).toEqual(['firstCampInfoSys'])
  // Without the token the reload ends at the login, and no frame may be left once the user is in
  // again.
  await phone.page.evaluate(() => localStorage.removeItem('Access-Token'))
  await phone.page.reload()
  await phone.login()
  expect(await frames()).toEqual([])
  expect(await reloadUnder('framework', 'pdf')).toEqual(['framework', 'pdf'])
  // Only the frame that asked is closed; the pdf frame beside it stays.
  await phone.page.evaluate(() => (window.phoneShell as RecordingShell).fire('framework', { action: 'close', params: {}, from: 'newframework.html' }))
  await expect.poll(frames).toEqual(['pdf'])
})

walk('a page that the sub-app does not have says so and can be left', async ({ phone }) => {
  await phone.login()
  await phone.page.evaluate(() => window.$openNewSys('/NoSuchPage'))
  await phone.topInFrame.getByText('当前页面未找到').waitFor()
  await phone.topInFrame.getByRole('button', { name: '返回' }).tap()
  await phone.frameIsGone()
})
