/*
 * Takes addJs through a failure, a stall and a success; `append` is mocked, so no script is
 * fetched and the test fires the events itself.
 */
import { expect, it, vi } from 'vitest'
import { addJs } from './addJs'

it('loads a script once, and again after a failure', async () => {
  vi.useFakeTimers()
  const added = vi.spyOn(document.body, 'append').mockImplementation(() => {})
  // Reaches the script appended last, so it must follow the call it answers.
  const answer = (event: string) => (added.mock.lastCall![0] as HTMLScriptElement).dispatchEvent(new Event(event))

  const first = addJs('https://map.example/api')
  expect(addJs('https://map.example/api')).toBe(first)
  answer('error')
  await expect(first).rejects.toThrow()

  // The browser would join a second request to one that hangs.
  const stalled = addJs('https://map.example/api').catch(() => 'given up')
  vi.advanceTimersByTime(15_000)
  expect(await stalled).toBe('given up')

  const last = addJs('https://map.example/api')
  answer('load')
  await last
  await addJs('https://map.example/api')
  const asked = added.mock.calls.map(([script]) => (script as HTMLScriptElement).src)
  // Five calls, three addresses: joining a running or finished load adds none, and each retry has
  // a new one.
  expect(new Set(asked).size).toBe(3)
})
