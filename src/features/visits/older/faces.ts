/*
 * Turns the raw facts of an order task into the title, period and progress texts of a card. Absent
 * amounts count as 0, and the task's mode picks the unit.
 */
import { formatDate } from '@/core/values/dates'
import { rewardText } from '../centre/faces'
import type { Task } from '../centre/records'
import { TaskStatus } from '../records'

/** What the cards of the earlier task centre say of an order task. */

const firstOrders: Record<number, string> = { 1: '首单', 2: '二单', 3: '三单' }
const measures: Record<number, (amount: number) => string> = { 1: count => `${count}单`, 2: amount => `￥${amount}`, 3: count => `${count}人` }

/**
 * Types 1 to 3 have a title of their own. For others the mode decides: type 5 with mode 2 gives
 * 订单奖励, with mode 3 客户奖励.
 */
export const titleOf = ({ missionRewardType, taskMode }: Task) => `${firstOrders[missionRewardType ?? 0] ?? (taskMode === 1 || taskMode === 2 ? '订单' : '客户')}奖励`

/**
 * The set drops an end that is written exactly like the start, so such a task shows one date
 * without "~".
 */
export const periodOf = ({ taskInfoStartTime: start, taskInfoEndTime: end }: Task) => [...new Set([start, end])].map(time => formatDate(time, '.')).join('~')

export function progressOf(task: Task): { halves?: string[]; rewards: string[] } | undefined {
  const [done, missing, reward] = [task.completedQuantity ?? 0, task.diffAmountOrNum ?? 0, `￥${rewardText(task.rewardAmount)}`]
  if (task.myTaskStatus !== TaskStatus.running) return { rewards: [`完成数量:${done}`, `奖励金额:${reward}`] }
  const measured = measures[task.taskMode ?? 0]
  if (!measured || (task.taskMode === 1 && !task.taskConfigurations?.length)) return undefined
  if (!missing) return { halves: [measured(done)], rewards: [`已奖励:${reward}`] }
  return { halves: [measured(done), `差${measured(missing)}`], rewards: [`已奖励:${reward}`, `可奖励:${reward}`] }
}
