/*
 * Holds the staff accounts, decides who oversees whom and ties session tokens to accounts. Each
 * seed gets a number from its place in the list, and `numbered` builds the ids, phone and other
 * defaults from it; accounts opened later carry the numbering on. A session keeps only the
 * salesman's id, which `salesmanOf` looks up anew each time, so a change to an account shows in
 * sessions that are already open.
 */
import { EmployeePost, type PostName } from '../../src/core/session/roles'
import { records } from '../records'
import type { Salesman } from '../salesman'
import { Refusal } from '../service'
import { daysAgo, inDays } from '../times'
import { departmentById, departmentNamed, isWithin, pathTo } from './departments'

export type { Salesman }

/**
 * The password of each account whose particulars bring no other.
 */
export const DEMO_PASSWORD = 'abc12345'
export const DEMO_SMS_CODE = '123456'

type Seed = [postName: PostName, name: string, department: string, particulars?: Partial<Salesman>]

/**
 * Names are split at spaces, so a name must not contain one; the long name below uses middle dots.
 */
const promoters = (department: string, names: string) => names.split(' ').map((name): Seed => ['推广经理', name, department])

/** The first eleven are the demo accounts. */
const staff = (): Seed[] => [
  ['推广经理', '李晓梅', '杭州一片区', { customerLimit: 200 }],
  ['片区经理', '王建国', '杭州一片区'],
  ['省区经理', '陈立新', '浙江省区'],
  ['大区经理', '赵卫东', '华东大区'],
  ['消化经理', '孙丽华', '浙江省区消化组'],
  ['医护助理', '周小燕', '杭州一片区'],
  ['财务岗', '吴敏', '财务中心'],
  ['职能部门', '郑海涛', '信息技术部'],
  ['副省区经理', '何秀英', '浙江省区', { hasChangedPassword: false }],
  ['推广经理', '钱志强', '杭州一片区', { isLeaving: true }],
  ['推广经理', '刘洋', '杭州一片区', { customerLimit: 80 }],

  ['推广经理', '张伟', '杭州一片区'],
  ['推广经理', '杨帆', '杭州一片区'],
  ['推广经理', '杭州一片区店小二', '杭州一片区', { isLeader: true }],
  ['推广经理', '冯国庆', '杭州一片区', { isEnable: false }],
  ['推广经理', '蒋文斌', '杭州一片区', { isEnable: false, closedAt: daysAgo(45) }],
  ['推广经理', '韩雪', '杭州一片区', { closedAt: daysAgo(3) }],
  ['医护助理', '林静', '杭州一片区'],
  ['医护助理', '许婷婷', '杭州二片区', { isRegular: true }],
  ['消化经理', '高志远', '浙江省区消化组'],
  ['消化经理', '马春兰', '浙江省区消化组'],
  ['消化大区经理', '罗振华', '华东大区'],
  ['片区经理', '徐明辉', '杭州二片区'],
  ...promoters('杭州二片区', '黄丽娟 朱建军 胡晓东 郭芳 阿依古丽·买买提艾力·吐尔逊 邓超群'),
  ['片区经理', '沈国平', '宁波片区'],
  ['推广经理', '宁波片区店小二', '宁波片区', { isLeader: true }],
  ...promoters('宁波片区', '宋佳 唐磊 曹玉兰 彭浩 潘晓峰'),
  ...promoters('温州台州丽水基层医疗联合推广片区', '董秀珍 袁野 蔡明亮 丁一'),
  ['省区经理', '魏长江', '江苏省区'],
  ['片区经理', '薛红', '南京片区'],
  ...promoters('南京片区', '叶青 任大伟 姜海燕 范志刚'),
  ['片区经理', '陆文', '苏州片区'],
  ...promoters('苏州片区', '金鑫 孔祥云 白露 崔永健'),
  ['省区经理', '顾晓岚', '上海省区'],
  ...promoters('上海省区', '侯亮 孟秋'),
  ['大区经理', '梁家辉', '华南大区'],
  ['省区经理', '谢广生', '广东省区'],
  ['片区经理', '欧阳慧', '广州片区'],
  ...promoters('广州片区', '黎明珠 温少强 苏婉仪'),
  ['医护助理', '田晓雨', '杭州二片区'],
]

type NewSalesman = Pick<Salesman, 'name' | 'postName' | 'departmentId'> & Partial<Salesman>

