/*
 * Presses the back key on a recorded phone and checks what the app asks of it. Each test starts on
 * Home with a new shell and a fake clock, which the time limit for leaving is measured by.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { bus } from '@/core/screen/bus'
import { confirm } from '@/core/feedback/dialog'
import { $APP, mainPages, newPage, registerScreens } from '@/core/pages/mainPages'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { listenToBackButton } from './backButton'

let phone: RecordingShell
const askedFor = (name: string) => phone.asked.filter(([asked]) => asked === name).length

beforeEach(() => {
  vi.useFakeTimers()
  setShell((phone = recordingShell()))
  registerScreens((['Home', 'Cart'] as never[]).map(name => ({ name, load: async () => ({ default: {} }) })))
  mainPages.clear()
  newPage('Home')
  // This must follow setShell, as it listens to the shell that is current at the time of the call.
  listenToBackButton()
})
afterEach(() => {
  // $APP is shared by the tests. With 2 left in it, a press on Home would turn the tab instead of
  // warning.
  $APP.homeIndex = 0
  vi.advanceTimersByTime(10_000)
  vi.useRealTimers()
})

it('leaves the app at the second press within two and a half seconds', () => {
  phone.fire('keyback')
  // The first limit ends exactly now, and the comparison is strict, so this press warns again and
  // starts a new limit. The third comes 1 ms before that one ends.
  vi.advanceTimersByTime(2_500)
  phone.fire('keyback')
  expect([askedFor('toast'), askedFor('closeApp')]).toEqual([2, 0])
  vi.advanceTimersByTime(2_499)
  phone.fire('keyback')
  expect([askedFor('toast'), askedFor('closeApp')]).toEqual([2, 1])
})

it('returns to the first tab from another one', () => {
  const turn = vi.fn()
  const stop = bus.on('homeChangeTab', turn)
  $APP.homeIndex = 2
  phone.fire('keyback')
  expect(turn).toHaveBeenCalledWith({ activeTab: 0 })
  expect(askedFor('toast')).toBe(0)
  stop()
})

it('answers an open question with no before it closes the page', async () => {
  newPage('Cart')
  const answer = confirm({ message: '清空购物车？' })
  phone.fire('keyback')
  expect(await answer).toBe(false)
  expect(mainPages.top.value?.href).toBe('Cart')
  phone.fire('keyback')
  expect(mainPages.top.value?.href).toBe('Home')
})
