/*
 * Checks the wording of the result pages, for a paid order and for the other bills, by app and by
 * the way that was used.
 */
import { expect, it } from 'vitest'
import { billResult, orderResult } from './texts'

// Title, headline and text are joined by "|", so a leading or trailing bar stands for an empty
// title or text.
it.each([
  ['framework', 'alipay', '支付结果|支付成功|您的订单已经支付成功'],
  ['framework', 'IsStateNotPay', '支付结果|请稍候查看支付状态|'],
  ['framework', '', '支付结果|提交成功|您的订单已经支付成功'],
  ['main', 'bank', '|提交成功|'],
  ['main', 'waitpay', '|提交成功|您的订单已经支付成功'],
] as const)('in the %s app an order paid by "%s" reads %s', (app, way, texts) => {
  const { title, headline, text } = orderResult(app, way)
  expect([title, headline, text].join('|')).toBe(texts)
})

// A pattern that ends in `\|$` demands an empty text; the others only check how the text begins.
it.each([
  ['framework', 'PayResult', 1, 'alipay', /^你的申请已经提交成功\|$/],
  ['framework', 'PayResult', 2, 'IsStateNotPay', /^请稍候查看支付状态\|如已开发票/],
  ['main', 'PayResult', 1, 'alipay', /^你的申请已经提交成功\|预计需要1-3个工作日/],
  ['main', 'PayResult', 2, 'IsStateNotPay', /^请稍候查看支付状态\|$/],
  ['framework', '/PayFirstResult', 2, 'IsStateNotPay', /^请稍候查看支付状态\|$/],
  ['framework', '/PayTopupResult', 2, 'IsStateNotPay', /^请稍候查看支付状态\|$/],
] as const)('in the %s app %s of outbound type %i after "%s"', (app, page, outboundType, way, texts) => {
  const { headline, text } = billResult(app, page, outboundType, way)
  expect(`${headline}|${text}`).toMatch(texts)
})
