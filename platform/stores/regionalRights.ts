import { records } from '../records'
import { areaNamed } from './areas'
import { customerNamed, customersOf } from './customers'
import { goods, goodsNamed, MATERIAL } from './goods'
import { varietyOf, type Region } from './requests'
import type { Salesman } from './salesmen'

/** A customer holds a variety in a district, for good. Several may hold the same. */
export interface RegionalRight {
  customerId: string
  goodsId: string
  areaId: string
}

/** For seeds. */
export const regionNamed = (customers: string, varieties: string[], districts: string): Region => ({
  areas: districts.split(' ').map(areaNamed).map(({ id, name }) => ({ id, name })),
  customerIds: customers.split(' ').map(name => customerNamed(name).id),
  varieties: varieties.map(name => varietyOf(goodsNamed(name))),
})

/** Each customer with each variety in each district. */
export const rightsIn = ({ areas, customerIds, varieties }: Region): RegionalRight[] =>
  varieties.flatMap(variety => areas.flatMap(area => customerIds.map(customerId => ({ customerId, goodsId: variety.id, areaId: area.id }))))

export const grantableGoods = () => goods.current.filter(({ commodityType, isPutaway, isValid }) => commodityType !== MATERIAL && isPutaway && isValid)

/** The first is what the passed request among the seeds has granted; 同德诊所 is a colleague's customer. */
export const regionalRights = records(() => {
  const others = grantableGoods().filter(({ name, isHeldByOther }) => name !== '咽炎片' && !isHeldByOther).slice(-12).map(({ name }) => name)
  return [
    regionNamed('康宁诊所 惠民诊所', ['咽炎片'], '西湖区 余杭区'),
    regionNamed('同德诊所', ['咽炎片'], '西湖区'),
    regionNamed('益民大药房', others.slice(0, 8), '西湖区'),
    regionNamed('仁济大药房（人民路店）', others.slice(6), '上城区'),
  ].flatMap(rightsIn)
})

const isAlike = (one: RegionalRight, other: RegionalRight) => one.goodsId === other.goodsId && one.areaId === other.areaId
const isSame = (one: RegionalRight, other: RegionalRight) => isAlike(one, other) && one.customerId === other.customerId

export const isHeld = (right: RegionalRight) => regionalRights.current.some(held => isSame(held, right))

export function grantRegion(region: Region) {
  regionalRights.current.unshift(...rightsIn(region).filter(right => !isHeld(right)))
}

export function releaseRegion(region: Region) {
  const released = rightsIn(region)
  regionalRights.current = regionalRights.current.filter(held => !released.some(right => isSame(held, right)))
}

/** Those of his customers, and of whoever shares a variety in a district with one of them. */
export function rightsSeenBy(user: Salesman): RegionalRight[] {
  const his = new Set(customersOf(user).map(({ id }) => id))
  const own = regionalRights.current.filter(({ customerId }) => his.has(customerId))
  return regionalRights.current.filter(right => own.some(one => isAlike(one, right)))
}
