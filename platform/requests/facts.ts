/*
 * Derives from a request the pieces that its list rows and details share: standing, people,
 * customers, progress and the particulars of some kinds. Requests hold ids, which are resolved to
 * names in the stores at each call, so the answers follow later changes there. Nothing here
 * changes a record.
 */
import { addressOf, needCustomer, salesmanOfCustomer, typeNameOf } from '../stores/customers'
import { applicantOf, Status, turnOf, type Request } from '../stores/requests'
import { departmentNameOf, fullDepartmentOf, salesmanById } from '../stores/salesmen'

/** What the answers about a request are put together from. */

export const DIVISION = '基层医疗事业部'

/**
 * For ids that are known to exist. The `!` checks nothing at run time, so a wrong id shows up only
 * when a property is read from the result.
 */
export const staff = (id: string) => salesmanById(id)!

/**
 * Only a rejection's remark counts as the opinion; remarks left with a pass don't appear here, and
 * without a rejection the text is empty.
 */
export const opinionOf = ({ steps }: Request) => steps.find(({ status }) => status === Status.failed)?.remark ?? ''

/**
 * Counts from 1: 1 while the first post is to act, 2 for the second. With no turn left, `indexOf`
 * gives -1 and the level is 0.
 */
export const levelOf = (request: Request) => request.steps.indexOf(turnOf(request)!) + 1

export const standingOf = (request: Request) => ({
  auditRecordId: request.id,
  createTime: request.createTime,
  auditStatus: request.status,
  auditRemark: opinionOf(request),
})

/**
 * Gives the short department name, whereas `personOf` gives the full one.
 */
export function createdBy(request: Request) {
  const applicant = applicantOf(request)
  return { createByName: applicant.name, createByDepartmentName: departmentNameOf(applicant), createByPostName: applicant.postName }
}

export function personOf(id: string) {
  const person = staff(id)
  return { name: person.name, phone: person.phone, departmentName: fullDepartmentOf(person) }
}

/** The steps that were or will be reached: none after a rejection. */
export const reachedSteps = ({ steps, status }: Request) => steps.filter(step => status !== Status.failed || step.time)

/** Who has asked; of an account opening, the newcomer himself. */
function askerOf(request: Request) {
  // A newcomer has no account until the last pass, so his name comes from the case. The post names
  // below must match those that `open` is given in the effects.
  if (request.kind !== 'KTZH' && request.kind !== 'YHZLKTZH') return applicantOf(request)
  return { name: request.case.name, postName: request.kind === 'KTZH' ? '推广经理' : '医护助理' }
}

/**
 * Begins with the asker as level 0, passed at the time of filing, and then numbers the reached
 * steps from 1. If the second of three posts rejects, the levels are 0, 1 and 2, and the third
 * post doesn't appear.
 */
export function progressOf(request: Request) {
  const asker = askerOf(request)
  return [
    { level: 0, postName: asker.postName, auditName: asker.name, auditStatus: Status.passed, remark: '', auditTime: request.createTime },
    ...reachedSteps(request).map(({ approverId, status, remark, time }, place) => {
      const { postName, name } = staff(approverId)
      return { level: place + 1, postName, auditName: name, auditStatus: status, remark, auditTime: time }
    }),
  ]
}

/**
 * The kinds name their customers in different ways, so this tests which key the case has. A case
 * with neither gives an empty list, and `namesOf` then gives an empty text.
 */
export const customerIdsOf = ({ case: about }: Request) => ('customerIds' in about ? about.customerIds : 'customerId' in about ? [about.customerId] : [])

export const nameOf = (customerId: string) => needCustomer(customerId).name

export const namesOf = (request: Request) => customerIdsOf(request).map(nameOf).join('、')

/** In a transfer each is named with the salesman whom he leaves, also once he has. */
export const customerRowsOf = (request: Request) =>
  customerIdsOf(request).map(needCustomer).map(customer => {
    const salesman = request.kind === 'MDZY' ? staff(request.case.fromId) : salesmanOfCustomer(customer)
    return {
      customerName: customer.name,
      address: addressOf(customer),
      isEnable: customer.isEnable,
      digestionName: salesmanById(customer.digestionManagerId)?.name ?? '',
      salesManName: salesman.name,
      salesManPhone: salesman.phone,
    }
  })

/**
 * The business licence number also serves as the taxpayer's number.
 */
export function storeOf(id: string) {
  const customer = needCustomer(id)
  const { name, contact, phone, businessLicenseNo } = customer
  return { name, customerTypeName: typeNameOf(customer), registeredAddress: addressOf(customer), contact, phone, taxpayerNo: businessLicenseNo }
}

/**
 * Reads the customer from the case and not from the store, because he is added there only by the
 * last pass. The area is that of the customer's salesman, who is looked up apart from the
 * applicant.
 */
export function registrationOf(request: Request<'KHZC'>) {
  const { customer, similarIds = [] } = request.case
  return {
    salesManArea: departmentNameOf(salesmanById(customer.salesmanId)!),
    customerName: customer.name,
    customerAddress: customer.area.fullName + customer.street,
    similarCustomerCount: similarIds.length,
  }
}

export function therapyPlanOf(request: Request<'LFDTSP'>) {
  // Everything in the case but these two goes out as it stands, so a field added to the case
  // appears in the answer as well.
  const { customerId, therapy, ...targets } = request.case
  return {
    ...targets,
    therapyConfigName: therapy,
    customerName: nameOf(customerId),
    auditName: applicantOf(request).name,
  }
}

/**
 * One shape for three kinds. What doesn't apply is `undefined`, which JSON leaves out: the variety
 * is given only for `CXZD`, the group's name only for the other two, and the customer only for
 * `TCCY`.
 */
export function groupChangeOf(request: Request<'CXZD' | 'TCCY' | 'JSQZ'>) {
  const { name, phone, departmentName } = personOf(request.applicantId)
  const variety = request.kind === 'CXZD' ? request.case.variety : undefined
  return {
    code: request.kind,
    salesmanName: name,
    phone,
    fullName: departmentName,
    commodityName: variety?.name,
    specifications: variety?.specifications,
    manufacturersName: variety?.maker,
    groupName: request.kind === 'CXZD' ? undefined : request.case.groupName,
    ctmName: request.kind === 'TCCY' ? namesOf(request) : undefined,
  }
}
