import type { Host } from '@/core/screen/host'
import { confirmed, type ApiResult } from '@/core/requests/results'
import { auth, storageKeys } from '@/core/session/session'
import { loginEndpoints } from './endpoints'
import type { LoginForm } from './records'

/** Stored from the login until the home screen is there. */
export const FRESH_LOGIN = 'freshLogin'

/**
 * Logs in and stores the session. The first answer's token is good for one thing only: the session's own token is had
 * for it. After a refusal nothing of the login stays.
 */
export async function logIn(host: Pick<Host, 'ask'>, form: LoginForm, withPassword: boolean): Promise<ApiResult> {
  const { phonenumber, password } = form
  const login = confirmed(withPassword
    ? await host.ask(loginEndpoints.PASSWORD_LOGIN, { phone: phonenumber, password })
    : await host.ask(loginEndpoints.CODE_LOGIN, form))
  if (!login.success) return login

  auth.setToken(login.data.accessToken)
  const upgrade = confirmed(await host.ask(loginEndpoints.UPGRADE_TOKEN))
  if (!upgrade.success) {
    auth.forget(storageKeys.TokenKey)
    return upgrade
  }

  const { userId, isResetPassword, post } = login.data
  auth.setLoginPhone(phonenumber)
  auth.setContactsId(userId)
  auth.setUserId(userId)
  auth.setPost(post)
  auth.setIsResetPassword(isResetPassword ? '1' : '-1')
  auth.setToken(upgrade.data.accessToken)
  sessionStorage.setItem(FRESH_LOGIN, '1')
  return upgrade
}
