/*
 * Answers requests about customers: a filtered and paged list, the details and licence state of
 * one customer, switching customers on and off, and lookups by area, keyword and first sale. Lists
 * start from customersOf for the calling user, while requests about one customer resolve an id
 * with needCustomer. In the main list, narrowed comes first, fits then applies the query field by
 * field, summaryOf shapes what is left, and paged comes last. The two PUT handlers set isEnable
 * directly on the customer objects, the same field that fits reads.
 */
import { initialGroups } from '../customers/initialGroups'
import { lastOrderTimeOf } from '../customers/purchases'
import { idleDaysOf, narrowed, summaryOf } from '../customers/rows'
import { foundBy } from '../customers/search'
import { holdsWord, isAmong, isYes, needTexts } from '../fields'
import { legacyOk, need, ok, paged, type Fields, type Routes } from '../service'
import { areasIn, liesIn } from '../stores/areas'
import { addressOf, areaNameOf, customerById, customersOf, customerTypes, endingLicencesOf, FirstOrderStatus } from '../stores/customers'
import { needCustomer, qualificationTypeOf, salesmanOfCustomer, typeNameOf, type Customer } from '../stores/customers'
import { fullDepartmentOf, salesmanById } from '../stores/salesmen'

/**
 * Turns the text from qualificationTypeOf into the number that customerLableType is compared with,
 * so 资质过期 is found with 2 and 资质预警 with 3. The keys must match those texts exactly, because a text
 * without an entry gives undefined.
 */
const labelCodes = { '': 1, 资质过期: 2, 资质预警: 3 }

/**
 * A customer passes when all the checks in the array hold. The array is built in full before every
 * looks at it, so an early failure does not spare the later lookups.
 */
function fits(customer: Customer, query: Fields): boolean {
  // A missing bound leaves that side open. With a begin of 30 and no end, 45 idle days pass and 29
  // do not. Both bounds are inclusive, and Number converts them below because query values may
  // arrive as text.
  const { noOrderDaysBegin: begin = 0, noOrderDaysEnd: end = Infinity } = query
  return [
    holdsWord(query.accountName, customer.accountName),
    holdsWord(query.contact, customer.contact),
    holdsWord(query.address, addressOf(customer)),
    holdsWord(query.salesmanName, salesmanOfCustomer(customer).name),
    isAmong(query.isValid, customer.isEnable),
    isAmong(query.customerType, customer.type),
    isAmong(query.firstOrderStatus, customer.firstOrderStatus),
    isAmong(query.customerLableType, labelCodes[qualificationTypeOf(customer)]),
    isAmong(query.customerQueType, customer.isTemporary ? 1 : 2),
    isAmong(query.isBindDigestion, !!customer.digestionManagerId),
    isAmong(query.isBindMedicalAssistant, !!customer.medicalAssistantId),
    idleDaysOf(customer) >= Number(begin) && idleDaysOf(customer) <= Number(end),
    !isYes(query.isExcludeChain) || customer.type !== customerTypes.连锁总部,
  ].every(Boolean)
}

/**
 * Gives null when no salesman is found for the id, so an unfilled role reaches the client as null
 * and not as an object with empty fields.
 */
function personOf(id?: string) {
  const person = salesmanById(id)
  return person ? { id, fullDepartment: fullDepartmentOf(person), salesmanName: person.name, phone: person.phone } : null
}

/**
 * Missing values get a fixed form here: franchiseNature and MainCustomerName become null, and a
 * licence without validUntil shows 长期 as its time. MainCustomerName is null both without a main
 * store and when its id finds no customer.
 */
function detailsOf(customer: Customer) {
  const salesman = salesmanOfCustomer(customer)
  return {
    customerId: customer.id,
    customerName: customer.name,
    customerAlias: customer.alias,
    customerType: typeNameOf(customer),
    customerTypeValue: customer.type,
    franchiseNature: customer.franchiseNature ?? null,
    MainCustomerName: customerById(customer.mainStoreId)?.name ?? null,
    address: addressOf(customer),
    receivingAreaName: areaNameOf(customer),
    receivingAddress: customer.street,
    createTime: customer.createTime,
    contact: customer.contact,
    phone: customer.phone,
    department: fullDepartmentOf(salesman),
    salesmanName: salesman.name,
    salesmanPhone: salesman.phone,
    customerDigestionManager: personOf(customer.digestionManagerId),
    medicalAssistant: personOf(customer.medicalAssistantId),
    scopesName: customer.scopes.join('、'),
    groupData: customer.licences.map(
      ({ name, pictures, personName, no, validUntil }) => ({ name, imgList: pictures, personName, no, time: validUntil ?? '长期' }),
    ),
  }
}

