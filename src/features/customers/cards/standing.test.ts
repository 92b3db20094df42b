/*
 * Checks the texts, tones and tasks that the customer cards derive from a store's state.
 */
import { expect, it } from 'vitest'
import { cardBadge, documentsTask, idleText, problemBadge } from './standing'

// State 4 is silent once the store is certified. State 0 gets the badge but no task, since
// `documentsTask` asks for exactly `notSubmitted`.
it.each([
  [1, false, '认证中', undefined],
  [2, false, undefined, undefined],
  [3, true, '认证失败', '去修改'],
  [4, false, '未提交', '去提交'],
  [4, true, undefined, undefined],
  [0, false, '未提交', undefined],
])('a card in state %i, certified: %s, says %s and offers %s', (firstOrderStatus, isFirstAuthStatus, tag, task) => {
  const customer = { firstOrderStatus, isFirstAuthStatus }
  expect([cardBadge(customer)?.tag, documentsTask(customer)]).toEqual([tag, task])
})

it.each([['审核通过', undefined], ['未提交', 'warn'], ['待审核', 'brand'], ['审核失败', 'bad']])('the problem "%s" is drawn %s', (name, tone) => {
  expect(problemBadge(name)?.tone).toBe(tone)
})

// 200 is still written out; from 201 on the number is capped.
it.each([[null, ''], [0, ''], [200, '200天未下单'], [201, '200+天未下单']])('%s days without an order read "%s"', (days, text) => {
  expect(idleText(days)).toBe(text)
})
