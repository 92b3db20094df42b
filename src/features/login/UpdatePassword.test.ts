import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { hostKey, type Host } from '@/core/screen/host'
import { auth } from '@/core/session/session'
import { loginEndpoints } from './endpoints'
import UpdatePassword from './UpdatePassword.vue'

it('changes the password of who is logged in; after a refusal he stays so, and so does what he typed', async () => {
  auth.setToken('t1')
  auth.setLoginPhone('13800000001')
  auth.setIsResetPassword('-1')
  const back = vi.fn()
  const put = vi.fn(async () => ({ success: false, code: 500, msg: '连接失败' }))
  const screen = mount(UpdatePassword, {
    props: { from: 'updatePwd' },
    global: { provide: { [hostKey as symbol]: { ask: put, back } as unknown as Host } },
  })
  const passwords = screen.findAll<HTMLInputElement>('input[type=password]')
  for (const password of passwords) await password.setValue('NewPass1')

  await screen.get('form').trigger('submit')
  await vi.waitFor(() => expect(screen.get('[type=submit]').attributes('disabled')).toBeUndefined())
  expect([auth.getToken(), auth.getIsResetPassword(), passwords[0]!.element.value]).toEqual(['t1', '-1', 'NewPass1'])
  expect(back).not.toHaveBeenCalled()

  put.mockResolvedValue({ success: true, code: 0, msg: '' })
  await screen.get('form').trigger('submit')
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce())
  expect(auth.getIsResetPassword()).toBe('1')
  expect(put).toHaveBeenLastCalledWith(loginEndpoints.CHANGE_PASSWORD, {
    Phone: '13800000001', Verifycode: '', passWord: 'NewPass1', confirmpassword: 'NewPass1',
  })
})
