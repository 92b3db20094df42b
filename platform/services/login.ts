/*
 * Logs salesmen in, by password or by code, and lets them register and change passwords. A login
 * happens in two steps: welcome hands out a first token, and salesman-upgrade-token trades it for
 * a session. The routes used before a session exists are wrapped in anonymous, while the plain
 * change of password works on the signed-in user. No message is sent anywhere, as codes are
 * compared with one constant.
 */
import { departmentNamed } from '../stores/departments'
import { addSalesman, DEMO_SMS_CODE, openSession, salesmen, type Salesman } from '../stores/salesmen'
import { anonymous, fail, legacyFail, legacyOk, need, ok, type Handler, type Routes } from '../service'

/**
 * Gives undefined for an unknown phone. Registration refuses a phone that is found here, which
 * keeps phones distinct among those who register.
 */
const byPhone = (phone: string) => salesmen.current.find(salesman => salesman.phone === phone)

/** What a login gives at first: a token that buys a session, and nothing else. */
const firstTokens = new Map<string, Salesman['id']>()

/**
 * Callers must have checked the password or the code before. A closed account is refused only at
 * this point, so the caller learns of it after proving who he is. The token is stored with the id
 * and not the record, and the record is looked up again at the exchange.
 */
function welcome(salesman: Salesman) {
  if (salesman.closedAt) return fail('该账号已关闭')
  const accessToken = crypto.randomUUID()
  firstTokens.set(accessToken, salesman.id)
  return ok({ accessToken, userId: salesman.userId, isResetPassword: salesman.hasChangedPassword, post: salesman.post })
}

/**
 * Only tells whether the phone belongs to a salesman. It is a handler of its own because the route
 * for forgotten passwords passes its call on to it.
 */
const sendCode: Handler = ({ query }) => {
  const { phone } = need(query, 'phone', 'enumUser')
  return byPhone(phone) ? ok() : fail('该手机号未注册')
}

/**
 * Shared by the signed-in change and the forgotten password, and it leaves proof of identity to
 * them. The password must be 8 to 16 Latin letters or digits, so abc12345 passes while abc1234 is
 * too short. Nothing is written until both checks have passed.
 */
function changePassword(salesman: Salesman, body: unknown) {
  const { passWord, confirmpassword } = need(body, 'passWord', 'confirmpassword')
  if (!/^[a-z\d]{8,16}$/i.test(passWord)) return fail('密码格式不正确')
  if (passWord !== confirmpassword) return fail('两次密码不一致')
  Object.assign(salesman, { password: passWord, hasChangedPassword: true })
  return ok()
}

export const routes: Routes = {
  'GET /query/person/login/send-smsverify': anonymous(sendCode),

  'GET /query/person/login/salesman-password-login': anonymous(({ query }) => {
    const { phone, password } = need(query, 'phone', 'password')
    const salesman = byPhone(phone)
    // An unknown phone and a wrong password get the same answer. The comparison counts on need
    // having demanded a password, since for an unknown phone the left side is undefined.
    return salesman?.password === password ? welcome(salesman) : fail('账号或密码错误')
  }),
  'GET /query/person/login/clientlogin': anonymous(({ query }) => {
    const { phonenumber, verifycode } = need(query, 'phonenumber', 'verifycode')
    const salesman = byPhone(phonenumber)
    if (!salesman) return fail('该手机号未注册')
    return verifycode === DEMO_SMS_CODE ? welcome(salesman) : fail('请输入正确验证码!')
  }),
  'GET /query/person/login/salesman-upgrade-token': anonymous(({ headers }) => {
    const firstToken = headers.authorization?.replace(/^Bearer /, '') ?? ''
    const salesman = salesmen.current.find(({ id }) => id === firstTokens.get(firstToken))
    // delete tells whether the token was still there and removes it in the same step, so each
    // token buys one session. A second try gets 401.
    if (!salesman || !firstTokens.delete(firstToken)) return fail('登录已失效', 401)
    return ok({ accessToken: openSession(salesman) })
  }),

  'GET /query/person/login/forget-send-smsverify': anonymous(call => {
    // Only divisionId is checked here, and sendCode demands the phone and enumUser itself.
    need(call.query, 'divisionId')
    return sendCode(call)
  }),
  'PUT /usecase/person/salesman/salesman-forget-password': anonymous(({ body }) => {
    const { Phone, Verifycode } = need(body, 'Phone', 'Verifycode')
    const salesman = byPhone(Phone)
    if (!salesman) return fail('该手机号未注册')
    // The new password travels in the same body as the code, and changePassword reads it only once
    // the code is right.
    return Verifycode === DEMO_SMS_CODE ? changePassword(salesman, body) : fail('请输入正确验证码!')
  }),
  'PUT /usecase/person/salesman/salesman-change-password': ({ body, user }) => changePassword(user!, body),

  'GET /clientapi_customer/Login/SendRegisterPhoneMessage': anonymous(({ query }) =>
    byPhone(need(query, 'phone').phone) ? legacyFail('该手机号已注册') : legacyOk()),
  'POST /api_employeefield/Employee/AddEmployee': anonymous(({ body }) => {
    const { Phone, VerificationCode, Name, Pwd, Post } = need(body, 'Phone', 'VerificationCode', 'Name', 'Pwd', 'confirmpassword', 'Post')
    if (byPhone(Phone)) return legacyFail('该手机号已注册')
    if (VerificationCode !== DEMO_SMS_CODE) return legacyFail('请输入正确验证码!')
    // Whatever Post was sent, the postName is 职能部门, and that name decides the menus and the
    // department shown on the home screen. The sent value is kept as post, which a login gives
    // back.
    addSalesman({ name: Name, phone: Phone, password: Pwd, post: Post, postName: '职能部门', departmentId: departmentNamed('信息技术部').id })
    return legacyOk()
  }),

  'GET /query/person/anonymous/salesman-customerservice-telephone': anonymous(() => ok('400-800-1234')),
}
