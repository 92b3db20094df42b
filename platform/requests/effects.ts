/*
 * Carries out what a decided request means for the stores. `decide` looks the request's kind up in
 * `whenPassed` or `whenRejected` and calls what it finds, after it has written the last step and
 * the final status. A kind without an entry just ends with its status. The entries read what they
 * need from `request.case`, whose shape depends on the kind.
 */
import { withdrawDiscount } from '../orders/dealerDiscount'
import { controlGroups, grant, groupById, removeMember, type ControlGroup } from '../stores/controlGroups'
import { addCustomer, customersServedBy, needCustomer, type Customer } from '../stores/customers'
import { needOrder } from '../stores/orders'
import { move } from '../stores/prepaid'
import { grantRegion, releaseRegion } from '../stores/regionalRights'
import { applicantOf, Status, type Kind, type Request } from '../stores/requests'
import { addSalesman, closeAccount, salesmanById } from '../stores/salesmen'
import { AuditStatus, needTherapyPlan } from '../stores/therapies'

/**
 * Ties each key to the request of that kind, so an entry sees the right `case`. All keys are
 * optional.
 */
type Effects = { [K in Kind]?: (request: Request<K>) => unknown }

/**
 * Writes into the stored customers themselves. A particular given as `undefined` overwrites the
 * old value, which is how a binding is undone.
 */
const change = (ids: string[], particulars: Partial<Customer>) => ids.forEach(id => Object.assign(needCustomer(id), particulars))

/**
 * Takes the post when the table is built and returns the entry. The newcomer joins the applicant's
 * department unless the case names another.
 */
const open = (postName: string) => (request: Request<'KTZH' | 'YHZLKTZH'>) => {
  const { name, phone, departmentId = applicantOf(request).departmentId } = request.case
  addSalesman({ name, phone, postName, departmentId, hasChangedPassword: false })
}

const leaverOf = (request: Request<'GBZH' | 'YHZLGBZH'>) => salesmanById(request.case.salesmanId)!
/**
 * A refused closing leaves the account open, so the mark of leaving is taken off again.
 */
const stay = (request: Request<'GBZH' | 'YHZLGBZH'>) => (leaverOf(request).isLeaving = false)

function close(request: Request<'GBZH' | 'YHZLGBZH'>) {
  const leaver = leaverOf(request)
  closeAccount(leaver, request.case.closeOn)
  // Only a medical assistant's customers lose their link here. `map` has collected all ids before
  // the first customer is changed, so the changes can't disturb the list.
  if (request.kind === 'YHZLGBZH') change(customersServedBy(leaver).map(({ id }) => id), { medicalAssistantId: undefined })
}

function overrule({ case: { therapyPenetrationId }, steps }: Request<'LFDTSP'>) {
  // The failed step is there, with its remark, because `decide` fills it in before it calls the
  // effect.
  const overruleRemark = steps.find(({ status }) => status === Status.failed)!.remark
  Object.assign(needTherapyPlan(therapyPenetrationId), { auditStatus: AuditStatus.rejected, overruleRemark })
}

/** The group may have been dissolved while the request waited. */
function inGroup(id: string, step: (group: ControlGroup) => void) {
  // A dissolved group makes the step a silent no-op; the request still counts as passed.
  const group = groupById(id)
  if (group) step(group)
}

/** What the last pass brings about. The other kinds change nothing that the stand-in keeps. */
export const whenPassed: Effects = {
  KHZC: request => addCustomer(request.case.customer),
  MDZY: request => change(request.case.customerIds, { salesmanId: request.case.toId }),
  TCKH: request => change(request.case.customerIds, { isOverallPlanning: true }),
  // The link is kept on the branch in both cases. If the main store applied, the bound store gets
  // its id; otherwise the applying store gets the id of the bound one.
  LSBD: ({ case: { applyId, bindId, isMainStoreApply } }) =>
    isMainStoreApply ? change([bindId], { headOfficeId: applyId }) : change([applyId], { headOfficeId: bindId }),
  SYBD: request => change([request.case.customerId], { wholesalerId: request.case.companyId }),
  XHBD: request => change(request.case.customerIds, { digestionManagerId: request.case.salesmanId }),
  XHJB: request => change(request.case.customerIds, { digestionManagerId: undefined }),
  YHZLBD: request => change(request.case.customerIds, { medicalAssistantId: request.case.salesmanId }),
  YHZLJB: request => change(request.case.customerIds, { medicalAssistantId: undefined }),

  KTZH: open('推广经理'),
  YHZLKTZH: open('医护助理'),
  GBZH: close,
  YHZLGBZH: close,
  YWYTK: request => move(request.applicantId, '下账-申请退款-本金', request.case.amount),
  YHZLZZ: request => (salesmanById(request.case.salesmanId)!.isRegular = true),

  LFDTSP: request => (needTherapyPlan(request.case.therapyPenetrationId).auditStatus = AuditStatus.approved),

  KTDJKX: request => grantRegion(request.case),
  JCDJKX: request => releaseRegion(request.case),
  CXZD: ({ case: { groupId, variety, customerIds } }) => inGroup(groupId, group => grant(group, variety.id, customerIds)),
  TCCY: ({ case: { groupId, customerId } }) => inGroup(groupId, group => removeMember(group, customerId)),
  // Puts a filtered copy in place of the list. If the group is already gone, the copy holds the
  // same groups.
  JSQZ: request => (controlGroups.current = controlGroups.current.filter(({ id }) => id !== request.case.groupId)),
}

/**
 * `JXSYH` has an entry only here: the discount is already in the order while the request waits, so
 * a pass has nothing to add and a refusal has to take it back.
 */
export const whenRejected: Effects = { GBZH: stay, YHZLGBZH: stay, JXSYH: request => withdrawDiscount(needOrder(request.case.orderId)), LFDTSP: overrule }
