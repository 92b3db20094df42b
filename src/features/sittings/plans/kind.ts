import type { Host } from '@/core/screen/host'
import { useLastChoice } from '@/core/screen/useLastChoice'
import type { VisitType } from '@/features/visits/sign/records'
import { hrefToMap } from '@/features/visits/sign/signIn'
import type { Plan, PlanRow, PlanStates, TaskRow, TaskType } from './records'

export type PlanAction = 'signIn' | 'signOut' | 'edit' | 'report'

/** All that sittings and patrols differ in, as their lists go. `sitting/kind.ts` is one of the two. */
export interface PlanKind {
  taskType: TaskType
  visitType: VisitType
  /** Over both lists. */
  title: string
  /** Said of a list that fails without a reason. */
  failure?: string

  tasks: {
    /** Without a running task, the screen goes on to the plans. */
    givesWay: boolean
    emptyText: string
    /** The lines that tell its period. */
    period: (task: TaskRow) => [name: string, value: string][]
    /** A task that is over carries its stamp. */
    stamped: boolean
    open: (host: Host, task: TaskRow) => void
    plan: (host: Host, task: TaskRow) => void
  }

  plans: {
    /** The button beside the two custom days. */
    searchText: string
    /** Those days stay in the query under the other tabs. */
    keepsDays: boolean
    /** Under "本月" the month stands in place of the weekday. */
    showsMonth: boolean
    note?: string
    createText: string
    reportHint: string
    reportText: string
    actions: (plan: PlanStates) => PlanAction[]
    open: (host: Host, plan: PlanRow) => void
    create: (host: Host) => void
    edit: (host: Host, plan: PlanRow) => void
    report: (host: Host, plan: PlanRow) => void
  }
}

/** A tap on a plan, in its list or its detail. Signing is the same everywhere; where the others lead, the screen says. */
export function usePlanActions<P extends Plan, Other extends string>(type: VisitType, others: Record<Other, (host: Host, plan: P) => void>) {
  return useLastChoice((host, action: NoInfer<Other> | 'signIn' | 'signOut', plan: P) =>
    action === 'signIn' || action === 'signOut'
      ? hrefToMap(host, { type, customerId: plan.customerId, signType: action === 'signIn' ? 1 : 2, medicalizeId: plan.id })
      : others[action as Other](host, plan),
  )
}
