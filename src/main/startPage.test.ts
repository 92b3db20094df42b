/*
 * Checks when the start page opens the packaged app and when it leaves that to the remote script.
 * Each test starts with fresh modules, fake timers and a recording phone, and then moves the clock
 * through the tries.
 */
import { afterEach, beforeEach, expect, it, vi, type MockInstance } from 'vitest'

let scripts: MockInstance<typeof document.head.append>

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetModules()
  // Keeps the script element from reaching the page, so nothing is fetched and the tests alone
  // decide whether apireadyInit appears.
  scripts = vi.spyOn(document.head, 'append').mockReset().mockImplementation(() => {})
})
afterEach(() => {
  delete window.apireadyInit
  vi.unstubAllEnvs()
  vi.useRealTimers()
})

/** Opens the start page on a phone; answers the windows that it has opened since. */
async function start(host = '', integrity = '') {
  vi.stubEnv('VITE_START_SCRIPT_HOST', host)
  vi.stubEnv('VITE_START_SCRIPT_INTEGRITY', integrity)
  // Imported after the module reset, so that this is the same copy of the current shell that
  // startPage gets. A static import would set the phone in another copy.
  const { setShell } = await import('@/shell/current')
  const { recordingShell } = await import('@/shell/recording')
  const phone = recordingShell()
  setShell(phone)
  await (await import('./startPage')).startApp()
  // The function, not its present answer: the tests ask again after moving the clock.
  return phone.windows
}

it.each([
  ['without a remote script', '', ''],
  ['for a script that could be exchanged on its way', 'http://start.example', 'sha384-x'],
  ['for a script that nothing vouches for', 'https://start.example', ''],
])('opens the packaged app at once %s', async (_, host, integrity) => {
  const windows = await start(host, integrity)
  expect(windows()).toEqual(['defaultSys'])
  expect(scripts).not.toHaveBeenCalled()
})

it('gives a remote script until the eighth try', async () => {
  const windows = await start('https://start.example', 'sha384-x')
  expect(scripts.mock.lastCall).toMatchObject([{ src: 'https://start.example/apiReadyInit/apiReadyInit.js', integrity: 'sha384-x' }])
  // The first try comes at once and seven more follow 1,500 ms apart, so the eighth falls at
  // 10,500 ms. One millisecond earlier nothing may be open.
  vi.advanceTimersByTime(10_499)
  expect(windows()).toEqual([])
  vi.advanceTimersByTime(1)
  expect(windows()).toEqual(['defaultSys'])
})

it('leaves the rest to the remote script', async () => {
  const windows = await start('https://start.example', 'sha384-x')
  // The tries at 0, 1,500 and 3,000 ms have found nothing. The one at 4,500 ms finds the function,
  // calls it and sets no further timer.
  vi.advanceTimersByTime(4_000)
  const init = (window.apireadyInit = vi.fn())
  vi.advanceTimersByTime(60_000)
  expect(init).toHaveBeenCalledOnce()
  expect(windows()).toEqual([])
})
