/*
 * Checks through the task detail route that rewards already earned don't shift when one more order
 * is paid, and that a refund restores the earlier picture. It runs once for each of two named
 * order tasks, with the records reset before each run.
 */
import { beforeEach, expect, it } from 'vitest'
import { lineOf } from '../orders/lines'
import { resetRecords } from '../records'
import type { Call } from '../service'
import { findBill, PaidBy, payBill, PayType } from '../stores/bills'
import { customerNamed } from '../stores/customers'
import { goodsNamed } from '../stores/goods'
import { addOrder, addRefund } from '../stores/orders'
import { salesmanNamed } from '../stores/salesmen'
import { orderTasks, ownTasks } from '../stores/tasks'
import { routes } from './tasks'

beforeEach(resetRecords)

it.each(['本月订单冲刺', '新客首单奖励'])('“%s” leaves each order its reward when another is paid, and takes it back with the money', async name => {
  const user = salesmanNamed('李晓梅')
  // The route wants the id of the claim, not of the task, so the task is found by name and then
  // its claim by taskId.
  const { id: getTaskId } = ownTasks.current.find(({ taskId }) => taskId === orderTasks.current.find(task => task.name === name)!.id)!
  const rewards = async () => {
    // A page this large is meant to hold all rows at once.
    const { body } = await routes['GET /query/performance/get-task/my-task-detail']!({ query: { getTaskId, pageSize: 999 }, user } as unknown as Call)
    const rows = (body as { data: { orderNo: string; rewardAmount: number }[] }).data
    return Object.fromEntries(rows.map(({ orderNo, rewardAmount }) => [orderNo, rewardAmount]))
  }
  const before = await rewards()
  const order = addOrder({ customerId: customerNamed('康宁诊所').id, salesmanId: user.id, lines: [lineOf(goodsNamed('感冒灵颗粒'), 100)] })
  payBill(findBill(PayType.order, order.id)!, PaidBy.weChat)
  // Lets the new order appear as an extra entry, while after the refund the entries must be
  // exactly the earlier ones.
  expect(await rewards()).toMatchObject(before)
  addRefund(order)
  expect(await rewards()).toEqual(before)
})
