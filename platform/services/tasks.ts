/*
 * Serves two kinds of tasks, order tasks and field tasks, each with a hall of offers, a way to
 * claim one and a list of the user's own. Progress on an order task is not stored: ordersFor picks
 * the orders that count, ownOrderRow measures them against the target, and both run anew for each
 * answer. A claim therefore moves forward when an order is paid and back when it is refunded. The
 * lists and their counts share the same row builders, which keeps the two in step.
 */
import { isAmong } from '../fields'
import { paidAt } from '../orders/answers'
import { OrderStatus, type Order } from '../orders/order'
import { need, ok, paged, Refusal, type Call, type Routes } from '../service'
import { needCustomer } from '../stores/customers'
import { amountPaid, ordersOf } from '../stores/orders'
import { needSalesman, type Salesman } from '../stores/salesmen'
import {
  claim, factsOf, fieldTasks, hallOf, hasClaimed, hasEnded, liesInPeriod, needOwnTask, orderTasks, ownTasks, ownTasksOf, taskRowOf, TaskStatus,
  type FieldTask, type OrderTask, type OwnTask,
} from '../stores/tasks'

const typeNames: Record<number, string> = { 1: '消化坐诊', 2: '巡检', 3: '拜访' }
const rewardNames: Record<number, string> = { 1: '首单奖励', 2: '二单奖励', 3: '三单奖励', 4: '客户奖励', 5: '订单奖励' }

/**
 * Rounds to three decimals to drop the residue of binary fractions, so that 0.1 and 0.2 give 0.3.
 * Also used for a single amount, and for a difference by passing a negative one.
 */
const sum = (amounts: number[]) => Number(amounts.reduce((all, amount) => all + amount, 0).toFixed(3))

const offeredFieldRow = (user: Salesman, task: FieldTask) => ({ ...factsOf(task), typeTxt: typeNames[task.type], isGetTask: hasClaimed(user, task) })

/**
 * Renames the status, since the filter and the count of own field tasks read it as status.
 */
function ownFieldRow(own: OwnTask) {
  const { taskCompleteStatus: status, ...row } = taskRowOf(own)
  return { ...row, typeTxt: typeNames[row.type], status }
}

/**
 * Leaves out whom the task is offered to and its target, and widens the two dates to whole days,
 * the last one included.
 */
const orderRow = ({ offeredTo: _, target: __, modality, startDate, endDate, ...facts }: OrderTask) => ({
  ...facts,
  missionRewardTypeTxt: rewardNames[facts.missionRewardType],
  taskForm: modality,
  taskInfoStartTime: `${startDate} 00:00:00`,
  taskInfoEndTime: `${endDate} 23:59:59`,
})

/**
 * Claims on field tasks lie in the same list, and for these no order task is found.
 */
const orderTaskOf = ({ taskId }: OwnTask) => orderTasks.current.find(({ id }) => id === taskId)

/**
 * Relies on the numeric order of OrderStatus: all that lies strictly between unpaid and closed
 * counts as paid. An order drops out as soon as it is being refunded, and its reward with it.
 */
const isPaid = ({ status, isRefunding }: Order) => status > OrderStatus.unpaid && status < OrderStatus.closed && !isRefunding

/** What one order brings: a share of the reward, for what it does towards the target. No single order has won a customer. */
function rewardFor(amount: number, { taskMode, rewardAmount, target }: OrderTask) {
  // Mode 1 counts each order as one, mode 2 counts its money, and any other mode gives nothing per
  // order. With a reward of 200 for a target of 10000, an order of 500 brings 200 * 500 / 10000 =
  // 10.
  const done = { 1: 1, 2: amount }[taskMode] ?? 0
  return sum([(rewardAmount * done) / target])
}

/** The orders paid in its period since it was claimed, the newest first; of a target that is counted in pieces, those that reached it. */
function ordersFor(own: OwnTask) {
  // Callers pass claims out of ownOrderTasksOf, which keeps only those with an order task.
  const task = orderTaskOf(own)!
  // The claim is compared by full time, the period by date alone, so an order paid earlier on the
  // day of the claim doesn't count.
  const counts = (time: string) => time >= own.claimTime && liesInPeriod(task, time.slice(0, 10))
  const paid = ordersOf(needSalesman(own.salesmanId))
    .flatMap(order => (isPaid(order) ? { order, paymentTime: paidAt(order)! } : []))
    .filter(({ paymentTime }) => counts(paymentTime))
    .sort((one, other) => other.paymentTime.localeCompare(one.paymentTime))
  // The list runs from the newest, so a negative start keeps the earliest paid: with a target of 3
  // and five orders, the two latest fall away. Later orders thus can't push out one that has its
  // reward. Other modes slice from 0 and keep all.
  return paid.slice(task.taskMode === 1 ? -task.target : 0).map(({ order, paymentTime }) => ({
    orderNo: order.orderNo,
    customerName: needCustomer(order.customerId).name,
    paymentTime,
    totalPaidAmount: amountPaid(order),
    rewardAmount: rewardFor(amountPaid(order), task),
  }))
}

