/*
 * Helps to find customers and staff, and files requests to bind or unbind the two, for digestion
 * managers and for medical assistants. The customers themselves stay unchanged here: each such
 * route ends in a request that holds the ids. Pending requests are read back to mark customers in
 * the lists and to refuse a second request. A manager can be bound to several customers in one
 * request, an assistant to one.
 */
import { narrowed, shortRow, summaryOf } from '../customers/rows'
import { holdsWord, needTexts } from '../fields'
import { fail, need, ok, paged, Refusal, type Call, type Routes } from '../service'
import { customersOf, customersServedBy, needCustomer, type Customer } from '../stores/customers'
import { isWithin } from '../stores/departments'
import { fileRequest, pendingOf } from '../stores/requests'
import { departmentNameOf, fullDepartmentOf, needSalesman, salesmanById, salesmen, type Salesman } from '../stores/salesmen'

/**
 * Binding and unbinding block each other: an open request of either kind makes the customer wait.
 */
const waitsForManager = ({ id }: Customer) => pendingOf('XHBD', 'XHJB').some(request => request.case.customerIds.includes(id))
/**
 * Kept apart from the manager's requests, so a customer can wait for a manager and an assistant at
 * the same time.
 */
const waitsForAssistant = ({ id }: Customer) => pendingOf('YHZLBD', 'YHZLJB').some(request => request.case.customerIds.includes(id))

/**
 * Customers who can't be chosen stay in the list with an isChoose of 0, the others have 1;
 * mayChoose marks rows and removes none.
 */
const listed = (customers: Customer[], { query }: Call, mayChoose: (customer: Customer) => boolean) =>
  paged(narrowed(customers, query).map(customer => ({
    ...shortRow(customer),
    id: customer.id,
    salesmanName: salesmanById(customer.digestionManagerId)?.name ?? null,
    isChoose: Number(mayChoose(customer)),
    isCoreCustomer: customer.isCore,
    isBindMedicalAssistant: !!customer.medicalAssistantId,
    isMedicalAssistant: false,
  })), query)

/**
 * Without a wanted department everybody passes.
 */
const isInDepartment = ({ departmentId }: Salesman, wanted: unknown) => !wanted || isWithin(departmentId, wanted)

/**
 * The post is compared with its exact Chinese name, and people who are disabled are left out.
 */
const inPost = (post: string, { query }: Call) =>
  salesmen.current.filter(({ postName, isEnable, name, phone }) => postName === post && isEnable && holdsWord(query.keyWords, name, phone))

/**
 * Refuses the whole batch as soon as one customer waits, and names that customer. Both manager
 * routes call it before they file, so nothing is filed for part of a batch.
 */
function freeCustomers(body: unknown): Customer[] {
  const customers = needTexts(body, 'customerIds').map(needCustomer)
  const waiting = customers.find(waitsForManager)
  if (waiting) throw new Refusal(`${waiting.name}已存在审批中流程`)
  return customers
}

/**
 * Looks at requests from the assistant's side, by salesmanId, whereas waitsForAssistant looks from
 * the customer's. Binding needs both checks, because either side may be taken already.
 */
function freeAssistant(id: string) {
  if (pendingOf('YHZLBD', 'YHZLJB').some(request => request.case.salesmanId === id)) throw new Refusal('该医护助理已存在审批中流程')
  return needSalesman(id)
}

export const routes: Routes = {
  'GET /query/expandbusiness/medicalize/all-customer-infos': call => {
    const { id } = needSalesman(call.query.salesManId)
    // Customers of another manager can be chosen; only those this manager has already, and those
    // with an open request, can't.
    return listed(customersOf(call.user!), call, customer => customer.digestionManagerId !== id && !waitsForManager(customer))
  },
  'GET /query/person/digestionmanager/tobind-customer-list': call =>
    listed(customersServedBy(needSalesman(call.query.saleManId)), call, customer => !waitsForManager(customer)),
  'GET /query/person/medicalassistant/all-customer-infos': call => {
    needSalesman(call.query.salesManId)
    // Stricter than for managers: having any assistant rules a customer out, whoever it is.
    return listed(customersOf(call.user!), call, customer => !customer.medicalAssistantId && !waitsForAssistant(customer))
  },
  'GET /query/person/processaudit/medical-assistant-bind-customer-detail': call =>
    listed(customersServedBy(needSalesman(call.query.saleManId)), call, () => true),

  'GET /query/person/digestionmanager/list': call =>
    paged(inPost('消化经理', call).filter(person => isInDepartment(person, call.query.departmentId)).map(person => ({
      salesmanId: person.id, digestionName: person.name, phone: person.phone, fullName: fullDepartmentOf(person),
    })), call.query),
  'GET /query/person/medicalassistant/medical-assistant-list': call =>
    paged(inPost('医护助理', call).map(person => ({ id: person.id, name: person.name, departmentName: departmentNameOf(person) })), call.query),

  'POST /usecase/person/digestionmanager/verify': ({ body }) =>
    ok(needTexts(body, 'customerIds').map(needCustomer).map(customer => ({
      ...summaryOf(customer), isBind: !!customer.digestionManagerId, isExistAudit: waitsForManager(customer),
    }))),
  'POST /usecase/person/digestionmanager/bind': ({ body, user }) => {
    const { id: salesmanId } = needSalesman(need(body, 'salesmanId').salesmanId)
    // The customers are checked while the case is built, so a refusal comes before the request is
    // filed.
    fileRequest('XHBD', user!, { salesmanId, customerIds: freeCustomers(body).map(({ id }) => id) })
    return ok(true)
  },
  'POST /usecase/person/digestionmanager/un-bind': ({ body, user }) => {
    const { reason } = need(body, 'reason')
    const customers = freeCustomers(body)
    // Unbinding names no manager in the body, so the manager is read from the first customer.
    const salesmanId = customers[0]!.digestionManagerId
    if (!salesmanId) return fail('该客户未绑定消化经理')
    fileRequest('XHJB', user!, { salesmanId, customerIds: customers.map(({ id }) => id) }, reason)
    return ok(true)
  },
  'POST /usecase/person/processaudit/medical-assistant-bind-apply': ({ body, user }) => {
    const { saleManId, customerId } = need(body, 'saleManId', 'customerId')
    const customer = needCustomer(customerId)
    // Keeps an assistant to one customer: one who serves somebody already is refused, and
    // freeAssistant has refused one with an open request before that.
    if (customersServedBy(freeAssistant(saleManId)).length) return fail('该医护助理已绑定客户')
    // The same rule from the customer's side: neither an assistant in place nor a request under
    // way.
    if (customer.medicalAssistantId || waitsForAssistant(customer)) return fail('该客户已绑定医护助理或正在申请中')
    fileRequest('YHZLBD', user!, { salesmanId: saleManId, customerIds: [customerId] })
    return ok(true)
  },
  'POST /usecase/person/processaudit/medical-assistant-unbind-apply': ({ body, user }) => {
    const { saleManId, reason } = need(body, 'saleManId', 'reason')
    // The body names just the assistant; the customers are looked up, so the request covers
    // everyone the assistant serves.
    const customerIds = customersServedBy(freeAssistant(saleManId)).map(({ id }) => id)
    if (!customerIds.length) return fail('该医护助理未绑定客户')
    fileRequest('YHZLJB', user!, { salesmanId: saleManId, customerIds }, reason)
    return ok(true)
  },
}
