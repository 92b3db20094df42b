/*
 * Shows salesmen the people they oversee and files the requests that change accounts and
 * customers' salesmen. Closing an account, making an assistant regular and moving customers each
 * end in fileRequest, and none of those outcomes is carried out here; pendingOf is consulted so
 * that a customer or an assistant isn't put forward twice. Two pickers share receivers but answer
 * in different field names. The last route speaks the older gateway's format, with its own filters
 * and paging.
 */
import { EmployeePost } from '../../src/core/session/roles'
import { narrowed, shortRow } from '../customers/rows'
import { holdsWord, isAmong, isYes, needTexts } from '../fields'
import { byInitial } from '../initials'
import { fail, legacyOk, need, ok, paged, type Fields, type Routes } from '../service'
import { customersOf, customersServedBy, needCustomer, qualificationTypeOf, salesmanOfCustomer, type Customer } from '../stores/customers'
import { departments, isWithin } from '../stores/departments'
import { fileRequest, pendingOf } from '../stores/requests'
import { departmentNameOf, employeeStatusOf, fullDepartmentOf, needSalesman, oversees, salesmen, type Salesman } from '../stores/salesmen'

const statusCodes = { 使用中: 1, 关闭中: 2, 已关闭: 3 }
/**
 * '1,3' gives ['1', '3']. An absent or empty value gives undefined, not a list with one empty
 * entry, so it reads as no filter.
 */
const commaList = (value: unknown) => (value ? String(value).split(',') : undefined)

const rowOf = (salesman: Salesman) => ({
  id: salesman.id,
  salesmanName: salesman.name,
  postId: salesman.post,
  postName: salesman.postName,
  phone: salesman.phone,
  departmentName: departmentNameOf(salesman),
  employeeStatus: employeeStatusOf(salesman),
  isEnable: salesman.isEnable,
  isLeader: !!salesman.isLeader,
})

/**
 * All the conditions must hold. The status is compared by its code, so 关闭中 is matched as 2, and
 * isEnable is compared as 1 or 0.
 */
const fits = (salesman: Salesman, query: Fields) =>
  holdsWord(query.keyWords, salesman.name, salesman.phone) &&
  (!query.departmentId || isWithin(salesman.departmentId, query.departmentId)) &&
  isAmong(commaList(query.postIds), salesman.post) &&
  isAmong(commaList(query.employeeStatuss), statusCodes[employeeStatusOf(salesman)]) &&
  isAmong(query.accountStatus, Number(salesman.isEnable))

/** Who can be given customers: the 店小二 accounts, and the others by their initials. */
function receivers(name: unknown) {
  // Someone whose account is being closed can still be listed here. customer-transfer-apply is
  // what turns them down.
  const all = salesmen.current.filter(person => person.postName === '推广经理' && person.isEnable && !person.closedAt && holdsWord(name, person.name))
  return { keepers: all.filter(({ isLeader }) => isLeader), groups: byInitial(all.filter(({ isLeader }) => !isLeader)) }
}

/**
 * One request can cover many customers, and while it is pending it blocks each of them.
 */
const isInTransfer = ({ id }: Customer) => pendingOf('MDZY').some(request => request.case.customerIds.includes(id))

/**
 * The empty key is for customers whose qualifications are neither near expiry nor expired.
 */
const olderStateCodes = { 资质预警: 1, 资质过期: 2, '': 3 }

/** The older gateway gets its empty filters too. */
function fitsOlder(customer: Customer, body: Fields) {
  // Turns only an empty string into undefined, so a filter of false or 0 still counts.
  const given = (name: string) => (body[name] === '' ? undefined : body[name])
  // The last condition narrows the list only when IsEnableMethod is yes. Otherwise it lets
  // disabled customers through, subject to IsEnable.
  return (
    holdsWord(body.CustomerName, customer.name) &&
    holdsWord(body.SalesManName, salesmanOfCustomer(customer).name) &&
    isAmong(given('IsEnable'), customer.isEnable) &&
    isAmong(given('IsTempCustomer'), customer.isTemporary) &&
    isAmong(commaList(body.AuthenticationState), customer.firstOrderStatus) &&
    isAmong(body.QualificationsStates, olderStateCodes[qualificationTypeOf(customer)]) &&
    (!isYes(body.IsEnableMethod) || customer.isEnable)
  )
}

