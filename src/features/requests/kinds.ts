import type { Question } from '@/core/feedback/dialog'
import type { Endpoint } from '@/core/requests/endpoints'
import { requestEndpoints as endpoints, type DecisionBody } from './endpoints'
import type { ApprovalDetailParams, RegionalRequest } from './records'
import { salesCopiesOf } from './salesCopies'
import type { DetailScreen } from './screens'

/** The server's numbers for the kinds of request. A code is the initials of its Chinese words. */
export const ProcessAuditType = {
  KTZH: 1, // 开通账号: open a salesman's account
  GBZH: 2, // 关闭账号: close one
  MDZY: 3, // 门店转移: transfer customers to another salesman
  KHZC: 4, // 客户注册: register a customer
  CXZD: 5, // 重新指定: give a variety of a control group to other customers
  TCCY: 6, // 踢出成员: remove a member from a control group
  JSQZ: 7, // 解散群组: dissolve a control group
  ZJHD: 8, // the server's alone: no screen files or shows one
  LSBD: 9, // 连锁绑定: bind a store to a chain
  XHBD: 10, // 消化绑定: bind customers to a digestion manager
  XHJB: 11, // 消化解绑: unbind them
  KTDJKX: 12, // 开通独家控销: open an exclusive sale in a region
  JCDJKX: 13, // 解除独家控销: end one
  XZSPDJKX: 14, // 新增商品独家控销: add goods to one
  XZKHDJKX: 15, // 新增客户独家控销: add customers to one
  YHZLKTZH: 16, // 医护助理开通账号: open a medical assistant's account
  YHZLGBZH: 17, // 医护助理关闭账号: close one
  YHZLZZ: 18, // 医护助理转正: end an assistant's probation
  YHZLBD: 19, // 医护助理绑定: bind customers to an assistant
  YHZLJB: 20, // 医护助理解绑: unbind them
  TCKH: 24, // 统筹客户: make stores overall-planning customers
  JXSYH: 25, // 经销商优惠: a dealer's discount on an order
  MDZBJRZXZ: 28, // 门店暂不加入专销组: a new store joins no control group for now
  YWYTK: 29, // 业务员退款: pay a salesman's prepaid money back
  SYBD: 30, // 商业绑定: bind a store to a commercial company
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
  /** Said if the server gives no reason. */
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
  /** The department in which a newcomer's account is to be opened. */
  placeIn?: string
  therapyPenetrationId?: string
}

interface Kind {
  screen: DetailScreen
  decision: Endpoint<DecisionBody>
  /** Makes the body, if it has more than the `auditRecordId` and the verdict. */
  body?: (id: string, verdict: Verdict, subject: Subject) => DecisionBody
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
  // 采购授权: authorise a store's purchaser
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
  // 品种控销: CXZD, TCCY and JSQZ, in one list
  PZKX: { screen: 'SaleCtrApprovalDetails', decision: endpoints.CONTROL_COMMODITY_AUDIT, passesWithoutRemark: true },
  XHBD: digestion,
  XHJB: digestion,
  LSBD: { screen: 'ChainStoreBindDetails', decision: endpoints.CUSTOMER_CHAIN, wording: formal },
  SYBD: { screen: 'BusinessBindDetail', decision: endpoints.PERSON_CUSTOMER_BINDING, wording: formal },
  // 独家控销: the four codes that end so, in one list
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
  // 疗法打透审批: a therapy plan for a clinic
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
export function decisionOf(kind: ApprovalKind, id: string, verdict: Verdict, subject: Subject = {}): [Endpoint<DecisionBody>, DecisionBody] {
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
