/*
 * Checks with faked timers that a login whose frame never answers is given up after 15 seconds,
 * and that the frame is then gone from the page.
 */
import { expect, it, vi } from 'vitest'
import { logInToReports } from './login'

it("takes no other window's word for the token, and has failed after 15 s without an answer", async () => {
  vi.useFakeTimers()
  const ended = vi.fn()
  void logInToReports().then(ended)
  // The origin matches the frame's own "null", so only the comparison of `source` can turn this
  // message away.
  window.dispatchEvent(new MessageEvent('message', { data: 'forged', origin: 'null', source: window }))
  await vi.advanceTimersByTimeAsync(14_999)
  expect(ended).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(ended).toHaveBeenCalledWith(expect.objectContaining({ success: false }))
  expect(document.querySelector('iframe')).toBeNull()
  vi.useRealTimers()
})
