/*
 * Serves the customers to choose from, and takes a patrol plan to its end with a daily report.
 * Plans are fetched together with the user, and reports are kept under the plan's id. A report can
 * be written once, after signing out, and writing it moves the plan on to reported.
 */
import { holdsWord, isAmong, needTexts } from '../fields'
import { fail, need, ok, paged, type Call, type Fields, type Routes } from '../service'
import { addressOf, customersOf } from '../stores/customers'
import { needPlan, planFactsOf, SignStatus } from '../stores/plans'
import { countsOfPatrol, dailyReports } from '../stores/screenings'
import { admits, needOwnTask } from '../stores/tasks'

/** What the plans of patrols have of their own: their customers, their detail and their daily report. */

const planAsked = ({ query, user }: Call) => needPlan(need(query, 'planId').planId, user)

export const routes: Routes = {
  /** Those who are disabled are listed too. */
  'GET /query/expandbusiness/taskplanning/polling-customer-list': ({ query, user }) => {
    // Plan type 1 belongs to a task, and then both task ids must be sent, though only
    // executiveTaskId is looked up. For other types own stays undefined and the first filter lets
    // every customer through.
    const own = need(query, 'planType').planType === '1' ? needOwnTask(need(query, 'taskId', 'executiveTaskId').executiveTaskId, user!) : undefined
    const found = customersOf(user!)
      .filter(one => !own || admits(own, one))
      .filter(one => holdsWord(query.customerName, one.name) && isAmong(query.isEnable, one.isEnable))
    return paged(found.map(one => ({ customerId: one.id, customerName: one.name, address: addressOf(one), isEnable: one.isEnable })), query)
  },

  'GET /query/expandbusiness/taskplanning/polling-plan-detail': ({ query, user }) => ok(planFactsOf(needPlan(need(query, 'id').id, user))),

  'GET /query/expandbusiness/taskplanning/statistical': call => ok(countsOfPatrol(planAsked(call))),

  'GET /query/expandbusiness/taskplanning/daily-detail': call => {
    const report = dailyReports.current.get(planAsked(call).id)
    return report ? ok(report) : fail('该计划还没有日报')
  },

  'POST /usecase/expandbusiness/taskplanning/daily': ({ body, user }) => {
    const given = need(body, 'planId', 'patientCount', 'positiveCount', 'bindReCheckCardCount', 'consumableCount')
    const plan = needPlan(given.planId, user)
    // Has to come before the next check: a reported plan isn't signed out by status either, and
    // would be told to sign out first.
    if (plan.status === SignStatus.reported) return fail('该计划已填写日报')
    if (plan.status !== SignStatus.signedOut) return fail('请先签退，再填写日报')
    // imageUrl is checked while the report is being built, so a refusal there leaves neither a
    // report nor a changed status behind.
    dailyReports.current.set(plan.id, {
      patientCount: Number(given.patientCount),
      positiveCount: Number(given.positiveCount),
      bindReCheckCardCount: Number(given.bindReCheckCardCount),
      consumableCount: Number(given.consumableCount),
      imageUrl: needTexts(body, 'imageUrl'),
      remark: String((body as Fields).remark ?? ''),
    })
    // This is what makes a second report be refused.
    plan.status = SignStatus.reported
    return ok(true)
  },
}
