/*
 * Registers the screens that show requests and the lists belonging to them. The merged Screens
 * interface types what a caller passes, while each row names a component to load on demand and,
 * where needed, a function that turns those parameters into its props. The detail screens share
 * one such function; the older screens rename their capitalised parameters instead. No type ties a
 * row's props to the entry in Screens, so the two must be changed together.
 */
import { asFlag, asNumber } from '@/core/pages/params'
import { inBoth, type Params, type ScreenRow } from '@/core/pages/screens'
import type { OlderCustomer } from './older/records'
import type { ApprovalDetailParams, AuditCustomer } from './records'

/**
 * A name added here gets ApprovalDetailParams through Screens, but still needs its own entry in
 * rows. '/BusinessApplyRefund' is known by its path, so its row sets path and not name.
 */
export type DetailScreen =
  | 'ApprovalDetails' | 'AuthApprovalDetails' | 'BusinessBindDetail' | 'ChainStoreBindDetails' | 'CoordinateCustomersDetails'
  | 'DigestionManagerBindDetail' | 'DiscountApplicationDetail' | 'ExclusiveControlDetails' | 'ManagerJoinDetails'
  | 'MedicalAssistantBindDetail' | 'MedicalAssistantRegularDetail' | 'MedicalAssistantUnbindDetail' | 'NotJoiningDetail' | 'QuitCustomer'
  | 'SaleCtrApprovalDetails' | 'TherapyPenetrationDetail' | 'TranlateCustomer' | '/BusinessApplyRefund'

/**
 * This extends the core module's interface only while the file has a top-level import or export;
 * without one, TypeScript would read it as a declaration of a new module.
 */
declare module '@/core/pages/screens' {
  interface Screens extends Record<DetailScreen, ApprovalDetailParams> {
    SimilarCustomer: { customerAuditId: string }
    ControlCustomerList: { Id: string; data?: AuditCustomer[] | null; from?: 'XHBD' | 'YHZLBD' | 'YHZLJB' }
    CustomersAppliedList: { id: string }
    CtrCustomerList: { title: string; list?: AuditCustomer[] }

    BossApplyInfo: { Id: string; approvaled?: boolean }
    /**
     * The row passes these on as id, isPass and level and drops any other parameter.
     */
    AlertWindow: { Id: string; Dealstatus: boolean; Level: number }
    BossMoveList: { info?: OlderCustomer[] | null }
    /**
     * The Id sits one level down. The row unwraps it and takes a missing data as an empty object,
     * which leaves the id ''.
     */
    MyApplyInfo: { data: { Id: string } }
    MoveList: { item?: OlderCustomer[] | null }
    GoodsChangePassDetail: { Id: string }
    NewManagerApproval: { Id: string; type?: number }
  }
}

/**
 * The converted values follow the spread and so replace the raw ones, while orderId, currentBatch
 * and other parameters go through as they came. A missing id becomes '' and not the text
 * "undefined". An empty auditRemark gives way to remark, because || treats '' as absent too.
 */
const detailProps = (params: Params) => ({
  ...params,
  id: String(params.id ?? ''),
  approvaled: asFlag(params.approvaled),
  isApplication: asFlag(params.isApplication),
  auditStatus: asNumber(params.auditStatus),
  auditRemark: params.auditRemark || params.remark,
})

const inMain = (name: DetailScreen, load: ScreenRow['load']): ScreenRow => ({ name, load, props: detailProps })
/**
 * The fixed props are spread last, so a kind among the caller's parameters can't replace the one
 * set in the row. That matters where one component serves two screens, as with 'YHZLBD' and
 * 'YHZLJB'.
 */
const detailInBoth = (name: DetailScreen, load: ScreenRow['load'], fixed?: Params): ScreenRow =>
  ({ ...inBoth(name), keepAlive: true, load, props: params => ({ ...detailProps(params), ...fixed }) })

/**
 * Renames Id and passes the rest on: { Id: 5, from: 'XHBD' } becomes { id: '5', from: 'XHBD' }.
 * The rest comes last, so a lower-case id among the parameters would win over Id. Flags are not
 * converted here, as they are in detailProps.
 */
