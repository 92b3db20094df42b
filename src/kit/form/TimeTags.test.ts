/*
 * Taps one tag while 本年 is ticked, and compares the first tag, start and end emitted with the
 * expected ones.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import TimeTags from './TimeTags.vue'

afterEach(() => void vi.useRealTimers())

test.each([
  ['今天', '今天', '2028-02-10', '2028-02-10'],
  ['本月', '本月', '2028-02-01', '2028-02-29'],
  ['自定义时间', '自定义时间', '', ''],
  ['本年', '', '', ''],
])('with 本年 ticked, a tap on %s', async (tapped, ...expected) => {
  // 2028 is a leap year, so 本月 must end on the 29th; tapping the ticked tag clears everything.
  vi.setSystemTime('2028-02-10T12:00')
  const time = mount(TimeTags, { props: { tag: '本年', start: '2028-01-01', end: '2028-12-31' } })
  await time.findAll('button').find(button => button.text() === tapped)!.trigger('click')
  expect(['tag', 'start', 'end'].flatMap(name => time.emitted(`update:${name}`)![0])).toEqual(expected)
})
