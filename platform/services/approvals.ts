/*
 * Serves both sides of the approval process: an approver's lists, counts and batch decisions, and
 * an applicant's own requests. The table `lists` drives the approver's side, giving the names for
 * the statistics, the paths for the routes and the kinds for the filter. Reads go from `awaiting`
 * or `decidedBy` through `inList` and `narrowed` to a page of rows. A batch uses the same filters,
 * then hands each request to `decide`.
 */
import { isYes } from '../fields'
import { decide, needRequest, needTurn } from '../requests/deciding'
import { applicationRowOf, approvalRowOf } from '../requests/rows'
import { need, ok, paged, Refusal, type Fields, type Handler, type Routes } from '../service'
import { applicantOf, awaiting, decidedBy, kindNumbers, requests, Status, type Kind, type Request } from '../stores/requests'
import { salesmanById, type Salesman } from '../stores/salesmen'

const PROCESS = '/query/person/processaudit'

/** An approver's lists in the order of his picker: name and path, and the kinds in it where they are not the code's own. */
const lists: Record<string, [name: string, path: string, kinds?: Kind[]]> = {
  KHZC: ['客户注册审批', `${PROCESS}/my-customerregistration`],
  CGSQ: ['采购授权审批', `${PROCESS}/my-procurementauthorization`],
  KTZH: ['开通账号审批', `${PROCESS}/my-openaccount-list`],
  GBZH: ['关闭账号审批', `${PROCESS}/my-closeaccount`],
  MDZY: ['客户转移审批', `${PROCESS}/my-storetransfer`],
  PZKX: ['品种专销审批', `${PROCESS}/control-audit-list`, ['CXZD', 'TCCY', 'JSQZ']],
  XHBD: ['消化经理绑定客户审批', `${PROCESS}/bind-digestion-audit-list`],
  XHJB: ['消化经理解绑客户审批', `${PROCESS}/bind-digestion-audit-list`],
  LSBD: ['连锁门店绑定审批', '/query/person/customer/chain/audit-list'],
  DJKX: ['区域专销审批', `${PROCESS}/exclusiveregionalsalescontrols-audit-list`, ['KTDJKX', 'JCDJKX']],
  YHZLKTZH: ['医护助理开通账号', `${PROCESS}/my-openaccount-list`],
  YHZLGBZH: ['医护助理关闭账号', `${PROCESS}/my-closeaccount`],
  YHZLZZ: ['医护转正申请', `${PROCESS}/my-openaccount-list`],
  YHZLBD: ['医护助理绑定客户', `${PROCESS}/medical-assistant-bind-audit-info`],
  YHZLJB: ['医护助理解绑客户', `${PROCESS}/medical-assistant-bind-audit-info`],
  LFDTSP: ['疗法打透审批', '/query/expandbusiness/therapy-penetration/audit-infos'],
  TCKH: ['统筹客户审批', `${PROCESS}/my-overallplanningcustomer-list`],
  JXSYH: ['经销商优惠审批', `${PROCESS}/my-audit-list`],
  SYBD: ['商业绑定申请', `${PROCESS}/commercial-binding-audit-list`],
}

/**
 * A code without kinds of its own stands for itself: PZKX finds CXZD, TCCY and JSQZ, while KHZC
 * finds KHZC.
 */
const inList = (code: string, some: Request[]) => some.filter(({ kind }) => (lists[code]?.[2] ?? [code]).includes(kind))

/** A name is looked for in the applicant's, and in that of the person whom the request is about. */
function narrowed(some: Request[], { salesManName, startDate, endDate }: Fields) {
  return some.filter(request => {
    // The cases differ by kind, so either field may be absent; it then simply matches no name.
    const about = request.case as { name?: string; salesmanId?: string }
    const names = [applicantOf(request).name, about.name, salesmanById(about.salesmanId)?.name]
    const day = request.createTime.slice(0, 10)
    // An absent filter lets all through: an empty name is part of the applicant's, and an absent
    // date falls back to the request's own day. Days are compared as text, so both bounds must be
    // written like the first ten characters of `createTime`.
    return names.some(name => name?.includes(String(salesManName ?? ''))) && day >= String(startDate || day) && day <= String(endDate || day)
  })
}

