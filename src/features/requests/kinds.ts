import type { Question } from '@/core/feedback/dialog'
import type { Endpoint } from '@/core/requests/endpoints'
import { requestEndpoints as endpoints } from './endpoints'
import type { ApprovalDetailParams, RegionalRequest } from './records'
import { salesCopiesOf } from './salesCopies'
import type { DetailScreen } from './screens'

/** The server's numbers for the kinds of request. */
export const ProcessAuditType = {
  KTZH: 1, GBZH: 2, MDZY: 3, KHZC: 4, CXZD: 5, TCCY: 6, JSQZ: 7, ZJHD: 8, LSBD: 9, XHBD: 10, XHJB: 11, KTDJKX: 12, JCDJKX: 13,
  XZSPDJKX: 14, XZKHDJKX: 15, YHZLKTZH: 16, YHZLGBZH: 17, YHZLZZ: 18, YHZLBD: 19, YHZLJB: 20, TCKH: 24, JXSYH: 25, MDZBJRZXZ: 28,
  YWYTK: 29, SYBD: 30,
} as const

/** What is said around a decision. */
export interface Wording {
  reject: string
  pass: string
  /** Asked before a pass. */
  question?: Question
  /** Stands in the opinion dialog, in place of its title. */
  warning?: string
  placeholder?: string
  /** Said of a rejection without an opinion; where there is none, that will do. */
  missing?: string
  /** "取消" leaves the opinion for the next time. */
  keepsWords?: boolean
  passed?: string
  rejected?: string
  /** Where the server gives no reason. */
  failure: string
}

export const usualWording: Wording = { reject: '驳回', pass: '通过', missing: '请填写驳回意见', failure: '审核失败' }
const formal = { reject: '不通过', pass: '通过审批', missing: '请输入审批意见' }
const told = { passed: '审核成功', rejected: '审核成功' }
const notApproved = { failure: '审批失败' }

export interface Verdict {
  isPass: boolean
  remark?: string
}

/** What some decisions send back of their case, be it the whole record or its row in a list. */
export interface Subject extends Partial<RegionalRequest> {
  /** Whom a registered customer is to go to, and why. */
  SaleManId?: string
  changeMessage?: string
  /** Where a newcomer's account is to be opened. */
  placeIn?: string
  therapyPenetrationId?: string
}

interface Kind {
  screen: DetailScreen
  decision: Endpoint<object>
  /** Where it is more than the `auditRecordId` and the verdict. */
  body?: (id: string, verdict: Verdict, subject: Subject) => object
  /** A pass on its screen has no `remark` at all. */
  passesWithoutRemark?: true
  wording?: Partial<Wording>
}

const opening: Kind = {
  screen: 'ManagerJoinDetails',
  decision: endpoints.OPEN_ACCOUNT_AUDIT,
  body: (auditRecordId, verdict, { placeIn }) => ({ auditRecordId, ...verdict, ...(placeIn && { departmentId: placeIn }) }),
  wording: { ...formal, passed: told.passed },
}
const closing: Kind = { screen: 'QuitCustomer', decision: endpoints.CLOSE_ACCOUNT_AUDIT, passesWithoutRemark: true, wording: { ...told, ...notApproved } }
const digestion: Kind = {
  screen: 'DigestionManagerBindDetail',
  decision: endpoints.BIND_DIGESTION_AUDIT,
  wording: { ...notApproved, question: { message: '您确定要审批通过吗？' } },
}

