/*
 * Checks the stack of open pages through the functions that navigate it. The tests share one
 * stack, one recording shell and one set of registered screens, and each starts from the same
 * three pages: the list of orders and two order details. Results are read from the stack as short
 * texts, from the messages sent to the main app, and from the answers of the pickers.
 */
import { beforeEach, expect, test } from 'vitest'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import type { FrameworkMessage } from '../bridge/frameworkMessages'
import { clearToast } from '../feedback/toast'
import { auth } from '../session/session'
import { frameworkPages, goBack, openOverlay, openRoute, pressBack, registerRoutes } from './frameworkPages'
import { listen } from './stack'

const load = async () => ({ default: {} })
const phone = recordingShell()
let sent: FrameworkMessage[] = []
let answers: unknown[] = []

setShell(phone)
// The handler looks up `sent` anew for each message, so it keeps working when `beforeEach` puts a
// new array there.
phone.on('framework', message => sent.push(message as FrameworkMessage))
registerRoutes([
  { path: '/MyOrder', name: 'MyOrderList' as never, load, keepAlive: true },
  { path: '/OrderDetails', load },
  { path: '/notfound', load },
  { name: 'Picker' as never, load },
])

/**
 * A page without an id leaves a space at the end, which `trim` removes: "/MyOrder" beside
 * "/OrderDetails 1". The picker has no path and would show by its name.
 */
const openPages = () => frameworkPages.entries.map(({ screen, attrs }) => [screen.path ?? screen.name, attrs.id].join(' ').trim())
const pick = () => openOverlay('Picker', {}, answer => answers.push(answer))

beforeEach(() => {
  frameworkPages.clear()
  // One test below forgets the token, and without it the three pages would not open.
  auth.setToken('token')
  sent = []
  answers = []
  openRoute('myorder')
  openRoute('/OrderDetails', { id: 1 })
  openRoute('/OrderDetails', { id: 2 })
})

test('the same screen with another record is a page of its own', () => {
  expect(openPages()).toEqual(['/MyOrder', '/OrderDetails 1', '/OrderDetails 2'])
  goBack()
  expect(openPages()).toEqual(['/MyOrder', '/OrderDetails 1'])
})

test('a replaced page and the closed ones are gone, and an unknown path says so', () => {
  // Of the three pages, the top one is replaced and the list of orders is closed by its name,
  // which leaves order 1 below the new page.
  openRoute('/NoSuchPage', {}, { replace: true, closing: ['MyOrderList'] as never[] })
  expect(openPages()).toEqual(['/OrderDetails 1', '/notfound'])
})

test('going back with refresh reloads the uncovered page alone', () => {
  const reloads: unknown[] = []
  // All three pages are listened to, so the single entry also shows that neither the list nor the
  // closed page was reloaded.
  for (const page of frameworkPages.entries) listen(page, 'beforeReshow', () => reloads.push(page.attrs.id))
  goBack(1, true)
  expect(reloads).toEqual([1])
})

// `_backIndex` is what remains after the pages held here: 3 - 3 = 0, and 5 - 3 = 2. A missing
// `refresh` is sent as false.
test.each([
  [3, true, { _backIndex: 0, isRefresh: true }],
  [5, undefined, { _backIndex: 2, isRefresh: false }],
])('going back %d of 3 pages leaves the rest to the main app', (pages, refresh, params) => {
  goBack(pages, refresh)
  expect(sent).toEqual([{ action: 'close', params, from: 'newframework.html' }])
  expect(openPages()).toEqual([])
})

test('every navigation closes the pickers, also one asked for just before', () => {
  pick()
  pick()
  openRoute('/OrderDetails', { id: 3 })
  expect(openPages()).toEqual(['/MyOrder', '/OrderDetails 1', '/OrderDetails 2', '/OrderDetails 3'])
  pick()
  goBack()
  expect(openPages()).toEqual(['/MyOrder', '/OrderDetails 1', '/OrderDetails 2'])
  // Each of the three pickers was closed without a choice, and its callback still got an answer:
  // undefined.
  expect(answers).toEqual([undefined, undefined, undefined])
})

test('the back button closes a picker before the page that asked', () => {
  pick()
  pressBack()
  // The first press used up the picker, so the three pages are untouched; the second one takes the
  // top page.
  expect(openPages()).toHaveLength(3)
  pressBack()
  expect(openPages()).toHaveLength(2)
})

test('without a session nothing opens, and the main app is told once', () => {
  auth.forget('Access-Token')
  openRoute('/OrderDetails', { id: 3 })
  openRoute('/OrderDetails', { id: 4 })
  expect(openPages()).toHaveLength(3)
  // `toMatchObject` also compares the length of the array, so a second message from the second
  // attempt would fail here.
  expect(sent).toMatchObject([{ action: 'logOut', params: {}, from: 'newframework.html', toast: { text: '登录过期,请重新登录' } }])
  clearToast()
})