export const routes: Routes = {
  'GET /query/person/customer/customer-info': ({ query, user }) =>
    paged(narrowed(customersOf(user!), query).filter(customer => fits(customer, query)).map(summaryOf), query),

  'GET /query/person/customer-first-sale/details': ({ query }) => ok(detailsOf(needCustomer(query.customerId))),
  'GET /query/person/salesman/customer-qualification-info': ({ query }) => {
    const customer = needCustomer(query.customerId)
    // Both flags below come from this one list and are independent. One licence in Warning and
    // another in Expired set both to true.
    const ending = endingLicencesOf(customer)
    return ok({
      customerId: customer.id,
      isEnable: customer.isEnable,
      firstOrderStatus: customer.firstOrderStatus,
      qualificationsWarning: ending.some(({ state }) => state === 'Warning'),
      qualificationsExpired: ending.some(({ state }) => state === 'Expired'),
      qualificationsInfos: ending,
      isOrder: !!lastOrderTimeOf(customer),
      lastOrderTime: lastOrderTimeOf(customer) ?? null,
      lastTotalDay: idleDaysOf(customer),
      MainSubType: customer.mainStoreId ? 2 : 1,
    })
  },
  'GET /query/person/salesman/is-place-order': ({ user }) => ok(user!.postName === '推广经理' && !user!.isLeaving),

  'PUT /usecase/person/customer/enable-customer': ({ body }) => {
    const { isEnable } = need(body, 'isEnable')
    // The whole id list is resolved before the loop assigns anything, so an id on which
    // needCustomer throws stops the request with no customer changed.
    for (const customer of needTexts(body, 'customerIds').map(needCustomer)) customer.isEnable = isYes(isEnable)
    return ok(true)
  },
  'PUT /usecase/person/customer/change-status': ({ body }) => {
    const { id, isEnable } = need(body, 'id', 'isEnable', 'divisionId', 'remark')
    needCustomer(id).isEnable = isYes(isEnable)
    return ok(true)
  },

  'GET /query/person/digestionmanager/area-by-parentid': ({ query, user }) => {
    const his = customersOf(user!)
    // An area stays if at least one of the user's customers lies in it, so branches of the tree
    // without his customers are not offered.
    const areas = areasIn(need(query, 'parentId').parentId).filter(({ id }) => his.some(({ area }) => liesIn(area.id, id)))
    // isHasChildren asks the area tree alone and does not look at where the customers are.
    return ok(areas.map(({ id, name }) => ({ areaId: id, areaName: name, isHasChildren: areasIn(id).length > 0 })))
  },
  'GET /query/person/customer/get-my-customer-pinyin': ({ query, user }) => {
    const found = foundBy(query.keyWords, customersOf(user!))
    return ok(initialGroups(found))
  },
  'GET /query/person/salesman/salesman-customer-areas': ({ user }) =>
    ok([...new Map(customersOf(user!).map(({ area: { id, fullName } }) => [id, { id, fullName }])).values()]),
  'GET /api_employeefield/Employee/GetEmployeeCustomers': ({ query, user }) =>
    legacyOk(customersOf(user!).filter(({ name }) => holdsWord(query.keyWord, name)).map(({ name, phone }) => ({ CustomerName: name, Phone: phone }))),

  /** Those who have ordered before their documents were complete. It is the area manager who is reminded of them. */
  'GET /PersonQuery/api/v1/CustomerQualificationsQuery/GetCustomerFirstSaleRemind/unpost-remind': ({ query, user }) => {
    // Users in other posts get an empty list with a totalCount of 0, not a refusal.
    const rows = (user!.postName === '片区经理' ? customersOf(user!) : [])
      .filter(customer => customer.firstOrderStatus >= FirstOrderStatus.failed && lastOrderTimeOf(customer))
      .map(({ id, name, firstOrderStatus }) => ({ customerId: id, customerName: name, firstOrderStatus }))
    // This answer carries data and totalCount side by side at the top of the body, so the page is
    // taken out of the paged answer and wrapped again. The total is counted before paging: 25 rows
    // at ten a page give 10 in data and 25 in totalCount.
    return { body: { data: (paged(rows, query).body as { data: unknown }).data, totalCount: rows.length } }
  },
}
