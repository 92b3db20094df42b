/*
 * Mounts the two filter popups of the earlier task centre, taps their buttons by label and checks
 * what they emit.
 */
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import CommissionTypePopup from './CommissionTypePopup.vue'
import TimePopup from './TimePopup.vue'

/**
 * Without the stub the content would be teleported out of the wrapper, and the button search would
 * find nothing.
 */
const inPlace = { global: { stubs: { teleport: true } } }

afterEach(() => vi.useRealTimers())

async function openAndTap(popup: VueWrapper<{ visible(): void }>, taps: string) {
  popup.vm.visible()
  for (const words of taps.split(' ')) {
    await flushPromises()
    await popup.findAll('button').find(button => button.text() === words)!.trigger('click')
  }
}

it('hangs its counter on each type, and keeps the choice for the next time', async () => {
  const popup = mount(CommissionTypePopup, inPlace)
  // All three rounds use one popup, so the second confirms what the first chose. The types come
  // out in their listed order, not in that of the taps.
  for (const taps of ['客户奖励 首单奖励 确定', '确定', '重置 确定']) await openAndTap(popup, taps)
  expect(popup.emitted('checkType')).toEqual([[['首单奖励2', '客户奖励2']], [['首单奖励3', '客户奖励3']], [[]]])
})

it.each([
  ['本月 本月 确定', '2028-02-01', '2028-02-29'],
  ['今天 本年 确定', '2028-01-01', '2028-12-31'],
  ['今天 重置 确定', '', ''],
])('"%s" in a leap February is from %s to %s', async (taps, BeginTime, EndTime) => {
  // Only the date is faked; the real timers let flushPromises finish.
  vi.useFakeTimers({ now: new Date('2028-02-10T10:00'), toFake: ['Date'] })
  const popup = mount(TimePopup, inPlace)
  await openAndTap(popup, taps)
  expect(popup.emitted('getDate')).toEqual([[{ BeginTime, EndTime }]])
})
