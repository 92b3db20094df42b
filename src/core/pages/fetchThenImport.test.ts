import { afterEach, expect, it, vi } from 'vitest'
import { fetchThenImport } from './fetchThenImport'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

it('asks anew for a file that never came, and no more for one that did', async () => {
  vi.useFakeTimers()
  const asked = vi.fn(async () => new Response('')).mockReturnValueOnce(new Promise(() => {}))
  vi.stubGlobal('fetch', asked)
  const load = () => fetchThenImport(async () => 'code', ['./screen.js'], 'https://app.example/')

  void load()
  void load()
  expect(asked).toHaveBeenCalledOnce()
  for (const waitedMs of [30_000, 600_000]) {
    vi.advanceTimersByTime(waitedMs)
    expect(await load()).toBe('code')
  }
  expect(asked).toHaveBeenCalledTimes(2)
})
