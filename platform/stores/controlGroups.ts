import dayjs from 'dayjs'
import { longId, records } from '../records'
import { Refusal } from '../service'
import { daysAgo, inDays } from '../times'
import { areaNamed, type Area } from './areas'
import { customerId } from './customers'
import { goodsNamed } from './goods'
import { oversees, salesmanById, salesmanNamed, type Salesman } from './salesmen'

/** A variety is granted for so many days. Its holder is warned before the release, and loses it some time after. */
export const DAYS_OF_RIGHT = 90
export const WARNING_DAYS = 7
export const BUFFER_DAYS = 30

export interface Right {
  customerId: string
  /** The last day before its release. */
  releaseOn: string
}

/** Goods that members hold or, in a conflict, only claim. What has no holding is open. */
export interface Holding {
  goodsId: string
  rights: Right[]
  isConflict: boolean
}

/** Stores that hold varieties for exclusive sale together (专销组). A store is in one group at most. */
export interface ControlGroup {
  id: string
  name: string
  area?: Area
  ownerId: string
  createTime: string
  customerIds: string[]
  /** Stores of one owner, which count as one holder. */
  units: { id: string; customerIds: string[] }[]
  holdings: Holding[]
}

interface Particulars {
  unit?: number[]
  /** For each goods, its holders' numbers with the days until their release. */
  held?: Record<string, Record<number, number>>
  claimed?: Record<string, number[]>
}

/** Name, district, and the numbers of the members. */
const seeds: [string, string, number[], Particulars?][] = [
  ['文三路诊所组', '西湖区', [1, 6, 17, 24, 29, 16, 27, 13, 32, 14, 15], {
    unit: [27, 29],
    held: {
      咽炎片: { 1: 62 }, 小柴胡颗粒: { 1: 4 }, 风寒感冒颗粒: { 1: 6 }, 荆防颗粒: { 6: -12 }, 保和丸: { 27: 33 }, 正红花油: { 29: 71 },
      蛇胆川贝液: { 1: 22, 6: 9, 17: -27 }, 健胃消食片: { 1: 48, 24: 15 },
    },
    claimed: { 感冒灵颗粒: [1, 6], 复方板蓝根颗粒: [1, 24, 16], 阿莫西林胶囊: [17, 1] },
  }],
  ['仁济连锁组', '上城区', [2, 8, 9], { held: { 六味地黄丸: { 2: 55 } } }],
  ['百姓缘大药房杭州城西专销组', '西湖区', [10, 11, 21]],
  ['南湖基层医疗组', '余杭区', [3, 7]],
  ['城东社区组', '上城区', [4]],
  ['古墩路药店组', '西湖区', [5, 23], {
    held: { 银翘解毒片: { 5: 5 }, 急支糖浆: { 5: 40 }, 强力枇杷露: { 5: -3 } },
    claimed: { 蒙脱石散: [5, 23], 布洛芬缓释胶囊: [23, 5] },
  }],
  ['德心堂联合组', '西湖区', [25]],
  ['明德医院组', '余杭区', [19]],
  ['杏林中医组', '西湖区', [26, 28]],
  ['朝晖诊所组', '西湖区', [30]],
  ['良渚乡镇组', '余杭区', [20]],
  ['新客户组', '', []],
]

const newRight = (customerId: string, days = DAYS_OF_RIGHT): Right => ({ customerId, releaseOn: inDays(days) })

export const controlGroups = records(() =>
  seeds.map(([name, district, members, { unit, held = {}, claimed = {} } = {}], place): ControlGroup => ({
    id: longId(86, place + 1),
    name,
    area: district ? areaNamed(district) : undefined,
    ownerId: salesmanNamed('李晓梅').id,
    createTime: daysAgo(120 + place * 9),
    customerIds: members.map(customerId),
    units: unit ? [{ id: longId(86, 500 + place), customerIds: unit.map(customerId) }] : [],
    holdings: [
      ...Object.entries(held).map(([goods, holders]) => ({
        goodsId: goodsNamed(goods).id, isConflict: false, rights: Object.entries(holders).map(([number, days]) => newRight(customerId(Number(number)), days)),
      })),
      ...Object.entries(claimed).map(([goods, claimants]) => ({
        goodsId: goodsNamed(goods).id, isConflict: true, rights: claimants.map(number => newRight(customerId(number))),
      })),
    ],
  })),
)

