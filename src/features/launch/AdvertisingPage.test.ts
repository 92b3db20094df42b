/*
 * Mounts the advertising page with a fake host and fake timers, to see when it leaves and where
 * to. The host answers with the given pictures and records each opened screen in `opened`, which
 * is emptied before every test.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { hostKey } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import AdvertisingPage from './AdvertisingPage.vue'

const opened: string[] = []

async function open(data: object[] | null) {
  const host = { ask: async () => ({ success: true, data }), open: (screen: string) => opened.push(screen) }
  const page = mount(AdvertisingPage, { global: { provide: { [hostKey as symbol]: host } } })
  // Lets the host's answer arrive and be rendered before a test looks at the page.
  await flushPromises()
  return page
}

beforeEach(() => {
  vi.useFakeTimers()
  opened.length = 0
  auth.setToken('token')
})
afterEach(() => vi.useRealTimers())

it('counts down from five and leads home', async () => {
  const page = await open([{ MediaURL: 'first.jpg' }, { MediaURL: 'second.jpg' }])
  expect(page.get('button').attributes('style')).toContain('first.jpg')
  // Half a second past the first tick, so the check doesn't sit on its edge; the next step reaches
  // 5.5 seconds.
  await vi.advanceTimersByTimeAsync(1_500)
  expect(page.text()).toContain('4S')
  await vi.advanceTimersByTimeAsync(4_000)
  expect(opened).toEqual(['Home'])
})

it('leaves at a tap, also before the countdown, and only once', async () => {
  const page = await open([{ MediaURL: 'first.jpg' }])
  await page.trigger('click')
  // Running on after unmounting shows that the countdown doesn't open Home a second time.
  page.unmount()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(opened).toEqual(['Home'])
})

it('is not shown without a picture; without a session it leads to the login', async () => {
  auth.forget('Access-Token')
  const page = await open([])
  expect([page.find('button').exists(), opened]).toEqual([false, ['Login']])
})
