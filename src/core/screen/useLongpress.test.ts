/*
 * Presses, holds and lifts a pretend finger by calling the handlers that `useLongpress` returns.
 * Fake timers replace the 1,500 ms of holding, and an effect scope plays the screen, whose end has
 * to clear a running timer.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useLongpress } from './useLongpress'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const finger = { isPrimary: true } as PointerEvent

it('acts once when held long enough, and never for a tap or a screen that is gone', () => {
  const copy = vi.fn()
  const screen = effectScope()
  const hold = screen.run(() => useLongpress(copy))!

  hold.pointerdown(finger)
  // One millisecond short of a hold. Lifting now clears the timer, so running all timers
  // afterwards finds nothing to do.
  vi.advanceTimersByTime(1_499)
  hold.pointerup()
  vi.runAllTimers()
  expect(copy).not.toHaveBeenCalled()

  hold.pointerdown(finger)
  vi.runAllTimers()
  expect(copy).toHaveBeenCalledTimes(1)

  hold.pointerdown(finger)
  screen.stop()
  vi.runAllTimers()
  expect(copy).toHaveBeenCalledTimes(1)
})

it('lets a tap through to what lies around, but not the end of a hold', () => {
  const hold = effectScope().run(() => useLongpress(() => {}))!
  const passesOn = () => {
    const click = { stopPropagation: vi.fn() }
    hold.click(click as unknown as Event)
    return !click.stopPropagation.mock.calls.length
  }
  hold.pointerdown(finger)
  vi.runAllTimers()
  expect(passesOn()).toBe(false)
  // Pressing again forgets the hold before it; otherwise this tap would be stopped, too.
  hold.pointerdown(finger)
  hold.pointerup()
  expect(passesOn()).toBe(true)
})
