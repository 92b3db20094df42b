/*
 * Checks with fake time that stopping a scope ends its countdown and delayed steps, and that a
 * countdown withstands a change of the clock.
 */
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useRecord } from './useRecord'
import { useCountdown } from './useCountdown'
import { useLater } from './useLater'

it('leaves nothing behind when a screen is left in the middle', async () => {
  vi.useFakeTimers()
  const back = vi.fn()

  const screen = effectScope()
  const { order, countdown, later } = screen.run(() => {
    const countdown = useCountdown()
    countdown.start(60)
    const later = useLater()
    later(back, 1_000)
    const order = useRecord(async () => ({ success: true, code: 0, msg: '', data: '第一单' }))
    return { order, countdown, later }
  })!
  await vi.advanceTimersByTimeAsync(500)
  expect(order.data).toBe('第一单')

  // This reload is still under way when the scope stops, and the next `later` call comes after the
  // stop.
  void order.reload()
  screen.stop()
  later(back, 1_000)
  await vi.advanceTimersByTimeAsync(5_000)

  // Only 500 ms passed before the stop, so the first tick at 1,000 ms never came.
  expect(countdown.left).toBe(60)
  expect(back).not.toHaveBeenCalled()
  expect(vi.getTimerCount()).toBe(0)
  vi.useRealTimers()
})

it('counts on from where it stood when the clock is set back', async () => {
  vi.useFakeTimers()
  const screen = effectScope()
  const countdown = screen.run(useCountdown)!
  countdown.start(60)
  // The next tick, 1 s on, caps the end at 60 s from then, so 60 stays; nine more ticks leave 51.
  vi.setSystemTime(Date.now() - 600_000)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(countdown.left).toBeGreaterThan(48)
  expect(countdown.left).toBeLessThan(52)
  screen.stop()
  vi.useRealTimers()
})
