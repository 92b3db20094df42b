/*
 * Shows and changes the ties between branches and their head office. Binding files a request and
 * leaves the stores as they are, whereas unbinding takes effect at once. A request names its two
 * sides as applicant and target, and isMainStoreApply tells which of them is the head office. The
 * reading routes use that flag to show a request from the point of view of either store.
 */
import { lastOrderTimeOf } from '../customers/purchases'
import { narrowed } from '../customers/rows'
import { isYes } from '../fields'
import { fail, need, ok, paged, type Routes } from '../service'
import { addressOf, chainOf, customers, customersOf, customerTypes, needCustomer, type Customer } from '../stores/customers'
import { fileRequest, pendingOf, requestsOf, type Request } from '../stores/requests'

const { 连锁总部: HEAD_OFFICE, 连锁药店: BRANCH } = customerTypes

/**
 * Makes a test for requests in which the store stands on either side.
 */
const names = (id: string) => ({ case: { applyId, bindId } }: Request<'LSBD'>) => id === applyId || id === bindId
const waitingFor = ({ id }: Customer) => pendingOf('LSBD').filter(names(id))

/** The newest that waits, else the newest of all. */
function applicationOf(store: Customer) {
  const waiting = waitingFor(store)
  const request = waiting[0] ?? requestsOf('LSBD').find(names(store.id))
  if (!request) return { isHaveApply: false }
  const { applyId, bindId, isMainStoreApply } = request.case
  // If H applies to bind B, the flag is set and the head office is applyId; if B applies, the flag
  // is not set and it is bindId.
  const headOffice = needCustomer(isMainStoreApply ? applyId : bindId)
  // Whichever side was asked about, the answer names the one opposite.
  const other = needCustomer(store.id === applyId ? bindId : applyId)
  // The count covers the requests still waiting, so it is 0 when the one shown is already decided.
  // isFristOrder is true if the head office lacks its first authentication or has no order time.
  return {
    isHaveApply: true,
    auditStatus: request.status,
    auditRecordId: request.id,
    mainCustomerId: headOffice.id,
    customer: { id: other.id, customerName: other.name },
    count: waiting.length,
    isFristOrder: !headOffice.isFirstAuthStatus || !lastOrderTimeOf(headOffice),
  }
}

export const routes: Routes = {
  'GET /query/person/store/chain-list': ({ query, user }) => {
    need(query, 'customerName')
    return paged(narrowed(customersOf(user!), query).map(({ id, name }) => ({ id, customerName: name })), query)
  },
  'GET /query/person/store/chain-list-details': ({ query }) => {
    const store = needCustomer(query.customerId)
    return ok({ id: store.id, customerName: store.name, customerType: store.type, address: addressOf(store), contact: store.contact, phone: store.phone })
  },
  'GET /query/person/customer/mult-rel-customerid': ({ query }) => {
    const store = needCustomer(query.customerId)
    return ok({ isMultPart: !!store.mainStoreId, isMultRel: chainOf(store).length > 0 })
  },
  'GET /query/person/customer/mult-rel-all': ({ query }) => {
    const store = needCustomer(query.customerId)
    // The head office comes first in the chain. An empty chain leaves it undefined, which gives
    // null ids and no childs.
    const [headOffice, ...branches] = chainOf(store)
    return ok({
      mainCustomerId: headOffice?.id ?? null,
      mainCustomerName: headOffice?.name ?? null,
      childs: branches.map(({ id, name }) => ({ subCustomerId: id, subCustomerName: name, isMy: id === store.id })),
    })
  },
  'GET /query/person/customer/chain/bind-audit-info': ({ query }) => ok(applicationOf(needCustomer(query.customerId))),
  'GET /query/person/customer/can-bind': ({ query }) => {
    const type = isYes(need(query, 'IsSearchMain').IsSearchMain) ? HEAD_OFFICE : BRANCH
    // The search runs over all customers, not just the salesman's own, since the other store may
    // belong to someone else.
    const stores = narrowed(customers.current, query).filter(store => store.type === type)
    return paged(stores.map(store => ({
      customerId: store.id, customerName: store.name, isApply: waitingFor(store).length > 0, isBind: chainOf(store).length > 0,
    })), query)
  },

  'POST /usecase/person/customer/chain/bind': ({ body, user }) => {
    const { applyStoreId: applyId, bindingStoreId: bindId, ...given } = need(body, 'applyStoreId', 'bindingStoreId', 'isMainStoreApply')
    const isMainStoreApply = isYes(given.isMainStoreApply)
    // Both sides are sorted into head office and branch before the checks, so that these need not
    // care who applied.
    const headOffice = needCustomer(isMainStoreApply ? applyId : bindId)
    const branch = needCustomer(isMainStoreApply ? bindId : applyId)
    if (headOffice.type !== HEAD_OFFICE || branch.type !== BRANCH) return fail('门店类型不符，无法绑定')
    if (branch.headOfficeId === headOffice.id) return fail('该门店已绑定此总店')
    // One waiting request blocks a branch, but a head office may have several waiting for
    // different branches.
    if (waitingFor(branch).length) return fail('该门店已有审核中的绑定申请')
    // The files are optional, and the request keeps just their addresses.
    const { chainStoreBindingFiles: files = [] } = body as { chainStoreBindingFiles?: { chainStoreBindingFileUrl: string }[] }
    fileRequest('LSBD', user!, { applyId, bindId, isMainStoreApply, files: files.map(file => file.chainStoreBindingFileUrl) })
    return ok(true)
  },
  'POST /usecase/person/customer/chain/unbind': ({ body }) => {
    const { applyCustomerId, unbindingCustomerId } = need(body, 'applyCustomerId', 'unbindingCustomerId')
    // The applicant must be the branch here, as the tie is held in its headOfficeId.
    const branch = needCustomer(applyCustomerId)
    if (branch.headOfficeId !== unbindingCustomerId) return fail('该门店未绑定此总店')
    branch.headOfficeId = undefined
    return ok(true)
  },
}
