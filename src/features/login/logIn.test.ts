/*
 * Runs `logIn` against a fake host whose token upgrade breaks off twice before it works, and
 * checks what the session holds after each attempt.
 */
import { expect, it } from 'vitest'
import { failed, succeeded } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { auth } from '@/core/session/session'
import { logIn } from './logIn'

it('a login that breaks off halfway leaves no token behind, and can be tried again', async () => {
  let upgrades = 0
  // Upgrade 0 is refused, upgrade 1 succeeds without data, and from upgrade 2 on `??` takes over
  // and adds "+" to the token stored at that moment.
  const upgrade = () => [failed(), succeeded(null)][upgrades++] ?? succeeded({ accessToken: `${auth.getToken()}+` })
  const host = fakeHost(path => (path.endsWith('upgrade-token') ? upgrade() : succeeded({ accessToken: 'first', userId: 'u1' })))
  const login = () => logIn(host, { phonenumber: '138', password: 'abc', verifycode: '' }, true)

  for (let broken = 0; broken < 2; broken++) {
    expect((await login()).success).toBe(false)
    expect([auth.getToken(), auth.getUserId()].filter(Boolean)).toEqual([])
  }
  await login()
  expect([auth.getToken(), auth.getUserId()]).toEqual(['first+', 'u1'])
})
