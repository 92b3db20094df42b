import dayjs from 'dayjs'
import { longId, records } from '../records'
import { Refusal } from '../service'
import { inDays, now } from '../times'
import { areaNamed, type Area } from './areas'
import { oversees, salesmanById, salesmanNamed, type Salesman } from './salesmen'

export const customerTypes = {
  诊所: 1,
  '卫生室/卫生站': 2,
  卫生院: 4,
  单体药店: 8,
  连锁药店: 16,
  民营医院: 32,
  公立医院: 64,
  连锁总部: 128,
  批发公司: 256,
} as const
export type CustomerTypeName = keyof typeof customerTypes

/** Where a customer's first-business documents stand. */
export const FirstOrderStatus = { underReview: 1, passed: 2, failed: 3, notSubmitted: 4 } as const

/** A paper that the platform has accepted. */
export interface Licence {
  name: string
  no: string
  personName?: string
  /** A day; absent when it holds for good. */
  validUntil?: string
  pictures: string[]
}

export interface Customer {
  id: string
  name: string
  alias: string
  /** One of `customerTypes`. */
  type: number
  /** Of a chain drugstore: 1 self-run, 2 franchised. */
  franchiseNature?: 1 | 2
  /** 1 works for profit, 2 is a non-profit institution. */
  businessNature: 1 | 2
  salesmanId: string
  /** What he logs in with at the shop. */
  accountName: string
  contact: string
  phone: string
  /** A district. */
  area: Area
  /** The address without its area; `addressOf` has it whole. */
  street: string
  businessLicenseNo: string
  isEnable: boolean
  isTemporary: boolean
  firstOrderStatus: number
  /** Documents of his were passed once, whatever became of newer ones. */
  isFirstAuthStatus: boolean
  licences: Licence[]
  /** The kinds of goods that he may buy. */
  scopes: string[]
  createTime: string
  /** When he last ordered before the orders that are kept here. `lastOrderTimeOf` knows both. */
  earlierOrderTime?: string
  /** Of a branch room: the clinic whose licence it shares. */
  mainStoreId?: string
  /** Of a branch of a chain. */
  headOfficeId?: string
  /** The commercial company that he is bound to. */
  wholesalerId?: string
  digestionManagerId?: string
  medicalAssistantId?: string
  /** Only a core customer gets a digestion manager. */
  isCore: boolean
  isOverallPlanning: boolean
}

export const allScopes = ['中成药', '化学药制剂', '抗生素制剂', '生化药品', '中药饮片', '二类医疗器械', '保健食品']

const morningAgo = (days: number) => `${inDays(-days)} 09:30:00`

/** The id of the seed with that number. */
export const customerId = (number: number) => longId(82, number)

const isPublic = (type: number) => [2, 4, 64].includes(type)
const isMedical = (type: number) => [1, 2, 4, 32, 64].includes(type)

/** A business licence, and the permit of his trade, which ends in so many days. */
function licencesOf({ type, contact, businessLicenseNo }: Customer, daysLeft: number): Licence[] {
  const permit = isMedical(type) ? '医疗机构执业许可证' : '药品经营许可证'
  return [
    { name: '营业执照', no: businessLicenseNo, personName: contact, pictures: ['/papers/licence.svg'] },
    { name: permit, no: `浙${businessLicenseNo.slice(-9)}`, validUntil: inDays(daysLeft), pictures: ['/papers/permit.svg', '/papers/copy.svg'] },
  ]
}

type Particulars = Partial<Customer> & { permitDaysLeft?: number }
type Seed = [name: string, type: CustomerTypeName, county: string, particulars?: Particulars]

const unpassed = (firstOrderStatus: number): Particulars => ({ firstOrderStatus, isFirstAuthStatus: false })
const notSubmitted = unpassed(FirstOrderStatus.notSubmitted)

const several = (names: string, county: string, particulars: (place: number) => Particulars = () => ({})) =>
  names.split(' ').map((name, place): Seed => [name, name.includes('药') ? '单体药店' : '诊所', county, particulars(place)])

