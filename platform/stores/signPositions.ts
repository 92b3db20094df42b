import { records } from '../records'
import { customerId, customers, type Customer } from './customers'
import { beside, home, type MapPoint } from './map'

/** Within so many metres of a store a sign is taken. */
export const SIGN_RANGE = 200

/** They have no position yet: 城东社区卫生服务站, 益民大药房, 惠民诊所. */
const neverVisited = [4, 5, 7].map(customerId)

/** Where a store lies by its address. The first few are in range of the phone, the others ever farther. */
export function pointOfStore({ id }: Pick<Customer, 'id'>): MapPoint {
  const number = Number(id.slice(-4))
  const metres = number <= 7 ? number * 20 : number * 45
  return beside(home, metres * Math.cos(number), metres * Math.sin(number))
}

/** By customer: where signs at his store are measured from. */
export const signPositions = records(() => new Map(customers.current.filter(({ id }) => !neverVisited.includes(id)).map(one => [one.id, pointOfStore(one)])))

export const signPositionOf = (id: unknown) => signPositions.current.get(String(id))
