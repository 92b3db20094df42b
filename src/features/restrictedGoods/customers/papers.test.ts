/*
 * Takes one customer whose papers are all in order, applies small differences to him, and checks
 * for each whether he may order and which lines he is shown, text and action joined.
 */
import dayjs from 'dayjs'
import { expect, it } from 'vitest'
import { checkSubStatus, paperLines } from './papers'
import type { SpecialDrugCustomer } from './records'

/**
 * His letter ends on 2025-07-01 and the warning starts at 30 days left. Seen from 2025-06-01 that
 * is 30 + 1 = 31 days, so without differences it still reads as valid.
 */
const inOrder: SpecialDrugCustomer = {
  customerId: '1', isMapErp: true, isFirstAuthStatus: true, isQcAuthStatus: true,
  proxyStatementStatus: 2, proxyStatementEndTime: '2025-07-01 00:00:00', day: 30,
}
const VALID = '委托书有效，效期至2025-07-01 查看委托书列表'

it.each<[Partial<SpecialDrugCustomer>, boolean, ...string[]]>([
  [{}, true, VALID],
  [{ proxyStatementEndTime: '2025-06-30 23:59:59' }, true, '委托书即将过期，效期剩余30天 查看委托书列表'],
  [{ proxyStatementEndTime: '2025-06-01 00:00:00' }, true, '委托书即将过期，效期剩余1天 查看委托书列表'],
  [{ proxyStatementEndTime: '' }, false, ' 查看委托书列表'],
  [{ isFirstAuthStatus: false }, true, VALID, '客户未通过首营认证，请尽快提交首营资料 去提交'],
  [{ firstAuthIsExpire: true }, false, VALID, '首营已过期，请尽快提交首营资料 去提交'],
  [{ proxyStatementStatus: 3 }, false, '委托书被驳回 重新提交'],
  [{ proxyStatementStatus: 3, isQcAuthStatus: false }, false, '委托书被驳回 查看委托书列表', 'Ostrel首营审核未通过，请联系客服线下处理 一键拨号'],
  [{ proxyStatementIsExpiry: true }, false, '委托书已经过期 上传委托书'],
  [{ proxyStatementIsExpiry: true, proxyStatementStatus: 1 }, false, '委托书正在审核中 查看委托书列表'],
  [{ idCardIsExpiry: true }, false, '委托人身份证已过期 上传委托书'],
  [{ proxyStatementStatus: null }, false, '无委托书 上传委托书'],
  [{ isMapErp: false }, false],
])('a customer with %j may order: %s', (differences, mayOrder, ...lines) => {
  const customer = { ...inOrder, ...differences }
  expect(checkSubStatus(customer)).toBe(mayOrder)
  // The hour matters: counted from 15:00 instead of midnight, 2025-07-01 would be 29 + 1 = 30 days
  // away and would already warn.
  expect(paperLines(customer, dayjs('2025-06-01 15:00')).map(({ text, marked = '', action }) => `${text}${marked} ${action}`)).toEqual(lines)
})