/** Numbered from 1 in this order. New seeds go to the end: other records know these by their numbers. */
function seedsBySalesman(): Record<string, Seed[]> {
  const digestionManagerId = salesmanNamed('孙丽华').id
  const ofRenji = { headOfficeId: customerId(8), franchiseNature: 1 } as const
  const wholesalerId = customerId(12)
  return {
    李晓梅: [
      ['康宁诊所', '诊所', '西湖区', { digestionManagerId, medicalAssistantId: salesmanNamed('周小燕').id, isOverallPlanning: true }],
      ['仁济大药房（人民路店）', '连锁药店', '上城区', { ...ofRenji, alias: '仁济人民路店', permitDaysLeft: 15 }],
      ['南湖街道卫生院', '卫生院', '余杭区', { earlierOrderTime: undefined }],
      ['城东社区卫生服务站', '卫生室/卫生站', '上城区', { digestionManagerId, wholesalerId, isOverallPlanning: true }],
      ['益民大药房', '单体药店', '西湖区', { wholesalerId }],
      ['和平里中医诊所', '诊所', '西湖区', { scopes: ['中成药', '中药饮片'] }],
      ['惠民诊所', '诊所', '余杭区', { wholesalerId, isOverallPlanning: true }],
      ['仁济连锁总部', '连锁总部', '上城区'],
      ['仁济大药房（文三路店）', '连锁药店', '西湖区', { ...ofRenji, alias: '仁济文三路店', franchiseNature: 2 }],
      ['百姓缘大药房连锁有限公司', '连锁总部', '西湖区'],
      ['百姓缘大药房连锁有限公司杭州古墩路第二分店', '连锁药店', '西湖区', { alias: '百姓缘古墩路店', franchiseNature: 2, earlierOrderTime: morningAgo(36) }],
      ['浙江康达医药批发有限公司', '批发公司', '余杭区', { isCore: false }],
      ['春晖门诊部', '诊所', '西湖区', { ...notSubmitted, isTemporary: true }],
      ['安康大药房', '单体药店', '上城区', unpassed(FirstOrderStatus.failed)],
      ['博爱口腔诊所', '诊所', '余杭区', unpassed(FirstOrderStatus.underReview)],
      ['济世堂药店', '单体药店', '西湖区', { permitDaysLeft: -12, wholesalerId, earlierOrderTime: morningAgo(75) }],
      ['康宁诊所（中医科）', '诊所', '西湖区', { mainStoreId: customerId(1) }],
      ['老街便民药店', '单体药店', '上城区', { isEnable: false, permitDaysLeft: -250, earlierOrderTime: morningAgo(260) }],
      ['杭州明德医院', '民营医院', '余杭区', { wholesalerId }],
      ['余杭区第三人民医院', '公立医院', '余杭区'],
      ['百姓缘大药房（学院路店）', '连锁药店', '西湖区', { alias: '百姓缘学院路店', franchiseNature: 1 }],
      ['青山村卫生室', '卫生室/卫生站', '余杭区', { ...notSubmitted, isTemporary: true, earlierOrderTime: undefined }],
      ...several('德心堂药店 永泰诊所 福康药店 杏林中医诊所 瑞丰药店 金桥诊所 天和药店 朝晖诊所 长青药店', '西湖区'),
      ['绿洲诊所', '诊所', '西湖区', unpassed(FirstOrderStatus.failed)],
    ],
    刘洋: [
      ['同德诊所', '诊所', '上城区', { digestionManagerId: salesmanNamed('高志远').id, wholesalerId }],
      ['仁济大药房（江城路店）', '连锁药店', '上城区', { ...ofRenji, alias: '仁济江城路店' }],
      ['浙江华源医药批发有限公司', '批发公司', '上城区', { ...unpassed(FirstOrderStatus.underReview), isCore: false }],
      ...several('保和堂药店 望江诊所 清波诊所 紫阳药店', '上城区'),
    ],
    // They have ordered before their documents were complete.
    张伟: several(
      '广济诊所 民生药店 祥和诊所 宏仁药店 三墩诊所 双浦药店 留下诊所 转塘药店 蒋村诊所 翠苑药店 文新诊所 灵隐药店 北山诊所 西溪药店 古荡诊所 五常药店 仓前诊所 闲林药店 良渚诊所 瓶窑药店',
      '余杭区',
      place => unpassed([FirstOrderStatus.notSubmitted, FirstOrderStatus.failed][place % 2]!),
    ),
    杭州一片区店小二: several('半山诊所 康桥药店', '上城区'),
    黄丽娟: [['滨江仁和诊所', '诊所', '上城区', { medicalAssistantId: salesmanNamed('许婷婷').id }], ...several('九堡药店 彭埠诊所', '上城区')],
    宋佳: [...several('月湖诊所 鼓楼药店', '海曙区'), ...several('东钱湖诊所 钟公庙药店', '鄞州区')],
    叶青: several('梅园诊所 锁金村药店', '玄武区'),
  }
}

const contacts = ['王志明', '陈桂芳', '李国华', '张秀兰', '刘德海', '赵春梅', '黄永强']
const streets = ['文三路', '人民路', '南湖路', '解放路', '古墩路', '和平里']

