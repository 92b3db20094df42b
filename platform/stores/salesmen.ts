import { EmployeePost, type PostName } from '../../src/core/session/roles'
import { records } from '../records'

/** One of the platform's field staff. */
export interface Salesman {
  /** His id among the staff: what customers, orders and requests know him by. */
  id: string
  /** The id of his login account, which is another number. */
  userId: string
  name: string
  phone: string
  password: string
  /** The role id, as the app's role table has it. */
  post: string
  postName: string
  /** False while the initial password must still be changed. */
  hasChangedPassword: boolean
  /** His account is being closed. */
  isLeaving: boolean
}

const staff: [postName: PostName, name: string][] = [
  ['推广经理', '李晓梅'],
  ['片区经理', '王建国'],
  ['省区经理', '陈立新'],
  ['大区经理', '赵卫东'],
  ['消化经理', '孙丽华'],
  ['医护助理', '周小燕'],
  ['财务岗', '吴敏'],
  ['职能部门', '郑海涛'],
  ['副省区经理', '何秀英'],
  ['推广经理', '钱志强'],
]
/** Whoever logs in with this phone is asked for a password of his own. */
const WITH_INITIAL_PASSWORD = '13800000009'

/** He may register no customers any more. */
const LEAVING = '13800000010'

export const DEMO_PASSWORD = 'abc12345'
export const DEMO_SMS_CODE = '123456'

/** The demo accounts, 13800000001 to 10, the first nine with a role each. */
export const salesmen = records(() =>
  staff.map(([postName, name], place): Salesman => {
    const number = String(place + 1)
    const phone = `138${number.padStart(8, '0')}`
    return {
      id: `61${number.padStart(17, '0')}`,
      userId: `62${number.padStart(17, '0')}`,
      name,
      phone,
      password: DEMO_PASSWORD,
      post: EmployeePost[postName],
      postName,
      hasChangedPassword: phone !== WITH_INITIAL_PASSWORD,
      isLeaving: phone === LEAVING,
    }
  }),
)

/** Open sessions by token. They outlive a reset, so that an open app can go on. */
const sessions = new Map<string, string>()

export function openSession(salesman: Salesman): string {
  const token = crypto.randomUUID()
  sessions.set(token, salesman.id)
  return token
}

export const salesmanOf = (authorization = ''): Salesman | undefined => {
  const id = sessions.get(authorization.replace(/^Bearer /, ''))
  return salesmen.current.find(salesman => salesman.id === id)
}
