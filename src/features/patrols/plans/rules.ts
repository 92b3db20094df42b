/*
 * Derives from a plan's day and sign state what can be done with it, and builds the body it is
 * sent with. `detailActions` and `takesPatients` rest on `rowActions`, so a change there also
 * moves the detail's buttons and the time for screening.
 */
import type { PlanAction } from '@/features/sittings/plans/kind'
import { PlanDay, SignState, TaskType, type PlanBody, type PlanEntries, type PlanStates, type PlanTag } from '@/features/sittings/plans/records'
import type { PlanOpening } from './records'

/** A plan that is still to come offers the sign-in too, which has time rules of its own. */
export function rowActions({ signInStatusOfFeature: day, signInStatus: state }: PlanStates): PlanAction[] {
  // Asked before the day, so that a visit that was signed out can still be reported after its day
  // has ended.
  if (state === SignState.signedOut) return ['report']
  if (day === PlanDay.ended) return []
  return state === SignState.none ? ['edit', 'signIn'] : state === SignState.signedIn ? ['signOut'] : []
}

export const detailActions = (plan: PlanStates): (PlanAction | 'viewReport')[] => (plan.signInStatus === SignState.reported ? ['viewReport'] : rowActions(plan))

/** Patients are screened between the two signs. */
export const takesPatients = (plan: PlanStates) => rowActions(plan).includes('signOut')

export function detailTag({ signInStatusOfFeature: day, signInStatus: state }: PlanStates): PlanTag | undefined {
  if (day === PlanDay.ended) return '已结束'
  // `>=` takes in the reported state as well as the signed-out one.
  if (day === PlanDay.current) return state >= SignState.signedOut ? '已完成' : '进行中'
}

export function patrolBody({ customerId, startTime, endTime }: PlanEntries, { planType, id, taskId, executiveTaskId }: PlanOpening): PlanBody {
  // A missing or empty id spreads nothing, so the body lacks its key altogether.
  const ids = { ...(taskId && { taskId }), ...(executiveTaskId && { executiveTaskId }), ...(id && { id }) }
  return { customerId, startTime, endTime, ...ids, planType, taskType: TaskType.patrol }
}