const made = records(() => ({ count: 0 }))
/** For a new group or a new unit. */
export const newId = () => longId(86, 1_000 + ++made.current.count)

export const groupOf = (id: string) => controlGroups.current.find(({ customerIds }) => customerIds.includes(id))
export const groupById = (id: unknown) => controlGroups.current.find(group => group.id === id)
/** For seeds. */
export const groupNamed = (name: string) => controlGroups.current.find(group => group.name === name)!

export const ownerOf = ({ ownerId }: ControlGroup) => salesmanById(ownerId)!
/** His own, and those of the people he oversees. */
export const groupsOf = (user: Salesman) => controlGroups.current.filter(group => oversees(user, ownerOf(group)))

export function needGroup(id: unknown, user: Salesman): ControlGroup {
  const group = groupsOf(user).find(group => group.id === id)
  if (!group) throw new Refusal('专销组不存在')
  return group
}

export const unitOf = ({ units }: ControlGroup, id: string) => units.find(({ customerIds }) => customerIds.includes(id))
export const holdingOf = ({ holdings }: ControlGroup, goodsId: unknown) => holdings.find(holding => holding.goodsId === goodsId)

export function stateOf(group: ControlGroup, { isConflict, rights }: Holding) {
  if (isConflict) return 'conflict'
  return new Set(rights.map(({ customerId }) => unitOf(group, customerId) ?? customerId)).size > 1 ? 'shared' : 'exclusive'
}

export const holdingsIn = (group: ControlGroup, state: ReturnType<typeof stateOf>) => group.holdings.filter(holding => stateOf(group, holding) === state)

/** His own right, or that of a store that he is joined with. */
export function rightOf(group: ControlGroup, { isConflict, rights }: Holding, id: string): Right | undefined {
  const heldBy = (ids: string[]) => rights.find(({ customerId }) => ids.includes(customerId))
  return isConflict ? undefined : (heldBy([id]) ?? heldBy(unitOf(group, id)?.customerIds ?? []))
}

/** Below zero once the release has passed. */
export const daysToRelease = ({ releaseOn }: Right) => dayjs(releaseOn).diff(dayjs().startOf('day'), 'day')

/** What is his alone, or his unit's. */
export const heldBy = (group: ControlGroup, id: string) =>
  holdingsIn(group, 'exclusive').flatMap(holding => {
    const right = rightOf(group, holding, id)
    return right ? [{ goodsId: holding.goodsId, days: daysToRelease(right) }] : []
  })

export const runningOutFor = (group: ControlGroup, id: string) => heldBy(group, id).filter(({ days }) => days <= WARNING_DAYS)

/** From now on these members hold the goods, and nobody else. Who held them before keeps his time. */
export function grant(group: ControlGroup, goodsId: string, ids: string[]) {
  const before = holdingOf(group, goodsId)
  const kept = before?.isConflict === false ? before.rights : []
  const rights = ids.filter(id => group.customerIds.includes(id)).map(id => kept.find(({ customerId }) => customerId === id) ?? newRight(id))
  group.holdings = [...group.holdings.filter(holding => holding !== before), ...(rights.length ? [{ goodsId, rights, isConflict: false }] : [])]
}

/** His rights and claims go with him; a unit or a conflict of one is none. */
export function removeMember(group: ControlGroup, id: string) {
  const others = (ids: string[]) => ids.filter(other => other !== id)
  group.customerIds = others(group.customerIds)
  group.units = group.units.map(unit => ({ ...unit, customerIds: others(unit.customerIds) })).filter(({ customerIds }) => customerIds.length > 1)
  group.holdings = group.holdings.flatMap(holding => {
    const rights = holding.rights.filter(({ customerId }) => customerId !== id)
    return rights.length ? [{ ...holding, rights, isConflict: holding.isConflict && rights.length > 1 }] : []
  })
}
