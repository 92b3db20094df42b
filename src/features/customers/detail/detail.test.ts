/*
 * Checks what a customer's page says and offers: the buttons of the bar and of the menu behind it,
 * the badge in the head, the licences' expiry, the notice about documents and the pending chain
 * application. The cases call plain functions, so no page is mounted.
 */
import { expect, it } from 'vitest'
import { getAuditTxt, pendingChain } from '../chains'
import { barActions, CustomerMenuCode, moreActions, type Situation } from './actions'
import { documentsState, expiryOf, headerBadge } from './standing'

/**
 * Every code is granted, yet '创建坐诊' is absent from the first case, because this post may not plan
 * visits.
 */
const usual: Situation = { codes: Object.values(CustomerMenuCode), post: '推广经理', isEnable: true, isPlaceOrder: true, hasAssistant: false }
/**
 * Brackets mark a disabled button, so one string shows order, presence and state.
 */
const labels = (actions: ReturnType<typeof barActions>) => actions.map(({ label, disabled }) => (disabled ? `(${label})` : label)).join(' ')

// A code is necessary but not sufficient: with '1080' granted, `isPlaceOrder: false` still removes
// '代客下单', and with both '1020' and '1070' an open customer is offered only closing.
it.each<[Partial<Situation>, string, string]>([
  [{}, '提交首营 代客下单 更多操作', '关闭客户 客户转移 进货产品 客户订单 绑定医护助理'],
  [{ isEnable: false, post: '消化经理', hasAssistant: true }, '(创建坐诊) (提交首营) 更多操作', '启用客户 客户转移 进货产品 客户订单'],
  [{ codes: ['1080', '1060'], isPlaceOrder: false }, '更多操作', ''],
  [{ codes: ['1020', '1070'] }, '', '关闭客户'],
  [{ codes: [], post: '消化经理' }, '创建坐诊', ''],
])('in %j the bar offers "%s", and behind it "%s"', (changes, bar, more) => {
  const situation = { ...usual, ...changes }
  expect([labels(barActions(situation)), labels(moreActions(situation))]).toEqual([bar, more])
})

// The rows fix the precedence: a failed review outranks expired papers, and these outrank both the
// warning and a review under way.
it.each([
  [3, true, true, '认证失败'],
  [1, true, true, '已过期'],
  [2, false, true, '将过期'],
  [1, false, false, '认证中'],
  [2, false, false, undefined],
  [0, false, false, '未提交'],
])('the head of state %i, expired: %s, ending: %s, says %s', (firstOrderStatus, qualificationsExpired, qualificationsWarning, tag) => {
  expect(headerBadge({ firstOrderStatus, qualificationsExpired, qualificationsWarning })?.tag).toBe(tag)
})

// Zero and null differ: 0 days reads as expiring today, null as expired without a number. 250 is
// capped at 200+.
it.each([
  ['Warning', 5, '将过期 (剩5天)', 'warn'],
  ['Expired', 250, '已过期200+天', 'bad'],
  ['Expired', 0, '今天到期', 'bad'],
  ['Expired', null, '已过期', 'bad'],
])('a licence in the state %s by %i days reads %s', (state, day, text, tone) => {
  expect(expiryOf({ name: '营业执照', state, day })).toMatchObject({ text, tone })
})

// Without a submission the state does not count: the first row has state 3, yet it speaks of
// missing certification and offers no button.
it.each([
  [false, 3, '您未认证首营资质', undefined],
  [true, 1, '首营资质审核中', '去查看'],
  [true, 3, '首营资质审核不通过', '去修改'],
  [true, 2, undefined, undefined],
])('documents submitted: %s, in state %i, are told as %s', (isSubmitAudit, auditStatus, headline, button) => {
  const state = documentsState({ isSubmitAudit, auditStatus, isFirstAuthStatus: false })
  expect([state?.notice[0], state?.tip?.[1]]).toEqual([headline, button])
})

const application = { isHaveApply: true, auditStatus: 1, auditRecordId: '84', mainCustomerId: '1', count: 1, customer: { id: '2', customerName: '仁济' } }

it('a chain application waits in every state but passed and rejected, and is told from the side of the store', () => {
  // `pendingChain` returns the application or undefined, so `filter` keeps exactly the states
  // still undecided.
  expect([0, 1, 2, 3, 4].filter(auditStatus => pendingChain({ ...application, auditStatus }))).toEqual([0, 1, 4])
  // Store '1' is the main store, so it reads about branches: one by name, three as a number. Store
  // '2' reads the main store's name, whatever the count.
  expect([getAuditTxt(application, '1'), getAuditTxt({ ...application, count: 3 }, '1'), getAuditTxt({ ...application, count: 3 }, '2')]).toEqual([
    '当前门店申请绑定分店:仁济',
    '当前门店申请绑定分店，共计3家',
    '当前门店申请绑定总店:仁济',
  ])
})
