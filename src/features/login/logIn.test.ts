import { afterEach, expect, it, vi } from 'vitest'
import { succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { auth } from '@/core/session/session'
import { logIn } from './logIn'

afterEach(() => vi.useRealTimers())

it('a login without an answer can be tried again, and its late answer changes nothing', async () => {
  vi.useFakeTimers()
  const waiting: ((answer: ApiResult) => void)[] = []
  const host = fakeHost(path =>
    path.endsWith('upgrade-token') ? succeeded({ accessToken: `${auth.getToken()}+` }) : new Promise(resolve => waiting.push(resolve)),
  )
  const login = () => logIn(host, { phonenumber: '138', password: 'abc', verifycode: '' }, true)

  const first = login()
  await vi.advanceTimersByTimeAsync(15_000)
  const second = login()
  expect(waiting).toHaveLength(2)
  waiting[1]!(succeeded({ accessToken: 'second', userId: 'u2' }))
  await second
  waiting[0]!(succeeded({ accessToken: 'first', userId: 'u1' }))
  await first
  expect([auth.getToken(), auth.getUserId()]).toEqual(['second+', 'u2'])
})