export type NewCustomer = Pick<Customer, 'name' | 'type' | 'salesmanId'> & Particulars

function numbered(number: number, { permitDaysLeft = 400 + number, ...particulars }: NewCustomer): Customer {
  const customer: Customer = {
    id: customerId(number),
    alias: '',
    businessNature: isPublic(particulars.type) ? 2 : 1,
    accountName: `kh${String(number).padStart(5, '0')}`,
    contact: contacts[(number - 1) % contacts.length]!,
    phone: `139${String(number).padStart(8, '0')}`,
    area: areaNamed('西湖区'),
    street: `${streets[(number - 1) % streets.length]}${number * 7 + 11}号`,
    businessLicenseNo: `91330100MA2${String(number).padStart(7, '0')}`,
    isEnable: true,
    isTemporary: false,
    firstOrderStatus: FirstOrderStatus.passed,
    isFirstAuthStatus: true,
    licences: [],
    scopes: [...allScopes],
    createTime: morningAgo(300 + number),
    earlierOrderTime: morningAgo(number),
    isCore: true,
    isOverallPlanning: false,
    ...particulars,
  }
  if (customer.isFirstAuthStatus && !particulars.licences) customer.licences = licencesOf(customer, permitDaysLeft)
  return customer
}

export const customers = records(() =>
  Object.entries(seedsBySalesman())
    .flatMap(([salesman, seeds]) => seeds.map(seed => ({ salesmanId: salesmanNamed(salesman).id, seed })))
    .map(({ salesmanId, seed: [name, type, county, particulars] }, place) =>
      numbered(place + 1, { name, type: customerTypes[type], area: areaNamed(county), salesmanId, ...particulars }),
    ),
)

/** A newly registered customer: without documents and orders, unless the particulars say otherwise. */
export function addCustomer(particulars: NewCustomer): Customer {
  const fresh = { ...notSubmitted, createTime: now(), earlierOrderTime: undefined }
  const customer = numbered(1000 + customers.current.length, { ...fresh, ...particulars })
  customers.current.unshift(customer)
  return customer
}

export const customerById = (id: unknown) => customers.current.find(customer => customer.id === id)

/** For a request that names him: the server refuses an id that it doesn't know. */
export function needCustomer(id: unknown): Customer {
  const customer = customerById(id)
  if (!customer) throw new Refusal('客户不存在')
  return customer
}

/** For seeds. */
export const customerNamed = (name: string) => customers.current.find(customer => customer.name === name)!

export const salesmanOfCustomer = ({ salesmanId }: Customer) => salesmanById(salesmanId)!

/** Those whom he serves himself: as their salesman, digestion manager or medical assistant. */
export const customersServedBy = ({ id }: Salesman) =>
  customers.current.filter(customer => [customer.salesmanId, customer.digestionManagerId, customer.medicalAssistantId].includes(id))

/** Those whom he sees: the ones he serves, and the ones of the people he oversees. Finance sees all. */
export function customersOf(user: Salesman): Customer[] {
  if (user.postName === '财务岗') return customers.current
  const served = customersServedBy(user)
  return customers.current.filter(customer => served.includes(customer) || oversees(user, salesmanOfCustomer(customer)))
}

/** The head office first, then its branches; nobody when he is in no chain. */
export function chainOf(customer: Customer): Customer[] {
  const headOffice = customerById(customer.headOfficeId) ?? customer
  const branches = customers.current.filter(({ headOfficeId }) => headOfficeId === headOffice.id)
  return branches.length ? [headOffice, ...branches] : []
}

export const areaNameOf = ({ area }: Customer) => area.fullName
export const addressOf = (customer: Customer) => areaNameOf(customer) + customer.street
export const typeNameOf = ({ type }: Customer) => Object.entries(customerTypes).find(([, code]) => code === type)?.[0] ?? ''

const WARNING_DAYS = 30

/** His licences that end soon or have ended, with the days left or overdue. */
export const endingLicencesOf = ({ licences }: Customer) =>
  licences.flatMap(({ name, validUntil }) => {
    const daysLeft = validUntil ? dayjs(validUntil).diff(dayjs().startOf('day'), 'day') : Infinity
    return daysLeft > WARNING_DAYS ? [] : [{ name, state: daysLeft > 0 ? 'Warning' : 'Expired', day: Math.abs(daysLeft) }]
  })

export function qualificationTypeOf(customer: Customer): '资质过期' | '资质预警' | '' {
  const ending = endingLicencesOf(customer)
  return ending.some(({ state }) => state === 'Expired') ? '资质过期' : ending.length ? '资质预警' : ''
}
