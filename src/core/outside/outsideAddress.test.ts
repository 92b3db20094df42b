/*
 * Checks how a query is joined to an outside address, and which protocols are let through. The
 * functions are pure here: each case compares the returned text, or undefined for a refusal.
 */
import { expect, it } from 'vitest'
import { outsideAddress, paymentPages } from './outsideAddress'

it.each([
  ['https://a.cn/draw', 'https://a.cn/draw?id=1&name=%E5%BA%B7%E5%AE%81%26'],
  ['https://a.cn/draw?from=app', 'https://a.cn/draw?from=app&id=1&name=%E5%BA%B7%E5%AE%81%26'],
  ['https://a.cn/draw?', 'https://a.cn/draw?id=1&name=%E5%BA%B7%E5%AE%81%26'],
  ['https://a.cn/?v=2#/draw', 'https://a.cn/?v=2#/draw?id=1&name=%E5%BA%B7%E5%AE%81%26'],
  ['https://a.cn/#/draw?from=app', 'https://a.cn/#/draw?from=app&id=1&name=%E5%BA%B7%E5%AE%81%26'],
])('joins the query to the end of %s', (address, joined) => {
  expect(outsideAddress(address, { id: 1, name: '康宁&' })).toBe(joined)
  expect(outsideAddress(address)).toBe(address)
})

// The URL parser drops the leading space and the line break, so the second address still counts as
// "javascript:". A plain comparison of the text's beginning would miss it.
it.each(['javascript:alert(1)', ' java\nscript:alert(1)', 'data:text/html,x', 'file:///etc/hosts', 'alipays://platformapi'])('refuses %j', address => {
  expect(outsideAddress(address)).toBeUndefined()
})

it('lets a payment hand over to the payment app, and no more', () => {
  expect(outsideAddress('alipays://platformapi/startapp?appId=1', {}, paymentPages)).toBe('alipays://platformapi/startapp?appId=1')
  expect(outsideAddress('javascript:alert(1)', {}, paymentPages)).toBeUndefined()
})
