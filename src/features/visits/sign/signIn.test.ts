/*
 * Follows the way from the wish to sign to the screen that opens. The server says whether this is
 * the store's first sign; if so, a dialog and the phone's permission come before the position
 * screen. Each case plays one outcome and compares what the host has opened.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { setShell } from '@/shell/current'
import { recordingShell } from '@/shell/recording'
import type { CustomerItem } from './records'
import { hrefToMap } from './signIn'

const customerItem: CustomerItem = { type: 'xh', customerId: '7', signType: 1, medicalizeId: '70' }

afterEach(() => {
  setShell()
  // A dialog left in the document would otherwise be found by the next case.
  document.body.innerHTML = ''
})

it.each([
  { where: 'a store that has a place for it', success: true, data: false, opened: ['SigninMap', { customerItem }] },
  { where: 'a new store', success: true, data: true, tapped: '确认', granted: true, opened: ['SetSignPosition', { customerItem }] },
  { where: 'a new store, without the position', success: true, data: true, tapped: '确认', granted: false },
  { where: 'a new store, after a cancel', success: true, data: true, tapped: '取消' },
  { where: 'a store that the server tells nothing about', success: false, data: null },
])('signing at $where opens $opened', async ({ success, data, tapped, granted = false, opened }) => {
  const phone = recordingShell()
  phone.requestPermissions = async () => granted
  setShell(phone)
  const host = fakeHost(() => (success ? succeeded(data) : failed()))

  // Not awaited yet: for a new store it waits for the dialog, which is answered only further down.
  const signing = hrefToMap(host, customerItem)
  if (tapped) {
    await vi.waitFor(() => expect(document.body.textContent).toContain('由于您第一次在此门店坐诊，请先设置签到位置'))
    const buttons = [...document.querySelectorAll('button')]
    buttons.find(({ textContent }) => textContent === tapped)?.click()
  }
  await signing

  // Cases without an expected screen must open nothing at all.
  expect(host.opened).toEqual(opened ? [opened] : [])
})
