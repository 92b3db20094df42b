/*
 * Finds control groups, tells whether a customer belongs to one, adds him to one, and takes
 * applications not to join. Membership is the group's customerIds list, which the joining route
 * changes directly. Joining and applying both mark the customer's earlier MDZBJRZXZ requests as
 * handled, through markHandled.
 */
import { holdsWord } from '../fields'
import { byInitial } from '../initials'
import { fail, need, ok, paged, type Routes } from '../service'
import { controlGroups, groupById, groupOf, type ControlGroup } from '../stores/controlGroups'
import { customerById, needCustomer } from '../stores/customers'
import { fileRequest, pendingOf, requestsOf } from '../stores/requests'

const rowOf = ({ id, name, customerIds }: ControlGroup) => ({ id, name, customerCount: customerIds.length })
const placeOf = ({ area }: ControlGroup) => area?.fullName ?? ''

/** His earlier applications not to join need no further answer. */
const markHandled = (id: string) => requestsOf('MDZBJRZXZ').forEach(request => (request.case.isHandled ||= request.case.customerId === id))

export const routes: Routes = {
  'GET /query/basics/division/is-open-notincontrol': ({ query }) => {
    need(query, 'divisionId')
    return ok(false)
  },
  'GET /query/commodity/variety/control/is-join-controlgroup': ({ query }) => ok(!!groupOf(need(query, 'customerId').customerId)),

  'GET /query/commodity/variety-control/controlgroup': ({ query }) => {
    const found = controlGroups.current.filter(({ name }) => holdsWord(query.keyWords, name))
    return paged(found.map(group => ({ ...rowOf(group), address: placeOf(group) })), query)
  },
  'GET /query/commodity/controlgroup/group-pinyin-list': ({ query }) => {
    // Unlike the paged list, this search also looks at the members' names, so typing a store's
    // name finds its group. A member id without a customer gives undefined and is passed over.
    const namesOf = ({ name, customerIds }: ControlGroup) => [name, ...customerIds.map(id => customerById(id)?.name)]
    // Without a KeyWord the search is for an empty string, which each name contains, so nothing is
    // filtered out.
    const found = controlGroups.current.filter(group => namesOf(group).some(name => name?.includes(String(query.KeyWord ?? ''))))
    return ok(byInitial(found).map(([firstLetter, groups]) => ({ firstLetter, list: groups.map(group => ({ ...rowOf(group), Address: placeOf(group) })) })))
  },

  'POST /usecase/commodity/variety-control/controlgroup': ({ body }) => {
    const { CustomerId, ControlGroupId } = need(body, 'CustomerId', 'ControlGroupId')
    const { id } = needCustomer(CustomerId)
    const group = groupById(ControlGroupId)
    if (!group) return fail('专销组不存在')
    const present = groupOf(id)
    // A customer can be in one group at most. Joining the group he is already in succeeds without
    // a second entry; joining another is refused by name.
    if (present && present !== group) return fail(`该客户已在【${present.name}】中`)
    if (!present) group.customerIds.push(id)
    markHandled(id)
    return ok(true)
  },
  'POST /usecase/person/processaudit/notin-controlgroup-apply': ({ body, user }) => {
    const { id } = needCustomer(need(body, 'customerId').customerId)
    // Tested before anything is marked, so a refused application leaves the earlier requests as
    // they were.
    if (pendingOf('MDZBJRZXZ').some(request => request.case.customerId === id)) return fail('该客户已有申请正在审核中')
    // Has to come before fileRequest: it marks the customer's requests without regard to age, so
    // afterwards it would reach the new one too.
    markHandled(id)
    fileRequest('MDZBJRZXZ', user!, { customerId: id }, (body as { remake?: string }).remake)
    return ok(true)
  },
}
