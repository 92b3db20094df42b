/*
 * Lists wholesale companies and stores, shows which stores hang on a company, asks for new
 * bindings and dissolves existing ones. A binding is nothing but the store's wholesalerId. Binding
 * here doesn't set it: it files an SYBD request per store, and isApply looks for such requests
 * among the pending ones. Unbinding needs no request and clears the field at once.
 */
import { narrowed } from '../customers/rows'
import { needTexts } from '../fields'
import { fail, need, ok, paged, type Handler, type Routes } from '../service'
import { areaNameOf, customerById, customers, customersOf, customerTypes, needCustomer, type Customer } from '../stores/customers'
import { fileRequest, pendingOf } from '../stores/requests'

const isCompany = ({ type }: Customer) => type === customerTypes.批发公司
const storesOf = ({ id }: Customer) => customers.current.filter(({ wholesalerId }) => wholesalerId === id)
/**
 * Either side of a pending request counts, so a company is marked as applying while one of its
 * stores waits.
 */
const isApply = ({ id }: Customer) => pendingOf('SYBD').some(({ case: { companyId, customerId } }) => id === companyId || id === customerId)

const rowOf = (customer: Customer) => ({
  customerId: customer.id,
  customerName: customer.name,
  businessLicenseNo: customer.businessLicenseNo,
  registerAddress: customer.street,
  areaFullName: areaNameOf(customer),
  isFirstAuthStatus: customer.isFirstAuthStatus,
  isApply: isApply(customer),
  isBind: !!customer.wholesalerId || storesOf(customer).length > 0,
})

/**
 * Makes both list handlers: true keeps the wholesale companies, false everybody else. The filter
 * runs before rowOf because the rows no longer carry the type.
 */
const search = (companies: boolean): Handler => ({ query }) => {
  need(query, 'customerName', 'divisionId')
  return paged(narrowed(customers.current, query).filter(customer => isCompany(customer) === companies).map(rowOf), query)
}

export const routes: Routes = {
  'GET /query/person/commercial-binding/commercial-company-list': search(true),
  'GET /query/person/commercial-binding/binding-store-list': search(false),
  'GET /query/person/commercial-binding/customer-commercial-binding-info': ({ query, user }) => {
    const { customerId, divisionId } = need(query, 'customerId', 'divisionId')
    const customer = needCustomer(customerId)
    // The page may be opened from either end. A store leads to its wholesaler; a company stands
    // for itself, and so does an unbound store, which then has no stores and gets an empty list
    // below.
    const company = customerById(customer.wholesalerId) ?? customer
    const stores = storesOf(company)
    const his = customersOf(user!)
    // The company comes first, then its stores. Each binding id is the row's own id with the first
    // two characters replaced by 87, so 120034 would give 870034.
    return ok((stores.length ? [company, ...stores] : []).map(row => ({
      customerName: row.name,
      isCommercialCompany: row === company,
      isCurrentStore: row === customer,
      isCurrentUserCustomer: his.includes(row),
      commercialBindingId: `87${row.id.slice(2)}`,
      divisionId,
      commercialCompanyId: company.id,
      bindingStoreId: row.id,
    })))
  },

  'POST /usecase/person/commercial-binding/bind-post-audit': ({ body, user }) => {
    const company = needCustomer(need(body, 'commercialCompanyId', 'divisionId').commercialCompanyId)
    const stores = needTexts(body, 'bindingStoreIds').map(needCustomer)
    // The whole selection is checked before the first request is filed: one store that is bound or
    // applying refuses them all, and no part of the selection is left filed.
    const taken = stores.find(store => store.wholesalerId || isApply(store))
    if (taken) return fail(`${taken.name}已绑定或正在申请中`)
    for (const store of stores) fileRequest('SYBD', user!, { companyId: company.id, customerId: store.id })
    return ok(true)
  },
  'POST /usecase/person/commercial-binding/unbind': ({ body }) => {
    const { commercialCompanyId, bindingStoreId } = need(body, 'commercialBindingId', 'divisionId', 'commercialCompanyId', 'bindingStoreId')
    const store = needCustomer(bindingStoreId)
    // The company named must be the one the store is bound to now, so a page opened before a
    // change can't dissolve a newer binding.
    if (store.wholesalerId !== commercialCompanyId) return fail('绑定关系不存在')
    store.wholesalerId = undefined
    return ok(true)
  },
}
