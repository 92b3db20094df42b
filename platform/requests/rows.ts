/*
 * Turns a request into a row of one of two lists: the approver's, whose fields differ by kind, and
 * the applicant's, which has one shape for all kinds. Both start from the facts that all requests
 * share and spread the particulars of a kind last, so that these can replace a common field. The
 * rows are put together at each call and change nothing.
 */
import { needCustomer, typeNameOf } from '../stores/customers'
import { needOrder } from '../stores/orders'
import { applicantOf, turnOf, type Request } from '../stores/requests'
import { departmentNameOf, fullDepartmentOf } from '../stores/salesmen'
import { ownIdOf } from './deciding'
import { createdBy, DIVISION, groupChangeOf, levelOf, nameOf, namesOf, opinionOf, registrationOf, staff, standingOf, therapyPlanOf } from './facts'

/** A request in an approver's list. */
export const approvalRowOf = (request: Request) => ({ ...standingOf(request), similarCustomerCount: 0, ...cardOf(request) })

/**
 * The result is spread over the common fields in `approvalRowOf`, so a key given here wins, even
 * with the value `undefined`.
 */
function cardOf(request: Request): object {
  const applicant = applicantOf(request)
  const { name } = applicant
  const departmentName = departmentNameOf(applicant)
  // The default is an application by the salesman, role 2; only a chain binding asked for by the
  // customer changes this.
  const appliedBy = { createByRole: 2, applyUserName: name, applyDepartmentName: departmentName, applyPostName: applicant.postName }

  switch (request.kind) {
    case 'KHZC':
      // Brings the real `similarCustomerCount`, which replaces the 0 that the other rows keep.
      return { ...registrationOf(request), salesManName: name }
    case 'CGSQ':
      // `id` is the authorisation's own, with a leading 84 turned into 87; `auditRecordId` still
      // holds the request's id.
      return {
        id: ownIdOf(request), customerName: namesOf(request), customerTypeText: typeNameOf(needCustomer(request.case.customerId)), divisionName: DIVISION,
      }
    case 'TCKH':
      return { ...createdBy(request), customerNames: namesOf(request) }
    case 'LSBD': {
      const { applyId, bindId, isByCustomer } = request.case
      // If the customer didn't apply himself, this is `false`, and spreading it adds nothing.
      // Otherwise role and name are replaced, while department and post stay those of the
      // applicant.
      const byCustomer = isByCustomer && { createByRole: 1, applyUserName: needCustomer(applyId).contact }
      return { ...appliedBy, ...byCustomer, applyCustomerName: nameOf(applyId), bindCustomerName: nameOf(bindId) }
    }
    case 'SYBD':
      return { ...appliedBy, commercialCompanyName: nameOf(request.case.companyId), bindingStoreName: namesOf(request) }
    case 'XHBD':
    case 'XHJB':
      // `salesmanName` is the applicant here, not the manager whom the case names.
      return { applyTypeName: request.kind === 'XHBD' ? '消化经理绑定客户' : '消化经理解绑客户', salesmanName: name, departmentName }
    case 'YHZLBD':
    case 'YHZLJB':
    case 'YHZLZZ':
      return { name: staff(request.case.salesmanId).name }
    case 'KTZH':
    case 'YHZLKTZH':
      // `currentLevel` is 0 once no post is left to act.
      return { name: request.case.name, phone: request.case.phone, currentLevel: levelOf(request) }
    case 'JXSYH':
      return { ...orderOf(request), createByName: name, departmentFullName: fullDepartmentOf(applicant) }
    case 'LFDTSP':
      return therapyPlanOf(request)
    case 'KTDJKX':
    case 'JCDJKX':
      return {
        applicant: name, applicantTime: request.createTime, ...(request.kind === 'KTDJKX' ? { action: 1, type: '开通区域专销' } : { action: 2, type: '解除区域专销' }),
      }
    // `groupChangeOf` sets no id, so the row gets it below, and the common `auditRecordId` is
    // blanked out.
    case 'CXZD':
    case 'TCCY':
    case 'JSQZ':
      // Here the audit record's id is called `id`.
      return { ...groupChangeOf(request), id: request.id, auditRecordId: undefined }
    // Takes the kinds not named above, such as `MDZY`, `GBZH` and `YWYTK`. A new kind lands here
    // without a complaint from the compiler.
    default:
      return { name, departmentName }
  }
}

/**
 * Also used in the applicant's row, where its `customerNames` replaces the one from `namesOf`,
 * since the case holds an order's id and the customer is found through that order.
 */
function orderOf(request: Request<'JXSYH'>) {
  const { id, orderNo, customerId } = needOrder(request.case.orderId)
  return { orderId: id, orderNo, customerNames: nameOf(customerId) }
}

/** A request in its applicant's list. */
export function applicationRowOf(request: Request) {
  const applicant = applicantOf(request)
  // Undefined once the request is decided, which leaves `currentPostName` empty. `updateTime` is
  // the time of the last step that has one: with two steps settled and a third waiting it is the
  // second's, and with none settled the time of filing.
  const turn = turnOf(request)
  return {
    id: request.id,
    auditCode: request.kind,
    auditStatus: request.status,
    currentPostName: turn ? staff(turn.approverId).postName : '',
    salesManName: subjectOf(request) ?? applicant.name,
    salesManPostName: applicant.postName,
    departmentFullName: fullDepartmentOf(applicant),
    customerNames: namesOf(request),
    createTime: request.createTime,
    updateTime: request.steps.filter(({ time }) => time).at(-1)?.time ?? request.createTime,
    remark: opinionOf(request),
    ...(request.kind === 'JXSYH' && orderOf(request)),
  }
}

/** Of some kinds `salesManName` names whom the request is about, be it a store. */
function subjectOf(request: Request) {
  // Kinds that match none of these lines give `undefined`, and the row falls back to the
  // applicant's name. In a transfer it is the salesman who receives the customers.
  if (request.kind === 'LSBD') return nameOf(request.case.bindId)
  if (request.kind === 'MDZY') return staff(request.case.toId).name
  if (request.kind === 'GBZH' || request.kind === 'YHZLGBZH' || request.kind === 'XHBD') return staff(request.case.salesmanId).name
  return undefined
}