export const routes: Routes = {
  'GET /query/person/salesman/list': ({ query, user }) =>
    paged(salesmen.current.filter(other => other.id !== user!.id && oversees(user!, other) && fits(other, query)).map(rowOf), query),
  'GET /query/person/salesman/post-dropdownlist': () =>
    ok((['推广经理', '片区经理', '省区经理', '消化经理', '医护助理'] as const).map(text => ({ text, value: EmployeePost[text] }))),
  'GET /query/person/salesman/department': ({ query }) => {
    // A department without a parent counts as being under '0', so asking for '0' gives the top
    // level.
    const under = (id: string) => departments.filter(({ parentId = '0' }) => parentId === id)
    return ok(under(need(query, 'parentId').parentId).map(({ id, name }) => ({ id, departmentName: name, isHasChildren: under(id).length > 0 })))
  },
  'GET /query/person/salesman/details': ({ query }) => {
    const salesman = needSalesman(query.id)
    // A customerLimit that is absent or 0 shows as isShopCount false with a shopCount of 0.
    return ok({
      ...rowOf(salesman),
      idCard: salesman.idCard,
      bankNum: salesman.bankNum,
      isShopCount: !!salesman.customerLimit,
      shopCount: salesman.customerLimit ?? 0,
      currentShopCount: customersServedBy(salesman).length,
      leaveOfficeTime: salesman.closedAt ?? null,
    })
  },
  'GET /query/person/salesman/check-leaving': ({ query, user }) => ok((query.id ? needSalesman(query.id) : user!).isLeaving),
  'POST /usecase/person/processaudit/close-salesman-apply': ({ body, user }) => {
    const { salesManId, dimissionTime, remark } = need(body, 'salesManId', 'dimissionTime', 'remark')
    const salesman = needSalesman(salesManId)
    if (!oversees(user!, salesman)) return fail('无权关闭该账号')
    if (employeeStatusOf(salesman) !== '使用中') return fail('该账号已关闭或正在关闭中')
    // Customers must be moved away first, so that none is left with a closing account.
    if (customersServedBy(salesman).length) return fail('请先转移客户')
    // Set as soon as the request is filed, not when it is decided: check-leaving reports it and
    // new customers are refused from now on.
    salesman.isLeaving = true
    return ok(fileRequest(salesman.postName === '医护助理' ? 'YHZLGBZH' : 'GBZH', user!, { salesmanId: salesManId, closeOn: dimissionTime }, remark).id)
  },

  'GET /query/person/medicalassistant/become-success-info': ({ query }) => {
    const assistant = needSalesman(query.id)
    // Only the first customer served is shown. With none, both customer fields are null.
    const [customer] = customersServedBy(assistant)
    const { id, name, inTime, isRegular = false } = assistant
    return ok({ id, salesmanName: name, inTime, customerId: customer?.id ?? null, customerName: customer?.name ?? null, isBecomeSuccess: isRegular })
  },
  'POST /usecase/person/medicalassistant/medical-assistant/become/apply': ({ body, user }) => {
    const { id, visitCount, putOnRecordCount, totalPrescription, score } = need(body, 'id', 'visitCount', 'putOnRecordCount', 'totalPrescription', 'score')
    // Being regular already and having a request pending are answered alike.
    if (needSalesman(id).isRegular || pendingOf('YHZLZZ').some(request => request.case.salesmanId === id)) return fail('已提交转正申请，不能重复提交')
    fileRequest('YHZLZZ', user!, {
      salesmanId: id, visitCount: +visitCount, putOnRecordCount: +putOnRecordCount, totalPrescription: +totalPrescription, score: +score,
    })
    return ok(true)
  },

  'GET /query/person/salesman/select-list': ({ query }) => {
    const { keepers, groups } = receivers(query.salesmanName)
    const row = (person: Salesman) => ({ id: person.id, salesmanName: person.name, phone: person.phone, areaName: fullDepartmentOf(person) })
    // The keepers come first under 'DXE', and that group is dropped when it would be empty.
    return ok([...(keepers.length ? [['DXE', keepers] as const] : []), ...groups].map(([initial, rows]) => ({ initial, salesmanSelectList: rows.map(row) })))
  },
  'GET /query/person/processaudit/customer-regist-new-salesman': ({ query }) => {
    // Called only to insist on an id, which plays no part in the answer.
    need(query, 'id')
    const { keepers, groups } = receivers(query.name)
    const row = (person: Salesman) => ({ salesManId: person.id, salesManName: person.name, phone: person.phone, departmentName: departmentNameOf(person) })
    return ok({ bartenders: keepers.map(row), customer: groups.map(([pinYinFirst, rows]) => ({ pinYinFirst, salesManDetails: rows.map(row) })) })
  },
  'GET /query/person/salesman/get-saletransfer-customer-list': ({ query }) =>
    paged(narrowed(customersServedBy(needSalesman(query.salesmanId)), query).map(shortRow), query),
  'POST /query/person/salesman/sale-transfer-customer-existsing-list': ({ body }) =>
    ok(needTexts(body, 'CustomerIds').map(needCustomer).filter(isInTransfer).map(shortRow)),
  'POST /usecase/person/processaudit/customer-transfer-apply': ({ body, user }) => {
    const { afterSalesManId, remark } = need(body, 'afterSalesManId', 'remark')
    const customers = needTexts(body, 'customerIds').map(needCustomer)
    const to = needSalesman(afterSalesManId)
    if (to.isLeaving) return fail('此推广经理正在办理账号关闭，请重新选择')
    // These checks cover the whole selection before anything is filed, so one unfit customer stops
    // the transfer for all and no request is left half done.
    if (customers.some(isInTransfer)) return fail('客户已提交转移申请，不能重复提交')
    if (customers.some(({ salesmanId }) => salesmanId === to.id)) return fail('新业务员不能是原业务员')
    // Each present salesman gets a request of their own. If A and B belong to one and C to
    // another, two requests are filed, for [A, B] and [C], both to the same receiver. The
    // customers keep their salesmanId here.
    for (const fromId of new Set(customers.map(({ salesmanId }) => salesmanId))) {
      const customerIds = customers.filter(({ salesmanId }) => salesmanId === fromId).map(({ id }) => id)
      fileRequest('MDZY', user!, { customerIds, fromId, toId: to.id }, remark)
    }
    return ok(true)
  },

  'POST /api_order/EmployeeOrders/GetCustomers': ({ body, user }) => {
    const { PageNo, PageSize } = need(body, 'PageNo', 'PageSize')
    const rows = customersOf(user!).filter(customer => fitsOlder(customer, body as Fields)).map(shortRow)
    // Pages count from 1: page 2 of size 20 takes the rows at indexes 20 to 39, and a page past
    // the end is empty. The total sent along is that of all matching rows, not of the page.
    const page = rows.slice((+PageNo - 1) * +PageSize, +PageNo * +PageSize)
    return legacyOk(page.map(row => ({ Id: row.customerId, CustomerName: row.customerName, Address: row.address, IsEnable: row.isEnable })), rows.length)
  },
}
