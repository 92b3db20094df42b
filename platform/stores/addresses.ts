/*
 * Keeps the salesmen's own receiving addresses, seeded with two for one salesman, and finds them
 * by their owner.
 */
import { longId, records } from '../records'
import { Refusal } from '../service'
import { areaNamed } from './areas'
import { salesmanNamed, type Salesman } from './salesmen'

/** Where a salesman himself receives things. */
export interface Address {
  id: string
  salesmanId: string
  receivingMan: string
  phone: string
  areaId: string
  areaName: string
  address: string
  isDefault: boolean
  remark: string
}

/**
 * The seeds pass 1 and 2 themselves, while later ids count on from 101, so the two don't collide.
 */
let made = 100
export const newAddressId = (number = ++made) => longId(92, number)

export const addresses = records(() => {
  const { id: salesmanId, name, phone } = salesmanNamed('李晓梅')
  // The first of the two becomes the default, as its place is 0. A county that `areaNamed` can't
  // find throws.
  return [['西湖区', '文三路138号东方通信大厦702室'], ['余杭区', '五常街道荆长路56号3幢201']].map(([county = '', address = ''], place): Address => {
    const area = areaNamed(county)
    return {
      id: newAddressId(place + 1), salesmanId, receivingMan: name, phone, areaId: area.id, areaName: area.fullName, address, isDefault: !place, remark: '',
    }
  })
})

export const addressesOf = ({ id }: Salesman) => addresses.current.filter(({ salesmanId }) => salesmanId === id)

export function needAddress(user: Salesman, id: unknown): Address {
  // Searches only the user's own addresses, so another salesman's id is refused just like an
  // unknown one.
  const address = addressesOf(user).find(address => address.id === id)
  if (!address) throw new Refusal('收货地址不存在')
  return address
}
