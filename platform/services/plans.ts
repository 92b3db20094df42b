/*
 * Takes a plan from its creation to its signing out. A body is checked as a whole before it is
 * stored; a plan can be edited or deleted until it is signed, and is signed in and then out on its
 * own day. Each sign is stored together with the new status, and later steps rely on that status.
 * Plans that belong to a task are also held to its period and customers. The reading routes turn
 * the same plans into rows, details and records by customer.
 */
import dayjs from 'dayjs'
import { fail, need, ok, paged, Refusal, type Call, type Fields, type Routes } from '../service'
import { DAY_HAS_CHANGED, needSign } from '../signs'
import { needCustomer } from '../stores/customers'
import { amountPaid, orders } from '../stores/orders'
import { addPlan, dayOf, needPlan, ownTaskOf, planFactsOf, plans, plansOfTask, signRecordsOf, SignStatus, type Plan } from '../stores/plans'
import { admits, liesInPeriod, needOwnTask, ownTasksOf, taskOf, taskRowOf, TaskType } from '../stores/tasks'
import { DAY, inDays, TIME } from '../times'

/** What sittings and patrols have in common: their tasks, their plans and the signs of these. */

function liesIn(day: string, { queryDateType, startTime, endTime }: Fields) {
  // Type 0 asks for today and 1 for the current month; any other type uses the range, in which a
  // missing bound is open.
  if (queryDateType === '0') return day === inDays(0)
  if (queryDateType === '1') return dayjs(day).isSame(dayjs(), 'month')
  // The bounds are cut to days first, so a time of day in them doesn't matter and both end days
  // count.
  return (!startTime || day >= dayjs(String(startTime)).format(DAY)) && (!endTime || day <= dayjs(String(endTime)).format(DAY))
}

function rowOf(plan: Plan) {
  const start = dayjs(plan.startTime)
  // dayjs counts months from 0, hence the + 1, and weekdays from Sunday as 0, hence 日 at the
  // start: day 3 gives 周三.
  const date = { month: start.month() + 1, day: start.date(), week: `周${'日一二三四五六'[start.day()]}` }
  // Cuts hours and minutes out of the stored text: '2024-05-06 08:30:00' gives 08:30. These fields
  // come after the spread so that they replace any full times from planFactsOf.
  return { ...planFactsOf(plan), ...date, startTime: plan.startTime.slice(11, 16), endTime: plan.endTime.slice(11, 16) }
}

/** The plan that a body describes, unless the server would refuse it. `edited` is the one whose place it takes. */
function described({ body, user }: Call, edited?: Plan) {
  const given = need(body, 'customerId', 'startTime', 'endTime', 'planType', 'taskType')
  // Both times are brought into one format because the checks below compare them as text.
  const [startTime, endTime] = [dayjs(given.startTime).format(TIME), dayjs(given.endTime).format(TIME)]
  const [customer, day, taskType] = [needCustomer(given.customerId), dayOf({ startTime }), Number(given.taskType)]
  const own = given.planType === '1' ? needOwnTask(need(body, 'executiveTaskId').executiveTaskId, user!) : undefined
  // A new plan of a task has to send taskId as well; an edit may leave it out.
  if (own && !edited) need(body, 'taskId')
  // Equal times pass. An end on the next day fails, as its text doesn't begin with the day of the
  // start.
  if (!endTime.startsWith(day) || endTime < startTime) throw new Refusal('开始时间和结束时间需在同一天，且结束不能早于开始')
  if (day < inDays(0)) throw new Refusal('计划日期不能早于今天')
  if (!customer.isEnable) throw new Refusal('该客户已禁用')
  if (own && !liesInPeriod(taskOf(own), day)) throw new Refusal('计划日期不在任务时间内')
  if (own && !admits(own, customer)) throw new Refusal('该客户不在任务范围内')
  // The plan being edited is skipped by identity, so edited must be the stored object itself.
  // Without this, saving a sitting on its old day would clash with itself. Only the user's own
  // sittings count; patrols on that day don't.
  const isRival = (other: Plan) => other !== edited && other.taskType === TaskType.sitting && other.salesmanId === user!.id && dayOf(other) === day
  if (taskType === TaskType.sitting && plans.current.some(isRival)) throw new Refusal('当天已有坐诊计划，一天最多只能坐诊一次')
  // An edit overwrites just these fields, so the plan's status stays as it was.
  return { taskType, salesmanId: user!.id, customerId: customer.id, ownTaskId: own?.id, startTime, endTime }
}

/**
 * Guards both editing and deleting: any status but none means that the plan has been signed.
 */
function needUnsigned({ body, user }: Call) {
  const plan = needPlan(need(body, 'id').id, user)
  if (plan.status !== SignStatus.none) throw new Refusal('已签到的计划不能修改或删除')
  return plan
}

const countsOf = ({ digestion }: Plan) => digestion?.therapies.map(({ therapyName, count }) => ({ therapyName, prescriptionCount: count }))

