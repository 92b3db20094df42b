/*
 * Checks with fake time that a burst of calls shares one run, and that stopping the scope drops a
 * pending one.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { debounce } from './debounce'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('runs once after a burst, and not at all once the screen is gone', () => {
  const search = vi.fn()
  const screen = effectScope()
  const soon = screen.run(() => debounce(search, 500))!

  soon('康')
  vi.advanceTimersByTime(499)
  // One millisecond before the first run is due, this starts the 500 ms anew.
  soon('康宁')
  vi.advanceTimersByTime(500)
  expect(search.mock.calls).toEqual([['康宁']])

  soon('康宁诊所')
  screen.stop()
  vi.runAllTimers()
  expect(search).toHaveBeenCalledTimes(1)
})
