/*
 * Serves the customers' first-business files: reading the basic information, certificates and
 * audit status, submitting a file, and listing customers by first-order status. Most reads are
 * built with about, which resolves customerId and leaves just the answer to be written. A
 * submission is checked first, then its main fields are written onto the customer, and the rest is
 * converted from form texts and passed to handIn. Reads combine both sides, the customer and what
 * fileOf returns for him.
 */
import { holdsWord, isYes } from '../fields'
import { fail, need, ok, paged, type Fields, type Handler, type Routes } from '../service'
import { addressOf, customerTypes, endingLicencesOf, FirstOrderStatus, needCustomer, qualificationTypeOf, type Customer } from '../stores/customers'
import { customersWithProblems, fileOf, handIn, refusalOf, type Certificate, type Purchaser } from '../stores/files'

/**
 * Builds a handler from a function of the customer. The id is required and resolved before the
 * function runs, so the functions passed in can rely on having a customer.
 */
const about = (answer: (customer: Customer) => unknown): Handler => ({ query }) => ok(answer(needCustomer(need(query, 'customerId').customerId)))

/**
 * Registered under two paths, so a change here alters both answers. accountName carries the
 * customer's phone, and erpReceiveAddress is the area name directly followed by the address name,
 * with no separator.
 */
const basicInformation = about(customer => {
  const { address, businessNature, receivingAreaName, receivingAddressName } = fileOf(customer)
  return {
    customerName: customer.name,
    customerType: customer.type,
    franchiseNature: customer.franchiseNature,
    businessNature,
    address,
    contactsName: customer.contact,
    accountName: customer.phone,
    area: { id: customer.area.id },
    receivingAreaName,
    receivingAddressName,
    erpReceiveAddress: receivingAreaName + receivingAddressName,
    isNewCustomerBySubmitAudit: false,
  }
})

/**
 * Also shared by two paths. The certificates come from the file, while staleDateds comes from the
 * customer's ending licences, renamed to the field names of this answer.
 */
const certificates = about(customer => {
  const { zzInfos, personZzInfo, stateCenter } = fileOf(customer)
  return {
    zzInfos,
    personZzInfo,
    stateCenter,
    staleDateds: endingLicencesOf(customer).map(({ name, state, day }) => ({ licenseName: name, type: state, staleDay: day })),
    firstOrderStatus: customer.firstOrderStatus,
    firstOrderStatusReason: refusalOf(customer),
    firstOrderAuthStatus: customer.isFirstAuthStatus,
  }
})

/**
 * Indexed by firstOrderStatus for the list of waiting customers. A number without an entry gives
 * no name.
 */
const statusNames: Record<number, string> = { 1: '待审核', 2: '审核通过', 3: '审核失败', 4: '未提交' }

/** A form brings flags and numbers as texts. */
interface Submission {
  franchiseNature?: string
  stateCenter?: Record<string, string>
  /**
   * isLegalPerson is taken out of Purchaser and put back as text, because it is turned into a
   * boolean only on submission.
   */
  personZzInfo?: Omit<Purchaser, 'isLegalPerson'> & { isLegalPerson: string }
  zzInfos?: Certificate[]
}

const submit: Handler = ({ body }) => {
  const given = need(
    body, 'customerId', 'customerType', 'customerName', 'address', 'contactsName', 'phone', 'areaId', 'receivingAreaName', 'receivingAddressName',
  )
  const { franchiseNature, businessNature, stateCenter, personZzInfo, zzInfos } = body as Submission & Fields
  const customer = needCustomer(given.customerId)
  // Each certificate must have at least one picture. The test stands before the first write, so an
  // incomplete submission leaves the customer as he was.
  if (!stateCenter || !personZzInfo?.imgList || !zzInfos?.every(({ imgList }) => imgList?.length)) return fail('首营资料不完整')

  // Writes onto the existing customer object, leaving his other fields alone. A franchiseNature of
  // '2' becomes 2, while a missing or non-numeric one becomes NaN and then undefined.
  Object.assign(customer, {
    name: given.customerName,
    type: Number(given.customerType),
    franchiseNature: Number(franchiseNature) || undefined,
    contact: given.contactsName,
    phone: given.phone,
  })
  // Texts are converted before the file is handed in: flags through isYes, picture types through
  // Number. In personZzInfo the spread comes first so that the converted isLegalPerson and imgList
  // replace the submitted ones.
  handIn(customer, {
    address: given.address,
    businessNature: Number(businessNature),
    receivingAreaName: given.receivingAreaName,
    receivingAddressName: given.receivingAddressName,
    stateCenter: Object.fromEntries(Object.entries(stateCenter).map(([flag, value]) => [flag, isYes(value)])),
    personZzInfo: {
      ...personZzInfo,
      isLegalPerson: isYes(personZzInfo.isLegalPerson),
      imgList: personZzInfo.imgList.map(({ type, url }) => ({ type: Number(type), url })),
    },
    zzInfos,
  })
  return ok()
}

/** The customers' first-business files. */
export const routes: Routes = {
  'GET /query/basics/division/getcustomertypelist': () => ok(Object.entries(customerTypes).map(([name, value]) => ({ name, value, checked: false }))),
  'GET /query/person/customer-business-information/ischildstore': about(({ mainStoreId }) => !!mainStoreId),
  'GET /query/person/customer-business-information/isfirstauthstatus': about(({ isFirstAuthStatus }) => isFirstAuthStatus),
  'GET /query/person/customer-business-information/auth-status': about(customer => {
    // A customer who has not submitted is reported with auditStatus 0 instead of his stored
    // number; other statuses are passed on unchanged.
    const isSubmitAudit = customer.firstOrderStatus !== FirstOrderStatus.notSubmitted
    return {
      auditStatus: isSubmitAudit ? customer.firstOrderStatus : 0, isSubmitAudit, isFirstAuthStatus: customer.isFirstAuthStatus,
      auditRemark: refusalOf(customer),
    }
  }),
  'GET /query/person/customer-business-information/basic-information': basicInformation,
  'GET /query/person/customer-business-information/rel-basic-information': basicInformation,
  'GET /query/person/customer-business-information/certificates': certificates,
  'GET /query/person/customer-business-information/relcertificates': certificates,
  'POST /usecase/person/salesman-business-information': submit,

  'GET /query/person/customer/waitdeal-question-customer-info': ({ query, user }) => {
    // The status is required and arrives as text, hence Number. The name search then works on the
    // customers already chosen by status, and paging comes after both.
    const found = customersWithProblems(user!, Number(need(query, 'firstOrderStatus').firstOrderStatus))
    const rows = found.filter(({ name }) => holdsWord(query.CustomerName, name)).map(customer => ({
      customerId: customer.id,
      customerName: customer.name,
      customerNormalType: customer.isTemporary ? '临时客户' : '正式客户',
      firstOrderStatusName: statusNames[customer.firstOrderStatus],
      address: addressOf(customer),
      qualificationType: qualificationTypeOf(customer),
    }))
    return paged(rows, query)
  },
}
