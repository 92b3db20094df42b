/*
 * Runs the address picker against a recorded phone whose map module answers at once. The cases
 * cover where the map opens, what is said when a step fails, which places are listed after quick
 * moves, and the phone's own picker window. Before each test the module is rebuilt so that every
 * step succeeds, and a test then replaces the one method it is about. Timers are fake, so waiting
 * means advancing them.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { fakeHost } from '@/core/screen/fakeHost'
import { setShell } from '@/shell/current'
import { recordingShell, type RecordingShell } from '@/shell/recording'
import AddressPicker from './AddressPicker.vue'
import { pickAddress } from './pickAddress'
import { startPoint } from './places'
import type { AddressParams } from './records'

let phone: RecordingShell
/**
 * The longitude at which each word is found. Other words find nothing.
 */
const spots: Record<string, number> = { 酒店: 2, 杭州市: 3 }
const yes = { status: true }
/**
 * The place is named after the longitude asked for, so the text on the screen tells which request
 * it came from.
 */
const around = (lon: unknown) => ({ ...yes, address: '路', city: '杭州市', poiList: [{ name: `近${lon}`, address: '', coord: { lon, lat: 30 } }] })

beforeEach(() => {
  vi.useFakeTimers()
  setShell((phone = recordingShell()))
  phone.modules.overlayButton = {}
  phone.modules.map = {
    start: (_, answer) => answer(yes),
    isLocationOn: (_, answer) => answer(yes),
    open: (_, answer) => answer(yes),
    locate: (_, answer) => answer({ ...yes, lon: 1, lat: 30 }),
    addressOf: (point, answer) => answer(around(point!.lon)),
    // An unknown word looks up `undefined`, which `filter(Boolean)` removes, so the answer
    // succeeds with no results.
    searchInCity: (asked, answer) => answer({ ...yes, results: [spots[String(asked!.keyword)]].filter(Boolean).map(lon => ({ lon, lat: 30 })) }),
  }
})
afterEach(() => {
  setShell()
  vi.useRealTimers()
})

async function open() {
  const tell = vi.fn()
  const picker = mount(AddressPicker, { props: { params: {}, askCity: async () => undefined, tell } })
  await vi.advanceTimersByTimeAsync(10)
  return { picker, tell }
}

// An empty `lat` counts as 0 and so as absent, which leaves the search to find 2. Words without a
// hit fall back to the city at 3. Where the city or the words are missing, the phone's own
// position at 1 is used.
it.each<[AddressParams, number]>([
  [{ lon: '120.5', lat: 30, city: '杭州市', search: '酒店' }, 120.5],
  [{ lon: 120.5, lat: '', city: '杭州市', search: '酒店' }, 2],
  [{ city: '杭州市', search: '没有的' }, 3],
  [{ city: '杭州市' }, 1],
  [{ search: '酒店', lon: null }, 1],
])('%j opens at longitude %d', async (params, longitude) => expect(await startPoint(params)).toMatchObject({ longitude }))

it.each([
  ['start', '初始化地图失败'],
  ['isLocationOn', '未开启定位功能'],
  ['locate', '定位失败'],
  ['addressOf', '定位失败'],
  ['open', '地图打开失败'],
])('when the module fails at %s it says %s', async (method, text) => {
  // It has to be replaced before `open()`, because the picker runs through these steps while it
  // opens.
  phone.modules.map![method] = (_, answer) => answer({ status: false })
  expect((await open()).tell.mock.calls).toEqual([[text]])
})

it('sets the foot of the pin on the centre, and lists the places of the newest move', async () => {
  let move = (_: unknown) => {}
  phone.modules.map!.addEventListener = (_, answer) => (move = answer)
  const measure = vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 130, innerWidth, 240))
  const { picker } = await open()
  measure.mockRestore()
  // The mocked map reaches from 130 down over 240, so its centre is at 130 + 120 = 250. A pin 40
  // high must start at 210 for its foot to stand there.
  expect(phone.asked.find(([name]) => name === 'overlayButton.open')![1]).toMatchObject({ rect: { x: innerWidth / 2 - 20, y: 210, h: 40 } })

  const answers: (() => void)[] = []
  // `unshift` puts the newest request first, so the answer for 6 arrives before the late one for
  // 5, which must not replace it.
  phone.modules.map!.addressOf = (point, answer) => answers.unshift(() => answer(around(point!.lon)))
  for (const lon of [5, 6]) move({ ...yes, lon, lat: 30 })
  for (const answer of answers) {
    answer()
    await flushPromises()
  }
  expect(picker.get('.place').text()).toBe('近6')
})

it('on the phone takes the answer of its own window, and none once that has closed', async () => {
  const left = pickAddress(fakeHost())
  phone.closeWindow('mo_bmapaddress')
  // The first question has to end before the second is asked, otherwise the event fired below
  // could answer both.
  await vi.advanceTimersByTimeAsync(300)
  const picked = pickAddress(fakeHost(), { city: '杭州市' })
  phone.fire('bmpaddressBack', { add_info: { name: '酒店' } })

  expect(await Promise.all([left, picked])).toEqual([undefined, { name: '酒店' }])
  expect(phone.asked).toContainEqual(['openWindow', { name: 'mo_bmapaddress', url: 'bMapAddress/mo_bmapaddress.html', params: { city: '杭州市' } }])
})
