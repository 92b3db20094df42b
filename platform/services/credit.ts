/*
 * Stores the screening answers about a salesman's customers and shows what the lender decided on
 * them. Answers live in screenings, one record per customer, which save either updates or adds.
 * Verdicts are a fixed table keyed by customer name and are only read. The routes that deal with
 * customers reach them through found or needOwn, both confined to the salesman's own.
 */
import { holdsWord, isAmong } from '../fields'
import { longId, records } from '../records'
import { fail, need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { areaNameOf, customerNamed, customersOf, customerTypes, type Customer } from '../stores/customers'
import type { Salesman } from '../stores/salesmen'

/**
 * The place in the list becomes the value, with 全部 at 0: for 自有 and 租赁 that gives 1 and 2. Add new
 * choices at the end, since one put in between would change the meaning of answers already stored.
 */
const numbered = (...texts: string[]) => ['全部', ...texts].map((text, value) => ({ value, text, describe: text }))

/**
 * Customer types keep the values of customerTypes instead of being numbered, and so have no 全部
 * entry.
 */
const options = {
  EnumCustomerType: Object.entries(customerTypes).map(([describe, value]) => ({ value, describe })),
  EnumWorkExperienceYears: numbered('3年以下', '3-10年', '10年以上'),
  EnumBusinessLifespan: numbered('1年以下', '1-3年', '3-5年', '5年以上'),
  EnumSiteNature: numbered('自有', '租赁'),
  EnumOperatingAreaSize: numbered('50㎡以下', '50-100㎡', '100-300㎡', '300㎡以上'),
  EnumEmployeeCount: numbered('1-3人', '4-10人', '11-30人', '30人以上'),
  EnumRevenue: numbered('5万以下', '5-20万', '20-50万', '50-100万', '100万以上'),
  EnumPlatformPurchasePercentage: numbered('10%以下', '10%-30%', '30%-60%', '60%以上'),
}

/**
 * Serves twice: save demands each of these fields, and the seeded records are filled from the same
 * list. A question added here becomes compulsory at once.
 */
const questions = [
  'customerType', 'workExperienceYears', 'customerBusinessLifespan', 'isMedicalInsuranceStore', 'siteNature', 'operatingAreaSize',
  'employeeCountOption', 'lastYearRevenue', 'projectedThisYearRevenue', 'platformPurchasePercentage',
] as const

type Screening = Fields & { id: string; customerId: string }

/**
 * Each question is first answered with 2; customer type and insurance flag follow the spread so
 * that they replace that filler with fitting values.
 */
const screenings = records(() =>
  ['益民大药房', '天和药店'].map((name, place): Screening => ({
    ...Object.fromEntries(questions.map(question => [question, 2])),
    id: longId(43, place + 1),
    customerId: customerNamed(name).id,
    customerType: customerNamed(name).type,
    isMedicalInsuranceStore: true,
  })))

/**
 * Common figures for the activated loans. An entry that spreads them first can replace some, as
 * 天和药店 does with loanAmount and amountDue.
 */
const used = { loanAmount: 50_000, amountDue: 0, cumulativeUse: 12_860.5, cumulativeOrderAmount: 23_418.456, cumulativeOrderNum: 9 }

/** What the lender has decided. */
const verdicts: Record<string, Fields> = {
  康宁诊所: { status: 2, canPersonLoan: true, canCompanyLoan: false },
  益民大药房: { status: 3, activatedUse: { ...used, loanType: 1, label: 2 } },
  天和药店: { status: 3, activatedUse: { ...used, loanType: 0, loanAmount: 8_000, amountDue: 1_000.5 } },
  '仁济大药房（人民路店）': { status: 2, canPersonLoan: false, canCompanyLoan: true, shareQuota: true },
  惠民诊所: { status: 1 },
  永泰诊所: { status: 4 },
  绿洲诊所: { status: 0 },
}

const screeningOf = ({ id }: Customer) => screenings.current.find(({ customerId }) => customerId === id)

/**
 * A customerScreenDataId of 0 means no answers yet. Only a verdict with status 0 disallows: 绿洲诊所
 * gets false, while a customer without a verdict compares undefined with 0 and gets true.
 */
const rowOf = (customer: Customer) => ({
  customerId: customer.id,
  customerType: customer.type,
  areaFullName: areaNameOf(customer),
  customerScreenDataId: screeningOf(customer)?.id ?? 0,
  isAllowXsd: verdicts[customer.name]?.status !== 0,
})

const found = (user: Salesman, { customerName }: Fields) => customersOf(user).filter(({ name }) => holdsWord(customerName, name))

function needOwn(user: Salesman, customerId: unknown): Customer {
  // Searched among his own customers only, so somebody else's is refused just like one that
  // doesn't exist.
  const customer = customersOf(user).find(({ id }) => id === customerId)
  if (!customer) throw new Refusal('客户不存在')
  return customer
}

export const routes: Routes = {
  'GET /query/system/customerscreendata/customer-screen-data-enum': () => ok(Object.entries(options).map(([name, itemSelect]) => ({ name, itemSelect }))),

  'GET /query/person/customer-screen-data/customer-list': ({ query, user }) => {
    // '1' asks for customers whose answers are stored; another value gives those still without.
    const isComplete = need(query, 'complentionStatus').complentionStatus === '1'
    return paged(found(user!, query).filter(one => !!screeningOf(one) === isComplete).map(one => ({ ...rowOf(one), customerName: one.name })), query)
  },
  'GET /query/person/customer-screen-data/screen-data': ({ query, user }) => ok(rowOf(needOwn(user!, need(query, 'customerId').customerId))),
  'GET /query/person/customer-screen-data/customer-screen-data': ({ query, user }) => {
    const { id } = need(query, 'id')
    // Ownership is checked through the customer the record belongs to. An unknown id leaves
    // customerId undefined, which matches no customer and ends in the same refusal.
    return ok(screeningOf(needOwn(user!, screenings.current.find(screening => screening.id === id)?.customerId)))
  },
  'POST /usecase/person/customer-screen-data/save': ({ body, user }) => {
    const customer = needOwn(user!, need(body, 'customerId', ...questions).customerId)
    const stored = screeningOf(customer)
    // Changing stored answers takes their id. A form opened before the first save sends none and
    // is refused, instead of overwriting them or adding a second record.
    if (stored && stored.id !== (body as Fields).id) return fail('该客户的资料已存在')
    // An update merges, so fields missing from the body keep their old values. For a new record
    // the id stands after the spread and replaces one sent along; the first after the two seeded
    // gets number 3.
    if (stored) Object.assign(stored, body)
    else screenings.current.push({ ...(body as Screening), id: longId(43, screenings.current.length + 1) })
    return ok()
  },

  'GET /query/xs-loan/center/activate-results': ({ query, user }) => {
    // The verdict must be known to exist before its status is read, as most names may have none.
    // The match is by name, so a renamed customer would drop out of this list.
    const judged = found(user!, query).filter(({ name }) => verdicts[name] && isAmong(query.status, verdicts[name].status))
    return paged(
      judged.map(({ id, name, businessLicenseNo }) => ({ customerId: id, customerName: name, socialCode: businessLicenseNo, ...verdicts[name] })), query,
    )
  },
}
