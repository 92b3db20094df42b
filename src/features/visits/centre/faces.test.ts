/*
 * Checks the texts that cards and details show of a task, with the older card beside the current
 * one. Each table starts from a complete task, and its rows change only the facts that matter to
 * the case.
 */
import { expect, it } from 'vitest'
import { textOf } from '@/core/values/segments'
import { progressOf } from '../older/faces'
import { statusEnum } from '../records'
import { cardLines, chipOf, operationOf, orderProgress, rewardCells, rewardText } from './faces'
import type { Task, TaskKind, TaskTab } from './records'

/**
 * The end carries a time of day, which the card's period must not show.
 */
const visits = { id: '1', type: 3, typeTxt: '拜访', startDate: '2024-03-01', endDate: '2024-03-31 23:59:59', minCount: 5, minCountOfCustomer: 3 }

// The last column is the way to do the task, and is absent where there is none. The hall ignores
// `status`: the same enabled task with status 1 is "待领取" there and "进行中" among his own.
it.each<[TaskKind, TaskTab, Partial<Task>, string, string?]>([
  ['attendance', 'missionCenter', { isEnabled: true, status: 1 }, '待领取'],
  ['order', 'missionCenter', { isGetTask: true }, '进行中'],
  ['attendance', 'myMission', { isEnabled: true, status: 1 }, '进行中', '去拜访'],
  ['attendance', 'myMission', { isEnabled: true, status: 3 }, '未完成'],
  ['attendance', 'myMission', { isEnabled: false, status: 1 }, '已停止'],
  ['order', 'myMission', { myTaskStatus: 1 }, '进行中'],
])('an %s task under %s with %j is %s', (kind, tab, facts, chip, operation) => {
  const row = { kind, task: { ...visits, ...facts } }
  expect([statusEnum[chipOf(row, tab)]!.text, operationOf(row, tab)?.text]).toEqual([chip, operation])
})

// The hall shows only what is demanded, an own task also what is done, with null read as 0.
// Customers are counted for visits alone, so type 1 has one line fewer.
it.each<[TaskTab, Partial<Task>, string[]]>([
  ['missionCenter', {}, ['拜访次数：5次', '拜访客户数：3家']],
  ['myMission', { validExecutionCount: 2, validCustomerCount: null }, ['拜访次数：2/5次', '拜访客户数：0/3家']],
  ['myMission', { type: 1, validExecutionCount: 2 }, ['坐诊次数：2/5次']],
])('a card under %s with %j', (tab, facts, counts) => {
  const lines = cardLines({ kind: 'attendance', task: { ...visits, ...facts } }, tab).map(([name, value]) => name + textOf(value))
  expect(lines).toEqual(['任务类型：拜访任务', '任务时间：2024.03.01 - 2024.03.31', ...counts])
})

const sales = { id: '1', myTaskStatus: 1, taskMode: 2, completedQuantity: 1200, diffAmountOrNum: 800, preTaxAmount: 20, rewardAmount: 50 }

// With nothing missing, no further reward is promised. A missed task has no halves and sums up
// quantity and reward instead.
it.each<[Partial<Task>, string[] | undefined, string[]]>([
  [{}, ['¥1200', '差¥800'], ['已奖励：¥20', '可奖励：¥50']],
  [{ taskMode: 3, diffAmountOrNum: 0 }, ['1200人', '差0人'], ['已奖励：¥20']],
  [{ myTaskStatus: 3 }, undefined, ['完成数量：1200', '奖励金额：¥50']],
])('an order task with %j', (facts, halves, rewards) => expect(orderProgress({ ...sales, ...facts })).toEqual({ halves, rewards }))

it('shows no progress on the older card of a count of orders without rules', () => {
  expect(progressOf({ ...sales, taskMode: 1 })).toBeUndefined()
  // The older card gives the 50 of `rewardAmount` for both rewards, where the current one has the
  // 20 of `preTaxAmount` as already earned.
  expect(progressOf(sales)).toEqual({ halves: ['￥1200', '差￥800'], rewards: ['已奖励:￥50.00', '可奖励:￥50.00'] })
})

// The measure decides on the "¥" before the threshold, the rule on the words around it and on
// whether the reward is flat or by steps.
it.each([
  [2, 1, 5000, 0, 200, ['达 ¥5000', '¥200']],
  [2, 2, 10000, 1000, 50, ['¥10000 以上', '每增加 1000 奖励：¥ 50']],
  [1, 3, 5, 2, 30, ['达 5', '超过 2 奖励：¥ 30']],
])('measure %i, rule %i', (taskMode, configurationType, amountOrNum, moreThanAmountOrNum, rewardAmount, cells) => {
  expect(rewardCells({ id: '1', taskMode }, { configurationType, amountOrNum, moreThanAmountOrNum, rewardAmount })).toEqual(cells)
})

// 12.345 is cut and not rounded up. 1.13 must survive the cut, though 1.13 * 100 is slightly below
// 113 in floating point.
it.each([[12.345, '12.34'], [8.2, '8.20'], [1.13, '1.13']])('a reward of %d reads %s', (amount, text) => expect(rewardText(amount)).toBe(text))
