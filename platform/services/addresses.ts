/*
 * Keeps the delivery addresses of the salesman who is logged in. Each handler passes its user to
 * the address store or stamps his id on a new record; `user!` holds because these paths need a
 * session. Adding and changing share `entered`, which checks the form and clears the old default.
 */
import { isYes } from '../fields'
import { need, ok, Refusal, type Call, type Fields, type Routes } from '../service'
import { addresses, addressesOf, needAddress, newAddressId } from '../stores/addresses'
import { areaById } from '../stores/areas'

/** A new default takes the place of the one before. */
function entered({ body, user }: Call) {
  const fields = need(body, 'receivingMan', 'phone', 'areaId', 'areaName', 'address')
  if (!areaById(fields.areaId)) throw new Refusal('收货地区不存在')
  const isDefault = isYes((body as Fields).isDefault)
  // Comes after the checks, so a refused form leaves the old default standing.
  if (isDefault) addressesOf(user!).forEach(other => (other.isDefault = false))
  return { ...fields, isDefault }
}

export const routes: Routes = {
  'GET /query/person/salesman/receivings': ({ user }) => ok(addressesOf(user!)),
  'GET /query/person/salesman/receiving': ({ query, user }) => ok(needAddress(user!, need(query, 'id').id)),
  'GET /query/person/salesman/default-receivings': ({ user }) => ok(addressesOf(user!).find(({ isDefault }) => isDefault)),

  'POST /usecase/person/salesman/receiving': call => {
    addresses.current.push({ ...entered(call), id: newAddressId(), salesmanId: call.user!.id, remark: '' })
    return ok()
  },
  'PUT /usecase/person/salesman/receiving': call => {
    // The address is looked up before `entered` runs, so a lookup that throws clears no default.
    Object.assign(needAddress(call.user!, need(call.body, 'id').id), entered(call))
    return ok()
  },
  'DELETE /usecase/person/salesman/receiving': ({ query, user }) => {
    const gone = needAddress(user!, need(query, 'id').id)
    addresses.current = addresses.current.filter(address => address !== gone)
    return ok()
  },
}
