/*
 * Runs the password screen through a refused and then an accepted change, against a fake host. One
 * mounted screen serves both attempts, so the second submit sends what was typed before the first.
 */
import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { failed, succeeded, type ApiResult } from '@/core/requests/results'
import { fakeHost } from '@/core/screen/fakeHost'
import { hostKey } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { loginEndpoints } from './endpoints'
import UpdatePassword from './UpdatePassword.vue'

it('changes the password of who is logged in; after a refusal he stays so, and so does what he typed', async () => {
  auth.setToken('t1')
  auth.setLoginPhone('13800000001')
  auth.setIsResetPassword('-1')
  const back = vi.fn()
  // Refuses until the test replaces its answer further down.
  const put = vi.fn(async (): Promise<ApiResult> => failed('密码过于简单'))
  const screen = mount(UpdatePassword, {
    props: { from: 'updatePwd' },
    global: { provide: { [hostKey as symbol]: { ...fakeHost(put), back } } },
  })
  const passwords = screen.findAll<HTMLInputElement>('input[type=password]')
  for (const password of passwords) await password.setValue('NewPass1')

  await screen.get('form').trigger('submit')
  // The button being enabled again shows that the refused attempt is over; only then do the checks
  // below mean anything.
  await vi.waitFor(() => expect(screen.get('[type=submit]').attributes('disabled')).toBeUndefined())
  expect([auth.getToken(), auth.getIsResetPassword(), passwords[0]!.element.value]).toEqual(['t1', '-1', 'NewPass1'])
  expect(back).not.toHaveBeenCalled()

  put.mockResolvedValue(succeeded(null))
  await screen.get('form').trigger('submit')
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce())
  expect(auth.getIsResetPassword()).toBe('1')
  // The phone comes from the session, not from a field, and the code is sent empty.
  expect(put).toHaveBeenLastCalledWith(loginEndpoints.CHANGE_PASSWORD.path, {
    Phone: '13800000001', Verifycode: '', passWord: 'NewPass1', confirmpassword: 'NewPass1',
  })
})
