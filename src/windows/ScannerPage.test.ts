/*
 * Mounts the scanner page on a recording phone and plays the scanner's answers to it. The tests
 * then read the outcome from what the page asked of the phone: the code it stored as a global, its
 * toasts and whether it closed its window.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { SCAN_VALUE, type ScanEvent } from '@/core/phone/scanner'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import ScannerPage from './ScannerPage.vue'

let phone: RecordingShell
let scan: (event?: ScanEvent) => void
const asked = (name: string) => phone.asked.filter(([asked]) => asked === name)
/**
 * The recording phone never opened this page as a window, so being open is told by the absence of
 * a closeWindow call.
 */
const isOpen = () => !asked('closeWindow').length

beforeEach(() => {
  vi.useFakeTimers()
  phone = recordingShell()
  // Keeps the page's callback instead of answering, so each test chooses when and what the scanner
  // reports.
  phone.modules.scanner = { openView: (_, answer) => (scan = answer) }
  setShell(phone)
})

const goods = { title: '扫码', prefix: '69' }
const waybill = { title: '扫条形码' }

// The prefix alone is enough, so '69' passes and '6' doesn't. Without a prefix, as for the
// waybill, 'SF-1' passes too.
it.each([
  [goods, '6901234567890', true],
  [goods, '69', true],
  [goods, '6', false],
  [goods, '8801234567890', false],
  [waybill, 'SF-1', true],
])('%o reads %s: %s', (window, content, accepted) => {
  mount(ScannerPage, { props: window })
  scan({ eventType: 'success', content })
  // After a refused code the global is false, not undefined, so the page itself must have set it.
  expect([phone.getGlobal(SCAN_VALUE), isOpen()]).toEqual(accepted ? [content, false] : [false, true])
  expect(asked('toast')).toEqual(accepted ? [] : [['toast', '仅支持搜索69码', 2_000, 'middle']])
})

it.each<[ScanEvent | undefined, string]>([
  [{ eventType: 'cameraError' }, '请开启app访问手机摄像头权限'],
  [{ eventType: 'fail' }, '扫码失败,请从新扫码'],
  [undefined, '扫码错误请稍后再试'],
])('says what went wrong, then closes without a code: %o', (event, reason) => {
  mount(ScannerPage, { props: goods })
  scan(event)
  expect(asked('toast')).toEqual([['toast', reason, 2_000]])
  // The toast is checked before the clock moves, the closing only 300 ms later.
  vi.advanceTimersByTime(300)
  expect([phone.getGlobal(SCAN_VALUE), isOpen()]).toEqual([false, false])
})

it('switches the torch on and off, and rests while the app is away', async () => {
  const page = mount(ScannerPage, { props: goods })
  for (let tap = 0; tap < 2; tap++) await page.get('[aria-label=手电筒]').trigger('click')
  phone.fire('pause')
  phone.fire('resume')
  // Drops the first scanner call, openView. The phone's scanner has no other method here, but
  // calls to missing ones are recorded all the same.
  const calls = phone.asked.filter(([name]) => name.startsWith('scanner.')).slice(1)
  expect(calls).toEqual([
    ['scanner.switchTorch', { on: true }], ['scanner.switchTorch', { on: false }], ['scanner.pause', undefined], ['scanner.resume', undefined],
  ])
})
