/*
 * Keeps the rebates agreed with customers: lists a salesman's own, offers the customers still
 * without one, and sets or releases them. Changes go through `rebateFrom`, which checks an item
 * against the salesman's customers and current rebates before anything is stored.
 */
import { initialGroups } from '../customers/initialGroups'
import { narrowed } from '../customers/rows'
import { holdsWord, needTexts } from '../fields'
import { longId, records } from '../records'
import { fail, need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { customersOf, needCustomer } from '../stores/customers'
import { salesmanNamed, type Salesman } from '../stores/salesmen'
import { inDays } from '../times'

const HIGHEST_RATIO = 5

interface Rebate {
  customerId: string
  proportion: number
  endTime: string | null
}

/** A customer has one at most. The newest first. */
const rebates = records(() =>
  customersOf(salesmanNamed('李晓梅')).slice(0, 12).map(({ id }, place): Rebate => ({
    customerId: id,
    proportion: ((place % 10) + 1) / 2,
    endTime: place % 3 === 1 ? null : `${inDays(90 + place * 20)} 00:00:00`,
  })))

/**
 * Built from the customer's id, which works as an id because a customer has one rebate at most.
 */
const idOf = ({ customerId }: Rebate) => longId(46, customerId.slice(2))

/**
 * Ownership is read from the customer list at each call, not stored in the rebate.
 */
function rebatesOf(user: Salesman): Rebate[] {
  const own = new Set(customersOf(user).map(({ id }) => id))
  return rebates.current.filter(({ customerId }) => own.has(customerId))
}

function rebateFrom(item: Fields, user: Salesman): Rebate {
  const { customerId, proportion } = need(item, 'customerId', 'proportion')
  if (!customersOf(user).some(({ id }) => id === customerId)) throw new Refusal('客户不存在')
  if (!(Number(proportion) > 0 && Number(proportion) <= HIGHEST_RATIO)) throw new Refusal('约定返利比例不正确')
  // Settles both new and changed items in one comparison. Without a rebate the left side is
  // undefined, which matches an item that has no id; with one, the item must carry its id. So a
  // stale id and a second rebate for the same customer are both refused.
  if (rebatesOf(user).filter(held => held.customerId === customerId).map(idOf)[0] !== item.id) throw new Refusal(item.id ? '配置不存在' : '该客户已有约定返利')
  return { customerId, proportion: Number(proportion), endTime: item.endTime ? `${String(item.endTime)} 00:00:00` : null }
}

export const routes: Routes = {
  'GET /query/person/customer/appoint/list': ({ query, user }) => {
    const rows = rebatesOf(user!).map(rebate => ({ ...rebate, id: idOf(rebate), customerName: needCustomer(rebate.customerId).name }))
    return paged(rows.filter(({ customerName }) => holdsWord(query.customerName, customerName)), query)
  },
  'GET /query/person/customer/appoint/customer-list': ({ query, user }) =>
    ok(initialGroups(narrowed(customersOf(user!), query).filter(({ id }) => !rebates.current.some(({ customerId }) => customerId === id)))),

  'PUT /usecase/person/customer/appoint': ({ body, user }) => {
    const { items } = (body ?? {}) as { items?: Fields[] }
    if (!items?.length) return fail('缺少参数：items')
    // `map` checks every item before the loop stores the first, so one bad item leaves everything
    // as it was. If a customer comes twice among new items, the second finds the entry just added
    // and overwrites it.
    for (const rebate of items.map(item => rebateFrom(item, user!))) {
      const held = rebates.current.find(({ customerId }) => customerId === rebate.customerId)
      if (held) Object.assign(held, rebate)
      else rebates.current.unshift(rebate)
    }
    return ok()
  },
  'PUT /usecase/person/customer/appoint/relieve': ({ body, user }) => {
    const ids = needTexts(body, 'ids')
    // Only the user's own rebates can be picked; other ids are passed over without an error.
    const released = rebatesOf(user!).filter(rebate => ids.includes(idOf(rebate)))
    rebates.current = rebates.current.filter(rebate => !released.includes(rebate))
    return ok()
  },
}
