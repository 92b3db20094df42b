/*
 * Mounts the agreement view on a recording shell and checks the text it shows and the calls it
 * makes to the phone's PDF reader, with fake timers standing in for the delay before opening.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { hostKey } from '@/core/screen/host'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import AgreementView from './AgreementView.vue'

let phone: RecordingShell
const open = (props: object) => mount(AgreementView, { props, global: { provide: { [hostKey as symbol]: {} } } })
const reader = () => phone.asked.map(([name]) => name).filter(name => name.startsWith('pdfReader.'))

// The timers must be faked before a view is mounted, or its delay would run on the real clock.
beforeEach(() => {
  vi.useFakeTimers()
  phone = recordingShell()
  phone.modules.pdfReader = {}
  setShell(phone)
})
afterEach(() => {
  vi.useRealTimers()
  setShell()
})

it('shows a text, and says so when there is none', () => {
  expect(open({}).text()).toBe('担保协议网络开小差啦~')
  expect(open({ type: 2, context: '<p>第一条</p>', title: '召回公告' }).text()).toBe('召回公告第一条')
})

it("the phone's reader opens once the page has arrived, and never outlives it", () => {
  // Left at 349 ms, one short of the delay, the view never opens the reader but still asks to
  // close it. That call stays recorded, so the second half skips it with `slice(1)`.
  const file = { type: 1, context: 'https://files.example/a.pdf' }
  const left = open(file)
  vi.advanceTimersByTime(349)
  left.unmount()
  vi.advanceTimersByTime(1_000)
  expect(reader()).toEqual(['pdfReader.closePdfView'])

  const read = open(file)
  vi.advanceTimersByTime(350)
  read.unmount()
  expect(reader().slice(1)).toEqual(['pdfReader.openPdfView', 'pdfReader.closePdfView'])
})
