import type { Host } from '@/core/screen/host'
import type { ApiResult } from '@/core/requests/results'
import { auth, storageKeys } from '@/core/session/session'
import { loginEndpoints } from './endpoints'

export interface LoginForm {
  phonenumber: string
  verifycode: string
  password: string
}

interface Login {
  accessToken: string
  userId: string
  /** Not set while the salesman has his initial password. */
  isResetPassword?: boolean
  post: string
}

/**
 * Logs in and stores the session. The first answer's token is good for one thing only: the session's own token is had
 * for it. After a refusal nothing of the login stays.
 */
export async function logIn(host: Host, form: LoginForm, withPassword: boolean): Promise<ApiResult> {
  const { phonenumber, password } = form
  const login = withPassword
    ? await host.get<Login>(loginEndpoints.PASSWORD_LOGIN, { phone: phonenumber, password })
    : await host.get<Login>(loginEndpoints.CODE_LOGIN, form)
  if (!login.success) return login

  auth.setToken(login.data.accessToken)
  const upgrade = await host.get<Pick<Login, 'accessToken'>>(loginEndpoints.UPGRADE_TOKEN)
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
  return upgrade
}
