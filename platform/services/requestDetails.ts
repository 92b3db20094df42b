/*
 * Answers what an approver or applicant sees on opening a request: its standing, the facts of its
 * case and its progress. Most routes are built by detail, which does the common part and asks a
 * callback for the fields of that kind; customerList does the same for paged customer rows. Routes
 * whose answer has another shape or another id build it themselves. Names, phones and similar
 * facts are looked up when asked, not taken from the request. Apart from marking the similar
 * customers as seen, the routes only read.
 */
import { needRequest, ownIdOf } from '../requests/deciding'
import {
  createdBy, customerRowsOf, DIVISION, groupChangeOf, levelOf, nameOf, opinionOf, personOf, progressOf, registrationOf, staff, standingOf, storeOf,
  therapyPlanOf,
} from '../requests/facts'
import { need, ok, paged, Refusal, type Handler, type Routes } from '../service'
import { addressOf, areaNameOf, customers, needCustomer, salesmanOfCustomer, typeNameOf, type Customer } from '../stores/customers'
import { refundBank } from '../stores/prepaid'
import { applicantOf, kindNumbers, requestsOf, type Kind, type Request } from '../stores/requests'
import { departmentNameOf, fullDepartmentOf, needSalesman, type Salesman } from '../stores/salesmen'

/** The case stands under its key, or is the answer itself where the key is empty. */
const detail = <K extends Kind>(kinds: K[], key: string, caseOf: (request: Request<K>, user: Salesman) => object): Handler =>
  ({ query, user }) => {
    const request = needRequest(need(query, 'auditRecordId').auditRecordId, ...kinds)
    // The case is spread after the standing, so where both have a field of the same name the case
    // wins.
    const info = { ...standingOf(request as Request), ...caseOf(request, user!) }
    // The progress list stays at the top level, beside the keyed object and not inside it.
    return ok({ ...(key ? { [key]: info } : info), processProgressList: progressOf(request as Request) })
  }

/**
 * Makes a handler that pages the customers of a request. The kinds listed must be ones that
 * customerRowsOf can read.
 */
const customerList = (...kinds: Kind[]): Handler =>
  ({ query }) => paged(customerRowsOf(needRequest(need(query, 'auditRecordId').auditRecordId, ...kinds)), query)

/** The stand-in keeps no sales: a figure follows from what it is about. */
const figure = (...ids: string[]) => ids.reduce((sum, id) => sum + Number(id.slice(-2)) * 7, 12)

/**
 * Works for a registration still under approval as well as for an existing customer, which may
 * have no licences at all.
 */
function licensed({ name, licences = [] }: Pick<Customer, 'name'> & Partial<Customer>) {
  // The values must equal the names that licencesIn gives in registration.ts. The keys are this
  // answer's own and differ in part: medicalInstitutionLicense here is medicalEstablishment there.
  const keys = { businessLicense: '营业执照', medicalInstitutionLicense: '医疗机构执业许可证', pharmaceuticalTrading: '药品经营许可证' }
  // Each paper gives two entries, a number and its pictures. A missing paper still gives '' and an
  // empty list, so the answer has the same fields for every customer.
  const papers = Object.entries(keys).flatMap(([key, paper]) => {
    const licence = licences.find(one => one.name === paper)
    return [[`${key}No`, licence?.no ?? ''], [`${key}ImageUrl`, licence?.pictures ?? []]]
  })
  return { customerName: name, ...Object.fromEntries(papers) }
}

/** The longest stretch that both texts have, if it is worth showing. */
function alike(one = '', other = '') {
  // Tries the longest stretches first, so the first hit is the longest. It stops at two
  // characters, since a single shared one says little. For '康宁大药房' and '安康大药房', lengths 5 and 4
  // find nothing and length 3 finds '大药房'.
  for (let length = one.length; length > 1; length--) {
    for (let at = 0; at + length <= one.length; at++) if (other.includes(one.slice(at, at + length))) return [one.slice(at, at + length)]
  }
  // Also reached when the first text is empty or has a single character, as the loop then never
  // runs.
  return []
}

