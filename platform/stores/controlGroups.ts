import { longId, records } from '../records'
import { areaNamed } from './areas'
import { customerId } from './customers'

/** Stores that hold varieties for exclusive sale together (专销组). A store is in one group at most. */
export interface ControlGroup {
  id: string
  name: string
  address: string
  customerIds: string[]
}

/** Name, district, and the numbers of the members. */
const seeds: [string, string, number[]][] = [
  ['文三路诊所组', '西湖区', [1, 6, 17]],
  ['仁济连锁组', '上城区', [2, 8, 9]],
  ['百姓缘大药房杭州城西专销组', '西湖区', [10, 11, 21]],
  ['南湖基层医疗组', '余杭区', [3, 7]],
  ['城东社区组', '上城区', [4]],
  ['古墩路药店组', '西湖区', [5, 23]],
  ['德心堂联合组', '西湖区', [25, 27]],
  ['明德医院组', '余杭区', [19]],
  ['杏林中医组', '西湖区', [26, 28]],
  ['朝晖诊所组', '西湖区', [30]],
  ['良渚乡镇组', '余杭区', [20]],
  ['新客户组', '', []],
]

export const controlGroups = records(() =>
  seeds.map(([name, district, members], place): ControlGroup => ({
    id: longId(86, place + 1),
    name,
    address: district && areaNamed(district).fullName,
    customerIds: members.map(customerId),
  })),
)

export const groupOf = (id: string) => controlGroups.current.find(({ customerIds }) => customerIds.includes(id))
