/*
 * Registers the sittings screens in two halves that have to agree: the module declaration types
 * the parameters behind a screen name, and `rows` ties the same name to a component that is
 * imported when its `load` is called. Where a row has `props`, that function turns the parameters
 * of the opening call into the props of the component. A new screen needs an entry in both halves.
 */
import { asNumber } from '@/core/pages/params'
import type { ScreenRow } from '@/core/pages/screens'
import type { PlanCustomer } from './plans/records'
import type { ListedVerification } from './storeCheck/records'
import type { TherapyPlan } from './therapy/records'

/**
 * The imports above make this a module, so the block merges with the interfaces of
 * '@/core/pages/screens' instead of replacing them.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    MyVisit: NoParams
    /** `id` is the salesman's own task. A new plan names the task as it was offered too, an edited one itself. */
    CreateTask: { id: string; taskId?: string; medicalizeId?: string }
    CreateVisit: { medicalizeId?: string; customerInfo?: PlanCustomer }
    SelectCustomer: { taskId?: string }
    TaskDetail: { id: string }
    VisitDetail: { medicalizeId: string }
    /** `time` is the day, as "03月05日". */
    DigestiveReportPage: { planId: string; customerId: string; time: string }

    TherapyPunchThoughList: NoParams
    TherapyPunchThoughEdit: { info?: TherapyPlan }
    TherapyPunchThoughDetail: { id: string }
    StoreCheck: NoParams
    StoreCheckDetail: { detail: ListedVerification; tab_active: number }
  }
  // `SelectCustomer` is in both interfaces: its parameters stand above, and here it is paired with
  // a `PlanCustomer`.
  interface Pickers {
    SelectCustomer: PlanCustomer
  }
}

/**
 * Shared by `CreateTask` and `CreateVisit`, so a change to this component reaches both screens.
 */
const editor = () => import('./sitting/SittingEditor.vue')

export const rows: ScreenRow[] = [
  { name: 'MyVisit', load: () => import('./sitting/MySittings.vue') },
  { name: 'CreateTask', props: ({ id, taskId, medicalizeId }) => ({ executiveTaskId: id, taskId, medicalizeId }), load: editor },
  { name: 'CreateVisit', load: editor },
  { name: 'SelectCustomer', load: () => import('./sitting/SelectCustomer.vue') },
  { name: 'TaskDetail', load: () => import('./sitting/SittingTaskDetail.vue') },
  { name: 'VisitDetail', load: () => import('./sitting/SittingDetail.vue') },
  { name: 'DigestiveReportPage', load: () => import('./report/DigestiveReportPage.vue') },

  { name: 'TherapyPunchThoughList', load: () => import('./therapy/TherapyPlanList.vue') },
  { name: 'TherapyPunchThoughEdit', load: () => import('./therapy/TherapyPlanEditor.vue') },
  { name: 'TherapyPunchThoughDetail', load: () => import('./therapy/TherapyPlanDetail.vue') },
  { name: 'StoreCheck', load: () => import('./storeCheck/StoreCheck.vue') },
  {
    name: 'StoreCheckDetail',
    // A tab that comes out as 0 or NaN falls back to 1, while 2 stays 2.
    props: ({ detail, tab_active }) => ({ detail, firstTab: asNumber(tab_active) || 1 }),
    load: () => import('./storeCheck/StoreCheckDetail.vue'),
  },
]