const list = (path: string): Handler => ({ query, user }) => {
  const { code, queryType } = need(query, 'code', 'queryType', 'pageIndex', 'pageSize')
  // Several codes share a path, as KTZH and YHZLZZ do, so the code picks the list and must belong
  // to the path that was called.
  if (lists[code]?.[1] !== path) throw new Refusal('审批类型不正确')
  // "1" asks for what waits for this user; other values give what he has decided.
  const found = narrowed(inList(code, queryType === '1' ? awaiting(user!) : decidedBy(user!)), query)
  // Narrows a list of several kinds to one. An absent value becomes NaN, which counts as no
  // filter, as 0 does.
  const number = Number(query.ProcessAuditType)
  return paged(found.filter(({ kind }) => !number || kindNumbers[kind] === number).map(approvalRowOf), query)
}

const hasSimilar = (request: Request) => request.kind === 'KHZC' && !!request.case.similarIds?.length

/** All or none are passed. With `isAll` they are all that wait under the filter, but for those that must be looked at. */
const batch = (codes: string[], filterOf = (body: Fields) => body.query as Fields): Handler => ({ body, user }) => {
  const { isAll } = need(body, 'auditRecordIds', 'isPass', 'isAll')
  const filter = filterOf(body as Fields)
  const { processAuditType: code } = need(filter, 'processAuditType')
  // Each route takes its own codes only, so a batch can't reach another kind through it.
  if (!codes.includes(code)) throw new Refusal('审批类型不正确')
  // With `isAll` the sent ids are ignored. Registrations with similar customers are left out
  // there, but one named by its id is still taken.
  const chosen = isYes(isAll)
    ? narrowed(inList(code, awaiting(user!)), filter).filter(request => !hasSimilar(request))
    : (body as { auditRecordIds: string[] }).auditRecordIds.map(id => needRequest(id, code as Kind))
  // Two passes on purpose: all turns are checked before the first decision, so one that throws
  // leaves the whole batch undecided.
  chosen.forEach(request => needTurn(request, user!))
  chosen.forEach(request => decide(request, user!, true))
  return ok(true)
}

function applicationsOf(user: Salesman, body: unknown) {
  need(body, 'code')
  // `code` must be an array; its entries may be numbers or numeric strings. A kind without a
  // number counts as 0 and is found only when 0 is asked for. An empty array finds nothing.
  const numbers = (body as { code: unknown[] }).code.map(Number)
  return requests.current.filter(({ applicantId, kind }) => applicantId === user.id && numbers.includes(kindNumbers[kind] ?? 0))
}

export const routes: Routes = {
  'GET /query/person/salesman/approval-statistics': ({ user }) => {
    // Whoever is named in a step, decided or not, gets the full table, with lists at 0 too; others
    // get an empty one.
    const approves = requests.current.some(({ steps }) => steps.some(({ approverId }) => approverId === user!.id))
    return ok(approves ? Object.entries(lists).map(([code, [name]]) => ({ code, name, count: inList(code, awaiting(user!)).length })) : [])
  },
  ...Object.fromEntries(Object.values(lists).map(([, path]) => [`GET ${path}`, list(path)])),

  [`GET ${PROCESS}/my-customerregistration-count`]: ({ query, user }) => {
    need(query, 'queryType')
    // Leaves out the same requests as a batch with `isAll`, so the count agrees with what an
    // unfiltered batch would pass.
    return ok(inList('KHZC', awaiting(user!)).filter(request => !hasSimilar(request)).length)
  },
  'POST /usecase/person/processaudit/registration-customers-batch-audit': batch(['KHZC']),
  'POST /usecase/person/processaudit/purchaser-batch-audit': batch(['CGSQ']),
  'POST /usecase/person/processaudit/close-account-batch-audit': batch(['GBZH', 'YHZLGBZH']),
  'POST /usecase/person/processaudit/customer-transfer-batch-audit': batch(['MDZY']),
  'POST /usecase/person/processaudit/batch-audit': batch(['YHZLZZ', 'YHZLBD', 'YHZLJB'], body => need(body, 'enumProcessAuditType') && body),

  'POST /query/person/salesman/my-apply-info-statistics': ({ body, user }) =>
    ok(Object.values(Status).map(auditStatus => ({
      auditStatus, totalCount: applicationsOf(user!, body).filter(({ status }) => status === auditStatus).length,
    }))),
  'POST /query/person/salesman/my-apply-infos': ({ body, user }) => {
    // `need` returns strings, hence the `Number` below; what remains in `page` is the index and
    // the size.
    const { auditStatus, ...page } = need(body, 'auditStatus', 'pageIndex', 'pageSize')
    return paged(applicationsOf(user!, body).filter(({ status }) => status === Number(auditStatus)).map(applicationRowOf), page)
  },
}
