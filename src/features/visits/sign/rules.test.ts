/*
 * Checks the rules that allow or refuse a sign: the clock, the distance and the usable fix, with
 * the tips that explain them. Most cases call the pure functions with a fixed day and time; one
 * mounts the button and moves a fake clock to see the time rule take effect on screen.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import { useAction } from '@/core/screen/useAction'
import type { CustomerItem, SignInfo } from './records'
import { isUsable, rangeFault, rangeOf, timeFault, tipsOf } from './rules'
import SignButton from './SignButton.vue'

const DAY = '2026-03-05'
const hours = { signStartDateTime: '08:00:00', signEndDateTime: '18:00:00' }
/**
 * Half an hour from 09:00:00 frees signing out at 09:30:00. With unit 2 the same 30 means hours,
 * so even 23:00:00 is too early.
 */
const stay = { duration: 30, durationUnit: 1, signTime: `${DAY} 09:00:00` }
const itemOf = (signType: 1 | 2): CustomerItem => ({ type: 'xh', customerId: '7', medicalizeId: '70', signType })

afterEach(() => vi.useRealTimers())

// The window includes its start but not its end: 08:00:00 passes, 18:00:00 is already too late.
// Signing out ignores the window and looks at the stay alone.
it.each<[1 | 2, SignInfo, string, string]>([
  [1, hours, '07:59:59', '未到签到时间'],
  [1, hours, '08:00:00', ''],
  [1, hours, '18:00:00', '已过签到时间'],
  [1, stay, '09:10:00', ''],
  [2, hours, '23:00:00', ''],
  [2, stay, '09:29:59', '暂无法签退'],
  [2, stay, '09:30:00', ''],
  [2, { ...stay, durationUnit: 2 }, '23:00:00', '暂无法签退'],
  [2, { ...stay, signTime: null }, '09:10:00', ''],
])('sign %i under %j at %s: "%s"', (signType, info, time, fault) => {
  expect(timeFault({ signType }, info, DAY, new Date(`${DAY}T${time}`))).toBe(fault)
})

it('frees the button when the window opens, and keeps it shut once that has closed', async () => {
  vi.useFakeTimers({ now: new Date(`${DAY}T07:59:59`) })
  const button = mount(SignButton, { props: { item: itemOf(1), info: hours, isReady: true, action: useAction(() => {}) } })
  async function at(time: string) {
    vi.setSystemTime(new Date(`${DAY}T${time}`))
    // Advancing the timers moves the fake date too, so the button shows one second more than was
    // set: 07:59:58 becomes 07:59:59.
    await vi.advanceTimersByTimeAsync(1_000)
    return [button.text(), button.attributes('disabled') === undefined]
  }
  expect(await at('07:59:58')).toEqual(['未到签到时间 07:59:59', false])
  expect(await at('07:59:59')).toEqual(['去签到 08:00:00', true])
  expect(await at('17:59:59')).toEqual(['已过签到时间 18:00:00', false])
  // The clock goes back to noon, inside the window, and the button must still stay shut.
  expect(await at('11:59:59')).toEqual(['已过签到时间 12:00:00', false])
})

// Metres are rounded to two places first: 200.004 becomes 200.00 and passes, 200.01 doesn't. A
// range of 0, no range or no rules yet lets any distance pass.
it.each<[SignInfo | undefined, number | string | undefined, number, boolean]>([
  [{}, 200, 200.004, true],
  [{ isMustGo: null }, '200', 200.01, false],
  [{ isMustGo: true }, 200, 900, false],
  [{ isMustGo: false }, 200, 900, true],
  [{}, 0, 900, true],
  [{}, undefined, 900, true],
  [undefined, 200, 900, true],
])('under %j and a range of %s, %d m pass: %s', (info, range, metres, passes) => {
  expect(rangeFault(rangeOf(info, { range }), metres)).toBe(passes ? '' : '已超出签到范围，需距离门店200米内')
})

it('takes no fix at longitude 0', () => {
  expect([undefined, { longitude: 0, latitude: 30 }, { longitude: 104, latitude: 30 }].map(isUsable)).toEqual([false, false, true])
})

it('tells only the rule of this sign', () => {
  expect(tipsOf(itemOf(1), { ...hours, ...stay })).toEqual(['*可签到时间： 08:00:00 至 18:00:00'])
  expect(tipsOf(itemOf(2), { ...hours, ...stay })).toEqual(['单次坐诊时长至少需 30分钟', '今日签到时间 09:00:00'])
})
