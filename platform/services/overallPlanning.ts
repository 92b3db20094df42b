/*
 * Lists the customers marked for overall planning, offers candidates grouped by initial, and takes
 * the mark off or applies for it. Taking it off changes the customer at once, while an application
 * only files a TCKH request.
 */
import { summaryOf } from '../customers/rows'
import { foundBy } from '../customers/search'
import { needTexts } from '../fields'
import { byInitial } from '../initials'
import { fail, need, ok, paged, type Call, type Routes } from '../service'
import { addressOf, customersOf, needCustomer, type Customer } from '../stores/customers'
import { fileRequest, pendingOf } from '../stores/requests'

/**
 * Both lists search among the user's own customers.
 */
const found = ({ user, query }: Call) => foundBy(query.keyWords, customersOf(user!))

const candidateOf = (customer: Customer) => ({
  customerId: customer.id,
  customerName: customer.name,
  contact: customer.contact,
  phone: customer.phone,
  address: addressOf(customer),
  isOverallPlanningCustome: customer.isOverallPlanning,
})

export const routes: Routes = {
  'GET /query/person/overall-planning-customer': call => paged(found(call).filter(customer => customer.isOverallPlanning).map(summaryOf), call.query),
  'GET /query/person/overall-planning-customer/customer': call =>
    ok(byInitial(found(call)).map(([pinYinTitle, rows]) => ({ pinYinTitle, customerInfoPinYinOutList: rows.map(candidateOf) }))),
  'DELETE /usecase/person/overall-planning-customer': ({ query }) => {
    needCustomer(need(query, 'custonerId').custonerId).isOverallPlanning = false
    return ok(true)
  },
  'POST /usecase/person/processaudit/overall-planning-customer-apply': ({ body, user }) => {
    const customerIds = needTexts(body, 'customerIds')
    // Finds the first asked customer who is in a pending request already. One is enough to refuse
    // the whole batch, so nothing is filed for the others.
    const waiting = customerIds.map(needCustomer).find(({ id }) => pendingOf('TCKH').some(request => request.case.customerIds.includes(id)))
    if (waiting) return fail(`${waiting.name}已在审批中，不能重复提交`)
    // The remark is checked while the arguments are built, so a missing one refuses before
    // anything is filed.
    fileRequest('TCKH', user!, { customerIds }, need(body, 'remake').remake)
    return ok(true)
  },
}
