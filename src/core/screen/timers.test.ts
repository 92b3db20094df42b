import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useAction } from './useAction'
import { useRecord } from './useRecord'
import type { ApiResult } from '../requests/results'
import { useCountdown } from './useCountdown'
import { useLater } from './useLater'

it('leaves nothing behind when a screen is left in the middle', async () => {
  vi.useFakeTimers()
  const back = vi.fn()
  const told = vi.fn()
  let answer = (_: ApiResult<string>) => {}
  const request = () => new Promise<ApiResult<string>>(resolve => (answer = resolve))

  const screen = effectScope()
  const { order, countdown, later } = screen.run(() => {
    const countdown = useCountdown()
    countdown.start(60)
    const later = useLater()
    later(back, 1_000)
    const order = useRecord(async () => ({ success: true, code: 0, msg: '', data: '第一单' }))
    void useAction(request, told).run()
    return { order, countdown, later }
  })!
  await vi.advanceTimersByTimeAsync(500)
  expect(order.data).toBe('第一单')

  void order.reload()
  screen.stop()
  later(back, 1_000)
  answer({ success: true, code: 0, msg: '', data: '' })
  await vi.advanceTimersByTimeAsync(5_000)

  expect(countdown.left).toBe(60)
  expect(back).not.toHaveBeenCalled()
  expect(told).not.toHaveBeenCalled()
  expect(vi.getTimerCount()).toBe(0)
  vi.useRealTimers()
})
