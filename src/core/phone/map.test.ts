/*
 * Runs `locate` on a fake map module and a fake clock, first with everything working, then with
 * one part spoilt at a time. Time moves only when a test advances it, so `locate` is started first
 * and awaited after.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import { clearToast, shownToast } from '../feedback/toast'
import { locate } from './map'

let phone: RecordingShell
const address = { status: true, address: '江苏省徐州市鼓楼区中山北路8号', province: '江苏省', city: '徐州市', district: '鼓楼区' }

beforeEach(() => {
  vi.useFakeTimers()
  setShell((phone = recordingShell()))
  phone.requestPermissions = async () => true
  let isReady = false
  phone.modules.map = {
    // The module becomes ready only as it answers, after 300 ms. A `locate` sent earlier would get
    // status false, so the first test fails if the start isn't awaited.
    start: (_, answer) => setTimeout(() => answer({ status: (isReady = true) }), 300),
    locate: (_, answer) => answer({ status: isReady, lon: 117.19, lat: 34.29 }),
    addressOf: (_, answer) => answer(address),
  }
})
afterEach(() => {
  clearToast()
  vi.useRealTimers()
})

it('answers the point with its address, once the module has started', async () => {
  const place = locate()
  await vi.advanceTimersByTimeAsync(300)
  expect(await place).toMatchObject({ longitude: 117.19, latitude: 34.29, address: address.address, city: '徐州市', county: '鼓楼区' })
})

it.each<[string, () => unknown, string | undefined]>([
  ['the permission is refused', () => (phone.requestPermissions = async () => false), undefined],
  ['there is no fix', () => (phone.modules.map!.locate = (_, answer) => answer({ status: false })), '定位失败'],
  ['the module never answers', () => delete phone.modules.map!.locate, '定位失败'],
  ['the point has no address', () => (phone.modules.map!.addressOf = (_, answer) => answer({ status: false })), '定位失败'],
])('has no place when %s', async (_, spoil, told) => {
  spoil()
  // The toast is read as soon as `locate` resolves, because the clock then runs on and could take
  // it away.
  const outcome = locate().then(place => [place, shownToast()?.text])
  // Longer than the 300 ms of the start and the 15 s that a silent module is given together.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(await outcome).toEqual([undefined, told])
})
