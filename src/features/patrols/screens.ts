/*
 * Makes the patrol and recheck pages known to the app, once to the compiler and once at run time.
 * The augmented interfaces say what a page is opened with and what a picker gives back, while
 * `rows` ties the same names to components that are imported only when their `load` is called. A
 * page therefore needs an entry under the same spelling in both places.
 */
import type { ScreenRow } from '@/core/pages/screens'
import type { PlanCustomer, PlanRow } from '@/features/sittings/plans/records'
import type { PatrolPlan, PlanOpening } from './plans/records'
import type { FollowUpPatient, Screening } from './records'
import type { Road } from './screening/submission'

/**
 * The path has to stay that of the module that owns `Screens` and `Pickers`, because TypeScript
 * merges interfaces only within one module.
 */
declare module '@/core/pages/screens' {
  interface Screens {
    PatrolScheme: NoParams
    PatrolSchemeList: NoParams
    PatrolSchemeCreate: PlanOpening & { isEdit?: boolean }
    /** `present` is ticked at first. */
    PatrolSelecteCustomers: Omit<PlanOpening, 'id'> & { present?: PlanCustomer }
    PatrolSchemeDetail: { id: PatrolPlan['id']; customerItem: PlanRow }
    /** `type` 1 fills it in, 2 shows the one that was filed. */
    PatrolDailyReport: { planId: string; type: 1 | 2 }
    PatrolTaskDetail: { id: string }

    PatientRoundScheme: Road
    /** It shows what it is given at once. So does `MyPatientDetail`. */
    MyPatientPatrolDetail: Screening
    BindRecheckCard: Pick<Screening, 'reCheckCardId'>
    MyPatientList: NoParams
    MyPatientDetail: FollowUpPatient
  }
  interface Pickers {
    PatrolSelecteCustomers: PlanCustomer
  }
}

/**
 * Where a row has `props`, the whole parameter object goes in as one prop: a patient given to
 * `MyPatientDetail` arrives as `given`, not spread over several props.
 */
export const rows: ScreenRow[] = [
  { name: 'PatrolScheme', load: () => import('./PatrolScheme.vue') },
  { name: 'PatrolSchemeList', load: () => import('./plans/PatrolLists.vue') },
  { name: 'PatrolSchemeCreate', load: () => import('./plans/PatrolEditor.vue') },
  { name: 'PatrolSelecteCustomers', load: () => import('./plans/PatrolCustomerPicker.vue') },
  { name: 'PatrolSchemeDetail', load: () => import('./plans/PatrolDetail.vue') },
  { name: 'PatrolDailyReport', load: () => import('./daily/PatrolDailyReport.vue') },
  { name: 'PatrolTaskDetail', load: () => import('./plans/PatrolTaskDetail.vue') },

  { name: 'PatientRoundScheme', props: road => ({ road }), load: () => import('./screening/ScreeningWizard.vue') },
  { name: 'MyPatientPatrolDetail', props: given => ({ given }), load: () => import('./screening/ScreeningDetail.vue') },
  { name: 'BindRecheckCard', load: () => import('./recheck/BindRecheckCard.vue') },
  { name: 'MyPatientList', load: () => import('./recheck/MyPatientList.vue') },
  { name: 'MyPatientDetail', props: given => ({ given }), load: () => import('./recheck/MyPatientDetail.vue') },
]