export const routes: Routes = {
  'GET /query/performance/task/list': ({ query, user }) => {
    const { taskType, taskCompleteStatus } = need(query, 'taskType', 'taskCompleteStatus')
    // The status of completion is worked out with the row, so rows are made first and filtered
    // afterwards.
    return paged(ownTasksOf(user!, Number(taskType)).map(taskRowOf).filter(row => row.taskCompleteStatus === Number(taskCompleteStatus)), query)
  },

  'GET /query/performance/task/medicalize-detail': ({ query, user }) => {
    const own = needOwnTask(need(query, 'id').id, user!)
    // Several signed plans on one day give one date, and plans without a sign-in give none.
    return ok({ ...taskRowOf(own), signDateList: [...new Set(plansOfTask(own).filter(plan => plan.signIn).map(dayOf))].sort() })
  },

  /** One record for each customer of the day. */
  'GET /query/performance/task/medicalize-detail-daysigns': ({ query, user }) => {
    const { id, date } = need(query, 'id', 'date')
    const signed = plansOfTask(needOwnTask(id, user!)).filter(plan => plan.signIn && dayOf(plan) === date)
    // The set keeps the order in which customers first appear, so two visits to A with one to B in
    // between give A, then B.
    return ok([...new Set(signed.map(plan => plan.customerId))].map(customerId => {
      // Never empty, because each id comes from the signed plans; that is why the first element
      // can be read below. The therapies and images shown are those of this first plan.
      const there = signed.filter(plan => plan.customerId === customerId)
      const medicalizeDetail = there[0]!.digestion ? { therapies: countsOf(there[0]!), images: there[0]!.digestion.images } : null
      return { customerName: needCustomer(customerId).name, signInRecordList: there.map(signRecordsOf), medicalizeDetail }
    }))
  },

  'GET /query/expandbusiness/taskplanning/list': ({ query, user }) => {
    const { taskType } = need(query, 'taskType', 'queryDateType')
    const his = plans.current.filter(plan => plan.salesmanId === user!.id && plan.taskType === Number(taskType) && liesIn(dayOf(plan), query))
    // Newest first. filter has made a new array, so sorting leaves the stored plans in their
    // order.
    return paged(his.sort((a, b) => b.startTime.localeCompare(a.startTime)).map(rowOf), query)
  },

  'GET /query/expandbusiness/taskplanning/edit-detail': ({ query, user }) => ok(planFactsOf(needPlan(need(query, 'id').id, user))),

  'GET /query/expandbusiness/taskplanning/temporaryjob-detail': ({ query, user }) => {
    const plan = needPlan(need(query, 'id').id, user)
    return ok({
      ...planFactsOf(plan),
      signInItem: plan.signIn ? [signRecordsOf(plan).filter(sign => sign.signInAddress)] : [],
      medicalizeDetail: plan.digestion ? { medicalizeTherapy: countsOf(plan), images: plan.digestion.images } : null,
    })
  },

  /** The customer's orders that were paid on its day. */
  'GET /query/expandbusiness/taskplanning/order-list': ({ query, user }) => {
    const plan = needPlan(need(query, 'planId').planId, user)
    const customerName = needCustomer(plan.customerId).name
    // The last payment decides: an order paid in parts on 1 and 3 May belongs to 3 May alone.
    // Orders without payments drop out, which lets the mapping below read the last payment
    // unchecked.
    const paid = orders.current.filter(order => order.customerId === plan.customerId && order.payments.at(-1)?.time.startsWith(dayOf(plan)))
    return paged(paid.map(order => (
      { orderId: order.id, customerName, orderNo: order.orderNo, paidAmount: amountPaid(order), paymentTime: order.payments.at(-1)!.time }
    )), query)
  },

  'POST /usecase/expandbusiness/taskplanning': call => ok(addPlan(described(call)).id),

  'POST /usecase/expandbusiness/taskplanning/edit-task-plan': call => {
    const plan = needUnsigned(call)
    // described refuses before anything is assigned, so a bad edit leaves the plan as it was. The
    // same object is changed in place and keeps its position in the list.
    Object.assign(plan, described(call, plan))
    return ok(true)
  },

  'POST /usecase/expandbusiness/taskplanning/del-task-plan': call => {
    // needUnsigned runs before splice, so a refusal removes nothing. It has to return the stored
    // object, because indexOf searches by identity.
    plans.current.splice(plans.current.indexOf(needUnsigned(call)), 1)
    return ok(true)
  },

  /** A task plan is signed by its task's rules; a personal one has none but the range. */
  'GET /query/expandbusiness/taskplanning/customer-sign-config': ({ query, user }) => {
    const plan = needPlan(need(query, 'planId').planId, user)
    const own = ownTaskOf(plan)
    // The empty object lets a personal plan be taken apart in the same way; its rules are then
    // undefined.
    const { signStartDateTime, signEndDateTime, duration, durationUnit, isMustGo } = own ? taskOf(own) : ({} as Partial<ReturnType<typeof taskOf>>)
    const customerName = needCustomer(plan.customerId).name
    return ok({ customerName, signStartDateTime, signEndDateTime, duration, durationUnit, isMustGo, signTime: plan.signIn?.time })
  },

  'POST /usecase/expandbusiness/taskplanning/signin': ({ body, user }) => {
    const { medicalizeId, isSignIn, sign } = needSign(body)
    const plan = needPlan(medicalizeId, user)
    if (dayOf(plan) > inDays(0)) return fail('还未到计划日期，不能签到')
    // A day that has passed gets a code of its own, so the caller can tell it from other refusals,
    // such as a plan whose day is still to come.
    if (dayOf(plan) < inDays(0)) return fail('当前时间已跨天', DAY_HAS_CHANGED)
    if (isSignIn) {
      if (plan.signIn) return fail('该计划已签到')
      // The status is set along with the sign, because signing out checks the status and not the
      // sign.
      Object.assign(plan, { signIn: sign, status: SignStatus.signedIn })
    } else {
      // Signing out needs a plan that is signed in right now. If it has a sign-in but another
      // status, it was signed out before; without a sign-in, the user is told to sign in first.
      if (plan.status !== SignStatus.signedIn) return fail(plan.signIn ? '该计划已签退' : '请先签到')
      Object.assign(plan, { signOut: sign, status: SignStatus.signedOut })
    }
    return ok(true)
  },
}
