/*
 * Drives the main app's side of the bridge through a recording shell: the tests open the sub-app
 * with $openNewSys, fire messages as the sub-app would, then look at the open pages, the frames
 * and the calls made. The shell must be set before listenToFramework, which subscribes to the
 * current one. The page stack and the bridge's open state are shared, so the hooks rebuild four
 * pages before each test and close a leftover frame after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import { bus } from '../screen/bus'
import { $openNewSys, frameworkIsOpen, listenToFramework } from './frameworkBridge'
import { mainPages, newPage, registerScreens } from '../pages/mainPages'
import { listen, TRANSITION_MS } from '../pages/stack'
import { whenSessionEnds } from '../session/sessionEnd'

const load = async () => ({ default: {} })
const names = ['Home', 'List', 'Detail', 'Form']
const openPages = () => mainPages.entries.map(({ href }) => href).join(' ')
const from = 'newframework.html'
const phone = recordingShell()

setShell(phone)
listenToFramework()

beforeEach(() => {
  vi.useFakeTimers()
  registerScreens(names.map(name => ({ name: name as never, load })))
  mainPages.clear()
  for (const name of names) newPage(name)
})
// `close` only starts the slide. The fake timers must run out before the real ones return, or the
// delayed removal would never happen.
afterEach(() => {
  phone.fire('framework', { from, action: 'close', params: {} })
  vi.runAllTimers()
  vi.useRealTimers()
})

test('a screen of the sub-app opens with its params, whatever they hold', () => {
  $openNewSys('/MyOrder', { tabActive: 'a&b=c#1%', ids: [7] })
  // `find` takes the earliest openFrame on record, which is this one because no test above opens a
  // frame.
  expect(phone.asked.find(([name]) => name === 'openFrame')?.[1]).toEqual({
    name: 'framework',
    url: 'framework.html#/MyOrder?tabActive=a%26b%3Dc%231%25&ids%5B0%5D=7',
    params: { url: '/MyOrder', params: { tabActive: 'a&b=c#1%', ids: [7] } },
  })
})

// The frame counts as one step, so `_backIndex` 3 closes two of the four pages, and List, now on
// top, is told to reload. 1 or a missing value closes none and reloads none. An open List is moved
// to the top, not opened twice, and an unregistered name closes the frame only.
test.each([
  ['close', { _backIndex: 3, isRefresh: true }, 'Home List', ['List']],
  ['close', { _backIndex: '3' }, 'Home List', []],
  ['close', { _backIndex: 2, isRefresh: true }, 'Home List Detail', ['Detail']],
  ['close', { _backIndex: 1, isRefresh: true }, 'Home List Detail Form', []],
  ['close', {}, 'Home List Detail Form', []],
  ['toOtherPage', { url: 'List', params: { id: 1 } }, 'Home Detail Form List', []],
  ['toOtherPage', { url: 'Secret' }, 'Home List Detail Form', []],
  ['toOtherPage', {}, 'Home List Detail Form', []],
])('%s %j closes the frame and leaves %s', async (action, params, left, reloaded) => {
  const reloads: string[] = []
  for (const page of mainPages.entries) listen(page, 'beforeReshow', () => reloads.push(page.href))
  $openNewSys('/MyOrder')

  phone.fire('framework', { from, action, params })
  await nextTick()
  expect(frameworkIsOpen()).toBe(false)
  expect(openPages()).toBe(left)
  expect(reloads).toEqual(reloaded)
  // After `close` the frame counts as closed at once but stays for TRANSITION_MS; `toOtherPage`
  // has removed it already.
  vi.advanceTimersByTime(TRANSITION_MS)
  expect(phone.frames()).toEqual([])
})

test('an event reaches the main app and leaves the frame open', () => {
  const heard = vi.fn()
  const stop = bus.on('refreshOrderList', heard)
  $openNewSys('/PaySuccess')
  phone.fire('framework', { from, action: 'emit', params: { eventName: 'refreshOrderList' } })
  // Without an eventName nothing is emitted, hence the single call below.
  phone.fire('framework', { from, action: 'emit', params: {} })
  stop()
  expect(heard.mock.calls).toEqual([[{ eventName: 'refreshOrderList' }]])
  expect(frameworkIsOpen()).toBe(true)
})

test('a lost session closes the frame, and the user still reads why', () => {
  const leave = vi.fn()
  whenSessionEnds(leave)
  $openNewSys('/MyOrder')
  // Ending the session removes the frame without a slide, so no timer has to run. The text travels
  // in the message because the frame's own toast goes with it.
  phone.fire('framework', { from, action: 'logOut', params: {}, toast: { text: '登录过期,请重新登录', leftMs: 4_000 } })
  expect(phone.frames()).toEqual([])
  expect(leave).toHaveBeenCalledOnce()
  expect(document.querySelector('.toast')?.textContent).toBe('登录过期,请重新登录')
})

// The string and undefined are read as records without a sender; the unknown action passes that
// check and falls through to the default case.
test.each([
  ['another sender', { from: 'elsewhere.html', action: 'close', params: {} }],
  ['no sender', { action: 'logOut' }],
  ['an unknown action', { from, action: 'reload', params: {} }],
  ['no record', 'close'],
  ['nothing', undefined],
])('a message with %s changes nothing', (_, message) => {
  $openNewSys('/MyOrder')
  phone.fire('framework', message)
  expect(frameworkIsOpen()).toBe(true)
  expect(openPages()).toBe('Home List Detail Form')
})

test('after the frame has closed, a late message changes nothing', () => {
  $openNewSys('/MyOrder')
  const close = { from, action: 'close', params: { _backIndex: 2 } }
  phone.fire('framework', close)
  // Obeyed twice, this would take Detail as well, since each message closes one page.
  phone.fire('framework', close)
  expect(openPages()).toBe('Home List Detail')
})

test('opened again while it slides away, the frame stays', () => {
  $openNewSys('/MyOrder')
  phone.fire('framework', { from, action: 'close', params: {} })
  // The pending removal must be cancelled here: both frames have the same name, so the old timer
  // would take the new one away.
  $openNewSys('/SelectPay')
  vi.advanceTimersByTime(TRANSITION_MS)
  expect(phone.frames()).toEqual(['framework'])
})
