/*
 * Takes the report of a sitting and lists the goods it names. A report is accepted once, for a
 * sitting that has been signed out of, and moves its plan to reported; the two commodity lists
 * then read the goods back from that plan. The customer list helps in choosing whom a task is for.
 */
import { holdsWord, isAmong, needTexts } from '../fields'
import { fail, need, ok, paged, Refusal, type Fields, type Routes } from '../service'
import { addressOf, customersServedBy, salesmanOfCustomer } from '../stores/customers'
import { dayOf, needPlan, ownTaskOf, plans, SignStatus, type Plan } from '../stores/plans'
import { admits, needOwnTask, TaskType } from '../stores/tasks'
import { needTherapy } from '../stores/therapies'
import { now } from '../times'

/**
 * A missing plan and a plan not yet reported both give an empty list, not an error.
 */
const goodsOf = (plan?: Plan) => (plan?.digestion?.goods ?? []).map(({ commodityName, count }) => ({ commodityName, planCommodityCount: count }))

/** The rows of a report's list, each with these fields and an amount. */
function counted<K extends string>(rows: unknown, ...names: K[]) {
  if (!Array.isArray(rows)) throw new Refusal('请填写商品消化量和处方张数')
  return rows.map(row => {
    const fields = need<K | 'count'>(row, ...names, 'count')
    // Written as a negation so that NaN fails as well: '3' passes and is stored as 3, while '0',
    // '-1' and 'abc' are refused.
    if (!(Number(fields.count) > 0)) throw new Refusal('数量需大于0')
    return { ...(fields as Record<K, string>), count: Number(fields.count) }
  })
}

export const routes: Routes = {
  'GET /query/person/digestionmanager/digestionmanager-customer-list-of-task': ({ query, user }) => {
    // Without a taskId there is no task to admit customers, and the filter below skips that
    // condition.
    const own = query.taskId ? needOwnTask(query.taskId, user!) : undefined
    const found = customersServedBy(user!).filter(
      customer => holdsWord(query.customerName, customer.name) && isAmong(query.isEnabled, customer.isEnable) && (!own || admits(own, customer)),
    )
    return paged(found.map(customer => ({
      customerId: customer.id,
      customerName: customer.name,
      isEnabled: customer.isEnable,
      salesmanName: salesmanOfCustomer(customer).name,
      address: addressOf(customer),
    })), query)
  },

  'GET /query/performance/task/medicalize-commodities': ({ query, user }) => {
    const { taskId, signDate } = need(query, 'taskId', 'signDate')
    // Found by task and day, as no plan id is sent. The first match is used.
    return paged(goodsOf(plans.current.find(plan => plan.salesmanId === user!.id && ownTaskOf(plan)?.taskId === taskId && dayOf(plan) === signDate)), query)
  },

  'GET /query/expandbusiness/taskplanning/medicalize-commodities': ({ query, user }) =>
    paged(goodsOf(needPlan(need(query, 'planId', 'signDate').planId, user)), query),

  'POST /usecase/expandbusiness/therapy-penetration/digestion-filling': ({ body, user }) => {
    const plan = needPlan(need(body, 'planId').planId, user)
    // Tested before the next condition, which a reported plan would also fail, but with a
    // misleading message about signing out.
    if (plan.status === SignStatus.reported) return fail('本次坐诊已填报，不能重复提交')
    if (plan.taskType !== TaskType.sitting || plan.status !== SignStatus.signedOut) return fail('请先完成坐诊签退')
    const { planCommodities, planTherapies } = body as Fields
    const therapies = counted(planTherapies, 'therapyConfigId', 'therapyName')
    // Called only for its refusal of an unknown therapy; the result isn't used.
    therapies.forEach(({ therapyConfigId }) => needTherapy(therapyConfigId))
    // The whole object is built before it is assigned, so a refused row or image leaves the plan
    // unreported. The status follows last.
    plan.digestion = { time: now(), goods: counted(planCommodities, 'commodityId', 'commodityName'), therapies, images: needTexts(body, 'planImages') }
    plan.status = SignStatus.reported
    return ok(true)
  },
}
