/*
 * Routes by which a salesman logs in, with a password or with a code, and renews his token. Both
 * ways of logging in find him by phone and end in welcome, which opens the session and tells who
 * he is.
 */
import { DEMO_SMS_CODE, openSession, salesmen, type Salesman } from './salesmen'
import { fail, need, ok, type Routes } from './service'

const byPhone = (phone: string) => salesmen.current.find(salesman => salesman.phone === phone)

const welcome = (salesman: Salesman) =>
  ok({
    accessToken: openSession(salesman),
    userId: salesman.id,
    isResetPassword: salesman.hasChangedPassword,
    post: salesman.post,
  })

export const login: Routes = {
  'GET /query/person/login/salesman-password-login': ({ query }) => {
    const { phone, password } = need(query, 'phone', 'password')
    const salesman = byPhone(phone)
    // An unknown phone leaves the left side undefined, so it gets the same message as a wrong
    // password.
    return salesman?.password === password ? welcome(salesman) : fail('账号或密码错误')
  },
  'GET /query/person/login/clientlogin': ({ query }) => {
    const { phonenumber, verifycode } = need(query, 'phonenumber', 'verifycode')
    const salesman = byPhone(phonenumber)
    // Tested before the code, so an unregistered phone is told as such whatever code came with it.
    if (!salesman) return fail('该手机号未注册')
    return verifycode === DEMO_SMS_CODE ? welcome(salesman) : fail('请输入正确验证码!')
  },
  'GET /query/person/login/send-smsverify': ({ query }) => {
    const { phone } = need(query, 'phone', 'enumUser')
    return byPhone(phone) ? ok() : fail('该手机号未注册')
  },
  'GET /query/person/login/salesman-upgrade-token': ({ user }) => (user ? ok({ accessToken: openSession(user) }) : fail('登录已失效', 401)),
  'GET /query/person/anonymous/salesman-customerservice-telephone': () => ok('400-800-1234'),
}