const byId = ({ Id, ...others }: Params) => ({ id: String(Id ?? ''), ...others })
const assistantBinding = () => import('./cases/MedicalAssistantBindDetail.vue')
/**
 * Serves both BossApplyInfo and MyApplyInfo. The latter sets approvaled and isApplication after
 * its spread, so its data can't undo them.
 */
const employeeRequest = () => import('./older/EmployeeRequest.vue')
/**
 * Serves two screens whose lists come as info and as item; both reach the component as customers.
 */
const movedCustomers = () => import('./older/MoveList.vue')

export const rows: ScreenRow[] = [
  detailInBoth('ApprovalDetails', () => import('./registration/RegistrationRequest.vue')),
  inMain('AuthApprovalDetails', () => import('./cases/AuthApprovalDetails.vue')),
  detailInBoth('BusinessBindDetail', () => import('./cases/BusinessBindDetail.vue')),
  detailInBoth('ChainStoreBindDetails', () => import('./cases/ChainStoreBindDetails.vue')),
  detailInBoth('CoordinateCustomersDetails', () => import('./cases/CoordinateCustomersDetails.vue')),
  detailInBoth('DigestionManagerBindDetail', () => import('./cases/DigestionManagerBindDetail.vue')),
  detailInBoth('DiscountApplicationDetail', () => import('./cases/DiscountApplicationDetail.vue')),
  detailInBoth('ExclusiveControlDetails', () => import('./cases/ExclusiveControlDetails.vue')),
  detailInBoth('ManagerJoinDetails', () => import('./cases/ManagerJoinDetails.vue')),
  detailInBoth('MedicalAssistantBindDetail', assistantBinding, { kind: 'YHZLBD' }),
  detailInBoth('MedicalAssistantUnbindDetail', assistantBinding, { kind: 'YHZLJB' }),
  detailInBoth('MedicalAssistantRegularDetail', () => import('./cases/MedicalAssistantRegularDetail.vue')),
  detailInBoth('NotJoiningDetail', () => import('./cases/NotJoiningDetail.vue')),
  detailInBoth('QuitCustomer', () => import('./cases/AccountClosing.vue')),
  inMain('SaleCtrApprovalDetails', () => import('./cases/SaleCtrApprovalDetails.vue')),
  inMain('TherapyPenetrationDetail', () => import('./cases/TherapyPenetrationDetail.vue')),
  detailInBoth('TranlateCustomer', () => import('./cases/CustomerTransfer.vue')),
  { path: '/BusinessApplyRefund', keepAlive: true, props: detailProps, load: () => import('./cases/BusinessApplyRefund.vue') },

  { name: 'SimilarCustomer', load: () => import('./registration/SimilarCustomer.vue') },
  { name: 'ControlCustomerList', props: byId, load: () => import('./customers/AuditCustomerList.vue') },
  { name: 'CustomersAppliedList', load: () => import('./customers/CustomersAppliedList.vue') },
  { name: 'CtrCustomerList', load: () => import('./customers/CtrCustomerList.vue') },

  { name: 'BossApplyInfo', props: byId, load: employeeRequest },
  { name: 'MyApplyInfo', props: ({ data }) => ({ ...byId((data ?? {}) as Params), approvaled: true, isApplication: true }), load: employeeRequest },
  { name: 'AlertWindow', props: ({ Id, Dealstatus, Level }) => ({ id: Id, isPass: Dealstatus, level: Level }), load: () => import('./older/OpinionPage.vue') },
  { name: 'BossMoveList', props: ({ info }) => ({ customers: info, none: '暂时没有推广经理～' }), load: movedCustomers },
  { name: 'MoveList', props: ({ item }) => ({ customers: item }), load: movedCustomers },
  { name: 'GoodsChangePassDetail', props: byId, load: () => import('./older/GoodsChangePassDetail.vue') },
  { name: 'NewManagerApproval', props: params => ({ ...byId(params), type: asNumber(params.type) }), load: () => import('./older/NewManagerApproval.vue') },
]
