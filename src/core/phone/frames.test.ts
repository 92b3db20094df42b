/*
 * Checks through a recording shell what reaches the phone when a titled frame, a PDF or an
 * agreement is opened. The shell keeps the calls and the open frames, and `fire` plays the events
 * that would come from a frame. Each test starts with a new shell.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { _openPDF } from './documents'
import { openTitledFrame } from './titledFrame'
import { openAgreement } from './webPages'

let phone: RecordingShell
const asked = (...names: string[]) => phone.asked.filter(([name]) => names.includes(name))

beforeEach(() => {
  phone = recordingShell()
  setShell(phone)
})
afterEach(() => setShell())

it('an outside page in a titled frame ends all frames, and its screen hears of it once', async () => {
  // Opened twice on purpose: if each opening added a listener of its own, the screen would hear
  // the one event below twice.
  for (let time = 0; time < 2; time++) expect(await openTitledFrame('https://sign.example/1', 'CreditDetail', '签约', true)).toBe(true)
  const params = { title: '签约', url: 'https://sign.example/1', name: 'CreditDetail' }
  expect(asked('openFrame')[0]).toMatchObject(['openFrame', { name: 'CreditDetail', url: 'openFrame.html', params }])

  // A frame of another name, to show that the event closes this one too.
  phone.openFrame({ name: 'other', url: 'https://other.example' })
  let heard = 0
  phone.on('CreditDetailEvent', () => heard++)
  phone.fire('CreditDetail')
  expect([phone.frames(), heard]).toEqual([[], 1])

  await openTitledFrame('https://sign.example/1', 'CreditDetail', '签约')
  // Closing by this event also ends the frames, but the screen isn't told: the count stays at 1.
  phone.fire('closeFramePage', { name: 'CreditDetail' })
  expect([phone.frames(), heard]).toEqual([[], 1])
})

it('a titled frame shows web pages only, and needs the phone', async () => {
  expect(await openTitledFrame('javascript:alert(1)', 'Other', '')).toBe(false)
  setShell()
  expect(await openTitledFrame('https://sign.example/1', 'Other', '')).toBe(false)
  // `phone` is still the recording shell from `beforeEach`, so this covers both attempts, the
  // refused address and the missing phone.
  expect(asked('openFrame')).toEqual([])
})

it('a PDF opens in the phone’s reader, in the packaged page where the system is unknown, else in the browser', () => {
  const file = 'https://files.example/a.pdf'
  _openPDF(file)
  // With no `pdfReader` module yet, the address goes out to the system.
  expect(asked('openInSystem')).toEqual([['openInSystem', file]])
  phone.modules.pdfReader = {}
  _openPDF(file)
  expect(asked('pdfReader.open')).toMatchObject([['pdfReader.open', { path: file, hidden: ['print', 'export', 'bookmark', 'email'] }]])
  // The reader is still there, so it is the unknown system alone that leads to the packaged page.
  phone.system = undefined
  _openPDF(file)
  expect(asked('openFrame')).toMatchObject([['openFrame', { name: 'pdf', url: 'pdf.html', params: { pdf: file } }]])
})

it("the agreements are this edition's", () => {
  openAgreement()
  openAgreement(2)
  const opened = asked('openWindow').map(([, window]) => (window as { params: object }).params)
  expect(opened).toEqual([
    { title: '《Bexolin业务端用户协议》', url: '/bxlywdUserAgreement', name: 'UserAgreement' },
    { title: '《Bexolin业务端隐私政策》', url: '/ys/bxl-ywdys', name: 'Privacy' },
  ])
})