/** His ids and his phone end in his number. */
function numbered(number: number, particulars: NewSalesman): Salesman {
  // Number 1 gives the phone 13800000001 and an id of 19 digits. Ids stay strings, since a
  // JavaScript number can't hold so many digits exactly.
  const digits = (length: number) => String(number).padStart(length, '0')
  // The particulars are spread last and replace any default. Without an `inTime` of his own,
  // number 1 joined 90 + 11 = 101 days ago.
  return {
    id: `61${digits(17)}`,
    userId: `62${digits(17)}`,
    phone: `138${digits(8)}`,
    password: DEMO_PASSWORD,
    post: EmployeePost[particulars.postName as PostName],
    idCard: `33010619880512${digits(4)}`,
    bankNum: `622202120200000${digits(4)}`,
    inTime: daysAgo(90 + number * 11).slice(0, 10),
    hasChangedPassword: true,
    isEnable: true,
    isLeaving: false,
    ...particulars,
  }
}

/**
 * The number is the place in the list, so a seed put in the middle changes the ids and phones of
 * everybody after it. New seeds belong at the end.
 */
export const salesmen = records(() =>
  staff().map(([postName, name, department, particulars], place) =>
    numbered(place + 1, { postName, name, departmentId: departmentNamed(department).id, ...particulars }),
  ),
)

/** Opens an account. */
export function addSalesman(particulars: NewSalesman): Salesman {
  // Length plus one is a free number as long as accounts are closed and not removed from the list.
  const salesman = numbered(salesmen.current.length + 1, { inTime: inDays(0), ...particulars })
  salesmen.current.push(salesman)
  return salesman
}

export function closeAccount(salesman: Salesman, day: string) {
  // Closing also ends the leaving state. The account counts as closed from the first moment of the
  // day: "2026-03-05" becomes "2026-03-05 00:00:00".
  Object.assign(salesman, { isLeaving: false, isEnable: false, closedAt: `${day} 00:00:00` })
}

/**
 * Compares strictly, so a number or a missing id finds nobody.
 */
export const salesmanById = (id: unknown) => salesmen.current.find(salesman => salesman.id === id)

/** For a request that names him: the server refuses an id that it doesn't know. */
export function needSalesman(id: unknown): Salesman {
  const salesman = salesmanById(id)
  if (!salesman) throw new Refusal('业务员不存在')
  return salesman
}

/** For seeds. */
export const salesmanNamed = (name: string) => salesmen.current.find(salesman => salesman.name === name)!

/**
 * `closedAt` is asked first and outweighs `isLeaving`. `isEnable` plays no part: an account that
 * is disabled but has no `closedAt` still reads as in use.
 */
export const employeeStatusOf = ({ closedAt, isLeaving }: Salesman) => (closedAt ? '已关闭' : isLeaving ? '关闭中' : '使用中')

/** "杭州一片区" */
export const departmentNameOf = ({ departmentId }: Salesman) => departmentById(departmentId)?.name ?? ''

/** "华东大区/浙江省区/杭州一片区" */
export const fullDepartmentOf = ({ departmentId }: Salesman) => pathTo(departmentId).map(({ name }) => name).join('/')

/** The highest last. */
const leadingPosts = ['片区经理', '副省区经理', '省区经理', '消化大区经理', '大区经理']
/**
 * A post outside the list ranks -1, below all managers. Two such colleagues tie, and since
 * `oversees` wants a strictly lower rank, neither oversees the other.
 */
const rankOf = ({ postName }: Salesman) => leadingPosts.indexOf(postName)

/** A manager oversees everybody in his department and under it who ranks below him; anybody else, himself alone. */
export const oversees = (user: Salesman, other: Salesman) =>
  user.id === other.id || (rankOf(other) < rankOf(user) && isWithin(other.departmentId, user.departmentId))

/** Open sessions by token. They outlive a reset, so that an open app can go on. */
const sessions = new Map<string, string>()

/**
 * Earlier tokens of the same salesman stay valid, so he can be signed in on several devices.
 */
export function openSession(salesman: Salesman): string {
  const token = crypto.randomUUID()
  sessions.set(token, salesman.id)
  return token
}

/**
 * A missing header or an unknown token gives undefined, as does an id that is no longer in the
 * list.
 */
export const salesmanOf = (authorization = '') => salesmanById(sessions.get(authorization.replace(/^Bearer /, '')))
