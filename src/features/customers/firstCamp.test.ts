/*
 * Checks where toFirstCampPage leads: to the outside page when an address is set up and a
 * signature arrives, to a message when the signature is missing, and to the app's own screens when
 * no address is set up. A recording shell stands in for the phone, and a fake host answers the
 * requests.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { settings } from '@/core/settings'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { FirstCampPageMode, toFirstCampPage } from './firstCamp'

let phone: RecordingShell
/**
 * The answer counts as a success whatever the data, so {} tests a missing signature and not a
 * failed request.
 */
const hostWith = (data: object) => fakeHost(() => succeeded(data))
/**
 * Keeps the pages of the openFrame calls alone, in the order in which they were made.
 */
const opened = () => phone.asked.flatMap(([name, page]) => (name === 'openFrame' ? [page as { url: string }] : []))

// The last test empties firstCampUrl, so it is set anew each time. The clock is fixed because the
// address carries the time.
beforeEach(() => {
  settings.firstCampUrl = 'https://first.example'
  vi.spyOn(Date, 'now').mockReturnValue(1_700_000_000_000)
  setShell((phone = recordingShell()))
})

it('lets the salesman in with the platform’s signature, at the page that he wants', async () => {
  // A bare plus in a query can be read as a space, so the address must carry it as %2B.
  const host = hostWith({ signature: 'a+b' })
  await toFirstCampPage(host, FirstCampPageMode.registration)
  await toFirstCampPage(host, FirstCampPageMode.firstCamp, '82')
  expect(opened().map(({ url }) => url)).toEqual([
    'https://first.example/#/registCustomer/check?token=a%2Bb&platType=2&customerId=&time=1700000000000',
    'https://first.example/#/firstCamp?token=a%2Bb&platType=2&customerId=82&time=1700000000000&themeColor=1989fa',
  ])
})

it('opens nothing without one', async () => {
  await toFirstCampPage(hostWith({}), FirstCampPageMode.branchRoom)
  expect(opened()).toEqual([])
  expect(document.body.textContent).toContain('获取签名失败，无法跳转页面')
})

it('opens the app’s own screens where no outside page is set up', async () => {
  settings.firstCampUrl = ''
  const host = fakeHost()
  // Runs through the modes in their declared order, which is the order of the screens expected
  // below.
  for (const mode of Object.values(FirstCampPageMode)) await toFirstCampPage(host, mode, '82', '康宁诊所')
  expect(host.opened).toEqual([['FirstOrderVerify', { Id: '82' }], ['NewCustomerReg', { searchName: '康宁诊所' }, { fresh: true }], ['ReginsMoreRoom']])
})