function ownOrderRow(own: OwnTask) {
  const task = orderTaskOf(own)!
  const counted = ordersFor(own)
  // In the order of taskMode, which starts at 1: orders, money paid, different customer names.
  const measures = [counted.length, sum(counted.map(order => order.totalPaidAmount)), new Set(counted.map(order => order.customerName)).size]
  const completedQuantity = measures[task.taskMode - 1]!
  // Never below 0, however far the target is passed; sum keeps the difference free of fraction
  // residue.
  const diffAmountOrNum = Math.max(0, sum([task.target, -completedQuantity]))
  // Completion is tested first, so a target that was reached stays completed after the period
  // ends.
  const myTaskStatus = !diffAmountOrNum ? TaskStatus.completed : hasEnded(task) ? TaskStatus.missed : TaskStatus.running
  // Short of the target, the shares are added up and cut down to whole cents; once it is reached,
  // the full reward stands. For 100 over 3 orders each share is 33.333: two give 66.66, and the
  // third brings 100, not 99.99.
  const preTaxAmount = diffAmountOrNum ? Math.floor(sum(counted.map(order => order.rewardAmount)) * 100) / 100 : task.rewardAmount
  // The claim's id must come after the spread, because it replaces the task's id and is what
  // needOwnOrderTask looks for.
  return { ...orderRow(task), id: own.id, myTaskStatus, completedQuantity, diffAmountOrNum, preTaxAmount }
}

const ownOrderTasksOf = (user: Salesman) => ownTasks.current.filter(own => own.salesmanId === user.id && orderTaskOf(own))

function needOwnOrderTask({ query, user }: Call) {
  const own = ownOrderTasksOf(user!).find(({ id }) => id === query.getTaskId)
  if (!own) throw new Refusal('任务不存在')
  return own
}

/** Reward types come as one text, with commas between them. */
const hasRewardType = ({ query }: Call, { missionRewardType }: Pick<OrderTask, 'missionRewardType'>) =>
  isAmong(query.missionRewardTypes === undefined ? undefined : String(query.missionRewardTypes).split(','), missionRewardType)

const offeredOrders = (call: Call) =>
  hallOf(call.user!, orderTasks.current).filter(task => hasRewardType(call, task)).map(task => ({ ...orderRow(task), isGetTask: hasClaimed(call.user!, task) }))
const offeredFields = ({ query, user }: Call) =>
  hallOf(user!, fieldTasks.current).filter(({ type }) => isAmong(query.types, type)).map(task => offeredFieldRow(user!, task))
/**
 * The rows are built first and filtered after, as the reward type is still among a row's facts.
 */
const ownOrders = (call: Call) => ownOrderTasksOf(call.user!).map(ownOrderRow).filter(task => hasRewardType(call, task))
const ownFields = ({ query, user }: Call) => ownTasksOf(user!).map(ownFieldRow).filter(({ type }) => isAmong(query.types, type))

/**
 * Claimed tasks stay in the hall, marked by isGetTask, but are left out of its count.
 */
const unclaimed = (rows: { isGetTask: boolean }[]) => ok(rows.filter(({ isGetTask }) => !isGetTask).length)

function byStatus(statuses: number[]) {
  const count = (status: number) => statuses.filter(one => one === status).length
  return ok({ onGoingQty: count(TaskStatus.running), completeQty: count(TaskStatus.completed), unfinishedQty: count(TaskStatus.missed) })
}

/**
 * The id is looked up in the user's hall and not in the full list, so claim gets undefined for a
 * task that isn't offered there.
 */
function claimAmong(tasks: (OrderTask | FieldTask)[], { body, user }: Call) {
  const { callableTaskId } = need(body, 'callableTaskId')
  claim(user!, hallOf(user!, tasks).find(({ id }) => id === callableTaskId))
  return ok(true)
}

export const routes: Routes = {
  'GET /query/performance/task-info': call => paged(offeredOrders(call), call.query),
  'GET /query/performance/task-info/count': call => unclaimed(offeredOrders(call)),
  'POST /usecase/performance/get-task': call => claimAmong(orderTasks.current, call),
  'GET /query/performance/get-task/my-task-list': call => paged(ownOrders(call).filter(row => isAmong(call.query.myTaskStatus, row.myTaskStatus)), call.query),
  'GET /query/performance/get-task/my-task-count': call => byStatus(ownOrders(call).map(({ myTaskStatus }) => myTaskStatus)),
  'GET /query/performance/get-task/my-task': call => ok(ownOrderRow(needOwnOrderTask(call))),
  'GET /query/performance/get-task/my-task-detail': call => paged(ordersFor(needOwnOrderTask(call)), call.query),

  'GET /query/performance/promote-task/task-hall': call => paged(offeredFields(call), call.query),
  'GET /query/performance/promote-task/task-hall-count': call => unclaimed(offeredFields(call)),
  'GET /query/performance/promote-task/task-hall-detail': call => {
    // Looked up among the rows of the hall, so a task that has left it is refused even if its
    // record still exists.
    const task = offeredFields(call).find(({ id }) => id === call.query.id)
    if (!task) throw new Refusal('任务不存在或已结束')
    return ok(task)
  },
  'POST /usecase/performance/promote-task/get-promote-task': call => claimAmong(fieldTasks.current, call),
  'GET /query/performance/promote-task/my-task': call => paged(ownFields(call).filter(({ status }) => isAmong(call.query.status, status)), call.query),
  'GET /query/performance/promote-task/my-promote-task-count': call => byStatus(ownFields(call).map(({ status }) => status)),
  'GET /query/performance/promote-task/my-task-detail': ({ query, user }) => ok(ownFieldRow(needOwnTask(query.id, user!))),
}
