import { endpoints } from '@/core/requests/endpoints'

export const loginEndpoints = endpoints({
  SEND_LOGIN_CODE: '/query/person/login/send-smsverify',
  PASSWORD_LOGIN: '/query/person/login/salesman-password-login',
  CODE_LOGIN: '/query/person/login/clientlogin',
  UPGRADE_TOKEN: '/query/person/login/salesman-upgrade-token',
  SEND_FORGET_CODE: '/query/person/login/forget-send-smsverify',
  FORGET_PASSWORD: '/usecase/person/salesman/salesman-forget-password',
  CHANGE_PASSWORD: '/usecase/person/salesman/salesman-change-password',
  SEND_REGISTER_CODE: '/clientapi_customer/Login/SendRegisterPhoneMessage',
  ADD_EMPLOYEE: '/api_employeefield/Employee/AddEmployee',
})
