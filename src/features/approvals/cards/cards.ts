/*
 * Turns an approval record into the card shown for it and decides what can be done from that card.
 * The kind picks a builder from one table, and the builder returns a title and labelled lines, to
 * which the kind is added as the default logo. The pass button follows a separate path: one check
 * says whether it is offered, and another function yields either a detour to the departments or a
 * finished request with its question. Nothing here sends anything or keeps state.
 */
import type { Line } from '@/core/values/segments'
import { filled } from '@/core/values/filled'
import { applicantOf } from '@/features/requests/frame/applicant'
import { decisionOf, needsDepartment, requestIdOf, wordingOf, type ApprovalKind } from '@/features/requests/kinds'
import { periodOf } from '@/features/requests/period'
import { AuditStatus, BY_CUSTOMER } from '@/features/requests/records'
import type { ApprovalRecord } from '../records'

export interface CardLine {
  label: string
  value?: Line | number
  look?: 'tag' | 'bad' | 'short' | 'shortBad'
}

export interface Card {
  /** Without one the card has no head. */
  title?: string
  /** A code of `logos`; the kind's own when absent. */
  logo?: string
  lines: CardLine[]
}

/**
 * The label stays even when the value is undefined, so a field that the row lacks still gives a
 * line with an empty value.
 */
export const line = (label: string, value: CardLine['value'], look?: CardLine['look']): CardLine => ({ label, value, look })
/**
 * Empty and missing parts drop out before joining, so a lone name gets no dangling separator:
 * joined('李', undefined) gives '李'.
 */
export const joined = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' | ')

/**
 * This and the next helper read the same createTime; only the label differs between kinds.
 */
const submitted = (row: ApprovalRecord) => line('提交时间:', row.createTime)
const applied = (row: ApprovalRecord) => line('申请时间:', row.createTime)
/**
 * The name is passed in because kinds keep it in different fields, name or salesmanName, while the
 * department comes from the row.
 */
const manager = (name: string | undefined, row: ApprovalRecord) => line('省区经理:', joined(name, row.departmentName))

/**
 * A customer who applied is shown by name and a fixed mark, as department and post are used only
 * for the other roles.
 */
const applicant = ({ createByRole, applyUserName, applyDepartmentName, applyPostName }: ApprovalRecord) =>
  line('申 请 人:', createByRole === BY_CUSTOMER ? filled`${applyUserName} （客户）` : filled`${applyUserName} | ${applyDepartmentName}（${applyPostName} ）`)

/**
 * The first call fixes the wording and the second takes the row, so one builder serves two kinds.
 * An empty `whose` gives the plain title 开通账号审批.
 */
const opening = (whose: string, label: string) => (row: ApprovalRecord): Card =>
  ({ title: `${whose}开通账号审批`, lines: [line(label, row.name), line('联系电话:', row.phone), submitted(row)] })
const closing = (whose: string) => (row: ApprovalRecord): Card => ({ title: `${whose}关闭账号审批`, lines: [manager(row.name, row), submitted(row)] })
const digestion = (row: ApprovalRecord): Card => ({ title: row.applyTypeName, lines: [manager(row.salesmanName, row), applied(row)] })

/**
 * The row's code, not the kind, settles the title, the logo and the middle lines. The manager
 * comes first and the time last whatever the code is.
 */
function groupChange(row: ApprovalRecord): Card {
  const { code = '', commodityName, specifications, groupName } = row
  const changes: Partial<Record<string, [string, ...CardLine[]]>> = {
    CXZD: ['品种专销/商品重新指定申请', line('申请品种:', specifications ? filled`${commodityName}(${specifications})` : commodityName), line('生产厂家:', row.manufacturersName)],
    JSQZ: ['品种专销/群解散申请', line('申请解散:', groupName)],
    TCCY: ['品种专销/踢出群成员申请', line('所在群名:', groupName), line('踢出成员:', row.ctmName)],
  }
  // The first element is the title and the rest are lines. A code outside the table falls back to
  // an empty array, which leaves the title undefined and only the shared lines.
  const [title, ...lines] = changes[code] ?? []
  return { title, logo: code, lines: [line('推广经理:', joined(row.salesmanName, row.fullName)), ...lines, applied(row)] }
}

const regionalLogos: Partial<Record<number, string>> = { 1: 'KTDJKX', 2: 'JCDJKX', 3: 'XZSPDJKX' }

/**
 * The full Record makes the compiler ask for a builder as soon as a kind is added.
 */
