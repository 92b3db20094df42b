/*
 * Ties the login feature's server calls to their paths, and to the types of what is sent and
 * answered, so that `logIn` can hand a whole entry to `host.ask` and get a typed result.
 */
import { read, write } from '@/core/requests/endpoints'
import type { Login, LoginForm, NewEmployee, PasswordChange } from './records'

/**
 * `UPGRADE_TOKEN` takes no parameters: `logIn` stores the first token before it asks. `CODE_LOGIN`
 * gets the whole form, `PASSWORD_LOGIN` just two of its fields.
 */
export const loginEndpoints = {
  SEND_LOGIN_CODE: read<{ enumUser: 2; phone: string; institutionId?: number }>('/query/person/login/send-smsverify'),
  PASSWORD_LOGIN: read<{ phone: string; password: string }, Login>('/query/person/login/salesman-password-login'),
  CODE_LOGIN: read<LoginForm, Login>('/query/person/login/clientlogin'),
  UPGRADE_TOKEN: read<void, Pick<Login, 'accessToken'>>('/query/person/login/salesman-upgrade-token'),
  SEND_FORGET_CODE: read<{ phone: string; enumUser: 2; divisionId: string }>('/query/person/login/forget-send-smsverify'),
  FORGET_PASSWORD: write<PasswordChange>('/usecase/person/salesman/salesman-forget-password', { by: 'put' }),
  CHANGE_PASSWORD: write<PasswordChange>('/usecase/person/salesman/salesman-change-password', { by: 'put' }),
  SEND_REGISTER_CODE: read<{ phone: string }>('/clientapi_customer/Login/SendRegisterPhoneMessage'),
  ADD_EMPLOYEE: write<NewEmployee>('/api_employeefield/Employee/AddEmployee'),
}
