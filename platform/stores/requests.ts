import type { PostName } from '../../src/core/session/roles'
import { longId, records } from '../records'
import { now } from '../times'
import type { Customer, NewCustomer } from './customers'
import type { Goods } from './goods'
import { salesmanById, salesmen, type Salesman } from './salesmen'

interface Opening {
  name: string
  phone: string
  /** Chosen by the first approver. */
  departmentId?: string
}

interface Closing {
  salesmanId: string
  /** A day: "2026-03-05". */
  closeOn: string
}

/** Customers for, or from, a digestion manager or a medical assistant. */
interface Binding {
  salesmanId: string
  customerIds: string[]
}

export interface Variety {
  id: string
  name: string
  specifications: string
  maker: string
}

export const varietyOf = ({ id, name, specifications, manufacturerName }: Goods): Variety => ({ id, name, specifications, maker: manufacturerName })

export interface Region {
  areas: { id: string; name: string }[]
  customerIds: string[]
  varieties: Variety[]
}

/** What a request of each kind is about. */
export interface Cases {
  /** The customer is in no store until the last pass. */
  KHZC: {
    customer: NewCustomer & Pick<Customer, 'area' | 'street'>
    position?: { longitude: number; latitude: number }
    similarIds?: string[]
    hasSeenSimilar?: boolean
  }
  CGSQ: { customerId: string }
  MDZBJRZXZ: { customerId: string; isHandled?: boolean }
  MDZY: { customerIds: string[]; fromId: string; toId: string }
  TCKH: { customerIds: string[] }
  LSBD: { applyId: string; bindId: string; isMainStoreApply: boolean; files: string[]; isByCustomer?: boolean }
  SYBD: { companyId: string; customerId: string }
  XHBD: Binding
  XHJB: Binding
  YHZLBD: Binding
  YHZLJB: Binding

  KTZH: Opening
  YHZLKTZH: Opening
  GBZH: Closing
  YHZLGBZH: Closing
  YHZLZZ: { salesmanId: string; visitCount: number; putOnRecordCount: number; totalPrescription: number; score: number }
  YWYTK: { amount: number }

  JXSYH: { orderId: string }
  LFDTSP: { therapyPenetrationId: string; customerId: string; therapy: string; startDate: string; endDate: string; taskDays: number; prescriptionCount: number }
  KTDJKX: Region
  JCDJKX: Region
  CXZD: { groupId: string; variety: Variety; holders: { customerId: string; controlDays: number; bufferPeriodDays: number }[]; customerIds: string[] }
  TCCY: { groupId: string; groupName: string; customerId: string }
  JSQZ: { groupId: string; groupName: string; customerIds: string[] }
}

export type Kind = keyof Cases

/** The `ProcessAuditType` of each kind. A purchase authorisation and a therapy plan are asked for by no number. */
export const kindNumbers: Partial<Record<Kind, number>> = {
  KTZH: 1, GBZH: 2, MDZY: 3, KHZC: 4, CXZD: 5, TCCY: 6, JSQZ: 7, LSBD: 9, XHBD: 10, XHJB: 11, KTDJKX: 12, JCDJKX: 13, YHZLKTZH: 16,
  YHZLGBZH: 17, YHZLZZ: 18, YHZLBD: 19, YHZLJB: 20, TCKH: 24, JXSYH: 25, MDZBJRZXZ: 28, YWYTK: 29, SYBD: 30,
}

export const Status = { pending: 1, passed: 2, failed: 3 } as const
export type Status = (typeof Status)[keyof typeof Status]

export interface Step {
  approverId: string
  status: Status
  remark: string
  time?: string
}

export type Request<K extends Kind = Kind> = {
  [Of in K]: {
    /** The `auditRecordId`. */
    id: string
    kind: Of
    /** For an account that is still to be opened, the superior whom the newcomer has named. */
    applicantId: string
    case: Cases[Of]
    reason: string
    createTime: string
    status: Status
    /** The approvers in their order. */
    steps: Step[]
  }
}[K]

/** The newest first. The seeds are filed by `platform/requests/seeds.ts`, since they name customers and orders. */
export const requests = records((): Request[] => [])
const filed = records(() => ({ count: 0 }))

/** Who decides, in turn, on a request of somebody in that post. */
const superiors: Partial<Record<string, PostName[]>> = {
  推广经理: ['片区经理', '省区经理'],
  省区经理: ['大区经理'],
  大区经理: ['职能部门'],
}

/** These kinds go to the back office, whoever asks. */
const backOffice: Partial<Record<Kind, PostName[]>> = { YWYTK: ['财务岗'], MDZBJRZXZ: ['职能部门'] }

export function fileRequest<K extends Kind>(kind: K, applicant: Salesman, about: Cases[K], reason = ''): Request<K> {
  const posts = backOffice[kind] ?? superiors[applicant.postName] ?? ['省区经理']
  // What a customer asks for himself, his salesman sees first.
  const approvers = [...('isByCustomer' in about && about.isByCustomer ? [applicant] : []), ...posts.map(holderOf)]
  const request = {
    id: longId(84, 1_000 + ++filed.current.count),
    kind,
    applicantId: applicant.id,
    case: about,
    reason,
    createTime: now(),
    status: Status.pending,
    steps: approvers.map(({ id }): Step => ({ approverId: id, status: Status.pending, remark: '' })),
  } as Request<K>
  requests.current.unshift(request as Request)
  return request
}

/** The demo account in that post. */
export const holderOf = (post: PostName) => salesmen.current.find(({ postName }) => postName === post)!

export const requestsOf = <K extends Kind>(...kinds: K[]) => requests.current.filter(({ kind }) => kinds.includes(kind as K)) as Request<K>[]

export const pendingOf = <K extends Kind>(...kinds: K[]) => requestsOf(...kinds).filter(({ status }) => status === Status.pending)

/** The step whose turn it is; none once the request is decided. */
export const turnOf = ({ status, steps }: Pick<Request, 'status' | 'steps'>) =>
  status === Status.pending ? steps.find(step => step.status === Status.pending) : undefined

/** What waits for his decision in the app. The back office has its own desk. */
export const awaiting = ({ id }: Salesman) => requests.current.filter(request => !backOffice[request.kind] && turnOf(request)?.approverId === id)

/** What he has passed or rejected, whatever became of it afterwards. */
export const decidedBy = ({ id }: Salesman) => requests.current.filter(({ steps }) => steps.some(step => step.approverId === id && step.time))

export const applicantOf = ({ applicantId }: Pick<Request, 'applicantId'>) => salesmanById(applicantId)!