/** The requests that are decided in the app. */
const kinds = {
  KHZC: {
    screen: 'ApprovalDetails',
    decision: endpoints.REGISTER_CUSTOMER_AUDIT_DETAIL,
    body: (auditRecordId, verdict, { SaleManId, changeMessage }) => ({
      auditRecordId, moveToSalesManId: SaleManId ?? '', moveRemark: changeMessage ?? '', ...verdict,
    }),
    wording: { warning: '不通过审批，该客户将注册失败，请确认是否继续？', missing: undefined, keepsWords: true },
  },
  CGSQ: {
    screen: 'AuthApprovalDetails',
    decision: endpoints.PURCHASER_AUDIT,
    body: (id, { isPass, remark }) => ({ id, remark, isPassed: isPass }),
    wording: notApproved,
  },
  KTZH: opening,
  YHZLKTZH: opening,
  GBZH: closing,
  YHZLGBZH: closing,
  MDZY: { screen: 'TranlateCustomer', decision: endpoints.PROCESS_CUSTOMER_TRANSFER_AUDIT_DETAIL },
  PZKX: { screen: 'SaleCtrApprovalDetails', decision: endpoints.CONTROL_COMMODITY_AUDIT, passesWithoutRemark: true },
  XHBD: digestion,
  XHJB: digestion,
  LSBD: { screen: 'ChainStoreBindDetails', decision: endpoints.CUSTOMER_CHAIN, wording: formal },
  SYBD: { screen: 'BusinessBindDetail', decision: endpoints.PERSON_CUSTOMER_BINDING, wording: formal },
  DJKX: {
    screen: 'ExclusiveControlDetails',
    decision: endpoints.USECASE_EXCLUSIVEREGIONAL_AUDIT_DETAIL,
    body: (auditRecordId, verdict, subject) => ({ ...salesCopiesOf(subject), auditRecordId, ...verdict }),
    wording: formal,
  },
  YHZLZZ: {
    screen: 'MedicalAssistantRegularDetail', decision: endpoints.ASSISTANT_BECOME_AUDIT, passesWithoutRemark: true, wording: { ...told, ...notApproved },
  },
  YHZLBD: { screen: 'MedicalAssistantBindDetail', decision: endpoints.MEDICAL_ASSISTANT_BIND_AUDIT, wording: told },
  YHZLJB: { screen: 'MedicalAssistantUnbindDetail', decision: endpoints.MEDICAL_ASSISTANT_UNBIND_AUDIT, wording: told },
  LFDTSP: {
    screen: 'TherapyPenetrationDetail',
    decision: endpoints.THERAPY_AUDIT,
    body: (auditRecordId, verdict, { therapyPenetrationId }) => ({ auditRecordId, therapyPenetrationId, ...verdict }),
    passesWithoutRemark: true,
    wording: { ...told, ...notApproved },
  },
  TCKH: {
    screen: 'CoordinateCustomersDetails',
    decision: endpoints.OVERALLPLANNING_CUSTOMER_AUDIT,
    wording: { placeholder: '请输入审批意见', missing: '请填写审批意见', passed: '审批已通过', rejected: '审批已驳回' },
  },
  JXSYH: { screen: 'DiscountApplicationDetail', decision: endpoints.DEALERS_OFFER_AUDIT, wording: { missing: '请填写驳回原因', keepsWords: true } },
} satisfies Record<string, Kind>

export type ApprovalKind = keyof typeof kinds

/** The back office decides on these; the applicant alone sees them here. */
const applicantsScreens = { MDZBJRZXZ: 'NotJoiningDetail', YWYTK: '/BusinessApplyRefund' } as const

export type RequestKind = ApprovalKind | keyof typeof applicantsScreens

export const isApprovalKind = (code: string): code is ApprovalKind => Object.keys(kinds).includes(code)

const kindOf = (code: ApprovalKind): Kind => kinds[code]

export const wordingOf = (kind: ApprovalKind): Wording => ({ ...usualWording, ...kindOf(kind).wording })

/** A pass as the kind's screen sends it. What was typed for a rejection never goes with it. */
export const passOf = (kind: ApprovalKind): Verdict => (kindOf(kind).passesWithoutRemark ? { isPass: true } : { isPass: true, remark: '' })

/** What to ask the server. The id is the one that opens the request. */
export function decisionOf(kind: ApprovalKind, id: string, verdict: Verdict, subject: Subject = {}): [Endpoint<object>, object] {
  const { decision, body } = kindOf(kind)
  return [decision, body?.(id, verdict, subject) ?? { auditRecordId: id, ...verdict }]
}

/** The first approver of an account opening places the newcomer in a department, and that screen sends the pass. */
export const needsDepartment = (kind: ApprovalKind, currentLevel: unknown) => kindOf(kind) === opening && currentLevel === 1

/** What a list knows of a request. */
export interface RequestRow {
  id?: string | number
  auditRecordId?: string | number
  orderId?: string
  auditStatus?: number | string
  auditRemark?: string
}

/** The id by which a request is opened, decided and announced. */
export const requestIdOf = (kind: RequestKind, { id, auditRecordId }: RequestRow) => String((kind === 'CGSQ' ? id : auditRecordId || id) ?? '')

export const screenOf = (kind: RequestKind) => (isApprovalKind(kind) ? kindOf(kind).screen : applicantsScreens[kind])

/** The screen of a row, and of the row no more than that screen reads: in the sub-app, params stand in the address. */
export function detailOf(kind: RequestKind, row: RequestRow, how: Pick<ApprovalDetailParams, 'approvaled' | 'isApplication'>) {
  const screen = screenOf(kind)
  const params: ApprovalDetailParams = { id: requestIdOf(kind, row), ...how }
  if (screen === opening.screen) params.currentBatch = kind
  if (kind === 'JXSYH') Object.assign(params, { orderId: row.orderId, auditStatus: Number(row.auditStatus), auditRemark: row.auditRemark })
  return { screen, params }
}