export const routes: Routes = {
  // A dealer discount is asked here for its steps alone.
  'GET /query/person/processaudit/customeraudit-detail': detail(['KHZC', 'JXSYH'], 'customerAuditInfo', request => {
    // The info then holds the standing alone, with the progress list beside it.
    if (request.kind === 'JXSYH') return {}
    // Read from the customer and not from the applicant, because an approver may have moved the
    // customer to another salesman.
    const { name, phone } = needSalesman(request.case.customer.salesmanId)
    // The flag is absent until change-isview-similar-customers sets it, so a fresh registration
    // reads as not yet seen.
    const { position, hasSeenSimilar = false } = request.case
    return {
      ...registrationOf(request), ...position, customerAuditId: request.id, isViewSimilarCustomers: hasSeenSimilar, salesmanName: name,
      salesManPhone: phone, phone,
    }
  }),
  'GET /query/person/customerregisterinfo/audit-detail': ({ query }) => ok(licensed(needRequest(need(query, 'id').id, 'KHZC').case.customer)),
  'GET /query/person/customerregisterinfo/similarity-customer': ({ query }) => {
    // The ids were collected when the store was registered, but the customers are looked up now,
    // so the rows show their present data.
    const { customer, similarIds = [] } = needRequest(need(query, 'id').id, 'KHZC').case
    const rows = similarIds.map(needCustomer).map(similar => ({
      ...licensed(similar),
      isFirstAuthStatus: similar.isFirstAuthStatus,
      highLightKeyword: {
        customerNameHighLightList: alike(customer.name, similar.name),
        businessLicenseCodeHighLightList: alike(customer.businessLicenseNo, similar.businessLicenseNo),
      },
    }))
    return paged(rows, query)
  },
  'PUT /usecase/person/processaudit/change-isview-similar-customers': ({ body }) => {
    // Written into the request's own case, from which customeraudit-detail reads it back.
    needRequest(need(body, 'id').id, 'KHZC').case.hasSeenSimilar = true
    return ok()
  },

  'GET /query/person/processaudit/purchaser-audit-details': ({ query }) => {
    const { id } = need(query, 'id')
    // The id in the query is the request's own id, as in purchaser-audit, and has to be turned
    // into the record id first. In the progress list below, level 0 is the application itself and
    // the higher levels are approvals.
    const request = needRequest(requestsOf('CGSQ').find(one => ownIdOf(one) === id)?.id, 'CGSQ')
    const customer = needCustomer(request.case.customerId)
    return ok({
      ...standingOf(request), id, divisionName: DIVISION, contact: customer.contact, phone: customer.phone, customerName: customer.name,
      customerTypeStr: typeNameOf(customer), address: addressOf(customer), areaFullName: areaNameOf(customer), receivingAddress: customer.street,
      approvalList: progressOf(request).map(({ level, postName, auditName, auditStatus, remark, auditTime }) => (
        { processName: level ? `${postName}审批` : '发起申请', operatorName: auditName, status: auditStatus, remark, processTime: auditTime }
      )),
    })
  },

  'GET /query/person/processaudit/customertransfer-audit-detail': detail(['MDZY'], 'customerTransferAuditInfo', request => (
    { ...personOf(request.case.toId), remark: request.reason, customerCount: request.case.customerIds.length, customers: customerRowsOf(request) }
  )),
  'GET /query/person/processaudit/transfer-customer-list': customerList('MDZY', 'TCCY', 'JSQZ'),

  'GET /query/person/processaudit/overallplanningcustomer-audit-detail': detail(['TCKH'], 'overallPlanningCustomerAuditInfo', request => ({
    ...createdBy(request),
    remark: request.reason,
    overallPlanningCustomers: request.case.customerIds.map(storeOf).map(({ name, contact, phone, registeredAddress }) => (
      { customerName: name, contact, phone, address: registeredAddress }
    )),
  })),

  'GET /query/person/customer/chain': ({ query }) => {
    const request = needRequest(need(query, 'auditRecordId').auditRecordId, 'LSBD')
    const { applyId, bindId, isMainStoreApply, files, isByCustomer } = request.case
    // Renames the fields for this answer. The map makes new objects, so changing a step afterwards
    // leaves the progress entries alone.
    const steps = progressOf(request)
      .map(({ auditName, postName, remark, ...step }) => ({ ...step, name: auditName, auditPostName: postName, auditRemark: remark }))
    const { contact } = needCustomer(applyId)
    // When the customer applied for the binding himself, the first step must show his contact and
    // not the salesman. The first entry has to be the application for this to hit the right one.
    if (isByCustomer) Object.assign(steps[0]!, { name: contact, auditPostName: '客户' })
    // The order of the spreads matters: the customer's role 1 and contact name come after
    // createdBy and role 2, and so replace them.
    return ok({
      ...standingOf(request), ...createdBy(request), createByRole: 2, ...(isByCustomer && { createByRole: 1, createByName: contact }), isMainStoreApply,
      applyStoreInfo: storeOf(applyId), bindingStoreInfo: storeOf(bindId), bindingFiles: files.map(fileUrl => ({ fileUrl })), processList: steps,
    })
  },
  'GET /query/person/processaudit/commercial-binding-audit-detail': detail(['SYBD'], 'commercialBindingAuditInfo', request => (
    { ...createdBy(request), commercialCompanyInfo: storeOf(request.case.companyId), bindingStoreInfo: storeOf(request.case.customerId) }
  )),

  'GET /query/person/processaudit/bind-digestion-audit-detail': detail(['XHBD', 'XHJB'], 'digestionManagerAuditInfo', request => {
    // Two people appear here: the one in the case is shown as the digestion manager, while the
    // applicant is the salesman.
    const { name, phone, departmentName } = personOf(request.case.salesmanId)
    return {
      applyType: request.kind === 'XHBD' ? 1 : 2, salesmanName: applicantOf(request).name, digestionName: name, phone, departmentFullName: departmentName,
      bindCount: request.case.customerIds.length, reason: request.reason,
    }
  }),
  'GET /query/person/digestionmanager/bind-customer-list': customerList('XHBD', 'XHJB'),

  'GET /query/person/processaudit/medical-assistant-bind-audit-detail': detail(['YHZLBD', 'YHZLJB'], '', request => ({
    ...personOf(request.case.salesmanId), remark: opinionOf(request), applyRemark: request.reason, submitPostName: applicantOf(request).name,
    customers: customerRowsOf(request),
  })),
  'GET /query/person/processaudit/medical-assistant-bind-audit-customer-detail': customerList('YHZLBD', 'YHZLJB'),

  'GET /query/person/processaudit/notcontrol-customer-audit-detail': detail(['MDZBJRZXZ'], 'notControlCustomerAuditInfo', request => {
    const { customerId, isHandled = false } = request.case
    // The people and the store are resolved once here, and the answer below only renames their
    // fields.
    const [applicant, store] = [applicantOf(request), storeOf(customerId)]
    return {
      salesmanName: applicant.name, salesManArea: departmentNameOf(applicant), postName: applicant.postName, remark: request.reason,
      isHandle: isHandled, customerId,
      customerName: store.name, customerTypeText: store.customerTypeName, customerAddress: store.registeredAddress, contactName: store.contact,
      contactPhone: store.phone,
    }
  }),

  'GET /query/person/processaudit/entry-audit-detail': detail(['KTZH', 'YHZLKTZH'], 'salesManAuditInfo', (request, user) => {
    // Only someone who is an approver in one of the steps may see these personal details, whatever
    // the level the request has reached. The applicant is refused too, unless he is also an
    // approver.
    if (!request.steps.some(({ approverId }) => approverId === user.id)) throw new Refusal('无权查看该申请')
    const { name, phone } = request.case
    // The applicant is shown as the new person's superior, and his department as the parent one.
    const superior = applicantOf(request)
    return {
      codeType: kindNumbers[request.kind], currentLevel: levelOf(request), divisionName: DIVISION, parentDepartName: departmentNameOf(superior),
      parentName: superior.name,
      name, phone, idCardFace: '/papers/idFace.svg', idCardNationalEmblem: '/papers/idEmblem.svg', idCard: `33010619950817${phone.slice(-4)}`,
      bankCardImg: '/papers/bankCard.svg', bankNum: `622202120200001${phone.slice(-4)}`, bankReservePhone: phone, ...refundBank,
    }
  }),
  'GET /query/person/processaudit/dimission-audit-detail': detail(['GBZH', 'YHZLGBZH'], 'dimissionAuditInfo', request => ({
    ...personOf(request.case.salesmanId), applyName: applicantOf(request).name, codeType: kindNumbers[request.kind], remark: request.reason,
    dimissionTime: request.case.closeOn,
  })),
  'GET /query/person/medicalassistant/details': detail(['YHZLZZ'], 'mainInfo', request => {
    // Takes the id out so that the rest of the case can be spread into the answer as it stands.
    const { salesmanId, ...figures } = request.case
    const { name, phone, departmentName } = personOf(salesmanId)
    // Only the first customer bound to this assistant is named; with none bound the name is empty.
    const customerName = customers.current.find(({ medicalAssistantId }) => medicalAssistantId === salesmanId)?.name ?? ''
    return {
      ...figures, applyTime: request.createTime, auditRemarks: opinionOf(request), salesmanName: name, phone, departmentName, customerName,
      inTime: staff(salesmanId).inTime,
    }
  }),
  'GET /query/balance/salesman-account-refund/detail': ({ query, user }) => {
    const request = needRequest(need(query, 'id').id, 'YWYTK')
    // Needed because the answer carries the user's own bank number and name, which are right only
    // if he is the applicant.
    if (request.applicantId !== user!.id) throw new Refusal('无权查看该申请')
    // The request must have at least one step. Its time stays unset until that step is decided,
    // and the approver's fields are left out of the answer until then.
    const { approverId, time } = request.steps[0]!
    return ok({
      ...standingOf(request), ...refundBank, applyAmount: request.case.amount, refundReason: request.reason, bankNum: user!.bankNum, salesmanName: user!.name,
      postName: user!.postName, ...(time && { auditName: staff(approverId).name, auditBy: staff(approverId).post, auditTime: time }),
    })
  },

  'GET /query/expandbusiness/therapy-penetration/audit-detail': ({ query }) => {
    const request = needRequest(need(query, 'auditRecordId', 'toBeAudit').auditRecordId, 'LFDTSP')
    return ok({
      therapyPenetrationDetail: { ...standingOf(request), ...therapyPlanOf(request), remark: opinionOf(request) }, penetrationAuditRecords: progressOf(request),
    })
  },

  'GET /query/person/processaudit/exclusiveregionalsalescontrols-audit-detail': detail([
    'KTDJKX', 'JCDJKX',
  ], 'exclusiveRegionalSalesControlsAuditDetailInfo', request => {
    const { areas, customerIds, varieties } = request.case
    // The same customers are listed under each variety, so two varieties and three customers give
    // six store entries.
    const goods = varieties.map(({ id, name, specifications }) => ({
      commodityId: id, name, specifications, storeList: customerIds.map(store => ({ id: store, name: nameOf(store), lastMonthBuyNum: figure(store) })),
    }))
    // The figures follow from the commodity id and so are the same on every call: an id ending in
    // '05' gives 12 + 5 × 7 = 47, and 141 for last month's sales.
    const withSales = goods.map(one => ({
      ...one, lastMonthCustomerNum: 9, lastMonthSalesNum: figure(one.commodityId) * 3, storeNum: 2, salesNum: figure(one.commodityId),
    }))
    // The kind decides both the number and the name of the list: an application has type 1 and
    // applyList with sales figures, a release has type 2 and relieveList without them.
    return {
      ...createdBy(request), controlReason: request.reason, controlAreaNameList: areas.map(({ name }) => name), controlCustomerList: customerIds.map(nameOf),
      ...(request.kind === 'KTDJKX' ? { auditType: 1, applyList: withSales } : { auditType: 2, relieveList: goods }),
    }
  }),
  'GET /query/person/processaudit/control-audit-detail': detail(['CXZD', 'TCCY', 'JSQZ'], '', request => ({
    ...groupChangeOf(request),
    reason: request.reason,
    oldCustommerList: request.kind === 'CXZD'
      ? request.case.holders.map(({ customerId, ...days }) => ({ id: customerId, customerName: nameOf(customerId), ...days }))
      : null,
    newCustommerList: request.kind === 'TCCY' ? null : request.case.customerIds.map(needCustomer).map(customer => {
      // Looked up for each customer, since those in one request may belong to different salesmen.
      const salesman = salesmanOfCustomer(customer)
      return {
        customerName: customer.name, isEnable: customer.isEnable, salesmanName: salesman.name, phone: salesman.phone, fullName: fullDepartmentOf(salesman),
      }
    }),
  })),
}