const cards: Record<ApprovalKind, (row: ApprovalRecord) => Card> = {
  KHZC: row => ({
    title: '新客户注册申请',
    lines: [
      line('业 务 员 :', row.salesManName), line('负责区域:', row.salesManArea), line('申请客户:', row.customerName), line('客户地址:', row.customerAddress),
      submitted(row),
    ],
  }),
  CGSQ: row => ({
    title: '采购授权申请', lines: [line('门店信息:', filled`${row.customerName}(${row.customerTypeText})`), line('授权平台:', row.divisionName), submitted(row)],
  }),
  MDZY: row => ({ title: '客户转移申请', lines: [manager(row.name, row), submitted(row)] }),
  // The line with the reason is added only when the row has a remark, so other cards show no empty
  // failure line.
  TCKH: row => ({
    title: '统筹客户审批',
    lines: [
      line('申请人:', applicantOf(row), 'short'), line('申请客户:', row.customerNames, 'short'), applied(row),
      ...(row.auditRemark ? [line('失败原因:', row.auditRemark, 'bad')] : []),
    ],
  }),
  LSBD: row => ({ title: '连锁门店绑定审批', lines: [applicant(row), line('申请门店:', row.applyCustomerName), line('绑定门店:', row.bindCustomerName), applied(row)] }),
  SYBD: row => ({ title: '商业绑定审批', lines: [applicant(row), line('商业公司:', row.commercialCompanyName), line('绑定门店:', row.bindingStoreName), applied(row)] }),
  PZKX: groupChange,
  // Action 2 gives the logo JCDJKX. A missing action becomes 0, which has no entry, and so ends at
  // KHZC like an unknown number.
  DJKX: row => ({ title: row.type, logo: regionalLogos[row.action ?? 0] ?? 'KHZC', lines: [line('申请人:', row.applicant), line('申请时间:', row.applicantTime)] }),

  XHBD: digestion,
  XHJB: digestion,
  KTZH: opening('', '业 务 员 :'),
  YHZLKTZH: opening('医护助理', '医护助理:'),
  GBZH: closing(''),
  YHZLGBZH: closing('医护助理'),
  YHZLBD: row => ({ title: '医护助理绑定申请', lines: [line('医护助理:', row.name), applied(row)] }),
  YHZLZZ: row => ({ title: '医护转正申请', lines: [line('医护助理:', row.name), applied(row)] }),
  YHZLJB: row => ({ title: '医护助理解绑申请', lines: [applied(row)] }),
  LFDTSP: row => ({
    title: '疗法打透计划-审批',
    lines: [
      line('疗法名称:', row.therapyConfigName, 'tag'), line('客户名称:', row.customerName), line('计划时间:', periodOf(row)),
      line('计划拜访天数:', row.taskDays), line('计划坐诊处方张数:', row.prescriptionCount), submitted(row), line('提交人:', row.auditName),
    ],
  }),
  JXSYH: row => ({
    title: '经销商优惠申请',
    lines: [line('业 务 员 :', joined(row.createByName, row.departmentFullName)), line('门店名称:', row.customerNames), line('申请订单:', row.orderNo), submitted(row)],
  }),
}

/**
 * The kind must come before the spread, so that a builder's own logo replaces it: a regional
 * request with action 1 ends with KTDJKX, while a store transfer keeps MDZY.
 */
export const cardOf = (kind: ApprovalKind, row: ApprovalRecord): Card => ({ logo: kind, ...cards[kind](row) })

/** Such a registration is decided on its own screen alone. */
export const looksFamiliar = (kind: ApprovalKind, { similarCustomerCount = 0 }: ApprovalRecord) => kind === 'KHZC' && similarCustomerCount > 0

/** So is a request for regional exclusive sales: its decision sends back figures that only that screen has. */
export const mayPassAtOnce = (kind: ApprovalKind, row: ApprovalRecord) =>
  Number(row.auditStatus) === AuditStatus.pending && kind !== 'DJKX' && (kind !== 'KHZC' || row.similarCustomerCount === 0)

/** What the card's button does: it leads to the departments, or sends a request, after a question where the kind has one. */
export function passFromCard(kind: ApprovalKind, row: ApprovalRecord) {
  // This comes before any request is built, because such a pass cannot be sent until a department
  // is chosen. An account opening at level 1 stops here, and at level 2 it goes on.
  if (needsDepartment(kind, row.currentLevel)) return 'department'
  // Variety exclusive sales are decided by the row's own id when it has one; otherwise the id is
  // the one that the kind prescribes.
  const id = kind === 'PZKX' && row.id ? String(row.id) : requestIdOf(kind, row)
  // The remark is left out for JXSYH, while the other kinds send it even though it is empty.
  const verdict = kind === 'JXSYH' ? { isPass: true } : { isPass: true, remark: '' }
  return { question: wordingOf(kind).question, request: decisionOf(kind, id, verdict, { therapyPenetrationId: row.therapyPenetrationId }) }
}

const OUT_OF_DATE = 10_002

/** A refusal that must be read, since the list is no longer true. */
export const isOutOfDate = (kind: ApprovalKind, code: number | string) => kind === 'PZKX' && Number(code) === OUT_OF_DATE
