/*
 * Checks how files of code and styles are fetched, given up and asked for again, with a stubbed
 * `fetch` and mostly with fake time. The record of fetched files lives in the module and outlasts
 * a test, so the tests use file names of their own; a name used twice would find the earlier
 * result. Globals and timers are put back after each test.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { fetchThenImport, pageStyles } from './fetchThenImport'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

it('asks anew for a file that never came, and no more for one that did', async () => {
  vi.useFakeTimers()
  // The first request never settles, not even when its signal is aborted; later ones are answered
  // at once.
  const asked = vi.fn(async () => new Response('')).mockReturnValueOnce(new Promise(() => {}))
  vi.stubGlobal('fetch', asked)
  const load = () => fetchThenImport(async () => 'code', ['./screen.js'], 'https://app.example/')

  // The second call is younger than the 20 s limit, so it joins the request of the first.
  void load()
  void load()
  expect(asked).toHaveBeenCalledOnce()
  // After 30 s the first request is too old to join, and a second one is sent. That one arrives,
  // so its file stays valid without a limit, and 600 s later there is still no third request.
  for (const waitedMs of [30_000, 600_000]) {
    vi.advanceTimersByTime(waitedMs)
    expect(await load()).toBe('code')
  }
  expect(asked).toHaveBeenCalledTimes(2)
})

it('counts a request that has stalled as lost, also half way, but not one that is slow', async () => {
  vi.useFakeTimers()
  const asked = vi.fn((_: string, { signal }: RequestInit) => new Promise<Response>((_, reject) => (signal!.onabort = () => reject(new Error('aborted')))))
  vi.stubGlobal('fetch', asked)
  const stalled = fetchThenImport(async () => 'code', ['./stalled.js'], 'https://app.example/')
  // The expectation is attached before the time moves on, so that the rejection has a handler when
  // it comes. The first try is aborted after 15 s, the second after 30 s.
  const isLost = expect(stalled).rejects.toThrow('aborted')
  // Each file is asked for twice.
  await vi.advanceTimersByTimeAsync(30_000)
  await isLost

  let body: ReadableStreamDefaultController<Uint8Array>
  asked.mockResolvedValueOnce(new Response(new ReadableStream({ start: stream => void (body = stream) })))
  const slow = fetchThenImport(async () => 'code', ['./slow.js'], 'https://app.example/')
  const isAborted = () => asked.mock.lastCall![1].signal!.aborted
  // Each piece comes 10 s after the last and starts the 15 s limit anew. So 60 s in all pass
  // without an abort, while 15 s of silence afterwards bring one.
  for (let piece = 0; piece < 6; piece++) {
    await vi.advanceTimersByTimeAsync(10_000)
    body!.enqueue(new Uint8Array(1))
  }
  expect(isAborted()).toBe(false)
  await vi.advanceTimersByTimeAsync(15_000)
  expect(isAborted()).toBe(true)
  // This body is not tied to the signal, so it can still end normally after the abort.
  body!.close()
  expect(await slow).toBe('code')
})

it('files that are lost one after the other all get a second try', async () => {
  vi.useFakeTimers()
  const lost = new Map([['a', 10], ['b', 20]].map(([name, ms]) => [`https://app.example/${name}.js`, Number(ms)]))
  vi.stubGlobal('fetch', (href: string) => new Promise((resolve, reject) => {
    // A name is deleted when it is first asked for, so the second request for the same file
    // succeeds. File b is lost at 20 ms, when a has already had its second try.
    const lostAfterMs = lost.get(href)
    lost.delete(href)
    if (lostAfterMs) setTimeout(() => reject(new Error('lost')), lostAfterMs)
    else resolve(new Response(''))
  }))
  const loading = fetchThenImport(async () => 'code', ['./a.js', './b.js'], 'https://app.example/')
  await vi.advanceTimersByTimeAsync(20)
  expect(await loading).toBe('code')
})

it('goes on with what the page’s head has asked for, and ends it when that never comes', async () => {
  vi.useFakeTimers()
  const asked = vi.fn(async () => new Response(''))
  vi.stubGlobal('fetch', asked)
  const attempt = new AbortController()
  vi.stubGlobal('filesAhead', { 'https://app.example/home.js': { answer: new Promise(() => {}), attempt } })
  const load = () => fetchThenImport(async () => 'code', ['./home.js'], 'https://app.example/')

  void load()
  expect(asked).not.toHaveBeenCalled()
  vi.advanceTimersByTime(30_000)
  expect(await load()).toBe('code')
  expect(attempt.signal.aborted).toBe(true)
  // The new request passes by the cache, as the browser might otherwise let it wait for the old
  // one.
  expect(asked.mock.calls).toMatchObject([['https://app.example/home.js', { cache: 'reload' }]])
})

it('waits for the page’s own styles where the browser does not', async () => {
  document.body.innerHTML = '<link rel="stylesheet">'
  let isStyled = false
  const styles = pageStyles().then(() => (isStyled = true))
  // One turn of the real timers lets settled promises run their handlers, so a false flag
  // afterwards means that the styles are still being waited for.
  await new Promise(resolve => setTimeout(resolve))
  expect(isStyled).toBe(false)
  document.querySelector('link')!.dispatchEvent(new Event('load'))
  await styles
})

it('asks anew for styles that have stalled', async () => {
  vi.useFakeTimers()
  document.body.innerHTML = '<link rel="stylesheet">'
  // The stub keeps the new link out of the document; the call alone shows that a second try has
  // begun.
  const replaced = vi.spyOn(document.querySelector('link')!, 'replaceWith').mockReturnValue()
  void pageStyles()
  await vi.advanceTimersByTimeAsync(14_000)
  expect(replaced).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(replaced).toHaveBeenCalled()
})
