/*
 * Runs the phone features against a recording shell in place of a real phone. A test scripts the
 * phone's answers by replacing methods of `phone`, calls one feature, then checks the calls that
 * were recorded and the text left in the body. Shell, clock and body start anew for each test,
 * while `settings` is shared and keeps what a test writes to it.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { settings } from '../settings'
import { openAttachment } from './documents'
import { launchMiniProgram } from './miniPrograms'
import { _requestPower } from './permissions'
import { SCAN_VALUE, scanCode } from './scanner'
import { appUpDateInit, isNewer } from './update'

let phone: RecordingShell
/**
 * Drops the name from each record, so `[[['photos']]]` means one call, whose single argument was
 * the list `['photos']`.
 */
const asked = (name: string) => phone.asked.filter(([asked]) => asked === name).map(([, ...given]) => given)

beforeEach(() => {
  vi.useFakeTimers()
  phone = recordingShell()
  // Everything asked for counts as granted unless a test says otherwise, so `_requestPower`
  // returns true without a question.
  phone.grantedPermissions = async kinds => kinds
  setShell(phone)
  document.body.textContent = ''
})
afterEach(() => {
  vi.useRealTimers()
  setShell()
})

it('asks only for the permissions that are missing, with the reason in sight until the answer', async () => {
  phone.grantedPermissions = async () => ['camera']
  phone.requestPermissions = async () => {
    // Checked while the question is still open, because `_requestPower` closes the popup as soon
    // as the answer is there.
    expect(document.body.textContent).toBe('相机权限用于扫码')
    return false
  }
  expect(await _requestPower(['camera', 'photos'], '相机权限用于扫码')).toBe(false)
  expect(asked('requestPermissions')).toEqual([[['photos']]])
  expect(document.body.textContent).toBe('')

  // The camera is granted already, so the count of questions stays at one.
  expect(await _requestPower('camera', '相机权限用于扫码')).toBe(true)
  expect(asked('requestPermissions')).toHaveLength(1)
})

it.each([
  ['6901234567890', '6901234567890'],
  [false, undefined],
  // Closed by the phone before the scanner had started.
  ['', undefined],
])('hands over what the scanner window has left: %s', async (left, code) => {
  const answer = scanCode('goods')
  await vi.advanceTimersByTimeAsync(1_000)
  expect(phone.windows()).toEqual(['fnscanner_frm'])

  // The code must be there before the window closes, as it is read right after that, and not
  // before the window opens, as `scanCode` first resets it to false.
  phone.setGlobal(SCAN_VALUE, left)
  phone.closeWindow('fnscanner_frm')
  await vi.advanceTimersByTimeAsync(300)
  expect(await answer).toBe(code)
  // Reset after reading, so that the next scan can't return this code again.
  expect(phone.getGlobal(SCAN_VALUE)).toBe(false)
})

it('says so where what the scanner has left cannot be read', async () => {
  phone.getGlobal = () => { throw new Error('denied') }
  const answer = scanCode('waybill')
  // Lets the waiting promises run, so that the scanner window is open before it gets closed.
  await vi.advanceTimersByTimeAsync(0)
  phone.closeWindow('fnscanner_delivery')
  await vi.advanceTimersByTimeAsync(300)
  expect([await answer, document.body.textContent]).toEqual([undefined, '请打开扫描权限！'])
})

it('opens no scanner without the camera, and none in a browser', async () => {
  phone.grantedPermissions = async () => []
  expect(await scanCode('waybill')).toBeUndefined()
  expect(phone.windows()).toEqual([])

  setShell()
  expect(await scanCode('goods')).toBeUndefined()
  expect(document.body.textContent).toBe('此功能只能在真机上使用！')
})

it.each([['wx1', { apiKey: 'wx1' }], ['', {}]])('a mini program is given the app id "%s" only where there is one', async (weChatAppId, given) => {
  Object.assign(settings, { weChatAppId })
  phone.modules.wxPlus = { isInstalled: (_, answer) => answer({ installed: true }) }
  await launchMiniProgram('gh', 'pages/pay/index')
  expect(phone.asked.at(-1)).toEqual(['wxPlus.launchMiniProgram', { ...given, miniProgramType: 'release', userName: 'gh', path: 'pages/pay/index' }])
})

it.each([
  { granted: [], arrives: true, told: '' },
  { granted: ['storage'], arrives: false, told: '下载失败' },
  { granted: ['storage'], arrives: true, told: '下载成功' },
])('an attachment opens once it has arrived: %o', async ({ granted, arrives, told }) => {
  phone.grantedPermissions = async () => granted
  phone.download = async (_, path) => (arrives ? path : Promise.reject(new Error('offline')))
  await openAttachment('https://files.test/a.doc', '通知')
  // `granted.length` doubles as the number of downloads expected: none without the permission, one
  // with it. The module that opens the file is asked for only after a download that worked.
  expect([asked('download').length, asked('module').length]).toEqual([granted.length, told === '下载成功' ? 1 : 0])
  expect(document.body.textContent).toBe(told)
})

// With three parts the weights are 10000, 100 and 1: 2.7.55 gives 20755 against 20754. In "2.8"
// the missing third part becomes NaN, which is never greater.
it.each([
  ['2.7.55', '2.7.54', true],
  ['2.7.54', '2.7.54', false],
  ['2.7.53', '2.7.54', false],
  ['2.8.0', '2.7.54', true],
  ['2.8', '2.7.54', false],
  ['9.0.0', '0.9.1', false],
  // A part of 100 carries over.
  ['1.100.0', '2.0.0', false],
  ['2.7.54.9', '2.7.54', false],
])('version %s is newer than %s: %s', (latest, installed, newer) => expect(isNewer(latest, installed)).toBe(newer))

it.each([(answer: object): unknown => answer, JSON.stringify])('covers the app with the update page when there is a newer version', async given => {
  const latest = { version: '2.7.55', upgradeUrl: 'https://download.example/a.apk', description: null }
  phone.get = async () => given({ success: true, data: latest })
  // Both calls ask for the version, but the second finds the frame `up` open already and opens no
  // other.
  await Promise.all([appUpDateInit(), appUpDateInit()])
  expect(asked('get')[0]![0]).toMatch(/\/query\/system\/appversionupdateinfo\/latest-enable-info\?appType=4&deviceType=1$/)
  expect(asked('openFrame')).toMatchObject([[{ name: 'up', params: { url: latest.upgradeUrl, descn: '已知Bug修复' } }]])
})

it('goes on without a word when the version cannot be had', async () => {
  phone.get = async () => Promise.reject(new Error('offline'))
  await appUpDateInit()
  // An answer without success must end as quietly as a failed request.
  phone.get = async () => ({ success: false })
  await appUpDateInit()
  expect(asked('openFrame')).toEqual([])
})
