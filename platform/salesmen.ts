import { records } from './service'

/** One of the platform's field staff. */
export interface Salesman {
  id: string
  name: string
  phone: string
  password: string
  /** The role id, as the app's role table has it. */
  post: string
  postName: string
  /** False while the initial password must still be changed. */
  hasChangedPassword: boolean
}

const roles: [post: string, postName: string, name: string][] = [
  ['2000000000000000000', '推广经理', '李晓梅'],
  ['3000000000000000000', '片区经理', '王建国'],
  ['4000000000000000000', '省区经理', '陈立新'],
  ['5000000000000000000', '大区经理', '赵卫东'],
  ['7000302204590751744', '消化经理', '孙丽华'],
  ['7000000000000000000', '医护助理', '周小燕'],
  ['1000000000000000000', '财务岗', '吴敏'],
  ['5', '职能部门', '郑海涛'],
]

export const DEMO_PASSWORD = 'abc12345'
export const DEMO_SMS_CODE = '123456'

/** The demo accounts, 13800000001 to 08, one for each role. */
export const salesmen = records(() =>
  roles.map(([post, postName, name], place): Salesman => ({
    id: `610000000000000000${place + 1}`,
    name,
    phone: `1380000000${place + 1}`,
    password: DEMO_PASSWORD,
    post,
    postName,
    hasChangedPassword: true,
  })),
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
