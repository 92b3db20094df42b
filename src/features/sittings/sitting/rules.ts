import { whichHold } from '@/core/values/whichHold'
import type { SignRecord } from '@/features/visits/records'
import type { PlanAction } from '../plans/kind'
import { PlanDay, PlanType, SignState, TaskType, type PlanBody, type PlanEntries, type PlanStates, type PlanTag } from '../plans/records'

/** What a sitting offers in the list. One that is still to come offers the sign-in too, which has time rules of its own. */
export const rowActions = ({ signInStatusOfFeature: day, signInStatus: state }: PlanStates) =>
  whichHold<PlanAction>({
    edit: day === PlanDay.toCome || (day === PlanDay.current && state === SignState.none),
    signIn: day !== PlanDay.ended && state === SignState.none,
    signOut: day !== PlanDay.ended && state === SignState.signedIn,
    report: state === SignState.signedOut,
  })

/** In its detail it is signed on its day alone. */
export const detailActions = (plan: PlanStates) =>
  rowActions(plan).filter(action => plan.signInStatusOfFeature === PlanDay.current || action === 'edit' || action === 'report')

export function detailTag({ signInStatusOfFeature: day, signInStatus: state }: PlanStates): PlanTag | undefined {
  if (day === PlanDay.ended) return '已结束'
  if (day === PlanDay.current) return state === SignState.reported ? '已完成' : '进行中'
}

/** Both steps of a sitting, also one that was not taken. If there are two records of a kind, the later one counts. */
export function signSteps(records: readonly SignRecord[]): SignRecord[] {
  const last = (isIn: boolean) => records.filter(record => (record.signInType === 1) === isIn).at(-1)
  return [{ id: 'in', ...last(true), signInType: 1 }, { id: 'out', ...last(false), signInType: 2 }]
}

/** How the editor was opened. */
export interface Opening {
  planType: PlanType
  /** The plan that is edited. */
  medicalizeId?: string
  executiveTaskId?: string
  taskId?: string
  /** From a customer's detail. */
  isForCustomer?: boolean
}

export function sittingBody({ customerName, ...entries }: PlanEntries, opening: Opening): PlanBody {
  const { planType, medicalizeId: id = '', executiveTaskId = '', taskId, isForCustomer } = opening
  const body = { ...entries, id, planType, taskType: TaskType.sitting }
  if (planType === PlanType.task) return { ...body, executiveTaskId, ...(!id && { taskId }) }
  return { ...body, taskId: 0, ...(isForCustomer && customerName && { customerName }) }
}
